// The ground of a tall hero card, by quality.
import { rarity } from '../lib/pictures.mjs';
import { slotGround } from '../lib/frames.mjs';

export default Object.fromEntries([1, 2, 3, 4, 5].map((quality) => [`HeroHeadBgA${quality}`, slotGround(rarity[quality], { size: 240, r: 34 })]));
