// The ground of a tall hero card, by quality.
import { byQuality } from '../lib/pictures.mjs';
import { slotGround } from '../lib/frames.mjs';

export default byQuality('HeroHeadBgA', (colour) => slotGround(colour, { size: 240, r: 34 }));
