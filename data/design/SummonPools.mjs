// Every hero's fragments as a summons of old could bring them, the rarer the hero the seldomer: the number is the hero's id.
// Nothing draws from it; the odds of today's chests stand in Kings.mjs.
import { fragmentOf } from './goods.mjs';
import heroes from './lists/heroes.mjs';

const weights = [1000, 600, 300, 90, 30];

export default { Summonpool: heroes.map(({ id, quality }) => ({ Id: id, Item: fragmentOf(id), Gl: weights[quality - 1] })) };
