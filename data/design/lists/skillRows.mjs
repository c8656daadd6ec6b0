// Turns a skill written in one line into its rows of Skills, one a level, and its rows of Buff; the description comes
// from the same numbers, so that it always tells the truth.
//
//     skill(82011, 'ShieldBash', '盾击', 2, { cd: 8, hit: [1.2, 1.6], status: ['stun', [1, 2]] }, ['armourUp', 20])
//
// A number that grows with the level is written [first, last]. The third part says how the skill is used:
//   cd        seconds between casts; a skill without it is always in force
//   hit       times the caster's attack (magic: true takes magic power), element: one of `elements`
//   range     how far away the target may be; area: the radius of the hit, 0 for one target
//   status    [name of a status, seconds, its amounts...], on the enemies hit, or on the caster of a skill without hit;
//             chance: in percent
//   whom      who has it, where the reader can't know
//   aura      the name of a built-in aura that works every second
//   wit       half a sentence to smile at
// The rest are buffs: [effect, values..., { to, on, time, chance, max, from, about, radius, magic }] where `to` and `on`
// are names from the tables below and `about` the skill that the effect speaks of, by default this one.
import { effects, statuses } from './effects.mjs';
import soldiers from './soldiers.mjs';

export const kindNames = { 1: '步兵', 2: '骑兵', 3: '弓兵', 4: '飞兵', 5: '法师', 6: '牧师', 7: '魔物', 8: '野兽' };
const elements = { none: [0, ''], fire: [1, '火焰'], water: [2, '冰霜'], earth: [3, '大地'], wind: [4, '风雷'], light: [5, '圣光'], dark: [6, '暗影'] };
const targets = { self: [1, ''], allies: [2, '全体友军'], troop: [3, '自己与所率士兵'], army: [4, '自己与全体士兵'], heroes: [5, '全体英雄'], target: [6, '目标'], foes: [7, '周围敌人'] };
const triggers = { now: [4, ''], attack: [1, '普攻时'], cast: [2, '施放后'], hurt: [3, '受击时'], die: [5, '倒下时'], nearDie: [8, '濒死时'], event: [0, ''],
  strike: [6, '普攻命中时'], skillHit: [7, '技能命中时'], anyHit: [3, '命中时'], kill: [5, '击倒时'] };

// Buffs that show something: a lasting picture on their holder. The last four do their work through it.
const looks = { poison: 'poison', wither: 'poison', stun: 'stun', evade: 'MissFlash', evadeAll: 'MissFlash', giant: 'GiantStep', trail: 'FireTrail' };
// Kinds that count events by themselves, whatever their trigger.
const counted = new Set(['killAtk', 'killAp', 'killHp', 'killArmour', 'killHeal', 'raiseFallen', 'shieldSplash']);
// Kinds that name the skill's row of the level in force, and those that name the whole skill.
const aboutRow = new Set(['resetOne', 'castAgain', 'execute', 'hurryByKill']), aboutSkill = new Set(['hurryOne', 'strengthen']);

// Done in a moment, so that nothing is said of how long they last; and those whose text names whom they concern.
const atOnce = new Set(['healByAtk', 'healByAp', 'healHurt', 'healLost', 'healMax', 'healAround', 'healHero', 'healFriend', 'giveLife', 'rescue', 'mirrorShield', 'taunt', 'backlash', 'bristle',
  'blastByAtk', 'blastByAp', 'blastByHp', 'blastByFoe', 'corpseByAtk', 'corpseByAp', 'corpseByHp', 'corpseByFoe', 'bleed', 'wither', 'poison', 'stun', 'strikeAgain', 'backfire', 'weakSpot',
  'cleanse', 'lifeToShield', 'callHelp', 'callMore', 'resetOne', 'resetAll', 'hurryOne', 'execute', 'moreTargets', 'hurryByKill', 'trail']);
// What they bring comes at once and stays so long, rather than coming within that time.
const stays = new Set(['shieldByDef', 'shieldByMdef', 'shieldByArmour', 'shieldByAtk', 'shieldByAp', 'shieldByHp', 'copies']);
const speaksForItself = new Set(['corpseByAtk', 'corpseByAp', 'corpseByHp', 'corpseByFoe', 'execute', 'strikeAgain', 'weakSpot', 'infantryAtk', 'cavalryAtk', 'archerAtk', 'hurryByKill']);

const round = (value) => Math.round(value * 100) / 100;
const signed = (value) => String(round(value));

function at(value, level, levels) {
  if (!Array.isArray(value)) return value;
  const [first, last] = value, exact = first + ((last - first) * (level - 1)) / Math.max(levels - 1, 1);
  return Number.isInteger(first) && Number.isInteger(last) ? Math.round(exact) : round(exact);
}

export const skill = (id, icon, name, quality, use, ...buffs) => ({ id, icon, name, quality, use, buffs });

