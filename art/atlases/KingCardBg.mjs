// Card faces' grounds by people: castle, ink, scale, star, moss; and a plain one for spells.
import { brown, green, gold, navy, purple } from '../lib/pictures.mjs';
import { cardGround } from '../lib/cards.mjs';

export default { castle: cardGround('#4a8ee0'), ink: cardGround(purple), scale: cardGround(gold), star: cardGround(navy), moss: cardGround(green), spell: cardGround(brown) };
