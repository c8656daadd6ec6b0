// The frame of an item slot, by quality.
import { byQuality } from '../lib/pictures.mjs';
import { slotFrame } from '../lib/frames.mjs';

export default byQuality('ItemBorder', slotFrame);
