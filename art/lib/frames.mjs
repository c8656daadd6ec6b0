// The family of plates that the whole interface is made of: windows, buttons, slots, bars. All are lit from above:
// a light upper rim, a darker lower lip, a soft shadow on the ground.
import { blur, draw, glow, ink, paint, shade } from './pictures.mjs';

const box = (x, y, w, h, r, fill, more = '') =>
  `<rect x="${x}" y="${y}" width="${w}" height="${h}" rx="${Math.max(0, Math.min(r, w / 2, h / 2))}" fill="${fill}" ${more}/>`;

// A button: dark edge, thick lip that it stands on, bright face with a gloss. `pressed` lies flat on the ground.
export function button(colour, { w = 150, h = 104, r = 30, edge = 5, lip = 9 } = {}) {
  const [d1, face] = paint(shade(colour, 0.36), [colour, 0.62], shade(colour, -0.04));
  const [d2, gloss] = paint('#ffffff8c', '#ffffff14');
  const [d3, soft] = blur(2.5);
  const bottom = h - 6, faceH = bottom - 2 * edge - lip;
  return draw(w, h, `<defs>${d1}${d2}${d3}</defs>
    ${box(3, 7, w - 6, h - 9, r, '#101838', `opacity=".38" filter="${soft}"`)}
    ${box(1, 1, w - 2, bottom, r, shade(colour, -0.66))}
    ${box(1 + edge, 1 + edge, w - 2 - 2 * edge, bottom - 2 * edge, r - edge, shade(colour, -0.34))}
    ${box(1 + edge, 1 + edge, w - 2 - 2 * edge, faceH, r - edge, shade(colour, 0.66))}
    ${box(1 + edge, 4 + edge, w - 2 - 2 * edge, faceH - 3, r - edge, face)}
    ${box(7 + edge, 8 + edge, w - 14 - 2 * edge, faceH * 0.36, r - edge - 6, gloss)}`,
  { border: [r + 6, r + lip + 4, r + 6, r + 10] });
}

export function roundButton(colour, { size = 96 } = {}) {
  const { body } = button(colour, { w: size, h: size + 4, r: size / 2, edge: 5, lip: 7 });
  return draw(size, size + 4, body);
}

// A flat plate with an optional rim, for panels, bars and tooltips.
export function plate({ w = 80, h = 80, r = 24, fill, rim, rimWidth = 4, edge, edgeWidth = 4, shadow = 0, border }) {
  const colours = Array.isArray(fill) ? fill : [fill, fill];
  const [d1, face] = paint(...colours);
  const [d2, soft] = blur(shadow / 2.2 || 1);
  const m = shadow, e = edge ? edgeWidth : 0, i = rim ? rimWidth : 0;
  return draw(w, h, `<defs>${d1}${d2}</defs>
    ${shadow ? box(m, m * 1.25, w - 2 * m, h - 2 * m, r, '#0c1230', `opacity=".42" filter="${soft}"`) : ''}
    ${edge ? box(m, m, w - 2 * m, h - 2 * m, r, edge) : ''}
    ${rim ? box(m + e, m + e, w - 2 * (m + e), h - 2 * (m + e), r - e, rim) : ''}
    ${box(m + e + i, m + e + i, w - 2 * (m + e + i), h - 2 * (m + e + i), r - e - i, face)}`,
  { border: border ?? r + m + 2 });
}

// A sunken field: darker above, where its wall throws a shadow, and a light line below.
export function well({ w = 80, h = 80, r = 20, fill = ['#1b2340', '#27325a'], light = '#ffffff55', border }) {
  const [d1, face] = paint(...fill);
  const [d2, inner] = paint('#05081a66', '#05081a00');
  const id = `well${w}x${h}r${r}`;
  return draw(w, h, `<defs>${d1}${d2}</defs>
    ${box(0, 2, w, h - 2, r, light.slice(0, 7), `opacity="${parseInt(light.slice(7), 16) / 255}"`)}${box(0, 0, w, h - 2, r, face)}<clipPath id="${id}">${box(0, 0, w, h - 2, r, '#000')}</clipPath>
    <g clip-path="url(#${id})"><rect width="${w}" height="9" fill="${inner}"/></g>`,
  { border: border ?? Math.min(r + 2, w / 2 - 1, h / 2 - 1) });
}

// The coloured ground of an item slot and the frame over its picture; the frame is open in the middle.
export function slotGround(colour, { size = 128, r = 26 } = {}) {
  const [d1, face] = paint(shade(colour, -0.12), shade(colour, -0.42));
  const [d2, light] = glow([0, shade(colour, 0.55), 0.9], [1, shade(colour, 0.2), 0]);
  return draw(size, size, `<defs>${d1}${d2}</defs>${box(4, 4, size - 8, size - 8, r - 4, face)}
    <ellipse cx="${size / 2}" cy="${size * 0.52}" rx="${size * 0.44}" ry="${size * 0.42}" fill="${light}"/>`, { border: r + 8 });
}

