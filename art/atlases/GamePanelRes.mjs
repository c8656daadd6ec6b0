// Bars of the card battle, in the colour of each people.
import { draw, gold, paint, purple, shade } from '../lib/pictures.mjs';

const peoples = { renzu: '#4a8ee0', xianxue: purple, tanlan: gold, mofa: '#4c6ac0', jingling: '#5aa84a' };

export default Object.fromEntries(Object.entries(peoples).map(([name, colour]) => {
  const [d, face] = paint(shade(colour, 0.5), [colour, 0.55], shade(colour, -0.2));
  return [`jindutiao${name}`, draw(40, 24, `<defs>${d}</defs><rect width="40" height="24" rx="12" fill="${face}"/><rect x="6" y="4" width="28" height="6" rx="3" fill="#fff" opacity=".5"/>`, { border: [13, 0, 13, 0] })];
}));
