// Every number that tunes the maze battle: how strong its fighters are, what buildings cost and do, how fast ore comes in.
// Change the battle here; the tables follow. Distances and speeds are in hundredths, times between two blows in tenths
// of a second, as the tables hold them.
import { heroBase, through } from './curves.mjs';

// What a soldier and a monster of stage 1 are worth beside an ordinary hero.
const worth = { soldier: 0.26, monster: 0.25, monsterLife: 0.92, monsterDef: 0.18 };
// How many times that captains and bosses have; their armour must stay thinner than what strikes it.
const ranks = { 1: { HP: 1, Atk: 1, Def: 1 }, 2: { HP: 5, Atk: 1.8, Def: 1.4 }, 3: { HP: 9, Atk: 2.2, Def: 1.7 } };

// The shapes of soldiers and monsters: shares of the numbers above, then how they move and strike. A fighter with more
// Ap than Atk strikes by magic. Kinds: 1 步兵 2 骑兵 3 弓兵 4 飞兵 5 法师 6 牧师 7 魔物 8 野兽; each beats another by a fifth:
// 1 beats 8, 8 beats 2, 2 beats 1, 3 beats 4, 4 beats 5, 5 beats 3, 6 beats 7.
export const shapes = {
  fighter:  { kind: 1, HP: 1, Atk: 1, Def: 1, Ap: 0.3, Mdef: 1, Dex: 1, Range: 150, Move: 250, AtkCd: 12, AtkBuild: 1 },
  tank:     { kind: 1, HP: 1.7, Atk: 0.8, Def: 2.2, Ap: 0.3, Mdef: 1, Dex: 0.5, Range: 150, Move: 200, AtkCd: 14, AtkBuild: 1, packs: 0.7 }, // armoured: magic, or armour ignored
  rider:    { kind: 2, HP: 1.05, Atk: 1.1, Def: 0.9, Ap: 0.3, Mdef: 0.9, Dex: 1, Range: 170, Move: 390, AtkCd: 12, AtkBuild: 1 },      // fast: slow it, or hold the line
  archer:   { kind: 3, HP: 0.65, Atk: 1.1, Def: 0.5, Ap: 0.3, Mdef: 0.8, Dex: 1.2, Range: 620, Move: 240, AtkCd: 13, AtkBuild: 0.7 },  // ranged: run it down
  flyer:    { kind: 4, HP: 0.7, Atk: 1, Def: 0.6, Ap: 0.3, Mdef: 1, Dex: 1.4, Range: 220, Move: 330, AtkCd: 11, AtkBuild: 0.6 },       // in the air: archers
  mage:     { kind: 5, HP: 0.6, Atk: 0.3, Def: 0.4, Ap: 1.25, Mdef: 2, Dex: 1, Range: 650, Move: 230, AtkCd: 15, AtkBuild: 0.5 },      // magic: fliers, or close in
  healer:   { kind: 6, HP: 0.75, Atk: 0.3, Def: 0.6, Ap: 0.8, Mdef: 2, Dex: 0.8, Range: 560, Move: 240, AtkCd: 15, AtkBuild: 0.5 },    // keeps others up: first of all
  proof:    { kind: 7, HP: 1.1, Atk: 0.95, Def: 0.6, Ap: 0.3, Mdef: 9, Dex: 1, Range: 160, Move: 260, AtkCd: 12, AtkBuild: 1 },        // magic-proof: steel
  beast:    { kind: 8, HP: 1.2, Atk: 1.05, Def: 0.8, Ap: 0.3, Mdef: 0.8, Dex: 1.2, Range: 150, Move: 310, AtkCd: 11, AtkBuild: 0.9 },
  swarm:    { kind: 8, HP: 0.45, Atk: 0.6, Def: 0.3, Ap: 0.3, Mdef: 0.6, Dex: 1.6, Range: 130, Move: 350, AtkCd: 8, AtkBuild: 0.4, packs: 1.7 }, // many: hit an area
  siege:    { kind: 7, HP: 1.5, Atk: 0.9, Def: 1.2, Ap: 0.3, Mdef: 1, Dex: 0.4, Range: 180, Move: 180, AtkCd: 18, AtkBuild: 1.3, AttackType: 3 }, // only sees buildings: meet it on the road
  sleeper:  { kind: 8, HP: 1.9, Atk: 1.5, Def: 1.1, Ap: 0.3, Mdef: 1, Dex: 0.8, Range: 170, Move: 260, AtkCd: 14, AtkBuild: 1, AttackType: 2 }, // strong, but wakes only when hit
};

