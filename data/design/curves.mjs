// The player's road in numbers: what the first hour, week and month bring, and the curves behind it. All tables that
// follow a formula take it from here, and the tests hold the tables against the goals.

// What a player who plays a good half hour a day has reached. Levels are account levels; a stage is counted from 1.
export const goals = {
  firstHour: { level: 8, stage: 8, heroes: 4, goldEarned: 20000, gemsEarned: 1400 },
  firstWeek: { level: 30, stage: 34, heroes: 9, goldEarned: 550000, gemsEarned: 7500 },
  firstMonth: { level: 45, stage: 66, heroes: 18, goldEarned: 3300000, gemsEarned: 22000 },
};

export const maxLevel = 80;      // of the account, and so of heroes
export const stages = 80;        // main-line stages, ids 11 to 90
// A curve of straight lines between points.
export function through(points, at) {
  const next = Math.max(1, points.findIndex(([to]) => to >= at)), [[from, low], [to, high]] = points.slice(next - 1, next + 1);
  return low + ((high - low) * (at - from)) / (to - from);
}
// The level that goes with a stage.
const road = [{ stage: 1, level: 1 }, goals.firstHour, goals.firstWeek, goals.firstMonth, { stage: 80, level: 65 }];
export const levelAtStage = (stage) => through(road.map(({ stage, level }) => [stage, level]), stage);

export const stageEnergy = 10;

const step = total => (_, i) => Math.max(1, Math.round(total(i + 2) - total(i + 1)));

// Account experience is energy spent, and half as much again comes with tasks. What the step from a level costs grows
// slowly up to 25, where the third hero may come along: that is on the third day. 45 comes after a month.
const accountSteps = [[1, 1], [8, 25], [25, 75], [45, 700], [maxLevel + 1, 850]];
export const accountExp = Array.from({ length: maxLevel + 1 }, (_, i) => Math.round(through(accountSteps, i + 1)));

// Hero experience comes as items; raising five heroes with the account takes about what the stages and copies give.
const heroTotal = level => 20 * (level - 1) ** 2;
export const heroExp = Array.from({ length: maxLevel + 1 }, step(heroTotal));

// A king's level follows the energy spent on runs.
export const kingExp = Array.from({ length: 31 }, (_, lv) => Math.round(100 + 200 * lv + 15.977 * lv * (lv - 1)));

// What a tidy sum of gold is at a stage, counted from 1: tasks and copies give about so much.
export const goodSum = (stage) => 500 + 60 * stage + 2 * stage * stage;
// Every stage won or swept. Being away brings as much every ten minutes, so most of a player's gold comes from it.
export const stageGold = (stage) => 45 + 5 * stage;
export const stageHeroExp = stage => 200 + 25 * stage;
// Years that a card run of the stage lasts, each about 35 seconds, most of them for choosing. From the sixth chapter on
// a prophecy has time to come true; longer runs than that are no harder, only longer.
const runLengths = [[51, 17], [41, 12], [21, 10], [8, 8], [1, 6]];
export const runYears = (stage) => runLengths.find(([from]) => stage >= from)[1];
// The account level that a stage asks for, far behind where players are by then: a battle shall stop them, not a number.
// In the last chapter it asks for no more: levels come slowly by then.
export const stageLevel = (stage) => Math.max(1, Math.floor(0.75 * levelAtStage(Math.min(stage, 68))));
export const hardStageLevel = (stage) => Math.min(maxLevel, 30 + Math.floor(0.25 * stage));
export const stageGems = 10;                  // the first time only
export const chestGems = stage => 10 + 10 * Math.floor((stage - 1) / 30); // in the first star chest; the next two hold 10 and 20 more
export const dailyGems = 225;                 // tasks, their chest and the free goods of the shop together
export const summonPrice = 50;                // gems, 20 for the normal chest; a ticket is worth the same

// Prices of the step from this level to the next, in gold.
export const rankGold = rank => 2000 * 3 ** rank;            // 2,000 6,000 18,000 54,000
// Of soldiers and of kings alike.
export const techGold = level => 300 + 200 * level + 40 * level * level;
export const cardGold = level => 500 * level * level;
export const cardMaterial = level => 10 * (level - 4); // from level 5 on a step costs what the people's own shop sells; a card drawn twice gives 5

// Hero fragments for each star, 1 to 6; one summon in ten brings 20 of a hero that is owned.
export const starFragments = [20, 40, 70, 110, 180, 180];

// What an ordinary hero is worth, with the first job at level 1; every level adds a twentieth. Soldiers, troops and
// monsters are measured against this.
export const heroBase = { HP: 800, Atk: 60, Def: 12, Ap: 60, Mdef: 10, Dex: 1500 };
export const heroGrowth = 0.05;
// What each star multiplies that growth by, 1 to 6.
export const starGrowth = [1.05, 1.1, 1.17, 1.25, 1.35, 1.5];

// Equipment: what one rolled stat brings, as a share of an ordinary hero's of the same level, by quality 1 to 4. A full
// set of the best makes a hero half as strong again.
export const equipmentShare = [0.035, 0.05, 0.07, 0.1];
// Whatever is sold brings this much gold, times its quality.
export const saleGold = 50;
// What a gem is worth in gold wherever both are taken.
export const gemGold = 100;
