// The kings that a player can be, and the followers: the full picture, and under name_head the round head.
import { everybody, fullPicture, headPicture } from '../lib/portraits.mjs';

export default everybody(['hero', 'king'], (name, character) =>
  (character.kind === 'king' || name.startsWith('pet') ? [[name, fullPicture(character)], [`${name}_head`, headPicture(character)]] : []));
