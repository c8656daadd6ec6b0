// Everybody who can be owned or led: heroes here with their jobs, ranks, stars and levels; soldiers and troops are rows
// of their own lists.
import { marching } from './battle.mjs';
import { heroBase, heroExp, heroGrowth, maxLevel, rankGold, starFragments, starGrowth } from './curves.mjs';
import { fragmentOf } from './goods.mjs';
import heroes from './lists/heroes.mjs';
import { career, forms } from './lists/skills.mjs';
import soldiers from './lists/soldiers.mjs';
import troops from './lists/troops.mjs';

// The shape of a hero: shares of an ordinary hero's numbers, then how it moves and strikes (distances and speed in
// hundredths, time between two blows in tenths of a second), the class of its equipment and the colour of its badge.
const armour = 1, leather = 2, cloth = 3, warrior = 1, magic = 2, commander = 3;
const roles = {
  tank:     { HP: 1.5, Atk: 0.8, Def: 1.6, Ap: 0.5, Mdef: 1.3, Dex: 0.6, Range: 150, Move: 240, AtkCd: 12, wears: armour, Camp: warrior },
  fighter:  { HP: 1.15, Atk: 1.1, Def: 1.1, Ap: 0.5, Mdef: 0.9, Dex: 1, Range: 150, Move: 260, AtkCd: 10, wears: armour, Camp: warrior },
  rider:    { HP: 1.1, Atk: 1.05, Def: 1, Ap: 0.5, Mdef: 0.9, Dex: 1, Range: 170, Move: 360, AtkCd: 11, wears: armour, Camp: warrior },
  assassin: { HP: 0.85, Atk: 1.2, Def: 0.7, Ap: 0.8, Mdef: 0.8, Dex: 1.8, Range: 150, Move: 320, AtkCd: 8, wears: leather, Camp: warrior },
  archer:   { HP: 0.75, Atk: 1.1, Def: 0.6, Ap: 0.5, Mdef: 0.7, Dex: 1.3, Range: 650, Move: 250, AtkCd: 11, wears: leather, Camp: warrior },
  sniper:   { HP: 0.7, Atk: 1.6, Def: 0.5, Ap: 0.5, Mdef: 0.7, Dex: 1.5, Range: 850, Move: 230, AtkCd: 16, wears: leather, Camp: warrior },
  flyer:    { HP: 0.85, Atk: 1.05, Def: 0.7, Ap: 0.5, Mdef: 0.9, Dex: 1.2, Range: 250, Move: 320, AtkCd: 10, wears: leather, Camp: warrior },
  mage:     { HP: 0.7, Atk: 0.5, Def: 0.5, Ap: 1.35, Mdef: 1.2, Dex: 1, Range: 700, Move: 240, AtkCd: 13, wears: cloth, Camp: magic },
  healer:   { HP: 0.8, Atk: 0.5, Def: 0.6, Ap: 1.1, Mdef: 1.3, Dex: 0.8, Range: 600, Move: 240, AtkCd: 13, wears: cloth, Camp: commander },
  support:  { HP: 0.85, Atk: 0.7, Def: 0.7, Ap: 1, Mdef: 1.2, Dex: 1, Range: 550, Move: 300, AtkCd: 12, wears: cloth, Camp: commander },
};
// So far off every hero notices an enemy, at least. Nearer, and he would watch while archers shoot at his soldiers;
// farther, and he would leave them to fight alone.
const sight = 840;
const rarity = [0.9, 1, 1.1, 1.22, 1.35];
const stats = Object.keys(heroBase);

// A hero is heard when he is taken by the hand, and on his way: never with a sound that warns of something.
const voices = { 1: 'sword,kingGuard', 2: 'hooves,kingHorse', 3: 'shoot,cardFlip', 4: 'wing,spawn', 5: 'magic,petOwl', 6: 'chime,heal', 7: 'claw,kingDragon', 8: 'bite,petFox' };
const armyPower = { 1: 102, 2: 112, 3: 122, 4: 132, 5: 155, 6: 145, 7: 172, 8: 162 }; // what this kind's soldiers strike with

