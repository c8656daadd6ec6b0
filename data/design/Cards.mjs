// The cards of the card battle: on the board (Card, Role), in the collection (CardShow, CardLevel), and what they do.
import { cardGold, cardMaterial } from './curves.mjs';
import Creatures from './Creatures.mjs';
import { effects, say } from './lists/cardEffects.mjs';
import cards, { others } from './lists/cards.mjs';

const castle = 1, unit = 2, tower = 3, building = 4;
const backs = { 1: 'castle', 2: 'ink', 3: 'scale', 4: 'star', 5: 'moss' };
const material = (race) => 10100 + race; // 灯油 墨滴 秤砣 星屑 苔藓球: what a second copy of a card becomes, and what its higher levels cost

// On the board three cards of a kind on one square make it level 3. Each also brings its whole squad, so a level itself
// is worth only this much.
const growth = (level) => 1 + 0.27 * (level - 1);
const round = (number) => Math.round(number * 100) / 100;

// Those who shoot are heard shooting, and so on; castles and towers too.
const voices = {
  '1_gongjian': 'shoot', '2_jingling': 'shoot', '3_puke': 'magic|fire', '3_lazhu': 'magic', '3_chabei': 'magic|thunder', '5_hongzha': 'explosion', '4_lueduo': 'sword', '1_shibing': 'sword|akt1',
  '1_zhucheng': 'shoot', '2_zhucheng': 'magic', '3_zhucheng': 'thunder', '4_zhucheng': 'fire', '5_zhucheng': 'spawn',
  '1_jianta': 'shoot', '2_moguta': 'shoot', '4_fenjin': 'shoot', '5_baoxiang': 'shoot',
};

// What the luck of a card's level costs, or how long it holds.
const once = '，以最近一张为准', provisos = { 10901: once, 30501: once, 40401: once, 40601: once, 30701: '，每次再花30枚' };

function role({ name, race, level = 1, id, kind = 1, hp, act, speed, dis = 100, move = 320, cri = 0.05, criDam = 500, stand = 1, several }) {
  return { ID: id, Name: name, Race: race, Lv: level, Type: kind, Stand: stand, Hp: Math.round(hp * growth(level)), Act: round(act * growth(level)), ActSpeed: speed, ActNum: several ? 2 : 1, ActDis: dis, Move: move, Cri: cri, CriDam: criDam };
}

