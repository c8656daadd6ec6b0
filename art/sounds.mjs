// Every short sound. A recipe sums up a few voices (see lib/audio.mjs); `room` adds echo, `loud` is the loudest moment.
// What is heard all the time has several takes, name-2, name-3 and so on: the game plays them in turn.
const note = { C4: 262, E4: 330, G4: 392, A4: 440, C5: 523, D5: 587, E5: 659, F5: 698, G5: 784, A5: 880, B5: 988, C6: 1047, D6: 1175, E6: 1319, G6: 1568, C7: 2093 };
const run = (names, gap, voice) => names.split(' ').flatMap((name, i) => name.split('+').map((one) => ({ ...voice, pitch: note[one], at: (voice.at ?? 0) + i * gap })));
const hiss = (cut, more) => ({ wave: 'noise', cut, ...more });
const thud = (from, to, length = 0.18, gain = 0.9) => ({ pitch: [from, to], length, gain, fade: 5 });
const tuned = ({ voices, ...rest }, by) => {
  const all = (value) => [value].flat().map((one) => one * by);
  return { ...rest, voices: voices.map((voice) => ({ ...voice, pitch: all(voice.pitch ?? 440), ...(voice.cut && { cut: all(voice.cut) }) })) };
};
const takes = (name, sound, ...tunings) => ({ [name]: sound, ...Object.fromEntries(tunings.map((by, i) => [`${name}-${i + 2}`, tuned(sound, by)])) });

const tap = { voices: [{ pitch: [620, 880], length: 0.07, gain: 0.6 }, hiss(5000, { length: 0.02, gain: 0.25 })], loud: 0.4 };
const chop = (pitch) => ({ voices: [hiss([6000, 900], { length: 0.13, gain: 0.8, attack: 0.02 }), thud(pitch, pitch / 3, 0.14), { wave: 'bell', pitch: pitch * 7, length: 0.16, gain: 0.12 }], loud: 0.32 });
const fanfare = (names, gap, last) => [
  ...run(names, gap, { wave: 'pluck', length: 0.3, gain: 0.4, fade: 3 }),
  ...run(last, 0, { wave: 'pluck', at: names.split(' ').length * gap, length: 0.9, gain: 0.34, fade: 5, wobble: [5, 0.004] }),
  ...run(last, 0, { wave: 'bell', at: names.split(' ').length * gap, length: 0.9, gain: 0.14, fade: 5 }),
];

