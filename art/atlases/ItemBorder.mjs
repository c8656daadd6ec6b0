// The frame of an item slot, by quality.
import { rarity } from '../lib/pictures.mjs';
import { slotFrame } from '../lib/frames.mjs';

export default Object.fromEntries([1, 2, 3, 4, 5].map((quality) => [`ItemBorder${quality}`, slotFrame(rarity[quality])]));