const Card = [], Role = [], CardShow = [], CardLevel = [];
for (const card of cards) {
  const race = Math.floor(card.id / 10000), build = card.tower, fights = card.unit;
  const roleId = card.id - 100; // of its first level
  const levels = card.type === castle ? 20 : 3;
  for (let level = 1; level <= levels; level++) {
    const summoned = (build?.count ?? 0) + (card.type === castle && build.count ? level - 1 : 0);
    const body = fights && `生命${Math.round(fights.hp * growth(level))}、攻击${Math.round(fights.act * growth(level))}`;
    const text = say(card.text.replace('{body}', body).replace('{lv}', level).replace('{count}', summoned).replace('{three}', 3 * level));
    const row = { Id: card.id + level - 1, BuildId: card.id, Name: card.name, Race: race, Type: card.type, Lv: level, MaxLv: levels,
      Qua: card.quality, Icon: card.model, Model: card.model, CardBack: backs[race] };
    if (build) {
      // Arrows and beams grow in number; castles and all other towers in strength alone.
      const targets = ['1_jianta', '3_shuijing'].includes(card.model) ? build.num + level - 1 : build.several ? 2 : 1;
      Object.assign(row, { ActType: 1, ActNum: targets, AtkNum: targets, Num: summoned, ActRange: build.range ?? 0, ActDis: build.dis ?? 1500,
        Act: round(build.act * growth(level)), ActSpeed: build.speed, Cri: build.cri ?? 0, CriDam: build.criDam });
    }
    if (fights) {
      Role.push(role({ ...fights, name: card.name, race, level, id: roleId + level - 1 }));
      Object.assign(row, { ActNum: fights.several ? 2 : 1, ActRange: fights.range ?? 100 });
    }
    row.Effect1 = String(card.effect ?? 0);
    row.Role = fights ? `${roleId + level - 1}:${card.count}` : card.role ? `${Number(card.role.split(':')[0]) + level - 1}:${card.role.split(':')[1]}` : '0';
    row.Text = text;
    if (card.type <= building) {
      // Audio5 is heard where a shot hits; that of an arrow tower, when its arrows leave.
      Object.assign(row, { Audio1: fights ? 'spawn' : 'build', Audio2: 'levelup', Audio3: card.type === castle ? 'collapse' : '', Audio4: voices[card.model] ?? (fights ? 'akt1|hit' : 'akt1'), Audio5: card.model === '1_jianta' ? 'shoot' : 'hit', Audio6: 'collapse',
        Audio8: card.type === building ? (card.model === '4_jinkuang' ? 'GOLD' : 'buildDone') : '' });
    } else Object.assign(row, { Audio6: 'collapse', Audio9: card.does === 3 ? 'fire' : 'magic', Instruction: card.does });
    Card.push(row);
  }

  CardShow.push({ BuildId: card.id, Name: card.name, Race: race, Type: card.type, Icon: card.model, Model: card.model, CardBack: backs[race], Synthesis: `${material(race)}:5` });
  ladder(card).forEach((Effct, i) => {
    const Level = i + 1, top = Level === 10;
    CardLevel.push({ Id: card.id * 100 + Level, CardId: card.id, Name: card.name, Level, NextLevel: top ? 0 : Level + 1, Show: Level % 5 === 0 ? 1 : 0,
      Common: top ? '0' : Level < 5 ? `12:${cardGold(Level)}` : `${material(race)}:${cardMaterial(Level)}`, Effct, Desc: gains(Effct) + (provisos[card.id] ?? '') });
  });
}
for (const { levels = 1, ...other } of others) for (let level = 1; level <= levels; level++) Role.push(role({ ...other, level, id: other.id + level - 1 }));

// What the ten levels of a card in the collection bring. The first four hold one gain, the others several together.
function ladder({ type, id, model }) {
  const list = (...gains) => gains.join('|');
  const blows = [70001, 70002, 70003, 70004].map(String);
  if (type === unit) {
    return [...blows, list(70004, 70006), list(70004, 70007), list(70004, 70008), list(70004, 70009), list(70004, 70005, 70009), list(70004, 70005, 70009, id === 20301 ? 70020 : 70019)];
  }
  if (type === castle || type === tower || id === 20901) {
    const best = ['1_jianta', '3_shuijing'].includes(model) ? 70022 : 70044; // one more arrow or beam, or a level for free
    return [...blows, list(70004, 70011), list(70004, 70012), list(70004, 70013), list(70004, 70014), list(70004, 70005, 70014), list(70004, 70005, 70014, best)];
  }
  const raises = id === 10701 || id === 20501;
  return Array.from({ length: 10 }, (_, i) => String(type === building ? 70024 + i : raises && i >= 4 ? 70047 + i : 70034 + i));
}

function gains(effct) {
  const words = (id) => {
    if (id === 70005) return `攻击再+{${id}}`;
    if (id < 70005) return `攻击+{${id}}`;
    if (id <= 70009) return `生命+{${id}}`;
    if (id <= 70014) return `攻速+{${id}}`;
    if (id <= 70021) return `新的一队多{${id}}人`;
    if (id === 70022) return `目标+{${id}}`;
    if (id === 70044) return '放下时已升1级';
    return `{${id}.chance}几率多生效{${id}}次`;
  };
  return say(effct.split('|').map(Number).map(words).join('，'));
}

// Heroes are drawn from the same chests, so they have a face there too.
for (const hero of Creatures.Creature.filter(({ Type }) => Type === 1)) {
  CardShow.push({ BuildId: hero.ID, Name: hero.Name, Icon: hero.Icon, Model: hero.Icon, CardBack: 'hero', Synthesis: hero.Synthesis });
}

export default { Card, Role, CardShow, CardLevel, SkillEffect: effects };
