// Pictures on the cards: people, beasts, towers and spells.
import { emoji, icon } from '../lib/pictures.mjs';
import { everybody, fullPicture } from '../lib/portraits.mjs';
import buildings from './Buildings.mjs';

export default {
  ...everybody(['soldier', 'monster', 'boss', 'king'], (name, character) => [[name, fullPicture(character)]]),
  ...Object.fromEntries(['BaseCity', 'Farm2', 'Factory2', 'Train2', 'Hospital2', 'MineralBuild2', 'JianTower2', 'Tower_Thunder2', 'Tower_MoFa2', 'Tower_Spirit2', 'Tower_Mirror2', 'Tower_Vampire2', 'FruitTree1', 'chest']
    .map((name) => [name.replace(/\d$/, ''), icon(buildings[name], 168)])),
  ...Object.fromEntries(Object.entries({
    fire: 'fire', lightning: 'high-voltage', meteor: 'comet', ice: 'ice', poison: 'mushroom', blessing: 'sparkles', heart: 'red-heart', blood: 'drop-of-blood', shield: 'shield', mirror: 'mirror', joker: 'joker', coins: 'coin',
    treasure: 'money-bag', bomb: 'bomb', skull: 'skull-and-crossbones', forest: 'national-park', altar: 'diya-lamp', grave: 'headstone', stone: 'moai', crystal: 'crystal-ball', spiral: 'cyclone', candle: 'candle', cards: 'flower-playing-cards', teacup: 'teacup-without-handle',
  }).map(([name, art]) => [name, emoji(art, { size: 168 })])),
};
