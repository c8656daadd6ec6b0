// Skills that a piece of equipment can carry, three for each slot; a weapon's help blows and magic alike. They take the
// free numbers from 85010 on.
import { skill } from './skillRows.mjs';

export const equipmentSkills = [
  // Weapons
  skill(85010, 'sword', '开过刃', 2, {}, ['dealsAllMore', [4, 10]]),
  skill(85020, 'drain', '尝一口', 3, {}, ['allsteal', [3, 8]]),
  skill(85030, 'pierce', '专找缝', 4, {}, ['crit', [4, 10]], ['critHurt', [8, 20]]),
  // Clothes
  skill(85110, 'armour', '多缝一层', 2, {}, ['allHitsLess', [2, 6]]),
  skill(85120, 'reflect', '衣角有针', 3, {}, ['thorns', [8, 18]]),
  skill(85130, 'regrow', '穿着睡过觉', 4, {}, ['regen', 0, [0.3, 0.7]], ['hpUp', [3, 8]]),
  // Shoes
  skill(85210, 'speed', '合脚', 2, {}, ['speedUp', [5, 12]]),
  skill(85220, 'dodge', '鞋底打滑', 3, {}, ['evade', [3, 8]]),
  skill(85230, 'haste', '赶着回家', 4, {}, ['hasteUp', [4, 9]], ['speedUp', [4, 8]]),
  // Necklaces
  skill(85310, 'eye', '多看一眼', 2, {}, ['crit', [1, 3]]),
  skill(85320, 'time', '上了发条', 3, {}, ['cooldown', 0, [4, 10]]),
  skill(85330, 'star', '许过愿的', 4, {}, ['powerUp', [5, 11]]),
];
