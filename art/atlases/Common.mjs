// What every screen is made of: windows, buttons, slots, bars, marks, and the icons of all resources.
import { blur, draw, emoji, glow, icon, orange, paint, purple, rarity, red, shade } from '../lib/pictures.mjs';
import { crystals } from '../lib/minerals.mjs';
import buildings from './Buildings.mjs';
import { grade, star, stroke } from '../lib/letters.mjs';
import { button, panelWindow, plate, ribbon, roundButton, slotFrame, slotGround, well } from '../lib/frames.mjs';

const paper = ['#fffaf0', '#f6e7c8'];

function onButton(colour, d, size = 96, width = 10) {
  const button = roundButton(colour, { size });
  return { ...button, body: button.body + stroke(d, '#ffffff', width, shade(colour, -0.62)) };
}

function barFill(colour) {
  const [d1, face] = paint(shade(colour, 0.45), [colour, 0.55], shade(colour, -0.16));
  return draw(40, 24, `<defs>${d1}</defs><rect width="40" height="24" rx="12" fill="${face}"/><rect x="6" y="4" width="28" height="6" rx="3" fill="#fff" opacity=".5"/>`, { border: [13, 0, 13, 0] });
}

function toggle(colour, at) {
  const [d1, knob] = paint('#ffffff', '#dfe5f0');
  const track = well({ w: 124, h: 64, r: 32, fill: [shade(colour, -0.25), colour] });
  return draw(124, 70, `<defs>${d1}</defs>${track.body}<circle cx="${at}" cy="34" r="29" fill="#0c1230" opacity=".35"/>
    <circle cx="${at}" cy="31" r="29" fill="${shade(colour, -0.55)}"/><circle cx="${at}" cy="31" r="25" fill="${knob}"/>`);
}

const [glowDef, glowFill] = glow([0, '#ffffff', 1], [0.35, '#ffffff', 0.5], [1, '#ffffff', 0]);
const [softDef, softBlur] = blur(9);

// Troops and skills by grade.
const grades = { A: purple, S: orange, SS: red };

// The land is a board, and its map a board that folds.
const map = draw(128, 128, () => {
  const slope = (x) => (x < 38 ? 6 - x * 0.16 : x < 76 ? (x - 38) * 0.16 : 6 - (x - 76) * 0.16);
  const squares = Array.from({ length: 30 }, (_, i) => {
    const column = i % 6, x = 7 + column * 19, y = 17 + Math.floor(i / 6) * 18, left = slope(x - 7), right = slope(x + 12);
    const colour = [['#f6e3b4', '#9fd37a'], ['#e2c88f', '#7fb95c']][Math.floor(column / 2) % 2][(column + Math.floor(i / 6)) % 2];
    return `<path d="M${x} ${y + left}L${x + 19} ${y + right}v18L${x} ${y + 18 + left}z" fill="${colour}"/>`;
  }).join('');
  return `<path d="M7 23L45 17L83 23L121 17V107L83 113L45 107L7 113z" fill="#6d4526" stroke="#6d4526" stroke-width="8" stroke-linejoin="round"/>${squares}
    <path d="M24 94C30 70 52 92 58 70S80 62 88 52" fill="none" stroke="#c83f32" stroke-width="6" stroke-linecap="round" stroke-dasharray="1 12"/><path d="M92 34l16 16m0-16l-16 16" stroke="#c83f32" stroke-width="8" stroke-linecap="round"/>`;
});

