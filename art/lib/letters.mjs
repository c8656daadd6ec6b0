// Marks and letters drawn as thick rounded lines with a dark edge, so that they need no font; and stars.
import { draw, ink, paint, shade } from './pictures.mjs';

export const stroke = (d, colour, width, edge = ink) =>
  `<g fill="none" stroke-linecap="round" stroke-linejoin="round"><path d="${d}" stroke="${edge}" stroke-width="${width + 8}"/><path d="${d}" stroke="${colour}" stroke-width="${width}"/></g>`;

export function star(fill, { size = 64, edge = shade(fill, -0.6) } = {}) {
  const points = [...Array(10)].map((_, i) => {
    const r = i % 2 ? 14.5 : 27, a = (i * Math.PI) / 5 - Math.PI / 2;
    return `${(32 + r * Math.cos(a)).toFixed(1)},${(34 + r * Math.sin(a)).toFixed(1)}`;
  }).join(' ');
  const [d1, face] = paint(shade(fill, 0.55), [fill, 0.6], shade(fill, -0.12));
  return draw(size, size, `<defs>${d1}</defs><g transform="scale(${size / 64})"><polygon points="${points}" fill="${edge}" stroke="${edge}" stroke-width="9" stroke-linejoin="round"/>
    <polygon points="${points}" fill="${face}" stroke="${face}" stroke-width="2" stroke-linejoin="round"/>
    <path d="M32 14l5 11" stroke="#fff" stroke-width="4" stroke-linecap="round" opacity=".7"/></g>`);
}

const letters = {
  A: 'M2 40L16 2L30 40M8 27H24', B: 'M5 2V40H17Q28 39 28 30Q28 20 17 20H5M5 2H15Q25 3 25 11Q25 20 15 20',
  S: 'M27 8Q20 1 12 3Q2 6 4 14Q6 20 16 21Q27 23 27 31Q25 40 14 40Q6 40 2 34',
};

// A grade such as A or SS on a plate of its colour.
export function grade(text, colour) {
  const each = [...text].map((letter, i) => `<g transform="translate(${i * 34} 0)">${stroke(letters[letter], '#fff', 8, shade(colour, -0.65))}</g>`).join('');
  const [d, face] = paint(shade(colour, 0.4), colour), w = 64 + (text.length - 1) * 34;
  return draw(w, 72, `<defs>${d}</defs><rect x="1" y="3" width="${w - 2}" height="66" rx="18" fill="${shade(colour, -0.62)}"/><rect x="5" y="7" width="${w - 10}" height="58" rx="14" fill="${face}"/><g transform="translate(16 15)">${each}</g>`);
}
