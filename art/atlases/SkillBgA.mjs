// The ground of a large skill picture, by quality.
import { byQuality } from '../lib/pictures.mjs';
import { slotGround } from '../lib/frames.mjs';

export default byQuality('SkillBgA', (colour) => slotGround(colour, { size: 176, r: 44 }));
