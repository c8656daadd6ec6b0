// Bursts and showers of little pictures. Ranges are [from, to], a value is drawn for each particle; units and seconds,
// y up, angles counter-clockwise from the right.
const effect = (sprite, more) => ({
  sprite: `Effects[${sprite}]`, burst: 0, rate: 0, life: [0.4, 0.7], speed: [0, 0], angle: [0, 360], gravity: 0, size: [30, 40], sizeEnd: 1,
  colour: '#ffffff', colourEnd: '#ffffff00', spin: [0, 0], additive: false, duration: 0.1, loop: false, radius: 0, ...more,
});

const effects = {
  spark: effect('spark', { burst: 12, life: [0.25, 0.5], speed: [120, 300], gravity: -300, size: [22, 40], sizeEnd: 0, colour: '#ffe27a', colourEnd: '#ff7a2a00', spin: [-180, 180], additive: true }),
  hit: effect('burst', { burst: 1, life: [0.18, 0.22], size: [80, 96], sizeEnd: 1.5, colour: '#fff4c4', spin: [-60, 60], additive: true }),
  slash: effect('slash', { burst: 1, life: [0.2, 0.22], size: [110, 120], sizeEnd: 1.25, spin: [-240, -200], additive: true }),
  puff: effect('puff', { burst: 9, life: [0.4, 0.8], speed: [30, 100], gravity: 40, size: [30, 56], sizeEnd: 1.7, colour: '#fff6e4d0', spin: [-40, 40], radius: 14 }),
  smoke: effect('puff', { rate: 12, life: [1, 1.7], speed: [30, 60], angle: [70, 110], size: [26, 44], sizeEnd: 2.2, colour: '#6a6f86b0', colourEnd: '#6a6f8600', spin: [-30, 30], duration: 1, loop: true, radius: 10 }),
  ring: effect('ring', { burst: 1, life: [0.5, 0.5], size: [60, 60], sizeEnd: 4, colour: '#ffffffe0', additive: true }),
  tapRing: effect('ring', { burst: 1, life: [0.35, 0.35], size: [36, 36], sizeEnd: 3, colour: '#fff6c8b0', additive: true }),
  tap: effect('spark', { burst: 6, life: [0.25, 0.45], speed: [90, 190], gravity: -200, size: [16, 30], sizeEnd: 0, colour: '#fff0a0', colourEnd: '#ffb04a00', spin: [-180, 180], additive: true }),
  beam: effect('beam', { burst: 1, life: [0.8, 0.8], size: [180, 180], sizeEnd: 1.1, colour: '#fff2b0', colourEnd: '#ffd24a00', additive: true }),
  rain: effect('drop', { rate: 60, life: [0.5, 0.7], speed: [520, 640], angle: [-100, -96], size: [18, 26], colour: '#a8d8ffd0', colourEnd: '#a8d8ff80', duration: 1, loop: true, radius: 400 }),
  snow: effect('flake', { rate: 22, life: [2.5, 4], speed: [50, 90], angle: [-110, -70], size: [14, 28], spin: [-60, 60], colour: '#ffffffe0', duration: 1, loop: true, radius: 400 }),
  heal: effect('plus', { rate: 14, life: [0.7, 1.1], speed: [50, 90], angle: [84, 96], size: [20, 34], sizeEnd: 0.6, colour: '#8cff7a', colourEnd: '#3ddc5a00', duration: 0.7, radius: 36 }),
  poison: effect('bubble', { rate: 14, life: [0.6, 1.1], speed: [20, 60], angle: [70, 110], size: [12, 26], sizeEnd: 1.3, colour: '#a4f04a', colourEnd: '#5a9a2000', duration: 1, loop: true, radius: 30 }),
  fire: effect('flame', { rate: 26, life: [0.4, 0.7], speed: [60, 110], angle: [80, 100], size: [26, 44], sizeEnd: 0.2, colour: '#ffc04a', colourEnd: '#ff3a1a00', duration: 1, loop: true, radius: 16 }),
  explosion: effect('flame', { burst: 22, life: [0.35, 0.7], speed: [80, 330], gravity: -60, size: [40, 80], sizeEnd: 0.3, colour: '#ffd86a', colourEnd: '#ff3a1a00', spin: [-25, 25], radius: 16 }),
  ice: effect('shard', { burst: 12, life: [0.35, 0.6], speed: [100, 260], gravity: -420, size: [20, 38], sizeEnd: 0.5, colour: '#c4f0ff', colourEnd: '#6ac4ff00', spin: [-360, 360] }),
  lightning: effect('bolt', { burst: 1, life: [0.25, 0.3], size: [220, 240], colour: '#e4f4ff', colourEnd: '#7ab4ff00', additive: true }),
  leaves: effect('leaf', { burst: 10, life: [0.7, 1], speed: [60, 160], gravity: -120, size: [18, 32], spin: [-240, 240], colour: '#8ade5a', colourEnd: '#5aae3a00', radius: 20 }),
  stun: effect('star', { rate: 6, life: [0.8, 0.9], speed: [10, 30], angle: [60, 120], size: [20, 28], colour: '#ffe25a', colourEnd: '#ffc02a00', spin: [160, 220], duration: 1, loop: true, radius: 26 }),
  charm: effect('heart', { burst: 2, rate: 5, life: [0.8, 1], speed: [20, 40], angle: [70, 110], size: [22, 30], colour: '#ff6aa8', colourEnd: '#ff6aa800', duration: 1, loop: true, radius: 24 }),
  daze: effect('star', { burst: 6, life: [0.5, 0.9], speed: [40, 110], angle: [30, 150], size: [20, 28], colour: '#ffe25a', colourEnd: '#ffc02a00', spin: [160, 220], radius: 20 }),
  gloom: effect('puff', { burst: 2, rate: 8, life: [0.6, 0.9], speed: [4, 16], size: [22, 32], sizeEnd: 1.3, colour: '#565a78e0', colourEnd: '#565a7800', spin: [-30, 30], duration: 1, loop: true, radius: 20 }),
  tangle: effect('leaf', { burst: 6, rate: 16, life: [0.7, 1], speed: [15, 45], angle: [60, 120], size: [26, 38], spin: [-90, 90], colours: ['#1f7a2e', '#35962f', '#c8f060'], duration: 1, loop: true, radius: 36 }),
  coins: effect('coin', { burst: 14, life: [0.7, 1.1], speed: [220, 440], angle: [55, 125], gravity: -980, size: [28, 40], colourEnd: '#ffffffff', spin: [-300, 300], radius: 12 }),
  confetti: effect('paper', { burst: 60, life: [1.4, 2.6], speed: [260, 760], angle: [50, 130], gravity: -520, size: [14, 26], colours: ['#ff5a5a', '#ffc83a', '#5ad05a', '#4aa8ff', '#c47aff'], colourEnd: '#ffffffff', spin: [-540, 540], radius: 40 }),
  levelup: effect('star', { burst: 16, life: [0.6, 1.1], speed: [120, 260], angle: [50, 130], gravity: -160, size: [20, 40], sizeEnd: 0.3, colour: '#fff09a', colourEnd: '#ffb02a00', spin: [-200, 200], additive: true, radius: 30 }),
  // Of the card board: something stands better than before, something new stands, spores fly.
  buffed: effect('plus', { burst: 9, life: [0.6, 1], speed: [60, 130], angle: [75, 105], size: [16, 30], sizeEnd: 0.5, colour: '#ffe98a', colourEnd: '#ffb02a00', radius: 40 }),
  spores: effect('bubble', { burst: 12, life: [0.35, 0.7], speed: [40, 140], size: [10, 24], sizeEnd: 1.4, colour: '#c4f06a', colourEnd: '#5a9a2000', radius: 8 }),
  // What is left of the castle, behind the word that it has fallen.
  Lose: effect('puff', { burst: 16, rate: 10, life: [1.2, 2.2], speed: [50, 120], angle: [60, 120], size: [110, 190], sizeEnd: 1.7, colour: '#a4abc4d0', colourEnd: '#a4abc400', spin: [-30, 30], duration: 1.5, radius: 300 }),
  mine: effect('bomb', { rate: 1, life: [1, 1], size: [52, 52], colourEnd: '#ffffff', duration: 1, loop: true }),
  bossEff: effect('puff', { rate: 9, life: [0.8, 1.3], speed: [20, 50], angle: [70, 110], size: [26, 44], sizeEnd: 1.5, colour: '#b45affa0', colourEnd: '#6a2ac400', spin: [-40, 40], duration: 1, loop: true, radius: 44 }),
  cavalryMoveEff: effect('puff', { rate: 8, life: [0.35, 0.6], speed: [20, 50], angle: [80, 150], size: [14, 24], sizeEnd: 1.7, colour: '#fff2dcc0', colourEnd: '#fff2dc00', duration: 1, loop: true, radius: 10 }),
  MoveFastEff: effect('ring', { rate: 2.5, life: [0.8, 0.8], size: [190, 190], sizeEnd: 0.15, colour: '#ffe27a40', colourEnd: '#fff8d0', duration: 1, loop: true, additive: true }),
  ...Object.fromEntries(Object.entries({ kuangEff: '#7af0e0', expEff: '#c890ff', otherEff: '#ffd85a' }).map(([name, colour]) =>
    [name, effect('spark', { rate: 9, life: [0.4, 0.8], speed: [10, 40], size: [16, 34], sizeEnd: 0.1, colour, colourEnd: `${colour}00`, spin: [-60, 60], additive: true, duration: 1, loop: true, radius: 34 })])),
  twinkle: effect('spark', { rate: 7, life: [0.5, 1], speed: [0, 14], size: [14, 36], sizeEnd: 0.1, colour: '#fff8d0', colourEnd: '#ffe07a00', spin: [-60, 60], additive: true, duration: 1, loop: true, radius: 60 }),
};

