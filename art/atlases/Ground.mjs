// The map that the pieces stand on: areas as thick slabs of land that stretch to any size, the roads between them,
// the doors, and what covers an area that is still unknown.
import { blur, draw, paint, place, shade } from '../lib/pictures.mjs';

// A slab in the sea: foam in the colour of what it lies in, an earthen edge below, the land with a light rim. It
// stretches to any size.
function slab(land, earth, foam) {
  const [d1, face] = paint(shade(land, 0.12), [land, 0.6], shade(land, -0.06)), [d2, side] = paint(shade(earth, -0.1), [earth, 0.86], shade(earth, -0.5)), [d3, soft] = blur(7);
  return draw(250, 290, `<defs>${d1}${d2}${d3}</defs><rect x="14" y="34" width="222" height="240" rx="72" fill="#14263c" opacity=".45" filter="${soft}"/>
    <rect x="13" y="44" width="224" height="226" rx="70" fill="${shade(foam, 0.6)}" opacity=".55"/><rect x="18" y="44" width="214" height="220" rx="66" fill="${foam}" opacity=".5"/>
    <rect x="25" y="40" width="200" height="216" rx="58" fill="${side}"/>
    <rect x="25" y="14" width="200" height="210" rx="58" fill="${shade(land, -0.3)}"/><rect x="25" y="14" width="200" height="202" rx="58" fill="${shade(land, 0.5)}"/>
    <rect x="30" y="20" width="190" height="191" rx="53" fill="${face}"/>`, { border: [90, 134, 90, 116] });
}
// The middle of the lower edge, side by side: turf hangs over earth with stones in it.
function lip(land, earth) {
  const [d1, side] = paint(shade(earth, -0.1), [earth, 0.8], shade(earth, -0.5)), turf = 'M0 0H130V13Q122 24 112 15Q104 9 98 18Q90 30 78 18Q70 10 62 16Q52 27 42 17Q34 8 26 17Q14 29 0 13z';
  return draw(130, 46, `<defs>${d1}</defs><rect width="130" height="40" fill="${side}"/><g fill="${shade(earth, 0.25)}" opacity=".55"><rect x="18" y="24" width="22" height="9" rx="4.500"/><rect x="84" y="27" width="30" height="8" rx="4"/></g>
    <g fill="${shade(earth, -0.5)}" opacity=".4"><rect x="50" y="29" width="18" height="7" rx="3.500"/><rect x="108" y="20" width="12" height="6" rx="3"/></g><path d="${turf}" transform="translate(0 4)" fill="${shade(earth, -0.6)}" opacity=".45"/><path d="${turf}" fill="${shade(land, -0.2)}"/><path d="${turf}" transform="translate(0 -5)" fill="${shade(land, 0.02)}"/>`, { pivot: [0, 0] });
}
const lands = { Grass: ['#93cf55', '#9a6a3a', '#8fe0ee'], Forest: ['#63ab4e', '#7a5632', '#8fe0c8'], Sand: ['#efd48c', '#c08a48', '#f6dca0'], Snow: ['#e9f4fc', '#86aecf', '#d4efff'], Lava: ['#94645c', '#a8442c', '#ff9a3c'], Swamp: ['#97a45c', '#5c5a3a', '#9a8fd0'], Stone: ['#bcc2cf', '#747b94', '#b8cdf0'], Fog: ['#8f9ab2', '#59627c', '#c4cbe2'] };

// Bridges are as long and wide as the ways between two areas, 26 pixels for one unit of the map.
const deck = (w, h, board, gap) => `${[...Array(Math.round(w / board))].map((_, i) => { const x = (i * w) / Math.round(w / board); return `<rect x="${x + gap / 2}" width="${w / Math.round(w / board) - gap}" height="${h}" rx="4" fill="${['#eed3a0', '#e6c78e', '#f2dcae', '#e2c084'][(i * 7) % 4]}"/><rect x="${x + gap / 2}" width="${w / Math.round(w / board) - gap}" height="5" fill="#fff6dc" opacity=".6"/>`; }).join('')}`;
const post = (x, y) => `<rect x="${x - 7}" y="${y - 24}" width="14" height="36" rx="6" fill="#8a5a2e" stroke="#5a3617" stroke-width="3"/><ellipse cx="${x}" cy="${y - 22}" rx="7" ry="4" fill="#c98f54"/>`;
const rope = (x0, y0, x1, y1) => `<path d="M${x0} ${y0}Q${(x0 + x1) / 2} ${Math.max(y0, y1) + 12} ${x1} ${y1}" fill="none" stroke="#5a3617" stroke-width="8" stroke-linecap="round"/><path d="M${x0} ${y0}Q${(x0 + x1) / 2} ${Math.max(y0, y1) + 12} ${x1} ${y1}" fill="none" stroke="#e0b878" stroke-width="4" stroke-linecap="round"/>`;
function bridgeAcross() {
  const w = 200, top = 30, h = 172, along = [12, 70, 130, 188];
  return draw(w, 240, `<ellipse cx="100" cy="218" rx="92" ry="16" fill="#0b4a66" opacity=".4"/><rect x="0" y="${top + h - 4}" width="${w}" height="20" fill="#6b4320"/><rect x="0" y="${top}" width="${w}" height="${h}" fill="#7a5028"/><g transform="translate(0 ${top})">${deck(w, h, 28, 4)}</g>
    ${[top + 2, top + h - 2].map((y) => along.slice(1).map((x, i) => rope(along[i], y - 16, x, y - 16)).join('') + along.map((x) => post(x, y)).join('')).join('')}`, { pivot: [0.5, (240 - top - h / 2) / 240] });
}
function bridgeUp() {
  const w = 172, h = 214, left = 14, along = [16, 76, 138, 200];
  return draw(w + 28, h + 24, `<g transform="translate(${left} 24)"><rect x="-4" width="${w + 8}" height="${h}" fill="#7a5028"/><g transform="translate(${w} 0) rotate(90)">${deck(h, w, 28, 4)}</g>
    ${[0, w].map((x) => along.slice(1).map((y, i) => rope(x, along[i] - 16, x, y - 16)).join('') + along.map((y) => post(x, y)).join('')).join('')}</g>`, { pivot: [0.5, h / 2 / (h + 24)] });
}

