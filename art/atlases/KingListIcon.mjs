// Kings' heads for their list, where they are seen large.
import { everybody, headPicture } from '../lib/portraits.mjs';

export default everybody(['king'], (name, character) => [[name, headPicture(character, 2)]]);
