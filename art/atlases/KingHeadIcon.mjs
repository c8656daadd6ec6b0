// Kings' heads beside the player's name.
import { everybody, headPicture } from '../lib/portraits.mjs';

export default everybody(['king'], (name, character) => [[name, headPicture(character)]]);
