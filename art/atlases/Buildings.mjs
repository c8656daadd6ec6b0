// What is built and found on the maze map, each with its foot at the lower edge, in three sizes where it can grow:
// JianTower1, JianTower2, JianTower3.
import { draw, glow, orange, paint, pink, place, purple, red, shade, teal } from '../lib/pictures.mjs';
import { cluster } from '../lib/minerals.mjs';
import { lamp, roofBlue, roofRed, stone, tower, wall } from '../lib/buildings.mjs';

const neutral = '#8b94a8';
const standing = { pivot: [0.5, 0.06], pixels: 1.25 };
const shadow = (w, h, share = 0.42) => `<ellipse cx="${w / 2}" cy="${h - 12}" rx="${w * share}" ry="12" fill="#0a1030" opacity=".28"/>`;
const grow = (name, make) => Object.fromEntries([1, 2, 3].map((level) => [`${name}${level}`, make(level)]));

// Golden stars at the foot tell the level from afar.
const pips = (x, y, level) => [...Array(level)].map((_, i) => {
  const at = x + (i - (level - 1) / 2) * 20;
  return `<path d="M${at} ${y - 9}l2.8 5.700l6.2.9l-4.5 4.400l1 6.200l-5.5-3l-5.5 3l1-6.200l-4.5-4.400l6.2-.9z" fill="#ffd34d" stroke="#8a5a14" stroke-width="2" stroke-linejoin="round"/>`;
}).join('');

// The family of towers: one stone body, told apart by roof and by what floats over it.
const spire = (roof, art, options) => (level) => {
  const w = 160, h = 304, top = 174 - level * 10;
  const body = `<g transform="translate(${w / 2} ${h - 14}) scale(${0.82 + level * 0.06}) translate(${-w / 2} ${14 - h})">${tower(w / 2, top, 78, h - 14, roof, level, '')}
    <rect x="${w / 2 - 46}" y="${h - 40}" width="92" height="28" rx="8" fill="${shade(stone, -0.12)}"/></g>`;
  const [d, sign] = paint(shade(roof, 0.82), shade(roof, 0.5));
  return draw(w, h, `<defs>${d}</defs>${shadow(w, h, 0.38)}${body}<circle cx="${w / 2}" cy="228" r="28" fill="${sign}" stroke="${shade(roof, -0.45)}" stroke-width="4"/>
    ${place(art, w / 2 - 20, 208, 40, options)}${pips(w / 2, h - 26, level)}`, standing);
};

// Houses out of the picture set, with more around them at each level.
const yard = (art, extras, options) => (level) => draw(180, 170, `${shadow(180, 170)}${place(art, 90 - 58 - level * 4, 158 - 116 - level * 8, 116 + level * 8, options)}
  ${extras.slice(0, level).map(([extra, x, size]) => place(extra, x - size / 2, 162 - size, size)).join('')}${pips(90, 156, level)}`, standing);

function city(roof, towers) {
  return draw(340, 330, `${shadow(340, 330)}<g transform="translate(20 20)">
    ${towers > 1 ? tower(150, 118, 70, 250, roof === roofBlue ? roofRed : '#6a5aa8', 3) : ''}${wall(52, 186, 196, 296, 4)}
    ${tower(54, 160, 62, 298, roof, 5)}${tower(246, 160, 62, 298, roof, 6)}${lamp(108, 212, 13)}${lamp(192, 212, 13)}
    <path d="M118 298V248a32 32 0 0 1 64 0V298z" fill="#fff4de"/><path d="M126 298V250a24 24 0 0 1 48 0V298z" fill="#8a5a2c"/><path d="M142 230V298M158 230V298" stroke="#5a3617" stroke-width="3"/></g>`, standing);
}

const numbered = (name, list) => Object.fromEntries(list.map((recipe, i) => [`${name}${i + 1}`, recipe]));
const heap = [[74, 84, 70], [42, 112, 62], [108, 114, 66], [76, 124, 58]];
// A vein of gold as it is dug away, from the top.
const vein = heap.map((_, gone) => {
  const all = (make) => heap.slice(gone).map(make).join('');
  return draw(150, 130, `${shadow(150, 130)}${all(([x, y, size]) => place('rock', x - size / 2, y - size, size))}${all(([x, y, size]) => place('coin', x - size * 0.2, y - size * 0.62, size * 0.42))}`, standing);
});

