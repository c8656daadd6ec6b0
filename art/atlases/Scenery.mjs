// What stands in the land behind the login and the hub, and the land itself (the atlas Land), in layers that can drift
// against each other. From back to front: sky (stretched over all), sun, clouds, mountains, hills, castle, meadow. All
// but sky, sun and clouds stand on the lower edge of the screen; they are 2400 wide, so that the widest screen is covered.
import { draw, glow, paint, place, shade } from '../lib/pictures.mjs';
import { child, nightLamp, planter } from '../lib/morning.mjs';
import { across, dice, lamp, roofBlue, roofRed, tower, wall } from '../lib/buildings.mjs';

const wide = 2400, soft = 0.8; // pixels a unit: they are soft and far away

// A rolling skyline through the given heights, [x, y] pairs; with h closed along the lower edge.
function skyline(points, h) {
  let d = `M${points[0][0]} ${points[0][1]}`;
  for (let i = 1; i < points.length; i++) {
    const [x0, y0] = points[i - 1], [x1, y1] = points[i], middle = (x0 + x1) / 2;
    d += `C${middle} ${y0} ${middle} ${y1} ${x1} ${y1}`;
  }
  return h ? `${d}V${h}H${points[0][0]}z` : d;
}

function hill(points, h, colours, { rim = shade(colours[0], 0.35), width = 8 } = {}) {
  const [d1, face] = paint(...colours), d = skyline(points, h);
  const id = `hill${points.flat().join('')}`;
  return `<defs>${d1}</defs><clipPath id="${id}"><path d="${d}"/></clipPath><path d="${d}" fill="${face}"/>
    <path d="${skyline(points)}" fill="none" stroke="${rim}" stroke-width="${width}" clip-path="url(#${id})"/>`;
}

const ground = (x, y, size) => `<ellipse cx="${x + size / 2}" cy="${y + size * 0.95}" rx="${size * 0.34}" ry="${size * 0.07}" fill="#1d4a2a" opacity=".28"/>`;
const tree = (kind, x, foot, size, options) => ground(x - size / 2, foot - size, size) + place(kind, x - size / 2, foot - size, size, options);
// Trees along a line of feet, the farthest first; each a little different.
function wood(seed, count, x0, x1, footAt, size, options) {
  const roll = dice(seed);
  return [...Array(count)].map(() => ({ x: x0 + roll() * (x1 - x0), deep: roll(), kind: roll() < 0.62 ? 'evergreen-tree' : 'deciduous-tree', size: size * (0.8 + roll() * 0.5) }))
    .sort((a, b) => a.deep - b.deep).map((one) => tree(one.kind, one.x, footAt(one.x) + one.deep * size * 0.45, one.size, options)).join('');
}
const haze = { bright: 1.12, vivid: 0.7 };

function cloud(w, h, balls) {
  const [d1, face] = paint('#ffffff', '#f3f9ff', '#c9e2f8');
  const id = `cloud${w}`;
  const shape = balls.map(([x, y, r]) => `<circle cx="${x}" cy="${y}" r="${r}"/>`).join('');
  const low = Math.max(...balls.map(([, y, r]) => y + r));
  return draw(w, h, `<defs>${d1}</defs><clipPath id="${id}">${shape}<rect x="${balls[0][0]}" y="${low - 44}" width="${balls.at(-1)[0] - balls[0][0]}" height="44"/>
    <rect x="${balls[1][0]}" y="${low - 80}" width="${balls.at(-2)[0] - balls[1][0]}" height="80"/></clipPath>
    <rect width="${w}" height="${h}" fill="${face}" clip-path="url(#${id})"/>`, { pixels: soft });
}

const [skyDef, sky] = paint('#3f9df0', ['#7cc6fa', 0.45], ['#c9ecff', 0.75], '#fff3d8');
const [sunDef, sun] = glow([0, '#fffdf0', 1], [0.22, '#fff6cc', 1], [0.26, '#fff0b0', 0.55], [0.6, '#ffe9a0', 0.18], [1, '#ffe9a0', 0]);

