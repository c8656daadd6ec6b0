// Marks and tiles of the battles: kill grades, the strip of years, the squares of the card board.
import characters from '../characters.mjs';
import { blue, disc, draw, emoji, gold, green, grey, navy, orange, paint, purple, rarity, red, shade, teal } from '../lib/pictures.mjs';
import { headPicture } from '../lib/portraits.mjs';

// A year's picture by what happens in it; the second look is for years gone by.
const years = [['crossed-swords', red], ['scroll-unfurled', purple], ['shop', gold], ['shaking-hands', teal], ['flying-flag', green], ['crystal-ball', blue], ['falling-star', navy], ['crowned-skull', '#8a2a3a'], ['rainbow-star', orange]];
const gone = '#5c6685';
const link = (colour) => draw(72, 20, `<path d="M10 10H62" stroke="${shade(colour, -0.6)}" stroke-width="16" stroke-linecap="round"/><path d="M10 10H62" stroke="${colour}" stroke-width="8" stroke-linecap="round" stroke-dasharray="1 13"/>`);

// The player's ground on the card board, a slab of 150 by 110 seen from above and a little from the front. Towards other
// open tiles (left, right, below, up) it goes on without an edge. Of two that lie opposite alone it takes no notice.
const openSides = {
  '0_dikuai.0': 'lrbu', '0_dikuai.1': '', '1_dikuai.1': 'ru', '1_dikuai.2': 'lru', '1_dikuai.3': 'lu', '1_dikuai.4': 'lbu', '1_dikuai.5': 'lb',
  '1_dikuai.6': 'lrb', '1_dikuai.7': 'rb', '1_dikuai.8': 'rbu', '1_dikuai.9': 'u', '1_dikuai.10': 'r', '1_dikuai.11': 'l', '1_dikuai.12': 'b',
};
function ground(open, seed) {
  const w = 150, h = 110, edge = 16, [l, r, b, u] = [...'lrbu'].map((side) => open.includes(side));
  const slab = (inset, top, bottom, radius, fill) => {
    const x0 = l ? 0 : inset, x1 = r ? w : w - inset, y0 = u ? 0 : top, y1 = b ? h : bottom;
    const [a, c, d, e] = [!l && !u, !r && !u, !r && !b, !l && !b].map((round) => (round ? radius : 0));
    return `<path d="M${x0 + a} ${y0}H${x1 - c}q${c} 0 ${c} ${c}V${y1 - d}q0 ${d} ${-d} ${d}H${x0 + e}q${-e} 0 ${-e} ${-e}V${y0 + a}q0 ${-a} ${a} ${-a}z" fill="${fill}"/>`;
  };
  const [d2, side] = paint('#9a6a3a', shade('#9a6a3a', -0.45));
  const grass = [[34, 92], [112, 38], [116, 94], [26, 40]].filter((_, i) => (i >> 1) === seed % 2).map(([x, y]) => `<path d="M${x} ${y}q-2-8-8-10M${x + 3} ${y}v-12M${x + 6} ${y}q2-8 8-10" stroke="#5a9f3e" stroke-width="3" fill="none" stroke-linecap="round" opacity=".55"/>`);
  return draw(w, h + edge, `<defs>${d2}</defs>${b ? '' : slab(3, 12, h + 14, 17, side)}${slab(3, 3, h - 1, 17, '#d3eebb')}${slab(6.5, 6.5, h - 4, 14, '#9ed663')}${grass.join('')}`,
    { pivot: [0.5, (edge + h / 2) / (h + edge)], pixels: 1.4 });
}

export default {
  ...Object.fromEntries([1, 2, 3, 4, 5].map((grade) => [`sd_kill_${grade}`, disc(['sword-brandish', 'crossed-swords', 'skull-crossed-bones', 'crowned-skull', 'burning-skull'][grade - 1], rarity[grade], { size: 64 })])),
  ...Object.fromEntries(years.flatMap(([glyph, colour], i) => [[`EventYear_${i}`, disc(glyph, colour, { size: 96 })], [`EventYear_${i}_1`, disc(glyph, gone, { size: 72 })]])),
  tianshulianjie: link('#ffe9b0'), tianshulianjie2: link('#8e98b4'),
  fanweiquan: draw(400, 400, '<circle cx="200" cy="200" r="190" fill="#ff7a4a" opacity=".16"/><circle cx="200" cy="200" r="190" fill="none" stroke="#ffb08a" stroke-width="10" stroke-dasharray="38 18"/>', { pixels: 0.5 }),
  ...Object.fromEntries([1, 2, 3, 4, 5].map((race) => [`kingIcon${race}`, headPicture(characters[`king${race}`])])),
  ...Object.fromEntries(Object.entries(openSides).map(([name, open], i) => [name, ground(open, i)])),
  coin: emoji('coin', { size: 64 }), none: disc('help', grey, { size: 64 }),
};
