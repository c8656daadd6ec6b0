// Enchantments of equipment, one a set.
import { blue, disc, gold, green, grey, navy, orange, purple, red, teal } from '../lib/pictures.mjs';

export default {
  fire: disc('flame', red), storm: disc('lightning-arc', gold), frost: disc('snowflake-1', '#4aa8e0'), forest: disc('oak-leaf', green), sea: disc('big-wave', blue),
  night: disc('moon', navy), soul: disc('soul', purple), stone: disc('stone-wall', grey), wind: disc('tornado', teal), sun: disc('sun', orange),
};