function mountains() {
  const peak = (x, top, half, colours, seed) => {
    const roll = dice(seed), [d1, face] = paint(...colours), snow = top + (520 - top) * 0.3, at = (520 - top) * 0.3 / (520 - top) * half;
    const jag = [0.6, 0.3, -0.05, -0.35, -0.65].map((k) => `L${x + at * k} ${snow + (roll() - 0.3) * 46}`).join('');
    return `<defs>${d1}</defs><path d="M${x - half} 520L${x - 14} ${top + 10}Q${x} ${top - 6} ${x + 14} ${top + 10}L${x + half} 520z" fill="${face}"/>
      <path d="M${x + 14} ${top + 10}L${x + half} 520H${x + half * 0.1}L${x + at * 0.2} ${snow}z" fill="#3a5fa0" opacity=".16"/>
      <path d="M${x - at} ${snow}L${x - 14} ${top + 10}Q${x} ${top - 6} ${x + 14} ${top + 10}L${x + at} ${snow}${jag}z" fill="#ffffff" opacity=".92"/>`;
  };
  const far = ['#9cc3ea', '#c7e2f5'], near = ['#7fabdc', '#b5d8ef'];
  return [[180, 190, 330], [640, 110, 400], [1240, 170, 380], [1760, 90, 420], [2260, 180, 340]].map(([x, y, w], i) => peak(x, y, w, far, i + 3)).join('')
    + [[400, 260, 300], [950, 230, 340], [1500, 250, 320], [2040, 240, 330]].map(([x, y, w], i) => peak(x, y, w, near, i + 11)).join('');
}

const hillLine = [[0, 210], [300, 130], [700, 230], [1150, 120], [1600, 210], [2050, 120], [2400, 190]];
const hillFront = [[0, 310], [420, 250], [900, 330], [1400, 230], [1900, 320], [2400, 250]];
const meadowLine = [[0, 60], [500, 130], [1200, 150], [1900, 120], [2400, 50]];
const heightOf = (line) => (x) => {
  const i = Math.max(1, line.findIndex(([at]) => at >= x)), [x0, y0] = line[i - 1], [x1, y1] = line[i];
  const t = (x - x0) / (x1 - x0);
  return y0 + (y1 - y0) * t * t * (3 - 2 * t);
};

const flowers = (seed, count, h) => {
  const roll = dice(seed), kinds = ['blossom', 'tulip', 'sunflower', 'hyacinth', 'herb', 'mushroom'];
  return [...Array(count)].map(() => {
    const x = roll() * wide, size = 30 + roll() * 26;
    const kind = kinds[Math.floor(roll() * kinds.length)], y = heightOf(meadowLine)(x) + 30 + roll() * (h - 200);
    return x > 960 && x < 1300 ? '' : place(kind, x, y, size); // none on the road
  }).join('');
};
const tufts = (seed, count, line, depth, colour) => {
  const roll = dice(seed);
  return `<g fill="none" stroke="${colour}" stroke-width="5" stroke-linecap="round" opacity=".55">${[...Array(count)].map(() => {
    const x = roll() * wide, y = heightOf(line)(x) + 24 + roll() * depth;
    return `<path d="M${x} ${y}q-3-12-12-16M${x + 3} ${y}v-20M${x + 6} ${y}q3-12 12-16"/>`;
  }).join('')}</g>`;
};

function castle() {
  const [rock, rockFill] = paint('#9bdc68', '#6cbc4c', '#58a742'), [road, roadFill] = paint('#f6e3b4', '#e4c688');
  const [wood1, gate] = across('#a8743e', '#7a4c24');
  return draw(1000, 900, `<defs>${rock}${road}${wood1}</defs>
    <path d="M0 900Q110 720 320 680Q500 640 680 680Q890 720 1000 900z" fill="${rockFill}"/><path d="M110 800Q200 704 322 684Q500 645 678 684Q800 704 890 800" fill="none" stroke="#cdf29a" stroke-width="7" opacity=".7" stroke-linecap="round"/>
    ${tree('evergreen-tree', 190, 730, 180)}${tree('evergreen-tree', 820, 730, 190)}
    ${tower(400, 300, 92, 600, roofRed, 3)}${tower(600, 300, 92, 600, roofRed, 4)}
    ${tower(500, 214, 128, 620, roofBlue, 5)}
    ${wall(360, 440, 280, 660, 6)}
    ${wall(250, 530, 500, 700, 8)}
    ${tower(258, 450, 104, 712, roofBlue, 9)}${tower(742, 450, 104, 712, roofBlue, 10)}
    ${lamp(420, 462, 22)}${lamp(580, 462, 22)}
    <path d="M426 716V596a74 74 0 0 1 148 0V716z" fill="#fff4de"/><path d="M440 716V600a60 60 0 0 1 120 0V716z" fill="${gate}"/>
    <path d="M470 552V716M500 540V716M530 552V716" stroke="#5a3617" stroke-width="4"/><path d="M440 632H560M440 680H560" stroke="#d9a441" stroke-width="6"/><circle cx="512" cy="660" r="6" fill="#ffd76a"/>
    ${[330, 670].map((x) => `<path d="M${x - 24} 566H${x + 24}V650L${x} 634L${x - 24} 650z" fill="${roofRed}"/><path d="M${x - 28} 566H${x + 28}" stroke="#8a5a14" stroke-width="7" stroke-linecap="round"/><path d="M${x} 580l6 12l13 2l-9 9l2 13l-12-6l-12 6l2-13l-9-9l13-2z" fill="#ffd45c"/>`).join('')}
    <path d="M436 712Q490 760 430 810Q370 850 420 900H610Q500 850 560 800Q610 750 564 712z" fill="${roadFill}"/>
    ${tree('deciduous-tree', 130, 820, 190)}${tree('deciduous-tree', 880, 830, 200)}${tree('evergreen-tree', 770, 800, 130)}${tree('evergreen-tree', 236, 790, 120)}
    ${place('house', 270, 740, 120)}${place('house-with-garden', 630, 750, 130)}${tree('deciduous-tree', 400, 880, 96)}`, { pivot: [0.5, 0], pixels: 0.9 });
}

