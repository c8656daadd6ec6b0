// Skills: a cream glyph on a tile in the colour of its kind. One word is the sprite's name, the other the glyph's.
import { blue, brown, byQuality, gold, green, grey, navy, orange, purple, red, teal } from '../lib/pictures.mjs';
import { group, pictures } from '../skills.mjs';
import { slotGround } from '../lib/frames.mjs';

const ice = '#4aa8e0', night = '#5a4a8a';

export default {
  ...group(red, 'fire flame fireball:burning-meteor fireBreath:dragon-breath fireRing:fire-ring fireWave:fire-wave meteor:meteor-impact explosion:bright-explosion fireBomb:fire-bomb burn:burning-embers rage:enrage blood bite:neck-bite heartBreak:broken-heart berserk:muscle-up'),
  ...group(orange, 'slash:quick-slash sword:pointy-sword crossSlash:crossed-swords whirl:spinning-blades charge:sprint axe:battle-axe axeSwing:axe-swing hammer:hammer-drop punch:punch-blast spear:thrown-spear stomp:boot-stomp cannon bomb:unlit-bomb quake:earth-crack pierce:piercing-sword'),
  ...group(gold, 'lightning:lightning-arc thunder:thunder-struck chainLightning:chain-lightning storm:heavy-lightning sun star:falling-star holy:angel-wings crown bless:beams-aura coin:two-coins treasure:open-treasure-chest drum trumpet:trumpet-flag rally:rally-the-troops haste:running-ninja'),
  ...group(green, 'arrow:high-shot arrows:arrow-cluster arrowRain:arrows-shield multiShot:double-shot aim:target-shot heal:healing regrow:health-increase roots:thorny-vine leaf:leaf-swirl tree:oak poison:poison-bottle poisonCloud:poison-cloud acid trap:wolf-trap wolf:wolf-howl bear:bear-head'),
  ...group(ice, 'ice:ice-bolt iceSpear:ice-spear freeze:frozen-block snow:snowflake-1 iceBomb:ice-bomb iceShield:ice-shield wave:big-wave water:water-drop wind:tornado bubble:bubbles'),
  ...group(blue, 'shield wall:stone-wall armour:chest-armor guard:attached-shield reflect:shield-reflect block:shield-bash taunt:shouting fortress:castle barrier:magic-shield'),
  ...group(purple, 'magic:magic-swirl magicBall:crystal-ball portal:magic-portal curse:evil-eyes soul skull:death-skull ghost shadow:shadow-follower drain:marrow-drain summon:magic-gate teleport:teleport silence:silence sleep:night-sleep mirror:mirror-mirror time:time-trap'),
  ...group(night, 'bat:evil-bat spider:spider-face snake:snake-bite dragon:dragon-head tentacle:tentacle-strike web:spider-web bones:crossed-bones grave:tombstone'),
  ...group(teal, 'speed:wingfoot dodge:dodging revive:angel-outfit split:divided-square giant:giant copy:backup growth:growth link:linked-rings'),
  ...group(brown, 'build:hammer-nails mine:mining farm:wheat wood:axe-in-stump rock:rock anvil book:spell-book scroll:scroll-unfurled potion:health-potion'),
  ...group(grey, 'lock:padlock none:help stun:knocked-out-stars disarm:drop-weapon weak:armor-downgrade slow:snail'),
  ...group(navy, 'moon eye:eyeball map:treasure-map compass flag:flying-flag tower:stone-tower'),
  ...pictures,
  ...byQuality('skillgrouppinzhi', (colour) => slotGround(colour, { r: 40 })),
};
