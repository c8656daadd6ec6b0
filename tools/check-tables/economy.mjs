// Plays a month with the tables, as somebody with a good half hour a day would, and says where the purse strays from the
// goals in data/design/curves.mjs. Then it looks for what would spoil the game at any time: goods that sell for more than
// they cost, gold that turns into gems, and prices in things that nobody can come by.
//
//     node tools/check-tables/economy.mjs TABLE_FOLDER [--ledger]        --ledger tells what brought how much
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { dailyGems, gemGold, goals, saleGold, stageEnergy } from '../../data/design/curves.mjs';
import { strays } from './goals.mjs';

const [folder, ledger] = process.argv.slice(2);
const tables = new Map();
const rows = (name) => tables.get(name) ?? tables.set(name, JSON.parse(readFileSync(join(folder, `${name}.json`), 'utf8'))).get(name);
const items = new Map(rows('Item').map((row) => [row.ID, row])), constant = (id) => rows('configuration').find((row) => row.ID === id);
const numbers = (text, separator) => String(text).split(separator).map(Number);
// Pairs and triples alike: the last two numbers of an entry are an item and its count.
const entries = (text) => (!text || text === '0' ? [] : String(text).split(/[|#]/).filter((entry) => entry.includes(':')).map((entry) => numbers(entry, ':').slice(-2)));

const gold = 12, gems = 11, energy = 13, experience = 16;
const faults = [];

// What an item holds when it is opened, on average.
function contents({ Used, Ids }) {
  if (Used === 1) return entries(Ids);
  if (Used === 2) {
    const drops = Ids.split('|').map((entry) => numbers(entry, ':')), total = drops.reduce((sum, drop) => sum + drop[3], 0);
    return drops.map(([, id, count, weight]) => [id, (count * weight) / total]);
  }
  if (Used === 4) {
    const groups = Ids.split('|').map((text) => text.split('#')), total = groups.reduce((sum, group) => sum + Number(group.at(-1)), 0);
    return groups.flatMap((group) => entries(group.slice(0, -1).join('|')).map(([id, count]) => [id, (count * Number(group.at(-1))) / total]));
  }
  return [];
}

// ---- A month of play

const habits = { looks: 2, fights: 5 }; // a day: times that the energy is full, and battles fought by hand
const purse = new Map(), sources = new Map(), claimed = new Set();
let level = 1, spentOnLevel = 0, hungry = 0;

function gain(from, list) {
  for (const [id, count] of list) {
    const item = items.get(id), inside = item ? contents(item) : [];
    if (inside.length > 0) { gain(from, inside.map(([one, each]) => [one, each * count])); continue; }
    purse.set(id, (purse.get(id) ?? 0) + count);
    const key = `${from} ${id}`;
    sources.set(key, (sources.get(key) ?? 0) + count);
    if (id === experience) grow(count);
  }
}

function grow(amount) {
  spentOnLevel += amount;
  for (const need = () => rows('PlayerEXP')[level - 1].Exp; spentOnLevel >= need(); level++) spentOnLevel -= need();
}

function spendEnergy(amount) { hungry += amount; grow(amount * constant(1104).Ids); }

// Where the player is after so many days, between the goals.
const road = [{ day: 0, stage: 0, heroes: 2 }, { day: 1 / 24, ...goals.firstHour }, { day: 7, ...goals.firstWeek }, { day: 30, ...goals.firstMonth }];
function at(day, what) {
  const next = Math.max(1, road.findIndex((point) => point.day >= day)), [a, b] = [road[next - 1], road[next]];
  return a[what] + ((b[what] - a[what]) * (day - a.day)) / (b.day - a.day);
}
const stars = (stage) => Math.floor(2.6 * stage);

// Whether a task is done by then. What is merely counted, one does on the way.
function done(day, kind, count, id) {
  const stage = Math.floor(at(day, 'stage')), people = Math.floor(at(day, 'heroes'));
  if (kind === 1) return stage >= id - 11;
  if (kind === 2) return count <= Math.min(people, 5) && id <= 0.85 * level;
  if (kind === 3) return count <= people / 3 && id <= 1 + day / 10;
  if (kind === 4) return count <= people;
  if (kind === 9) return count <= Math.min(20, 2 * Math.max(0, day - 2));
  if (kind === 10) return count <= Math.max(0, day - 3) / (id === 4 ? 5 : 1);
  if (kind === 14) return count <= stars(stage);
  return true;
}
function claim(from, key, text) {
  if (claimed.has(`${from} ${key}`)) return;
  claimed.add(`${from} ${key}`);
  gain(from, entries(text));
}

const mainLine = rows('Migong').filter(({ LevelType }) => LevelType === 0);
const won = (stage) => entries(mainLine[stage - 1].BossReward.split('#')[0]);
let reached = 0;
function advance(day) {
  for (const stage = Math.floor(at(day, 'stage')); reached < stage;) {
    const parts = mainLine[reached++].BossReward.split('#');
    gain('stages', entries(parts[0]));
    gain('star chests', entries(parts.slice(1, stars(1) + 2).join('|')));
    spendEnergy(stageEnergy);
  }
}
const missions = (type) => rows('Mission').filter(({ Type }) => Type === type);
const chapters = [...new Set(missions(1).map(({ Level }) => Level))].map((chapter) => [chapter, missions(1).filter(({ Level }) => Level === chapter)]);
function claimTasks(day) {
  for (const [chapter, tasks] of chapters) {
    const ready = tasks.filter((task) => done(day, task.SubType, task.UseNum, task.UseId));
    for (const task of ready) claim('chapters', task.MissionID, task.Reward);
    if (ready.length < tasks.length) break;
    claim('chapters', `all of ${chapter}`, tasks[0].ChapterReward);
  }
  for (const task of missions(2)) if (done(day, task.SubType, task.UseNum, task.UseId)) claim('achievements', task.MissionID, task.Reward);
  for (const goal of rows('MissionLeader')) {
    if (!done(day, goal.MissionType, goal.UseNum, Number(goal.UseId))) break;
    claim('guidance', goal.id, goal.Reward);
  }
}

function everyDay(day) {
  const before = reached, stage = Math.max(1, reached);
  advance(day);
  const again = Math.max(0, habits.fights - (reached - before)) + Number(constant(4008).Ids1);
  for (let i = 0; i < again; i++) { gain('stages again', won(stage)); spendEnergy(stageEnergy); }

  // Both tries of each copy, at the hardest that is open.
  for (const [type, tries] of [[1, 1117], [2, 1118], [3, 1119]]) {
    const copy = rows('Dungeon').findLast((row) => row.type === type && row.Unlock <= stage + 11 && row.Unlocklv <= level);
    if (!copy) continue;
    const drops = entries(copy[`Reward${1 + (Math.ceil(day) % 7)}`]), times = constant(tries).Ids;
    spendEnergy(times * copy.Consume);
    for (const [id, rolls] of drops) {
      const drop = rows('Dungeondrop').find(({ Id }) => Id === id), many = (times * rolls * drop.Probability) / 1000;
      gain('copies', contents({ Used: 2, Ids: drop.Reward }).map(([item, count]) => [item, count * many]));
    }
  }

  const [minutes, percent] = numbers(constant(4004).Ids1.split('|')[0], ':');
  gain('while away', won(stage).filter(([id]) => id === gold).map(([id, count]) => [id, (count * percent * 24 * 60) / minutes / 100]));
  for (const task of missions(3)) gain('dailies', entries(task.Reward));
  gain('dailies', entries(constant(1122).Ids1));
  for (const goods of rows('Shop').filter(({ ShopType }) => ShopType === 4)) gain('free goods', [[Number(goods.Item), Number(goods.Num) * numbers(goods.Limit, ':').reduce((a, b) => a + b)]]);
  if (rows('LoginAward')[Math.ceil(day) - 1]) gain('sign-in', entries(rows('LoginAward')[Math.ceil(day) - 1].Give));
  if (day <= 8) {
    const tasks = rows('Qitask').filter((task) => task.Day > 0 && task.Day <= day && done(day, task.Type, task.UseNum, task.UseId));
    for (const task of tasks) claim('seven days', task.Id, task.Reward);
    const points = tasks.reduce((sum, task) => sum + task.Active, 0);
    for (const prize of rows('Qitask').filter((task) => task.Day === 0 && task.UseNum <= points)) claim('seven days', prize.Id, prize.Reward);
  }
  // The tasks of the battle pass bring its free steps within reach; he does eight in ten of them.
  const passTasks = rows('Zhanlintask').filter(({ Type }) => Type === 1), passExp = 0.8 * total(passTasks.map(({ Exp }) => Exp));
  for (const task of passTasks) gain('battle pass', entries(task.Reward).map(([item, count]) => [item, 0.8 * count]));
  for (const [table, length] of [['Zhanlin', 7], ['Zhanlintow', 30]]) {
    const before = (Math.ceil(day) - 1) % length;
    const steps = rows(table).filter(({ Zlid, Exp }) => Zlid === rows(table)[0].Zlid && Exp >= before * passExp && Exp < (before + 1) * passExp);
    for (const step of steps) gain('battle pass', entries(step.Ptreward));
  }
  for (const prize of rows('Boundlesspack').filter(({ Wave }) => Wave <= stage)) claim('tower', prize.Id, prize.Reward);
  // The techs of the kings, three of them, as the wishes below have them.
  for (const prize of rows('Nktechnologyreward').filter(({ Level }) => Level <= 1.8 * day)) claim('techs of the kings', prize.Id, prize.Reward);
  claimTasks(day);
}

// ---- What the gold is for: what a player would like to have by then, in gold.
const cheapest = (list, text) => list.map((row) => entries(row[text]).find(([id]) => id === gold)?.[1] ?? 0);
const total = (list) => list.reduce((a, b) => a + b, 0);
const firstHero = rows('Career')[0].HeroId, jobs = (grade) => rows('Career').find((job) => job.HeroId === firstHero && job.Grade === grade).CareerId;
const ranksOf = (grade) => total(cheapest(rows('CareerLv').filter(({ CareerId }) => CareerId === jobs(grade)), 'CostProp'));
const change = (row) => entries(constant(row).Ids1)[0][1];
const cardTo = (top) => total(cheapest(rows('CardLevel').filter(({ CardId, Level }) => CardId === rows('CardLevel')[0].CardId && Level < top), 'Common'));
const kingTechs = (top) => total(cheapest(rows('Nktechnology').filter(({ level: step }) => step < top), 'common'));
const page = (n) => total(cheapest(rows('SoldierAdd').filter(({ Type, AddID }) => Type === 1 && AddID === n), 'Cost'));
const wishes = {
  firstWeek: { 'ranks of four heroes': 4 * ranksOf(1), 'three second jobs': 3 * change(1003), 'cards of two kings to level 4': 18 * cardTo(4), 'techs of the kings to 6': kingTechs(6), 'a class of soldiers trained': page(1) },
  firstMonth: { 'ranks of nine heroes': 9 * ranksOf(1), 'six second jobs and their ranks': 6 * (change(1003) + ranksOf(2)), 'three third jobs and their ranks': 3 * (change(1004) + ranksOf(3)),
    'cards of three kings to level 5': 27 * cardTo(5), 'techs of the kings to 18': kingTechs(18), 'two classes of soldiers trained': 2 * (page(1) + page(2)) },
};

function compare(when) {
  const reached = { level, goldEarned: purse.get(gold), gemsEarned: purse.get(gems) };
  if (ledger) console.log(when, reached);
  faults.push(...strays(when, reached, { level: 0.15, goldEarned: 0.25, gemsEarned: 0.25 }));
  if (ledger) console.log([...sources].filter(([key]) => / (11|12)$/.test(key)).map(([key, count]) => `${key}: ${Math.round(count)}`).join(', '));
  if (!wishes[when]) return;
  const price = total(Object.values(wishes[when])), share = price / purse.get(gold);
  if (ledger) console.log(`${when}: wishes cost ${price}`, wishes[when]);
  if (share < 0.6 || share > 1.3) faults.push(`${when}: what a player would like costs ${Math.round(100 * share)}% of the gold earned`);
}

gain('start', [[gold, 10000], [gems, 200], ...entries(rows('initial').find(({ Type }) => Type === 1)?.Ids)]);
advance(1 / 24);
gain('sign-in', entries(rows('LoginAward')[0].Give));
claimTasks(1 / 24);
compare('firstHour');
for (let day = 1; day <= 30; day++) {
  everyDay(day);
  if (day === 7) compare('firstWeek');
}
compare('firstMonth');
const eachDay = ((sources.get(`dailies ${gems}`) ?? 0) + (sources.get(`free goods ${gems}`) ?? 0)) / 30;
if (Math.abs(eachDay / dailyGems - 1) > 0.1) faults.push(`a day brings ${eachDay} gems, not ${dailyGems}`);
const full = Number(constant(1014).Ids1), supply = 30 * (habits.looks * full + 6) + purse.get(energy);
if (hungry > supply) faults.push(`a month takes ${Math.round(hungry)} energy, but brings ${Math.round(supply)}`);
if (ledger) {
  console.log(`energy: ${Math.round(hungry)} spent of ${Math.round(supply)}`);
  for (const [key, count] of [...sources].sort()) if (/ (11|12|16|21|22|10001|10002|10201)$/.test(key)) console.log(`  ${key}: ${Math.round(count)}`);
}

// ---- What must hold at any time

// The most gold that an item can be turned into.
const worth = new Map();
function resale(id) {
  if (id === gold) return 1;
  if (!worth.has(id)) {
    worth.set(id, 0);
    const item = items.get(id), sum = (list) => list.reduce((all, [one, count]) => all + count * resale(one), 0);
    const [apart] = item.Type2 === 3 && item.Type === 1 ? entries(item.Effect) : [];
    const essence = item.Type === 2 ? [0, 1, 2, 5, 10][item.Quality] * resale(10201) : 0;
    worth.set(id, Math.max(item.Bagshow || item.Type === 2 ? saleGold * item.Quality + essence : 0, sum(contents(item)), apart ? sum([apart]) : 0));
  }
  return worth.get(id);
}
const holdsGems = (id) => id === gems || contents(items.get(id) ?? {}).some(([one]) => holdsGems(one));
// The best rate at which the shop itself changes gems into gold: nothing else may be better.
const offers = [];
for (const { Id, ShopType, Item, Num, Money } of rows('Shop')) {
  if (ShopType === 3) {
    for (const [id, inGold, inGems] of Item.split('|').map((one) => numbers(one, ':'))) offers.push([`Shop ${Id}`, [[id, 1]], gold, inGold], [`Shop ${Id}`, [[id, 1]], gems, inGems]);
  } else if (ShopType !== 4) offers.push([`Shop ${Id}`, [[Number(Item), Number(Num)]], ...entries(Money)[0]]);
}
for (const { Name, Reward, Money } of rows('Qipack')) offers.push([Name, entries(Reward), ...entries(Money)[0]]);
const rate = Math.max(gemGold, ...offers.filter(([, list, price]) => price === gems && list.length === 1 && list[0][0] === gold).map(([, list, , price]) => list[0][1] / price));
for (const [name, list, currency, price] of offers) {
  const back = list.reduce((sum, [id, count]) => sum + count * resale(id), 0), paid = currency === gold ? price : price * 2 * rate;
  if (back >= paid) faults.push(`${name}: ${JSON.stringify(list)} costs ${price} of ${currency}, and sells for ${Math.round(back)} gold`);
  if (currency === gold && list.some(([id]) => holdsGems(id))) faults.push(`${name}: gold buys gems`);
}

// The summon screen shows one table's price, and the server charges another's.
for (const { Type, Consume1 } of rows('Summon')) {
  const price = Number(constant(Type === 2 ? 4002 : 4001).Ids1);
  if (Consume1 !== price) faults.push(`Summon ${Type}: shows ${Consume1} gems, but costs ${price}`);
}

// Whatever a price asks for must come from somewhere.
const given = new Set([...sources.keys()].map((key) => Number(key.split(' ').at(-1))));
for (const [, list] of offers) for (const [id] of list) { given.add(id); for (const [inside] of contents(items.get(id))) given.add(inside); }
for (const { Pool = '0' } of mainLine) for (const drop of Pool.split('#')) for (const id of numbers(drop.split('|')[1], ':')) given.add(id);
for (const { Item } of rows('Summonpool')) given.add(Number(Item));
for (const { Synthesis } of rows('CardShow')) for (const [id] of entries(Synthesis)) given.add(id);
for (const { Effect, Type2 } of rows('Item')) if (Type2 === 3) for (const [id] of entries(Effect)) given.add(id);
const prices = { CareerLv: ['CostProp'], HeroStar: ['Cost'], CardLevel: ['Common'], SoldierAdd: ['Cost'], Nktechnology: ['common'], EquipEnchant: ['Consume', 'Econsume'] };
const missing = new Map();
for (const [table, columns] of Object.entries(prices)) for (const row of rows(table)) for (const column of columns) for (const [id] of entries(row[column])) if (!given.has(id)) missing.set(id, `${table}.${column}`);
for (const [id, where] of missing) faults.push(`${where} asks for item ${id}, which nothing gives`);

for (const fault of faults) console.log(fault);
console.log(`economy: ${faults.length} faults`);
process.exitCode = faults.length > 0 ? 1 : 0;
