// Everybody's picture: the whole figure, and under name_head the head in a round window.
import { everybody, fullPicture, headPicture } from '../lib/portraits.mjs';

export default everybody(['hero', 'soldier', 'king'], (name, character) => [[name, fullPicture(character)], [`${name}_head`, headPicture(character)]]);
