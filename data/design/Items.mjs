// Everything that a player can own: what is written below, the heroes' fragments, and the equipment.
import { equipmentShare } from './curves.mjs';
import { fragmentOf } from './goods.mjs';
import { classes, equipment, gear, made, materials, slots } from './lists/equipment.mjs';
import heroes from './lists/heroes.mjs';

const material = 2, fragment = 3, consumable = 4, experience = 5;
const item = (ID, Name, Icon, Quality, Type2, Conditiontext, more) => ({ ID, Name, Conditiontext, Quality, Icon, Type: 1, Type2, Ids: '0', Effect: '0', Bagshow: 1, Overlap: 1, ...more });
const currency = { Bagshow: 0 };
const fixed = (Ids) => ({ Used: 1, Ids }), drop = (entries) => ({ Used: 2, Ids: entries.map((entry) => `1:${entry}`).join('|') });

const written = [
  item(11, '钻石', 'gem', 5, 0, '硬通货。摆棋人衣服上掉下来的，一共就这么多', currency),
  item(12, '金币', 'gold', 2, 0, '能买面包，也能买士兵的好心情', currency),
  item(13, '体力', 'energy', 3, 0, '出门要用。每5分钟回1点，躺着也回', currency),
  item(16, '账号经验', 'experience', 3, 0, '走过的路，都算数', currency),
  item(24, '科技点', 'techPoint', 3, 0, '学远征科技用。图纸看懂了才给一点', currency),
  item(21, '新手召唤券', 'ticket', 3, consumable, '普通召唤一次，抵20钻石'),
  item(22, '高级召唤券', 'ticketGold', 4, consumable, '高级召唤一次，抵50钻石。请字迹工整地写下名字'),

  item(10001, '能源水晶', 'crystalBlue', 3, material, '英雄升阶、转二阶职业用。握久了手心发麻'),
  item(10002, '神渝水晶', 'crystalPurple', 4, material, '三阶职业用。里面好像有人在搬家具'),
  item(10101, '灯油', 'lantern', 2, material, '升级灯堡的卡牌。省着点，天黑得早'),
  item(10102, '墨滴', 'potionPurple', 2, material, '升级墨渊的卡牌。洗不掉，别穿白的'),
  item(10103, '秤砣', 'gearWheel', 2, material, '升级金秤的卡牌。老钱说是足斤的'),
  item(10104, '星屑', 'crystalGold', 2, material, '升级星塔的卡牌。扫地时从灯下面扫出来的'),
  item(10105, '苔藓球', 'herb', 2, material, '升级青苔的卡牌。会自己长，只是很慢'),
  item(10201, '基础装备精华', 'essence', 1, material, '附魔用。分解装备得来，闻着像旧抽屉'),
  item(15001, '微光石', 'crystalGreen', 3, material, '中级附魔用。夜里刚好够找拖鞋'),
  item(15002, '星光石', 'crystalRed', 4, material, '高级附魔用。天上少了一颗，没人发现'),

  item(20001, '练习册', 'bookBlue', 1, experience, '英雄经验+50。最后几页没写完', { Effect: '50' }),
  item(20002, '错题本', 'bookGreen', 2, experience, '英雄经验+100。错得很有价值', { Effect: '100' }),
  item(20003, '老兵笔记', 'bookPurple', 3, experience, '英雄经验+250。页边画满了小人', { Effect: '250' }),
  item(20004, '摆棋人日记', 'bookGold', 4, experience, '英雄经验+500。字很大，还有拼音', { Effect: '500' }),

  item(11001, '记忆细砂', 'hourglass', 1, material, '附魔时锁定套装用。六星英雄多余的碎片分解得来，会小声念名字'),
  item(11002, '零钱袋', 'coinBag', 2, consumable, '打开得5000金币。数过了，一枚不少', fixed('12:5000')),
  item(11003, '鼓鼓钱袋', 'coinBag', 3, consumable, '打开得20000金币。提起来要用两只手', fixed('12:20000')),
  item(11004, '小圆饼干', 'cookie', 2, consumable, '吃掉得50点体力。掉了的渣归蚂蚁', fixed('13:50')),
  item(11005, '大份炖肉', 'meat', 3, consumable, '吃掉得120点体力。婆婆说不许剩', fixed('13:120')),
  item(11006, '战令经验', 'scroll', 3, 0, '战令升级用。盖着很多个红章', currency),
  item(11007, '补习书包', 'bookRed', 3, consumable, '打开得10本错题本和4本老兵笔记', fixed('20002:10|20003:4')),
  item(11008, '水晶口袋', 'crystalBlue', 3, consumable, '打开得10颗能源水晶。倒出来别踩到', fixed('10001:10')),
  item(11009, '卡牌杂货包', 'giftBox', 3, consumable, '打开得灯油、墨滴、秤砣、星屑、苔藓球各5份', fixed('10101:5|10102:5|10103:5|10104:5|10105:5')),
  item(11010, '新兵行李', 'chest', 2, consumable, '打开得5000金币、20本练习册和3颗能源水晶', fixed('12:5000|20001:20|10001:3')),
  item(11011, '床底小盒', 'chest', 2, consumable, '打开随机得一样：金币、书、水晶、装备精华，或者一张召唤券', drop(['12:3000:300', '20002:8:250', '10001:4:200', '10201:12:170', '21:1:80'])),
  item(11012, '阁楼大箱', 'chestOpen', 3, consumable, '打开随机得一样好东西。请先掸灰', drop(['12:12000:280', '20003:12:250', '10002:5:200', '15001:2:150', '22:1:120'])),
  item(11013, '双层糖罐', 'honey', 3, consumable, '打开随机得一整层：书和金币，或者水晶和精华',
    { Used: 4, Ids: '1:20003:4#1:12:5000#60|1:10001:6#1:10201:10#40' }),

  ...[3, 4, 5].map((quality, i) => item(11021 + i, `${['史诗', '传说', '神话'][i]}自选盒`, 'giftBox', quality, consumable, `从${['史诗', '传说', '神话'][i]}英雄里选一位，得10枚升星碎片`,
    { Used: 3, Ids: heroes.filter((hero) => hero.quality === quality).map((hero) => `1:${fragmentOf(hero.id)}:10`).join('|') })),
  // A surprise for every material: any slot and class, mostly of the middle qualities.
  ...materials.map(({ level, name }, step) => item(11031 + step, `${name}质装备箱`, 'chest', Math.min(5, 2 + Math.floor(step / 3)), consumable, `打开得一件${level}级装备，品质看手气`, { Used: 2, Usedlv: level,
    Ids: Object.values(classes).flatMap((type) => Object.values(slots).flatMap((slot) => [30, 45, 20, 5].map((weight, i) => `1:${equipment(step, type, slot, i + 1)}:1:${weight}`))).join('|') })),
];

const fragments = heroes.map(({ id, name, quality, look }) => item(fragmentOf(id), `${name}碎片`, `${look}_piece`, quality, fragment, `${name}升星用，得先召唤到本人。满六星后，多的在英雄页里每枚换5份记忆细砂`, { Ids: String(id), Effect: '11001:5' }));

const wornBy = { 1: '铠甲', 2: '皮甲', 3: '布衣' };
const pieces = gear.flatMap(({ step, type, slot, name, icon }) => [1, 2, 3, 4].map((quality) => ({
  ID: equipment(step, type, slot, quality), Name: made[quality] + name, Conditiontext: `${wornBy[type]}英雄可用，带${quality}条属性`, Quality: quality, Icon: icon, Type: 2, Type2: slot, Type3: type, Ids: '0', Effect: '0',
  Usedlv: materials[step].level, PowerLimit: '1|2|3|4|27|28', EquipSkill: '0', Fighting: Math.round(2000 * equipmentShare[quality - 1] * (1 + materials[step].level / 20)) })));

export default { Item: [...written, ...fragments, ...pieces] };
