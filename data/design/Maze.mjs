// The maze's stages, their maps, the areas that maps are made of and the monsters in them: the main line out of
// lists/chapters.mjs, then the copies and the events of the day.
import { chapterStrength, mapLevel, shapes, startGold, startOre } from './battle.mjs';
import { chestGems, goodSum, hardStageLevel, levelAtStage, runYears, stageEnergy, stageGems, stageGold, stageHeroExp, stageLevel, stages } from './curves.mjs';
import chapters from './lists/chapters.mjs';
import { copies, copySteps } from './lists/copies.mjs';
import { layouts, order, places } from './lists/layouts.mjs';
import { chapterMonsters, otherMonsters } from './lists/monsters.mjs';

const typeNames = { 2: 'res', 3: 'neutral', 4: 'enemy', 5: 'boss' }, resources = 2, neutral = 3, enemy = 4, bossArea = 5;
const buildings = { tree: 11001, gold: 11011, nest: 11021, tower: 8001 };
const stayHome = 1, attackPlayer = 3, starts = { 'at once': 1, seen: 2, hit: 3 };
const oreIcon = 12, expIcon = 16; // what a chest shows for ore and for experience
const mostMonsters = 8;         // in an area at the start
const firstRaids = 5;             // the stage from which on enemies leave their areas
const slots = 3;                  // free building sites in each area of the player's

const Migong = [], PveMap = [], MapStore = [], Monsters = [];

const built = (list = {}) => Object.entries(list).filter(([, count]) => count > 0).map(([what, count]) => `${buildings[what]}:${count}`).join('|') || '0';

// One map of its own. `step` (0 to 7) makes areas fuller, `turn` turns the order in which kinds of areas are taken.
function addMap({ id, name, layout, ground, step, turn, cast, captains, boss, attacks = 0, grows = [0, 0], towers = 0, nests = 'hit', treasure, strength, level = mapLevel(strength), tips, music, energy = stageEnergy }) {
  const plan = layouts[layout], first = id * 100 + 1, used = [];
  const add = (place) => {
    const { type, who = [], count = 0, build, take, chest, hurry = 1, spawns = [5, 12], skill, captains: led, boss: throne } = places[place], row = first + used.length;
    used.push(place);
    const fitting = cast.filter(({ shape }) => who.includes(shape)), here = fitting.length > 0 ? fitting : cast;
    const crowd = here.reduce((sum, { shape }) => sum + (shapes[shape].packs ?? 1), 0) / here.length;
    const leaders = throne ? [boss] : led ? captains : [], number = Math.min(mostMonsters, Math.round((count + Math.floor(step / 2) - (plan.fewer ?? 0)) * crowd));
    if (type > 1) Monsters.push({ Id: row, Num: number, Random: '0', MonsterId: here.map((one) => one.id).join('|'), Num_1: number, BossId: leaders.map((one) => one.id).join('|') || '0', BossNum: leaders.length > 0 ? 1 : 0 });
    // Nobody stays at home for ever, or a battle of somebody far too weak would never end.
    const attacking = type >= resources && attacks > 0, wait = { [resources]: 6, [neutral]: 2.5, [enemy]: 1, [bossArea]: 1.2 }[type];
    const standing = { ...build, tower: build?.tower ? build.tower + towers : 0, nest: build?.nest ?? Number(attacking && type === bossArea) };
    const gift = [...(chest[0] ? [`2:${oreIcon}:${chest[0]}`, `3:${expIcon}:${Math.round(chest[1] * (1 + step / 4))}`] : []), ...(skill && treasure ? [`4:${treasure}:1`] : [])].join('#');
    MapStore.push({
      Id: row, MapID: id, Num: 1, Resource: ground, Type: type, AIType: attacking ? attackPlayer : stayHome, AIUp: grows[0] ? `30:${grows[0]}:${grows[1]}` : '0', Time: attacking ? String(Math.round(attacks * hurry * wait)) : '0',
      BuildId: built(standing), BuildId1: built(take ?? build), BuildId2: built({ ...take, ...(attacking && { nest: 1 }) }), Item: gift || '0', Monster: type > 1 ? row : 0, BuildIdNum: slots, AddType: starts[nests], Max: spawns[0] + step, Time_1: spawns[1],
    });
    return row;
  };

  add('home');
  const pool = { 2: plan.res, 3: plan.neutral, 4: plan.enemy, 5: plan.boss }, beside = [];
  const wanted = { 2: [], 3: [], 4: [], 5: plan.boss ? [boss ? 'throne' : 'lair'] : [] };
  for (const place of plan.beside ?? []) wanted[places[place].type].push(place);
  if (!plan.boss) wanted[enemy].push('court');
  for (const [type, count] of Object.entries(pool)) {
    // The nest and those after it wait until newcomers know the rest.
    const kinds = (order[typeNames[type]] ?? []).filter((_, i) => i < (step === 0 && turn < 5 ? 2 : 9));
    for (let i = 0; wanted[type].length < count; i++) wanted[type].push(kinds[(turn + i) % kinds.length]);
    // One area more than needed, so that no two battles are quite the same.
    if (count > 1 && kinds.length > 0 && plan.boss) wanted[type].push(kinds[(turn + count) % kinds.length]);
    for (const place of wanted[type]) {
      const row = add(place);
      if (plan.beside?.includes(place) && !beside.some((one) => one.place === place)) beside.push({ place, row });
    }
  }
  PveMap.push({
    Id: id, Name: name, MapID: id, Num: plan.side - 1, Mapmodel: `Map${ground}`, Mapaudio: music, SpecifyID: beside.map(({ row }) => row).join('|') || '0', DiffcultId: 1, NextLevel: 0, ChaptersLv: 0,
    Random: ['1:1', ...Object.entries(pool).filter(([, count]) => count > 0).map(([type, count]) => `${type}:${count}`)].join('|'),
    Startfood: startOre(strength), StartCoin: startGold(strength), Lv: level, BossReward: '0', Energy: energy, Tips: tips,
  });
}

