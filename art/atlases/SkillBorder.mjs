// The frame of a skill, by quality.
import { rarity } from '../lib/pictures.mjs';
import { slotFrame } from '../lib/frames.mjs';

export default Object.fromEntries([1, 2, 3, 4, 5].map((quality) => [`SkillBorder${quality}`, slotFrame(rarity[quality], { r: 40 })]));
