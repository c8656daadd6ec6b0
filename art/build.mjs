// Makes the game's pictures, puppets, effects, sounds and music out of the recipes in this folder.
//   node art/build.mjs --out build/assets
// Each atlas, sound and data file is made again only when what it is made from has changed.
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { basename, dirname, join, resolve } from 'node:path';
import { fileURLToPath } from 'node:url';
import { Worker } from 'node:worker_threads';

const here = dirname(fileURLToPath(import.meta.url));
const outFlag = process.argv.indexOf('--out');
const out = resolve(outFlag > 0 ? process.argv[outFlag + 1] : join(here, '../build/assets'));

const list = (folder) => readdirSync(join(here, folder)).filter((file) => file.endsWith('.mjs')).sort().map((file) => `${folder}/${file}`);

// A recipe's own text and that of all it imports from this folder, so that a change redoes just what it reaches.
const texts = new Map();
function reach(file, seen = new Set()) {
  if (seen.has(file)) return seen;
  seen.add(file);
  if (!texts.has(file)) texts.set(file, readFileSync(join(here, file), 'utf8'));
  for (const [, other] of texts.get(file).matchAll(/from '(\.[^']+)'/g)) reach(join(dirname(file), other), seen);
  return seen;
}
function fingerprint(files, text = '') {
  const hash = createHash('sha1').update(text);
  for (const file of new Set(files.flatMap((one) => [...reach(one)]))) hash.update(file).update(texts.get(file));
  return hash.digest('hex');
}

// Atlases are shared out among a few threads; each begins with reading the picture sets, so more would not pay.
const threads = [], waiting = [];
function drawAtlas(atlas) {
  return new Promise((done, fail) => {
    waiting.push({ atlas, done, fail });
    if (threads.length < 4) threads.push(drawNext(new Worker(new URL('./lib/worker.mjs', import.meta.url))));
  });
}
async function drawNext(thread) {
  const ended = new Promise((done) => { thread.on('error', (error) => done([error.message])).on('exit', () => done(['the drawing thread ended'])); });
  for (let job; (job = waiting.shift());) {
    thread.postMessage(job.atlas);
    const answer = new Promise((done) => { thread.once('message', (problem) => done([problem])); });
    const [problem] = await Promise.race([answer, ended]);
    problem ? job.fail(new Error(problem)) : job.done();
  }
  await thread.terminate();
}

async function soundJobs() {
  const code = fingerprint(['lib/audio.mjs']);
  const of = async (module, ending, maker) => Object.entries((await import(`./${module}.mjs`)).default).map(([name, recipe]) => ({
    name: `sounds/${name}`, from: [], to: [`sounds/${name}.${ending}`], text: code + JSON.stringify(recipe),
    make: async () => (await import('./lib/audio.mjs'))[maker](join(out, `sounds/${name}.${ending}`), recipe),
  }));
  return [...await of('sounds', 'wav', 'buildEffect'), ...await of('music', 'ogg', 'buildMusic')];
}

// What there is to make: from which files, the files that come out, and how.
const jobs = [
  ...list('atlases').map((file) => {
    const name = basename(file, '.mjs');
    return {
      name: `atlases/${name}`, from: ['package-lock.json', 'lib/atlas.mjs', file], to: [`atlases/${name}.json`],
      make: () => drawAtlas({ name, folder: join(out, 'atlases') }),
    };
  }),
  ...['puppets', 'clips', 'panelClips', 'effects'].map((name) => ({
    name, from: [`${name}.mjs`], to: [`${name}.json`],
    make: async () => writeFileSync(join(out, `${name}.json`), JSON.stringify((await import(`./${name}.mjs`)).default)),
  })),
  {
    name: 'icon', from: ['package-lock.json', 'atlases/Common.mjs'], to: ['icon.png'],
    make: async () => {
      const [{ Resvg }, { bodyOf }, { default: sprites }] = await Promise.all(['@resvg/resvg-js', './lib/pictures.mjs', './atlases/Common.mjs'].map((file) => import(file)));
      const svg = `<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" width="128" height="128">${bodyOf(sprites.dungeon)}</svg>`;
      writeFileSync(join(out, 'icon.png'), new Resvg(svg).render().asPng());
    },
  },
  // The recipes of all sounds lie in one file; each is compared by itself, so that a change renders only what it touches.
  ...await soundJobs(),
];

const stampFile = join(out, '.made.json');
let made = {};
try { made = JSON.parse(readFileSync(stampFile, 'utf8')); } catch { /* nothing was made yet */ }

for (const folder of ['atlases', 'sounds']) mkdirSync(join(out, folder), { recursive: true });
const wanted = new Set(jobs.flatMap((job) => job.to));
for (const [name, job] of Object.entries(made)) {
  if (jobs.some((other) => other.name === name)) continue;
  for (const file of job.to) if (!wanted.has(file)) rmSync(join(out, file), { force: true });
  delete made[name];
}

const started = Date.now();
const due = jobs.filter((job) => {
  job.stamp = fingerprint(job.from, job.text);
  return made[job.name]?.stamp !== job.stamp || !job.to.every((file) => existsSync(join(out, file)));
});
if (due.length > 0 && !existsSync(join(here, 'node_modules'))) {
  console.error('art: the picture packages are missing; run scripts/setup.sh');
  process.exit(1);
}
let failed = false;
await Promise.all(due.map(async (job) => {
  try {
    await job.make();
    made[job.name] = { stamp: job.stamp, to: job.to };
  } catch (error) {
    console.error(`art: ${job.name}: ${error.message}`);
    failed = true;
  }
}));
if (due.length > 0) {
  const files = readdirSync(join(out, 'atlases')), lists = files.filter((file) => file.endsWith('.json'));
  const pages = new Set(lists.flatMap((file) => JSON.parse(readFileSync(join(out, 'atlases', file), 'utf8')).pages));
  for (const file of files) if (file.endsWith('.png') && !pages.has(file)) rmSync(join(out, 'atlases', file));
  writeFileSync(stampFile, JSON.stringify(made));
  console.log(`art: made ${due.length} of ${jobs.length} in ${((Date.now() - started) / 1000).toFixed(1)} s`);
}
process.exitCode = failed ? 1 : 0;
