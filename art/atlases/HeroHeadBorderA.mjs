// The frame of a tall hero card, by quality.
import { byQuality } from '../lib/pictures.mjs';
import { slotFrame } from '../lib/frames.mjs';

export default byQuality('HeroHeadBorderA', (colour) => slotFrame(colour, { size: 240, r: 34, studs: 2 }));
