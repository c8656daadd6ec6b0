// Everything that can lie in the bag. Heroes' fragments come from the characters: paladin_piece.
import { blue, bodyOf, draw, emoji, gold, green, icon, paint, place, purple, red, shade } from '../lib/pictures.mjs';
import { crystals } from '../lib/minerals.mjs';
import { garment, headgear, weapons } from '../lib/people.mjs';
import { gear, materials } from '../../data/design/lists/equipment.mjs';
import { figure, firstJobs } from '../lib/portraits.mjs';
import common from './Common.mjs';
import buildings from './Buildings.mjs';

// A jigsaw piece with the hero on it.
const piece = (hero) => draw(128, 128, () => `${place('puzzle-piece', 0, 0, 128, { bright: 1.05 })}<g transform="translate(26 26)">${figure(hero, { size: 78 }).body()}</g>`);
// What it is about stands on its cover.
const book = (colour, mark) => draw(128, 128, () => {
  const [d1, cover] = paint(shade(colour, 0.35), colour, shade(colour, -0.18)), edge = shade(colour, -0.6);
  return `<defs>${d1}</defs><rect x="20" y="12" width="92" height="108" rx="12" fill="${edge}"/><rect x="30" y="96" width="78" height="18" rx="5" fill="#fff3d6"/><path d="M34 102H108M34 108H108" stroke="#d9bd8a" stroke-width="2"/>
    <path d="M34 16H104a4 4 0 0 1 4 4V92a4 4 0 0 1-4 4H36Q26 96 24 106V26A10 10 0 0 1 34 16z" fill="${cover}"/><path d="M38 18V95" stroke="${edge}" stroke-width="4" opacity=".45"/><path d="M46 22H100" stroke="#fff" stroke-width="4" stroke-linecap="round" opacity=".45"/>
    <circle cx="73" cy="58" r="26" fill="#fff3d6" stroke="${edge}" stroke-width="3"/>${place(mark, 53, 38, 40)}`;
});
const potion = (hue) => emoji('test-tube', { hue });
const charged = (colour) => draw(128, 128, () => `${bodyOf(crystals(128, colour))}${place('high-voltage', 34, 46, 60)}`);
const stone = (hue) => emoji('gem-stone', { hue });

// The same thing in another material.
function tinted(recipe, tint) {
  const { w, h } = recipe;
  const [r, g, b] = [1, 3, 5].map((i) => parseInt(tint.slice(i, i + 2), 16) / 255);
  return { w, h, body: () => `<filter id="tint${tint.slice(1)}" x="0" y="0" width="1" height="1" color-interpolation-filters="sRGB"><feColorMatrix type="saturate" values=".35"/>
    <feColorMatrix values="${r * 1.12} 0 0 0 0 0 ${g * 1.12} 0 0 0 0 0 ${b * 1.12} 0 0 0 0 0 1 0"/></filter><g filter="url(#tint${tint.slice(1)})"><path d="M0 0h${w}v${h}h-${w}z" fill="none"/>${bodyOf(recipe)}</g>` };
}

const bag = {
  // Currencies and resources
  gold: common.gold, gem: common.gem, energy: common.energy, experience: common.experience, ticket: common.ticket, trophy: common.trophy,
  kuangshi: common.gold, soldiercost: common.mineral,
  techPoint: emoji('gear'), skillPoint: common.skillPoint, essence: common.essence, mineral: common.mineral,
  ticketGold: emoji('admission-tickets'), coinBag: emoji('money-bag', { with: [{ art: 'coin', at: [0.5, 0.62], scale: 0.5 }] }), chest: icon(buildings.chest), chestOpen: icon(buildings.chestOpen), giftBox: emoji('wrapped-gift'),

  // Materials
  crystalBlue: charged('#4a74f2'), crystalPurple: charged('#a45ee8'), crystalRed: stone(150), crystalGreen: stone(270), crystalGold: stone(200),
  ore: emoji('rock'), wood: emoji('wood'), brick: emoji('brick'), feather: emoji('feather'), bone: emoji('bone'), scale: emoji('spiral-shell'), thread: emoji('thread'), herb: emoji('herb'), mushroom: emoji('mushroom'),
  clover: emoji('four-leaf-clover'), honey: emoji('honey-pot'), magnet: emoji('magnet'), gearWheel: emoji('nut-and-bolt'), key: emoji('old-key'), map: common.map, scroll: emoji('scroll'), letter: emoji('love-letter'),
  bookRed: book(red, 'star'), bookBlue: book(blue, 'pencil'), bookGreen: book(green, 'cross-mark'), bookPurple: book(purple, 'crossed-swords'), bookGold: book(gold, 'chess-pawn'),
  potionGreen: potion(0), potionBlue: potion(90), potionPurple: potion(170), potionRed: potion(250),
  medal: emoji('military-medal'), medalGold: emoji('1st-place-medal'), medalSilver: emoji('2nd-place-medal'), medalBronze: emoji('3rd-place-medal'),

  // Things to eat and to use
  cookie: emoji('cookie'), meat: emoji('meat-on-bone'), cake: emoji('shortcake'), apple: emoji('red-apple'), tea: emoji('teapot'), hourglass: emoji('hourglass-done'), bomb: emoji('bomb'), bell: emoji('bell'), lantern: emoji('red-paper-lantern'),

  // Equipment
  sword: emoji(weapons.sword), greatsword: emoji(weapons.greatsword), spear: emoji(weapons.spear), staff: emoji(weapons.staff), mace: emoji(weapons.mace), knife: emoji(weapons.knife),
  bow: emoji('bow-and-arrow'), axe: emoji('axe'), hammer: emoji('hammer'), shield: emoji('shield'), wand: emoji('magic-wand'), trident: emoji('trident-emblem'),
  helmet: emoji(headgear('helm', '#b9c4d6')), hornedHelmet: emoji(headgear('horned', '#b9c4d6')), plumedHelmet: emoji(headgear('plumed', '#b9c4d6', '#d94b3d')), hood: emoji(headgear('cap', '#6fa53a')), crown: emoji('crown'), hat: emoji(headgear('wizard', '#8d56d6')), armour: emoji(garment('armour', '#b9c4d6')), goldArmour: emoji(garment('armour', '#f2b632', '#d94b3d')), furCoat: emoji(garment('fur', '#9a6740', '#e8d2a8')), tunic: emoji(garment('tunic', '#4fae45')), robe: emoji(garment('robe', '#8d56d6')), gloves: emoji('gloves'), boots: emoji('hiking-boot'), shoes: emoji('womans-boot'),
  ring: emoji('ring'), necklace: emoji('prayer-beads'), amulet: emoji('nazar-amulet'), glasses: emoji('goggles'), belt: emoji('reminder-ribbon'),

  ...firstJobs((name, character) => [[`${name}_piece`, piece(character)]]),
};

export default { ...bag, ...Object.fromEntries(gear.map(({ shape, icon, step }) => [icon, tinted(bag[shape], materials[step].tint)])) };
