// The five kings and what grows between their runs: levels, the chests that cards and heroes are drawn from, techs.
import { kingExp, techGold } from './curves.mjs';
import Cards from './Cards.mjs';
import Creatures from './Creatures.mjs';

const first = Cards.Card.filter(({ Lv }) => Lv === 1), ids = (cards) => cards.map(({ Id }) => Id).join('|');

// A king comes when the stage before his number is won: the first week brings three, the first month all five.
const names = ['白昼王 阿澄', '墨后 乌拉', '秤王 老钱', '塔主 璃月', '苔翁 慢慢', '守边的石像', '远方的旅人', '没睡醒的龙'];
const looks = ['king1', 'king2', 'king3', 'king4', 'king5', 'kingGuard', 'kingFar', 'kingDragon'], unlock = [0, 15, 24, 34, 45, 0, 0, 0];
const King = names.map((Name, i) => {
  const race = i + 1, own = first.filter(({ Race }) => Race === race), open = race <= 5 ? 1 : 0;
  // He starts with his people's cards but for the rarest one: a common guest keeps its place until a chest holds it. Any
  // card but another's castle may take a place.
  const rarest = own.filter(({ Type }) => Type !== 1).reduce((best, card) => (card.Qua > best.Qua ? card : best), { Qua: 0 });
  const guest = first.find(({ Race, Type, Qua }) => Race !== race && Type === 2 && Qua === 1), deck = own.map((card) => (card === rarest ? guest : card));
  const guests = first.filter(({ Race, Type }) => Race !== race && Type !== 1);
  return { Id: race, Type: race, Sort: race, Toggle: open, Name, Icon: looks[i], Icon1: looks[i], Skeleton: looks[i], Unlock: unlock[i], Card1: ids(deck), Card2: open ? ids([...own, ...guests]) : '' };
});

// Chests. The first draws soon complete a newcomer's team, and in his first days no ten come without a hero: chance
// brings few of them then. After the first week about every 20th from the senior chest is one. Gems and tickets together
// bring about thirteen heroes in that week. The limited chest costs what the normal one does, takes no tickets and holds nothing
// of quality 1. Tier 2 are the heroes: who drew none for long is sure of one, and at first each level has others, or they
// would mostly be those that he knows already.
const levels = 10, generousLevels = 2, firstDays = 4, firstWeek = 8;
const cardsPerHero = (type, level) => (level <= generousLevels ? 6 * level : type === 2 && level > firstWeek ? 28 : 60);
const chances = {
  1: (level) => [50 - 2 * level, 30, 14 + level, 5, 1].map((share, i) => share + (i === 3 ? Math.floor(level / 2) : i === 4 ? Math.ceil(level / 2) : 0)),
  2: (level) => [26 - 2 * level, 32, 28 + level, 11, 3].map((share, i) => share + (i === 3 ? Math.floor(level / 2) : i === 4 ? Math.ceil(level / 2) : 0)),
  3: (level) => [0, 30 - level, 42, 22, 6].map((share, i) => share + (i === 3 ? Math.floor(level / 2) : i === 4 ? Math.ceil(level / 2) : 0)),
};
const certain = (type, level) => (level <= firstDays ? 10 : type === 1 ? 60 : 30);
const heroes = Creatures.Creature.filter(({ Type }) => Type === 1);
const sureQualities = (level) => [[4], [4], [3], [5]][level - 1] ?? [4, 5];

function pool(type, level, quality) {
  const people = heroes.filter(({ Quality }) => Quality === quality).map(({ ID }) => ID), cards = first.filter(({ Qua }) => Qua === quality).map(({ Id }) => Id);
  const times = people.length && cards.length ? Math.max(1, Math.round((people.length * (cardsPerHero(type, level) - 1)) / cards.length)) : 1;
  return [...people.map((id) => `2:${id}`), ...Array(times).fill(cards).flat().map((id) => `1:${id}`)].join('|');
}
const GachaPool = [1, 2, 3].flatMap((Type) => Array.from({ length: levels }, (_, i) => {
  const Level = i + 1, pools = [1, 2, 3, 4, 5].map((quality) => pool(Type, Level, quality));
  return { Id: Type * 100 + Level, Type, Level, Exp: 100 * Level, Probability: chances[Type](Level).map((share, quality) => `${quality + 1}:${share}`).join('|'), Num: certain(Type, Level),
    ...Object.fromEntries(pools.map((text, quality) => [`Pool${quality + 1}`, text])), Pool6: heroes.filter(({ Quality }) => sureQualities(Level).includes(Quality)).map(({ ID }) => `2:${ID}`).join('|') };
}));

// Techs of the kings: life, attack and armour for all heroes, half a percent a level. All three must keep step.
const techs = [['31', '全体英雄生命'], ['32', '全体英雄攻击'], ['33', '全体英雄物防']], techLevels = 30;
const Nktechnology = techs.flatMap(([stat, desc], t) => Array.from({ length: techLevels + 1 }, (_, level) => ({
  Id: (t + 1) * 100 + level, type: t + 1, level, common: level < techLevels ? `12:${techGold(level)}` : '0', unlock: level > 0 && level % 5 === 0 ? 3 * level : 0, goal: level,
  Att: `${stat}:${5 * level}`, desc: `${desc}+${level / 2}%`,
})));

// A present at every third level of the three together; each tenth is a bigger one.
const presents = ['1:12:%d00', '1:11009:2', '1:11:%d']; // gold, a bag of card materials, gems
const Nktechnologyreward = Array.from({ length: 3 * techLevels }, (_, i) => i + 1).filter((level) => level % 3 === 0 || level % 10 === 0).map((Level, i) => ({
  Id: i + 1, Level, Reward: Level % 10 === 0 ? `1:11:${50 + 2 * Level}` : presents[i % 3].replace('%d', 10 + Level),
}));

export default { King, KingLv: kingExp.map((Exp, Lv) => ({ Lv, Exp })), GachaPool, Nktechnology, Nktechnologyreward };
