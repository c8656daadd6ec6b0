// Places on the stage map, each on its own little island.
import { draw, paint, place, shade } from '../lib/pictures.mjs';
import buildings from './Buildings.mjs';

function island(land, art, sides) {
  const [d1, top] = paint(shade(land, 0.25), land), [d2, side] = paint('#a87848', '#5f3f28');
  return draw(240, 220, `<defs>${d1}${d2}</defs><path d="M14 146Q24 190 74 204Q120 222 166 204Q216 190 226 146z" fill="${side}"/><ellipse cx="120" cy="146" rx="108" ry="42" fill="${top}" stroke="${shade(land, 0.5)}" stroke-width="4"/>
    <ellipse cx="120" cy="152" rx="62" ry="16" fill="#12304a" opacity=".22"/>${sides.map((one, i) => place(one, i ? 168 : 18, 92, 56)).join('')}${typeof art === 'string' ? place(art, 54, 20, 134) : `<svg x="60" y="-14" width="120" height="176" viewBox="0 0 ${art.w} ${art.h}">${art.body}</svg>`}`);
}
const grass = '#7cc653', sand = '#ecca7e', snow = '#e4f1fb', dark = '#7a6a94', lava = '#9a5a4a';

export default {
  castle: island(grass, buildings.BaseCity, ['evergreen-tree', 'deciduous-tree']), village: island(grass, 'houses', ['sheaf-of-rice', 'deciduous-tree']), camp: island(grass, 'tent', ['fire', 'evergreen-tree']),
  forest: island('#5fa84a', 'deciduous-tree', ['mushroom', 'evergreen-tree']), temple: island(sand, 'classical-building', ['palm-tree', 'cactus']), desert: island(sand, 'cactus', ['bone', 'scorpion']),
  beach: island(sand, 'desert-island', ['spiral-shell', 'crab']), pagoda: island(grass, 'japanese-castle', ['cherry-blossom', 'pine-decoration']), mountain: island(snow, 'snow-capped-mountain', ['evergreen-tree', 'evergreen-tree']),
  ice: island(snow, 'snowman', ['ice', 'evergreen-tree']), volcano: island(lava, 'volcano', ['rock', 'fire']), graveyard: island(dark, 'derelict-house', ['headstone', 'skull']),
  cave: island(dark, buildings.MonsterFactory, ['rock', 'bat']), tower: island(grass, buildings.JianTower1, ['rock', 'deciduous-tree']), circus: island(grass, 'circus-tent', ['balloon', 'party-popper']), ship: island('#5ab0e0', 'sailboat', ['water-wave', 'fish']),
};
