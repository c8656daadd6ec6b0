// What lies on the card board: everybody and everything that a card puts there, in three levels, and the spells. One
// line is one card; the tables call it by this name (Icon and Model of a card).
import { roofBlue, tower } from './lib/buildings.mjs';
import { black, crimson, held, leaf, person, sand, steel, weapons, white } from './lib/people.mjs';
import { blue, brown, draw, gold, green, grey, navy, orange, paint, place, purple, red, shade, teal } from './lib/pictures.mjs';

const people = { 1: '#4a8ee0', 2: purple, 3: gold, 4: navy, 5: leaf };
const metals = ['#b98252', '#c4cede', '#f6c445'];

// One thing in a box of 128 by 128: an emoji by name or a drawing of 32 by 32.
const put = (art, x, y, size, options) => {
  const drawn = weapons[art] ?? art;
  return typeof drawn === 'function' ? `<g transform="translate(${x} ${y}) scale(${size / 32})">${drawn()}</g>` : place(drawn, x, y, size, options);
};

// The token everything stands on: its metal tells the level, and so do the pins at its rim.
function token(level, colour, wide = 56) {
  const metal = metals[level - 1], [d1, top] = paint(shade(colour, 0.3), colour), [d2, side] = paint(metal, shade(metal, -0.4));
  const pins = [...Array(level)].map((_, i) => `<circle cx="${64 + (i - (level - 1) / 2) * 15}" cy="120" r="4.2" fill="#fff6c8" stroke="${shade(metal, -0.6)}" stroke-width="2"/>`).join('');
  return `<defs>${d1}${d2}</defs><path d="M${64 - wide} 106v8a${wide} 13 0 0 0 ${2 * wide} 0v-8z" fill="${side}" stroke="${shade(metal, -0.65)}" stroke-width="2.5"/>
    <ellipse cx="64" cy="106" rx="${wide}" ry="13" fill="${top}" stroke="${shade(metal, 0.35)}" stroke-width="3"/>${pins}`;
}

// People dress better with each level: a cape, then armour and gold. Animals get a crown of leaves and then of gold.
const dress = (clothes, level) => level === 1 ? clothes : level === 2 ? { ...clothes, back: clothes.back ?? 'cape', backColour: clothes.colour, trim: steel }
  : { ...clothes, wears: clothes.wears === 'robe' ? 'robe' : 'armour', trim: gold, hat: clothes.grand ?? 'plumed', hatColour: gold, back: clothes.back ?? 'cape', backColour: crimson };
const unit = (race, head, clothes, item, x = 74, y = 52, size = 52) => ({ race, kind: 'unit', body: (level) =>
  put(clothes ? person(head, dress(clothes, level)) : head, 16, 8, 98) + (item ? put(held(item), x, y, size) : '') + (clothes || level === 1 ? '' : put(level === 2 ? 'herb' : 'crown', 46, -2, 34)) });

// A building: things back to front, each from the level it appears at: [thing, x, y, size, options, level].
const house = (race, ...things) => ({ race, kind: 'house', body: (level) => things.filter((thing) => (thing[5] ?? 1) <= level).map(([art, x, y, size, options]) => put(art, x, y, size, options)).join('') });
const spell = (race, art, ...more) => ({ race, kind: 'spell', body: () => put(art, 18, 18, 92) + more.map((thing) => put(...thing)).join('') });

const turret = (roof, seed = 7) => () => `<g transform="scale(.1)">${tower(160, 160, 110, 318, roof, seed)}</g>`;
const castle = (race, main, options, left, right) => house(race, [left, -2, 62, 46, {}, 2], [right, 84, 62, 46, {}, 2], [main, 10, 0, 108, options], ['crown', 47, -10, 34, {}, 3]);

