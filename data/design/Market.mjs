// What is sold: goods of the shop, packs for gems, and packs for money (which nobody has to buy: the game keeps no till).
import { gemGold, summonPrice } from './curves.mjs';
import { bigTicket, biscuit, crystal, essence, fragmentOf, gems, give, gold, heartCrystal, stew, techPoints, ticket } from './goods.mjs';
import heroes from './lists/heroes.mjs';

const cardGoods = 11009, peoples = [10101, 10102, 10103, 10104, 10105];

// ---- The shop. Goods that are drawn anew have a price a piece, in gems; in gold it follows,
// unless it is said.
const priced = (entries) => entries.map(([id, price, inGold = price * gemGold]) => `${id}:${inGold}:${price}`).join('|');
const fixed = 1, drawn = 3, free = 4, daily = 1, eachVisit = 4;
const normal = 1, crystals = 2, behindTheTechs = 3;
const fragmentPrice = [6, 10, 20];
const Shop = [
  { Type: normal, ShopType: free, Item: '11011', Num: '1', Money: '0', Limit: '1:2' },
  { Type: normal, ShopType: drawn, Item: priced([[20001, 1, 120], [20002, 2, 240], [20003, 5, 600]]), Num: '5:16', Money: '0', Limit: `${eachVisit}:2` },
  { Type: normal, ShopType: drawn, Item: priced([[crystal, 6], [essence, 3], ...peoples.map((id) => [id, 4]), [11001, 2]]), Num: '4:11', Money: '0', Limit: `${eachVisit}:2` },
  { Type: normal, ShopType: drawn, Item: priced(heroes.filter(({ quality }) => quality <= 3).map(({ id, quality }) => [fragmentOf(id), fragmentPrice[quality - 1]])), Num: '2:6', Money: '0', Limit: `${eachVisit}:1` },
  { Type: normal, ShopType: drawn, Item: priced([[15001, 30], [15002, 90], [heartCrystal, 25]]), Num: '1:4', Money: '0', Limit: `${eachVisit}:1` },
  { Type: normal, ShopType: fixed, Item: String(biscuit), Num: '1', Money: `${gems}:30`, Limit: `${daily}:2` },
  { Type: crystals, ShopType: free, Item: String(gems), Num: '10', Money: '0', Limit: '1:2' },
  { Type: crystals, ShopType: fixed, Item: String(gold), Num: String(100 * gemGold), Money: `${gems}:100`, Limit: '0' },
  { Type: crystals, ShopType: fixed, Item: String(gold), Num: String(550 * gemGold), Money: `${gems}:500`, Limit: '0' },
  // For points that have nothing left to teach. Two visits to the rebellious textbooks bring as many by then, and so are
  // worth as much as two to another copy.
  { Type: behindTheTechs, ShopType: fixed, Item: '15002', Num: '4', Money: `${techPoints}:20`, Limit: '0' },
].map((row, i) => ({ Id: i + 1, ...row }));

// ---- Packs of the first seven days, one to three of each.
const dayPacks = [
  ['开门红', [[bigTicket, 2], [20002, 20]], 100, 1], ['早餐篮', [[biscuit, 3], [gold, 5000]], 60, 2],
  ['书包', [[20003, 20], [gold, 10000]], 100, 2], ['升阶礼', [[crystal, 30], [gold, 10000]], 150, 1],
  ['金币山', [[gold, 40000], [20002, 10]], 200, 1], ['召唤礼', [[bigTicket, 5], [ticket, 5]], 250, 1],
  ['铁匠包', [[essence, 40], [15001, 3]], 120, 2], ['水晶桶', [[crystal, 40], [heartCrystal, 5]], 250, 1],
  ['画匠包', [[cardGoods, 3], [gold, 10000]], 180, 2], ['加餐', [[stew, 2], [biscuit, 2]], 100, 1],
  ['星光袋', [[15002, 2], [essence, 40]], 200, 1], ['补课班', [[20004, 20], [20003, 20]], 180, 2],
  ['满载而归', [[bigTicket, 12], [gold, 50000]], 800, 1], ['自选礼', [[11022, 1], [11021, 2]], 400, 2],
];
const Qipack = dayPacks.map(([Name, reward, price, Num], i) => ({ Id: 10 * (Math.floor(i / 2) + 1) + (i % 2) + 1, Day: Math.floor(i / 2) + 1, Name, Reward: give(...reward), Money: `${gems}:${price}`, Num }));