// A box of the equipment that players of an account level wear: one a material, every ten levels.
export const equipmentBox = (level) => 11031 + Math.min(8, Math.floor(level / 10));

// Experience for heroes, in as few kinds of bottles as possible.
const bottles = [[20004, 500], [20003, 250], [20002, 100], [20001, 50]];
function heroExp(amount) {
  const [id, holds] = bottles.find(([, size]) => amount / size >= 3) ?? bottles.at(-1);
  return `1:${id}:${Math.round(amount / holds)}`;
}

chapters.forEach((chapter, c) => chapter.stages.forEach(([name, picture, story, layout], s) => {
  const number = 10 * c + s + 1, id = number + 10, last = number === stages, finale = s === 9;
  const all = chapterMonsters[chapter.land], common = all.filter(({ rank }) => !rank), known = Math.min(common.length, 1 + s);
  // One new monster a stage; some of the chapter before keep the first ones company.
  const before = c > 0 && known < 3 ? chapterMonsters[chapters[c - 1].land].filter(({ rank }) => !rank).slice(known - 3) : [];
  const cast = [...common.slice(0, known), ...before], fresh = common[s];
  const level = mapLevel(number, chapterStrength(c));
  addMap({ ...chapter, attacks: number < firstRaids ? 0 : chapter.attacks, id, name, layout, step: c, turn: s, cast, captains: all.filter(({ rank }) => rank === 2), boss: finale ? all.find(({ rank }) => rank === 3) : undefined,
    strength: number, level, tips: [story, ...(fresh ? [`${fresh.hint}。`] : []), ...(number === firstRaids ? ['灰棋子会来敲门了，造座箭塔吧。'] : [])].join('\n'), music: finale ? 'boss' : 'battle' });

  const crystals = c < 3 ? 10001 : 10002;
  Migong.push({
    MiGongID: id, LevelType: 0, Name: name, Icon: `${chapter.land}_${picture}`, NextLevel: last ? 0 : id + 1, ChaptersLv: stageLevel(number), ChaptersLv1: hardStageLevel(number), TurnCount: runYears(number),
    BossReward: [`1:12:${stageGold(number)}|${number > 30 ? '1:10002:1' : heroExp(stageHeroExp(number))}`, `1:11:${stageGems + chestGems(number)}|1:24:1`, `1:11:${10 + chestGems(number)}|1:${crystals}:${2 + c}`, `1:12:${Math.round(goodSum(number) / 2)}|1:11:${20 + chestGems(number)}|1:24:${1 + Math.floor(c / 2)}${finale ? '|1:22:1' : ''}`].join('#'),
    Pool: [`1|${crystals}|${1 + Math.floor(c / 3)}|40`, `1|10101:10102:10103:10104:10105|${1 + Math.floor(c / 2)}|35`, `1|${c < 4 ? 15001 : 15002}|1|10`, `1|${equipmentBox(stageLevel(number))}|1|6`, '1|22|1|3'].join('#'), Showitem: '0', Energy: stageEnergy, Mapaudio: finale ? 'boss' : 'battle', ChaptersId: c + 1, DiffcultId: s + 1, Lv: level,
    ChildLevelName: name, Story: chapter.name, LevelStory: story, MapName: finale ? 'boss' : 'battle', Mapmodel: `Map${chapter.ground}`,
  });
}));

