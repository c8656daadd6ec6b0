// Crystals that grow in clusters: troops are paid with the green ones, heroes rise by others.
import { draw, paint, shade } from './pictures.mjs';

const shard = (colour, x, foot, w, h, lean) => {
  const [d1, light] = paint(shade(colour, 0.72), shade(colour, 0.2)), [d2, dark] = paint(shade(colour, 0.15), shade(colour, -0.4)), top = foot - h, half = w / 2, shoulder = top + w * 0.7;
  return `<defs>${d1}${d2}</defs><g transform="rotate(${lean} ${x} ${foot})"><path d="M${x - half} ${foot}V${shoulder}L${x} ${top}L${x + half} ${shoulder}V${foot}z" fill="${light}" stroke="${shade(colour, -0.62)}" stroke-width="5" stroke-linejoin="round"/>
    <path d="M${x + w * 0.08} ${foot}V${shoulder + 4}L${x} ${top}L${x + half} ${shoulder}V${foot}z" fill="${dark}"/><path d="M${x - half * 0.55} ${foot - 8}V${shoulder + 6}" stroke="#fff" stroke-width="4" stroke-linecap="round" opacity=".8"/></g>`;
};

// Drawn in a box of 96.
export const cluster = (colour = '#2fc4b2') =>
  `${shard(colour, 30, 84, 24, 46, -24)}${shard(colour, 68, 84, 24, 50, 24)}${shard(colour, 48, 88, 30, 78, 0)}`;
export const crystals = (size, colour) => draw(size, size, `<g transform="scale(${size / 96})">${cluster(colour)}</g>`);
