// Whose army comes this year; king10 are the rainbow monsters.
import characters from '../characters.mjs';
import { others, picture } from '../boardCards.mjs';
import { headPicture } from '../lib/portraits.mjs';

export default {
  ...Object.fromEntries([1, 2, 3, 4, 5].map((race) => [`king${race}`, headPicture(characters[`king${race}`])])),
  king10: picture(others.ShiLaiMu, 128),
};
