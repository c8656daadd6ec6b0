// What the card battle lies on: tiles of the board, the marks that tell where a card may go, shots, and the cards' own
// parts. 50 units are one unit of the map.
import { bodyOf, cream, draw, emoji, glow, glyph, gold, grey, paint, shade } from '../lib/pictures.mjs';
import { star, stroke } from '../lib/letters.mjs';

// A slab of 150 by 110, seen from above and a little from the front.
const w = 150, h = 110, edge = 16;
function tile(land, earth, more = '') {
  const [d1, face] = paint(shade(land, 0.14), land), [d2, side] = paint(earth, shade(earth, -0.45));
  return draw(w, h + edge, `<defs>${d1}${d2}</defs><rect x="3" y="12" width="${w - 6}" height="${h + 2}" rx="17" fill="${side}"/>
    <rect x="3" y="3" width="${w - 6}" height="${h - 4}" rx="17" fill="${shade(land, 0.55)}"/><rect x="6.500" y="6.500" width="${w - 13}" height="${h - 10.500}" rx="14" fill="${face}"/>${more}`,
  { pivot: [0.5, (edge + h / 2) / (h + edge)], pixels: 1.4 });
}
const stones = (x, y) => `<path d="M${x} ${y}q6-10 17-7q8 2 7 8z" fill="#c4cddd" opacity=".75"/><path d="M${x + 22} ${y + 2}q3-5 9-3q4 1 3 4z" fill="#c4cddd" opacity=".6"/>`;

// A frame around the whole tile.
const frame = (colour, { dash = '', width = 6, fill = 0.2 } = {}) => draw(w, h, `<rect x="8" y="8" width="${w - 16}" height="${h - 16}" rx="13" fill="${colour}" fill-opacity="${fill}"/>
  <rect x="8" y="8" width="${w - 16}" height="${h - 16}" rx="13" fill="none" stroke="${shade(colour, -0.55)}" stroke-width="${width + 4}" opacity=".35"/>
  <rect x="8" y="8" width="${w - 16}" height="${h - 16}" rx="13" fill="none" stroke="${colour}" stroke-width="${width}" ${dash && `stroke-dasharray="${dash}" stroke-linecap="round"`}/>`, { pixels: 1.4 });

// Under a piece, in the colour of its side.
function side(colour) {
  return draw(96, 42, `<ellipse cx="48" cy="21" rx="43" ry="17" fill="${colour}" fill-opacity=".45"/>
    <ellipse cx="48" cy="21" rx="43" ry="17" fill="none" stroke="${shade(colour, 0.25)}" stroke-width="5"/>`, { pixels: 1.5 });
}

const arrow = (d, colour) => draw(64, 64, stroke(d, colour, 11, shade(colour, -0.7)), { pixels: 1.5 });
const stars = (count) => draw(30 * count + 4, 34, () => [...Array(count)].map((_, i) => `<g transform="translate(${i * 30})">${bodyOf(star('#ffd23e', { size: 34 }))}</g>`).join(''), { pixels: 1.9 });
const spark = (inner, outer) => { const [d, f] = glow([0, '#ffffff', 1], [0.35, inner, 1], [0.7, outer, 0.6], [1, outer, 0]); return draw(56, 56, `<defs>${d}</defs><circle cx="28" cy="28" r="28" fill="${f}"/>`, { pixels: 1.5 }); };

