// Monsters and bosses as they are announced.
import { everybody, fullPicture } from '../lib/portraits.mjs';

export default everybody(['monster', 'boss'], (name, character) => [[name, fullPicture(character)]]);
