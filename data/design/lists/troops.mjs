// The mercenary troops and their higher forms, as rows of Creature: 5001 to 5008 and 7001 to 7030, each with +100 from
// level 4 and +200 from level 7.
//   camp     11 灯堡 12 青林 13 兽栏 14 霜格 15 墨渊 16 旧影
//   quality  2 to 4, the tier of the camp that hires them; rare: three in a hundred
//   names    of the three forms; look: their character in art/characters.mjs, the higher forms with A and AA
//   leader   how much leadership one figure takes: few strong ones or many small ones
//   skills   one a form; a higher form keeps those before it, better learnt
import { shapes, soldierStats, soldierTiers, stats } from '../battle.mjs';
import { fieldSkills } from './fieldSkills.mjs';

const human = 11, woods = 12, beast = 13, ice = 14, demon = 15, old = 16, rare = true;

const troops = [
  { id: 5001, camp: human, quality: 2, look: 'broomGuard', names: ['扫帚兵', '长柄扫帚兵', '扫街统领'], shape: 'fighter', leader: 15, say: '尘？那是我的专业。', skills: [84310, 84320, 84390] },
  { id: 5002, camp: human, quality: 2, look: 'baker', names: ['面包师傅', '法棍剑士', '烤炉骑士'], shape: 'tank', leader: 25, say: '昨天的法棍，今天的剑。', skills: [84340, 84320, 86300] },
  { id: 5003, camp: woods, quality: 2, look: 'acornBoy', names: ['橡果小子', '橡果神射', '橡果炮兵'], shape: 'archer', leader: 15, say: '留一颗种，剩下全打。', skills: [84380, 84360, 86270] },
  { id: 5004, camp: human, quality: 2, look: 'lampKid', names: ['提灯少年', '提灯卫士', '长明灯卫'], shape: 'fighter', leader: 15, say: '我负责照亮，也负责打。', skills: [84330, 84310, 84420] },
  { id: 5005, camp: beast, quality: 2, look: 'hamsterRider', names: ['仓鼠骑兵', '滚轮骑兵', '滚轮风暴'], shape: 'rider', leader: 20, say: '跑了一整夜，还在原地！', skills: [84330, 86160, 84380] },
  { id: 5006, camp: ice, quality: 2, look: 'snowballer', names: ['雪球娃娃', '雪球大王', '雪仗元帅'], shape: 'archer', leader: 20, say: '里面没有石头。真的。', skills: [86210, 84360, 84310] },
  { id: 5007, camp: demon, quality: 2, look: 'inkBottle', names: ['墨瓶小鬼', '满瓶大鬼', '打翻的魔王'], shape: 'proof', leader: 20, say: '别晃我，会洒！', skills: [86200, 84350, 86310] },
  { id: 5008, camp: old, quality: 2, rare, look: 'sockPuppet', names: ['单只袜子', '袜子剑客', '成双的传说'], shape: 'fighter', leader: 20, say: '你见过另一只吗？', skills: [84310, 86360, 84420] },

  { id: 7001, camp: human, quality: 2, rare, look: 'kettleDrummer', names: ['锅鼓手', '战鼓手', '万锅齐鸣'], shape: 'healer', leader: 25, say: '咚！饭好了！不，是开打了！', skills: [86290, 84360, 86230] },
  { id: 7002, camp: woods, quality: 2, look: 'beetleKnight', names: ['甲虫侍从', '甲虫骑士', '金龟子爵'], shape: 'tank', leader: 25, say: '翻过来就起不来，请扶一下。', skills: [86170, 84320, 84400] },
  { id: 7003, camp: beast, quality: 2, look: 'chickSquad', names: ['排队小鸡', '列队大鸡', '小鸡方阵'], shape: 'swarm', leader: 8, say: '一、二、三，叽！', skills: [84330, 84310, 86290] },
  { id: 7004, camp: ice, quality: 2, look: 'iceCarver', names: ['凿冰学徒', '凿冰匠', '冰宫总匠'], shape: 'fighter', leader: 18, say: '这里还缺一个鼻子。', skills: [84380, 86270, 84410] },
  { id: 7005, camp: demon, quality: 2, look: 'matchImp', names: ['火柴小鬼', '火柴大鬼', '整盒火柴'], shape: 'mage', leader: 20, say: '我只能闪亮一次，一次一次地。', skills: [86250, 84360, 84420] },
  { id: 7006, camp: old, quality: 2, look: 'lostButton', names: ['掉了的纽扣', '四眼纽扣', '金纽扣'], shape: 'swarm', leader: 8, say: '我曾经扣住一件大衣。', skills: [84320, 86160, 84400] },

  { id: 7007, camp: human, quality: 3, look: 'thimbleGuard', names: ['顶针卫兵', '顶针队长', '顶针将军'], shape: 'tank', leader: 30, say: '针都扎不进来。', skills: [84320, 86180, 86300] },
  { id: 7008, camp: human, quality: 3, look: 'kitePilot', names: ['纸鸢飞手', '双线飞手', '无线飞将'], shape: 'flyer', leader: 25, say: '风往哪吹，我就说要去哪。', skills: [84330, 86160, 84410] },
  { id: 7009, camp: human, quality: 3, rare, look: 'cannonSister', names: ['爆米花炮姐', '双筒炮姐', '全城加餐'], shape: 'siege', leader: 40, say: '甜的咸的？都是烫的！', skills: [86250, 84380, 84410] },
  { id: 7010, camp: woods, quality: 3, look: 'mossArcher', names: ['苔衣猎手', '苔衣游侠', '青苔之眼'], shape: 'archer', leader: 25, say: '嘘，我是一块石头。', skills: [84380, 86270, 86150] },
  { id: 7011, camp: woods, quality: 3, look: 'bellFlower', names: ['铃兰姑娘', '铃兰祭司', '花海合唱'], shape: 'healer', leader: 25, say: '闻一闻，就不疼了。', skills: [86230, 84370, 86240] },
  { id: 7012, camp: woods, quality: 3, rare, look: 'stagLord', names: ['挂衣鹿', '多杈鹿', '满墙鹿王'], shape: 'rider', leader: 40, say: '请不要再往我角上挂帽子。', skills: [84330, 86340, 84420] },
  { id: 7013, camp: beast, quality: 3, look: 'goatMonk', names: ['顶牛山羊', '顶墙山羊', '顶天山羊'], shape: 'beast', leader: 25, say: '我没有脾气，只有头。', skills: [84310, 86360, 86300] },
  { id: 7014, camp: beast, quality: 3, look: 'parrotTrio', names: ['学舌鹦鹉', '顶嘴鹦鹉', '骂街鹦鹉'], shape: 'flyer', leader: 20, say: '学舌！学舌！你才学舌！', skills: [86290, 84330, 86220] },
  { id: 7015, camp: ice, quality: 3, look: 'sledDog', names: ['雪橇犬', '领头犬', '极光犬王'], shape: 'beast', leader: 25, say: '往前跑，别问终点。', skills: [84330, 86210, 86290] },
  { id: 7016, camp: ice, quality: 3, look: 'sugarMage', names: ['糖霜术士', '糖霜法师', '甜到结冰'], shape: 'mage', leader: 25, say: '凉的东西少吃，打人可以。', skills: [86210, 84350, 84360] },
  { id: 7017, camp: ice, quality: 3, rare, look: 'snowmanGuard', names: ['雪人门卫', '雪人近卫', '不化将军'], shape: 'tank', leader: 45, say: '夏天再说。', skills: [84320, 86240, 86210] },
  { id: 7018, camp: demon, quality: 3, look: 'paperTiger', names: ['纸老虎', '硬纸老虎', '铁皮老虎'], shape: 'beast', leader: 25, say: '谁说我是纸的？……厚纸！', skills: [84310, 84340, 86350] },
  { id: 7019, camp: demon, quality: 3, look: 'blotWitch', names: ['墨渍女巫', '泼墨女巫', '满纸荒唐'], shape: 'mage', leader: 25, say: '不是弄脏，是写意。', skills: [82750, 84360, 86330] },
  { id: 7020, camp: old, quality: 3, look: 'clockGhost', names: ['停摆的钟', '倒走的钟', '十三点整'], shape: 'proof', leader: 30, say: '我一天准两次，比你强。', skills: [84350, 86260, 86320] },
  { id: 7021, camp: old, quality: 3, look: 'oldPhoto', names: ['旧相片', '会动的相片', '全家福'], shape: 'healer', leader: 25, say: '笑一个，你上次笑是哪年？', skills: [84370, 86230, 86320] },

  { id: 7022, camp: human, quality: 4, look: 'lampKnight', names: ['守灯骑士', '巡灯骑士', '灯火元帅'], shape: 'rider', leader: 40, say: '灯灭之前，我不下马。', skills: [84380, 84320, 84420] },
  { id: 7023, camp: human, quality: 4, rare, look: 'toyTrain', names: ['小火车头', '双头火车', '正点专列'], shape: 'siege', leader: 60, say: '呜——请在黄线外挨打。', skills: [86260, 86340, 84410] },
  { id: 7024, camp: woods, quality: 4, look: 'pineArcher', names: ['松针射手', '松塔射手', '整座松林'], shape: 'archer', leader: 35, say: '扎手吧？扎手就对了。', skills: [86180, 86270, 84410] },
  { id: 7025, camp: beast, quality: 4, look: 'rhinoTank', names: ['皮沙发犀牛', '三人座犀牛', '整套犀牛'], shape: 'tank', leader: 55, say: '坐我一下，赔我十下。', skills: [84340, 86340, 86300] },
  { id: 7026, camp: beast, quality: 4, rare, look: 'phoenixChick', names: ['小鸡毛掸子', '火鸡毛掸子', '凤凰毛掸子'], shape: 'flyer', leader: 45, say: '掸一掸，重新做鸟。', skills: [86250, 86240, 86300] },
  { id: 7027, camp: ice, quality: 4, look: 'fridgeGolem', names: ['冰盒巨人', '冷冻巨人', '速冻巨像'], shape: 'siege', leader: 55, say: '关门！冷气跑了！', skills: [86210, 84320, 86340] },
  { id: 7028, camp: demon, quality: 4, look: 'contractDevil', names: ['条款小魔', '附录大魔', '最终解释魔'], shape: 'proof', leader: 40, say: '请看背面第四十七条。', skills: [86310, 86190, 86330] },
  { id: 7029, camp: old, quality: 4, look: 'emptyArmour', names: ['空盔甲', '更空的盔甲', '空城之主'], shape: 'tank', leader: 45, say: '里面没人，请进。', skills: [84400, 86190, 86310] },
  { id: 7030, camp: old, quality: 4, rare, look: 'musicBox', names: ['八音盒舞者', '不停的舞者', '最后一支舞'], shape: 'mage', leader: 45, say: '上三圈发条，我为你跳到天亮。', skills: [86220, 86260, 86320] },
];