// Takes ids from `firstBuff` on. `common` are columns that all rows share; `names` finds a skill that another speaks of.
export function expand(skills, { firstBuff, levels, names, ...common }) {
  const rows = [], buffRows = [];
  for (const { id, icon, name, quality, use, buffs } of skills) {
    const count = use.levels ?? levels, passive = use.cd === undefined && !use.aura;
    const made = [];
    for (let level = 1; level <= count; level++) {
      const value = (v) => at(v, level, count);
      // What works around the caster waits until somebody is near enough.
      const range = use.range ?? (passive || use.aura ? 0 : use.area && !use.hit ? use.area : 8);
      const said = [], listed = [];
      const row = {
        ID: id + level - 1, skillid: id, Name: name, Quality: use.qualities?.[level - 1] ?? quality, Icon: icon, Skillact: 'skill', Race: '0', Effectsize: 1, ...common,
        Level: level, MaxLv: count, UseKind: use.aura ? 3 : passive ? 2 : 1, Cooldown: value(use.cd ?? 0), Range: range, AOERange: use.area ?? 0,
        IsEffectByWisdom: use.hit ? (use.magic ? 1 : 2) : 0, SkillRatio: value(use.hit ?? 1), SkillBase: value(use.base ?? 0), Probability: 100,
        Buffandid: '0', Unlockskill: '0', Effecttime: use.rain ? 6 : 3, ImpactType: passive || use.aura ? 0 : 1, SpawnPlace: use.hit && (use.area || use.rain) && !use.aura ? 1 : 0,
      };
      const [element, elementName] = elements[use.element ?? 'none'];
      row.MagicSys = element;
      if (use.hit) {
        const where = use.aura ? `每秒对${use.area}码内敌人` : use.rain ? '召来火雨，每团火对落点敌人' : use.area > 1 ? `对目标${use.area}码内敌人` : '对目标';
        said.push({ text: `${where}造成${Math.round(row.SkillRatio * 100)}%${use.magic ? `魔力的${elementName}` : '攻击的'}伤害` });
      }
      if (use.says) said.push({ text: use.says.replace('{0}', signed(row.SkillBase / 10)) });
      if (use.status) {
        const [status, seconds, a = 0, b = 0] = use.status, [kind, text] = statuses[status];
        Object.assign(row, { BuffID: kind, BuffDuration: value(seconds), BuffBase: value(a), BuffBase2: value(b), BuffHitChance: value(use.chance ?? 100) });
        const onFoes = use.hit ? '' : use.area ? `使${use.area}码内敌人` : '';
        const chance = row.BuffHitChance < 100 ? `${row.BuffHitChance}%几率` : '', amounts = text.includes('{');
        said.push({ chance, who: onFoes || (use.hit && amounts ? '使其' : ''), lasts: amounts ? row.BuffDuration : 0, stays: status === 'shield',
          text: text.replace('{0}', row.BuffBase).replace('{1}', row.BuffBase2).replace(/(?<!\d)0点与/, '') + (amounts ? '' : `${row.BuffDuration}秒`) });
      }
      for (const buff of buffs) {
        const more = typeof buff.at(-1) === 'object' && !Array.isArray(buff.at(-1)) ? buff.at(-1) : {};
        const [effect, ...given] = more === buff.at(-1) ? buff.slice(0, -1) : buff;
        if (!effects[effect]) throw new Error(`${name}: there is no effect "${effect}"`);
        const [kind, fields, pattern] = effects[effect], { to = 'self', on = counted.has(effect) ? 'event' : 'now' } = more;
        if (more.from > level) continue;
        const time = value(more.time ?? (passive || to === 'self' && on === 'event' ? 0 : 6)), chance = value(more.chance ?? 100);
        const buffRow = { ID: firstBuff + buffRows.length, Buffid: kind, Effectmodel: looks[effect] ?? '0', React: triggers[on][0], Buffzy: '0', Target: targets[to][0] };
        const values = given.map(value), shown = [...values];
        const columns = { f: 'Modulus1', p: 'Modulus2', n: 'Modulus3' };
        let next = 0;
        for (const [, letter, factor] of fields.matchAll(/([fpn_])(\d*)/g)) {
          if (letter === '_') continue;
          buffRow[columns[letter]] = (values[next] ?? 0) * (Number(factor) || 1);
          next += 1;
        }
        if (to === 'target' || to === 'foes') buffRow.Debuff = 1;
        if (looks[effect]) buffRow.Ground = 1;
        if (more.max) buffRow.Maxvalue = value(more.max);
        const about = more.about ?? id;
        if (aboutRow.has(effect)) buffRow.Skillid = about === id ? row.ID : about;
        if (aboutSkill.has(effect)) buffRow.Skillid = about;
        if (effect === 'widen') buffRow.Modulus1 = about, buffRow.Modulus2 = values[0], shown.unshift('');
        if (effect === 'againstKind') shown[0] = kindNames[values[0]];
        // A mark is the buff before it in the same skill.
        if (effect === 'againstMarked') buffRow.Modulus1 = listed.at(-1), buffRow.Modulus2 = values[0], shown.unshift('');
        if (effect === 'weakSpot') buffRow.Modulus4 = listed.at(-1) ?? 0;
        if (effect === 'backlash') buffRow.Modulus4 = more.radius, shown[3] = more.radius;
        Object.assign(buffRow, { Probability: chance, Time: time });
        buffRows.push(buffRow);
        // As 0 would stun for as long as the buff is held, and every blow begins that anew.
        if (effect === 'stun') buffRow.Modulus3 ||= 0.5;
        // What makes the others stronger comes first, and so does what uses up a shield that ends at the same moment.
        if (effect === 'deepen' || effect === 'shieldToLife') listed.unshift(buffRow.ID);
        else listed.push(buffRow.ID);

        let text = pattern.replace(/\{(\d)(\+1)?\}/g, (_, i, plus) => signed((shown[i] ?? 0) + (plus ? 1 : 0)).replace('NaN', shown[i]))
          .replace('{max}', buffRow.Maxvalue ?? '').replace('{unit}', () => soldiers.find(({ ID }) => ID === values[0])?.Name ?? kindNames[Math.ceil((values[0] - 100) / 3)])
          .replace('{skill}', () => (about === id ? name : names.find((other) => other.id === about)?.name ?? about));
        text = text.replace('100%几率', '').replace(/(?<!\d)0点与/, '').replace(/-0秒与/, '-').replace(/与0%(?:[^，]*?的|)/, '');
        // A share that each of several has is one of his own strength, not of the caster's.
        if (['troop', 'allies', 'heroes'].includes(to)) text = text.replace(/[\d.]+%(?=(攻击|魔力|物防|魔防|双防)的)/, '各自$&');
        const harm = to === 'target' || to === 'foes';
        const inWindow = !passive && time > 0 && ['attack', 'hurt', 'kill'].includes(on); // seconds in which it may happen
        said.push({ when: harm && on === 'now' ? '' : triggers[on][1], chance: chance < 100 ? `${chance}%几率` : '', lasts: atOnce.has(effect) && !inWindow ? 0 : time, inWindow, stays: stays.has(effect) && !inWindow,
          who: speaksForItself.has(effect) ? '' : harm ? `使${targets[to][1]}` : targets[to][1], text });
      }
      // These hurt whoever stands near, through the skill's own numbers.
      const near = buffs.find(([effect, ...more]) => (effect === 'giant' || effect === 'trail') && !(more.at(-1).from > level));
      if (near) Object.assign(row, { AOERange: 2, IsEffectByWisdom: near.at(-1).magic ? 1 : 2, SkillRatio: 0.4 });
      if (listed.length > 0) row.Buffandid = listed.join('|');
      const deepens = buffRows.find(({ ID, Buffid }) => ID === listed[0] && Buffid === effects.deepen[0]);
      if (deepens) deepens.Buffzy = listed.slice(1).join('|');
      if (passive) row.Cooldown = use.every ?? needsRenewal(buffs);
      row.Fighting = 30 * row.Quality + 15 * level;
      row.Repay = { 2: 20, 3: 30, 4: 40 }[quality] ?? 0;
      const every = use.every ? `每${use.every}秒，` : '';
      row.Detail = every + (use.whom ?? '') + sentence(said) + (use.wit ? `。${use.wit}` : '');
      made.push(row);
    }
    for (const row of made) row.MaxDetail = made.at(-1).Detail;
    rows.push(...made);
  }
  return { rows, buffRows };
}

