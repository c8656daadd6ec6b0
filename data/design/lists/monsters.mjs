// Who has gathered dust: the monsters of each chapter, its two captains and its boss, then those of other modes.
//   look    the character in art/characters.mjs
//   shape   its numbers and how it fights, see battle.mjs; flies: though its shape walks
//   life    beside others of his rank: newcomers soon meet the bosses of the first copies
//   skills  ids; the further the stage, the higher their level
//   hint    how to beat it, told on the stage where it first appears
const captain = 2, boss = 3;

export const chapterMonsters = {
  grass: [
    { id: 90101, look: 'lostPawn', name: '迷路卒', shape: 'fighter', hint: '迷路卒叫一声就醒，拿它们练练手' },
    { id: 90102, look: 'crumbRat', name: '面包屑鼠', shape: 'swarm', hint: '老鼠一来一窝，用能打一片的技能' },
    { id: 90103, look: 'slowSnail', name: '慢半拍蜗牛', shape: 'tank', skills: [86170], hint: '蜗牛壳厚却怕魔法，也可以最后再敲' },
    { id: 90104, look: 'cornGunner', name: '爆米花炮手', shape: 'archer', hint: '炮手皮薄，让骑兵冲到它面前' },
    { id: 90105, look: 'sparrow', name: '偷米麻雀', shape: 'flyer', hint: '天上的交给弓兵，锅盖盾卫够不着' },
    { id: 90106, look: 'runawayGoat', name: '脱缰羊', shape: 'rider', skills: [86160], hint: '羊跑得快，顶步兵最疼，换别人挡路口' },
    { id: 90107, look: 'silentRooster', name: '不报晓的公鸡', shape: 'beast', rank: captain, skills: [86290, 86360] },
    { id: 90108, look: 'pocketBandit', name: '顺手先生', shape: 'fighter', rank: captain, skills: [86160, 86310] },
    { id: 90109, look: 'strawGeneral', name: '稻草将军', shape: 'fighter', rank: boss, skills: [86140, 86290, 86300] },
  ],
  forest: [
    { id: 90201, look: 'wrongSpider', name: '纺错线的蜘蛛', shape: 'archer', skills: [86050], hint: '蛛网会缠住人，别挤在一起' },
    { id: 90202, look: 'sneezeShroom', name: '喷嚏蘑菇', shape: 'mage', skills: [86220], hint: '蘑菇的魔法不看物防，让飞兵先摘了它' },
    { id: 90203, look: 'hugMeHedgehog', name: '抱抱我刺猬', shape: 'tank', skills: [86180], hint: '刺猬远近都扎手，可它够不着飞兵' },
    { id: 90204, look: 'blindBoar', name: '不看路的野猪', shape: 'rider', skills: [86360], hint: '野猪直来直去，弓兵站远点' },
    { id: 90205, look: 'herbWitch', name: '采错药的巫婆', shape: 'healer', skills: [86230], hint: '巫婆会给别人灌汤，先请她坐下' },
    { id: 90206, look: 'overtimeOwl', name: '加班猫头鹰', shape: 'flyer', skills: [86320], hint: '猫头鹰晃得人打不中，多带几个弓兵' },
    { id: 90207, look: 'buzzSquad', name: '嗡嗡队', shape: 'swarm', flies: true, skills: [86150], hint: '嗡嗡队又小又多还会飞，法师一下一片' },
    { id: 90208, look: 'honeyCreditor', name: '蜂蜜债主', shape: 'beast', rank: captain, skills: [86340, 86240] },
    { id: 90209, look: 'bridgeTroll', name: '桥下收费员', shape: 'tank', rank: captain, skills: [86140, 86240] },
    { id: 90210, look: 'stumpKing', name: '老树桩王', shape: 'tank', rank: boss, skills: [86240, 86340, 86050] },
  ],
  sand: [
    { id: 90301, look: 'clipScorpion', name: '夹子蝎', shape: 'fighter', skills: [86150], hint: '被蝎子蜇了会流一路血，带上牧师' },
    { id: 90302, look: 'dashLizard', name: '赶时间的蜥蜴', shape: 'rider', skills: [86160], hint: '蜥蜴快得只剩影子，拖慢它，或等它来' },
    { id: 90303, look: 'sandArcher', name: '沙桶弓手', shape: 'archer', hint: '弓手躲在沙堆后，法师够得着' },
    { id: 90304, look: 'lastDodo', name: '自以为绝种的鸟', shape: 'sleeper', hint: '渡渡鸟不先打人，却会拆房子，别留在背后' },
    { id: 90305, look: 'twoHills', name: '背山驼', shape: 'siege', hint: '骆驼只认房子，在半路拦下它' },
    { id: 90306, look: 'chantSnake', name: '念经蛇', shape: 'mage', skills: [86130], hint: '蛇一念经就起沙暴，打断它' },
    { id: 90307, look: 'pawnCrocodile', name: '当铺鳄鱼', shape: 'beast', rank: captain, skills: [86310, 86140] },
    { id: 90308, look: 'sidewaysCrab', name: '讲理的螃蟹', shape: 'tank', rank: captain, skills: [86170, 86270] },
    { id: 90309, look: 'hourglassLord', name: '沙漏老爷', shape: 'mage', rank: boss, skills: [86130, 86220, 86300] },
  ],
  snow: [
    { id: 90401, look: 'stubbornSnowman', name: '不肯化的雪人', shape: 'proof', skills: [86190], hint: '雪人不怕魔法，得用钢铁讲道理' },
    { id: 90402, look: 'snowThrower', name: '打雪仗的', shape: 'archer', skills: [86210], hint: '雪球一砸慢一片，骑兵散开冲' },
    { id: 90403, look: 'bellyPenguin', name: '滑肚皮企鹅', shape: 'rider', skills: [86210], hint: '企鹅滑下坡就停不住，让它先撞盾' },
    { id: 90404, look: 'soupAunt', name: '热汤婶', shape: 'healer', skills: [86230, 86290], hint: '汤不断，雪人不倒，先请热汤婶休息' },
    { id: 90405, look: 'napBear', name: '被吵醒的熊', shape: 'sleeper', skills: [86340], hint: '熊睡着也会跺脚，等人齐了再靠近' },
    { id: 90406, look: 'frostBat', name: '冻僵的蝙蝠', shape: 'flyer', skills: [86310], hint: '蝙蝠靠吸血续命，集中火力一只只来' },
    { id: 90407, look: 'woollyElder', name: '掉毛的老象', shape: 'beast', rank: captain, skills: [86340, 86240] },
    { id: 90408, look: 'sleighMoose', name: '迟到的驼鹿', shape: 'rider', rank: captain, skills: [86290, 86140] },
    { id: 90409, look: 'sundaeQueen', name: '圣代女王', shape: 'mage', rank: boss, skills: [86210, 86170, 86330] },
  ],
  swamp: [
    { id: 90501, look: 'sharpPencil', name: '削尖的骑士', shape: 'rider', skills: [86270], hint: '铅笔不管你甲多厚，靠血多的去顶' },
    { id: 90502, look: 'blotImp', name: '墨渍小鬼', shape: 'swarm', skills: [86360], hint: '墨渍小鬼一来一大群，用能打一片的技能擦' },
    { id: 90503, look: 'inkFrog', name: '墨水蛙', shape: 'mage', skills: [86200], hint: '墨水糊住眼睛，兵器会打空，魔法照样中' },
    { id: 90504, look: 'paperCrane', name: '写满字的纸鹤', shape: 'flyer', skills: [86160], hint: '纸鹤轻得很，弓兵一箭一只' },
    { id: 90505, look: 'eraserGhoul', name: '橡皮怪', shape: 'proof', skills: [86020], hint: '橡皮怪把魔法擦得干干净净，换兵器' },
    { id: 90506, look: 'dripJelly', name: '滴答水母', shape: 'healer', flies: true, skills: [86230, 86150], hint: '水母飘着给人疗伤，得有人够得着天' },
    { id: 90507, look: 'pufferPostman', name: '气鼓鼓的邮差', shape: 'tank', rank: captain, skills: [86180, 86170] },
    { id: 90508, look: 'sharkEditor', name: '红笔鲨', shape: 'beast', rank: captain, skills: [86270, 86310] },
    { id: 90509, look: 'eightEditor', name: '八爪总编', shape: 'mage', rank: boss, skills: [86200, 86330, 86340] },
  ],
  lava: [
    { id: 90601, look: 'candleTrooper', name: '烛泪步兵', shape: 'fighter', skills: [82730], hint: '烛火会烤到身边人，用弓兵吹灭它' },
    { id: 90602, look: 'rashCracker', name: '没耐心的爆竹', shape: 'siege', skills: [86250], hint: '爆竹冲着房子去，别让它进门' },
    { id: 90603, look: 'chiliGang', name: '辣椒敢死队', shape: 'swarm', skills: [86360], hint: '辣椒专呛受伤的，血少的先撤下来' },
    { id: 90604, look: 'cinderMoth', name: '扑火的蛾', shape: 'flyer', skills: [86060], hint: '蛾粉会削弱魔法，先让弓兵动手' },
    { id: 90605, look: 'coalBeetle', name: '煤球甲虫', shape: 'tank', skills: [86170, 86180], hint: '煤球又硬又扎手，法师请上前' },
    { id: 90606, look: 'emberWarlock', name: '余烬术士', shape: 'mage', skills: [86250, 86100], hint: '术士记仇，挨过火的人退下来歇歇' },
    { id: 90607, look: 'matchboxRex', name: '火柴盒暴龙', shape: 'beast', rank: captain, skills: [86340, 86250] },
    { id: 90608, look: 'stoveOx', name: '灶台铁牛', shape: 'tank', rank: captain, skills: [82730, 86140] },
    { id: 90609, look: 'hiccupDragon', name: '打嗝的老龙', shape: 'flyer', rank: boss, skills: [86250, 86340, 86300] },
  ],
  stone: [
    { id: 90701, look: 'clockworkGuard', name: '发条卫兵', shape: 'tank', skills: [86260], hint: '发条卫兵甲厚，等发条松了再打' },
    { id: 90702, look: 'rollingNut', name: '滚滚螺母', shape: 'rider', skills: [86140], hint: '螺母撞人会晕，别挤在一起' },
    { id: 90703, look: 'bambooCopter', name: '竹蜻蜓', shape: 'flyer', skills: [86270], hint: '竹蜻蜓专削铁甲，弓兵快请它下来' },
    { id: 90704, look: 'bulbDoctor', name: '灯泡博士', shape: 'mage', skills: [86330], hint: '博士关灯时谁也放不出技能，先关掉他' },
    { id: 90705, look: 'grumpyMagnet', name: '闹别扭的磁铁', shape: 'proof', skills: [86280], hint: '磁铁把人都吸过去，远程绕开它打' },
    { id: 90706, look: 'wrenchNurse', name: '扳手护士', shape: 'healer', skills: [86230, 86260], hint: '护士一拧，坏的就又转起来，先拆扳手' },
    { id: 90707, look: 'scissorCrab', name: '剪刀蟹', shape: 'fighter', skills: [86150, 86270], hint: '剪刀蟹剪的是血量，牧师跟紧' },
    { id: 90708, look: 'lateTrain', name: '永远晚点的火车', shape: 'siege', rank: captain, skills: [86340, 86260] },
    { id: 90709, look: 'drumGorilla', name: '打鼓猩猩', shape: 'beast', rank: captain, skills: [86290, 86140] },
    { id: 90710, look: 'clockworkGiant', name: '发条巨像', shape: 'tank', rank: boss, skills: [86260, 86340, 86280] },
  ],
  fog: [
    { id: 90801, look: 'namelessGhost', name: '无名影', shape: 'proof', skills: [86190, 86310], hint: '影子不吃魔法，钢铁才管用' },
    { id: 90802, look: 'fadedBear', name: '褪色的小熊', shape: 'beast', skills: [86300], hint: '小熊不想倒下，留一招收尾' },
    { id: 90803, look: 'mirrorBall', name: '没人跳舞的镜球', shape: 'mage', skills: [86320, 86250], hint: '镜球晃眼，飞兵贴上去打' },
    { id: 90804, look: 'cutPuppet', name: '断线木偶', shape: 'archer', skills: [86070], hint: '木刺会让人更疼，骑兵快去快回' },
    { id: 90805, look: 'nestingDolls', name: '套娃', shape: 'swarm', skills: [86170], hint: '套娃又多又会缩壳，打一片才数得完' },
    { id: 90806, look: 'namelessKnight', name: '忘名骑士', shape: 'rider', skills: [86270, 86030], hint: '骑士忘了名字没忘剑，别让它碰到弓兵' },
    { id: 90807, look: 'sadMask', name: '哭了一半的面具', shape: 'healer', skills: [86230, 86040], hint: '面具一哭，别人就好了，先哄它' },
    { id: 90808, look: 'dollMadam', name: '最外面的套娃夫人', shape: 'tank', rank: captain, skills: [86170, 86110] },
    { id: 90809, look: 'blackQueen', name: '没有对手的黑后', shape: 'mage', rank: captain, skills: [86330, 86090] },
    { id: 90810, look: 'lidKing', name: '盒中王', shape: 'fighter', rank: boss, skills: [86330, 86140, 86110, 86300] },
  ],
};

