// Who speaks to a newcomer.
import characters from '../characters.mjs';
import { emoji } from '../lib/pictures.mjs';

const speaker = (name) => emoji(characters[name].body, { size: 420 });

export default { GuideIcon1: speaker('princess'), GuideIcon2: speaker('guard'), GuideIcon3: speaker('elder'), GuideIcon4: speaker('king1') };