export const cards = {
  '1_zhucheng': castle(1, 'castle', {}, 'evergreen-tree', 'houses'),
  '1_shibing': unit(1, 'boy-light', { colour: blue, trim: white, hat: 'helm', hatColour: steel }, 'sword'),
  '1_zhongjia': unit(1, 'man-beard-medium', { wears: 'armour', colour: steel, trim: blue, hat: 'helm', hatColour: steel }, 'shield', 72, 58),
  '1_gongjian': unit(1, 'woman-red-hair-light', { colour: teal, trim: brown, hat: 'cap', hatColour: teal, back: 'quiver' }, 'bow-and-arrow', 72, 48),
  '1_jianta': house(1, ['shield', 4, 66, 40, {}, 2], [turret(roofBlue), 6, -4, 114], ['bow-and-arrow', 40, 62, 46], ['bullseye', 84, 66, 40, {}, 3]),
  '1_nongchang': house(1, ['sheaf-of-rice', 0, 52, 46], ['house-with-garden', 20, 12, 92], ['carrot', 2, 78, 34, {}, 2], ['cow-face', 84, 68, 42, {}, 3]),
  '1_wanneng': spell(1, 'joker', ['sparkles', 78, 2, 44]),
  '1_tiejiang': house(1, ['hut', 8, 8, 98], ['hammer', 70, 60, 48], ['fire', 6, 68, 38, {}, 2], ['crossed-swords', 44, -6, 42, {}, 3]),
  '1_gangjia': spell(1, 'shield', ['sparkles', 74, 4, 46]),

  '5_zhucheng': castle(2, 'japanese-castle', { hue: 250, bright: 0.9 }, 'skull', 'fire'),
  '5_hongzha': unit(2, 'ogre', { wears: 'fur', colour: red, trim: black, grand: 'horned' }, 'bomb', 72, 62, 50),
  '5_xiaogui': unit(2, 'goblin', { colour: black, trim: crimson, grand: 'horned' }, 'trident-emblem', 78, 46, 46),
  '5_fenshao': spell(2, 'collision', ['skull', 42, 42, 44]),
  '5_xianji': spell(2, 'candle', ['drop-of-blood', 78, 66, 42]),
  '5_xixue': spell(2, 'drop-of-blood', ['bat', 64, 54, 58]),
  '5_baoxiang': house(2, ['oil-drum', 12, 10, 100, { hue: 260 }], ['gear', 30, 26, 64], ['bone', 82, 70, 40, {}, 2], ['skull', 2, 70, 38, {}, 3]),
  '5_jitan': house(2, ['derelict-house', 4, -2, 88, { hue: 240, bright: 0.8 }, 3], ['headstone', 22, 18, 84], ['bone', 84, 70, 38, {}, 2], ['ghost', 2, 52, 44]),
  '5_modian': house(2, ['moai', 16, 4, 94, { hue: 250 }], ['fire', 4, 64, 42], ['fire', 82, 64, 42, {}, 2], ['ogre', 40, 34, 48, { hue: 270 }], ['crown', 46, -10, 34, {}, 3]),

  '4_zhucheng': castle(3, 'bank', { hue: 10, vivid: 1.8 }, 'money-bag', 'coin'),
  '4_juneng': house(3, ['satellite-antenna', 0, 56, 44, {}, 2], ['bell', 18, 8, 92], ['high-voltage', 74, 56, 50], ['glowing-star', 44, -8, 38, {}, 3]),
  '4_jinkuang': house(3, ['locked', 18, 8, 92], ['coin', 2, 70, 42], ['money-bag', 82, 64, 44, {}, 2], ['gem-stone', 46, -6, 36, {}, 3]),
  '4_fenjin': house(3, ['postbox', 16, 4, 96], ['coin', 2, 72, 38], ['coin', 88, 72, 38, {}, 2], ['rock', 46, -8, 36, {}, 3]),
  '4_qiangjie': spell(3, 'coin', ['magic-wand', 66, 44, 58]),
  '4_dianjin': spell(3, 'scroll', ['coin', 72, 66, 48]),
  '4_touzi': spell(3, 'money-bag', ['chart-increasing', 66, 56, 56]),
  '4_dijing': unit(3, 'man-red-hair-medium-light', { wears: 'fur', colour: orange, trim: black, hat: 'band', hatColour: black, grand: 'horned' }, 'axe', 74, 50),
  '4_lueduo': unit(3, 'woman-medium-dark', { colour: black, trim: gold, hat: 'hood', hatColour: black, grand: 'hood' }, 'dagger', 78, 60, 44),

  '3_zhucheng': castle(4, () => `<g transform="translate(-5 5) scale(.84)">${turret(purple, 3)()}</g><g transform="translate(10 5) scale(.84)">${turret(purple, 9)()}</g><g transform="translate(0 0)">${turret(navy, 4)()}</g>`, {}, 'crystal-ball', 'high-voltage'),
  '3_puke': unit(4, 'girl-medium', { wears: 'robe', colour: navy, trim: gold, hat: 'wizard', hatColour: navy, grand: 'wizard' }, 'fire', 80, 56, 42),
  '3_chabei': unit(4, 'old-man-medium-light', { wears: 'robe', colour: purple, trim: teal, hat: 'hood', hatColour: purple, grand: 'crown' }, 'teacup-without-handle', 76, 62, 44),
  '3_shandian': spell(4, 'high-voltage', ['sparkles', 72, 62, 46]),
  '3_tunshi': spell(4, 'cyclone', ['joker', 42, 42, 44]),
  '3_zhuoshao': spell(4, 'fire', ['crossed-swords', 70, 66, 46]),
  '3_lazhu': unit(4, 'old-woman-medium', { wears: 'fur', colour: brown, trim: orange, hat: 'band', hatColour: orange, grand: 'crown' }, 'candle', 78, 52, 50),
  '3_shizhen': house(4, ['classical-building', 10, 4, 106, { hue: 200 }], ['books', 38, 64, 52], ['owl', 86, 64, 40, {}, 2], ['scroll', 0, 68, 40, {}, 3]),
  '3_shuijing': house(4, ['gem-stone', 4, 72, 36, {}, 2], [turret(purple, 5), 6, -4, 114], ['crystal-ball', 38, 58, 50], ['red-heart', 84, 68, 38, {}, 3]),

  '2_zhucheng': castle(5, 'deciduous-tree', {}, 'mushroom', 'sunflower'),
  '2_moguta': house(5, ['mushroom', 14, 2, 100], ['mushroom', 2, 74, 38, {}, 2], ['mushroom', 88, 74, 38, {}, 3]),
  '2_jingxiang': spell(5, 'mirror', ['seedling', 70, 62, 48]),
  '2_jingling': unit(5, 'woman-blonde-hair-light', { colour: green, trim: white, hat: 'band', hatColour: leaf, ears: '#f6d3bd', back: 'wings', grand: 'crown' }, 'bow-and-arrow', 72, 48),
  '2_mifeng': unit(5, () => place('boar', 0, 0, 32, { mirrored: true })), // looks where its rider's weapon points
  '2_tengman': house(5, ['potted-plant', 18, 14, 90], ['red-apple', 4, 70, 40], ['grapes', 84, 68, 42, {}, 2], ['cherries', 46, -4, 38, {}, 3]),
  '2_zhufu': spell(5, 'hatching-chick', ['red-heart', 76, 14, 40]),
  '2_yuejing': house(5, ['evergreen-tree', 0, 26, 74, {}, 2], ['evergreen-tree', 54, 26, 74, {}, 3], ['deciduous-tree', 20, 14, 88], ['crescent-moon', 74, -2, 40]),
  '2_duping': spell(5, 'test-tube', ['skull-and-crossbones', 70, 62, 46]),
};

