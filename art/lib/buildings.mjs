// Toy castles: round towers with pointed roofs, walls with battlements, windows with a light in them.
import { paint, shade } from './pictures.mjs';

// Random numbers that come out the same every time.
export const dice = (seed) => () => ((seed = (seed * 48271) % 2147483647) / 2147483647);

// Round towers and walls of light stone, lit from the upper left.
export const stone = '#f3e6cf', roofBlue = '#3f7fe0', roofRed = '#e4544a';
export function across(...colours) {
  const [definition, use] = paint(...colours);
  return [definition.replace('x1="0" y1="0" x2="0" y2="1"', 'x1="0" y1="0" x2="1" y2="0"'), use];
}
const bricks = (seed, x, y, w, h) => {
  const roll = dice(seed);
  return `<g fill="#c9b18c" opacity=".5">${[...Array(Math.round((w * h) / 2600))].map(() => `<rect x="${x + 8 + roll() * (w - 40)}" y="${y + 12 + Math.floor(roll() * (h - 24) / 14) * 14}" width="${16 + roll() * 8}" height="8" rx="3"/>`).join('')}</g>`;
};
const battlements = (x, y, w, fill) => {
  const count = Math.max(3, Math.round(w / 30)), step = w / (count - 0.4);
  return `${[...Array(count)].map((_, i) => `<rect x="${x + i * step}" y="${y - 16}" width="${step * 0.6}" height="24" rx="4" fill="${fill}"/>`).join('')}<rect x="${x}" y="${y}" width="${w}" height="20" rx="4" fill="${fill}"/>
    <rect x="${x}" y="${y + 20}" width="${w}" height="9" fill="#6b5233" opacity=".28"/>`;
};
export const lamp = (x, y, w) => `<path d="M${x - w / 2} ${y + w * 1.6}V${y + w / 2}a${w / 2} ${w / 2} 0 0 1 ${w} 0V${y + w * 1.6}z" fill="#ffd76a" stroke="#8a6a44" stroke-width="5"/><path d="M${x} ${y}v${w * 1.6}M${x - w / 2} ${y + w * 0.85}h${w}" stroke="#8a6a44" stroke-width="3"/>`;
export function tower(x, top, w, foot, roof, seed, window = lamp(x, top + 56, w * 0.22)) {
  const [d1, face] = across(shade(stone, 0.5), [stone, 0.45], '#c4a884'), [d2, tiles] = across(shade(roof, 0.4), [roof, 0.5], shade(roof, -0.35)), [d3, rim] = across('#fff8ea', [stone, 0.5], '#b99b74');
  const half = w / 2, tall = w * 1.25, eaves = half + 16;
  return `<defs>${d1}${d2}${d3}</defs><rect x="${x - half}" y="${top}" width="${w}" height="${foot - top}" fill="${face}"/>${bricks(seed, x - half, top + 50, w, foot - top - 60)}
    ${window}${battlements(x - half - 9, top + 4, w + 18, rim)}
    <path d="M${x} ${top - tall - 44}v44" stroke="#7a5a34" stroke-width="6" stroke-linecap="round"/><path d="M${x + 3} ${top - tall - 44}q22-10 40 2t34-2l-10 16l10 16q-16 10-36 0t-38 2z" fill="#f7b02c"/>
    <path d="M${x} ${top - tall}Q${x + half * 0.45} ${top - tall * 0.4} ${x + eaves} ${top - 4}Q${x} ${top + 20} ${x - eaves} ${top - 4}Q${x - half * 0.45} ${top - tall * 0.4} ${x} ${top - tall}z" fill="${tiles}"/>
    <path d="M${x - eaves + 4} ${top - 4}Q${x} ${top + 18} ${x + eaves - 4} ${top - 4}" stroke="${shade(roof, -0.5)}" stroke-width="5" fill="none" opacity=".5"/>`;
}
export function wall(x, y, w, foot, seed) {
  const [d1, face] = paint(shade(stone, 0.25), stone, '#d8c09a');
  return `<defs>${d1}</defs><rect x="${x}" y="${y}" width="${w}" height="${foot - y}" fill="${face}"/>${bricks(seed, x, y + 34, w, foot - y - 40)}${battlements(x, y, w, '#fff4de')}`;
}
