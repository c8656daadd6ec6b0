// Makes sound out of recipes: short effects are summed up from a few voices, music is played by an orchestra of
// General MIDI instruments.
import { spawn } from 'node:child_process';
import { mkdtemp, readFile, rm, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

const rate = 44100;

const waves = {
  sine: (phase) => Math.sin(2 * Math.PI * phase),
  triangle: (phase) => 1 - 4 * Math.abs((phase % 1) - 0.5),
  square: (phase) => Math.tanh(4 * Math.sin(2 * Math.PI * phase)),
  saw: (phase) => 2 * (phase % 1) - 1,
  bell: (phase) => 0.6 * Math.sin(2 * Math.PI * phase) + 0.28 * Math.sin(2 * Math.PI * phase * 2.76) + 0.12 * Math.sin(2 * Math.PI * phase * 5.4),
  pluck: (phase) => 0.6 * Math.sin(2 * Math.PI * phase) + 0.3 * Math.sin(4 * Math.PI * phase) + 0.15 * Math.sin(6 * Math.PI * phase),
};

// One voice: wave (or 'noise'), pitch in Hz or [from, to], at and length in seconds, gain, attack, fade (how sharply it
// dies away), cut: low-pass in Hz or [from, to], thin: high-pass in Hz, wobble: [Hz, share of the pitch].
function sing(into, { wave = 'sine', pitch = 440, at = 0, length = 0.2, gain = 0.5, attack = 0.004, fade = 5, cut, thin, wobble }, seed) {
  const [from, to] = [pitch].flat().concat(pitch).slice(0, 2), [cutFrom, cutTo] = cut ? [cut].flat().concat(cut) : [0, 0];
  const start = Math.round(at * rate), count = Math.round(length * rate);
  let phase = 0, low = 0, lower = 0, high = 0, noise = seed * 7919 + 1;
  for (let i = 0; i < count && start + i < into.length; i++) {
    const t = i / count, time = i / rate;
    phase += (from * (to / from) ** t * (1 + (wobble ? wobble[1] * Math.sin(2 * Math.PI * wobble[0] * time) : 0))) / rate;
    let value;
    if (wave === 'noise') {
      noise = (noise * 1103515245 + 12345) & 0x7fffffff;
      value = noise / 0x3fffffff - 1;
    } else value = waves[wave](phase);
    if (cut) {
      const k = 1 - Math.exp((-2 * Math.PI * cutFrom * (cutTo / cutFrom) ** t) / rate);
      low += k * (value - low);
      value = lower += k * (low - lower);
    }
    if (thin) {
      high += (1 - Math.exp((-2 * Math.PI * thin) / rate)) * (value - high);
      value -= high;
    }
    const end = Math.min(1, (count - i) / (0.004 * rate)); // no click where it is cut off
    into[start + i] += value * gain * Math.min(1, time / attack) * Math.exp(-fade * t) * end;
  }
}

// { voices, room: share of echo, loud: peak 0..1 }
export async function buildEffect(file, { voices, room = 0, loud = 0.7 }) {
  const length = Math.max(...voices.map(({ at = 0, length: own = 0.2 }) => at + own)) + room * 1.2;
  const sound = new Float32Array(Math.ceil(length * rate));
  voices.forEach((voice, i) => sing(sound, voice, i + 1));
  for (const [delay, share] of room ? [[0.031, 0.5], [0.047, 0.42], [0.083, 0.36]] : []) {
    const step = Math.round(delay * rate);
    for (let i = step; i < sound.length; i++) sound[i] += sound[i - step] * share * room;
  }
  const peak = sound.reduce((most, value) => Math.max(most, Math.abs(value)), 0);
  const out = Buffer.alloc(44 + sound.length * 2);
  out.write('RIFF', 0); out.writeUInt32LE(out.length - 8, 4); out.write('WAVEfmt ', 8);
  out.writeUInt32LE(16, 16); out.writeUInt16LE(1, 20); out.writeUInt16LE(1, 22);
  out.writeUInt32LE(rate, 24); out.writeUInt32LE(rate * 2, 28); out.writeUInt16LE(2, 32); out.writeUInt16LE(16, 34);
  out.write('data', 36); out.writeUInt32LE(sound.length * 2, 40);
  const tail = Math.min(sound.length, 0.05 * rate);
  sound.forEach((value, i) => out.writeInt16LE(Math.round((value / peak) * loud * 32767 * Math.min(1, (sound.length - i) / tail)), 44 + i * 2));
  await writeFile(file, out);
}

const steps = { C: 0, D: 2, E: 4, F: 5, G: 7, A: 9, B: 11 };
function key(name) {
  const [, letter, sign, octave] = /^([A-G])([#b]?)(\d)$/.exec(name) ?? (() => { throw new Error(`"${name}" is no note`); })();
  return steps[letter] + (sign === '#' ? 1 : sign === 'b' ? -1 : 0) + 12 * (Number(octave) + 1);
}

// "D5:1.5 -:0.5 C4+E4:2": notes with their beats (1 when not said), "-" rests. Answers [beat, beats, key] triples.
function read(notes) {
  let beat = 0;
  const out = [];
  for (const token of notes.trim().split(/[\s|]+/)) {
    const [names, beats = '1'] = token.split(':');
    if (names !== '-') for (const name of names.split('+')) out.push([beat, Number(beats), /^\d+$/.test(name) ? Number(name) : key(name)]);
    beat += Number(beats);
  }
  return { notes: out, beats: beat };
}

const varint = (value) => (value < 128 ? [value] : [...varint(value >> 7).map((byte) => byte | 128), value & 127]);

const ring = 5; // seconds that the last notes and their echo may take to die away

function midi({ bpm, parts }) {
  const ticks = 480, events = [];
  const scores = parts.map((part) => read(part.notes));
  const length = scores[0].beats;
  parts.forEach(({ instrument = 0, drums = false, volume = 90, pan = 64, gate = 0.95, echo = 50 }, i) => {
    if (Math.abs(scores[i].beats - length) > 1e-6) throw new Error(`part ${i + 1} lasts ${scores[i].beats} beats, the first ${length}`);
    const channel = drums ? 9 : i < 9 ? i : i + 1;
    events.push([0, 0, 0xc0 | channel, instrument], [0, 0, 0xb0 | channel, 7, volume], [0, 0, 0xb0 | channel, 10, pan], [0, 0, 0xb0 | channel, 91, echo]);
    for (const [beat, beats, note] of scores[i].notes) {
      const accent = beat % 4 === 0 ? 8 : beat % 1 ? -8 : 0;
      const velocity = 84 + accent + ((beat * 29 + note * 13) % 9); // a player's hand is never quite even
      events.push([beat * ticks, 2, 0x90 | channel, note, Math.round(velocity)], [(beat + beats * gate) * ticks, 1, 0x80 | channel, note, 0]);
    }
  });
  events.sort((a, b) => a[0] - b[0] || a[1] - b[1]);
  const tempo = Math.round(6e7 / bpm), bytes = [0, 0xff, 0x51, 3, tempo >> 16, (tempo >> 8) & 255, tempo & 255];
  let now = 0;
  for (const [time, , ...message] of events) {
    const at = Math.round(time);
    bytes.push(...varint(at - now), ...message);
    now = at;
  }
  bytes.push(...varint(Math.round(length * ticks - now + (ring * bpm * ticks) / 60)), 0xff, 0x2f, 0);
  const head = Buffer.from([0x4d, 0x54, 0x68, 0x64, 0, 0, 0, 6, 0, 0, 0, 1, ticks >> 8, ticks & 255, 0x4d, 0x54, 0x72, 0x6b, 0, 0, 0, 0]);
  head.writeUInt32BE(bytes.length, 18);
  return { file: Buffer.concat([head, Buffer.from(bytes)]), seconds: (length * 60) / bpm };
}

// How loud it is to an ear, which hears high notes better than low ones: LUFS, after ITU-R BS.1770, without its gates. Of 16-bit samples.
function loudness(stereo) {
  const filter = ([b0, b1, b2], a0, a1, a2) => [b0, b1, b2, a1, a2].map((value) => value / a0);
  const k = Math.tan((Math.PI * 1681.97) / rate), bend = k / 0.70718, shelf = 10 ** (4 / 20), middle = shelf ** 0.49967;
  const low = Math.tan((Math.PI * 38.135) / rate), lowBend = low / 0.50033;
  const high = filter([shelf + middle * bend + k * k, 2 * (k * k - shelf), shelf - middle * bend + k * k], 1 + bend + k * k, 2 * (k * k - 1), 1 - bend + k * k);
  const cut = filter([1, -2, 1].map((value) => value * (1 + lowBend + low * low)), 1 + lowBend + low * low, 2 * (low * low - 1), 1 - lowBend + low * low);
  let sum = 0;
  for (const side of [0, 1]) {
    let x1 = 0, x2 = 0, y1 = 0, y2 = 0, z1 = 0, z2 = 0;
    for (let i = side; i < stereo.length; i += 2) {
      const x = stereo[i], y = high[0] * x + high[1] * x1 + high[2] * x2 - high[3] * y1 - high[4] * y2;
      const z = cut[0] * y + cut[1] * y1 + cut[2] * y2 - cut[3] * z1 - cut[4] * z2;
      x2 = x1; x1 = x; y2 = y1; y1 = y; z2 = z1; z1 = z;
      sum += z * z;
    }
  }
  return 10 * Math.log10((2 * sum) / stereo.length / 32768 ** 2) - 0.691;
}

const run = (command, args) => new Promise((done, fail) => {
  const child = spawn(command, args, { stdio: ['ignore', 'ignore', 'pipe'] });
  let errors = '';
  child.stderr.on('data', (text) => { errors += text; });
  child.on('error', () => fail(new Error(`${command} is missing; run scripts/setup.sh`)));
  child.on('close', (code) => (code ? fail(new Error(`${command}: ${errors.trim()}`)) : done()));
});

// All pieces are equally loud, and leave room for the effects that sound over them.
const musicLoudness = -21;

export async function buildMusic(file, score) {
  const folder = await mkdtemp(join(tmpdir(), 'music-'));
  try {
    const { file: notes, seconds } = midi(score), raw = join(folder, 'all.raw'), loop = join(folder, 'loop.raw');
    await writeFile(join(folder, 'score.mid'), notes);
    await run('fluidsynth', ['-ni', '-q', '-r', String(rate), '-g', '0.7', '-T', 'raw', '-O', 's16', '-F', raw, '/usr/share/sounds/sf2/FluidR3_GM.sf2', join(folder, 'score.mid')]);
    const data = await readFile(raw), all = new Int16Array(data.buffer, data.byteOffset, data.length >> 1);
    const length = Math.round(seconds * rate) * 2;
    if (all.length < length) throw new Error('the music came out too short');
    // What still rings after the end is heard under the beginning: the next round begins without a seam.
    const samples = new Float32Array(all.subarray(0, length));
    for (let i = length; i < all.length; i++) samples[i - length] += all[i];
    const scale = 10 ** ((musicLoudness - loudness(samples)) / 20);
    await writeFile(loop, Buffer.from(new Int16Array(samples.map((value) => value * scale)).buffer));
    await run('oggenc', ['-Q', '-r', '-B', '16', '-C', '2', '-R', String(rate), '-q', '3', '-s', '1', '-o', file, loop]);
  } finally {
    await rm(folder, { recursive: true, force: true });
  }
}