// The castle's road goes on through the meadow.
function road() {
  const [d, f] = paint('#ecd39a', '#f3dca6');
  return `<defs>${d}</defs><path d="M1112 148Q1130 210 1040 262Q980 300 1000 340H1300Q1240 300 1260 250Q1280 190 1240 149z" fill="${f}"/>
    <path d="M1112 148Q1130 210 1040 262Q980 300 1000 340M1300 340Q1240 300 1260 250Q1280 190 1240 149" fill="none" stroke="#b98f4e" stroke-width="5" opacity=".45"/>`;
}

// The hall's lawn: a game board that runs towards the castle, with a paved way in the middle.
const lawnLine = [[0, 96], [520, 52], [1200, 34], [1880, 52], [2400, 96]], lawnHigh = 420;
function lawn() {
  const at = (column, z) => [1200 + column * 230 / z, -200 + 620 / z].map((n) => Math.round(n * 10) / 10).join(' ');
  const square = (x, z, next, fill) => `<path d="M${at(x - 0.5, z)}L${at(x + 0.5, z)}L${at(x + 0.5, next)}L${at(x - 0.5, next)}z" ${fill}/>`;
  const roll = dice(17), [paved, pave] = paint('#f7e6bb', '#e9cd90');
  let squares = '', way = '';
  for (let row = 0; row < 11; row++) {
    const z = 1 + row * 0.16, next = z + 0.16, reach = Math.ceil(5.3 * next);
    for (let x = -reach; x <= reach; x++) if (x && (x + row) % 2) squares += square(x, z, next, '');
    way += square(0, z, next, `fill="${row % 2 ? '#f9ecca' : '#ecd29a'}"`);
  }
  const kinds = ['blossom', 'tulip', 'sunflower', 'hyacinth', 'herb', 'mushroom', 'white-flower'];
  const beds = [...Array(46)].map(() => {
    const side = roll() < 0.5 ? -1 : 1, x = 1200 + side * (700 + roll() * 480), y = heightOf(lawnLine)(x) + 12 + roll() * 290;
    return { x, y, size: 26 + y * 0.11, kind: kinds[Math.floor(roll() * kinds.length)] };
  }).sort((a, b) => a.y - b.y).map(({ x, y, size, kind }) => place(kind, x, y, size)).join('');
  return draw(wide, lawnHigh, `<defs>${paved}</defs><clipPath id="lawn"><path d="${skyline(lawnLine, lawnHigh)}"/></clipPath>${hill(lawnLine, lawnHigh, ['#9fe060', '#58b043'])}
    <g clip-path="url(#lawn)"><g fill="#d9ff8a" opacity=".2">${squares}</g><path d="M${at(-0.56, 1)}L${at(0.56, 1)}L${at(0.56, 3)}L${at(-0.56, 3)}z" fill="#a8854a" opacity=".5"/><path d="M${at(-0.5, 1)}L${at(0.5, 1)}L${at(0.5, 3)}L${at(-0.5, 3)}z" fill="${pave}"/>${way}</g>
    ${tufts(9, 46, lawnLine, 250, '#4c9c3b')}${beds}`, { pivot: [0.5, 0], pixels: soft });
}

// Where the player goes from the hall: each place is a small scene on its own patch of ground.
const site = (w, h, parts) => draw(w, h, () => `<ellipse cx="${w / 2}" cy="${h - 22}" rx="${w * 0.48}" ry="21" fill="#1d4a2a" opacity=".25"/><ellipse cx="${w / 2}" cy="${h - 26}" rx="${w * 0.45}" ry="18" fill="#e6cf95"/>
  ${parts.map(([art, x, foot, size, options]) => typeof art === 'string' ? place(art, x - size / 2, h - foot - size, size, options) : art()).join('')}`, { pivot: [0.5, 0] });
