// Heaps of gems as they are sold: the more, the higher.
import { draw, place } from '../lib/pictures.mjs';

const heap = [[96, 92, 84], [56, 118, 70], [136, 120, 72], [96, 136, 74], [30, 146, 56], [164, 146, 58], [74, 66, 56], [122, 68, 54]];
const gems = (count, chest) => draw(192, 176, `${heap.slice(0, count).reverse().map(([x, y, size]) => place('gem-stone', x - size / 2, y - size / 2, size)).join('')}${chest ? place('wrapped-gift', 112, 88, 80) : ''}`);

export default Object.fromEntries([1, 2, 3, 5, 6, 8].map((count, i) => [`crystal${i + 1}`, gems(count, i > 3)]));
