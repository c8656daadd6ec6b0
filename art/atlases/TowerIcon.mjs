// Buildings on the buttons of the build ring.
import buildings from './Buildings.mjs';

const small = (recipe) => ({ ...recipe, pivot: undefined, pixels: 0.6 });

export default Object.fromEntries(Object.entries(buildings).filter(([name]) => !/^(flag|scaffold|chest|normal)/.test(name))
  .flatMap(([name, recipe]) => (name.endsWith('1') ? [[name.slice(0, -1), small(recipe)], [name, small(recipe)]] : [[name, small(recipe)]])));
