// The scores. Each part is an instrument (General MIDI number) and its notes: "D5:1.5" is a note with its beats, "-" a
// rest, "|" a bar line for the eye. Every piece is a loop; all its parts last equally long.
const chords = { // bass note, then the three notes above it
  D: 'D2 F#3 A3 D4', Bm: 'B1 F#3 B3 D4', G: 'G1 G3 B3 D4', A: 'A1 E3 A3 C#4', 'F#m': 'F#1 F#3 A3 C#4', Em: 'E2 G3 B3 E4',
  C: 'C2 G3 C4 E4', Am: 'A1 A3 C4 E4', Dm: 'D2 F3 A3 D4', Bb: 'Bb1 F3 Bb3 D4', F: 'F1 F3 A3 C4', Gm: 'G1 G3 Bb3 D4', Eb: 'Eb2 G3 Bb3 Eb4',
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
const morningTune = `A4 D5 E5 F#5 | F#5:1.5 E5:0.5 D5:2 | B4 D5 E5 D5 | E5:3 - | A4 D5 F#5 A5 | A5:1.5 F#5:0.5 E5 F#5 | B5 A5 G5 E5 | E5:3 -
  | B5:2 A5 F#5 | A5:2 E5 F#5 | F#5:1.5 E5:0.5 C#5 E5 | D5:3 - | B4 D5 G5 F#5 | E5:1.5 F#5:0.5 E5 C#5 | D5:4 | -:4`;
const quiet = bars(16, '-:4');
const noon = 'G A F#m Bm Em A D D G A F#m Bm G Em A A';
const noonTune = `D5:1.5 B4:0.5 G4 B4 | C#5:1.5 A4:0.5 E5:2 | A4 C#5 F#5:1.5 E5:0.5 | D5:3 - | E5 G5 F#5 E5 | C#5:2 E5 C#5 | F#5 D5 A4:2 | D5:3 -
  | B4 D5 G5:2 | A5:1.5 G5:0.5 E5:2 | F#5 E5 C#5 A4 | B4:2 D5:2 | B4 D5 G5 F#5 | E5:2 B4 G4 | A4:2 C#5 E5 | E5:3 -`;

// The lamps are lit, and few are still about.
const evening = 'Bm G D A Bm G Em A G D Em Bm G A D D';
const eveningTune = `F#4:3 E4 | D4:4 | F#4:2 A4:2 | E4:4 | F#4:3 D4 | B3:2 D4:2 | E4:2 G4:2 | C#4:4
  | B4:3 A4 | F#4:4 | G4:2 E4:2 | D4:4 | B3:2 D4:2 | E4:2 C#4:2 | D4:4 | -:4`;
const eveningBells = `-:4 | -:2 B5 D6 | -:4 | -:2 C#6 E6 | -:4 | -:4 | -:4 | -:2 E6 C#6
  | -:4 | -:2 A5 D6 | -:4 | -:2 F#6 D6 | -:4 | -:4 | -:2 F#5 A5 | D6:2 -:2`;
const day = `${morning} ${noon}`;

// Card battle: a game at the tavern's table.
const tavern = 'G C G D Em C D G C G Am Em C G D G';
const tavernTune = `D5:0.5 G5:0.5 B5:0.5 G5:0.5 A5 G5 | E5:0.5 G5:0.5 C6:0.5 B5:0.5 A5 G5 | B5 A5:0.5 G5:0.5 D5:2 | F#5:0.5 G5:0.5 A5 D5 -
  | E5:0.5 G5:0.5 B5:0.5 G5:0.5 E5 G5 | A5:0.5 G5:0.5 E5:0.5 G5:0.5 C5 E5 | D5:0.5 E5:0.5 F#5:0.5 A5:0.5 C6 A5 | B5:0.5 A5:0.5 G5 -:2
  | E5 G5 C6:1.5 B5:0.5 | D6 B5 G5:2 | C6 A5:0.5 B5:0.5 C6 A5 | B5 G5 E5:2 | G5:0.5 A5:0.5 G5:0.5 E5:0.5 C5 E5 | D5:0.5 E5:0.5 G5:0.5 A5:0.5 B5:2 | A5 C6:0.5 B5:0.5 A5 F#5 | G5:3 -`;

const cellar = 'Em Am D G Em C Am D C G Am Em C Am D D';
const cellarTune = `B4 E5:0.5 F#5:0.5 G5 E5 | A4 C5:0.5 E5:0.5 A5 E5 | F#5:0.5 E5:0.5 D5 A4 D5 | G5:1.5 F#5:0.5 D5:2
  | B4 E5:0.5 F#5:0.5 G5 B5 | A5:0.5 G5:0.5 E5 C5 E5 | A5 G5:0.5 E5:0.5 C5 A4 | D5:3 -
  | E5:0.5 G5:0.5 C6 G5 E5 | D5:0.5 G5:0.5 B5 G5 D5 | C5:0.5 E5:0.5 A5 E5 C5 | B4:0.5 E5:0.5 G5 E5:2
  | G5 A5:0.5 G5:0.5 E5 C5 | E5 A5:0.5 G5:0.5 E5 C5 | F#5 A5 D6:2 | C6 A5 F#5 -`;

// Somebody has an accordion, and all stop arguing.
const chorus = 'C G Am Em C G D D C G Am Em C D G G';
const chorusTune = `E5:1.5 D5:0.5 C5 E5 | D5:2 B4:2 | C5:1.5 B4:0.5 A4 C5 | B4:3 - | G4 C5 E5 G5 | D5:3 B4 | A4 D5 F#5 E5 | D5:3 -
  | G5:1.5 E5:0.5 C5 E5 | G5:2 D5:2 | E5:1.5 C5:0.5 A4 C5 | E5:2 B4:2 | C5 E5 G5 E5 | F#5:1.5 E5:0.5 D5 A4 | B4 D5 G5:2 | -:4`;

// Maze battle: marching out, drums at the back.
const march = 'Dm Dm Bb C Dm F C Dm Gm Dm Bb A Dm Bb C Dm';
const marchTune = `D4:2 F4 A4 | A4:3 G4 | F4:1.5 G4:0.5 D4:2 | E4:2 G4:2 | A4:2 D5 C5 | A4:3 F4 | G4:1.5 A4:0.5 G4 E4 | D4:4
  | Bb4:2 A4 G4 | A4:3 F4 | D5:2 C5 Bb4 | C#5:2 A4:2 | D5:2 F5 E5 | D5:3 Bb4 | C5 D5 E5 C5 | D5:3 -`;
// A piece that whistles because it is afraid of the dark.
const whistle = 'F F Bb C F Dm Gm C F F Bb C Dm Bb C F';
const whistleTune = `C4:0.5 F4:0.5 A4 F4 C4 | D4:0.5 C4:0.5 A3 C4:2 | D4:0.5 F4:0.5 Bb4 F4 D4 | E4:0.5 D4:0.5 C4 G4:2
  | A4:0.5 A4:0.5 C5 A4 F4 | D4:0.5 F4:0.5 A4:1.5 G4:0.5 F4 | G4:0.5 Bb4:0.5 D5 Bb4 G4 | E4:0.5 F4:0.5 G4 C4:2
  | C4:0.5 F4:0.5 A4 F4 C4 | D4:0.5 C4:0.5 A3 F4:2 | D5:0.5 C5:0.5 Bb4 F4 D4 | E4 G4 C5:2
  | D5:1.5 C5:0.5 A4 F4 | Bb4 A4:0.5 G4:0.5 F4 D4 | E4:0.5 F4:0.5 G4 Bb4 E4 | F4:3 -`;
// The land that waits behind the next bridge.
const afar = 'Bb C Am Dm Gm C F F Bb C Am Dm Gm Gm A A';
const afarTune = `D5:3 F5 | E5:2 G5:2 | E5:3 C5 | D5:2 A4:2 | Bb4:2 D5 G5 | E5:1.5 F5:0.5 C5:2 | A4:2 C5 F5 | F5:3 -
  | D5:3 F5 | G5:2 E5:2 | C5:2 E5 A5 | A5:2 F5:2 | G5 F5 D5 Bb4 | Bb4:2 D5:2 | C#5:2 E5:2 | A4:4`;
const way = `${march} ${whistle} ${march} ${afar}`;
const ostinato = "1:0.5 1:0.5 2:0.5 1:0.5 3:0.5 1:0.5 2:0.5 1:0.5";
const drum = bars(8, 'C3:1.5 C3:0.5 C3 G2 | C3:1.5 C3:0.5 C3:0.5 C3:0.5 G2'), farDrum = bars(16, 'C3:3 G2');
const battle = {
  bpm: 118, parts: [
    { instrument: 60, volume: 92, pan: 54, echo: 80, notes: [marchTune, quiet, quiet, quiet].join(' | ') },
    { instrument: 70, volume: 96, pan: 50, echo: 60, notes: [quiet, whistleTune, quiet, quiet].join(' | ') },
    { instrument: 71, volume: 92, pan: 60, echo: 80, notes: [quiet, quiet, marchTune, quiet].join(' | ') },
    { instrument: 49, volume: 96, pan: 58, echo: 90, notes: [quiet, quiet, quiet, afarTune].join(' | ') },
    { instrument: 48, volume: 70, pan: 74, gate: 0.6, notes: [accompany(march, ostinato), quiet, accompany(`${march} ${afar}`, ostinato)].join(' | ') },
    { instrument: 45, volume: 88, pan: 78, notes: [quiet, accompany(whistle, "- 1+2+3:1 - 1+2+3:0.5 2:0.5"), quiet, quiet].join(' | ') },
    { instrument: 43, volume: 88, pan: 64, gate: 0.7, notes: accompany(way, "0':1 0':0.5 0':0.5 0':1 0':1") },
    { instrument: 116, volume: 80, pan: 60, echo: 90, notes: [drum, farDrum, drum, drum].join(' | ') },
    { drums: true, volume: 56, notes: bars(64, '70:0.5 70:0.5 70:0.5 70:0.5 70:0.5 70:0.5 70:0.5 70:0.5') },
  ],
};

// The boss: he stamps in, the march stands up to him, he stops to listen, and comes back with everything he has.
const stamp = 'Dm Dm Eb Dm Gm Dm A A Dm Dm Eb Dm Gm A Dm Dm';
const stampTune = `D4:2 D4:0.5 E4:0.5 F4 | A4:3 G4:0.5 F4:0.5 | G4:2 Eb4:2 | D4:3 - | G4:2 G4:0.5 A4:0.5 Bb4 | A4:2 F4:2 | E4:2 C#4:2 | A3:3 -
  | D4:2 D4:0.5 E4:0.5 F4 | A4:2 D5:2 | Bb4:2 G4:2 | A4:3 F4 | Bb4 G4 D5 Bb4 | A4:2 C#5:2 | D5:4 | -:4`;
const tiptoe = 'Dm Eb Dm A Gm Eb A A Dm Eb Gm Dm Bb Gm A A';
const tiptoeTune = `D4 F4 A4 F4 | G4 Bb4 G4 - | F4 A4 D4 - | E4 C#4 A3 - | Bb3 D4 G4 D4 | Eb4 G4 Bb4 - | A4 G4 E4 C#4 | E4:3 -
  | D4 F4 A4 D5 | Bb4 G4 Eb4 - | G4 Bb4 D5 - | A4 F4 D4 - | F4 Bb4 D5 Bb4 | G4 Bb4 D5 G5 | E5 C#5 A4 C#5 | A4 C#5 E5 -`;
const gallop = '1:0.5 1:0.25 1:0.25 2:0.5 1:0.5 3:0.5 1:0.5 2:0.5 1:0.5', high = "3':0.5 2':0.5 1':0.5 2':0.5 3':0.5 2':0.5 1':0.5 2':0.5";
const stampDrum = bars(4, 'C3 C3:0.5 C3:0.5 C3 G2 | C3:1.5 C3:0.5 C3 G2 | C3 C3:0.5 C3:0.5 C3 G2 | C3:0.5 C3:0.5 C3:0.5 C3:0.5 G2:0.5 G2:0.5 G2');
const snare = bars(4, `${bars(3, '- 38 - 38:0.5 38:0.5')} | 38:0.5 38:0.5 38 38:0.25 38:0.25 38:0.25 38:0.25 38`);
const boss = {
  bpm: 138, parts: [
    { instrument: 57, volume: 96, pan: 54, echo: 80, notes: [stampTune, quiet, quiet, stampTune].join(' | ') },
    { instrument: 56, volume: 110, pan: 70, echo: 90, notes: [quiet, marchTune, quiet, quiet].join(' | ') },
    { instrument: 70, volume: 120, pan: 50, gate: 0.6, echo: 90, notes: [quiet, quiet, tiptoeTune, quiet].join(' | ') },
    { instrument: 48, volume: 96, pan: 76, gate: 0.6, notes: [accompany(`${stamp} ${march}`, gallop), quiet, accompany(stamp, gallop)].join(' | ') },
    { instrument: 44, volume: 70, pan: 44, echo: 90, notes: [quiet, quiet, quiet, accompany(stamp, high)].join(' | ') },
    { instrument: 52, volume: 66, pan: 64, echo: 110, notes: [accompany(stamp, '1+2+3:4'), quiet, accompany(`${tiptoe} ${stamp}`, '1+2+3:4')].join(' | ') },
    { instrument: 45, volume: 66, pan: 80, notes: [quiet, quiet, accompany(tiptoe, "0':1 1+2+3:1 0':1 1+2+3:1"), quiet].join(' | ') },
    { instrument: 43, volume: 92, pan: 64, gate: 0.7, notes: [accompany(`${stamp} ${march}`, "0':1 0':0.5 0':0.5 0':1 0':1"), quiet, accompany(stamp, "0':1 0':0.5 0':0.5 0':1 0':1")].join(' | ') },
    { instrument: 116, volume: 88, pan: 60, echo: 90, notes: [stampDrum, drum, farDrum, stampDrum].join(' | ') },
    { drums: true, volume: 58, notes: [snare, snare, quiet, snare].join(' | ') },
  ],
};

// The last tale. Under the lid: the morning's tune as a music box remembers it, in the dark. Then the morning itself.
const memory = 'Bm G Em F#m Bm G A A';
const memoryTune = `F#5:1.5 D5:0.5 B4:2 | D5 E5 D5 B4 | G4:2 B4 E5 | C#5:3 - | F#5:1.5 D5:0.5 B4 D5 | G5:2 F#5 D5 | E5:2 C#5 A4 | E5:3 -`;
const dawn = 'D G Bm A D G Em A';
const dawnTune = `A4:2 D5 E5 | F#5:1.5 G5:0.5 D5:2 | B4 D5 F#5 B5 | A5:3 - | A5:1.5 F#5:0.5 D5 F#5 | G5 B5 A5 G5 | E5 G5 B5:1.5 A5:0.5 | C#6:2 A5:2`;
const rocking = "0':1 2:0.5 3:0.5 1':1 3:0.5 2:0.5", rippling = "0':0.5 1:0.5 2:0.5 3:0.5 1':0.5 3:0.5 2:0.5 1:0.5";

export default {
  denglubeijing: {
    bpm: 86, parts: [
      { instrument: 73, volume: 84, pan: 58, echo: 90, notes: [morningTune, quiet, quiet, quiet].join(' | ') },
      { instrument: 71, volume: 78, pan: 64, echo: 90, notes: [quiet, noonTune, quiet, quiet].join(' | ') },
      { instrument: 42, volume: 96, pan: 56, echo: 100, notes: [quiet, quiet, eveningTune, quiet].join(' | ') },
      { instrument: 68, volume: 74, pan: 72, echo: 90, notes: [quiet, quiet, quiet, morningTune].join(' | ') },
      { instrument: 46, volume: 84, pan: 44, echo: 70, notes: [day, evening, morning].map((part) => accompany(part, part === evening ? "0':1 1:1 2:1 3:1" : rippling)).join(' | ') },
      { instrument: 49, volume: 52, pan: 70, echo: 90, notes: accompany(`${day} ${evening} ${morning}`, '1+2+3:4') },
      { instrument: 43, volume: 62, pan: 80, echo: 70, notes: [accompany(day, "0':3 0':1"), quiet, accompany(morning, "0':3 0':1")].join(' | ') },
      { instrument: 9, volume: 40, pan: 40, echo: 100, notes: [quiet, quiet, eveningBells, accompany(morning, "-:2 3'':1 2'':1")].join(' | ') },
    ],
  },
  mainbgm: {
    bpm: 104, parts: [
      { instrument: 74, volume: 78, pan: 56, echo: 60, notes: [tavernTune, quiet, quiet, quiet].join(' | ') },
      { instrument: 22, volume: 104, pan: 60, echo: 60, notes: [quiet, cellarTune, quiet, quiet].join(' | ') },
      { instrument: 21, volume: 118, pan: 62, echo: 60, notes: [quiet, quiet, chorusTune, quiet].join(' | ') },
      { instrument: 71, volume: 80, pan: 70, echo: 60, notes: [quiet, quiet, quiet, tavernTune].join(' | ') },
      { instrument: 45, volume: 76, pan: 48, notes: accompany(`${tavern} ${cellar} ${chorus} ${tavern}`, "0':1 1+2+3:1 0':1 1+2+3:1") },
      { instrument: 24, volume: 66, pan: 84, notes: [accompany(`${tavern} ${cellar}`, "1:0.5 2:0.5 3:0.5 2:0.5 1:0.5 2:0.5 3:0.5 2:0.5"), quiet, accompany(tavern, "1:0.5 2:0.5 3:0.5 2:0.5 1:0.5 2:0.5 3:0.5 2:0.5")].join(' | ') },
      { instrument: 12, volume: 50, pan: 36, notes: [quiet, quiet, quiet, accompany(tavern, "-:0.5 1':0.5 -:0.5 3':0.5 -:0.5 2':0.5 -:0.5 3':0.5")].join(' | ') },
      { drums: true, volume: 50, notes: bars(64, '- 54 - 54:0.5 54:0.5') },
    ],
  },
  // How all began: alone at first, then with company
  xuzhang_bj_A: { bpm: 66, parts: [{ instrument: 46, volume: 84, pan: 50, echo: 100, notes: accompany(morning, rippling) }] },
  xuzhang_bj_B: { bpm: 76, parts: [
    { instrument: 73, volume: 78, pan: 58, echo: 100, notes: morningTune },
    { instrument: 46, volume: 80, pan: 44, echo: 90, notes: accompany(morning, rippling) },
  ] },
  hezhongwang: { bpm: 62, parts: [
    { instrument: 10, volume: 112, pan: 56, echo: 110, notes: `${memoryTune} | ${memoryTune}` },
    { instrument: 46, volume: 62, pan: 44, echo: 100, notes: accompany(`${memory} ${memory}`, rocking) },
    { instrument: 42, volume: 50, pan: 76, echo: 100, notes: `${bars(8, '-:4')} | ${accompany(memory, "0':4")}` },
  ] },
  tianliang: { bpm: 84, parts: [
    { instrument: 73, volume: 80, pan: 58, echo: 90, notes: `${dawnTune} | ${quiet} | ${dawnTune}` },
    { instrument: 10, volume: 60, pan: 40, echo: 100, notes: `${bars(8, '-:4')} | ${morningTune} | ${dawnTune}` },
    { instrument: 40, volume: 98, pan: 70, echo: 90, notes: `${bars(8, '-:4')} | ${morningTune} | ${bars(8, '-:4')}` },
    { instrument: 60, volume: 58, pan: 76, echo: 100, notes: `${bars(24, '-:4')} | ${accompany(dawn, '2+3:4')}` },
    { instrument: 46, volume: 82, pan: 46, echo: 80, notes: accompany(`${dawn} ${morning} ${dawn}`, rippling) },
    { instrument: 49, volume: 60, pan: 66, echo: 90, notes: accompany(`${dawn} ${morning} ${dawn}`, '1+2+3:4') },
    { instrument: 42, volume: 64, pan: 80, echo: 70, notes: accompany(`${dawn} ${morning} ${dawn}`, "0':3 0':1") },
  ] },
  battle,
  boss,
};
