// Marks and tiles of the battles: kill grades, the strip of years, the squares of the card board.
import characters from '../characters.mjs';
import { blue, disc, draw, emoji, gold, green, grey, navy, orange, paint, purple, rarity, red, shade, teal } from '../lib/pictures.mjs';
import { headPicture } from '../lib/portraits.mjs';

// A year's picture by what happens in it; the second look is for the strip during battle.
const years = [['crossed-swords', red], ['scroll-unfurled', purple], ['shop', gold], ['shaking-hands', teal], ['flying-flag', green], ['crystal-ball', blue], ['falling-star', navy], ['crowned-skull', '#8a2a3a'], ['rainbow-star', orange]];
const link = (colour) => draw(72, 20, `<path d="M10 10H62" stroke="${shade(colour, -0.6)}" stroke-width="16" stroke-linecap="round"/><path d="M10 10H62" stroke="${colour}" stroke-width="8" stroke-linecap="round" stroke-dasharray="1 13"/>`);

// A square of the board seen at a slant, a thick slab of meadow. Its corners are the same in all variants, which
// differ in what grows there.
function square(seed) {
  const [d1, top] = paint('#a6dc6e', '#7fc252'), [d2, left] = paint('#a5743f', '#6d4526'), [d3, right] = paint('#8a5d31', '#54351d');
  const spots = [...Array(5)].map((_, i) => { const a = seed * 2.4 + i * 1.9, r = 0.25 + 0.55 * ((seed * 7 + i * 5) % 9) / 9; return [166 + Math.cos(a) * 90 * r, 98 + Math.sin(a) * 50 * r]; });
  return draw(330, 240, `<defs>${d1}${d2}${d3}</defs><path d="M6 92L164 188V232Q160 232 156 230L10 140Q6 136 6 130z" fill="${left}"/><path d="M324 104L164 188V232Q168 232 172 230L318 152Q324 148 324 142z" fill="${right}"/>
    <path d="M10 86L158 4Q164 1 170 4L318 98Q326 103 318 108L172 190Q166 194 160 190L10 98Q2 92 10 86z" fill="${top}" stroke="#cdf09a" stroke-width="4"/>
    ${spots.map(([x, y], i) => (i % 2 ? `<path d="M${x} ${y}q-2-9-9-11M${x + 3} ${y}v-14M${x + 6} ${y}q2-9 9-11" stroke="#4f9a3c" stroke-width="3.5" fill="none" stroke-linecap="round"/>` : `<ellipse cx="${x}" cy="${y}" rx="20" ry="9" fill="#5aa544" opacity=".3"/>`)).join('')}`);
}
const squares = ['0_dikuai.0', '0_dikuai.1', ...[...Array(12)].map((_, i) => `1_dikuai.${i + 1}`)];

export default {
  ...Object.fromEntries([1, 2, 3, 4, 5].map((grade) => [`sd_kill_${grade}`, disc(['sword-brandish', 'crossed-swords', 'skull-crossed-bones', 'crowned-skull', 'burning-skull'][grade - 1], rarity[grade], { size: 64 })])),
  ...Object.fromEntries(years.flatMap(([glyph, colour], i) => [[`EventYear_${i}`, disc(glyph, colour, { size: 96 })], [`EventYear_${i}_1`, disc(glyph, colour, { size: 72 })]])),
  tianshulianjie: link('#ffe9b0'), tianshulianjie2: link('#ffe9b0'),
  fanweiquan: draw(400, 400, '<circle cx="200" cy="200" r="190" fill="#ff7a4a" opacity=".16"/><circle cx="200" cy="200" r="190" fill="none" stroke="#ffb08a" stroke-width="10" stroke-dasharray="38 18"/>', { pixels: 0.5 }),
  ...Object.fromEntries([1, 2, 3, 4, 5].map((race) => [`kingIcon${race}`, headPicture(characters[`king${race}`])])),
  ...Object.fromEntries(squares.map((name, i) => [name, square(i + 1)])),
  coin: emoji('coin', { size: 64 }), none: disc('help', grey, { size: 64 }),
};