const cave = (x, y, w) => `<path d="M${x - w / 2} ${y}Q${x - w / 2} ${y - w} ${x} ${y - w * 1.05}Q${x + w / 2} ${y - w} ${x + w / 2} ${y}z" fill="#2a1d3c"/><path d="M${x - w / 2} ${y}Q${x - w / 2} ${y - w} ${x} ${y - w * 1.05}Q${x + w / 2} ${y - w} ${x + w / 2} ${y}" fill="none" stroke="#8a6440" stroke-width="9"/>`;
const places = {
  camp: site(240, 210, [['bullseye', 196, 30, 66], ['tent', 110, 20, 168], ['crossed-swords', 40, 14, 62]]),
  mercenaries: site(240, 210, [['camping', 120, 14, 176], ['clinking-beer-mugs', 194, 12, 66], ['crossed-swords', 44, 12, 58]]),
  buildingSite: site(240, 210, [['brick', 128, 20, 118], ['ladder', 74, 22, 104], ['wood', 188, 14, 66], ['construction', 122, 6, 66]]),
  trainingTarget: draw(92, 120, () => `<path d="M30 118L42 60M62 118L50 60" stroke="#7a4c22" stroke-width="8" stroke-linecap="round"/>${place('bullseye', 4, 2, 84)}`, { pivot: [0.5, 0] }),
  smithy: site(240, 210, [['hut', 104, 18, 168], ['fire', 190, 24, 66], ['hammer', 196, 14, 56, { turn: -20 }], ['shield', 36, 14, 56]]),
  mine: site(240, 210, [['mountain', 120, 6, 200, { vivid: 0.6 }], [() => cave(120, 190, 72)], ['pick', 50, 14, 66], ['gem-stone', 188, 14, 50], ['coin', 154, 10, 38]]),
  arena: site(260, 210, [['stadium', 130, 10, 190], ['triangular-flag', 60, 122, 56], ['triangular-flag', 208, 122, 56], ['trophy', 130, 8, 64]]),
  skyTower: draw(200, 330, () => `<ellipse cx="100" cy="308" rx="92" ry="20" fill="#1d4a2a" opacity=".25"/>${tower(100, 150, 88, 306, '#8d56d6', 12)}${wall(38, 262, 124, 310, 13)}${lamp(100, 272, 20)}${place('herb', 20, 276, 40)}${place('mushroom', 148, 278, 36)}`, { pivot: [0.5, 0] }),
  lair: site(240, 210, [['volcano', 120, 8, 200], [() => cave(112, 190, 76)], [() => '<g fill="#ffd34d"><ellipse cx="98" cy="158" rx="8" ry="11"/><ellipse cx="126" cy="158" rx="8" ry="11"/></g><g fill="#2a1d3c"><ellipse cx="99" cy="159" rx="3" ry="7"/><ellipse cx="127" cy="159" rx="3" ry="7"/></g>'], ['bone', 186, 14, 50], ['skull', 38, 14, 44]]),
};

// What shines at night: the windows of the castle, drawn over it, and the sky.
const [lampDef, lampLight] = glow([0, '#fff2b0', 0.95], [0.25, '#ffd35c', 0.6], [1, '#ffb52e', 0]);
const castleLights = [[420, 474, 60], [580, 474, 60], [400, 372, 56], [600, 372, 56], [500, 288, 74], [258, 524, 64], [742, 524, 64], [500, 690, 110]]
  .map(([x, y, r]) => `<circle cx="${x}" cy="${y}" r="${r}" fill="${lampLight}"/>`).join('');
const [moonDef, moonFace] = paint('#fffbe6', '#ffe9a8');
function stars() {
  const roll = dice(41);
  return [...Array(90)].map(() => {
    const x = roll() * 1200, y = roll() * 330, r = 1 + roll() * roll() * 3.4;
    return `<circle cx="${x}" cy="${y}" r="${r}" fill="#fff" opacity="${1 - y / 420}"/>`;
  }).join('');
}

