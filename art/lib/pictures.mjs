// The words in which sprites are written down. A recipe is one call, most are one line:
//   coin:  emoji('coin')                        a picture out of the emoji set
//   fire:  tile('fire-ball', red)               a cream glyph on a coloured tile
//   guard: emoji('guard', { with: [{ art: 'shield', at: [20, 14], scale: 0.5 }] })
//   frame: draw(100, 60, '<rect .../>', { border: 20 })
import { createRequire } from 'node:module';

const require = createRequire(import.meta.url);
let sets;
const load = () => (sets ??= {
  emoji: require('@iconify-json/fluent-emoji/icons.json'),
  glyph: require('@iconify-json/game-icons/icons.json'),
});

export const red = '#d94b3d', orange = '#f08a24', gold = '#f2b632', green = '#4fae45', teal = '#23a094';
export const blue = '#3b82e0', navy = '#2c4a80', purple = '#8d56d6', pink = '#e0609a', brown = '#9a6740', grey = '#7d8797';
export const ink = '#2a3350', cream = '#fff3d6';

// By quality 1..5; 0 is plain.
export const rarity = ['#aab4c3', '#55b94a', '#3f8ff0', '#a45ee8', '#f7931e', '#ec4638'];

// Lighter (amount > 0, towards white) or darker (amount < 0, towards a deep blue, as shadows in daylight are).
export function shade(colour, amount) {
  const towards = amount > 0 ? [255, 255, 255] : [20, 18, 52];
  const parts = [1, 3, 5].map((i) => parseInt(colour.slice(i, i + 2), 16));
  return '#' + parts.map((part, i) => Math.round(part + (towards[i] - part) * Math.abs(amount)).toString(16).padStart(2, '0')).join('');
}

// Ids inside one picture must not meet those of another that it is combined with: gradients would swap.
let lastId = 0;
function withOwnIds(body) {
  const prefix = `p${++lastId}-`;
  return body.replace(/\bid="([^"]+)"/g, `id="${prefix}$1"`)
    .replace(/url\(#([^)]+)\)/g, `url(#${prefix}$1)`)
    .replace(/href="#([^"]+)"/g, `href="#${prefix}$1"`);
}

function find(set, name) {
  const { icons, aliases = {} } = load()[set];
  const icon = icons[name] ?? icons[aliases[name]?.parent];
  if (!icon) throw new Error(`there is no ${set} picture "${name}"`);
  // The set's inner shadows subtract pictures from each other, and resvg ends the whole process when these come out a
  // pixel apart in size. Cutting one out of the other gives the same picture and minds no pixel.
  return icon.body.replace(/\/>(<feComposite) in2="hardAlpha" k2="-1" k3="1" operator="arithmetic"/g, ' result="cut"/>$1 in="SourceAlpha" in2="cut" operator="out"');
}

