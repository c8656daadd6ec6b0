// Everybody who stands on the board. One line is one character, and gives its piece in battle, its portrait and its
// round head.   name: kind(body, item, more)
//   body  an emoji, or a person() in clothes of our choice
//   item  what it holds: [weapon or emoji, x, y, size], in units beside its feet, y up
//   more  scale (size beside the others) and the options of emoji()
import { blue, brown, gold, green, grey, navy, orange, pink, purple, red, teal } from './lib/pictures.mjs';
import { bust, person } from './lib/people.mjs';

const hero = (body, item, more) => ({ kind: 'hero', body, item, ...more });
const soldier = (body, item, more) => ({ kind: 'soldier', body, item, scale: 0.8, ...more });
const monster = (body, item, more) => ({ kind: 'monster', body, item, scale: 0.9, ...more });
const boss = (body, item, more) => ({ kind: 'boss', body, item, scale: 1.6, ...more });
const king = (body, item, more) => ({ kind: 'king', body, item, scale: 1.2, ...more });

const steel = '#b9c4d6', white = '#eef2fa', black = '#3d4258', crimson = '#b8324a', leaf = '#6fa53a', sand = '#d9b070', ice = '#7cc8f0';

export default {
  // Heroes
  guard: hero(bust('guard-light'), ['shield', 38, 34, 54]),
  paladin: hero(person('man-beard-light', { wears: 'armour', colour: steel, hat: 'plumed', trim: red, back: 'cape' }), ['mace', 44, 48, 72]),
  mage: hero(bust('man-mage-light'), undefined),
  archer: hero(bust('woman-elf-light'), ['bow-and-arrow', 40, 40, 62]),
  ranger: hero(person('man-red-hair-light', { colour: leaf, trim: brown, hat: 'cap', back: 'quiver' }), ['bow-and-arrow', 40, 40, 62]),
  ninja: hero(bust('ninja-light'), ['knife', 42, 40, 62]),
  valkyrie: hero(person('woman-blonde-hair-light', { wears: 'armour', colour: gold, trim: white, hat: 'horned', hatColour: steel, back: 'wings', backColour: blue }), ['spear', 44, 52, 70]),
  sorceress: hero(person('woman-red-hair-light', { wears: 'robe', colour: purple, hat: 'wizard', trim: gold }), ['crystal-ball', 40, 30, 42]),
  barbarian: hero(person('man-beard-medium', { wears: 'fur', colour: brown, trim: sand, hat: 'horned', hatColour: grey }), ['axe', 42, 42, 60]),
  prince: hero(bust('prince-light'), ['sword', 42, 42, 66]),
  princess: hero(bust('princess-medium-light'), ['magic-wand', 42, 42, 52]),
  monk: hero(person('man-bald-medium', { wears: 'robe', colour: orange, trim: red, hat: 'band', hatColour: red }), ['prayer-beads', 40, 30, 48]),
  pirate: hero(person('man-curly-hair-medium-dark', { colour: navy, trim: gold, hat: 'bandana', hatColour: red, back: 'blade' }), ['bomb', 40, 26, 46]),
  huntress: hero(person('woman-curly-hair-medium-dark', { wears: 'fur', colour: leaf, trim: white, back: 'quiver', backColour: brown }), ['bow-and-arrow', 40, 40, 60]),
  assassin: hero(person('woman-white-hair-light', { colour: black, trim: crimson, hat: 'hood', back: 'blade' }), ['knife', 44, 44, 62]),
  sultan: hero(person('man-wearing-turban-medium', { wears: 'robe', colour: teal, trim: gold, back: 'cape', backColour: purple }), ['sword', 44, 44, 64]),
  genie: hero(bust('man-genie'), ['diya-lamp', 40, 24, 48]),
  vampire: hero(bust('man-vampire-light'), ['drop-of-blood', 42, 48, 38]),
  countess: hero(bust('woman-vampire-medium-light'), ['rose', 40, 40, 50]),
  priestess: hero(person('woman-medium-light', { wears: 'robe', colour: white, trim: gold, hat: 'hood' }), ['herb', 42, 38, 48]),
  engineer: hero(bust('man-mechanic-medium-light'), ['bomb', 40, 26, 46]),
  alchemist: hero(bust('woman-scientist-light'), ['test-tube', 42, 38, 48]),
  frost: hero(person('woman-white-hair-medium-light', { wears: 'robe', colour: ice, trim: white, hat: 'crown', back: 'cape', backColour: blue }), ['snowflake', 42, 44, 46]),
  berserker: hero(person('man-red-hair-medium-light', { wears: 'armour', colour: crimson, trim: gold, hat: 'band', hatColour: black, back: 'blade' }), ['fire', 42, 44, 46]),
  knight: hero(person('man-medium-dark', { wears: 'armour', colour: navy, trim: gold, hat: 'helm', back: 'cape', backColour: blue }), ['shield', 38, 34, 54]),
  elder: hero(person('old-man-light', { wears: 'robe', colour: green, trim: brown, hat: 'wizard' }), ['seedling', 42, 40, 50]),

  // Soldiers
  militia: soldier(bust('man-farmer-medium-light'), undefined),
  swordsman: soldier(person('man-light', { wears: 'tunic', colour: blue, hat: 'helm', hatColour: steel }), ['sword', 44, 44, 70]),
  shieldman: soldier(person('man-beard-medium-light', { wears: 'armour', colour: steel, trim: blue, hat: 'helm' }), ['shield', 36, 34, 64]),
  bowman: soldier(person('man-blonde-hair-light', { colour: green, trim: brown, hat: 'hood' }), ['bow-and-arrow', 40, 40, 60]),
  axeman: soldier(person('man-beard-medium-dark', { wears: 'fur', colour: red, trim: sand }), ['axe', 42, 42, 58]),
  apprentice: soldier(person('boy-light', { wears: 'robe', colour: blue, trim: gold, hat: 'wizard' }), ['magic-wand', 42, 42, 50]),
  nun: soldier(person('girl-medium-light', { wears: 'robe', colour: white, trim: pink, hat: 'hood', hatColour: pink }), ['sparkles', 42, 44, 44]),
  druid: soldier(person('old-woman-light', { wears: 'fur', colour: brown, trim: leaf, hat: 'cap', hatColour: leaf }), ['seedling', 42, 42, 50]),
  pixie: soldier('woman-fairy-light', undefined),
  lancer: soldier(person('woman-medium', { wears: 'armour', colour: teal, trim: gold, hat: 'plumed' }), ['spear', 44, 50, 70]),
  gunner: soldier(person('man-white-hair-medium', { colour: orange, trim: black, hat: 'bandana', hatColour: black }), ['bomb', 42, 26, 48]),
  wolf: soldier('wolf', undefined),
  bear: soldier('bear', undefined, { scale: 0.95 }),
  boar: soldier('boar', undefined),
  eagle: soldier('eagle', undefined),
  tiger: soldier('tiger', undefined),
  penguin: soldier('penguin', ['ice', 42, 24, 40]),
  snowman: soldier('snowman', undefined),
  mammoth: soldier('mammoth', undefined, { scale: 1.05 }),
  yeti: soldier('polar-bear', ['ice', 44, 26, 40]),
  imp: soldier('goblin', ['fire', 42, 40, 42]),
  ghost: soldier('ghost', undefined),
  zombie: soldier(bust('man-zombie'), ['bone', 42, 40, 48]),
  skeleton: soldier(person('skull', { wears: 'armour', colour: grey, trim: crimson, hat: 'helm' }), ['sword', 46, 44, 64]),
  warlock: soldier(person('skull', { wears: 'robe', colour: purple, trim: green, hat: 'hood' }), ['crystal-ball', 42, 30, 42]),
  miner: soldier(bust('man-construction-worker-light'), ['pick', 42, 42, 56]),
  woodcutter: soldier(bust('woman-construction-worker-medium'), ['axe', 42, 42, 52]),

  // Monsters
  troll: monster(bust('troll'), undefined),
  ogre: monster('ogre', ['hammer', 46, 40, 56]),
  spider: monster('spider', undefined),
  scorpion: monster('scorpion', undefined),
  snake: monster('snake', undefined),
  bat: monster('bat', undefined),
  crocodile: monster('crocodile', undefined),
  rat: monster('rat', undefined),
  frog: monster('frog', undefined),
  crab: monster('crab', undefined),
  jackOLantern: monster('jack-o-lantern', undefined),
  witch: monster(person('old-woman-light', { wears: 'robe', colour: black, trim: purple, hat: 'wizard', skin: 90 }), ['broom', 44, 44, 60]),
  bandit: monster(person('man-beard-medium', { colour: brown, trim: black, hat: 'bandana', hatColour: crimson }), ['knife', 44, 44, 62]),
  raider: monster(person('man-bald-medium', { wears: 'fur', colour: crimson, trim: sand, hat: 'horned', hatColour: grey, skin: 70, ears: '#6f9a4a' }), ['axe', 42, 40, 54]),
  orc: monster(person('man-beard-medium', { wears: 'armour', colour: brown, trim: sand, hat: 'band', hatColour: red, skin: 70, ears: '#6f9a4a' }), ['hammer', 44, 42, 58]),
  orcArcher: monster(person('woman-medium', { wears: 'tunic', colour: brown, trim: black, back: 'quiver', skin: 70, ears: '#6f9a4a' }), ['bow-and-arrow', 40, 40, 60]),
  darkKnight: monster(person('skull', { wears: 'armour', colour: black, trim: red, hat: 'horned', back: 'cape' }), ['greatsword', 46, 44, 72], { scale: 1.05 }),

  // Bosses
  dragon: boss('dragon', undefined),
  rex: boss('t-rex', undefined),
  kraken: boss('octopus', undefined),
  gorilla: boss('gorilla', undefined),
  phoenix: boss('phoenix-bird', undefined),
  demon: boss('ogre', ['fire', 46, 44, 52], { hue: 270 }),
  golem: boss('moai', ['rock', 44, 24, 44]),

  // Kings, one a race: people, woods, beasts, ice, demons
  kingHuman: king(person('man-beard-light', { wears: 'armour', colour: blue, trim: gold, hat: 'crown', back: 'cape', backColour: red }), ['greatsword', 44, 44, 72]),
  kingWoods: king(person('woman-red-hair-light', { wears: 'robe', colour: green, trim: gold, hat: 'crown', back: 'wings', backColour: leaf, ears: '#f0c3a4' }), ['herb', 42, 42, 50]),
  kingBeast: king(person('lion', { wears: 'fur', colour: orange, trim: sand, hat: 'crown', back: 'cape', backColour: crimson }), ['axe', 42, 42, 58]),
  kingIce: king(person('polar-bear', { wears: 'armour', colour: ice, trim: white, hat: 'crown', back: 'cape', backColour: blue }), ['snowflake', 44, 44, 46]),
  kingDemon: king(person('goblin', { wears: 'armour', colour: black, trim: red, hat: 'crown', back: 'wings', backColour: crimson }), ['fire', 42, 42, 50]),
};
