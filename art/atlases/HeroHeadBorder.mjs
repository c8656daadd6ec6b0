// The frame around a hero's head, by quality.
import { byQuality } from '../lib/pictures.mjs';
import { slotFrame } from '../lib/frames.mjs';

export default byQuality('HeroHeadBorder', slotFrame);