export default {
  // Grounds
  white: draw(4, 4, '<rect width="4" height="4" fill="#fff"/>'),
  window: panelWindow('#4a86e0', paper),
  windowDark: panelWindow('#53609a', ['#39436e', '#2b3357']),
  panel: plate({ w: 84, h: 84, r: 24, fill: ['#fffdf7', '#fbf0d8'], edge: '#dcc091', edgeWidth: 3 }),
  panelSunken: well({ w: 84, h: 84, r: 24, fill: ['#e3cfa3', '#ecdcb6'], light: '#ffffffcc' }),
  panelBlue: plate({ w: 84, h: 84, r: 24, fill: ['#dcecff', '#bcd6f7'], edge: '#7ea6dd', edgeWidth: 3 }),
  row: plate({ w: 100, h: 100, r: 26, fill: ['#ffffff', '#fdf3dd'], edge: '#c9a873', edgeWidth: 3, shadow: 5 }),
  plateDark: draw(72, 72, '<rect width="72" height="72" rx="22" fill="#141b36" opacity=".72"/>', { border: 24 }),
  resourceBar: plate({ w: 84, h: 64, r: 32, fill: ['#1c2445', '#2c3763'], edge: '#10162e', rim: '#5b6aa3', rimWidth: 2, edgeWidth: 3, border: [33, 31, 33, 31] }),
  shelf: plate({ w: 104, h: 104, r: 28, fill: ['#d59a58', '#a86a33'], edge: '#57331a', rim: '#f4c98f', rimWidth: 3, edgeWidth: 5, shadow: 7 }),
  tooltip: plate({ w: 96, h: 96, r: 22, fill: ['#3a4674', '#2a3359'], edge: '#141b36', rim: '#8ea2dd', rimWidth: 3, shadow: 7 }),
  toast: draw(360, 80, (() => { // fades out to both sides
    const id = 'toast', stops = [[0, 0], [0.22, 0.96], [0.78, 0.96], [1, 0]].map(([at, a]) => `<stop offset="${at}" stop-color="#141b36" stop-opacity="${a}"/>`).join('');
    return `<defs><linearGradient id="${id}">${stops}</linearGradient></defs><rect width="360" height="80" fill="url(#${id})"/><rect width="360" height="3" fill="url(#${id})"/>`;
  })(), { border: [120, 6, 120, 6] }),
  shadow: draw(96, 96, `<defs>${softDef}</defs><rect x="22" y="22" width="52" height="52" rx="16" fill="#0a1030" opacity=".75" filter="${softBlur}"/>`, { border: 44 }),
  shadowRound: draw(128, 48, (() => { const [d, f] = glow([0, '#0a1030', 0.5], [0.6, '#0a1030', 0.32], [1, '#0a1030', 0]); return `<defs>${d}</defs><ellipse cx="64" cy="24" rx="64" ry="24" fill="${f}"/>`; })()),
  glow: draw(256, 256, `<defs>${glowDef}</defs><circle cx="128" cy="128" r="128" fill="${glowFill}"/>`),
  rays: draw(512, 512, (() => { // turns behind a prize
    const [d, f] = glow([0, '#ffffff', 0.95], [0.5, '#ffffff', 0.4], [1, '#ffffff', 0]);
    const ray = (i) => `<path d="M256 256L${256 + 256 * Math.cos((i - 0.25) * Math.PI / 6)} ${256 + 256 * Math.sin((i - 0.25) * Math.PI / 6)}L${256 + 256 * Math.cos((i + 0.25) * Math.PI / 6)} ${256 + 256 * Math.sin((i + 0.25) * Math.PI / 6)}z" fill="${f}"/>`;
    return `<defs>${d}</defs>${[...Array(12)].map((_, i) => ray(i)).join('')}`;
  })(), { pixels: 0.5 }),
  ribbon: ribbon('#e8593f'),
  ribbonBlue: ribbon('#3f7fe0'),
  ribbonGold: ribbon('#eda321'),

  // Buttons
  buttonGold: button('#f7b02c'),
  buttonBlue: button('#3f8cf0'),
  buttonGreen: button('#56bd45'),
  buttonRed: button('#ea5444'),
  buttonPurple: button('#a065e6'),
  buttonGrey: button('#98a3b5'),
  buttonRound: roundButton('#3f8cf0'),
  buttonRoundGold: roundButton('#f7b02c'),
  buttonRoundDark: roundButton('#4a5688'),
  close: onButton('#ea5444', 'M34 31L62 59M62 31L34 59'),
  back: onButton('#f7b02c', 'M55 27L35 45L55 63'),
  plus: onButton('#56bd45', 'M32 29V51M21 40H43', 64),
  minus: onButton('#ea5444', 'M21 40H43', 64),
  next: onButton('#3f8cf0', 'M41 27L61 45L41 63'),
  previous: onButton('#3f8cf0', 'M55 27L35 45L55 63'),
  help: onButton('#3f8cf0', 'M24 24Q25 16 32 16Q41 17 40 25Q39 30 32 32V35M32 43V43.5', 64, 5),
  tabOn: button('#f7b02c', { lip: 3, h: 92, r: 26 }),
  tabOff: button('#6a7ab0', { lip: 3, h: 92, r: 26 }),

  // Slots by quality, plain first
  ...Object.fromEntries(rarity.flatMap((colour, i) => [[`slot${i}`, slotGround(colour)], [`slotFrame${i}`, slotFrame(colour, { pips: i })]])),
  slotEmpty: well({ w: 128, h: 128, r: 26, fill: ['#c9b68e', '#d8c8a2'], light: '#ffffffaa' }),
  select: draw(140, 140, (() => { const [d, b] = blur(3); return `<defs>${d}</defs><rect x="9" y="9" width="122" height="122" rx="28" fill="none" stroke="#ffe36b" stroke-width="10" filter="${b}"/><rect x="9" y="9" width="122" height="122" rx="28" fill="none" stroke="#fff6c4" stroke-width="5"/>`; })(), { border: 42 }),
  // Over a slot that is locked, and over a reward that was taken
  slotShade: draw(128, 128, '<rect x="3" y="3" width="122" height="122" rx="24" fill="#0a1030" opacity=".6"/>', { border: 34 }),
  slotTaken: draw(140, 140, `<rect x="9" y="9" width="122" height="122" rx="24" fill="#0a1030" opacity=".6"/>${stroke('M38 72L62 96L106 46', '#6fdc5a', 17, '#123c10')}`),

  // Bars, fields and switches
  barBack: well({ w: 44, h: 32, r: 16, border: [17, 0, 17, 0] }),
  barBlue: barFill('#3f9cf5'),
  barGreen: barFill('#58c84a'),
  barRed: barFill('#f0523f'),
  barGold: barFill('#fbb62b'),
  barPurple: barFill('#a867ee'),
  barWhite: barFill('#f2f5fa'),
  hpBack: draw(24, 12, '<rect width="24" height="12" rx="6" fill="#10162e" opacity=".85"/>', { border: [7, 0, 7, 0] }),
  hpFill: draw(20, 8, '<rect width="20" height="8" rx="4" fill="#fff"/><rect y="4.5" x="1" width="18" height="3.5" rx="1.7" fill="#000" opacity=".16"/>', { border: [5, 0, 5, 0] }),
  sliderTrack: well({ w: 44, h: 28, r: 14, fill: ['#a98f60', '#c5ad7c'], light: '#ffffffaa', border: [15, 0, 15, 0] }),
  sliderKnob: roundButton('#f7b02c', { size: 72 }),
  scrollTrack: draw(16, 40, '<rect width="16" height="40" rx="8" fill="#7a6136" opacity=".22"/>', { border: [7, 9, 7, 9] }),
  scrollBar: draw(16, 40, '<rect width="16" height="40" rx="8" fill="#b08a4e"/><rect x="3" y="3" width="5" height="34" rx="2.5" fill="#fff" opacity=".35"/>', { border: [7, 9, 7, 9] }),
  toggleOn: toggle('#56bd45', 92),
  toggleOff: toggle('#8d98ac', 32),
  input: well({ w: 84, h: 84, r: 22, fill: ['#fffefa', '#fffefa'], light: '#b99a64ff' }),
  dropdown: draw(48, 40, stroke('M11 12L24 26L37 12', '#8a6432', 9, '#fff6e2')),
  checkOff: well({ w: 64, h: 64, r: 16, fill: ['#e6d7b5', '#fff8e6'], light: '#9a7a45ff', border: undefined }),
  checkOn: draw(64, 64, well({ w: 64, h: 64, r: 16, fill: ['#3f9a33', '#5cc44c'], light: '#265f1fff' }).body + stroke('M17 32L28 43L48 20', '#fff', 8, '#265f1f')),
  check: draw(72, 64, stroke('M14 34L29 48L58 16', '#6fdc5a', 12, '#1f5a1a')),
  redDot: draw(36, 36, (() => { const [d, f] = paint('#ff8a78', '#f0402f', '#d22c20'); return `<defs>${d}</defs><circle cx="18" cy="18" r="17" fill="#fff"/><circle cx="18" cy="18" r="13.5" fill="${f}"/><ellipse cx="18" cy="11.5" rx="7" ry="3.5" fill="#fff" opacity=".6"/>`; })()),
  badge: plate({ w: 52, h: 40, r: 20, fill: ['#ff6d59', '#dc3325'], edge: '#ffffff', edgeWidth: 3, border: [20, 19, 20, 19] }),
  star: star('#fdc22f'),
  starOff: star('#8b94a8', { edge: '#3b4360' }),
  starRed: star('#ff5a48'),
  eye: draw(64, 64, '<path d="M4 32Q32 4 60 32Q32 60 4 32z" fill="#fff"/><circle cx="32" cy="32" r="12" fill="#2a3350"/><circle cx="36" cy="28" r="4" fill="#fff"/>'),
  pause: draw(64, 64, '<rect x="12" y="8" width="15" height="48" rx="6" fill="#fff"/><rect x="37" y="8" width="15" height="48" rx="6" fill="#fff"/>'),
  play: draw(64, 64, '<path d="M16 10v44a4 4 0 0 0 6 3l34-22a4 4 0 0 0 0-6L22 7a4 4 0 0 0-6 3z" fill="#fff"/>'),
  lock: emoji('locked', { size: 96 }),
  unlock: emoji('unlocked', { size: 96 }),
  finger: emoji('backhand-index-pointing-up', { size: 128 }),

  // Resources: their icon always stands beside their number
  gold: emoji('coin', { size: 96, rim: '#7a3f12' }),
  gem: emoji('gem-stone', { size: 96 }),
  energy: emoji('high-voltage', { size: 96, rim: '#6a1f1a' }),
  experience: star('#58b7ff', { size: 96 }),
  mineral: crystals(96),
  food: emoji('meat-on-bone', { size: 96 }),
  skillPoint: emoji('blue-book', { size: 96 }),
  heart: emoji('red-heart', { size: 64 }),
  ticket: emoji('ticket', { size: 96 }),
  essence: emoji('crystal-ball', { size: 96 }),
  trophy: emoji('trophy', { size: 96 }),
  // The first three of a ranking
  medal1: emoji('1st-place-medal', { size: 96 }),
  medal2: emoji('2nd-place-medal', { size: 96 }),
  medal3: emoji('3rd-place-medal', { size: 96 }),

  // The hub's ways: one icon a feature
  heroes: emoji('man-mage', { size: 128 }),
  troops: emoji('crossed-swords', { size: 128 }),
  bag: emoji('backpack', { size: 128 }),
  mail: emoji('love-letter', { size: 128 }),
  shop: emoji('shopping-bags', { size: 128 }),
  tasks: emoji('scroll', { size: 128 }),
  settings: emoji('gear', { size: 128 }),
  dungeon: emoji('castle', { size: 128 }),
  arena: emoji('trophy', { size: 128 }),
  tower: icon(buildings.Tower_MoFa1),
  summon: emoji('crystal-ball', { size: 128 }),
  tavern: emoji('clinking-beer-mugs', { size: 128 }),
  formation: emoji('chess-pawn', { size: 128 }),
  technology: emoji('test-tube', { size: 128 }),
  equipment: emoji('shield', { size: 128 }),
  gift: emoji('wrapped-gift', { size: 128 }),
  chest: icon(buildings.chest),
  dice: emoji('game-die', { size: 128 }),
  notice: emoji('megaphone', { size: 128 }),
  calendar: emoji('spiral-calendar', { size: 128 }),
  king: emoji('crown', { size: 128 }),
  map,
  cards: emoji('joker', { size: 128 }),
  boss: emoji('ogre', { size: 128 }),
  idle: emoji('hourglass-not-done', { size: 128 }),
  music: emoji('musical-notes', { size: 96 }),
  sound: emoji('speaker-high-volume', { size: 96 }),
  video: emoji('clapper-board', { size: 96 }),
  skull: emoji('skull', { size: 96 }),
  power: emoji('flexed-biceps', { size: 96 }),

  // Letter grades of troops and skills
  ...Object.fromEntries(Object.keys(grades).flatMap((text) => [[`troopsbg_${text}`, slotGround(grades[text], { size: 160, r: 30 })], [`skill_${text}`, grade(text, grades[text])]])),
};
