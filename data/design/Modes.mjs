// The ways to play beside the main line: copies, the endless tower, raids on bosses, the arena, and the training ground.
import { goodSum, heroBase, heroGrowth, stageHeroExp, stageLevel, stages } from './curves.mjs';
import { bigTicket, crystal, gems, give, gold, heartCrystal, techPoints } from './goods.mjs';
import { copies, copySteps } from './lists/copies.mjs';
import heroes from './lists/heroes.mjs';
import { winds } from './lists/fieldSkills.mjs';
import { otherMonsters } from './lists/monsters.mjs';
import { equipmentBox } from './Maze.mjs';
import skills from './Skills.mjs';

const heroExp = [20001, 20002, 20003, 20004];

// What a copy gives, by difficulty from 0: what is certain, then what one may be lucky with. Each day of the week one
// thing is doubled, so that it matters when one comes; at the weekend everything is.
const certainly = 1000, always = '0';
const gifts = {
  1: (d, stage) => [[certainly, [[gold, Math.round(1.3 * goodSum(stage))]]], [certainly, [[heroExp[Math.min(3, Math.floor(d / 2))], 3 + d]]], [250, [[gems, 10], [bigTicket, 1]]]],
  2: (d, stage) => [[certainly, [[techPoints, 2 + Math.floor(d / 2)]]], [certainly, [[gold, Math.round(goodSum(stage) / 3)]]], [400, [[techPoints, 1 + Math.floor(d / 3)], [gems, 10]]]],
  3: (d, stage) => [[certainly, [[crystal, 3 + d]]], [d < 3 ? 300 : certainly, [[heartCrystal, 1 + Math.floor(d / 2)]]], [certainly, [[equipmentBox(stageLevel(stage)), 1], [10201, 3 + d]]]],
};
const doubled = [[0], [1], [2], [0], [1], [0, 1, 2], [0, 1, 2]]; // Monday to Sunday

const Dungeon = [], Dungeondrop = [];
for (const { type, id, name, energy, unlock } of copies) {
  copySteps.forEach(({ level, stage }, d) => {
    const drops = gifts[type](d, stage), first = (id + d) * 10, week = {};
    drops.forEach(([Probability, list], i) => Dungeondrop.push({ Id: first + i, Probability, Reward: list.map(([item, count], place) => `1:${item}:${count}:${place === 0 ? 700 : 300}`).join('|') }));
    doubled.forEach((twice, day) => {
      week[`Reward${day + 1}`] = drops.map((_, i) => `${first + i}:${twice.includes(i) ? 2 : 1}`).join('|');
      // The doubled things are shown first.
      week[`Rewardshow${day + 1}`] = [...new Set([...twice, 0, 1, 2].flatMap((i) => drops[i][1].map(([item]) => item)))].join('|');
    });
    Dungeon.push({ Id: id + d, type, Name: name, Difficulty: d + 1, Map: String(id + d), Unlock: unlock, Unlocklv: level, Level: level, Consume: energy, Opentime: always, Opentimedesc: '全天开放', Wave: 1, Wavemonster: '0', Factor: '0', ...week });
  });
}

// The endless tower: three winds a day, and a reward every fifth wave.
const buffOf = new Map(skills.Skills.map((row) => [row.ID, row]));
const Boundless = winds.flatMap((list, pool) => list.map(({ id, name }, i) => ({ Id: 10 * (pool + 1) + i + 1, Type: pool + 1, Att: buffOf.get(id).Buffandid, Desc: `${name}，怪物${buffOf.get(id).Detail}` })));
const towerGifts = [(n) => [gems, 10 + 5 * n], (n) => [gold, 1500 * (n + 1)], (n) => [crystal, 4 + n], (n) => [bigTicket, 1 + Math.floor(n / 16)]];
const Boundlesspack = Array.from({ length: 40 }, (_, n) => ({ Id: n + 1, Wave: 5 * (n + 1), Reward: give(towerGifts[n % 4](n)) }));

