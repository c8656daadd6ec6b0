// Everybody who stands on the board. One line is one character, and gives its piece in battle, its portrait and its
// round head.   name: kind(body, item, more)
//   body  an emoji, or a person() in clothes of our choice
//   item  what it holds: [weapon or emoji, x, y, size], in units beside its feet, y up
//   more  scale (size beside the others) and the options of emoji()
import { blue, brown, gold, green, grey, navy, orange, pink, purple, red, teal } from './lib/pictures.mjs';
import { bust, person } from './lib/people.mjs';

const hero = (body, item, more) => ({ kind: 'hero', body, item, ...more });
const soldier = (body, item, more) => ({ kind: 'soldier', body, item, scale: 0.8, ...more });
const pet = (body, item) => ({ kind: 'hero', body, item, scale: 0.8 });
const monster = (body, item, more) => ({ kind: 'monster', body, item, scale: 0.9, ...more });
const boss = (body, item, more) => ({ kind: 'boss', body, item, scale: 1.6, ...more });
const king = (body, item, more) => ({ kind: 'king', body, item, scale: 1.2, ...more });

const steel = '#b9c4d6', white = '#eef2fa', black = '#3d4258', crimson = '#b8324a', leaf = '#6fa53a', sand = '#d9b070', ice = '#7cc8f0';

// A hero, in all its jobs: the first in its own clothes; A and AA guard, in armour and a cape; B and BB strike, in the
// other colours and with something on the back. Every name is a character of its own.
const heavier = { tunic: 'armour', fur: 'armour' }, nobler = { hood: 'crown', wizard: 'wizard', helm: 'plumed', cap: 'plumed', bandana: 'horned', band: 'horned' };
const fiercer = { hood: 'hood', wizard: 'wizard', helm: 'horned', cap: 'bandana', plumed: 'horned', band: 'band' };
function heroes(clothed) {
  return Object.fromEntries(Object.entries(clothed).flatMap(([name, [head, clothes, item, oneRoad]]) => {
    const { wears = 'tunic', colour, trim = gold, hat, back } = clothes, robe = wears === 'robe';
    const guards = { ...clothes, wears: heavier[wears] ?? wears, hat: hat && (nobler[hat] ?? hat), hatColour: robe ? colour : steel, back: 'cape', backColour: trim };
    const strikes = { ...clothes, colour: trim === gold || trim === white ? black : trim, trim: colour, hat: hat && (fiercer[hat] ?? hat), hatColour: colour, back: back ?? 'blade', backColour: colour };
    const looks = { '': clothes, A: guards, AA: { ...guards, colour: gold, trim: colour, hat: hat === none ? none : robe ? 'crown' : 'plumed', hatColour: gold, back: back === 'wings' ? 'wings' : 'cape', backColour: colour } };
    if (!oneRoad) Object.assign(looks, { B: strikes, BB: { ...strikes, wears: robe ? 'robe' : 'armour', colour: black, trim: colour, hat: hat === none ? none : robe ? 'hood' : 'horned', hatColour: black, back: 'wings', backColour: colour } });
    return Object.entries(looks).map(([job, dress]) => [name + job, hero(person(head, dress), item, { job })]);
  }));
}
const oneRoad = true, none = null; // a hat that is never worn, for heads that are beautiful enough