// ---- Packs for money; prices in hundredths.
const pack = (Id, Type, yuan, Name, Reward1, more) => ({ Id, Openshow: 1, Type, Ltype: 0, Money: yuan * 100, Association: '0', Condition: '0', Img: 'giftBox', Name, Reward1: give(...Reward1), Hero1: '0', Reward2: '0', Hero2: '0', Reward3: '0', Hero3: '0', Present: '0', Limit: '0', Count: 1, ...more });
const monthCard = 4, fund = 5, first = 7, battlePass = 10, passGift = 11, privilege = 21;
const limited = { level: 8, summon: 12, energy: 13, tower: 14, stage: 15, training: 16 };
const threeDays = (tier, ...days) => ({ Association: String(tier), ...Object.fromEntries(days.map((day, i) => [`Reward${i + 2}`, give(...day)])) });
const Pay = [
  ...[6, 30, 68, 128, 328, 648].map((yuan, i) => pack(i + 1, 1, yuan, `${yuan * 10}钻石`, [[gems, yuan * 10]], { Img: 'gem', Count: yuan * 10 })),
  pack(11, first, 6, '见面礼', [[11022, 1], [gold, 20000]], threeDays(1, [[bigTicket, 3]], [[20003, 30]])),
  pack(12, first, 30, '老友礼', [[11023, 1], [gold, 50000]], threeDays(2, [[bigTicket, 10]], [[heartCrystal, 20]])),
  pack(13, first, 98, '摆棋人的抽屉', [[11023, 3], [gold, 100000]], threeDays(3, [[bigTicket, 30]], [[15002, 10], [heartCrystal, 40]])),
  pack(21, fund, 68, '成长存钱罐', [[gems, 680]], { Association: '1' }), pack(22, fund, 98, '远行存钱罐', [[gems, 980]], { Association: '2' }), pack(23, fund, 128, '高塔存钱罐', [[gems, 1280]], { Association: '3' }),
  pack(31, limited.level, 6, '长高了', [[bigTicket, 3], [20003, 20], [gold, 20000]], { Time: 7200 }), pack(32, limited.summon, 12, '再喊一声', [[bigTicket, 10], [11021, 1]], { Time: 7200 }),
  pack(33, limited.energy, 6, '肚子饿了', [[stew, 3], [biscuit, 4]], { Time: 7200 }), pack(34, limited.tower, 12, '塔下补给', [[heartCrystal, 15], [15001, 5]], { Time: 7200 }),
  pack(35, limited.stage, 6, '差一点点', [[crystal, 40], [20003, 20]], { Time: 7200 }), pack(36, limited.training, 12, '操场赞助', [[gold, 100000], [20003, 20]], { Time: 7200 }),
  pack(44, battlePass, 68, '高级战令', [[gems, 680]]), pack(45, passGift, 6, '战令小礼', [[11006, 100], [bigTicket, 1]]), pack(46, passGift, 30, '战令大礼', [[11006, 300], [bigTicket, 6]]),
  pack(73, battlePass, 128, '月度高级战令', [[gems, 1280]]), pack(97, monthCard, 30, '月卡', [[gems, 100], [biscuit, 1]], { Association: '1', Img: 'letter', Time: 30 }), pack(98, monthCard, 68, '豪华月卡', [[gems, 200], [stew, 1]], { Association: '2', Img: 'letter', Time: 30 }),
  pack(99, privilege, 30, '免打扰特权', [[gems, 300], [bigTicket, 3]], { Img: 'bell' }),
];

// ---- Money boxes that open with the account's level, the stage won and the floor of the tower.
const boxes = [[10, 15, 20, 25, 30, 35, 40, 50, 60, 70], [10, 20, 30, 40, 50, 60, 70, 79], [10, 20, 30, 50, 70, 100, 130, 160]];
const Jijin = boxes.flatMap((steps, box) => steps.map((Condition, i) => (
  { Id: 100 * (box + 1) + i + 1, Jjtype: box + 1, Condition, Mfreward: give([gold, 5000 * (i + 1)]), Zxreward: give([gems, 100 + 40 * i]), Zzreward: give([bigTicket, 1 + i]) })));
const Fundation = [1, 2, 3].flatMap((Type) => [15, 30, 45].map((Level, i) => ({ Id: 10 * Type + i + 1, Type, Level, lv0: give([gold, 10000 * (i + 1)]), lv45: 200 * (i + 1), lv128: 500 * (i + 1) })));

// What was ever spent brings a present too, and a troop or a book of skills.
const RmbAward = [[10, 100, '4:7007:10'], [50, 300, '3:82160:1'], [100, 600, '4:7023:10'], [200, 1000, '3:82560:1'], [500, 2500, '4:7030:20'], [1000, 5000, '3:82860:1']]
  .map(([Need, count, Troop], i) => ({ Id: i + 1, Need, Give: give([gems, count]), Troop }));

// ---- Helping hands, free or for gems. None for money: nobody could take it, and those after it neither.
const hands = [
  [[biscuit, 1], [gold, 3000]], [[20002, 10], [gold, 3000]], [[ticket, 2], [20002, 10]], [200, [bigTicket, 4], [gold, 10000]], [[crystal, 8], [gold, 5000]], [[20003, 8], [essence, 10]], [[bigTicket, 1], [gold, 8000]],
  [400, [bigTicket, 10], [11021, 1]], [[heartCrystal, 5], [gold, 10000]], [[11021, 1], [bigTicket, 2]],
];
const Zlpack = hands.map((hand, i) => {
  const row = { Id: i + 1, Nextpack: i + 1 < hands.length ? i + 2 : 0, Num: 1 };
  const [price, ...packed] = typeof hand[0] === 'number' ? hand : [0, ...hand];
  return { ...row, Type: price ? 2 : 3, Reward: give(...packed), Money: price ? `${gems}:${price}` : '0' };
});

// ---- Codes. Two of them are hidden in the announcements.
const codes = 'QIYUAN01 WAKEUP88 DUSTGONE 7BUTTONS TEAPOT12 LAMPOIL5 INKSPOT8 MOSSBALL BRASSKEY STARDUST SOCKLOST PAWNKING OPENLIDS FOLDMAZE NAMETAG9 BISCUIT3 BEDTIME0 STARLAMP RATEHERO SISTERS2'.split(' ');
const Exchangecode = codes.map((Maid, i) => ({ Id: i + 1, type: i === 18 ? 1 : i === 19 ? 2 : 0, Use: 0, Matype: 0, Maid, Reward: give([gems, i % 4 === 0 ? 2 * summonPrice : 50], [gold, 5000]) }));

export default { Shop, Qipack, Pay, Jijin, Fundation, RmbAward, Zlpack, Exchangecode };