// Pieces without a card. Bosses are drawn twenty times as small as they are, and so are made large.
export const others = {
  '5_emo': { race: 2, kind: 'unit', body: (level) => put('ogre', 10, 4, 106, { hue: 270 }) + put('trident-emblem', 80, 46, 46) + (level > 1 ? put('fire', 0, 62, 40) : '') + (level > 2 ? put('crown', 46, -12, 38) : '') },
  JuMou: unit(2, 'troll'), ShiLaiMu: unit(5, 'jellyfish'), XianShenYang: unit(5, 'ewe'), QingWa: unit(5, 'frog'),
  Boss: { race: 2, kind: 'unit', body: () => put(person('skull', { wears: 'armour', colour: grey, trim: sand, hat: 'crown', hatColour: '#9a8f80', back: 'cape', backColour: '#6d6676' }), 8, 0, 112) + put('greatsword', 74, 44, 54) },
  '2_xiaomogu': house(5, ['mushroom', 20, 16, 92]),
  '1_kuojianta': house(1, ['building-construction', 12, 4, 104], ['pick', 0, 70, 42]),
};

const inBox = (body, size, options) => draw(size, size, () => `<svg width="${size}" height="${size}" viewBox="-6 -14 140 148">${body()}</svg>`, options);

// The picture on a card.
export const picture = (card, size) => inBox(() => card.body(1), size);
// The piece on the board, which stands at the middle of its lower edge; the camera comes near.
export const piece = (card, level) => inBox(() => token(level, people[card.race], card.kind === 'house' ? 62 : 46) + card.body(level), card.kind === 'house' ? 96 : 56, { pivot: [0.5, 0.12], pixels: card.kind === 'house' ? 1.6 : 2 });
// A round window for the hint above a square.
export const medal = (card) => draw(112, 112, () => {
  const colour = people[card.race], [d, light] = paint(shade(colour, 0.6), colour);
  return `<defs>${d}</defs><clipPath id="medal"><circle cx="56" cy="56" r="50"/></clipPath><circle cx="56" cy="56" r="55" fill="${shade(colour, -0.6)}"/><circle cx="56" cy="56" r="50" fill="${light}"/>
    <g clip-path="url(#medal)"><svg x="10" y="10" width="92" height="92" viewBox="-6 -14 140 148">${card.body(1)}</svg></g><circle cx="56" cy="56" r="50" fill="none" stroke="#fff" stroke-width="3.5" opacity=".85"/>`;
});
export const each = (list, make) => Object.fromEntries(Object.entries(list).flatMap(([name, card]) => make(name, card)));
