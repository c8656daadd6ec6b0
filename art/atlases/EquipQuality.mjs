// The grade of a piece of equipment: B, A, S.
import { rarity } from '../lib/pictures.mjs';
import { grade } from '../lib/letters.mjs';

export default { EquipQuality2: grade('B', rarity[2]), EquipQuality3: grade('A', rarity[3]), EquipQuality4: grade('S', rarity[4]) };
