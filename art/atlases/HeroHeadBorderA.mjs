// The frame of a tall hero card, by quality.
import { rarity } from '../lib/pictures.mjs';
import { slotFrame } from '../lib/frames.mjs';

export default Object.fromEntries([1, 2, 3, 4, 5].map((quality) => [`HeroHeadBorderA${quality}`, slotFrame(rarity[quality], { size: 240, r: 34, studs: 2 })]));
