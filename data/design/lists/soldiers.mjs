// The 24 kinds of soldiers that heroes lead, as rows of Creature. Kind k (1 to 8, see docs/world.md) has the ids
// 98 + 3k to 100 + 3k, from simple to strong: 101 to 103 infantry, 104 to 106 cavalry ... 122 to 124 beasts.
//   shape   its numbers, see battle.mjs; more: what it does otherwise than its shape
import { shapes, soldierStats, soldierTiers } from '../battle.mjs';

const soldiers = [
  { look: 'militia', name: '草叉民兵', shape: 'fighter', say: '打完还得回去收白菜。' },
  { look: 'swordsman', name: '巡夜剑士', shape: 'fighter', more: { Atk: 1.2, HP: 0.9 }, say: '灯亮着，我就醒着。' },
  { look: 'shieldman', name: '锅盖盾卫', shape: 'tank', say: '锅盖可以还，锅不行。' },

  { look: 'hobbyScout', name: '竹马哨骑', shape: 'rider', more: { Move: 1.1, HP: 0.85 }, say: '它不吃草，吃油漆。' },
  { look: 'lancer', name: '麦秆枪骑', shape: 'rider', say: '枪很轻，冲得很重。' },
  { look: 'teapotRider', name: '茶壶重骑', shape: 'rider', more: { HP: 1.4, Def: 1.7, Move: 0.85 }, say: '让一让，水开了！' },

  { look: 'bowman', name: '青林弓手', shape: 'archer', say: '箭是借树的，用完要还。' },
  { look: 'crossbowman', name: '量角弩手', shape: 'archer', more: { Range: 1.25, AtkCd: 1.25, Atk: 1.35 }, say: '三十七度，刚刚好。' },
  { look: 'gunner', name: '爆竹炮手', shape: 'archer', more: { Atk: 1.6, AtkCd: 1.5, HP: 1.2 }, say: '捂耳朵是礼貌。' },

  { look: 'pixie', name: '风筝小仙', shape: 'flyer', more: { Move: 1.1 }, say: '别放线，我自己会飞！' },
  { look: 'eagle', name: '信使鹰', shape: 'flyer', more: { Atk: 1.15 }, say: '只送信，不签收。' },
  { look: 'carpetRider', name: '飞毯剑客', shape: 'flyer', more: { HP: 1.4, Def: 1.3 }, say: '进门请脱鞋。' },

  { look: 'apprentice', name: '蜡烛学徒', shape: 'mage', say: '师父说，先别点自己。' },
  { look: 'inkMage', name: '霜笔法师', shape: 'mage', more: { Range: 1.15 }, say: '写错了就冻住它。' },
  { look: 'bookElder', name: '雷书长老', shape: 'mage', more: { Ap: 1.5, AtkCd: 1.4 }, say: '翻页的声音，就是雷。' },

  { look: 'nun', name: '铃铛修女', shape: 'healer', more: { Ap: 1.2 }, say: '叮。下一位。' },
  { look: 'druid', name: '药草婆婆', shape: 'healer', more: { HP: 1.3 }, say: '苦就对了。' },
  { look: 'choirboy', name: '月光唱诗班', shape: 'healer', more: { Ap: 1.5, Range: 1.1 }, say: '第二段我们忘词了，打吧。' },

  { look: 'imp', name: '墨点小鬼', shape: 'fighter', kind: 7, more: { HP: 0.85, Move: 1.15, AtkCd: 0.85 }, say: '弄脏一点才好玩！' },
  { look: 'ghost', name: '打盹幽灵', shape: 'proof', more: { Mdef: 0.3 }, say: '穿墙很累的。' },
  { look: 'hornGuard', name: '双角卫', shape: 'tank', kind: 7, more: { Atk: 1.3, Def: 0.8 }, say: '左角叫讲理，右角叫不听。' },

  { look: 'wolf', name: '青苔狼', shape: 'beast', more: { Move: 1.1 }, say: '嗷——（意思是开饭）' },
  { look: 'walkingPine', name: '走路的树', shape: 'tank', kind: 8, more: { Move: 0.9 }, say: '我去去就回，一百年。' },
  { look: 'mammoth', name: '绒毛象', shape: 'beast', more: { HP: 1.7, Def: 1.4, Move: 0.75, AtkCd: 1.3, Atk: 1.3 }, say: '我踩的都是自愿的。' },
];

export default soldiers.map(({ look, name, shape, more = {}, say, kind = shapes[shape].kind }, i) => {
  const tier = (i % 3) + 1, { ore, gold } = soldierTiers[tier - 1], stats = soldierStats(shape, tier);
  for (const [column, factor] of Object.entries(more)) stats[column] = Math.round(stats[column] * factor);
  const groundOnly = ['tank', 'rider'].includes(shape);
  const talents = [87000 + 10 * kind, ...(groundOnly ? [87110] : []), ...(stats.Ap > stats.Atk ? [87120] : []), ...(kind === 4 ? [87130] : [])];
  return {
    ID: 101 + i, Name: name, Camp: 10, Type: 2, Cost: gold ? `1:${ore},2:${gold}` : `1:${ore}`, Career: kind, SoldierLv: tier, Quality: tier + 1, Star: 1, Icon: look, Icon1: look, ...stats,
    AtkGoal: groundOnly ? 2 : 1, Talent: talents.join('|'), SplashTalk: say, Amplify1: 1, Amplify2: 1, Add: 10 * tier, FlyOrLand: kind === 4 ? 1 : 0, Skill: kind === 7 ? '87070+1' : '0',
  };
});
