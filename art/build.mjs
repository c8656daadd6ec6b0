// Makes the game's pictures, puppets, effects, sounds and music out of the recipes in this folder.
//   node art/build.mjs --out build/assets
// Each atlas, sound and data file is made again only when what it is made from has changed.
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { basename, dirname, join, resolve } from 'node:path';
import { fileURLToPath } from 'node:url';

process.env.UV_THREADPOOL_SIZE ??= '8'; // pictures are drawn and packed on these threads

const here = dirname(fileURLToPath(import.meta.url));
const outFlag = process.argv.indexOf('--out');
const out = resolve(outFlag > 0 ? process.argv[outFlag + 1] : join(here, '../build/assets'));

const list = (folder) => readdirSync(join(here, folder)).filter((file) => file.endsWith('.mjs')).sort().map((file) => `${folder}/${file}`);
const texts = new Map();
function fingerprint(files, text = '') {
  const hash = createHash('sha1').update(text);
  for (const file of files) {
    if (!texts.has(file)) texts.set(file, readFileSync(join(here, file)));
    hash.update(file).update(texts.get(file));
  }
  return hash.digest('hex');
}

const atlasCode = ['package-lock.json', 'lib/atlas.mjs', 'lib/png.mjs', 'lib/pictures.mjs', 'lib/frames.mjs'];
const usesCharacters = new Set(['Pieces', 'HeroBodyIcon', 'HeroIcon', 'SoldierIcon', 'SoldierHeadIcon', 'MonsterIcon']);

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
    const from = usesCharacters.has(name) ? [...atlasCode, 'lib/people.mjs', 'characters.mjs', file] : [...atlasCode, file];
    return {
      name: `atlases/${name}`, from, to: [`atlases/${name}.json`],
      make: async () => (await import('./lib/atlas.mjs')).buildAtlas(name, (await import(`./${file}`)).default, join(out, 'atlases')),
    };
  }),
  ...[['puppets', 'puppets'], ['clips', 'clips'], ['panelClips', 'panelClips'], ['effects', 'effects']].map(([name, module]) => ({
    name, from: [`${module}.mjs`, 'characters.mjs'], to: [`${name}.json`],
    make: async () => writeFileSync(join(out, `${name}.json`), JSON.stringify((await import(`./${module}.mjs`)).default)),
  })),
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
  writeFileSync(stampFile, JSON.stringify(made));
  console.log(`art: made ${due.length} of ${jobs.length} in ${((Date.now() - started) / 1000).toFixed(1)} s`);
}
process.exitCode = failed ? 1 : 0;