export default {
  // Not the player's yet; his own is in FightIcon.
  closed: tile('#8b9cc0', '#5f6d94'),
  closedRocks: tile('#8b9cc0', '#5f6d94', stones(30, 76)),
  closedStump: tile('#8b9cc0', '#5f6d94', '<ellipse cx="104" cy="80" rx="16" ry="5" fill="#5f6d94" opacity=".6"/><path d="M92 58v18a12 5 0 0 0 24 0V58z" fill="#9b8b86"/><ellipse cx="104" cy="58" rx="12" ry="5.500" fill="#d6cabd"/><ellipse cx="104" cy="58" rx="6" ry="2.500" fill="none" stroke="#9b8b86" stroke-width="1.500"/>'),

  free: frame('#fffbe0', { dash: '16 13', fill: 0.22 }),
  raised: frame('#ffd23e', { width: 7, fill: 0.28 }),
  consumed: frame('#ff9a2e', { width: 7, fill: 0.3 }),
  wasted: frame('#aab2c8', { dash: '16 13', fill: 0.3 }),
  refused: frame('#ff4a3c', { width: 6, fill: 0.34 }),
  helped: frame('#58e07a', { width: 6, fill: 0.22 }),
  harmed: frame('#ff9a2e', { width: 6, fill: 0.22 }),
  // Around any of these, on the tile under the finger.
  selected: draw(w + 16, h + 16, `<rect x="8" y="8" width="${w}" height="${h}" rx="17" fill="#fff" opacity=".28"/>
    <rect x="8" y="8" width="${w}" height="${h}" rx="17" fill="none" stroke="#2a3560" stroke-width="13" opacity=".7"/>
    <rect x="8" y="8" width="${w}" height="${h}" rx="17" fill="none" stroke="#fff" stroke-width="8"/>`, { pixels: 1.4 }),
  foretold: frame('#c58bff', { width: 7, fill: 0.32 }),
  up: arrow('M32 54V14M14 31L32 13L50 31', '#6fe25c'),
  cross: arrow('M16 16L48 48M48 16L16 48', '#ff6a55'),
  // Whoever stands here will be no more; and a card that would change nothing.
  gone: emoji('collision', { size: 64 }),
  nothing: arrow('M32 54V14M14 31L32 13L50 31', '#a6aec2'),
  plus: arrow('M32 12V52M12 32H52', '#fff0a8'),

  sideBlue: side('#2f8dff'), sideRed: side('#ff3c2a'),
  // A stone will hit him.
  sideAimed: side('#ffc21e'),
  badge: draw(60, 38, '<rect x="1" y="1" width="58" height="36" rx="18" fill="#16204a" opacity=".92"/><rect x="2.500" y="2.500" width="55" height="33" rx="16.500" fill="none" stroke="#8ea2dd" stroke-width="2"/>', { border: [18, 0, 18, 0], pixels: 1.5 }),

  // What stands on a tile has been raised.
  level2: stars(2), level3: stars(3),

  // In flight; they point to the right.
  arrow: draw(54, 16, '<path d="M6 8H42" stroke="#4a2f18" stroke-width="6" stroke-linecap="round"/><path d="M6 8H42" stroke="#c98f54" stroke-width="3"/><path d="M38 1L53 8L38 15z" fill="#e8eef8" stroke="#3a4156" stroke-width="2"/><path d="M3 2L13 8L3 14" stroke="#ff6a55" stroke-width="3.500" fill="none"/>', { pixels: 1.5 }),
  stone: emoji('rock', { size: 56, pixels: 1.5 }),
  bullet: spark('#c4f06a', '#5fae2a'), magic: spark('#d8b6ff', '#7a4ae0'), coin: emoji('coin', { size: 44, pixels: 1.5 }), inkdrop: spark('#ff9ac4', '#8a2a6a'),
  vines: draw(90, 60, '<path d="M8 52Q22 8 42 40T82 18M14 30Q40 60 74 46" fill="none" stroke="#1f5a1a" stroke-width="10" stroke-linecap="round"/><path d="M8 52Q22 8 42 40T82 18M14 30Q40 60 74 46" fill="none" stroke="#58b83a" stroke-width="6" stroke-linecap="round"/><g fill="#8ade5a" stroke="#1f5a1a" stroke-width="1.500"><ellipse cx="24" cy="24" rx="7" ry="4" transform="rotate(-40 24 24)"/><ellipse cx="58" cy="42" rx="7" ry="4" transform="rotate(30 58 42)"/><ellipse cx="74" cy="20" rx="7" ry="4" transform="rotate(-30 74 20)"/></g>', { pixels: 1.5 }),
  // A tuft of it.
  grass: draw(60, 44, `<ellipse cx="30" cy="34" rx="29" ry="9" fill="#3f8a36" opacity=".35"/>${[['#2f7a28', 5], ['#9aee5a', 2.5]].map(([colour, width]) => `<path d="M26 35q-3-14-13-18M30 35V10M34 35q3-14 13-18" stroke="${colour}" stroke-width="${width}" fill="none" stroke-linecap="round"/>`).join('')}`, { pixels: 1.5 }),

  // Between the board and the field.
  bridge: draw(74, 150, `<rect x="2" y="14" width="70" height="134" rx="6" fill="#6b4320"/>${[0, 1, 2, 3, 4, 5].map((i) => `<rect x="1" y="${6 + i * 22}" width="72" height="19" rx="5" fill="${i % 2 ? '#e6c78e' : '#f2dcae'}" stroke="#8a5a2e" stroke-width="2.500"/>`).join('')}`, { pixels: 1.4 }),
  // Over the whole screen for a moment when a heart is lost.
  pain: draw(160, 90, (() => { const [d, f] = glow([0.35, '#ff2414', 0], [1, '#ff2414', 0.8]); return `<defs>${d}</defs><rect width="160" height="90" fill="${f}"/>`; })()),
  heartBroken: emoji('broken-heart', { size: 128 }),
  heartLost: emoji('red-heart', { size: 64, vivid: 0, bright: 0.55 }),
  chain: glyph('crossed-chains', grey, { size: 64 }),
  soldHere: draw(120, 120, `<rect x="4" y="4" width="112" height="112" rx="24" fill="#16204a" opacity=".8"/><rect x="4" y="4" width="112" height="112" rx="24" fill="none" stroke="${gold}" stroke-width="5" stroke-dasharray="17 12"/>`, { border: 38 }),
  // The dark strip with a card's name, and the paper under its text.
  cardName: draw(80, 64, '<rect y="2" width="80" height="60" fill="#1c2a55"/><rect width="80" height="3" fill="#f6d68a"/><rect y="61" width="80" height="3" fill="#f6d68a"/>', { border: [8, 8, 8, 8] }),
  cardPaper: draw(60, 60, `<rect width="60" height="60" rx="14" fill="${cream}"/>`, { border: 16 }),
};
