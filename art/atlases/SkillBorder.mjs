// The frame of a skill, by quality.
import { byQuality } from '../lib/pictures.mjs';
import { slotFrame } from '../lib/frames.mjs';

export default byQuality('SkillBorder', (colour) => slotFrame(colour, { r: 40 }));