// pips: so many small ones on its upper rim tell the quality to whoever can't tell the colours.
export function slotFrame(colour, { size = 128, r = 26, studs = 0, pips = 0 } = {}) {
  const [d1, metal] = paint(shade(colour, 0.62), [colour, 0.5], shade(colour, -0.28));
  const ring = (inset, width, fill) => `<rect x="${inset + width / 2}" y="${inset + width / 2}" width="${size - 2 * inset - width}"
    height="${size - 2 * inset - width}" rx="${r - inset - width / 2}" fill="none" stroke="${fill}" stroke-width="${width}"/>`;
  const stud = (x, y) => `<path d="M${x} ${y - 9}l9 9l-9 9l-9-9z" fill="${shade(colour, 0.7)}" stroke="${shade(colour, -0.6)}" stroke-width="3" stroke-linejoin="round"/>`;
  const places = [[size / 2, 10], [size / 2, size - 10], [10, size / 2], [size - 10, size / 2]].slice(0, studs);
  const pip = (i) => `<path d="M${size / 2 + (i - (pips - 1) / 2) * 15} 0l7 7.500l-7 7.500l-7-7.500z" fill="#fff8dc" stroke="${shade(colour, -0.7)}" stroke-width="2" stroke-linejoin="round"/>`;
  const marks = places.map(([x, y]) => stud(x, y)).join('') + [...Array(pips)].map((_, i) => pip(i)).join('');
  return draw(size, size, `<defs>${d1}</defs>${ring(0, 12, shade(colour, -0.66))}${ring(3, 7, metal)}${marks}`,
    { border: studs ? undefined : r + 8 });
}

// A ribbon for titles; its middle stretches, its tails do not.
export function ribbon(colour, { w = 420, h = 104 } = {}) {
  const [d1, face] = paint(shade(colour, 0.3), colour, shade(colour, -0.14));
  const [d2, tail] = paint(shade(colour, -0.2), shade(colour, -0.42));
  const [d3, soft] = blur(4);
  const dark = shade(colour, -0.66), body = `M52 8H${w - 52}q10 0 10 10V66q0 10 -10 10H52q-10 0 -10 -10V18q0 -10 10 -10z`;
  const end = (side) => `<g transform="${side ? `translate(${w} 0) scale(-1 1)` : ''}">
    <path d="M84 28H8q-5 0 -2 5l16 26l-16 26q-3 5 2 5H84z" fill="${tail}" stroke="${dark}" stroke-width="5" stroke-linejoin="round"/>
    <path d="M46 74h38v16z" fill="${dark}"/></g>`;
  return draw(w, h, `<defs>${d1}${d2}${d3}</defs>
    <path d="${body}" transform="translate(0 10)" fill="#0c1230" opacity=".4" filter="${soft}"/>${end(0)}${end(1)}
    <path d="${body}" fill="${face}" stroke="${dark}" stroke-width="5"/>
    <path d="M54 14H${w - 54}" stroke="${shade(colour, 0.72)}" stroke-width="4" stroke-linecap="round"/>
    <path d="M56 68H${w - 56}" stroke="${shade(colour, 0.45)}" stroke-width="2.5" stroke-dasharray="9 7" opacity=".8"/>`,
  { border: [96, 30, 96, 30] });
}

// A window: a coloured wooden-toy frame around light paper.
export function panelWindow(colour, paper, { w = 200, h = 200, r = 46 } = {}) {
  const m = 14, [d1, frame] = paint(shade(colour, 0.3), [colour, 0.35], shade(colour, -0.2));
  const [d2, sheet] = paint(...paper);
  const [d3, soft] = blur(6);
  const at = (inset, fill, more) => box(m + inset, m - 4 + inset, w - 2 * (m + inset), h - 2 * (m + inset), r - inset, fill, more);
  return draw(w, h, `<defs>${d1}${d2}${d3}</defs>
    ${box(m, m + 4, w - 2 * m, h - 2 * m, r, '#0a1030', `opacity=".5" filter="${soft}"`)}
    ${at(0, ink)}${at(5, shade(colour, 0.62))}
    ${box(m + 5, m + 5, w - 2 * m - 10, h - 2 * m - 14, r - 5, frame)}
    ${at(19, shade(colour, -0.5))}${at(22, shade(paper[0], 0.7))}
    ${box(m + 22, m + 21, w - 2 * m - 44, h - 2 * m - 47, r - 22, sheet)}`, { border: r + m + 4 });
}
