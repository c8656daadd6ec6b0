// Privileges as they lie in the frames of a king, by people and for everybody, and the empty frame.
import { blue, draw, gold, green, navy, paint, purple, red, tile } from '../lib/pictures.mjs';

const seals = (colour, art) => Object.fromEntries(Object.entries(art).map(([name, glyph]) => [`tq_${name}`, tile(glyph, colour, { size: 144 })]));
const [d, well] = paint('#1b2340', '#2c3766');

export default {
  tequandi: draw(144, 144, `<defs>${d}</defs><rect x="3" y="3" width="138" height="138" rx="30" fill="#5a6694"/><rect x="9" y="9" width="126" height="126" rx="25" fill="${well}"/><path d="M72 52v40M52 72h40" stroke="#8794c4" stroke-width="7" stroke-linecap="round" opacity=".6"/>`, { pixels: 0.75 }),
  ...seals(blue, { drum: 'drum', rage: 'enrage', medal: 'medal', plough: 'plow', eye: 'eye-target', boulder: 'falling-boulder', arrows: 'arrows-shield', guard: 'shield', mule: 'horse-head' }),
  ...seals(purple, { wreath: 'laurels', circle: 'magic-portal', altar: 'moai', imp: 'imp', grinder: 'meat-cleaver', bones: 'crossed-bones', fuse: 'rolling-bomb', cloak: 'cloak', horns: 'horned-skull' }),
  ...seals(gold, { purse: 'swap-bag', dagger: 'plain-dagger', plan: 'armor-blueprint', oil: 'oil-can', gift: 'present', barrel: 'barrel', vault: 'locked-chest', cart: 'shopping-cart', will: 'scroll-quill' }),
  ...seals(navy, { volt: 'lightning-trio', scroll: 'scroll-unfurled', veil: 'cowled', foresight: 'crystal-ball', totem: 'totem', teapot: 'teapot', surge: 'fast-forward-button', owl: 'owl' }),
  ...seals(green, { spore: 'mushrooms', seeds: 'plant-seed', tusk: 'boar-tusks', leaf: 'oak-leaf', wings: 'fairy-wings', forest: 'forest', tower: 'watchtower' }),
  ...seals(red, { halo: 'angel-outfit', bulb: 'light-bulb', hourglass: 'hourglass', podium: 'public-speaker', storm: 'sword-clash', flash: 'lightning-bow', crown: 'crown', bricks: 'brick-wall', flag: 'flying-flag', soup: 'camp-cooking-pot', vote: 'vote',
    pillar: 'greek-temple', lefthand: 'hand', tc004: 'expand' }),
};
