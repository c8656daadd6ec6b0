// What each level of the account takes.
import { accountExp, maxLevel } from './curves.mjs';

export default { PlayerEXP: accountExp.slice(0, maxLevel).map((Exp, i) => ({ Level: i + 1, Exp })) };