// The player's pieces walk faster than the shapes say: two thirds of a battle would go by on the road.
export const marching = 2.6;

export const stats = Object.keys(heroBase);

// Controls stop working on anybody with 100 magic defence. Monsters grow with the stages, so theirs starts very low.
const monsterMdef = 1;

export function soldierStats(shape, tier) {
  const { Range, Move, AtkCd, ...own } = shapes[shape], row = {};
  for (const stat of stats) row[stat] = Math.max(1, Math.round(heroBase[stat] * own[stat] * (stat === 'Dex' ? 1 : worth.soldier * soldierTiers[tier - 1].worth)));
  return { ...row, Range, Warn: Math.max(Range + 250, 600), Move: Math.round(marching * Move), AtkCd };
}

export function monsterStats(shape, rank, strength = 1) {
  const { Range, Move, AtkCd, AttackType = 1, ...own } = shapes[shape], more = ranks[rank];
  const of = (stat, share) => Math.max(1, Math.round(heroBase[stat] * ({ Def: worth.monsterDef, HP: worth.monsterLife }[stat] ?? worth.monster) * own[stat] * share * strength));
  return {
    AttackType, Range, Warn: Math.max(Range + 300, 700), Move, AtkBuild: Math.round(28 * own.AtkBuild * more.Atk), AtkCd,
    Hp: of('HP', more.HP), Atk: of('Atk', more.Atk * 0.9), Def: of('Def', more.Def), Ap: of('Ap', more.Atk * 0.9), Mdef: Math.round(monsterMdef * own.Mdef * more.Def * strength),
    Dex: Math.round(heroBase.Dex * own.Dex),
  };
}

// Soldiers of three tiers: their worth, and their price in ore and gold.
export const soldierTiers = [{ worth: 1, ore: 25 }, { worth: 1.4, ore: 40 }, { worth: 1.9, ore: 60, gold: 10 }];

// How many times as strong as in the first stage monsters are: straight lines between these stages, never falling. What
// else a chapter does to the player stands in lists/chapters.mjs; build/play-campaign tells how a fair player gets on.
const strengths = [[1, 1], [4, 1.2], [13, 4.2], [20, 7.8], [30, 10.2], [40, 12.4], [50, 14.5], [80, 14.5]];
const strength = (stage) => through(strengths, stage);

// Each chapter's monsters have the strength of its first stage, and grow by this much with each level of a map. While a
// battle lasts they grow in percent of what they have without those levels, so that must not be little.
export const monsterGrow = 0.05;
export const chapterStrength = (chapter) => strength(10 * chapter + 1);
export const mapLevel = (stage, start = 1) => 1 + Math.max(0, Math.round((strength(stage) / start - 1) / monsterGrow));

// What a kill brings: ore for the purse, experience for the hero.
export const killOre = { 1: 4, 2: 30, 3: 60 };
export const killExp = { 1: 9, 2: 60, 3: 120 };

// The constants of a battle. Experience is what each level in battle needs; a hero gains `HeroUp` of its own numbers with
// the second level, twice that with the third, and so on.
export const fight = {
  Picture: '100|60|25|0', Move: 260, UpNum: 6, Star: 999, Worker: 2, WorkerNum: 6, HeroCost: '0', buildTime: '5000|8000|12000', buildTime1: '3000|6000',
  HeroMax: 10, HeroExp: '30|50|75|105|140|180|225|275|330', HeroUp: 0.015, RestoreHp: 0.3, StarNum: 1, SoldierNum1: 5, SoldierNum2: 4,
  SoldierCost: 25, SoldierRise: 20000, SoldierRiseCost: 12, HeroRise: 60000, RiseCost: 4, AllStar: '0', Open: 2, BossTime: 0, Time: 2000, Occupy: 320, Lock: 13, Endless: '0', Mana: 40, ManaMax: 100,
};

// Ore and gold at the start, by stage number; the first battles are easy on newcomers.
export const startOre = (stage) => (stage === 1 ? 300 : Math.min(260, 150 + 2 * stage));
export const startGold = (stage) => Math.min(60, 20 + stage);