export default {
  // Interface
  yisell: tap,
  click: { voices: [{ wave: 'triangle', pitch: [900, 700], length: 0.05, gain: 0.6 }, hiss(3500, { length: 0.015, gain: 0.3 })], loud: 0.4 },
  // Sixteen coins arrive within half a second, and each ends the sound of the one before.
  ...takes('GOLD', { voices: [{ wave: 'bell', pitch: note.B5 * 2, length: 0.045, gain: 0.4, attack: 0.001, fade: 9 }, { wave: 'bell', pitch: note.E6 * 2, at: 0.01, length: 0.05, gain: 0.5, attack: 0.001, fade: 9 }], loud: 0.42 }, 0.94, 1.06),
  Reward_09: { voices: [...run('G5 C6 E6 G6', 0.07, { wave: 'bell', length: 0.7, gain: 0.3 }), hiss([2000, 9000], { length: 0.5, gain: 0.08, attack: 0.2 })], room: 0.5, loud: 0.5 },
  ...takes('levelup', { voices: fanfare('C5 E5 G5', 0.085, 'C6+E6'), room: 0.3, loud: 0.5 }, 9 / 8),
  cardFlip: { voices: [hiss([1500, 6500], { length: 0.09, gain: 0.6, attack: 0.03 }), hiss(2500, { at: 0.08, length: 0.04, gain: 0.6 })], loud: 0.4 },
  cardDraw: { voices: [hiss([900, 7000], { length: 0.16, gain: 0.6, attack: 0.09 })], loud: 0.35 },

  // Summons and skill books: a shimmer that rises, then the burst
  ChouGuYongBing: { voices: [hiss([400, 9000], { length: 0.6, gain: 0.35, attack: 0.5, fade: 0 }), thud(180, 50, 0.4, 0.8), ...run('C5+G5 E5+C6 G5+E6', 0.09, { wave: 'bell', at: 0.55, length: 1.1, gain: 0.3 })], room: 0.5, loud: 0.6 },
  ChouSkill: { voices: [...run('A5 C6 E6 A5 C6 E6 G6', 0.06, { wave: 'bell', length: 0.5, gain: 0.22 }), ...run('C6+G6', 0, { wave: 'bell', at: 0.45, length: 1, gain: 0.3 })], room: 0.5, loud: 0.5 },
  Jinengxueyuan: { voices: run('C5 G5 E5 C6', 0.14, { wave: 'bell', length: 1.1, gain: 0.3, fade: 4 }), room: 0.6, loud: 0.4 },

  // Battle
  ...takes('akt1', chop(210), 0.86, 1.16),
  ...takes('atk1', chop(260), 0.86, 1.16),
  ...takes('gongjianshouMove', { voices: [thud(170, 90, 0.07, 0.6), hiss(1200, { length: 0.05, gain: 0.5 })], loud: 0.2 }, 0.88, 1.13),
  ...takes('hit', { voices: [thud(240, 70, 0.12), hiss(2600, { length: 0.07, gain: 0.7 })], loud: 0.32 }, 0.85, 1.17),
  // A blow for each kind of fighter
  ...takes('sword', { voices: [hiss([6000, 1800], { length: 0.1, gain: 0.5, attack: 0.03, thin: 900 }), { wave: 'triangle', pitch: [720, 430], at: 0.04, length: 0.07, gain: 0.6, fade: 7 }, { wave: 'bell', pitch: 1500, at: 0.04, length: 0.06, gain: 0.12, fade: 7 }], loud: 0.3 }, 0.84, 1.18),
  ...takes('hooves', { voices: [thud(230, 130, 0.06, 0.7), { ...thud(190, 110, 0.06, 0.7), at: 0.07 }, hiss(2400, { length: 0.03, gain: 0.4 }), hiss([5000, 1500], { at: 0.08, length: 0.1, gain: 0.5, thin: 700 }), { wave: 'triangle', pitch: [430, 340], at: 0.12, length: 0.07, gain: 0.5, fade: 7 }], loud: 0.3 }, 0.88, 1.14),
  ...takes('wing', { voices: [hiss([600, 2600], { length: 0.09, gain: 0.8, attack: 0.04, thin: 300 }), hiss([700, 2200], { at: 0.08, length: 0.08, gain: 0.5, attack: 0.04, thin: 300 }), { wave: 'triangle', pitch: [980, 700], at: 0.1, length: 0.05, gain: 0.4, fade: 7 }], loud: 0.26 }, 0.86, 1.16),
  ...takes('shoot', { voices: [{ wave: 'pluck', pitch: [330, 140], length: 0.12, gain: 0.6 }, hiss([7000, 2000], { at: 0.02, length: 0.2, gain: 0.4, attack: 0.02, thin: 900 })], loud: 0.3 }, 0.87, 1.15),
  ...takes('magic', { voices: [{ wave: 'triangle', pitch: [420, 1500], length: 0.35, gain: 0.4, attack: 0.03, wobble: [22, 0.06] }, hiss([1500, 8000], { length: 0.35, gain: 0.2, attack: 0.1 })], room: 0.4, loud: 0.3 }, 0.84, 1.19),
  ...takes('chime', { voices: [{ wave: 'bell', pitch: 1175, length: 0.22, gain: 0.35 }, { wave: 'bell', pitch: 1760, at: 0.05, length: 0.2, gain: 0.2 }, hiss([2500, 8000], { length: 0.16, gain: 0.25, attack: 0.05 })], room: 0.3, loud: 0.26 }, 0.89, 1.12),
  ...takes('claw', { voices: [hiss([4200, 900], { length: 0.09, gain: 0.8, attack: 0.015, thin: 500 }), hiss([3400, 700], { at: 0.07, length: 0.1, gain: 0.7, attack: 0.015, thin: 400 }), { wave: 'saw', pitch: [170, 95], length: 0.16, gain: 0.35, cut: 700, wobble: [28, 0.12] }], loud: 0.3 }, 0.84, 1.17),
  ...takes('bite', { voices: [{ wave: 'saw', pitch: [95, 190], length: 0.1, gain: 0.4, cut: 900, attack: 0.03, fade: 1 }, { ...thud(260, 100, 0.08, 0.8), at: 0.09 }, hiss(2800, { at: 0.09, length: 0.04, gain: 0.7 })], loud: 0.3 }, 0.85, 1.16),
  fire: { voices: [hiss([3500, 350], { length: 0.6, gain: 0.9, attack: 0.04, fade: 3 }), thud(130, 45, 0.35, 0.6)], loud: 0.5 },
  ice: { voices: [...run('E6 C7 G6', 0.04, { wave: 'bell', length: 0.4, gain: 0.3 }), hiss(9000, { length: 0.2, gain: 0.25, thin: 3500 })], room: 0.4, loud: 0.45 },
  thunder: { voices: [hiss(9000, { length: 0.12, gain: 0.8, thin: 900 }), hiss([1800, 120], { at: 0.03, length: 1, gain: 1, fade: 4 }), thud(90, 30, 0.7, 0.6)], loud: 0.6 },
  explosion: { voices: [hiss([5000, 160], { length: 0.9, gain: 1, fade: 5 }), thud(150, 32, 0.6, 1)], room: 0.3, loud: 0.65 },
  ...takes('heal', { voices: run('C5 E5 G5 C6', 0.08, { pitch: 0, length: 0.5, gain: 0.3, attack: 0.04, wobble: [6, 0.005] }), room: 0.6, loud: 0.4 }, 4 / 3, 3 / 2),
  ...takes('die', { voices: [{ wave: 'triangle', pitch: [420, 110], length: 0.32, gain: 0.5 }, hiss([2200, 400], { at: 0.18, length: 0.2, gain: 0.5 })], loud: 0.3 }, 0.78, 1.22, 0.9),
  ...takes('growl', { voices: [{ wave: 'saw', pitch: [210, 70], length: 0.34, gain: 0.5, cut: [1100, 350], wobble: [24, 0.1], attack: 0.02 }, hiss([1800, 300], { at: 0.2, length: 0.2, gain: 0.5 })], loud: 0.32 }, 0.82, 1.2),
  ...takes('spawn', { voices: [{ pitch: [200, 640], length: 0.13, gain: 0.6 }, thud(200, 80, 0.14), hiss(2500, { at: 0.1, length: 0.1, gain: 0.3 })], loud: 0.3 }, 0.89, 1.12),
  ...takes('horn', { voices: [146.8, 220, 293.7].map((pitch) => ({ wave: 'saw', pitch: [pitch * 0.98, pitch], length: 1, gain: 0.25, attack: 0.12, fade: 2, cut: [500, 1500] })), room: 0.3, loud: 0.42 }, 0.891, 1.122),
  CAPTURE: { voices: [...fanfare('A4 C5', 0.11, 'F5+A5+C6'), thud(130, 60, 0.3, 0.7)], room: 0.2, loud: 0.55 },
  // These two go round: hammering, and somebody at a lid.
  build: { voices: [...[0, 0.3, 0.6].flatMap((at) => [{ ...thud(300, 160, 0.07, 0.7), at }, hiss(3200, { at, length: 0.05, gain: 0.6 })]), { length: 1.15, gain: 0 }], loud: 0.4 },
  rattle: { voices: [...[0, 0.11, 0.3, 0.4].flatMap((at, i) => [{ ...thud(240 - i * 15, 130, 0.06, 0.6), at }, hiss(2400, { at, length: 0.04, gain: 0.4 })]), { length: 0.7, gain: 0 }], loud: 0.35 },
  buildDone: { voices: [thud(180, 80, 0.16), ...run('G5 C6', 0.09, { wave: 'bell', at: 0.05, length: 0.6, gain: 0.3 })], room: 0.3, loud: 0.5 },
  collapse: { voices: [0, 0.11, 0.2, 0.34].map((at, i) => ({ ...thud(170 - i * 20, 50, 0.25, 0.7), at })).concat(hiss([2600, 200], { length: 0.9, gain: 0.8, fade: 3 })), loud: 0.55 },
  chest: { voices: [{ wave: 'saw', pitch: [130, 210], length: 0.22, gain: 0.2, cut: 900, wobble: [30, 0.1], fade: 1 }, ...run('C6 E6 G6 C7', 0.06, { wave: 'bell', at: 0.24, length: 0.7, gain: 0.3 })], room: 0.4, loud: 0.5 },
  ...takes('mine', { voices: [{ wave: 'bell', pitch: 1250, length: 0.16, gain: 0.4 }, thud(260, 120, 0.07), hiss(4000, { length: 0.04, gain: 0.5 })], loud: 0.25 }, 0.9, 1.1),
  vfxLevelUp: { voices: [...run('D5 G5 A5 D6', 0.055, { wave: 'pluck', length: 0.4, gain: 0.3 }), hiss([1500, 8000], { length: 0.4, gain: 0.12, attack: 0.15 })], room: 0.4, loud: 0.45 },
  ...takes('win', { voices: fanfare('G4+C5 G4+C5 G4+C5 C5+E5', 0.14, 'E5+G5+C6'), room: 0.3, loud: 0.6 }, 9 / 8),
  lose: { voices: [...run('G4 E4 C4', 0.24, { wave: 'pluck', length: 0.5, gain: 0.4, fade: 3 }), { wave: 'pluck', pitch: [208, 196], at: 0.72, length: 1.2, gain: 0.45, fade: 3, wobble: [4, 0.01] }], room: 0.5, loud: 0.5 },

  // The call of every portrait and follower, when it is chosen; heroes on their way borrow some
  ...Object.fromEntries('king1 king2 king3 king4 king5 kingPawn kingHorse kingDragon kingGuard kingFar'.split(' ').map((name, i) =>
    [name, { voices: run(['G4 C5', 'E5 D5', 'C5 E5 G5', 'B5 E6', 'C4 G4', 'C5 C5', 'G5 G5 C6', 'E4 C4', 'A4 E4', 'D5 A5'][i], 0.11, { wave: 'pluck', length: 0.5, gain: 0.4, fade: 3 }), room: 0.3, loud: 0.45 }])),
  ...Object.fromEntries('petCat petOwl petFox petRobot petPanda petUnicorn petTurtle petPhoenix'.split(' ').map((name, i) =>
    [name, { voices: [{ wave: i === 3 ? 'square' : 'triangle', pitch: [[700, 980], [420, 330], [880, 620], [520, 1040], [300, 380], [980, 1480], [240, 200], [1300, 1900]][i], length: 0.22, gain: 0.5, attack: 0.03, wobble: [9, 0.03] }], loud: 0.4 }])),
};
