// The frame of an equipment slot, with a stud at each side, by quality.
import { rarity } from '../lib/pictures.mjs';
import { slotFrame } from '../lib/frames.mjs';

export default Object.fromEntries([1, 2, 3, 4, 5].map((quality) => [`EquipBorder${quality}`, slotFrame(rarity[quality], { studs: 4 })]));
