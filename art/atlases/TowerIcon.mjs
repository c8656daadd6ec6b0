// Buildings on the buttons of the build ring.
import { icon } from '../lib/pictures.mjs';
import buildings from './Buildings.mjs';

export default Object.fromEntries(Object.entries(buildings).filter(([name]) => !/^(flag|scaffold|chest|normal)/.test(name))
  .flatMap(([name, recipe]) => (name.endsWith('1') ? [[name.slice(0, -1), icon(recipe)], [name, icon(recipe)]] : [[name, icon(recipe)]])));
