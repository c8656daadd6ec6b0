// The frame of a card, by quality.
import { byQuality } from '../lib/pictures.mjs';
import { slotFrame } from '../lib/frames.mjs';

export default byQuality('CardQuality', (colour) => slotFrame(colour, { size: 200, r: 30, studs: 2 }));