export default {
  ...Object.fromEntries(Object.entries(lands).flatMap(([name, [land, earth, foam]]) => [[`area${name}`, slab(land, earth, foam)], [`lip${name}`, lip(land, earth)]])),
  roadAcross: bridgeAcross(),
  roadUp: bridgeUp(),
  // A land is a board of eight by eight squares; the frame shows in its colour whose it is.
  square: draw(126, 94, '<rect x="1" y="1" width="124" height="92" rx="9" fill="#fff"/>'),
  frame: draw(120, 120, '<rect x="7" y="7" width="106" height="106" rx="46" fill="none" stroke="#fff" stroke-width="9"/><rect x="14" y="14" width="92" height="92" rx="40" fill="none" stroke="#fff" stroke-width="3" opacity=".45"/>', { border: 56 }),
  wave: draw(150, 34, '<path d="M6 22q16-14 32 0t32 0M84 14q14-12 28 0t30 0" fill="none" stroke="#fff" stroke-width="6" stroke-linecap="round"/>'),
  grassSpot: draw(120, 60, '<ellipse cx="60" cy="30" rx="58" ry="27" fill="#2f6b2c" opacity=".14"/>'),
  tuft: draw(44, 32, '<path d="M18 30q-3-16-14-20M22 30V4M26 30q3-16 14-20" fill="none" stroke="#3f8a36" stroke-width="5" stroke-linecap="round" opacity=".7"/>', { pivot: [0.5, 0.05] }),
  cloudCover: draw(320, 200, (() => { const [d, f] = paint('#f2f7ff', '#b8c8e4'); return `<defs>${d}</defs><g fill="${f}" opacity=".95"><ellipse cx="90" cy="120" rx="86" ry="62"/><ellipse cx="170" cy="84" rx="92" ry="78"/><ellipse cx="240" cy="128" rx="78" ry="58"/></g>`; })()),
  // What grows and lies about, foot at the lower edge
  ...Object.fromEntries(Object.entries({
    tree: 'deciduous-tree', pine: 'evergreen-tree', palm: 'palm-tree', cactus: 'cactus', rock: 'rock', mushroom: 'mushroom', flower: 'blossom', tulip: 'tulip', sunflower: 'sunflower',
    bush: 'potted-plant', log: 'wood', bones: 'bone', volcano: 'volcano', ice: 'ice', snowman: 'snowman-without-snow', campfire: 'fire', grave: 'headstone', hut: 'hut', temple: 'classical-building', pagoda: 'japanese-castle', fountain: 'fountain',
  }).map(([name, art]) => [name, draw(140, 138, () => `<ellipse cx="70" cy="124" rx="52" ry="13" fill="#0a2a30" opacity=".26"/>${place(art, 6, 0, 128)}`, { pivot: [0.5, 0.09] })])),
  doorClosed: draw(110, 120, `<path d="M8 116V54a47 47 0 0 1 94 0V116z" fill="#c9c2b4" stroke="#5a5368" stroke-width="5"/><path d="M22 116V56a33 33 0 0 1 66 0V116z" fill="#8a5a2c"/><path d="M40 30V116M55 24V116M70 30V116" stroke="#5a3617" stroke-width="3.5"/><path d="M22 66H88M22 96H88" stroke="#d9a441" stroke-width="6"/>${place('locked', 37, 58, 36)}`, { pivot: [0.5, 0.04] }),
  doorOpen: draw(110, 120, '<path d="M8 116V54a47 47 0 0 1 94 0V116H88V56a33 33 0 0 0 -66 0V116z" fill="#c9c2b4" stroke="#5a5368" stroke-width="5" stroke-linejoin="round"/>', { pivot: [0.5, 0.04] }),
};