// Raids: three bosses of six stages, each three times as hard to wear down as the one before.
const raidMaps = ['桌底', '书架', '窗台'], raidStages = ['试一试', '有点疼', '认真了', '不好惹', '别回头', '传说级'];
const Xboss = otherMonsters.raids.flatMap(({ name, look }, boss) => raidStages.map((stage, i) => {
  const Id = 6 * boss + i + 1;
  return { Id, Nextid: i < 5 ? Id + 1 : 0, Type: boss + 1, Nexttype: ((boss + 1) % 3) + 1, Mpaid: 0, Name: `${raidMaps[boss]}·${stage}`, Bossname: name, Skeleton: look, Icon: look, Hp: 20000 * 3 ** i, Opentime: '0', Time: 180, Level: String(10 + 10 * i), Jf: 1 + i, Kill: 500 * (i + 1), Att1: '0', Att2: '0', Att3: '0' };
}));
const rankGifts = [['1:1', 300, 5], ['2:2', 220, 4], ['3:3', 180, 3], ['4:10', 140, 2], ['11:50', 100, 2], ['51:200', 70, 1], ['201:1000', 40, 1]];
const scoreGifts = [500, 1500, 4000, 9000, 18000, 32000, 50000, 80000];
const Xbossreward = [
  ...rankGifts.map(([Rank, count, tickets], i) => ({ Id: i + 1, Type: 1, Rank, Reward: give([gems, count], [bigTicket, tickets], [gold, count * 100]) })),
  ...scoreGifts.map((score, i) => ({ Id: 101 + i, Type: 2, Rank: String(score), Reward: give([gems, 15 + 5 * i], [i < 4 ? crystal : heartCrystal, 3 + i]) })),
];

// The arena. Robots: what a hero of theirs is worth for each of its levels, and their score beside the player's.
const robots = [['纸糊的', 0.8, '60:90'], ['木头的', 1, '90:115'], ['铁打的', 1.25, '115:145'], ['玩家', 1.05, '90:120']];
const byQuality = (from, to) => heroes.filter(({ quality }) => quality >= from && quality <= to).map(({ id }) => id).join('|');
const Robot = robots.map(([, strength, Points], i) => {
  const own = Object.fromEntries(Object.entries(heroBase).map(([stat, value]) => [stat, Math.round(value * (heroGrowth + 0.03) * strength * 100) / 100]));
  return { Id: i + 1, Hero1: byQuality(1 + i % 3, 3 + i % 3), Hero2: byQuality(1, 3), Hero3: byQuality(1, 2 + i % 3), Points, ...own };
});
const arenaTitles = [['1:1', '棋圣', 200, 3], ['2:2', '国手', 150, 2], ['3:3', '名手', 120, 2], ['4:10', '第4-10名', 90, 1], ['11:50', '第11-50名', 70, 1], ['51:100', '第51-100名', 50, 0], ['101:500', '第101-500名', 35, 0], ['501:2000', '第501-2000名', 20, 0], ['2001:99999', '2000名以后', 10, 0]];
const Rankreward = arenaTitles.map(([Rank, Title, count, tickets], i) => ({ Id: i + 1, Rank, Title, Reward: give([gems, count], [gold, count * 80], [bigTicket, tickets]) }));

// The training ground, for each stage that a player may have reached, and a good way beyond.
// Equipment comes in steps of ten levels, the last that players of the stage can wear.
const equipmentLevel = (stage) => Math.max(1, 10 * Math.floor((stageLevel(stage) * 4) / 3 / 10));
const XunLianChang = Array.from({ length: 200 }, (_, i) => {
  const PveId = i + 1, stage = Math.min(Math.max(PveId - 10, 1), stages);
  return { PveId, Money: Math.round(goodSum(stage) / 10), ExpReward: Math.round(stageHeroExp(stage) / 10), Gem: stage % 10 === 0 ? 1 : 0, EquipLevel: equipmentLevel(stage) };
});

export default { Dungeon, Dungeondrop, Boundless, Boundlesspack, Xboss, Xbossreward, Robot, Rankreward, XunLianChang };