let lastGradient = 0;
// paint(colours...) answers [definition, reference]: a gradient from top to bottom.
export function paint(...colours) {
  const id = `g${++lastGradient}`;
  const stops = colours.map((colour, i) => {
    const [value, at] = Array.isArray(colour) ? colour : [colour, i / (colours.length - 1 || 1)];
    const [, rgb, alpha] = /^(#.{6})(..)?$/.exec(value);
    return `<stop offset="${at}" stop-color="${rgb}"${alpha ? ` stop-opacity="${parseInt(alpha, 16) / 255}"` : ''}/>`;
  });
  return [`<linearGradient id="${id}" x1="0" y1="0" x2="0" y2="1">${stops.join('')}</linearGradient>`, `url(#${id})`];
}

export function glow(...stops) {
  const id = `g${++lastGradient}`;
  const body = stops.map(([at, rgb, alpha]) => `<stop offset="${at}" stop-color="${rgb}" stop-opacity="${alpha}"/>`).join('');
  return [`<radialGradient id="${id}">${body}</radialGradient>`, `url(#${id})`];
}

// A soft shadow or glow around what is drawn with filter="...": answers [definition, reference].
export function blur(radius) {
  const id = `g${++lastGradient}`;
  return [`<filter id="${id}" x="-50%" y="-50%" width="200%" height="200%"><feGaussianBlur stdDeviation="${radius}"/></filter>`, `url(#${id})`];
}

// A picture of our own. Options: border (number or [left, bottom, right, top]) for nine-slices, pivot, and
// pixels (pixels per unit, for pictures that are soft anyway or are looked at closely).
export const draw = (w, h, body, options = {}) => ({ w, h, body, ...options });

// What a recipe draws: its body may be written out, or made when it is needed.
export const bodyOf = ({ body }) => (typeof body === 'function' ? body() : body);

// Many sprites in one text, "name:art" each, or one word for both.
export const named = (text, make) => Object.fromEntries(text.trim().split(/\s+/).map((pair) => pair.split(':')).map(([name, art = name]) => [name, make(art)]));

// name1 to name5, each in the colour of its quality.
export const byQuality = (name, make) => Object.fromEntries([1, 2, 3, 4, 5].map((quality) => [`${name}${quality}`, make(rarity[quality], { pips: quality })]));

// Another sprite as a square icon, as large as it fits.
export function icon(recipe, size = 128) {
  const { w, h } = recipe, scale = size / Math.max(w, h);
  return { w: size, h: size, body: () => `<g transform="translate(${(size - w * scale) / 2} ${(size - h * scale) / 2}) scale(${scale})">${bodyOf(recipe)}</g>` };
}

// One picture of a set inside a drawing, as a box of `size` at x, y. Options: turn (degrees), mirrored, hue (degrees
// on the colour wheel), bright, vivid (1 is as it comes), fill (glyphs only).
export function place(name, x, y, size, { set = 'emoji', turn = 0, mirrored = false, hue = 0, bright = 1, vivid = 1, fill = cream } = {}) {
  const box = set === 'emoji' ? 32 : 512;
  let body = withOwnIds(find(set, name));
  if (set === 'glyph') body = `<g color="${fill}">${body}</g>`;
  if (hue || bright !== 1 || vivid !== 1) {
    const id = `g${++lastGradient}`;
    body = `<filter id="${id}" x="0" y="0" width="1" height="1" color-interpolation-filters="sRGB">
      <feColorMatrix type="hueRotate" values="${hue}"/><feColorMatrix type="saturate" values="${vivid}"/>
      <feComponentTransfer>${['R', 'G', 'B'].map((c) => `<feFunc${c} type="linear" slope="${bright}"/>`).join('')}</feComponentTransfer>
      </filter><g filter="url(#${id})"><path d="M0 0h${box}v${box}h-${box}z" fill="none"/>${body}</g>`;
  }
  const scale = size / box, half = size / 2;
  return `<g transform="translate(${x + half} ${y + half}) rotate(${turn}) scale(${mirrored ? -scale : scale} ${scale}) translate(${-box / 2} ${-box / 2})">${body}</g>`;
}

// An emoji as a sprite, 128 units unless said otherwise; in its place may stand a function that draws in a box of
// 32 by 32, as person() does. `with` lays further ones over it: each has art, at ([x, y] of its middle, 0..1 of the
// sprite), scale and the options of place().
// rim: a line of this colour around it, for an icon that has to be read on buttons of its own colour.
export function emoji(name, { size = 128, with: over = [], rim, ...options } = {}) {
  const layer = ({ art, at = [0.5, 0.5], scale = 0.5, ...rest }) =>
    place(art, (at[0] - scale / 2) * size, (at[1] - scale / 2) * size, scale * size, rest);
  const main = () => typeof name === 'function' ? `<g transform="scale(${size / 32})">${name()}</g>` : place(name, 0, 0, size, options);
  const whole = () => main() + over.map(layer).join('');
  const edge = size / 26;
  const body = () => !rim ? whole() : `<filter id="rim${++lastGradient}" filterUnits="userSpaceOnUse" x="0" y="0" width="${size}" height="${size}"><feMorphology in="SourceAlpha" operator="dilate" radius="${edge}" result="wide"/>
    <feFlood flood-color="${rim}"/><feComposite in2="wide" operator="in" result="line"/><feMerge><feMergeNode in="line"/><feMergeNode in="SourceGraphic"/></feMerge></filter>
    <g filter="url(#rim${lastGradient})"><g transform="translate(${edge} ${edge}) scale(${1 - 2 * edge / size})">${whole()}</g></g>`;
  return { w: size, h: size, body, pivot: options.pivot, pixels: options.pixels };
}

// A bare glyph in one colour, outlined so that it reads on any ground.
export function glyph(name, fill = cream, { size = 96, edge = shade(fill, -0.75) } = {}) {
  const inner = size * 0.86, at = (size - inner) / 2;
  const body = () => `<g stroke="${edge}" stroke-width="44" stroke-linejoin="round">${place(name, at, at, inner, { set: 'glyph', fill: edge })}</g>`
    + place(name, at, at, inner, { set: 'glyph', fill });
  return { w: size, h: size, body };
}

// The coloured ground of tiles and discs: dark edge, light from above, a gloss on the upper half.
function ground(shape, colour) {
  const [d1, fill] = paint(shade(colour, 0.28), colour, shade(colour, -0.22));
  const [d2, gloss] = paint('#ffffff66', '#ffffff0a');
  return `<defs>${d1}${d2}</defs>${shape(2, shade(colour, -0.62))}${shape(6, shade(colour, 0.5))}${shape(9, fill)}`
    + `<g opacity=".8">${shape(13, gloss, 0.42)}</g>`;
}

const onGround = (shape, share) => (name, colour = blue, { size = 128, set = 'glyph', fill = cream, ...options } = {}) => {
  const inner = 128 * share, at = (128 - inner) / 2;
  const body = () => `<g transform="scale(${size / 128})">${ground(shape, colour)}`
    + (set === 'glyph' ? `<g opacity=".35">${place(name, at, at + 4, inner, { set, fill: shade(colour, -0.8), ...options })}</g>` : '')
    + place(name, at, at, inner, { set, fill, ...options }) + '</g>';
  return { w: size, h: size, body, pixels: size > 96 ? 0.75 : 1 }; // seldom shown at full size
};

export const tile = onGround((inset, fill, part = 1) =>
  `<rect x="${inset}" y="${inset}" width="${128 - 2 * inset}" height="${(128 - 2 * inset) * part}" rx="${30 - inset}" fill="${fill}"/>`, 0.7);
export const disc = onGround((inset, fill, part = 1) => part === 1
  ? `<circle cx="64" cy="64" r="${64 - inset}" fill="${fill}"/>`
  : `<ellipse cx="64" cy="${inset + 27}" rx="${58 - inset}" ry="26" fill="${fill}"/>`, 0.64);