export default {
  // Heroes who can be won: head, clothes of the first job, what they hold. The tables name them in data/design/lists/heroes.mjs.
  ...heroes({
    guard: ['man-medium-light', { colour: blue, hat: 'helm', hatColour: steel }, ['shield', 38, 34, 54]],
    hammerer: ['boy-medium', { colour: orange, trim: brown, hat: 'band', hatColour: brown }, ['hammer', 42, 42, 54], oneRoad],
    leek: ['man-curly-hair-light', { colour: leaf, trim: white, hat: 'band', hatColour: green }, ['leafy-green', 42, 44, 54], oneRoad],
    granny: ['old-woman-light', { wears: 'armour', colour: grey, trim: red }, ['cooking', 40, 34, 50]],
    pirate: ['man-curly-hair-medium-dark', { colour: navy, trim: gold, hat: 'bandana', hatColour: red, back: 'blade' }, ['bomb', 40, 26, 46]],
    paladin: ['man-beard-light', { wears: 'armour', colour: white, trim: gold, hat: 'plumed', hatColour: gold, back: 'cape', backColour: red }, ['greatsword', 42, 46, 62]],
    hobbyRider: ['girl-light', { colour: red, trim: white, hat: 'cap', hatColour: red }, ['carousel-horse', 42, 34, 54], oneRoad],
    courier: ['woman-red-hair-medium-light', { colour: teal, trim: orange, hat: 'cap', hatColour: orange, back: 'quiver', backColour: brown }, ['scroll', 42, 36, 46], oneRoad],
    mooGeneral: ['cow-face', { wears: 'armour', colour: red, trim: gold, hat: 'horned', hatColour: gold }, ['spear', 42, 46, 60]],
    sultan: ['man-wearing-turban-medium', { wears: 'robe', colour: teal, trim: gold, back: 'cape', backColour: purple }, ['sword', 42, 42, 58]],
    silverMane: ['unicorn', { wears: 'armour', colour: steel, trim: purple, hat: none, back: 'cape', backColour: blue }, ['spear', 42, 48, 62]],
    ranger: ['man-red-hair-light', { colour: leaf, trim: brown, hat: 'cap', back: 'quiver' }, ['bow-and-arrow', 40, 40, 62]],
    slinger: ['boy-light', { colour: sand, trim: green, hat: 'bandana', hatColour: green }, ['beans', 42, 34, 40], oneRoad],
    spyglass: ['man-white-hair-medium', { colour: navy, trim: white, hat: 'bandana', hatColour: navy }, ['telescope', 42, 42, 54]],
    huntress: ['woman-curly-hair-medium-dark', { wears: 'fur', colour: leaf, trim: white, back: 'quiver', backColour: brown }, ['bow-and-arrow', 40, 40, 60]],
    archer: ['woman-white-hair-light', { wears: 'robe', colour: navy, trim: ice, hat: 'crown', back: 'quiver', backColour: ice, ears: '#f6d3bd' }, ['bow-and-arrow', 40, 40, 62]],
    kiteGirl: ['girl-medium-light', { colour: pink, trim: ice, back: 'wings', backColour: pink }, ['kite', 42, 48, 52], oneRoad],
    beeKnight: ['boy-medium-light', { wears: 'armour', colour: gold, trim: black, hat: 'helm', hatColour: gold, back: 'wings', backColour: ice }, ['honeybee', 42, 42, 40], oneRoad],
    eagleUncle: ['man-white-hair-medium-dark', { wears: 'fur', colour: brown, trim: white, hat: 'cap', hatColour: brown, back: 'wings', backColour: brown }, ['eagle', 42, 42, 48]],
    valkyrie: ['woman-blonde-hair-light', { wears: 'armour', colour: gold, trim: white, hat: 'horned', hatColour: steel, back: 'wings', backColour: blue }, ['musical-notes', 42, 48, 44]],
    hiccup: ['dragon-face', { colour: green, trim: orange, back: 'wings', backColour: orange }, ['fire', 42, 44, 46]],
    candle: ['boy-light', { wears: 'robe', colour: orange, trim: gold, hat: 'wizard', hatColour: orange }, ['candle', 42, 42, 50]],
    frost: ['woman-white-hair-medium-light', { wears: 'robe', colour: ice, trim: white, hat: 'crown', back: 'cape', backColour: blue }, ['snowflake', 42, 44, 46]],
    thunderElder: ['old-man-light', { wears: 'robe', colour: purple, trim: gold, hat: 'band', hatColour: gold }, ['high-voltage', 42, 46, 48]],
    forgetful: ['man-blonde-hair-medium-light', { wears: 'robe', colour: green, trim: pink, hat: 'wizard', hatColour: purple }, ['books', 42, 32, 46], oneRoad],
    stargazer: ['woman-medium', { wears: 'robe', colour: navy, trim: gold, hat: 'hood', hatColour: navy }, ['glowing-star', 42, 46, 46]],
    priestess: ['woman-medium-light', { wears: 'robe', colour: white, trim: green, hat: 'hood', hatColour: green }, ['herb', 42, 38, 48]],
    monk: ['man-bald-medium', { wears: 'robe', colour: orange, trim: red, hat: 'band', hatColour: red }, ['prayer-beads', 40, 30, 48]],
    bellNun: ['girl-medium-dark', { wears: 'robe', colour: white, trim: blue, hat: 'hood', hatColour: blue }, ['bell', 42, 38, 44], oneRoad],
    lampMother: ['old-woman-medium-light', { wears: 'robe', colour: crimson, trim: gold, hat: 'hood', hatColour: crimson }, ['red-paper-lantern', 42, 40, 52]],
    inkImp: ['goblin', { colour: black, trim: purple }, ['fountain-pen', 42, 42, 48], oneRoad],
    countess: ['woman-light', { wears: 'robe', colour: crimson, trim: black, back: 'wings', backColour: crimson, ears: '#f6d3bd' }, ['rose', 40, 40, 50]],
    bombImp: ['ogre', { wears: 'fur', colour: red, trim: black }, ['firecracker', 42, 42, 50]],
    curlyHorn: ['boy-medium', { wears: 'armour', colour: purple, trim: crimson, hat: 'horned', hatColour: crimson, back: 'wings', backColour: black, skin: 300, ears: '#c890d8' }, ['trident-emblem', 42, 46, 56]],
    mushroom: ['mushroom', { colour: sand, trim: brown, hat: none }, ['umbrella', 42, 44, 52], oneRoad],
    bearKeeper: ['bear', { colour: brown, trim: gold, hat: 'cap', hatColour: green }, ['honey-pot', 42, 32, 46]],
    raccoon: ['raccoon', { colour: black, trim: grey, hat: 'bandana', hatColour: navy }, ['money-bag', 42, 32, 44], oneRoad],
    oldTree: ['deciduous-tree', { wears: 'fur', colour: brown, trim: leaf, hat: none }, ['wood', 42, 34, 50]],
    fox: ['fox', { wears: 'robe', colour: orange, trim: white, back: 'cape', backColour: purple }, ['red-question-mark', 42, 44, 42]],
  }),

  // People of the hall and the cards
  mage: hero(bust('man-mage-light'), undefined),
  ninja: hero(bust('ninja-light'), ['knife', 42, 40, 62]),
  sorceress: hero(person('woman-red-hair-light', { wears: 'robe', colour: purple, hat: 'wizard', trim: gold }), ['crystal-ball', 40, 30, 42]),
  barbarian: hero(person('man-beard-medium', { wears: 'fur', colour: brown, trim: sand, hat: 'horned', hatColour: grey }), ['axe', 42, 42, 60]),
  prince: hero(bust('prince-light'), ['sword', 42, 42, 66]),
  princess: hero(bust('princess-medium-light'), ['magic-wand', 42, 42, 52]),
  assassin: hero(person('woman-white-hair-light', { colour: black, trim: crimson, hat: 'hood', back: 'blade' }), ['knife', 44, 44, 62]),
  genie: hero(bust('man-genie'), ['diya-lamp', 40, 24, 48]),
  vampire: hero(bust('man-vampire-light'), ['drop-of-blood', 42, 48, 38]),
  engineer: hero(bust('man-mechanic-medium-light'), ['bomb', 40, 26, 46]),
  alchemist: hero(bust('woman-scientist-light'), ['test-tube', 42, 38, 48]),
  berserker: hero(person('man-red-hair-medium-light', { wears: 'armour', colour: crimson, trim: gold, hat: 'band', hatColour: black, back: 'blade' }), ['fire', 42, 44, 46]),
  knight: hero(person('man-medium-dark', { wears: 'armour', colour: navy, trim: gold, hat: 'helm', back: 'cape', backColour: blue }), ['shield', 38, 34, 54]),
  elder: hero(person('old-man-light', { wears: 'robe', colour: green, trim: brown, hat: 'wizard' }), ['seedling', 42, 40, 50]),

  // Portraits that a player can wear, beside those of the five kings
  kingPawn: king(person('boy-light', { colour: grey, trim: red, hat: 'crown' }), ['chess-pawn', 42, 34, 44]),
  kingHorse: king(person('horse-face', { wears: 'armour', colour: brown, trim: gold, hat: 'crown' }), ['carousel-horse', 42, 34, 50]),
  kingDragon: king(person('dragon-face', { wears: 'armour', colour: orange, trim: gold, hat: 'crown', back: 'wings', backColour: red }), ['fire', 42, 44, 46]),
  kingGuard: king(person('owl', { wears: 'armour', colour: steel, trim: navy, hat: 'crown' }), ['shield', 38, 34, 54]),
  kingFar: king(person('person-beard-medium', { wears: 'fur', colour: teal, trim: sand, hat: 'crown', back: 'quiver', backColour: brown }), ['compass', 42, 36, 44]),

  // Followers
  petCat: pet('cat-face'), petOwl: pet('owl'), petFox: pet('fox'), petRobot: pet('robot'),
  petPanda: pet('panda'), petUnicorn: pet('unicorn'), petTurtle: pet('turtle'), petPhoenix: pet('hatching-chick', ['fire', 42, 40, 36]),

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

  // Kings of the five peoples: the lamp-lit castle, the spilled ink, the golden scale, the star tower, the green moss
  king1: king(person('man-beard-light', { wears: 'armour', colour: blue, trim: gold, hat: 'crown', back: 'cape', backColour: red }), ['greatsword', 44, 44, 72]),
  king2: king(person('woman-curly-hair-light', { wears: 'robe', colour: black, trim: crimson, hat: 'crown', back: 'wings', backColour: purple, skin: 250, ears: '#8a6ac0' }), ['fire', 42, 42, 50]),
  king3: king(person('old-man-medium-light', { wears: 'fur', colour: gold, trim: white, hat: 'crown', back: 'cape', backColour: crimson }), ['balance-scale', 44, 38, 56]),
  king4: king(person('woman-medium-light', { wears: 'robe', colour: navy, trim: gold, hat: 'crown', back: 'cape', backColour: purple }), ['staff', 44, 46, 72]),
  king5: king(person('old-man-light', { wears: 'fur', colour: brown, trim: leaf, hat: 'crown', back: 'wings', backColour: leaf, skin: 60, ears: '#8fae5a' }), ['mushroom', 42, 34, 46]),
};
