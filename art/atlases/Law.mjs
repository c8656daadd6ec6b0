// The seals of the laws; a law is recognised by its seal's name.
import { blue, disc, gold, green, grey, navy, purple } from '../lib/pictures.mjs';

const seals = (colour, art) => Object.fromEntries(Object.entries(art).map(([name, glyph]) => [name, disc(glyph, colour, { size: 96 })]));

export default {
  ...seals(blue, { dice: 'perspective-dice-six-faces-random', compass: 'compass', thorn: 'thorny-vine', powder: 'powder', helper: 'shaking-hands', boots: 'leather-boot', bunker: 'bunker', blade: 'broadsword', fist: 'punch', loan: 'pay-money', venom: 'poison-bottle',
    gears: 'gears', horn: 'hunting-horn', glasses: 'spectacles', feast: 'meal', target: 'bullseye', rebirth: 'heart-plus', crate: 'wooden-crate', purify: 'holy-symbol', prism: 'triple-needle', well: 'well', wages: 'coins', chess: 'chess-knight' }),
  ...seals(purple, { mask: 'duality-mask', pact: 'tied-scroll', ring: 'ring', jar: 'amphora', fireworks: 'firework-rocket' }),
  ...seals(gold, { scimitar: 'curvy-knife', recycle: 'recycle', discount: 'price-tag', pocket: 'swap-bag', umbrella: 'umbrella' }),
  ...seals(navy, { enchant: 'magic-swirl', frog: 'frog', static: 'lightning-arc', beams: 'beams-aura', wand: 'crystal-wand' }),
  ...seals(green, { wild: 'forest', filling: 'team-upgrade', sprout: 'sprout', harvest: 'wheat' }),
  ...seals(grey, { dome: 'greek-temple', rampart: 'stone-wall', wrench: 'auto-repair', dynamite: 'dynamite', bolts: 'frankenstein-creature', tophat: 'top-hat', anvil: 'anvil', helix: 'dna1', scope: 'crosshair', raid: 'viking-longhouse', forge: 'anvil-impact',
    frostbite: 'snowflake-1', homestead: 'house', dragon: 'dragon-head' }),
};