export default {
  BaseCity: city(roofBlue, 2),
  FortressCity: city(roofBlue, 1),
  FortressCityEnemy: city(roofRed, 1),
  FortressCityNeutral: city(neutral, 1),
  MonsterFactory: draw(190, 180, `${shadow(190, 180)}${place('mountain', 10, 2, 170, { hue: 250, bright: 0.75 })}<path d="M62 168Q62 108 95 104Q128 108 128 168z" fill="#1d1432"/>${place('eyes', 78, 124, 34)}${place('bone', 126, 138, 34)}`, standing),
  ...grow('Farm', yard('house-with-garden', [['sheaf-of-rice', 26, 44], ['ear-of-corn', 156, 46], ['cow', 150, 54]])),
  ...grow('Factory', yard('factory', [['gear', 28, 40], ['hammer', 156, 40], ['oil-drum', 150, 44]])),
  ...grow('Train', yard('tent', [['crossed-swords', 28, 46], ['shield', 156, 42], ['bullseye', 152, 52]])),
  ...grow('Hospital', yard('hospital', [['herb', 26, 40], ['potted-plant', 156, 44], ['hot-beverage', 150, 36]])),
  ...grow('MineralBuild', yard('hut', [['pick', 28, 46], ['rock', 156, 44], ['gem-stone', 150, 40]])),
  ...grow('JianTower', spire(roofBlue, 'bow-and-arrow')),
  ...grow('JianTowerEnemy', spire(roofRed, 'bow-and-arrow')),
  ...grow('JianTowerNeutral', spire(neutral, 'bow-and-arrow')),
  ...grow('Tower_Thunder', spire('#f2b632', 'high-voltage')),
  ...grow('Tower_Vampire', spire('#a12c46', 'drop-of-blood')),
  ...grow('Tower_Shield', spire('#5a86b8', 'shield')),
  ...grow('Tower_Spirit', spire('#62c0a8', 'ghost')),
  ...grow('Tower_Relive', spire('#58b94c', 'baby-angel')),
  ...grow('Tower_JuRen', spire(orange, 'flexed-biceps')),
  ...grow('Tower_FenLie', spire(teal, 'dna')),
  ...grow('Tower_MoFa', spire(purple, 'crystal-ball')),
  ...grow('Tower_Crit', spire(red, 'collision')),
  ...grow('Tower_Mirror', spire(pink, 'mirror')),
  ...numbered('FruitTree', [4, 3, 2, 0].map((fruits) => draw(150, 170, `${shadow(150, 170, 0.3)}${place('deciduous-tree', 0, 10, 150)}${[[52, 52], [92, 46], [72, 78], [104, 82]].slice(0, fruits).map(([x, y]) => `<g transform="translate(${x - 17} ${y - 17}) scale(.36)">${cluster()}</g>`).join('')}`, standing))),
  ...numbered('GoldMineral', vein),
  normalBuildPoint: draw(130, 84, (() => {
    const [d, f] = paint('#f4e2b4', '#d6b97c');
    return `<defs>${d}</defs><ellipse cx="65" cy="45" rx="62" ry="36" fill="#7a5a2c" opacity=".5"/><ellipse cx="65" cy="40" rx="60" ry="35" fill="${f}"/><ellipse cx="65" cy="40" rx="48" ry="27" fill="none" stroke="#fff8e0" stroke-width="4" stroke-dasharray="12 8"/>${place('hammer', 43, 15, 46)}`;
  })(), { pixels: 1.25 }),
  scaffold: draw(160, 150, `${shadow(160, 150)}<g fill="none" stroke="#8a5a2c" stroke-width="9" stroke-linecap="round"><path d="M30 138V34M130 138V34M80 138V24"/><path d="M22 98H138M22 54H138" stroke="#b98046"/><path d="M30 98L80 54L130 98" stroke="#a06c38" stroke-width="6"/></g>${place('brick', 44, 92, 50)}${place('hammer', 84, 86, 48)}`, standing),
  ...chests(),
  flagBlue: flag('#3b82e0'), flagRed: flag('#e4544a'), flagGrey: flag(neutral),
};

function flag(colour) {
  const [d, f] = paint(shade(colour, 0.35), colour, shade(colour, -0.2));
  return draw(80, 120, `<defs>${d}</defs><ellipse cx="20" cy="113" rx="18" ry="6" fill="#0a1030" opacity=".3"/><path d="M20 112V10" stroke="#6b4320" stroke-width="7" stroke-linecap="round"/><path d="M24 14Q44 4 58 14T78 14V56Q64 66 52 56T24 58z" fill="${f}" stroke="${shade(colour, -0.55)}" stroke-width="3" stroke-linejoin="round"/><circle cx="20" cy="9" r="6" fill="#ffd34d"/>`, { pivot: [0.25, 0.06], pixels: 1.25 });
}

// The treasure chest, closed and open.
function chests() {
  const [d1, wood] = paint('#c98a4a', '#94592a'), [d2, metal] = paint('#ffe28a', '#e29a22'), [d3, light] = glow([0, '#fffbe0', 1], [1, '#ffd34d', 0]);
  const bands = (y, h) => [30, 112].map((x) => `<rect x="${x}" y="${y}" width="18" height="${h}" fill="${metal}" stroke="#8a5a14" stroke-width="2.5"/>`).join('');
  const box = `<rect x="16" y="78" width="128" height="62" rx="10" fill="${wood}" stroke="#4a2a12" stroke-width="5"/><path d="M22 108H138" stroke="#6b3f1c" stroke-width="3" opacity=".6"/>${bands(80, 58)}`;
  const lock = `<rect x="66" y="68" width="28" height="32" rx="7" fill="${metal}" stroke="#8a5a14" stroke-width="3.5"/><circle cx="80" cy="81" r="4.5" fill="#5a3617"/><path d="M80 82V92" stroke="#5a3617" stroke-width="4"/>`;
  const defs = `<defs>${d1}${d2}${d3}</defs>${shadow(160, 150)}`;
  return {
    chest: draw(160, 150, `${defs}${box}<path d="M16 80V62Q18 30 50 28H110Q142 30 144 62V80z" fill="${wood}" stroke="#4a2a12" stroke-width="5" stroke-linejoin="round"/>${bands(30, 50)}<path d="M30 44Q40 36 56 36" stroke="#fff" stroke-width="4" opacity=".45" fill="none" stroke-linecap="round"/>${lock}`, standing),
    chestOpen: draw(160, 150, `${defs}<path d="M20 66V36Q24 8 52 6H108Q136 8 140 36V66z" fill="#6b3f1c" stroke="#4a2a12" stroke-width="5" stroke-linejoin="round"/><ellipse cx="80" cy="66" rx="78" ry="56" fill="${light}"/>
      ${[[34, 50], [58, 42], [84, 44], [104, 52]].map(([x, y]) => place('coin', x - 4, y, 32)).join('')}${place('gem-stone', 64, 50, 34)}${box}`, standing),
  };
}
