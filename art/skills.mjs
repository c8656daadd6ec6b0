// The pictures of the heroes' skills. One word is the skill's Icon, the other the glyph on its tile; the colour says what
// it does. What is seen when it is cast stands in effects.mjs.
import { blue, brown, gold, green, grey, named, navy, orange, pink, purple, red, teal, tile } from './lib/pictures.mjs';

const ice = '#4aa8e0';
export const group = (colour, glyphs) => named(glyphs, (glyph) => tile(glyph, colour));

export const pictures = {
  // Blows
  ...group(red, `DoorSlam:entry-door NailDown:hammer-nails LeekSlash:leek HeadButt:bull StarHoof:hoof ShieldBash:shield-bash Whirlwind:spinning-blades Execution:checkered-flag HobbyCharge:carousel
    Charge:sprint Trample:trample RideThrough:cavalry Claw:claw-slashes Bite:fangs HoneySting:bee Dive:eagle-head Swoop:falcon-moon NoCredit:bear-head LightFingers:robber-hand RedContract:contract
    Slam:hammer-drop OldGrudge:burning-book`),
  // Shots
  ...group(orange, `Broadside:pirate-cannon LeafArrow:leaf-swirl BeanRain:slingshot LongShot:telescope ThreeArrows:triple-needle MoonArrow:moon-claws AimedShot:target-shot Volley:arrow-cluster
    PinningArrow:foot-trip KiteString:kite FeatherRain:feathered-wing SkyFall:falling-rocks ShortFuse:dynamite Express:scroll-unfurled`),
  // Magic
  ...group(purple, `FireHiccup:dragon-breath Candlelight:candle-flame DeafThunder:thunder-struck WrongSpell:spell-book StarMap:star-swirl GrownUpVoice:daemon-skull InkSplash:ink-swirl Fireball:burning-meteor
    Lightning:lightning-arc Yunshitianjiang:meteor-impact DarkPuddle:vortex Hundun:swirl-string HundunRain:fragmented-meteor Scare:terror ThreeRiddles:fox-head BattleSong:love-song Sandstorm:dust-cloud
    Liansuoshandian:chain-lightning Jiguang:laser-burst Dilei:land-mine ChiXuArea:burning-dot AreaDamage:burning-embers`),
  ...group(ice, 'SnowGlobe:snowflake-2 IceNeedle:ice-spear ColdHands:frozen-arrow'),
  // Help for friends
  ...group(green, `BitterSoup:cauldron LoudSnore:night-sleep Ding:ringing-bell LampHome:paper-lantern Mend:healing Blessing:prayer PaperWall:scroll-quill SharedSoup:camp-cooking-pot GetUp:rooster
    SporeNap:grass-mushroom DeepRoots:root-tip RollingPin:meal Daybreak:sunrise Zhiliaozhihuan:beams-aura Ziyushu:tongue SmallPot:round-bottom-flask GoodSleep:sleepy BrightBell:bell-shield WarmLight:old-lantern
    HoneySnack:honeypot Encore:lyre FieldMedic:bandage-roll Bandage:arm-bandage KindHeart:glass-heart Halo:angel-wings SweetTea:coffee-cup LastCandy:candy-canes TowerRelive:heart-plus BondKitchen:hot-meal`),
  // Steadfast
  ...group(blue, `OldDoor:wooden-door IronApron:chef-toque NeverSets:sun-radiations HoldTheLine:shield-echoes Spikes:spikes SecondWind:heart-beats ThickHide:animal-hide OutOfReach:wing-cloak
    IronSkin:metal-scales ShieldWall:shield-reflect Shenfa:meditation Leather:leather-armor Stubborn:stone-wall WarmScarf:winter-hat ThickCap:mushroom ThickFur:fur-shirt DrillDefend:checked-shield
    CottonLining:chest-armor HedgehogRow:hedgehog TowerShield:attached-shield BondWall:brick-wall HardVarnish:paint-bucket RottenLid:wooden-crate Thermal:wind-hole LightPaper:paper-plane`),
  // Swift and sharp
  ...group(teal, `StillRunning:running-ninja OnTime:alarm-clock Tailwind:windy-stripes Gallop:horse-head Momentum:cannon-ball Vanguard:hunting-horn FeatherCap:feather SteadyHand:archery-target HeadStart:run Quickdraw:quick-slash
    MarkedPrey:convergence-target TailwindWings:curly-wing Horseshoe:horseshoe LanceTip:spear-hook NeverStop:boot-stomp LongBow:pocket-bow Ricochet:double-shot EagleEye:eagle-emblem HollowBones:bird-limb Talons:bird-claw
    StormWings:fluffy-wing LightShoes:running-shoe NimbleFingers:juggler DrillRun:boot-prints MarchingSong:drum BorrowedTime:hourglass QuickTongue:talk BlackMask:domino-mask MirrorTail:mirror-mirror
    BondQuiver:quiver BondStable:stable BondSky:wind-slap`),
  // Strength that grows
  ...group(gold, `PocketNails:screw FreshCut:curvy-knife TreasureNose:treasure-map GoldenSand:sands-of-time PocketBeans:jelly-beans CountToThree:dice-six-faces-three MoonString:moon OldFeathers:feather-wound WarmBelly:stomach
    LongWick:candle-light CurlyBeard:beard LuckyGuess:clover NorthStar:compass StickyInk:quill-ink SmallPrint:read SparePowder:powder-bag BadBlood:bleeding-heart HoneyJar:honey-jar OneMoreRing:wood-pile
    PackHunt:wolf-howl GrowBig:fat Guwu:lion Daxingdanwei:falling-leaf Overheat:brain MagicLeak:drop SharpEdge:sword-smithing BigLunch:meat LuckyCoin:two-coins RustSpray:spray BrokenLens:cracked-glass
    MinersLamp:miner BothHands:crossed-swords Snowball:rolling-bomb DrillAttack:sword-brandish DoubleRations:knapsack SpareSpear:stone-spear TrophyBag:swap-bag BigTargets:giant ForKing:crown ThickBook:book-cover
    ChainReaction:chain-lightning WildBlood:beast-eye HerdCall:deer BondDawn:sun BondLegend:open-book BondElements:fire-ring BondDen:paw-print`),
  ...group(navy, `Huoyanfengbao:fire-silhouette BadDeal:cash SoulReceipt:soul-vessel RedInk:blood Grudge:notebook InkBrothers:imp BondInk:fountain-pen
    TowerThunder:lightning-dome TowerVampire:vampire-dracula TowerSpirit:spectre TowerGiant:muscle-up TowerSplit:multiple-targets TowerMagic:wizard-staff TowerCrit:on-target TowerMirror:duality`),
  // Other forms
  ...group(pink, `StoneStatue:stone-bust FullArmour:visored-helm Hurricane:tornado WarHorse:trojan-horse HundredHands:hand Falcon:hawk-emblem Hummingbird:egyptian-bird Cloud:fluffy-cloud LivingLamp:light-bulb SpellBlade:rune-sword
    Guardian:guarded-tower HeartFire:burning-passion BigDevil:devil-mask ManyShadows:shadow-follower BigBelly:barrel WholeForest:forest`),
  // Followers and the grey ones
  ...group(brown, 'FollowCat:cat FollowOwl:owl FollowFox:fox FollowRobot:vintage-robot FollowPanda:panda FollowUnicorn:unicorn FollowTurtle:turtle FollowPhoenix:fire'),
  ...group(grey, `DustCloud:pollen-dust GreyTouch:paint-brush Forgetting:brain-leak HeavyDust:weight Cobweb:spider-web MothWings:butterfly Splinters:striking-splinter PackLeader:rally-the-troops LastBreath:dead-wood DustStorm:whirlwind`),
  // What monsters and hired troops do, what soldiers are by nature, and the winds of the endless tower
  ...group(red, 'Venom:scorpion-tail SharpEnds:scissors ShortTemper:enrage Stomp:boot-stomp NewYearRoar:sonic-boom SweepUp:broom WindRage:angry-eyes WindSharp:saw-claw'),
  ...group(purple, 'InkSpit:splash FlyingSparks:laser-sparks LightsOut:eclipse Lullaby:tired-eye DrinkColour:vampire-dracula WindThirst:drop MagicBlows:magic-palm'),
  ...group(ice, 'ColdBreath:frozen-orb'),
  ...group(green, 'HotSoup:hot-meal GrowBack:sprout WindGrow:growth WindFat:chicken-leg'),
  ...group(blue, 'IntoTheShell:turtle-shell Bristles:spiked-shell OilPaper:umbrella Magnet:magnet NotYet:heart-beats WindThick:winter-gloves WindOil:oil-drum WindSpikes:porcupine WindGrit:anvil'),
  ...group(teal, 'QuickFeet:running-ninja WoundUp:clockwork Dazzle:sparkles WindHaste:windy-stripes WindRun:boots WindDodge:dodge WindFlash:mirror-mirror WindCloud:fog WindCrit:on-sight'),
  ...group(gold, 'RallyCry:megaphone KindMelee:tiger-head KindRider:horse-head KindArcher:condor-emblem KindFlyer:feather KindMage:wizard-face KindPriest:medical-pack KindFiend:imp-laugh KindBeast:lion GroundOnly:footprint HighUp:wind-slap'),
};
