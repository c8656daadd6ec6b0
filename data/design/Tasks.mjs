// What the game asks of a player: chapters along the main line, achievements, dailies, the seven days after the first
// login, and the battle pass. Names say what is counted; rewards follow the stage that a player is at by then.
import { goodSum, levelAtStage } from './curves.mjs';
import { bigTicket, biscuit, crystal, essence, exp, gems, give, gold, heartCrystal, stew, techPoints, ticket } from './goods.mjs';
import { copies } from './lists/copies.mjs';
import { made } from './lists/equipment.mjs';
import guidance from './lists/guidance.mjs';
import maze from './Maze.mjs';

const tidy = (value) => { const unit = 10 ** Math.max(0, Math.floor(Math.log10(value)) - 1); return Math.round(value / unit) * unit; };

// What is counted, by its number. A stage is won when the next one is open.
const stageNames = Object.fromEntries(maze.Migong.map(({ MiGongID, Name }) => [MiGongID, Name]));
const won = 1, heroLevel = 2, heroStars = 3, heroes = 4, goldCopy = 5, techCopy = 6, equipmentCopy = 7, summon = 8, worn = 9, fine = 10, battles = 11, energy = 12, others = 13, stars = 14, ranks = 15, techs = 16, training = 17;
const perSummon = 10; // a summon counts ten, whether of one or of ten
const copy = (key, n) => `完成“${copies.find((one) => one.key === key).name}”${n}次`;
// A piece of equipment says by its name how good it is.
const fineOnes = (quality) => Object.entries(made).filter(([level]) => Number(level) >= quality).map(([, name]) => name).join('或');
const says = {
  [won]: (n, stage) => `通关“${stageNames[stage + 10]}”`, [heroLevel]: (n, level) => `${n}位英雄达到${level}级`, [heroStars]: (n, star) => `${n}位英雄达到${star}星`, [heroes]: (n) => `拥有${n}位英雄`,
  [goldCopy]: (n) => copy('gold', n), [techCopy]: (n) => copy('tech', n), [equipmentCopy]: (n) => copy('equip', n), [summon]: (n) => `召唤${n}回，十连算一回`, [worn]: (n) => `英雄共穿上${n}件装备`,
  [fine]: (n, quality) => `拥有${n}件${fineOnes(quality)}装备`, [battles]: (n) => `打赢或扫荡关卡${n}次`, [energy]: (n) => `消耗${n}点体力`, [others]: (n) => `完成${n}个其他每日任务`, [stars]: (n) => `收集${n}颗关卡星星`,
  [ranks]: (n) => `英雄升阶${n}次`, [techs]: (n) => `学习远征科技${n}次`, [training]: (n) => `士兵训练总等级达到${n}`,
};
const asks = (kind, count, id = 0) => ({ Name: says[kind](count, id), UseNum: kind === summon ? count * perSummon : count, UseId: kind === won ? id + 11 : id });

// ---- Chapters: where each ends, and what else it asks for. Every second one wants something new.
const chapters = [
  ['谁把灯关了', 3], ['借我一块橡皮', 6], ['纽扣也会想家', 9], ['稻草将军的秋天', 12], ['线团的另一头', 16], ['橡果利息', 20], ['沙子进了鞋', 24], ['横着走的规矩', 28], ['糖霜不能舔', 32], ['雪球里的邮差', 36],
  ['女王怕热', 40], ['漏了一地的话', 44], ['改错也是作业', 48], ['火柴只许看', 52], ['灶台自己点菜', 56], ['老龙消化不良', 60], ['上发条的人', 65], ['晚点的末班车', 70], ['套娃开会', 75], ['锁孔里的光', 79],
];
const Mission = [];
chapters.forEach(([name, stage], i) => {
  const chapter = i + 1, level = Math.max(2, Math.floor(0.8 * levelAtStage(stage))), before = i ? chapters[i - 1][1] : 0;
  const tasks = [
    [won, 1, stage], [heroLevel, Math.min(5, 2 + Math.floor(i / 3)), level], [stars, Math.floor(2.2 * stage)],
    ...(i === 0 ? [[heroes, 2]] : [[energy, 10 * Math.round(1.5 * (stage - before))]]),
    ...(i === 1 ? [[techs, 2]] : i > 1 ? [[[techCopy, equipmentCopy, goldCopy][i % 3], Math.min(6, 1 + Math.floor(i / 2))]] : []),
    // By the fourth chapter his first jobs are learnt, and the next rank is days away.
    ...(i > 1 ? [i === 3 ? [worn, 2] : i % 2 ? [ranks, Math.min(3, 1 + Math.floor(i / 6))] : [summon, Math.min(5, 1 + Math.floor(i / 3))]] : []),
    ...(i > 4 ? [i % 2 ? [worn, Math.min(20, 4 + i)] : [fine, 2 + Math.floor(i / 3), i > 9 ? 4 : 3]] : []),
  ];
  const money = tidy(i < 2 ? 200 : goodSum(stage)), grown = i < 2 ? 6 : 15 + 5 * i;
  tasks.forEach(([kind, count, id], t) => Mission.push({
    MissionID: 1000 + 100 * chapter + t + 1, Level: chapter, ...asks(kind, count, id), Type: 1, SubType: kind,
    ...(t === 0 ? { ChapterName: `第${chapter}回 ${name}`, ChapterReward: give([gems, i < 2 ? 20 : 100 + 15 * i + 100 * Math.max(0, i - 7)], [gold, 2 * money], i < 10 ? [ticket, 1] : [bigTicket, 1]) } : { ChapterReward: '0' }),
    Reward: [give([gold, money], [exp, grown]), give([20002, 4 + 2 * i], [exp, grown]), give([gems, i < 2 ? 5 : 20], [gold, money / 2]), give([biscuit, 1], [gold, money / 2]), give([i < 12 ? crystal : heartCrystal, 3 + i]), give([techPoints, 1], [gold, money]), give([essence, 5 + 2 * i], [gold, money])][t],
  }));
});

