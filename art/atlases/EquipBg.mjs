// The ground of an equipment slot, by quality.
import { byQuality } from '../lib/pictures.mjs';
import { slotGround } from '../lib/frames.mjs';

export default byQuality('EquipBg', slotGround);
