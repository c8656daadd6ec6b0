// The cards themselves, by people: ground, frame and the dark field for the text.
import { brown, draw, gold, navy, purple } from '../lib/pictures.mjs';
import { cardFrame, cardGround } from '../lib/cards.mjs';

function card(colour, metal) {
  const ground = cardGround(colour), frame = cardFrame(metal);
  return draw(ground.w, ground.h, ground.body + frame.body, { pixels: 0.8 });
}

export default { castle: card('#4a8ee0', gold), ink: card(purple, '#d05a8a'), scale: card(gold, brown), star: card(navy, '#8fc4f0'), moss: card('#5aa84a', '#b7cc5a') };