// ---- Achievements: only what can be counted at any time. The later steps take weeks, and bring gems to match.
const achievements = [
  [heroes, 0, [3, 6, 9, 12, 15, 18, 22, 26, 30, 35]], [stars, 0, [10, 25, 50, 75, 100, 130, 160, 190, 220, 240]], [won, 1, [5, 10, 20, 30, 40, 50, 60, 70, 79]],
  [heroLevel, 10, [1, 3, 5]], [heroLevel, 20, [1, 3, 5]], [heroLevel, 30, [1, 3, 5]], [heroLevel, 40, [1, 3, 5]], [heroLevel, 60, [1, 3, 5]], [heroLevel, 80, [1, 5]],
  [heroStars, 2, [1, 3, 6]], [heroStars, 3, [1, 3, 6]], [heroStars, 4, [1, 3]], [heroStars, 5, [1, 3]], [heroStars, 6, [1, 3]], [worn, 0, [4, 8, 12, 20, 32, 48]], [fine, 3, [1, 5, 10, 20]], [fine, 4, [1, 4, 8, 16, 30]],
];
achievements.forEach(([kind, id, steps], list) => steps.forEach((step, i) => {
  const [count, use] = kind === won ? [1, step] : [step, id], weight = i + (kind === heroLevel ? id / 15 : kind === heroStars ? id : 0);
  Mission.push({ MissionID: 5001 + 20 * list + i, Level: 1, ...asks(kind, count, use), Type: 2, SubType: kind, ChapterReward: '0', Reward: give([gems, 20 + 20 * Math.round(weight) + 15 * Math.max(0, Math.round(weight) - 3) ** 2], [gold, 500 * Math.round(1 + weight)]) });
}));

// ---- Dailies: each claimed is worth ten points, and eighty open the chest.
const dailies = [
  [battles, 1, [[biscuit, 1]]], [battles, 3, [[gold, 1000], [exp, 12]]], [battles, 5, [[gems, 20], [exp, 14]]], [battles, 7, [[gold, 1500], [exp, 16]]],
  [energy, 30, [[20002, 5], [exp, 12]]], [energy, 50, [[crystal, 3], [exp, 14]]], [energy, 70, [[gems, 20], [exp, 16]]],
  [summon, 1, [[gems, 20], [exp, 10]]], [summon, 2, [[essence, 5], [gold, 1000]]], [others, 4, [[gems, 10], [exp, 12]]], [others, 7, [[gems, 20], [gold, 2000]]],
];
Mission.push(...dailies.map(([kind, count, reward], i) => ({ MissionID: 9001 + i, Level: 1, ...asks(kind, count), Type: 3, SubType: kind, ChapterReward: '0', Reward: give(...reward) })));

// ---- The thread that leads a newcomer from one thing to the next.
const MissionLeader = guidance.map(([kind, count, id, before, after, reward], i) => {
  const { Name, UseNum, UseId } = asks(kind, count, id);
  return { id: i + 1, nextid: i + 1 < guidance.length ? i + 2 : 0, type: 1, showTip: Name, MissionType: kind, UseNum, UseId: String(UseId), story1: before, story2: after, Reward: give(...reward) };
});

