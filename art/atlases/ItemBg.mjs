// The ground of an item slot, by quality.
import { byQuality } from '../lib/pictures.mjs';
import { slotGround } from '../lib/frames.mjs';

export default byQuality('ItemBg', slotGround);
