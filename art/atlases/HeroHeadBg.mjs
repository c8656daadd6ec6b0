// The ground behind a hero's head, by quality.
import { rarity } from '../lib/pictures.mjs';
import { slotGround } from '../lib/frames.mjs';

export default Object.fromEntries([1, 2, 3, 4, 5].map((quality) => [`HeroHeadBg${quality}`, slotGround(rarity[quality])]));
