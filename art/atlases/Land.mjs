// The land and the king who runs through it: all that the loading screen shows. It stays on the graphics card for good,
// so it is one page.
import { land } from './Scenery.mjs';
import pieces from './Pieces.mjs';

const { king1, discGold, 'item-greatsword': sword } = pieces;
export default { ...land, king1, discGold, 'item-greatsword': sword };