// Copies: one map a difficulty, as strong as the stage that a player of its level is at.
for (const copy of copies) {
  copySteps.forEach(({ stage }, i) => {
    const id = copy.id + i, all = otherMonsters[copy.key], boss = all.find(({ rank }) => rank === 3);
    addMap({ id, name: copy.name, layout: i < 4 ? 'path' : 'siege', ground: copy.ground, step: Math.min(7, Math.floor(i / 2)), turn: i, cast: all.filter((one) => one !== boss), captains: [], boss, attacks: i < 4 ? 0 : 120,
      strength: stage, tips: all[i % (all.length - 1)].hint + '。', music: 'battle', energy: copy.energy });
    Migong.push({ MiGongID: id, LevelType: copy.levelType, Name: copy.name, Icon: copy.picture, Energy: copy.energy, ChildLevelName: copy.name, Mapaudio: 'battle', MapName: 'battle', ChaptersId: 100 + copy.type, DiffcultId: i + 1 });
  });
}

// Events of the day: the beast of the new year on three difficulties, and the snow monster. He has one only, so he
// also brings what is scarce for long.
const [packets, yearBeast, cubs, snowMonster] = otherMonsters.events;
const events = [
  { id: 901, name: '年兽·普通', strength: 8, layout: 'path', levelType: 7, cast: [packets], boss: yearBeast, ground: 'Grass', picture: 'event_year' },
  { id: 902, name: '年兽·困难', strength: 30, layout: 'crossing', levelType: 7, cast: [packets], boss: yearBeast, ground: 'Grass', picture: 'event_year', attacks: 120 },
  { id: 903, name: '年兽·史诗', strength: 55, layout: 'siege', levelType: 7, cast: [packets], boss: yearBeast, ground: 'Lava', picture: 'event_year', attacks: 90 },
  { id: 931, name: '雪怪出没', strength: 15, layout: 'meadow', levelType: 8, cast: [cubs], boss: snowMonster, ground: 'Snow', picture: 'event_snow', besides: '|1:10002:2' },
];
events.forEach(({ id, name, strength, levelType, picture, besides = '', ...map }, i) => {
  addMap({ ...map, id, name, strength, step: Math.floor(strength / 10), turn: i, captains: [], tips: `${map.cast[0].hint}。`, music: 'boss' });
  Migong.push({ MiGongID: id, LevelType: levelType, Name: name, Icon: picture, Energy: stageEnergy, ChildLevelName: name, Mapaudio: 'boss', MapName: 'boss', ChaptersId: 110 + levelType, DiffcultId: id % 10, ChaptersLv: Math.floor(levelAtStage(strength)), BossReward: `1:12:${goodSum(strength)}${besides}#1:11:20#1:11:20#1:11:30` });
});

// Where the progress of the side modes begins.
const beginnings = [[201, 2, '无尽之塔'], [301, 1, '守护'], [401, 3, '金币迷宫'], [501, 4, '技能迷宫'], [601, 5, '经验迷宫'], [701, 6, '装备迷宫']];
for (const [id, levelType, name] of beginnings) {
  Migong.push({ MiGongID: id, LevelType: levelType, Name: name, Icon: 'castle', Energy: stageEnergy, ChildLevelName: name, Mapaudio: 'battle', MapName: 'battle', ChaptersId: 120 + levelType, DiffcultId: 1,
    BossReward: `1:12:${goodSum(10)}#1:11:10#1:11:10#1:11:10`, Pool: '1|10001|1|40' });
}

export default { Migong, PveMap, MapStore, Monsters };
