// Classes of fighters (Camp1..8) and the peoples that troops come from.
import { blue, brown, disc, gold, green, grey, navy, orange, purple, red, teal } from '../lib/pictures.mjs';

export default {
  Camp1: disc('crossed-swords', red), // close combat
  Camp2: disc('horse-head', orange), // riders
  Camp3: disc('high-shot', green), // archers
  Camp4: disc('feathered-wing', '#4aa8e0'), // flyers
  Camp5: disc('crystal-wand', purple), // mages
  Camp6: disc('healing', teal), // priests
  Camp7: disc('imp-laugh', navy), // fiends
  Camp8: disc('wolf-head', brown), // beasts
  Hero_Warrior: disc('swords-emblem', blue),
  Hero_Magic: disc('crystal-wand', purple),
  Hero_Commander: disc('rally-the-troops', gold),
  Toops_Human: disc('castle', blue),
  Toops_Woods: disc('oak-leaf', green),
  Toops_Beast: disc('wolf-head', orange),
  Toops_Ice: disc('snowflake-1', '#5ab4e8'),
  Toops_Demon: disc('imp-laugh', red),
  Toops_Ghost: disc('ghost', grey),
};
