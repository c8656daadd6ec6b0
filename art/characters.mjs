// Everybody who stands on the board. One line is one character, and gives its piece in battle, its portrait and its
// round head.   name: kind(body, item, more)
//   body  an emoji, or a person() in clothes of our choice
//   item  what it holds: [weapon or emoji, x, y, size], in units beside its feet, y up
//   more  scale (size beside the others) and the options of emoji()
import { blue, brown, gold, green, grey, navy, orange, pink, purple, red, teal } from './lib/pictures.mjs';
import { black, bust, crimson, leaf, person, sand, steel, white } from './lib/people.mjs';

const hero = (body, item, more) => ({ kind: 'hero', body, item, ...more });
const soldier = (body, item, more) => ({ kind: 'soldier', body, item, scale: 0.8, ...more });
const pet = (body, item, more) => ({ kind: 'hero', body, item, scale: 0.8, ...more });
const monster = (body, item, more) => ({ kind: 'monster', body, item, scale: 0.9, ...more });
const boss = (body, item, more) => ({ kind: 'boss', body, item, scale: 1.6, ...more });
const king = (body, item, more) => ({ kind: 'king', body, item, scale: 1.2, ...more });

const ice = '#7cc8f0';
const mirrored = true; // the picture set draws it looking left, and on the board all look right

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
// Hired troops, in three forms: as they come, in armour, and in gold.
const hired = (clothed) => Object.fromEntries(Object.entries(clothed).flatMap(([name, [head, clothes, item]]) => {
  const { wears = 'tunic', colour, trim = gold, hat, back } = clothes, robe = wears === 'robe';
  const better = { ...clothes, wears: heavier[wears] ?? wears, hat: hat && (nobler[hat] ?? hat), hatColour: robe ? colour : steel, back: back ?? 'cape', backColour: trim };
  const best = { ...better, colour: gold, trim: colour, hat: hat && (robe ? 'crown' : 'plumed'), hatColour: gold, back: back === 'wings' ? 'wings' : 'cape', backColour: colour };
  return [['', clothes], ['A', better], ['AA', best]].map(([form, dress], i) => [name + form, soldier(person(head, dress), item, { scale: 0.8 + 0.06 * i })]);
}));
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
    silverMane: ['unicorn', { mirrored, wears: 'armour', colour: steel, trim: purple, hat: none, back: 'cape', backColour: blue }, ['spear', 42, 48, 62]],
    ranger: ['man-red-hair-light', { colour: leaf, trim: brown, hat: 'cap', back: 'quiver' }, ['bow-and-arrow', 40, 40, 62]],
    slinger: ['boy-light', { colour: sand, trim: green, hat: 'bandana', hatColour: green }, ['beans', 42, 34, 40], oneRoad],
    spyglass: ['man-white-hair-medium', { colour: navy, trim: white, hat: 'bandana', hatColour: navy }, ['telescope', 42, 42, 54]],
    huntress: ['woman-curly-hair-medium-dark', { wears: 'fur', colour: leaf, trim: white, back: 'quiver', backColour: brown }, ['bow-and-arrow', 40, 40, 60]],
    archer: ['woman-white-hair-light', { wears: 'robe', colour: navy, trim: ice, hat: 'crown', back: 'quiver', backColour: ice, ears: '#f6d3bd' }, ['bow-and-arrow', 40, 40, 62]],
    kiteGirl: ['girl-medium-light', { colour: pink, trim: ice, back: 'wings', backColour: pink }, ['kite', 42, 48, 52], oneRoad],
    beeKnight: ['boy-medium-light', { wears: 'armour', colour: gold, trim: black, hat: 'helm', hatColour: gold, back: 'wings', backColour: ice }, ['honeybee', 42, 42, 40], oneRoad],
    eagleUncle: ['man-white-hair-medium-dark', { wears: 'fur', colour: brown, trim: white, hat: 'cap', hatColour: brown, back: 'wings', backColour: brown }, ['eagle', 42, 42, 48]],
    valkyrie: ['woman-blonde-hair-light', { wears: 'armour', colour: gold, trim: white, hat: 'horned', hatColour: steel, back: 'wings', backColour: blue }, ['musical-notes', 42, 48, 44]],
    hiccup: ['dragon-face', { mirrored, colour: green, trim: orange, back: 'wings', backColour: orange }, ['fire', 42, 44, 46]],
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
  kingHorse: king(person('horse-face', { mirrored, wears: 'armour', colour: brown, trim: gold, hat: 'crown' }), ['carousel-horse', 42, 34, 50]),
  kingDragon: king(person('dragon-face', { mirrored, wears: 'armour', colour: orange, trim: gold, hat: 'crown', back: 'wings', backColour: red }), ['fire', 42, 44, 46]),
  kingGuard: king(person('owl', { wears: 'armour', colour: steel, trim: navy, hat: 'crown' }), ['shield', 38, 34, 54]),
  kingFar: king(person('person-beard-medium', { wears: 'fur', colour: teal, trim: sand, hat: 'crown', back: 'quiver', backColour: brown }), ['compass', 42, 36, 44]),

  // The first piece that was ever carved, once the lid is open
  firstPiece: king(person('chess-pawn', { colour: brown, trim: gold, hat: 'crooked' }), ['sunflower', 44, 44, 56], { scale: 1 }),

  // Followers
  petCat: pet('cat-face'), petOwl: pet('owl'), petFox: pet('fox'), petRobot: pet('robot'),
  petPanda: pet('panda'), petUnicorn: pet('unicorn', undefined, { mirrored }), petTurtle: pet('turtle', undefined, { mirrored }), petPhoenix: pet('hatching-chick', ['fire', 42, 40, 36]),

  // Soldiers
  militia: soldier(bust('man-farmer-medium-light'), undefined),
  swordsman: soldier(person('man-light', { wears: 'tunic', colour: blue, hat: 'helm', hatColour: steel }), ['sword', 44, 44, 70]),
  shieldman: soldier(person('man-beard-medium-light', { wears: 'armour', colour: steel, trim: blue, hat: 'helm' }), ['shield', 36, 34, 64]),
  bowman: soldier(person('man-blonde-hair-light', { colour: green, trim: brown, hat: 'hood' }), ['bow-and-arrow', 40, 40, 60]),
  apprentice: soldier(person('boy-light', { wears: 'robe', colour: blue, trim: gold, hat: 'wizard' }), ['magic-wand', 42, 42, 50]),
  nun: soldier(person('girl-medium-light', { wears: 'robe', colour: white, trim: pink, hat: 'hood', hatColour: pink }), ['sparkles', 42, 44, 44]),
  druid: soldier(person('old-woman-light', { wears: 'fur', colour: brown, trim: leaf, hat: 'cap', hatColour: leaf }), ['seedling', 42, 42, 50]),
  pixie: soldier('woman-fairy-light', undefined),
  lancer: soldier(person('woman-medium', { wears: 'armour', colour: teal, trim: gold, hat: 'plumed' }), ['spear', 44, 50, 70]),
  gunner: soldier(person('man-white-hair-medium', { colour: orange, trim: black, hat: 'bandana', hatColour: black }), ['bomb', 42, 26, 48]),
  wolf: soldier('wolf', undefined),
  eagle: soldier('eagle', undefined, { mirrored }),
  mammoth: soldier('mammoth', undefined, { mirrored, scale: 1.05 }),
  imp: soldier('goblin', ['fire', 42, 40, 42]),
  ghost: soldier('ghost', undefined),
  hobbyScout: soldier(person('boy-light', { colour: green, trim: white, hat: 'cap', hatColour: red }), ['carousel-horse', 42, 32, 48]),
  teapotRider: soldier(person('man-beard-medium-light', { wears: 'armour', colour: teal, trim: gold, hat: 'plumed', hatColour: teal }), ['teapot', 42, 30, 50]),
  crossbowman: soldier(person('man-white-hair-medium-light', { wears: 'armour', colour: brown, trim: green, hat: 'helm', back: 'quiver' }), ['triangular-ruler', 42, 40, 50]),
  carpetRider: soldier(person('man-wearing-turban-medium', { colour: purple, trim: gold, back: 'wings', backColour: crimson }), ['sword', 44, 42, 58]),
  inkMage: soldier(person('woman-medium-light', { wears: 'robe', colour: ice, trim: navy, hat: 'hood', hatColour: ice }), ['fountain-pen', 42, 42, 50]),
  bookElder: soldier(person('old-man-medium-light', { wears: 'robe', colour: navy, trim: gold, hat: 'wizard', hatColour: navy }), ['closed-book', 42, 32, 48]),
  choirboy: soldier(person('boy-medium-light', { wears: 'robe', colour: white, trim: gold, back: 'wings', backColour: white }), ['musical-notes', 42, 46, 44]),
  hornGuard: soldier(person('ogre', { wears: 'armour', colour: crimson, trim: black, hat: 'horned', hatColour: black }), ['trident-emblem', 44, 46, 60]),
  walkingPine: soldier(person('evergreen-tree', { wears: 'fur', colour: brown, trim: leaf }), ['wood', 42, 28, 46], { scale: 0.9 }),
  miner: soldier(bust('man-construction-worker-light'), ['pick', 42, 42, 56]),
  picker: soldier(person('man-red-hair-light', { colour: green, trim: brown, hat: 'band', hatColour: brown }), ['basket', 38, 34, 50]),
  minerA: soldier(person('man-beard-light', { wears: 'armour', colour: orange, trim: steel, hat: 'helm', hatColour: steel }), ['pick', 42, 42, 56]),
  minerAA: soldier(person('man-beard-light', { wears: 'armour', colour: gold, trim: red, hat: 'plumed', hatColour: gold }), ['pick', 42, 42, 60]),
  pickerA: soldier(person('man-red-hair-light', { colour: green, trim: brown, hat: 'cap', hatColour: leaf, back: 'cape', backColour: brown }), ['basket', 38, 34, 50]),
  pickerAA: soldier(person('man-red-hair-light', { wears: 'armour', colour: gold, trim: green, hat: 'plumed', hatColour: gold }), ['basket', 38, 34, 54]),
  woodcutter: soldier(bust('woman-construction-worker-medium'), ['axe', 42, 42, 52]),

  // Troops to hire. The tables name them in data/design/lists/troops.mjs.
  ...hired({
    broomGuard: ['woman-red-hair-light', { colour: blue, trim: white, hat: 'bandana', hatColour: blue }, ['broom', 44, 44, 60]],
    baker: ['cook-light', { colour: white, trim: orange }, ['baguette-bread', 44, 40, 54]],
    acornBoy: ['boy-medium', { colour: brown, trim: leaf, hat: 'cap', hatColour: leaf }, ['chestnut', 42, 34, 42]],
    lampKid: ['boy-light', { colour: navy, trim: gold, hat: 'hood', hatColour: navy }, ['diya-lamp', 42, 34, 46]],
    hamsterRider: ['hamster', { colour: red, trim: white, hat: 'helm', hatColour: steel }, ['wheel', 42, 28, 48]],
    snowballer: ['girl-light', { wears: 'fur', colour: pink, trim: white, hat: 'cap', hatColour: pink }, ['snowball', 42, 40, 42]],
    inkBottle: ['goblin', { colour: navy, trim: purple, hat: 'hood', hatColour: navy }, ['jar', 42, 28, 46]],
    sockPuppet: ['socks', { colour: red, trim: white }, ['sewing-needle', 44, 44, 50]],
    kettleDrummer: ['man-curly-hair-medium-dark', { colour: orange, trim: red, hat: 'band', hatColour: red }, ['drum', 42, 28, 50]],
    beetleKnight: ['lady-beetle', { wears: 'armour', colour: red, trim: black, hat: 'helm', hatColour: black }, ['spear', 44, 48, 60]],
    chickSquad: ['front-facing-baby-chick', { colour: green, trim: gold }, ['megaphone', 44, 40, 44]],
    iceCarver: ['man-beard-light', { wears: 'fur', colour: ice, trim: white, hat: 'band', hatColour: blue }, ['pick', 42, 42, 54]],
    matchImp: ['hot-face', { colour: red, trim: gold, back: 'wings', backColour: red }, ['fire', 42, 44, 44]],
    lostButton: ['coin', { colour: grey, trim: white, hat: 'cap', hatColour: grey }, ['thread', 42, 30, 44]],
    thimbleGuard: ['woman-white-hair-medium-light', { wears: 'armour', colour: steel, trim: pink, hat: 'helm', hatColour: steel }, ['sewing-needle', 44, 46, 58]],
    kitePilot: ['woman-curly-hair-light', { colour: teal, trim: white, hat: 'bandana', hatColour: orange, back: 'wings', backColour: ice }, ['kite', 42, 48, 50]],
    cannonSister: ['woman-blonde-hair-medium-light', { colour: red, trim: gold, hat: 'horned', hatColour: red }, ['popcorn', 42, 30, 50]],
    mossArcher: ['man-medium', { wears: 'fur', colour: leaf, trim: green, hat: 'hood', hatColour: leaf, back: 'quiver' }, ['bow-and-arrow', 40, 40, 60]],
    bellFlower: ['woman-light', { wears: 'robe', colour: leaf, trim: white, hat: 'crown' }, ['hyacinth', 42, 42, 50]],
    stagLord: ['deer', { mirrored, wears: 'armour', colour: green, trim: gold, back: 'cape', backColour: brown }, ['spear', 44, 48, 60]],
    goatMonk: ['goat', { mirrored, wears: 'robe', colour: orange, trim: brown }, ['prayer-beads', 40, 30, 46]],
    parrotTrio: ['parrot', { mirrored, colour: crimson, trim: gold }, ['speaking-head', 44, 42, 46]],
    sledDog: ['dog-face', { wears: 'fur', colour: blue, trim: white, hat: 'band', hatColour: red }, ['sled', 42, 26, 48]],
    sugarMage: ['woman-white-hair-light', { wears: 'robe', colour: pink, trim: white, hat: 'wizard', hatColour: pink }, ['lollipop', 44, 42, 52]],
    snowmanGuard: ['snowman', { wears: 'armour', colour: white, trim: ice }, ['carrot', 44, 42, 48]],
    paperTiger: ['tiger-face', { colour: white, trim: red }, ['scissors', 42, 42, 48]],
    blotWitch: ['woman-medium-dark', { wears: 'robe', colour: black, trim: ice, hat: 'wizard', hatColour: black }, ['paintbrush', 44, 42, 50]],
    clockGhost: ['mantelpiece-clock', { wears: 'robe', colour: brown, trim: gold }, ['key', 44, 40, 42]],
    oldPhoto: ['framed-picture', { wears: 'robe', colour: sand, trim: brown }, ['camera', 42, 30, 46]],
    lampKnight: ['man-white-hair-light', { wears: 'armour', colour: navy, trim: gold, hat: 'plumed', hatColour: gold, back: 'cape', backColour: red }, ['red-paper-lantern', 44, 42, 52]],
    toyTrain: ['locomotive', { mirrored, wears: 'armour', colour: red, trim: gold }, ['postal-horn', 42, 38, 46]],
    pineArcher: ['evergreen-tree', { colour: brown, trim: leaf, back: 'quiver' }, ['bow-and-arrow', 40, 40, 60]],
    rhinoTank: ['rhinoceros', { mirrored, wears: 'armour', colour: brown, trim: crimson }, ['couch-and-lamp', 42, 28, 48]],
    phoenixChick: ['hatching-chick', { colour: orange, trim: red, back: 'wings', backColour: orange }, ['feather', 44, 46, 50]],
    fridgeGolem: ['ice', { wears: 'armour', colour: ice, trim: white }, ['shaved-ice', 42, 30, 46]],
    contractDevil: ['smirking-face', { wears: 'robe', colour: crimson, trim: black, hat: 'horned', hatColour: crimson, skin: 300 }, ['scroll', 42, 34, 48]],
    emptyArmour: ['hole', { wears: 'armour', colour: steel, trim: purple, hat: 'horned', hatColour: steel }, ['greatsword', 46, 44, 64]],
    musicBox: ['woman-medium-light', { wears: 'robe', colour: pink, trim: gold, hat: 'crown', back: 'wings', backColour: pink }, ['musical-score', 42, 42, 46]],
  }),

  // Monsters, captains and bosses by chapter. The tables name them in data/design/lists/monsters.mjs.
  lostPawn: monster(person('chess-pawn', { colour: grey, trim: white }), ['knife', 44, 42, 50]),
  crumbRat: monster('rat', ['croissant', 42, 22, 36], { mirrored, scale: 0.7 }),
  slowSnail: monster('snail', undefined, { mirrored }),
  cornGunner: monster(person('ear-of-corn', { colour: leaf, trim: gold }), ['popcorn', 42, 28, 46]),
  sparrow: monster('bird', ['sheaf-of-rice', 42, 30, 38], { mirrored, scale: 0.75 }),
  runawayGoat: monster('goat', ['bell', 44, 30, 34], { mirrored }),
  silentRooster: monster('rooster', ['muted-speaker', 48, 62, 34], { mirrored, scale: 1.2 }),
  pocketBandit: monster(person('man-beard-medium', { colour: brown, trim: black, hat: 'bandana', hatColour: crimson }), ['money-bag', 42, 28, 46], { scale: 1.1 }),
  strawGeneral: boss(person('jack-o-lantern', { wears: 'fur', colour: sand, trim: gold, hat: 'plumed', hatColour: brown, back: 'cape', backColour: red }), ['sheaf-of-rice', 46, 44, 60]),

  wrongSpider: monster('spider', ['yarn', 44, 24, 38]),
  sneezeShroom: monster(person('brown-mushroom', { wears: 'robe', colour: sand, trim: brown }), ['dashing-away', 44, 42, 42]),
  hugMeHedgehog: monster('hedgehog', ['rose', 50, 28, 36], { mirrored }),
  blindBoar: monster('boar', ['glasses', 44, 58, 36], { mirrored }),
  herbWitch: monster(person('old-woman-light', { wears: 'robe', colour: black, trim: leaf, hat: 'wizard', skin: 90 }), ['herb', 44, 40, 50]),
  overtimeOwl: monster('owl', ['hot-beverage', 44, 26, 38]),
  buzzSquad: monster('mosquito', undefined, { mirrored, scale: 0.65 }),
  honeyCreditor: monster(person('bear', { colour: brown, trim: gold, hat: 'band', hatColour: black }), ['ledger', 42, 30, 48], { scale: 1.2 }),
  bridgeTroll: monster(bust('troll'), ['ticket', 44, 36, 42], { scale: 1.25 }),
  stumpKing: boss(person('wood', { wears: 'fur', colour: brown, trim: leaf, hat: 'crown', back: 'cape', backColour: green }), ['axe', 46, 42, 58]),

  clipScorpion: monster('scorpion', ['paperclip', 46, 44, 34]),
  dashLizard: monster('lizard', ['stopwatch', 44, 26, 36]),
  sandArcher: monster(person('man-wearing-turban-light', { colour: sand, trim: brown, back: 'quiver' }), ['bow-and-arrow', 40, 40, 60]),
  lastDodo: monster('dodo', ['framed-picture', 44, 24, 38], { mirrored }),
  twoHills: monster('two-hump-camel', ['backpack', 44, 34, 38], { mirrored, scale: 1.1 }),
  chantSnake: monster('snake', ['scroll', 42, 34, 46], { mirrored }),
  pawnCrocodile: monster('crocodile', ['ring', 34, 34, 42], { mirrored, scale: 1.2 }),
  sidewaysCrab: monster('crab', ['balance-scale', 46, 44, 46], { scale: 1.2 }),
  hourglassLord: boss(person('hourglass-not-done', { wears: 'robe', colour: sand, trim: purple, hat: 'crown', back: 'cape', backColour: purple }), ['staff', 46, 48, 64]),

  stubbornSnowman: monster('snowman', ['closed-umbrella', 46, 40, 42]),
  snowThrower: monster(person('boy-medium-light', { wears: 'fur', colour: ice, trim: white, hat: 'band', hatColour: red }), ['snowball', 44, 40, 42]),
  bellyPenguin: monster('penguin', ['sled', 42, 18, 42]),
  soupAunt: monster(person('old-woman-medium-light', { colour: red, trim: white, hat: 'bandana', hatColour: white }), ['pot-of-food', 42, 28, 50]),
  napBear: monster('polar-bear', ['zzz', 46, 70, 36], { scale: 1.1 }),
  frostBat: monster('bat', ['ice', 42, 22, 34], { hue: 160 }),
  woollyElder: monster('mammoth', ['scarf', 42, 34, 40], { mirrored, scale: 1.3 }),
  sleighMoose: monster(person('moose', { mirrored, wears: 'fur', colour: red, trim: white }), ['wrapped-gift', 42, 28, 46], { scale: 1.2 }),
  sundaeQueen: boss(person('woman-white-hair-light', { wears: 'robe', colour: pink, trim: white, hat: 'crown', back: 'cape', backColour: ice }), ['soft-ice-cream', 46, 42, 60]),

  sharpPencil: monster(person('pencil', { mirrored, wears: 'armour', colour: gold, trim: pink }), ['spear', 44, 50, 66]),
  blotImp: monster('goblin', ['droplet', 42, 40, 36], { scale: 0.7, hue: 240 }),
  inkFrog: monster('frog', ['black-nib', 44, 36, 40]),
  paperCrane: monster('dove', ['memo', 42, 26, 36], { mirrored, bright: 1.1, vivid: 0.3 }),
  eraserGhoul: monster(person('soap', { colour: pink, trim: white }), ['sponge', 42, 30, 44]),
  dripJelly: monster('jellyfish', undefined),
  pufferPostman: monster('blowfish', ['envelope', 44, 30, 40], { mirrored, scale: 1.2 }),
  sharkEditor: monster('shark', ['crayon', 44, 42, 50], { mirrored, scale: 1.2 }),
  eightEditor: boss('octopus', ['fountain-pen', 50, 44, 56]),

  candleTrooper: monster(person('candle', { colour: white, trim: orange }), ['fire', 44, 42, 40]),
  rashCracker: monster(person('firecracker', { colour: red, trim: gold }), ['stopwatch', 42, 28, 42]),
  chiliGang: monster('hot-pepper', ['knife', 42, 36, 42], { scale: 0.65 }),
  cinderMoth: monster('butterfly', ['fire', 42, 30, 34], { hue: 200 }),
  coalBeetle: monster('beetle', ['rock', 44, 20, 38]),
  emberWarlock: monster(person('skull', { wears: 'robe', colour: crimson, trim: orange, hat: 'hood', hatColour: black }), ['fire', 44, 42, 46]),
  matchboxRex: monster('t-rex', ['package', 46, 24, 44], { mirrored, scale: 1.3 }),
  stoveOx: monster('ox', ['cooking', 42, 32, 50], { mirrored, scale: 1.25 }),
  hiccupDragon: boss('dragon', ['fire', 50, 52, 50], { mirrored }),

  clockworkGuard: monster(person('robot', { wears: 'armour', colour: steel, trim: blue }), ['shield', 38, 34, 52]),
  rollingNut: monster('nut-and-bolt', undefined, { scale: 0.8 }),
  bambooCopter: monster('helicopter', undefined, { mirrored, scale: 0.85 }),
  bulbDoctor: monster(person('light-bulb', { wears: 'robe', colour: white, trim: blue }), ['electric-plug', 44, 40, 46]),
  grumpyMagnet: monster(person('magnet', { colour: red, trim: steel }), ['paperclip', 44, 34, 38]),
  wrenchNurse: monster(person('woman-red-hair-medium-light', { wears: 'robe', colour: white, trim: red, hat: 'hood', hatColour: white }), ['wrench', 44, 42, 52]),
  scissorCrab: monster('crab', ['scissors', 46, 46, 50], { hue: 190 }),
  lateTrain: monster('locomotive', ['stopwatch', 48, 60, 38], { mirrored, scale: 1.3 }),
  drumGorilla: monster('gorilla', ['drum', 44, 24, 50], { mirrored, scale: 1.25 }),
  clockworkGiant: boss(person('robot', { wears: 'armour', colour: gold, trim: crimson, hat: 'crown', back: 'cape', backColour: navy }), ['gear', 46, 36, 58]),

  namelessGhost: monster('ghost', ['red-question-mark', 44, 60, 34]),
  fadedBear: monster('teddy-bear', ['thread', 42, 24, 38], { vivid: 0.35 }),
  mirrorBall: monster('mirror-ball', undefined, { scale: 0.8 }),
  cutPuppet: monster(person('clown-face', { colour: purple, trim: gold, back: 'quiver' }), ['bow-and-arrow', 40, 40, 58]),
  nestingDolls: monster('nesting-dolls', undefined, { scale: 0.7 }),
  namelessKnight: monster(person('skull', { wears: 'armour', colour: black, trim: red, hat: 'horned', back: 'cape' }), ['greatsword', 46, 44, 66]),
  sadMask: monster(person('performing-arts', { wears: 'robe', colour: navy, trim: ice }), ['droplet', 44, 44, 38]),
  dollMadam: monster(person('nesting-dolls', { wears: 'robe', colour: red, trim: gold }), ['key', 44, 38, 46], { scale: 1.25 }),
  blackQueen: monster(person('woman-white-hair-medium', { wears: 'robe', colour: black, trim: steel, hat: 'crown', back: 'cape', backColour: black }), ['chess-pawn', 42, 36, 46], { scale: 1.25 }),
  lidKing: boss(person('chess-pawn', { wears: 'armour', colour: brown, trim: gold, hat: 'crooked', back: 'cape', backColour: crimson }), ['old-key', 46, 42, 60]),

  // Those of copies, events and raids
  piggyBank: monster('pig', ['coin', 0, 86, 30], { mirrored }),
  coinMimic: monster(person('money-bag', { colour: brown, trim: gold }), ['running-shoe', 42, 20, 40]),
  bankerPig: boss(person('pig-face', { wears: 'robe', colour: pink, trim: gold, hat: 'crown' }), ['money-bag', 46, 30, 56]),
  bitingBook: monster(person('orange-book', { colour: orange, trim: white }), ['pencil', 42, 38, 48]),
  dizzyFormula: monster(person('abacus', { wears: 'robe', colour: blue, trim: sand }), ['dizzy', 44, 50, 40]),
  examMaster: boss(person('owl', { wears: 'robe', colour: black, trim: red }), ['hundred-points', 46, 44, 52]),
  rustySword: monster(person('dagger', { mirrored, colour: brown, trim: orange }), ['sword', 44, 44, 60]),
  grumpyShield: monster(person('shield', { wears: 'armour', colour: grey, trim: red }), ['hammer', 44, 42, 50]),
  strayArmour: boss(person('military-helmet', { wears: 'armour', colour: steel, trim: crimson, back: 'cape', backColour: navy }), ['greatsword', 48, 44, 70]),
  redPacket: monster(person('red-envelope', { colour: red, trim: gold }), ['coin', 42, 32, 38], { scale: 0.7 }),
  yearBeast: boss(person('lion', { wears: 'fur', colour: red, trim: gold, back: 'cape', backColour: orange }), ['firecracker', 46, 42, 52]),
  slideCub: monster('polar-bear', ['sled', 42, 18, 42], { scale: 0.75 }),
  snowMonster: boss('gorilla', ['ice', 46, 28, 52], { mirrored, bright: 1.9, vivid: 0.5, hue: 190 }),
  sweepGiant: boss(person('tornado', { wears: 'armour', colour: grey, trim: red }), ['broom', 48, 48, 70]),
  shelfWhale: boss('spouting-whale', ['books', 48, 24, 52], { mirrored }),
  windowPhoenix: boss('phoenix-bird', ['window', 50, 26, 48]),

  // Kings of the five peoples: the lamp-lit castle, the spilled ink, the golden scale, the star tower, the green moss
  king1: king(person('man-beard-light', { wears: 'armour', colour: blue, trim: gold, hat: 'crown', back: 'cape', backColour: red }), ['greatsword', 44, 44, 72]),
  king2: king(person('woman-curly-hair-light', { wears: 'robe', colour: black, trim: crimson, hat: 'crown', back: 'wings', backColour: purple, skin: 250, ears: '#8a6ac0' }), ['fire', 42, 42, 50]),
  king3: king(person('old-man-medium-light', { wears: 'fur', colour: gold, trim: white, hat: 'crown', back: 'cape', backColour: crimson }), ['balance-scale', 44, 38, 56]),
  king4: king(person('woman-medium-light', { wears: 'robe', colour: navy, trim: gold, hat: 'crown', back: 'cape', backColour: purple }), ['staff', 44, 46, 72]),
  king5: king(person('old-man-light', { wears: 'fur', colour: brown, trim: leaf, hat: 'crown', back: 'wings', backColour: leaf, skin: 60, ears: '#8fae5a' }), ['mushroom', 42, 34, 46]),
};
