// Turns the recipes of one atlas into its pages and the list of where each sprite lies.
import { createHash } from 'node:crypto';
import { writeFile } from 'node:fs/promises';
import { renderAsync } from '@resvg/resvg-js';
import { bodyOf } from './pictures.mjs';
import { encodePng } from './png.mjs';

const maxPage = 2048, padding = 2; // the sprite's edge is repeated into the padding, so that smoothing finds no seam

async function render(name, recipe) {
  const { w, h, pixels: density = 1 } = recipe;
  let image;
  try {
    const width = Math.round(w * density), height = Math.round(h * density);
    image = await renderAsync(`<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" width="${width}" height="${height}" viewBox="0 0 ${w} ${h}">${bodyOf(recipe)}</svg>`,
      { font: { loadSystemFonts: false } });
  } catch (error) {
    throw new Error(`sprite "${name}": ${error.message}`);
  }
  if (Math.max(image.width, image.height) > maxPage - 2 * padding) throw new Error(`sprite "${name}" is larger than a page`);
  const { buffer, byteOffset } = image.pixels;
  return { name, recipe, w: image.width, h: image.height, data: new Uint32Array(buffer, byteOffset, image.width * image.height) };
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

const sides = [64, 128, 256, 512, 1024, maxPage];
const pageSizes = sides.flatMap((w) => sides.filter((h) => h <= w * 2 && w <= h * 4).map((h) => [w, h])).sort((a, b) => a[0] * a[1] - b[0] * b[1]);

// The smallest page that holds them all, or else a full one.
function pageFor(images) {
  const area = images.reduce((sum, { w, h }) => sum + w * h, 0);
  for (const [w, h] of pageSizes) {
    if (w * h < area && w * h < maxPage * maxPage) continue;
    const placed = pack(images, w, h);
    if (placed.length === images.length || w * h === maxPage * maxPage) return { w, h, placed };
  }
}

function blit(page, { image, x, y }) {
  for (let row = -padding; row < image.h + padding; row++) {
    const from = Math.min(Math.max(row, 0), image.h - 1) * image.w, line = image.data.subarray(from, from + image.w), to = (y + row) * page.w + x;
    page.pixels.set(line, to);
    page.pixels.fill(line[0], to - padding, to);
    page.pixels.fill(line[image.w - 1], to + image.w, to + image.w + padding);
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
    page.pixels = new Uint32Array(page.w * page.h);
    for (const placed of page.placed) {
      blit(page, placed);
      sprites[placed.image.name] = entry(pages.length, placed);
    }
    images = images.slice(page.placed.length);
    // Named after what is on it, so that atlases with the same pictures share their pages.
    const png = await encodePng(page.w, page.h, page.pixels);
    pages.push(`${createHash('sha1').update(png).digest('hex')}.png`);
    await writeFile(`${folder}/${pages.at(-1)}`, png);
  }
  await writeFile(`${folder}/${name}.json`, JSON.stringify({ pages, sprites }));
}
