// The frame of an equipment slot, with a stud at each side, by quality.
import { byQuality } from '../lib/pictures.mjs';
import { slotFrame } from '../lib/frames.mjs';

export default byQuality('EquipBorder', (colour) => slotFrame(colour, { studs: 4 }));
