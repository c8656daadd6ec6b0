// What is drawn on the map of a maze battle to tell the player something: whose a building is, how far a spell reaches,
// where a hero is going; and the walls across its roads. White ones take the colour of a side.
import { blue, draw, paint, red, grey, shade } from '../lib/pictures.mjs';
import { stone } from '../lib/buildings.mjs';

// The disc of a hero or a boss: larger than his soldiers', with a golden edge.
function heroDisc(colour) {
  const [d1, top] = paint(shade(colour, 0.45), colour), [d2, wall] = paint('#f7c948', '#a8701a');
  return draw(116, 60, `<defs>${d1}${d2}</defs><ellipse cx="58" cy="35" rx="58" ry="24" fill="#0a1030" opacity=".3"/>
    <path d="M4 25v7a54 22 0 0 0 108 0v-7z" fill="${wall}" stroke="#6b430c" stroke-width="3"/><ellipse cx="58" cy="25" rx="54" ry="22" fill="#ffdf7a" stroke="#6b430c" stroke-width="3"/>
    <ellipse cx="58" cy="25" rx="44" ry="16.500" fill="${top}" stroke="${shade(colour, -0.6)}" stroke-width="3"/><ellipse cx="58" cy="25" rx="35" ry="12" fill="none" stroke="#fff" stroke-width="2.500" opacity=".7"/>`, { pivot: [0.5, 0.6], pixels: 1.5 });
}

const pillar = (x, foot, w = 54, h = 112) => {
  const [d1, face] = paint(shade(stone, 0.5), stone, '#b99f78');
  return `<defs>${d1}</defs><rect x="${x - w / 2}" y="${foot - h}" width="${w}" height="${h}" rx="9" fill="${face}" stroke="#5a4a38" stroke-width="4"/>
    ${[0, 1, 2].map((i) => `<rect x="${x - w / 2 - 5 + i * (w + 10) * 0.36}" y="${foot - h - 16}" width="${(w + 10) * 0.28}" height="26" rx="4" fill="#fff4de" stroke="#5a4a38" stroke-width="3"/>`).join('')}
    <g fill="#a88f68" opacity=".5"><rect x="${x - 16}" y="${foot - h + 30}" width="20" height="9" rx="3"/><rect x="${x - 4}" y="${foot - h + 56}" width="18" height="9" rx="3"/></g>`;
};
const boards = (x, y, w, h, count) => [...Array(count)].map((_, i) => `<rect x="${x + (i * w) / count + 1}" y="${y}" width="${w / count - 2}" height="${h}" rx="5" fill="${i % 2 ? '#a8703c' : '#b97f48'}" stroke="#5a3617" stroke-width="3"/>`).join('');
const band = (x, y, w) => `<rect x="${x}" y="${y}" width="${w}" height="10" rx="4" fill="#e0ae4a" stroke="#6b430c" stroke-width="2.500"/>`;
const rubble = (points) => points.map(([x, y, r]) => `<ellipse cx="${x}" cy="${y}" rx="${r}" ry="${r * 0.62}" fill="#d8c6a4" stroke="#5a4a38" stroke-width="3.500"/>`).join('');

// Across a road that leads up or down: 7 units wide, 50 pixels a unit.
const wallAcross = (gate) => draw(400, 170, `<ellipse cx="200" cy="154" rx="196" ry="13" fill="#0a1030" opacity=".28"/>${gate}${pillar(34, 156)}${pillar(366, 156)}`, { pivot: [0.5, 0.08], pixels: 0.8 });
// Across a road that leads left or right, seen along its top.
const wallUp = (gate) => draw(90, 440, `<ellipse cx="45" cy="424" rx="42" ry="12" fill="#0a1030" opacity=".28"/>${pillar(45, 112, 54, 76)}${gate}${pillar(45, 426)}`, { pivot: [0.5, 0.46], pixels: 0.8 });

export default {
  bar: draw(16, 16, '<rect width="16" height="16" fill="#fff"/>'),
  lordBlue: heroDisc(blue), lordRed: heroDisc(red), lordGrey: heroDisc(grey),
  // Under buildings, in the colour of their side.
  plinth: draw(240, 110, '<ellipse cx="120" cy="60" rx="118" ry="49" fill="#0a1030" opacity=".25"/><path d="M6 48v9a114 45 0 0 0 228 0v-9z" fill="#777f92"/><ellipse cx="120" cy="48" rx="114" ry="45" fill="#fff"/><ellipse cx="120" cy="48" rx="100" ry="38" fill="#c3c9d6"/>', { pivot: [0.5, 0.5] }),
  badge: draw(64, 64, (() => { const [d, face] = paint('#5aa9f7', '#2a62b8'); return `<defs>${d}</defs><circle cx="32" cy="33" r="30" fill="#1c2445"/><circle cx="32" cy="32" r="27" fill="#ffd45a"/><circle cx="32" cy="32" r="22" fill="${face}"/>`; })()),
  // How far something reaches.
  reach: draw(256, 256, '<circle cx="128" cy="128" r="124" fill="#fff" opacity=".2"/><circle cx="128" cy="128" r="121" fill="none" stroke="#fff" stroke-width="6"/>'),
  dashes: draw(256, 256, '<circle cx="128" cy="128" r="121" fill="none" stroke="#fff" stroke-width="6" stroke-dasharray="24 14"/>'),
  step: draw(40, 40, '<path d="M13 7L28 20L13 33" fill="none" stroke="#fff" stroke-width="10" stroke-linecap="round" stroke-linejoin="round"/>'),
  wallAcross: wallAcross(boards(60, 66, 280, 84, 10) + band(60, 82, 280) + band(60, 124, 280)),
  wallAcrossOpen: wallAcross(boards(58, 66, 44, 84, 2) + band(58, 82, 44) + boards(298, 66, 44, 84, 2) + band(298, 82, 44)),
  wallAcrossBroken: draw(400, 170, rubble([[30, 146, 24], [62, 152, 16], [130, 154, 10], [344, 152, 18], [372, 146, 24]]), { pivot: [0.5, 0.08], pixels: 0.8 }),
  wallUp: wallUp(`<rect x="27" y="104" width="36" height="250" rx="8" fill="#a8703c" stroke="#5a3617" stroke-width="4"/>${[...Array(8)].map((_, i) => `<path d="M29 ${130 + i * 28}H61" stroke="#5a3617" stroke-width="3"/>`).join('')}<rect x="40" y="106" width="10" height="246" fill="#e0ae4a" opacity=".9"/>`),
  wallUpOpen: wallUp('<rect x="27" y="104" width="36" height="46" rx="8" fill="#a8703c" stroke="#5a3617" stroke-width="4"/><rect x="27" y="300" width="36" height="50" rx="8" fill="#a8703c" stroke="#5a3617" stroke-width="4"/>'),
  wallUpBroken: draw(90, 440, rubble([[40, 96, 22], [60, 118, 12], [36, 390, 16], [50, 416, 24]]), { pivot: [0.5, 0.46], pixels: 0.8 }),
};
