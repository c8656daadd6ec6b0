// The ground behind a hero's head, by quality.
import { byQuality } from '../lib/pictures.mjs';
import { slotGround } from '../lib/frames.mjs';

export default byQuality('HeroHeadBg', slotGround);
