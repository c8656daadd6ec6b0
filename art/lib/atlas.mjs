// Turns the recipes of one atlas into its pages and the list of where each sprite lies.
import { writeFile } from 'node:fs/promises';
import { renderAsync } from '@resvg/resvg-js';
import { encodePng } from './png.mjs';

const maxPage = 2048, padding = 2; // the sprite's edge is repeated into the padding, so that smoothing finds no seam

async function render(name, recipe) {
  const { w, h, pixels: density = 1 } = recipe;
  let image;
  try {
    const body = typeof recipe.body === 'function' ? recipe.body() : recipe.body;
    const width = Math.round(w * density), height = Math.round(h * density);
    image = await renderAsync(`<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" width="${width}" height="${height}" viewBox="0 0 ${w} ${h}">${body}</svg>`,
      { font: { loadSystemFonts: false } });
  } catch (error) {
    throw new Error(`sprite "${name}": ${error.message}`);
  }
  if (Math.max(image.width, image.height) > maxPage - 2 * padding) throw new Error(`sprite "${name}" is larger than a page`);
  return { name, recipe, w: image.width, h: image.height, data: image.pixels };
}

// Shelves, tallest sprites first; answers false when they do not all fit.
function pack(images, width, height) {
  let x = 0, y = 0, shelf = 0;
  const placed = [];
  for (const image of images) {
    const w = image.w + 2 * padding, h = image.h + 2 * padding;
    if (x + w > width) [x, y, shelf] = [0, y + shelf, 0];
    if (y + h > height || w > width) break;
    placed.push({ image, x: x + padding, y: y + padding });
    x += w;
    shelf = Math.max(shelf, h);
  }
  return placed;
}

function pageFor(images) {
  const sizes = [];
  for (let w = 64; w <= maxPage; w *= 2) for (const h of [w / 2, w]) sizes.push([w, h]);
  for (const [w, h] of sizes) {
    const placed = pack(images, w, h);
    if (placed.length === images.length || (w === maxPage && h === maxPage)) return { w, h, placed };
  }
}

function blit(page, { image, x, y }) {
  const stride = page.w * 4;
  for (let row = -padding; row < image.h + padding; row++) {
    const from = Math.min(Math.max(row, 0), image.h - 1) * image.w * 4, to = (y + row) * stride + x * 4;
    image.data.copy(page.pixels, to, from, from + image.w * 4);
    for (let i = 1; i <= padding; i++) {
      image.data.copy(page.pixels, to - 4 * i, from, from + 4);
      image.data.copy(page.pixels, to + (image.w + i - 1) * 4, from + (image.w - 1) * 4, from + image.w * 4);
    }
  }
}

function entry(page, { image, x, y }) {
  const { w, h, border, pivot = [0.5, 0.5], pixels = 1 } = image.recipe;
  const out = { page, x, y, w: image.w, h: image.h, pivot };
  if (border) out.border = (Array.isArray(border) ? border : [border, border, border, border]).map((edge) => Math.round(edge * pixels));
  if (pixels !== 1) out.size = [w, h];
  return out;
}

export async function buildAtlas(name, recipes, folder) {
  let images = await Promise.all(Object.entries(recipes).map(([sprite, recipe]) => render(sprite, recipe)));
  images.sort((a, b) => b.h - a.h || b.w - a.w || (a.name < b.name ? -1 : 1));
  const pages = [], sprites = {};
  while (images.length > 0) {
    const page = pageFor(images);
    page.pixels = Buffer.alloc(page.w * page.h * 4);
    for (const placed of page.placed) {
      blit(page, placed);
      sprites[placed.image.name] = entry(pages.length, placed);
    }
    images = images.slice(page.placed.length);
    pages.push(`${name}.${pages.length}.png`);
    await writeFile(`${folder}/${pages.at(-1)}`, await encodePng(page.w, page.h, page.pixels));
  }
  await writeFile(`${folder}/${name}.json`, JSON.stringify({ pages, sprites }));
}
