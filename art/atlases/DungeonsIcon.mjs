// Places on the stage map, each on its own little island.
import { bodyOf, draw, paint, place, shade } from '../lib/pictures.mjs';
import buildings from './Buildings.mjs';

function island(land, art, sides) {
  const [d1, top] = paint(shade(land, 0.25), land), [d2, side] = paint('#a87848', '#5f3f28');
  return draw(240, 220, `<defs>${d1}${d2}</defs><path d="M14 146Q24 190 74 204Q120 222 166 204Q216 190 226 146z" fill="${side}"/><ellipse cx="120" cy="146" rx="108" ry="42" fill="${top}" stroke="${shade(land, 0.5)}" stroke-width="4"/>
    <ellipse cx="120" cy="152" rx="62" ry="16" fill="#12304a" opacity=".22"/>${sides.map((one, i) => place(one, i ? 168 : 18, 92, 56)).join('')}${typeof art === 'string' ? place(art, 54, 20, 134) : `<svg x="60" y="-14" width="120" height="176" viewBox="0 0 ${art.w} ${art.h}">${bodyOf(art)}</svg>`}`);
}
// Where the first piece wakes: a wooden sign at the wayside.
const signpost = draw(120, 176, () => `<path d="M54 18q6-8 12 0v140q-6 5-12 0z" fill="#8a5a34"/><path d="M60 14q3 0 6 4v140q-3 2-6 2z" fill="#6d4526"/>
  <path d="M10 28h76l28 36l-28 36H10q-6 0-6-6V34q0-6 6-6z" fill="#e0a865" stroke="#6d4526" stroke-width="5" stroke-linejoin="round"/><path d="M14 52h14M12 78h12M78 46h10M76 82h10" stroke="#b97c40" stroke-width="4" stroke-linecap="round"/>
  ${place('chess-pawn', 20, 32, 64)}`);
const grass = '#7cc653', sand = '#ecca7e', snow = '#e4f1fb', dark = '#7a6a94', lava = '#9a5a4a';

// The ten stages of a chapter of the main line, in data/design/lists/chapters.mjs: grass_croissant and so on.
const stages = (land, colour, sides, names) => Object.fromEntries(names.split(' ').map((name) => [`${land}_${name}`, island(colour, name, sides)]));

export default {
  grass_signpost: island(grass, signpost, ['evergreen-tree', 'sunflower']),
  ...stages('grass', grass, ['evergreen-tree', 'sunflower'], 'croissant lotus ear-of-corn t-shirt ewe teapot cyclone sandwich sunflower'),
  ...stages('forest', '#5fa84a', ['mushroom', 'evergreen-tree'], 'yarn brown-mushroom chestnut deciduous-tree ticket owl honey-pot spider-web postbox wood'),
  ...stages('sand', sand, ['palm-tree', 'cactus'], 'hourglass-not-done spiral-shell cactus palm-tree two-hump-camel coin balance-scale castle snake hourglass-done'),
  ...stages('snow', snow, ['evergreen-tree', 'ice'], 'doughnut gloves sled pot-of-food bed fountain wrapped-gift bathtub snowflake ice-cream'),
  ...stages('swamp', '#8d9a5a', ['lotus', 'droplet'], 'fountain-pen page-with-curl frog sailboat headstone memo envelope open-book nest-with-eggs octopus'),
  ...stages('lava', lava, ['rock', 'fire'], 'candle firecracker hot-pepper butterfly bowling cooking t-rex volcano postal-horn dragon'),
  ...stages('stone', '#aab2c4', ['gear', 'rock'], 'old-key nut-and-bolt helicopter light-bulb magnet hammer-and-wrench locomotive long-drum gear robot'),
  ...stages('fog', dark, ['cloud', 'candle'], 'key teddy-bear mirror-ball performing-arts nesting-dolls mantelpiece-clock chess-pawn framed-picture locked-with-key crown'),
  // Copies and events
  copy_gold: island(sand, 'pig', ['coin', 'hammer']), copy_tech: island('#aab2c4', 'books', ['pencil', 'abacus']), copy_equip: island(dark, 'shield', ['crossed-swords', 'wrench']),
  event_year: island(grass, 'lion', ['firecracker', 'red-paper-lantern']), event_snow: island(snow, 'gorilla', ['ice', 'sled']),
  // Where the side modes begin
  castle: island(grass, buildings.BaseCity, ['evergreen-tree', 'deciduous-tree']),
};
