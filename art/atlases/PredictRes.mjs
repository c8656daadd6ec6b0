// What the prophets see.
import { emoji } from '../lib/pictures.mjs';

const seen = (art, sign) => emoji('crystal-ball', { size: 220, with: [{ art, at: [0.5, 0.4], scale: 0.42 }, { art: sign, at: [0.84, 0.16], scale: 0.26 }] });

export default { blessing: seen('sparkles', 'glowing-star'), prosperity: seen('coin', 'money-bag'), cradle: seen('baby', 'red-heart'), welfare: seen('red-apple', 'herb'), conquest: seen('crossed-swords', 'triangular-flag') };
