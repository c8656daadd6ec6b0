// The cards of a summons by quality, and the level dots of the build ring.
import { disc, draw, gold, rarity, shade } from '../lib/pictures.mjs';
import { cardBack, cardFrame, cardGround } from '../lib/cards.mjs';

const dot = (colour) => draw(28, 28, `<circle cx="14" cy="14" r="13" fill="${shade(colour, -0.65)}"/><circle cx="14" cy="14" r="9" fill="${colour}"/><circle cx="11" cy="10.5" r="3" fill="#fff" opacity=".7"/>`);
const colours = rarity.slice(1);

export default {
  ...Object.fromEntries(colours.flatMap((colour, i) => [[`kapai${i + 1}`, cardGround(colour)], [`kapai${i + 1}_1`, cardFrame(colour)]])),
  kapaibeimian1: cardBack('#3f7fe0', 'star'),
  kapaibeimian2: cardBack('#b8452f', 'crown'),
  dian2: dot(gold),
  dian3: dot('#6a7390'),
  // What soldiers earn by their drill in battle: badge1 to badge8
  ...Object.fromEntries(['rank-1', 'rank-2', 'rank-3', 'medal', 'laurels', 'star-medal', 'trophy', 'crown'].map((art, i) => [`badge${i + 1}`, disc(art, rarity[1 + Math.floor(i / 2)], { size: 64 })])),
};
