// A soldier's grade: one chevron more for each, gold from the fourth on.
import { draw, gold, shade } from '../lib/pictures.mjs';

const chevrons = (level) => {
  const colour = level > 3 ? gold : '#dfe6f2', count = ((level - 1) % 3) + 1;
  const marks = [...Array(count)].map((_, i) => `M10 ${44 - i * 14 + (count - 1) * 3}L32 ${28 - i * 14 + (count - 1) * 3}L54 ${44 - i * 14 + (count - 1) * 3}`).join('');
  return draw(64, 64, `<g fill="none" stroke-linecap="round" stroke-linejoin="round"><path d="${marks}" stroke="${shade(colour, -0.7)}" stroke-width="15"/><path d="${marks}" stroke="${colour}" stroke-width="8"/></g>`);
};

export default Object.fromEntries([1, 2, 3, 4, 5, 6].map((level) => [`SoldierLvIcon${level}`, chevrons(level)]));
