// What a summon can bring: every hero's fragments, the rarer the hero the seldomer. An entry's number is the hero's id.
import heroes from './lists/heroes.mjs';

const weights = [1000, 600, 300, 90, 30];

export default { Summonpool: heroes.map(({ id, quality }) => ({ Id: id, Item: 100000 + id, Gl: weights[quality - 1] })) };
