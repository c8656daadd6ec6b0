// The frame around a hero's head, by quality.
import { rarity } from '../lib/pictures.mjs';
import { slotFrame } from '../lib/frames.mjs';

export default Object.fromEntries([1, 2, 3, 4, 5].map((quality) => [`HeroHeadBorder${quality}`, slotFrame(rarity[quality])]));
