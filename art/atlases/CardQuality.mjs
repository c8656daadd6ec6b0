// The frame of a card, by quality.
import { rarity } from '../lib/pictures.mjs';
import { slotFrame } from '../lib/frames.mjs';

export default Object.fromEntries([1, 2, 3, 4, 5].map((quality) => [`CardQuality${quality}`, slotFrame(rarity[quality], { size: 200, r: 30, studs: 2 })]));
