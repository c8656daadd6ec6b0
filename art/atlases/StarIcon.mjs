// Stars of heroes: gold for whole steps, red and purple for the higher rounds, grey for those still to win.
import { star } from '../lib/letters.mjs';

export default { star: star('#fdc22f'), starRed: star('#ff5a48'), starPurple: star('#b678f5'), starOff: star('#8b94a8', { edge: '#3b4360' }) };
