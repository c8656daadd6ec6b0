// Techs of the research tree, on discs by what they better.
import { blue, brown, disc, gold, green, named, purple, red, teal } from '../lib/pictures.mjs';

const group = (colour, glyphs) => named(glyphs, (glyph) => disc(glyph, colour));

export default {
  ...group(red, 'attack:crossed-swords sharpness:sword-smithing critical:bullseye rage:enrage siege:catapult'),
  ...group(blue, 'defence:checked-shield armour:breastplate wall:defensive-wall helmet:visored-helm tower:stone-tower'),
  ...group(green, 'health:heart-plus healing recovery:health-increase farm:wheat hospital:first-aid-kit'),
  ...group(gold, 'gold:two-coins trade:scales mine:gold-mine treasure:open-treasure-chest tax:coins-pile'),
  ...group(purple, 'magic:crystal-wand mana:magic-swirl study:spell-book wisdom:brain star:falling-star'),
  ...group(teal, 'speed:wingfoot training:barracks soldiers:rally-the-troops leader:overlord-helm range:high-shot'),
  ...group(brown, 'building:hammer-nails mining:mining wood:wood-pile workshop:anvil gears:gears'),
};
