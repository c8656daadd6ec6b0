// Everybody who stands on the board. One line is one character, and gives its piece in battle, its portrait and its
// round head: body is an emoji (with the options of emoji()), item what it holds, scale its size beside the others.
//   name: { kind, body, item?, scale?, ...options of emoji() }
// Items: [emoji, x, y, size] in units beside the feet, y up; a fifth number turns it.
const hero = (body, item, more) => ({ kind: 'hero', body, item, ...more });
const soldier = (body, item, more) => ({ kind: 'soldier', body, item, scale: 0.8, ...more });
const monster = (body, item, more) => ({ kind: 'monster', body, item, scale: 0.9, ...more });
const boss = (body, item, more) => ({ kind: 'boss', body, item, scale: 1.6, ...more });
const king = (body, item, more) => ({ kind: 'king', body, item, scale: 1.2, ...more });

const hat = (art, y = 0.13, scale = 0.42, more) => ({ art, at: [0.5, y], scale, ...more });

export default {
  // Heroes
  guard: hero('guard', ['shield', 38, 34, 54]),
  mage: hero('man-mage'),
  sorceress: hero('woman-mage', ['crystal-ball', 40, 30, 42], { hue: 290 }),
  archer: hero('woman-elf', ['bow-and-arrow', 40, 40, 62]),
  ranger: hero('man-elf', ['bow-and-arrow', 40, 40, 62], { hue: 100 }),
  ninja: hero('ninja', ['dagger', 40, 36, 50]),
  prince: hero('prince', ['crossed-swords', 40, 34, 54]),
  princess: hero('princess', ['magic-wand', 42, 42, 52]),
  fairy: hero('woman-fairy', ['sparkles', 42, 60, 42]),
  genie: hero('man-genie', ['diya-lamp', 40, 24, 48]),
  vampire: hero('man-vampire', ['drop-of-blood', 42, 48, 38]),
  countess: hero('woman-vampire', ['rose', 40, 40, 50]),
  paladin: hero('man-beard', ['hammer', 42, 44, 58], { with: [hat('military-helmet', 0.17, 0.52)] }),
  valkyrie: hero('woman-blonde-hair', ['trident-emblem', 42, 48, 56], { with: [hat('wing', 0.2, 0.34, { flip: true })] }),
  pirate: hero('man-red-hair', ['axe', 42, 40, 54], { with: [hat('top-hat', 0.1, 0.46)] }),
  healer: hero('woman-health-worker', ['herb', 42, 36, 46]),
  engineer: hero('man-mechanic', ['bomb', 40, 26, 46]),
  inventor: hero('woman-scientist', ['test-tube', 42, 38, 48]),
  sultan: hero('man-wearing-turban', ['dagger', 42, 40, 52]),
  monk: hero('man-bald', ['prayer-beads', 40, 30, 48], { hue: 30 }),
  detective: hero('woman-detective', ['magnifying-glass-tilted-left', 42, 38, 48]),
  champion: hero('man-superhero', ['high-voltage', 42, 44, 46]),
  villain: hero('woman-supervillain', ['fire', 42, 44, 46]),
  frost: hero('mrs-claus', ['snowflake', 42, 44, 46], { hue: 210 }),

  // Soldiers
  militia: soldier('man-farmer', ['hammer-and-pick', 42, 40, 52]),
  swordsman: soldier('man-blonde-hair', ['dagger', 42, 40, 54], { with: [hat('military-helmet', 0.17, 0.5)] }),
  shieldman: soldier('man-guard', ['shield', 38, 34, 62], { hue: 200 }),
  bowman: soldier('man-curly-hair', ['bow-and-arrow', 40, 40, 60], { hue: 90 }),
  axeman: soldier('man-red-hair', ['axe', 42, 42, 58]),
  apprentice: soldier('person-mage', ['magic-wand', 42, 42, 50], { hue: 60 }),
  druid: soldier('old-man', ['seedling', 42, 42, 50], { hue: 80 }),
  sprite: soldier('person-fairy', ['leaf-fluttering-in-wind', 42, 44, 44], { hue: 60 }),
  wolf: soldier('wolf', undefined),
  bear: soldier('bear', undefined, { scale: 0.95 }),
  boar: soldier('boar', undefined),
  eagle: soldier('eagle', undefined),
  penguin: soldier('penguin', ['ice', 42, 24, 40]),
  snowman: soldier('snowman-without-snow', ['snowflake', 42, 46, 40]),
  mammoth: soldier('mammoth', undefined, { scale: 1.05 }),
  imp: soldier('goblin', ['fire', 42, 40, 42], { hue: 20 }),
  ghost: soldier('ghost', undefined),
  zombie: soldier('man-zombie', ['bone', 42, 40, 48]),
  skeleton: soldier('skull', ['dagger', 44, 40, 50]),
  miner: soldier('man-construction-worker', ['pick', 42, 42, 56]),
  woodcutter: soldier('woman-construction-worker', ['axe', 42, 42, 52]),

  // Monsters
  troll: monster('troll', ['wood', 44, 30, 50]),
  ogre: monster('ogre', ['hammer', 46, 40, 56]),
  spider: monster('spider', undefined),
  scorpion: monster('scorpion', undefined),
  snake: monster('snake', undefined),
  bat: monster('bat', undefined),
  crocodile: monster('crocodile', undefined),
  rat: monster('rat', undefined),
  frog: monster('frog', undefined),
  alien: monster('alien-monster', undefined),
  jackOLantern: monster('jack-o-lantern', undefined),
  witch: monster('woman-zombie', ['broom', 44, 44, 60], { with: [hat('top-hat', 0.12, 0.5)] }),
  bandit: monster('man-white-hair', ['dagger', 42, 40, 50], { hue: 180 }),
  raider: monster('woman-zombie', ['bomb', 42, 28, 44], { hue: 120 }),

  // Bosses
  dragon: boss('dragon', undefined),
  rex: boss('t-rex', undefined),
  kraken: boss('octopus', undefined),
  gorilla: boss('gorilla', ['rock', 44, 26, 44]),
  phoenix: boss('phoenix-bird', undefined),
  demon: boss('ogre', ['fire', 46, 44, 52], { hue: 270 }),
  golem: boss('moai', ['rock', 44, 24, 44]),

  // Kings, one a race: people, woods, beasts, ice, demons
  kingHuman: king('person-with-crown', ['crossed-swords', 42, 36, 52]),
  kingWoods: king('woman-elf', ['herb', 42, 40, 50], { hue: 80, with: [hat('crown', 0.12, 0.4)] }),
  kingBeast: king('lion', undefined, { with: [hat('crown', 0.1, 0.4)] }),
  kingIce: king('polar-bear', ['snowflake', 44, 44, 44], { with: [hat('crown', 0.12, 0.36, { hue: 160 })] }),
  kingDemon: king('man-vampire', ['fire', 42, 42, 48], { hue: 300, with: [hat('crown', 0.09, 0.4)] }),
};
