// The ground of a skill, by quality.
import { rarity } from '../lib/pictures.mjs';
import { slotGround } from '../lib/frames.mjs';

export default Object.fromEntries([1, 2, 3, 4, 5].map((quality) => [`SkillBg${quality}`, slotGround(rarity[quality], { r: 40 })]));
