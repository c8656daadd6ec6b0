// Shows what an atlas holds, to judge it by eye:  node art/sheet.mjs Common [name filter] [out.png] [ground colour]
// Nine-slices are shown as they are packed, everything at its true size.
import { readFileSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { Resvg } from '@resvg/resvg-js';

const [atlas, filter = '', file = `/tmp/${atlas}.png`, ground = '#7fb4a0'] = process.argv.slice(2);
const { default: recipes } = await import(join(dirname(fileURLToPath(import.meta.url)), 'atlases', `${atlas}.mjs`));
const gap = 16, label = 18, width = 1600;
let x = gap, y = gap, shelf = 0, body = '';
for (const [name, recipe] of Object.entries(recipes)) {
  if (!name.match(filter)) continue;
  const room = Math.max(recipe.w, name.length * 8);
  if (x + room > width) [x, y, shelf] = [gap, y + shelf + gap, 0];
  body += `<svg x="${x}" y="${y}" width="${recipe.w}" height="${recipe.h}" viewBox="0 0 ${recipe.w} ${recipe.h}">${typeof recipe.body === 'function' ? recipe.body() : recipe.body}</svg>`
    + `<text x="${x}" y="${y + recipe.h + 14}" font-size="13" font-family="WenQuanYi Micro Hei">${name}</text>`;
  x += room + gap;
  shelf = Math.max(shelf, recipe.h + label);
}
const height = y + shelf + gap;
writeFileSync(file, new Resvg(`<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}"><rect width="100%" height="100%" fill="${ground}"/>${body}</svg>`).render().asPng());
console.log(file);
