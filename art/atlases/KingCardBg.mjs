// Grounds of the cards in the collection, by people, and of heroes that come from the same chests.
import { gold, green, navy, purple, red } from '../lib/pictures.mjs';
import { cardGround } from '../lib/cards.mjs';

export default { castle: cardGround('#4a8ee0'), ink: cardGround(purple), scale: cardGround(gold), star: cardGround(navy), moss: cardGround(green), hero: cardGround(red) };
