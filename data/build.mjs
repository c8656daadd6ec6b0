// Puts all tables of the game into one folder: those written by hand in data/*.json as they are, and those that
// modules in data/design/ make from formulas (their default export: { Table: [rows] }).
//
//     node data/build.mjs OUTPUT_FOLDER
import { mkdirSync, readFileSync, readdirSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';

const here = dirname(fileURLToPath(import.meta.url));
const output = process.argv[2];
if (!output) throw new Error('which folder should the tables go to?');

const tables = new Map();
function add(name, text, source) {
  if (tables.has(name)) throw new Error(`table ${name} is made twice: by ${tables.get(name).source} and ${source}`);
  tables.set(name, { text, source });
}

for (const file of readdirSync(here).filter(name => name.endsWith('.json'))) {
  add(file.slice(0, -5), readFileSync(join(here, file), 'utf8'), file);
}
for (const file of readdirSync(join(here, 'design')).filter(name => name.endsWith('.mjs'))) {
  const made = (await import(pathToFileURL(join(here, 'design', file)))).default;
  for (const [name, rows] of Object.entries(made ?? {})) {
    add(name, `[\n${rows.map(row => JSON.stringify(row)).join(',\n')}\n]\n`, `design/${file}`);
  }
}

mkdirSync(output, { recursive: true });
for (const [name, { text }] of tables) {
  const path = join(output, `${name}.json`);
  // An unchanged table keeps its date, so that nothing is built again for it.
  let old;
  try { old = readFileSync(path, 'utf8'); } catch {}
  if (old !== text) writeFileSync(path, text);
}
