// The ground of an item slot, by quality.
import { rarity } from '../lib/pictures.mjs';
import { slotGround } from '../lib/frames.mjs';

export default Object.fromEntries([1, 2, 3, 4, 5].map((quality) => [`ItemBg${quality}`, slotGround(rarity[quality])]));