// What is seen when a skill lands, by the skill's Icon; what a status shows while it lasts; and other things of the
// battle that look like one of the above. effect: 'names'
const alike = {
  buffed: '0_buff', levelup: '0_levelup', spores: '2_baoziTX HoneySting', confetti: 'Win',
  hit: '0_hit DoorSlam NailDown HobbyCharge StarHoof HeadButt ShieldBash Charge Trample NoCredit LongShot ThreeArrows AimedShot Volley PinningArrow KiteString FeatherRain BeanRain Express Slam OldGrudge Cobweb WrongSpell RedContract',
  explosion: 'Prefable/BormEffect GameRes/ChengBaoAttack/4_chengbao_attack FlyingSparks Broadside ShortFuse Fireball Yunshitianjiang HundunRain RottenLid', mine: 'Dilei', fire: 'ChiXuArea AreaDamage FireHiccup Candlelight Huoyanfengbao GHHuoyanfengbao FireTrail HeartFire BuffXinLinZhiHuo', ice: 'ColdBreath SnowGlobe IceNeedle',
  lightning: 'Liansuoshandian Jiguang GameRes/ChengBaoAttack/3_chengbao_attack1 DeafThunder Lightning', slash: 'LeekSlash Whirlwind Execution Claw Bite LightFingers ThreeRiddles RideThrough Swoop Dive',
  beam: 'Daybreak MoonArrow StarMap Zhiliaozhihuan Shenfa SkyFall ChongSheng', heal: 'HotSoup BitterSoup Ding LampHome Mend Blessing SharedSoup GetUp Ziyushu', poison: 'InkSpit SporeNap InkSplash DarkPuddle BuffPoison',
  leaves: 'CaoDi TengMan LeafArrow DeepRoots WholeForest', tangle: 'BuffChanrao', daze: 'Lullaby', stun: 'LoudSnore BuffStun BuffMaBi', charm: 'BuffHeartControl BuffMeiHuo', smoke: 'LightsOut SweepUp Sandstorm DustStorm', gloom: 'BuffSilence BuffKongJu BuffDownAtkCd BuffDownAtkPer BuffDownAtk BuffDownDef BuffDownAtkRange BuffDownMove',
  ring: 'RallyCry Magnet Stomp NewYearRoar RollingPin HoldTheLine Vanguard BattleSong Guwu PackHunt GrownUpVoice Scare Hundun PaperWall', puff: '1_kuojianta 1_shitou IntoTheShell GiantStep MissFlash Gallop Daxingdanwei BadDeal StoneStatue FullArmour Hurricane WarHorse Cloud Falcon BigDevil ManyShadows BigBelly',
  twinkle: 'WoundUp Quickdraw TailwindWings HundredHands Hummingbird LivingLamp SpellBlade Guardian GHShenfa GHZhiliaozhihuan BuffWuDi BuffAddAtkDef BuffUpDef BuffUpAp BuffUpMove BuffUpAtk BuffUpHeroApAtk BuffUpKuangRe BuffUpJiXianGongSu BuffUpHpAtk BuffBig BuffHuDun BuffUpLevel BuffBianShen BuffBianYang BuffFuhuo',
};

export default { ...effects, ...Object.fromEntries(Object.entries(alike).flatMap(([effect, names]) => names.split(' ').map((name) => [name, effects[effect]]))) };
