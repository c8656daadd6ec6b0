// Playing cards: ground, frame and back, tall as 3 to 4.
import { draw, glow, paint, place, shade } from './pictures.mjs';

const w = 300, h = 420, soft = { pixels: 0.8 };
const box = (inset, fill, more = '') => `<rect x="${inset}" y="${inset}" width="${w - 2 * inset}" height="${h - 2 * inset}" rx="${34 - inset * 0.8}" fill="${fill}" ${more}/>`;

export function cardGround(colour) {
  const [d1, face] = paint(shade(colour, 0.5), colour, shade(colour, -0.3)), [d2, light] = glow([0, '#ffffff', 0.75], [1, '#ffffff', 0]);
  return draw(w, h, `<defs>${d1}${d2}</defs>${box(6, face)}<ellipse cx="150" cy="170" rx="140" ry="150" fill="${light}"/>
    <path d="M14 308Q150 268 286 308V380Q286 404 262 404H38Q14 404 14 380z" fill="${shade(colour, -0.55)}" opacity=".75"/>`, soft);
}

export function cardFrame(colour) {
  const [d, metal] = paint(shade(colour, 0.65), [colour, 0.5], shade(colour, -0.25));
  const ring = (at, width, fill) => `<rect x="${at}" y="${at}" width="${w - 2 * at}" height="${h - 2 * at}" rx="${35 - at}" fill="none" stroke="${fill}" stroke-width="${width}"/>`;
  const gem = (x, y) => `<path d="M${x} ${y - 15}l15 15l-15 15l-15-15z" fill="${shade(colour, 0.75)}" stroke="${shade(colour, -0.62)}" stroke-width="5" stroke-linejoin="round"/><path d="M${x - 6} ${y}l6-7" stroke="#fff" stroke-width="3.5" stroke-linecap="round"/>`;
  return draw(w, h, `<defs>${d}</defs>${ring(9, 18, shade(colour, -0.66))}${ring(9, 10, metal)}${gem(150, 17)}${gem(150, h - 17)}`, soft);
}

export function cardBack(colour, emblem) {
  const [d1, face] = paint(shade(colour, 0.15), shade(colour, -0.35)), line = shade(colour, 0.55);
  const lattice = [...Array(9)].map((_, i) => `<path d="M${i * 60 - 120} 30L${i * 60 + 120} 390M${i * 60 + 120} 30L${i * 60 - 120} 390"/>`).join('');
  return draw(w, h, `<defs>${d1}</defs><clipPath id="back"><rect x="30" y="30" width="240" height="360" rx="18"/></clipPath>${box(3, shade(colour, -0.66))}${box(8, '#fff3d6')}${box(20, face)}
    <g clip-path="url(#back)" stroke="${line}" stroke-width="3" opacity=".35">${lattice}</g><circle cx="150" cy="210" r="74" fill="${shade(colour, -0.5)}" stroke="#f7bd3e" stroke-width="9"/>${place(emblem, 96, 156, 108)}`, soft);
}
