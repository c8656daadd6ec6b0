// Shows what the recipes give, to judge it by eye, everything at its true size:
//   node art/sheet.mjs Common [name filter] [out.png] [ground colour]      the sprites of an atlas
//   node art/sheet.mjs scene                                               the land behind login and hub
//   node art/sheet.mjs puppets                                             the pieces, put together
import { writeFileSync } from 'node:fs';
import { Resvg } from '@resvg/resvg-js';
import { bodyOf } from './lib/pictures.mjs';

const [what, filter = '', file = `/tmp/${what}.png`, ground = '#7fb4a0'] = process.argv.slice(2);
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
      if (!bone.sprite?.startsWith('Pieces[')) return ''; // a card's piece gets its picture from the game
      const sprite = sprites[bone.sprite.slice('Pieces['.length, -1)], [px, py] = sprite.pivot ?? [0.5, 0.5];
      return picture(sprite, place.x - px * sprite.w * place.scale, place.y - (1 - py) * sprite.h * place.scale, place.scale);
    }).join('');
    return [name, { w: size, h: size, body }];
  }));
}

// The layers of the land as a screen stacks them.
async function scene() {
  const { default: things, land } = await import('./atlases/Scenery.mjs'), all = { ...things, ...land };
  const w = 2340, h = 1080, at = (name, x, up) => picture(all[name], x - all[name].w / 2, h - up - all[name].h);
  const sky = `<svg width="${w}" height="${h}" viewBox="0 0 16 1080" preserveAspectRatio="none">${bodyOf(all.sky)}</svg>`;
  const body = sky + at('sun', 1840, 560) + at('cloud1', 380, 760) + at('cloud3', 1500, 800) + at('cloud2', 960, 880) + at('cloud2', 2160, 700)
    + at('mountains', 1170, 300) + at('hills', 1170, 80) + at('castle', 1170, 150) + at('meadow', 1170, 0) + at('bush', 120, 0) + at('bush', 2260, 0);
  return { scene: { w: 1560, h: 720, body: `<g transform="scale(${2 / 3})">${body}</g>` } };
}

const recipes = what === 'scene' ? await scene() : what === 'puppets' ? await puppets() : (await import(`./atlases/${what}.mjs`)).default;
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
