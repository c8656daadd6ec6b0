// Soldiers' heads on battle's buttons.
import { everybody, headPicture } from '../lib/portraits.mjs';

export default everybody(['soldier'], (name, character) => [[name, headPicture(character)]]);
