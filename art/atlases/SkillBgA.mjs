// The ground of a large skill picture, by quality.
import { rarity } from '../lib/pictures.mjs';
import { slotGround } from '../lib/frames.mjs';

export default Object.fromEntries([1, 2, 3, 4, 5].map((quality) => [`SkillBgA${quality}`, slotGround(rarity[quality], { size: 176, r: 44 })]));