// Copies, events of the day, and the bosses whose fights count.
export const otherMonsters = {
  gold: [
    { id: 90821, look: 'piggyBank', name: '存钱罐', shape: 'tank', skills: [86170], hint: '存钱罐摔得越响，掉得越多' },
    { id: 90822, look: 'coinMimic', name: '长腿的钱袋', shape: 'rider', skills: [86160], hint: '钱袋会跑，跑得比你快就是它的了' },
    { id: 90823, look: 'bankerPig', name: '不肯找零的肥罐', shape: 'tank', rank: boss, life: 0.5, skills: [86170, 86340] },
  ],
  tech: [
    { id: 90831, look: 'bitingBook', name: '咬人的课本', shape: 'fighter', skills: [86150], hint: '课本咬人，说明你该翻翻它了' },
    { id: 90832, look: 'dizzyFormula', name: '算不完的算盘', shape: 'mage', skills: [86220], hint: '听它算数会睡着，速战速决' },
    { id: 90833, look: 'examMaster', name: '期末考官', shape: 'mage', rank: boss, life: 0.5, skills: [86220, 86330] },
  ],
  equip: [
    { id: 90841, look: 'rustySword', name: '生锈的剑', shape: 'fighter', skills: [86270], hint: '锈剑也能破甲，别拿脸试' },
    { id: 90842, look: 'grumpyShield', name: '不听话的盾', shape: 'tank', skills: [86180], hint: '盾不认主，法师请它冷静' },
    { id: 90843, look: 'strayArmour', name: '自己出门的盔甲', shape: 'tank', rank: boss, life: 0.5, skills: [86280, 86140] },
  ],
  events: [
    { id: 90851, look: 'redPacket', name: '抢红包的', shape: 'swarm', skills: [86160], hint: '红包会跑，手快才有' },
    { id: 90852, look: 'yearBeast', name: '年兽', shape: 'beast', rank: boss, skills: [86350, 86340, 86300] },
    { id: 90853, look: 'slideCub', name: '雪怪的弟弟们', shape: 'beast', skills: [86210], hint: '弟弟们只是想玩，下手轻点' },
    { id: 90854, look: 'snowMonster', name: '雪怪', shape: 'tank', rank: boss, skills: [86210, 86340, 86240] },
  ],
  raids: [
    { id: 90861, look: 'sweepGiant', name: '吞尘巨人', shape: 'tank', rank: boss, skills: [86370, 86340, 86280] },
    { id: 90862, look: 'shelfWhale', name: '书架上的鲸', shape: 'siege', rank: boss, skills: [86200, 86340] },
    { id: 90863, look: 'windowPhoenix', name: '窗外的火鸟', shape: 'flyer', rank: boss, skills: [86250, 86300] },
  ],
};
