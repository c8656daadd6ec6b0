// Shows what the recipes give, to judge it by eye, everything at its true size:
//   node art/sheet.mjs Common [name filter] [out.png] [ground colour]      the sprites of an atlas
//   node art/sheet.mjs puppets                                             the pieces, put together
import { writeFileSync } from 'node:fs';
import { Resvg } from '@resvg/resvg-js';

const [what, filter = '', file = `/tmp/${what}.png`, ground = '#7fb4a0'] = process.argv.slice(2);
const bodyOf = ({ body }) => (typeof body === 'function' ? body() : body);
const picture = (recipe, x, y, scale = 1) =>
  `<svg x="${x}" y="${y}" width="${recipe.w * scale}" height="${recipe.h * scale}" viewBox="0 0 ${recipe.w} ${recipe.h}">${bodyOf(recipe)}</svg>`;

async function puppets() {
  const { default: sprites } = await import('./atlases/Pieces.mjs');
  const { default: all } = await import('./puppets.mjs');
  return Object.fromEntries(Object.entries(all).map(([name, { bones }]) => {
    const places = {}, size = 150 * (bones[0].scale ?? 1);
    const body = bones.map((bone) => {
      const parent = places[bone.parent] ?? { x: size / 2, y: size - 26, scale: 1 };
      const place = places[bone.name] = { x: parent.x + bone.at[0] * parent.scale, y: parent.y - bone.at[1] * parent.scale, scale: parent.scale * (bone.scale ?? 1) };
      if (!bone.sprite) return '';
      const sprite = sprites[bone.sprite.slice('Pieces['.length, -1)], [px, py] = sprite.pivot ?? [0.5, 0.5];
      return picture(sprite, place.x - px * sprite.w * place.scale, place.y - (1 - py) * sprite.h * place.scale, place.scale);
    }).join('');
    return [name, { w: size, h: size, body }];
  }));
}

const recipes = what === 'puppets' ? await puppets() : (await import(`./atlases/${what}.mjs`)).default;
const gap = 16, label = 18, width = 1600;
let x = gap, y = gap, shelf = 0, body = '';
for (const [name, recipe] of Object.entries(recipes)) {
  if (!name.match(filter)) continue;
  const room = Math.max(recipe.w, name.length * 8);
  if (x + room > width) [x, y, shelf] = [gap, y + shelf + gap, 0];
  body += picture(recipe, x, y) + `<text x="${x}" y="${y + recipe.h + 14}" font-size="13" font-family="WenQuanYi Micro Hei">${name}</text>`;
  x += room + gap;
  shelf = Math.max(shelf, recipe.h + label);
}
const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${y + shelf + gap}"><rect width="100%" height="100%" fill="${ground}"/>${body}</svg>`;
writeFileSync(file, new Resvg(svg).render().asPng());
console.log(file);
