// Bodies, items and discs that the pieces on the board are put together from.
import characters from '../characters.mjs';
import { blue, draw, emoji, gold, green, grey, paint, red, shade } from '../lib/pictures.mjs';
import { held } from '../lib/people.mjs';
import { figure } from '../lib/portraits.mjs';

const closeLook = 1.5; // pixels a unit: the camera comes near

// A thick token seen from above, standing in its own shadow.
function token(colour) {
  const [d1, top] = paint(shade(colour, 0.45), colour);
  const [d2, wall] = paint(shade(colour, -0.1), shade(colour, -0.45));
  return draw(104, 52, `<defs>${d1}${d2}</defs><ellipse cx="52" cy="29" rx="52" ry="22" fill="#0a1030" opacity=".3"/>
    <path d="M4 21v6a48 19 0 0 0 96 0v-6z" fill="${wall}" stroke="${shade(colour, -0.65)}" stroke-width="3"/>
    <ellipse cx="52" cy="21" rx="48" ry="19" fill="${top}" stroke="${shade(colour, -0.65)}" stroke-width="3"/>
    <ellipse cx="52" cy="21" rx="40" ry="14.5" fill="none" stroke="${shade(colour, 0.7)}" stroke-width="2.5" opacity=".8"/>`,
  { pivot: [0.5, 0.6], pixels: closeLook });
}

const bodies = Object.entries(characters).map(([name, character]) =>
  [name, figure(character, { size: 120, pivot: [0.5, 0.03], pixels: character.kind === 'boss' ? 2.2 : closeLook })]);
const items = Object.values(characters).filter(({ item }) => item).map(({ item: [art] }) => [`item-${art}`, emoji(held(art), { size: 64, pixels: closeLook })]);

export default {
  discBlue: token(blue), discRed: token(red), discGrey: token(grey), discGold: token(gold), discGreen: token(green),
  ...Object.fromEntries([...bodies, ...items]),
};