// What happens at one moment, to the same fighters and as long, is said in one breath. After a comma the moment still
// holds; where a reader would take over more than is meant, a semicolon begins anew.
const namesMoment = /^(每次击杀|攻击时|击杀时|有护盾时|受魔法伤害时|护盾破碎时)/;
function sentence(parts) {
  const keys = ['when', 'chance', 'who', 'lasts'];
  const whole = parts.map((part) => ({ when: '', chance: '', who: '', lasts: 0, ...part }));
  const joined = (a, b) => a && b && keys.every((key) => a[key] === b[key]) && (b.who || b.lasts || b.when || b.chance);
  return whole.map((part, i) => {
    const { when, chance, who, lasts, inWindow, text } = part, last = whole[i - 1];
    if (joined(last, part)) return `、${text}`;
    const anew = last && (keys.some((key) => last[key] && !part[key]) || (namesMoment.test(last.text) && !when && !namesMoment.test(text)));
    const start = anew ? '；' : last ? '，' : '', moment = !anew && when === last?.when ? '' : when;
    if (part.stays && lasts && !joined(part, whole[i + 1])) return `${start}${moment}${chance}${who}${text}，持续${lasts}秒`;
    const during = lasts ? `${lasts}秒内` : '';
    return `${start}${inWindow ? during + moment + chance : moment + chance + during}${who}${text}`;
  }).join('');
}

// A buff that runs out, or that reaches fighters who come later, is set again and again while its skill is held.
const forNewcomers = new Set(['helpersHp', 'lendAp', 'lendAtk', 'lendDef']);
function needsRenewal(buffs) {
  const options = buffs.map((buff) => buff.at(-1)).filter((last) => typeof last === 'object' && !Array.isArray(last));
  if (options.some(({ time }) => time)) return 1;
  return options.some(({ to }) => to === 'allies' || to === 'heroes') || buffs.some(([effect]) => forNewcomers.has(effect)) ? 5 : 0;
}
