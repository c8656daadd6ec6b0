// The ground of a skill, by quality.
import { byQuality } from '../lib/pictures.mjs';
import { slotGround } from '../lib/frames.mjs';

export default byQuality('SkillBg', (colour) => slotGround(colour, { r: 40 }));
