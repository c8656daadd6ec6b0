// The road to the lid: eight chapters of ten stages, ids 11 to 90. Each chapter has its land, its monsters
// (monsters.mjs) and a way of fighting of its own.
//   attacks   seconds after which an enemy area comes for the player's; 0: they stay at home
//   grows     percent by which everybody gains each half minute that he lives while his home is his own, and at most
//   towers    arrow towers more wherever monsters have one anyway
//   nests     when monsters come out of their holes: 'at once', 'seen', or 'hit'
//   treasure  the skill that a hero may find in a chest
//   stages    name, picture (an emoji on the chapter's island), a line of the story, the layout of its map (layouts.mjs)
export default [
  {
    name: '青格原', land: 'grass', ground: 'Grass', attacks: 90, grows: [3, 60], towers: 0, nests: 'hit', treasure: 84020,
    stages: [
      ['桌边小站', 'signpost', '你叫出第一个名字，灰色的卒子揉揉眼：天亮了？', 'first'],
      ['面包屑小路', 'croissant', '有人用面包屑标了回家的路，老鼠正在吃路标。', 'path'],
      ['纽扣池塘', 'lotus', '池底的纽扣一闪一闪，灰棋子以为那是星星。', 'path'],
      ['爆米花田', 'ear-of-corn', '太阳灯太热，玉米熟得太快，炮手们停不下手。', 'meadow'],
      ['晾衣绳吊桥', 't-shirt', '桥上挂着一件小披风，绣着摆棋人的手印。', 'meadow'],
      ['脱缰羊圈', 'ewe', '羊说它们没有逃，是草地在往后退。', 'wilds'],
      ['倒扣的茶杯', 'teapot', '杯子底下关着一阵呼噜，已经打了三个月。', 'crossing'],
      ['不转的风车', 'cyclone', '风车记得风，却忘了哪边是前。', 'gold'],
      ['野餐布战场', 'sandwich', '格子布上两军对峙，为了最后一块三明治。', 'hunt'],
      ['稻草将军', 'sunflower', '将军守着空田不肯走：主人说过，秋天会回来。', 'crossing'],
    ],
  },
  {
    name: '墨绿林', land: 'forest', ground: 'Forest', attacks: 60, grows: [10, 2000], towers: 0, nests: 'hit', treasure: 84060,
    stages: [
      ['绒线藤口', 'yarn', '藤是拆开的毛衣，拉错一根，整片林子都会动。', 'meadow'],
      ['喷嚏谷', 'brown-mushroom', '路牌写着“请捂住鼻子”，蘑菇没有手。', 'crossing'],
      ['橡果银行', 'chestnut', '松鼠存了一百年的橡果，忘了存在哪棵树下。', 'gold'],
      ['会挪位的树', 'deciduous-tree', '树每晚往灯光挪一步，现在挡在路中间。', 'siege'],
      ['收费木桥', 'ticket', '过桥一枚金币，不过桥两枚。', 'crossing'],
      ['猫头鹰夜校', 'owl', '课表只有一节：怎样在天亮前记住自己是谁。', 'wilds'],
      ['蜂蜜债条', 'honey-pot', '借一勺，还一罐，全林子都欠着熊。', 'meadow'],
      ['乱线窝', 'spider-web', '蜘蛛织的是地图，线头全指向盒盖。', 'siege'],
      ['落叶信箱', 'postbox', '信都写着“给摆棋人”，没有一封寄出去。', 'crossing'],
      ['老树桩的年轮', 'wood', '年轮停在那个夜晚：灯灭了，盖子响了一声。', 'land'],
    ],
  },
  {
    name: '滚沙台', land: 'sand', ground: 'Sand', attacks: 55, grows: [13, 2000], towers: 0, nests: 'seen', treasure: 84110,
    stages: [
      ['打翻的沙漏', 'hourglass-not-done', '时间洒了一地，踩一脚，早上变下午。', 'crossing'],
      ['贝壳电话亭', 'spiral-shell', '把耳朵贴上去，能听见很远的关门声。', 'gold'],
      ['仙人掌理发店', 'cactus', '老板手艺很好，就是不能靠太近。', 'meadow'],
      ['塑料椰林', 'palm-tree', '椰子里没有水，有一张折好的旧棋谱。', 'siege'],
      ['骆驼驿站', 'two-hump-camel', '两座山会走路，还认得你家的门。', 'war3'],
      ['当铺绿洲', 'coin', '名字也能当，当票背面写着赎回日：永远。', 'gold'],
      ['横行法庭', 'balance-scale', '螃蟹判案，原告被告都得横着站。', 'crossing'],
      ['沙堡遗址', 'castle', '墙上有指纹，那么大，那么温柔。', 'siege'],
      ['念经蛇洞', 'snake', '经文只有一句：别倒过来，别倒过来。', 'wilds'],
      ['沙漏老爷', 'hourglass-done', '老爷不让沙流完：流完了，孩子就长大了。', 'long'],
    ],
  },
  {
    name: '雪糖坡', land: 'snow', ground: 'Snow', attacks: 55, grows: [16, 2000], towers: 0, nests: 'seen', treasure: 84030,
    stages: [
      ['糖霜坡脚', 'doughnut', '雪是甜的。走得慢的人，多半在舔鞋。', 'crossing'],
      ['雪仗前线', 'gloves', '这场雪仗打了七年，双方都忘了规则。', 'siege'],
      ['企鹅滑道', 'sled', '滑到底的企鹅说：再来一次。它已经灰了。', 'meadow'],
      ['热汤小屋', 'pot-of-food', '婶婶不问你是哪边的，只问你咸不咸。', 'wilds'],
      ['冬眠旅馆', 'bed', '“请勿打扰”的牌子后面，有三十只熊。', 'wilds'],
      ['结冰的喷泉', 'fountain', '水冻在半空，像一个没说完的词。', 'gold'],
      ['驼鹿快递站', 'wrapped-gift', '包裹晚了很久。收件人写着：新的执棋者。', 'war3'],
      ['老象澡堂', 'bathtub', '象掉下来的毛，够每个卒子织一条围巾。', 'crossing'],
      ['雪球里的小镇', 'snowflake', '摇一摇会下雪。里面的人求你别摇了。', 'land'],
      ['圣代女王', 'ice-cream', '女王怕热，更怕被忘在冰箱最里面。', 'long'],
    ],
  },
  {
    name: '墨水沼', land: 'swamp', ground: 'Swamp', attacks: 50, grows: [16, 2000], towers: 1, nests: 'seen', treasure: 84090,
    stages: [
      ['漏水的钢笔', 'fountain-pen', '沼泽是一支笔漏出来的，笔说它在写道歉信。', 'crossing'],
      ['草稿纸浮桥', 'page-with-curl', '桥上写满算式，每一步都要进位。', 'siege'],
      ['墨水蛙合唱', 'frog', '蛙只会一个字母，唱得全沼泽都信了。', 'wilds'],
      ['纸鹤码头', 'sailboat', '一千只纸鹤在等一个愿望，等得翅膀都灰了。', 'crossing'],
      ['橡皮擦坟场', 'headstone', '被擦掉的名字都埋在这里。你一个个念出来。', 'war3'],
      ['改错的审判', 'memo', '红笔鲨圈出你的脚印：此处不通。', 'siege'],
      ['气鼓鼓邮局', 'envelope', '邮差生气，因为盒盖退回了所有的信。', 'gold'],
      ['没写完的故事', 'open-book', '故事停在“从前有一个棋子”，后面全是水。', 'hunt'],
      ['墨后的故乡', 'nest-with-eggs', '墨渊的小鬼们在这里出生，不许笑话这张床。', 'land'],
      ['八爪总编', 'octopus', '总编只肯发一条消息：盖子，是从里面锁的。', 'war'],
    ],
  },
  {
    name: '蜡泪山', land: 'lava', ground: 'Lava', attacks: 45, grows: [16, 2000], towers: 1, nests: 'at once', treasure: 84130,
    stages: [
      ['山脚烛台', 'candle', '整座山是一根蜡烛，有人忘了吹。', 'siege'],
      ['火柴林', 'firecracker', '每棵树只肯亮一次，它们在等值得的人。', 'war3'],
      ['辣椒兵营', 'hot-pepper', '起床号是打喷嚏。全军每天起得很早。', 'crossing'],
      ['扑火的蛾子镇', 'butterfly', '镇上人人知道危险，人人搬得更近。', 'wilds'],
      ['煤球保龄道', 'bowling', '甲虫滚下来，请站成瓶子的样子。', 'siege'],
      ['铁牛厨房', 'cooking', '灶台自己走了出来，说今天轮到它点菜。', 'gold'],
      ['火柴盒暴龙', 't-rex', '它住在火柴盒里，所以脾气一擦就着。', 'hunt'],
      ['滴蜡瀑布', 'volcano', '蜡泪里冻着一只小小的手套。', 'war'],
      ['熄灯号台', 'postal-horn', '白昼王说：这一次，谁也不许吹灯。', 'land'],
      ['老龙打嗝', 'dragon', '老龙见过锁盖子的人：他戴着最旧的王冠。', 'long'],
    ],
  },
  {
    name: '发条石城', land: 'stone', ground: 'Stone', attacks: 45, grows: [12, 2000], towers: 1, nests: 'seen', treasure: 84160,
    stages: [
      ['生锈的城门', 'old-key', '钥匙孔在城里，钥匙也在城里。', 'siege'],
      ['螺母滑梯', 'nut-and-bolt', '这里的孩子不会哭，会吱吱响。', 'crossing'],
      ['竹蜻蜓机场', 'helicopter', '所有航班飞向同一处，到了就落不下来。', 'war3'],
      ['灯泡大学', 'light-bulb', '博士证明了外面没有光，然后亮了一下。', 'siege'],
      ['磁铁婚礼', 'magnet', '两块磁铁吵架，全城的勺子都来劝。', 'wilds'],
      ['扳手诊所', 'hammer-and-wrench', '护士说：记忆松了，拧紧就好。', 'gold'],
      ['晚点车站', 'locomotive', '车晚点一百年。站长仍然每天擦站牌。', 'hunt'],
      ['打鼓广场', 'long-drum', '鼓声能让全城同步，也能让全城停下。', 'war'],
      ['齿轮天梯', 'gear', '再上一层就是盒盖。它听得见你的脚步。', 'land'],
      ['发条巨像', 'robot', '巨像的发条快停了：替我看看，外面还有人吗？', 'war'],
    ],
  },
  {
    name: '盒盖之下', land: 'fog', ground: 'Fog', attacks: 55, grows: [8, 2000], towers: 0, nests: 'seen', treasure: 84150,
    stages: [
      ['第一道缝', 'key', '盖子有一道缝，漏进来一粒真正的灰尘。', 'siege'],
      ['褪色幼儿园', 'teddy-bear', '小熊记得每个孩子的体温，不记得自己的名字。', 'crossing'],
      ['没人跳舞的舞会', 'mirror-ball', '音乐还在放，大家在等一个人先伸手。', 'war3'],
      ['断线剧场', 'performing-arts', '最后一幕没有写：木偶们自己演起来了。', 'hunt'],
      ['套娃的套间', 'nesting-dolls', '最里面那个只有米粒大，她说：别告诉他我怕。', 'land'],
      ['空棋钟', 'mantelpiece-clock', '棋钟停在该他走的那一步。他一直没走。', 'siege'],
      ['黑后的独弈', 'chess-pawn', '没有对手的人，最后都和自己下成了和棋。', 'war'],
      ['旧影长廊', 'framed-picture', '相框里是那张桌子。孩子比你想的还小。', 'long'],
      ['锁孔之前', 'locked-with-key', '锁在里面，钥匙也在里面，握在一只木头手里。', 'war'],
      ['盒中王', 'crown', '我不是关住你们。我是怕他把我们送人。', 'last'],
    ],
  },
];