// Beside its own kind a hero leads one other, and learns in battle from one that fights as he does. Who casts though his
// kind doesn't, or the other way round, learns from those who share his role.
const friends = { 1: 3, 2: 1, 3: 1, 4: 5, 5: 6, 6: 1, 7: 8, 8: 7 };
const fellows = { 1: 2, 2: 1, 3: 4, 4: 2, 5: 6, 6: 5, 7: 8, 8: 7 }, casters = [5, 6];
const ofRole = { [warrior]: 1, [magic]: 5, [commander]: 6 };
const fellowOf = ({ kind, role }) => (casters.includes(kind) === (roles[role].Camp !== warrior) ? fellows[kind] : ofRole[roles[role].Camp]);
const soldiersOf = (kind) => [98 + 3 * kind, 99 + 3 * kind, 100 + 3 * kind];

// Jobs by their place: the first, then a road of two, perhaps another. A job brings a share of the hero's own numbers;
// the first road guards, the second strikes.
const places = [
  { name: '', grade: 1, level: 1, share: 0.3 },
  { name: 'A', grade: 2, level: 20, share: 0.65, better: ['HP', 'Def', 'Mdef'] },
  { name: 'AA', grade: 3, level: 30, share: 1.1, better: ['HP', 'Def', 'Mdef'] },
  { name: 'B', grade: 2, level: 20, share: 0.65, better: ['Atk', 'Ap', 'Dex'] },
  { name: 'BB', grade: 3, level: 30, share: 1.1, better: ['Atk', 'Ap', 'Dex'] },
];
const grown = [1, 1.06, 1.14]; // a hero stands a little taller with each grade

// Ranks of a job: the hero level that leaves each, and its price in gold and in crystals.
const ranks = {
  1: { levels: [3, 10], crystals: (rank) => `10001:${2 + 3 * rank}` },
  2: { levels: [21, 24, 27], crystals: (rank) => `10001:${10 + 5 * rank}` },
  3: { levels: [32, 40, 50, 60], crystals: (rank) => `10002:${10 + 10 * rank}` },
};
const rankShare = 0.06;