// Skills that hit by magic.
const spells = new Set(fieldSkills.filter(({ use }) => use.magic).map(({ id }) => id));
const magicOfSteel = 0.7;                 // of his attack, so that it stays a fighter's

const common = 2, seldom = 4;             // `LockLv`: how they are drawn
const formWorth = [1, 1.5, 2.2], growth = 0.08; // of the form's numbers, for each level

export default troops.flatMap(({ id, camp, quality, rare: isRare, look, names, shape, leader, say, skills }) => names.map((name, form) => {
  // Whoever takes more leadership is worth more, a little beyond his share when he is rare.
  const share = (leader / 18) * (0.8 + 0.1 * quality), worth = share * (isRare ? 1.15 : 1) * formWorth[form], row = soldierStats(shape, 1);
  for (const stat of stats) {
    if (stat !== 'Dex') row[stat] = Math.round(row[stat] * worth);
    row[`Up${stat}`] = Math.round(row[stat] * growth * 10) / 10;
  }
  // Who strikes with steel has no magic power, unless he casts with it.
  const known = skills.slice(0, form + 1);
  if (row.Ap <= row.Atk) {
    const share = known.some((skill) => spells.has(skill)) ? magicOfSteel : 0;
    row.Ap = Math.round(row.Atk * share);
    row.UpAp = Math.round(row.UpAtk * share * 10) / 10;
  }
  // Higher forms ask for higher pay; each level within a form comes free.
  const ore = 5 * Math.round(soldierTiers[0].ore * share * formWorth[form] / 5);
  const kind = shapes[shape].kind, icon = look + ['', 'A', 'AA'][form];
  return {
    ID: id + 100 * form, Name: name, Camp: camp, Type: 3, Cost: `1:${ore}`, Career: kind, SoldierLv: form + 1, Quality: quality, Star: form + 1, Icon: icon, Icon1: icon, ...row,
    AtkGoal: 1, Talent: '0', SplashTalk: say, Amplify1: 1, Amplify2: 1, Add: 10 * quality * (form + 1), FlyOrLand: kind === 4 ? 1 : 0, LockLv: form > 0 ? 0 : isRare ? seldom : common, Leader: leader,
    Skill: known.map((skill, i) => `${skill}+${form + 1 - i}`).join('|'),
  };
}));
