// A run of the card battle: its years with their armies, coins and prices, laws, privileges and prophecies.
//
// How the numbers meet. One card is played a year, but farms, laws and coins make the squads grow ever faster: whoever
// plays well has about 50 units in year 6, 100 in year 12 and 250 in year 20. So the armies grow by more each year, and
// each stage makes their fighters stronger, as the player's cards rise at home. Played out by build/play-cards with
// sensible choices, the first stages are won nearly always, the last ones six or seven times in ten.
// Coins: 12 a year and 9 for a card sold. So one refresh a year, a card from the store every second, a law on credit.
import { runYears, stages } from './curves.mjs';
import { effects, say } from './lists/cardEffects.mjs';
import laws from './lists/laws.mjs';
import privileges from './lists/privileges.mjs';

const years = 30;
const nothing = 0, law = 1, store = 2, diplomacy = 3, expansion = 4, prophecy = 5, fulfilled = 6, rainbow = 8;
// What a year begins with. The prophecy of year 6 comes true in year 16.
const calendar = [nothing, law, expansion, store, law, prophecy, diplomacy, rainbow, law, expansion, store, law, diplomacy, rainbow, expansion, fulfilled, law, store, diplomacy, law,
  rainbow, expansion, store, law, diplomacy, law, store, rainbow, expansion, law, nothing];

const Scenety = Array.from({ length: years + 1 }, (_, i) => {
  const year = i + 1, own = Math.max(50, 110 - 10 * year); // how often an offered card is of the player's own people
  const third = Math.min(50, Math.max(0, 4 * (year - 9))), second = Math.min(50, Math.max(0, 7 * (year - 4)));
  return {
    Id: year, Wellen: year, Event: calendar[i], EasyMst: 10, NormalMst: Math.min(10, Math.floor(year / 2)), HardMst: Math.min(8, Math.floor(year / 4)),
    MstNum: Math.round(1 + 1.5 * i + 0.15 * i * i + 0.015 * i ** 3), Lv1PCT: 100 - second - third, Lv2PCT: second, Lv3PCT: third,
    CardProbability1: `${own}|${100 - own}`, CardProbability2: year < 5 ? '100|100|100' : year === 5 ? '100|50|100' : '50|50|50',
  };
});

// Stages raise the enemy as the player's cards and privileges grow.
const moods = ['微尘', '起尘', '扬尘', '浮尘', '沙尘', '尘暴', '尘夜', '无名'];
const Difficulty = Array.from({ length: stages }, (_, i) => {
  const road = (i / (stages - 1)) ** 0.8, round = (number) => Math.round(number * 100) / 100;
  return { ID: i + 11, DifficultyType: i + 1, Next: i + 1 < stages ? i + 12 : 0, Name: moods[Math.floor(i / 10)], HpUp: round(1.5 + 2.9 * road), ActUp: round(1.5 + 2.35 * road), Num: round(0.85 + 0.45 * road) };
});

const FightBat = [{
  Life: 3, Gold: 12, GoldAdd: 12, CordSell: 9, InitCord: 3, PickCord: 3, ReCost: 10, ReCostAdd: 10, CordNumNext: 2, EnemyNum: 3, ShopNum: 9, SellCost: 20, SellAdd: 5,
  ReShop: 15, Decree: 3, ReDecree: 10, RoundExp: '0', BuildExp: '0', Speed: 1, Range: 0.004,
}];

const Decree = laws.map(([Id, Name, Icon, Effct, text, Num = 0]) => ({ Id, Type: Id > 10000 ? 10 : Math.floor(Id / 1000), Name, Icon, Desc: say(text), Num, Effct }));

// Shorter runs end before a prophecy comes true.
const firstFulfilled = Array.from({ length: stages }, (_, i) => i + 1).find((stage) => runYears(stage) > calendar.indexOf(fulfilled) + 1);
const privilege = Object.entries(privileges).flatMap(([race, list]) => list.map(([SkillEffect, Name, icon, text], i) =>
  ({ Id: race * 100 + i + 1, Race: Number(race), Name, SkillEffect, Text: say(text.replace('{prophecy}', firstFulfilled)), Icon: `tq_${icon}` })));

const times = (id) => effects.find(({ SkillId }) => SkillId === id).Value / 100;
const Predict = [
  [10001, '祝福', 'blessing', 60011, '在预言之地放下的一切，十年后升{60011}级。'],
  [10002, '繁荣', 'prosperity', 60021, `如果此刻不到20枚金币，十年后再得它的${times(60021) - 1}倍。`],
  [10003, '婴儿潮', 'cradle', 60031, '预言之地上的部队，十年后多出两倍的人。'],
  [10004, '福祉', 'welfare', 60041, '十年后，预言之地上的部队生命翻倍。'],
  [10005, '征服', 'conquest', 60051, '十年后，预言之地上的一切攻击翻倍。'],
].map(([Id, Name, Icon, Effct, text]) => ({ Id, Name, Icon, Desc: say(text), Effct }));

export default { Scenety, Difficulty, FightBat, Decree, privilege, Predict };