export const land = {
  moon: draw(240, 240, `<defs>${moonDef}${sunDef}</defs><circle cx="120" cy="120" r="118" fill="${sun}" opacity=".45"/><path d="M150 58A66 66 0 1 0 178 152A56 56 0 0 1 150 58z" fill="${moonFace}"/>`),
  stars: draw(1200, 340, stars()),
  sky: draw(16, 1080, `<defs>${skyDef}</defs><rect width="16" height="1080" fill="${sky}"/>`, { pixels: 0.5 }),
  sun: draw(560, 560, `<defs>${sunDef}</defs><circle cx="280" cy="280" r="280" fill="${sun}"/>`, { pixels: 0.5 }),
  cloud1: cloud(420, 190, [[60, 140, 46], [130, 100, 66], [220, 76, 74], [310, 108, 60], [364, 142, 44]]),
  cloud2: cloud(300, 140, [[46, 100, 36], [110, 66, 56], [190, 76, 50], [250, 102, 34]]),
  cloud3: cloud(560, 200, [[50, 154, 42], [130, 116, 60], [230, 78, 74], [330, 96, 66], [430, 120, 58], [506, 156, 40]]),
  mountains: draw(wide, 520, mountains(), { pivot: [0.5, 0], pixels: soft }),
  hills: draw(wide, 580, hill(hillLine, 580, ['#a9dd85', '#86c96b']) + wood(7, 46, 30, 2370, heightOf(hillLine), 84, haze)
    + hill(hillFront, 580, ['#94d669', '#63b14d']) + tufts(5, 40, hillFront, 130, '#4e9c42') + wood(23, 30, 20, 2380, heightOf(hillFront), 130)
    + [[330, 'hut'], [880, 'house'], [1010, 'houses'], [1900, 'hut'], [2050, 'house-with-garden']].map(([x, art]) => tree(art, x, heightOf(hillFront)(x) + 96, 130)).join(''),
  { pivot: [0.5, 0], pixels: soft }),
  meadow: draw(wide, 340, hill(meadowLine, 340, ['#8fd656', '#4fa53c']) + tufts(3, 70, meadowLine, 170, '#3f8f36') + road() + flowers(31, 44, 340), { pivot: [0.5, 0], pixels: soft }),
};

export default {
  castleLights: draw(1000, 900, `<defs>${lampDef}</defs>${castleLights}`, { pivot: [0.5, 0], pixels: 0.5 }),
  lawn: lawn(),
  ...places,
  child: child('awake', 800), nightLamp, planter,
  sign: draw(196, 56, (() => { const [d, f] = paint('#c98a4a', '#a3672f'); return `<defs>${d}</defs><rect x="2" y="3" width="192" height="50" rx="17" fill="#57331a"/><rect x="6" y="6" width="184" height="42" rx="14" fill="${f}"/><path d="M22 12H174" stroke="#f2c48a" stroke-width="4" opacity=".7" stroke-linecap="round"/>`; })(), { border: [26, 20, 26, 20] }),
  balloon: draw(120, 190, (() => { // drifts by now and then
    const [d, f] = across('#ffb3a6', ['#ea5444', 0.45], '#b8352a');
    return `<defs>${d}</defs><path d="M38 128L48 158M82 128L72 158" stroke="#7a5a34" stroke-width="3"/><path d="M60 4C20 4 4 34 6 62C8 92 34 112 44 132H76C86 112 112 92 114 62C116 34 100 4 60 4z" fill="${f}"/><path d="M60 4C42 20 36 44 37 66C38 94 48 114 52 132H68C72 114 82 94 83 66C84 44 78 20 60 4z" fill="#ffe9b8"/>
      <path d="M44 156H76L72 184H48z" fill="#b5793c" stroke="#6b4320" stroke-width="3"/><path d="M45 166H75" stroke="#6b4320" stroke-width="3"/>`; })()),
  bubbleTail: draw(40, 30, '<path d="M0 0H40L20 27Q17 29 15 26z" fill="#fbf0d8"/><path d="M2 0L15 26Q17 29 20 27L38 0" fill="none" stroke="#dcc091" stroke-width="3"/>'),
  ...Object.fromEntries(['butterfly', 'honeybee'].map((name) => [name, draw(72, 72, () => place(name, 0, 0, 72))])),
  castle: castle(),
  bush: draw(260, 150, (() => { const [d, f] = paint('#7ed04c', '#3c8f38'); return `<defs>${d}</defs><path d="M10 150Q-6 96 44 88Q50 30 108 40Q150-6 194 46Q250 50 244 100Q268 128 252 150z" fill="${f}"/><path d="M56 84Q64 46 106 52M128 44Q158 20 186 54" stroke="#b8f08a" stroke-width="7" fill="none" stroke-linecap="round" opacity=".7"/><g fill="#ff6f7d"><circle cx="70" cy="112" r="8"/><circle cx="130" cy="86" r="8"/><circle cx="196" cy="108" r="8"/></g>`; })(), { pivot: [0.5, 0], pixels: soft }),
};