const Creature = [], Career = [], CareerLv = [], HeroStar = [];
for (const hero of heroes) {
  const role = roles[hero.role], care = rarity[hero.quality - 1], fragment = fragmentOf(hero.id);
  const worth = Object.fromEntries(stats.map((stat) => [stat, heroBase[stat] * role[stat] * care]));
  const [firstJob, ...roads] = hero.jobs, jobs = [firstJob, ...roads.flat()];
  const jobId = (place) => hero.id * 10 + place + 1;
  const own = soldiersOf(hero.kind), other = soldiersOf(friends[hero.kind]);
  const { Range, AtkCd } = role, Move = Math.round(marching * role.Move), Warn = Math.max(Range + 300, sight);

  const row = {
    ID: hero.id, Name: hero.name, Camp: role.Camp, Type: 1, Cost: '0', Career: hero.kind, SoldierLv: 1, Quality: hero.quality, Star: 1,
    Icon: hero.look, Icon1: hero.look, Audio: voices[hero.kind],
  };
  for (const stat of stats) {
    row[stat] = Math.round(worth[stat] * 0.7);
    row[`Up${stat}`] = Math.round(worth[stat] * heroGrowth * 100) / 100;
  }
  Creature.push(Object.assign(row, {
    Range, Warn, Move, AtkCd, AtkGoal: 1, Talent: [0, 1, 2, 3, 4, 5].map((star) => hero.talent.id + star).join('|'), InitCareer: String(jobId(0)),
    Synthesis: `${fragment}:${starFragments[0]}`, Show: fragment, SoldierShow: [...own, ...other].join(':'), SplashTalk: hero.say, Amplify1: 1, Amplify2: 1, FlyOrLand: hero.kind === 4 ? 1 : 0,
    Leader: 100, UpLeader: 2, Skill: `${hero.skill.id}+1`,
  }));

  const pool = career.filter(({ id }) => [hero.kind, fellowOf(hero)].includes(Math.floor((id % 1000) / 100))).map(({ id }) => id).join('|');
  jobs.forEach((name, place) => {
    const { name: look, grade, level, share, better = [] } = places[place], last = grade === 3;
    const form = forms[2 * (hero.kind - 1) + (place === 4 ? 1 : 0)].id;
    const next = place === 0 ? roads.map((_, road) => jobId(1 + 2 * road)).join('|') : last ? '0' : String(jobId(place + 1));
    // One road leads to all soldiers, of two each to one kind.
    const troopsHere = place === 0 ? [own[0], other[0]] : roads.length === 1 ? [own[grade - 1], other[grade - 1]] : [(place < 3 ? own : other)[grade - 1]];
    const job = { ID: jobId(place), CareerId: jobId(place), HeroId: hero.id, Lv: level, Name: name, AtkScope: Range > 400 ? 2 : 1, Icon: hero.look + look, Icon1: hero.look + look,
      Amplify2: grown[grade - 1], Type: role.wears, TypeHero: hero.kind, Grade: grade, Icon_1: hero.look + look, UpGrade: next, AtkGoal: 1 };
    for (const stat of stats) job[stat] = Math.round(worth[stat] * share * (better.includes(stat) ? 1.15 : better.length > 0 ? 0.95 : 1));
    Career.push(Object.assign(job, { Range, Warn, Move, AtkCd,
      InitTroop: place === 0 ? troopsHere.join('|') : '0', InitSkill: place === 0 ? [hero.skill.id, hero.learns[0], hero.learns[1]].join('|') : '0', Skills: pool,
      Add: 100 * hero.quality * grade, UnlockTroop: place === 0 ? '0' : troopsHere.join('|'),
      UnlockSkill: place === 0 ? '0' : [hero.learns[place + 1], ...(last ? [form] : [])].join('|') }));

    const { levels, crystals } = ranks[grade];
    for (let rank = 0; rank <= levels.length; rank++) {
      const top = rank === levels.length, gain = (share) => (stat) => Math.max(1, Math.round(worth[stat] * share));
      const rankRow = { ID: jobId(place) * 10 + rank, CareerId: jobId(place), Type1: rank, max: levels.length, UnlockLv: levels[Math.min(rank, levels.length - 1)],
        CostProp: top ? '0' : `12:${rankGold(rank)}|${crystals(rank)}` };
      if (rank > 0) for (const stat of stats) rankRow[`${stat === 'HP' ? 'Hp' : stat}1`] = gain(rankShare * grade)(stat);
      // The last step of a job also makes the hero master of it.
      if (top) for (const stat of stats) rankRow[`${stat === 'HP' ? 'Hp' : stat}2`] = gain(rankShare)(stat);
      CareerLv.push(Object.assign(rankRow, { UnlockProficiency: top ? 1 : 0, UnlockCareer: '0' }));
    }
  });

  for (let star = 1; star <= 6; star++) {
    for (let stage = 0; stage <= 6; stage++) {
      HeroStar.push({ ID: hero.id * 100 + star * 10 + stage, HeroId: hero.id, Star: star, Star1: stage, Cost: star === 6 && stage === 6 ? '0' : `${fragment}:${starFragments[star - 1]}`,
        PowerLimit: [1, 2, 3, 4, 5].map((stat) => `${stat}|${starGrowth[star - 1]}`).join('#'), Icon: hero.talent.icon, SkillUp: hero.talent.id + star - 1,
        AllUp: `${armyPower[hero.kind]}|${2 * star}`, Text: `${hero.name}，${star}星` });
    }
  }
}

export default {
  Creature: [...Creature, ...soldiers, ...troops], Career, CareerLv, HeroStar,
  // One level more than there is, so that the last one has a price too.
  EXP: heroExp.slice(0, maxLevel + 1).map((Exp, i) => ({ Level: i + 1, Exp })),
};
