// Kings in full, for their decks.
import { everybody, fullPicture } from '../lib/portraits.mjs';

export default everybody(['king'], (name, character) => [[name, fullPicture(character)]]);
