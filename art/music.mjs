// The scores. Each part is an instrument (General MIDI number) and its notes: "D5:1.5" is a note with its beats, "-" a
// rest, "|" a bar line for the eye. Every piece is a loop; all its parts last equally long.
const chords = { // bass note, then the three notes above it
  D: 'D2 F#3 A3 D4', Bm: 'B1 F#3 B3 D4', G: 'G1 G3 B3 D4', A: 'A1 E3 A3 C#4', 'F#m': 'F#1 F#3 A3 C#4', Em: 'E2 G3 B3 E4',
  C: 'C2 G3 C4 E4', Am: 'A1 A3 C4 E4', Dm: 'D2 F3 A3 D4', Bb: 'Bb1 F3 Bb3 D4', F: 'F1 F3 A3 C4', Gm: 'G1 G3 Bb3 D4',
};
// Writes out an accompaniment: in the pattern 0 is the bass, 1..3 the notes above, with ' an octave higher.
const up = (name) => name.replace(/\d/, (octave) => Number(octave) + 1);
const accompany = (bars, pattern) => bars.split(' ').map((bar) => {
  const notes = chords[bar].split(' ');
  return pattern.replace(/([0-3])('*)(?=[+:])/g, (_, index, ticks) => [...ticks].reduce(up, notes[index]));
}).join(' | ');
const bars = (count, bar) => Array(count).fill(bar).join(' | ');

// Login and hub: a sunny morning over the castle.
const morning = 'D Bm G A D F#m G A G A F#m Bm G A D D';
const morningTune = `A4 D5 E5 F#5 | F#5:1.5 E5:0.5 D5:2 | B4 D5 E5 D5 | E5:3 - | A4 D5 F#5 A5 | A5:1.5 F#5:0.5 E5 F#5 | B5 A5 F#5 E5 | E5:3 -
  | B5:2 A5 F#5 | A5:2 E5 F#5 | F#5:1.5 E5:0.5 C#5 E5 | D5:3 - | B4 D5 G5 F#5 | E5:1.5 F#5:0.5 E5 C#5 | D5:4 | -:4`;
const quiet = bars(16, '-:4');

// Card battle: a game at the tavern's table.
const tavern = 'G C G D Em C D G C G Am Em C G D G';
const tavernTune = `D5:0.5 G5:0.5 B5:0.5 G5:0.5 A5 G5 | E5:0.5 G5:0.5 C6:0.5 B5:0.5 A5 G5 | B5 A5:0.5 G5:0.5 D5:2 | F#5:0.5 G5:0.5 A5 D5 -
  | E5:0.5 G5:0.5 B5:0.5 G5:0.5 E5 G5 | A5:0.5 G5:0.5 E5:0.5 G5:0.5 C5 E5 | D5:0.5 E5:0.5 F#5:0.5 A5:0.5 C6 A5 | B5:0.5 A5:0.5 G5 -:2
  | E5 G5 C6:1.5 B5:0.5 | D6 B5 G5:2 | C6 A5:0.5 B5:0.5 C6 A5 | B5 G5 E5:2 | G5:0.5 A5:0.5 G5:0.5 E5:0.5 C5 E5 | D5:0.5 E5:0.5 G5:0.5 A5:0.5 B5:2 | A5 C6:0.5 B5:0.5 A5 F#5 | G5:3 -`;

// Maze battle: marching out, drums at the back.
const march = 'Dm Dm Bb C Dm F C Dm Gm Dm Bb A Dm Bb C Dm';
const marchTune = `D4:2 F4 A4 | A4:3 G4 | F4:1.5 G4:0.5 D4:2 | E4:2 G4:2 | A4:2 D5 C5 | A4:3 F4 | G4:1.5 A4:0.5 G4 E4 | D4:4
  | Bb4:2 A4 G4 | A4:3 F4 | D5:2 C5 Bb4 | C#5:2 A4:2 | D5:2 F5 E5 | D5:3 Bb4 | C5 D5 E5 C5 | D5:3 -`;
const battle = {
  bpm: 118, loud: 0.62, parts: [
    { instrument: 60, volume: 92, pan: 54, echo: 80, notes: marchTune },
    { instrument: 48, volume: 70, pan: 74, gate: 0.6, notes: accompany(march, "1:0.5 1:0.5 2:0.5 1:0.5 3:0.5 1:0.5 2:0.5 1:0.5") },
    { instrument: 43, volume: 88, pan: 64, gate: 0.7, notes: accompany(march, "0':1 0':0.5 0':0.5 0':1 0':1") },
    { instrument: 116, volume: 80, pan: 60, echo: 90, notes: bars(8, 'C3:1.5 C3:0.5 C3 G2 | C3:1.5 C3:0.5 C3:0.5 C3:0.5 G2') },
    { drums: true, volume: 56, notes: bars(16, '70:0.5 70:0.5 70:0.5 70:0.5 70:0.5 70:0.5 70:0.5 70:0.5') },
  ],
};

export default {
  denglubeijing: {
    bpm: 86, loud: 0.6, parts: [
      { instrument: 73, volume: 84, pan: 58, echo: 90, notes: `${morningTune} | ${quiet}` },
      { instrument: 68, volume: 74, pan: 72, echo: 90, notes: `${quiet} | ${morningTune}` },
      { instrument: 46, volume: 84, pan: 44, echo: 70, notes: accompany(`${morning} ${morning}`, "0':0.5 1:0.5 2:0.5 3:0.5 1':0.5 3:0.5 2:0.5 1:0.5") },
      { instrument: 49, volume: 52, pan: 70, echo: 90, notes: accompany(`${morning} ${morning}`, '1+2+3:4') },
      { instrument: 42, volume: 62, pan: 80, echo: 70, notes: accompany(`${morning} ${morning}`, "0':3 0':1") },
      { instrument: 9, volume: 40, pan: 40, echo: 100, notes: `${quiet} | ${accompany(morning, "-:2 3'':1 2'':1")}` },
    ],
  },
  mainbgm: {
    bpm: 104, loud: 0.6, parts: [
      { instrument: 74, volume: 78, pan: 56, echo: 60, notes: `${tavernTune} | ${quiet}` },
      { instrument: 71, volume: 80, pan: 70, echo: 60, notes: `${quiet} | ${tavernTune}` },
      { instrument: 45, volume: 92, pan: 48, notes: accompany(`${tavern} ${tavern}`, "0':1 1+2+3:1 0':1 1+2+3:1") },
      { instrument: 24, volume: 66, pan: 84, notes: accompany(`${tavern} ${tavern}`, "1:0.5 2:0.5 3:0.5 2:0.5 1:0.5 2:0.5 3:0.5 2:0.5") },
      { instrument: 12, volume: 50, pan: 36, notes: `${quiet} | ${accompany(tavern, "-:0.5 1':0.5 -:0.5 3':0.5 -:0.5 2':0.5 -:0.5 3':0.5")}` },
      { drums: true, volume: 50, notes: bars(32, '- 54 - 54:0.5 54:0.5') },
    ],
  },
  // How all began: alone at first, then with company
  xuzhang_bj_A: { bpm: 66, loud: 0.5, parts: [{ instrument: 46, volume: 84, pan: 50, echo: 100, notes: accompany(morning, "0':0.5 1:0.5 2:0.5 3:0.5 1':0.5 3:0.5 2:0.5 1:0.5") }] },
  xuzhang_bj_B: { bpm: 76, loud: 0.5, parts: [
    { instrument: 73, volume: 78, pan: 58, echo: 100, notes: morningTune },
    { instrument: 46, volume: 80, pan: 44, echo: 90, notes: accompany(morning, "0':0.5 1:0.5 2:0.5 3:0.5 1':0.5 3:0.5 2:0.5 1:0.5") },
  ] },
  battle,
  boss: { ...battle, bpm: 140, transpose: -2, parts: [{ ...battle.parts[0], instrument: 61 }, ...battle.parts.slice(1)] },
};
