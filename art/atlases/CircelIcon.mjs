// Round portraits for the hint above a square of the card board: its occupant, and the enchantments on it.
import { cards, each, medal } from '../boardCards.mjs';

export default each(cards, (name, card) => [[name, medal(card)]]);