// ---- The first seven days: seven tasks a day, ten points each.
const days = [
  [[won, 1, 5], [heroes, 3], [battles, 5], [heroLevel, 1, 5], [summon, 1], [energy, 50], [stars, 12]],
  [[won, 1, 10], [heroLevel, 2, 8], [techs, 2], [goldCopy, 1], [summon, 3], [ranks, 1], [stars, 24]],
  [[won, 1, 14], [heroes, 5], [goldCopy, 3], [techCopy, 1], [worn, 2], [heroLevel, 3, 12], [battles, 25]],
  [[won, 1, 18], [equipmentCopy, 1], [worn, 4], [training, 5], [techs, 5], [ranks, 3], [energy, 500]],
  [[won, 1, 22], [heroes, 7], [heroLevel, 3, 16], [fine, 2, 3], [training, 12], [summon, 10], [stars, 55]],
  [[won, 1, 26], [worn, 8], [techCopy, 6], [equipmentCopy, 4], [ranks, 5], [heroStars, 1, 2], [battles, 55]],
  [[won, 1, 30], [heroes, 9], [heroLevel, 3, 20], [training, 25], [fine, 1, 4], [summon, 20], [energy, 1000]],
];
const dayGifts = [[gold, 1000], [20002, 8], [gold, 2000], [20003, 4], [gems, 15], [crystal, 5], [gems, 15]];
const pointGifts = [[ticket, 1], [gems, 60], [stew, 1], [ticket, 2], [gems, 100], [11012, 1], [bigTicket, 5]];
const Qitask = [
  ...days.flatMap((tasks, day) => tasks.map(([kind, count, id], i) => {
    const [item, number] = dayGifts[i];
    return { Id: 100 * (day + 1) + i + 1, Day: day + 1, Type: kind, ...asks(kind, count, id), Reward: give([item, item === gems ? number : number * (1 + day / 2)]), Active: 10 };
  })),
  ...pointGifts.map((gift, i) => ({ Id: i + 1, Day: 0, Name: `${60 * (i + 1)}点`, UseNum: 60 * (i + 1), Reward: give(gift) })),
];

// ---- The battle pass: a free line and a better one, with a treat at every fifth step.
const steps = [[gold, 3000], [20002, 8], [crystal, 4], [essence, 10], [gems, 40]], better = [[gold, 10000], [20003, 10], [heartCrystal, 3], [15001, 3], [bigTicket, 2]];
const pass = (zlid, next, rows, every) => Array.from({ length: rows }, (_, i) => {
  const grown = ([item, count]) => [item, count * (1 + Math.floor(i / 15))];
  return { Id: zlid * 100 + i + 1, Zlid: zlid, Nextzlid: next, Exp: every * i, Ptreward: give(grown(steps[i % 5])), Gjreward: give(grown(better[i % 5])), Zxreward: i % 5 === 4 ? 1 : 0 };
});
// Who does all of them each day is through the short pass in five days, and through the monthly one in four weeks.
const passTasks = [[battles, 3, 20], [energy, 60, 20], [summon, 1, 20], [goldCopy, 1, 20], [techCopy, 1, 20], [equipmentCopy, 1, 20]];
// A hero may rise by many levels at once, and that counts once: more than one would ask for several heroes.
const more = [[19, 1, '在商店购买1次', 10], [21, 1, '英雄升级1次', 15], [20, 1, '附魔装备1次', 15]];
const Zhanlintask = [
  ...passTasks.map(([kind, count, Exp], i) => { const { Name, UseNum } = asks(kind, count); return { Id: i + 1, Type: 1, Subtype: kind, UseNum, Desc: Name, Reward: give([gold, 300]), Exp }; }),
  ...more.map(([Subtype, UseNum, Desc, Exp], i) => ({ Id: 11 + i, Type: 1, Subtype, UseNum, Desc, Reward: give([gold, 300]), Exp })),
  ...[1, 2, 4, 6].map((UseNum, i) => ({ Id: 101 + i, Type: 2, Subtype: 18, UseNum, Desc: `购买战令礼包${UseNum}次`, Reward: give([bigTicket, 1 + i]), Exp: 50 })),
];

export default { Mission, MissionLeader, Qitask, Zhanlin: [...pass(101, 102, 15, 50), ...pass(102, 101, 15, 50)], Zhanlintow: [...pass(201, 202, 45, 100), ...pass(202, 201, 45, 100)], Zhanlintask };
