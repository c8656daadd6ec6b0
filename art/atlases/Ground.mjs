// The map that the pieces stand on: areas as thick slabs of land that stretch to any size, the roads between them,
// the doors, and what covers an area that is still unknown.
import { blur, draw, emoji, paint, place, shade } from '../lib/pictures.mjs';

// A slab: a light rim, the land itself, and an earthen edge below.
function slab(land, earth) {
  const w = 220, h = 240, [d1, face] = paint(shade(land, 0.1), land), [d2, side] = paint(earth, shade(earth, -0.3)), [d3, soft] = blur(7);
  return draw(w, h, `<defs>${d1}${d2}${d3}</defs><rect x="12" y="26" width="196" height="204" rx="58" fill="#0a1a20" opacity=".4" filter="${soft}"/>
    <rect x="10" y="26" width="200" height="198" rx="58" fill="${side}"/><rect x="10" y="8" width="200" height="196" rx="58" fill="${shade(land, -0.18)}"/>
    <rect x="10" y="8" width="200" height="190" rx="58" fill="${shade(land, 0.42)}"/><rect x="16" y="15" width="188" height="181" rx="52" fill="${face}"/>
    <rect x="30" y="30" width="160" height="152" rx="40" fill="#fff" opacity=".07"/>`, { border: [74, 90, 74, 74] });
}
const [roadDef, road] = paint('#ecd29a', '#dcbc80');
const planks = (vertical) => draw(vertical ? 96 : 128, vertical ? 128 : 96, `<defs>${roadDef}</defs><g ${vertical ? 'transform="translate(96 0) rotate(90)"' : ''}>
  <rect y="10" width="128" height="84" fill="#7a5428"/><rect y="4" width="128" height="80" fill="${road}"/>${[0, 32, 64, 96].map((x) => `<path d="M${x + 16} 6V82" stroke="#b08a50" stroke-width="3"/>`).join('')}
  <path d="M0 8H128M0 80H128" stroke="#9a6c36" stroke-width="8"/></g>`, { border: vertical ? [0, 16, 0, 16] : [16, 0, 16, 0] });

export default {
  areaGrass: slab('#93c95f', '#8a6238'),
  areaForest: slab('#5fa552', '#6b4c2c'),
  areaSand: slab('#ecd08a', '#b3803f'),
  areaSnow: slab('#e6f2fb', '#7fa4c4'),
  areaLava: slab('#8a5a52', '#d9512c'),
  areaSwamp: slab('#8d9a5a', '#4f4a34'),
  areaStone: slab('#b4b9c8', '#6a7088'),
  areaFog: slab('#7d879c', '#4d566c'),
  roadAcross: planks(false),
  roadUp: planks(true),
  grassSpot: draw(120, 60, '<ellipse cx="60" cy="30" rx="58" ry="27" fill="#2f6b2c" opacity=".14"/>'),
  tuft: draw(44, 32, '<path d="M18 30q-3-16-14-20M22 30V4M26 30q3-16 14-20" fill="none" stroke="#3f8a36" stroke-width="5" stroke-linecap="round" opacity=".7"/>', { pivot: [0.5, 0.05] }),
  cloudCover: draw(320, 200, (() => { const [d, f] = paint('#f2f7ff', '#b8c8e4'); return `<defs>${d}</defs><g fill="${f}" opacity=".95"><ellipse cx="90" cy="120" rx="86" ry="62"/><ellipse cx="170" cy="84" rx="92" ry="78"/><ellipse cx="240" cy="128" rx="78" ry="58"/></g>`; })()),
  // What grows and lies about, foot at the lower edge
  ...Object.fromEntries(Object.entries({
    tree: 'deciduous-tree', pine: 'evergreen-tree', palm: 'palm-tree', cactus: 'cactus', rock: 'rock', mushroom: 'mushroom', flower: 'blossom', tulip: 'tulip', sunflower: 'sunflower',
    bush: 'potted-plant', log: 'wood', bones: 'bone', volcano: 'volcano', ice: 'ice', snowman: 'snowman-without-snow', campfire: 'fire', grave: 'headstone', hut: 'hut', temple: 'classical-building', pagoda: 'japanese-castle', fountain: 'fountain',
  }).map(([name, art]) => [name, emoji(art, { size: 128, pivot: [0.5, 0.05] })])),
  doorClosed: draw(110, 120, `<path d="M8 116V54a47 47 0 0 1 94 0V116z" fill="#c9c2b4" stroke="#5a5368" stroke-width="5"/><path d="M22 116V56a33 33 0 0 1 66 0V116z" fill="#8a5a2c"/><path d="M40 30V116M55 24V116M70 30V116" stroke="#5a3617" stroke-width="3.5"/><path d="M22 66H88M22 96H88" stroke="#d9a441" stroke-width="6"/>${place('locked', 37, 58, 36)}`, { pivot: [0.5, 0.04] }),
  doorOpen: draw(110, 120, '<path d="M8 116V54a47 47 0 0 1 94 0V116H88V56a33 33 0 0 0 -66 0V116z" fill="#c9c2b4" stroke="#5a5368" stroke-width="5" stroke-linejoin="round"/>', { pivot: [0.5, 0.04] }),
};
