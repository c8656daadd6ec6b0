// What a summon can bring: every hero's fragments, the rarer the hero the seldomer. An entry's number is the hero's id.
import { fragmentOf } from './goods.mjs';
import heroes from './lists/heroes.mjs';

const weights = [1000, 600, 300, 90, 30];

export default { Summonpool: heroes.map(({ id, quality }) => ({ Id: id, Item: fragmentOf(id), Gl: weights[quality - 1] })) };
