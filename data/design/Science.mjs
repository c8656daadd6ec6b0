// The tech tree of the dungeons, bought with tech points. Five branches; a tech opens when the one before it is learnt
// to the top. What is written is the effect of each level in all, and the price of each level. A soldier's 基础 numbers are
// those that he has untrained, so it takes large shares of them to be felt.
const branches = [
  ['矿场', [
    ['攒零花钱', 'gold', 101, [20, 40, 70, 100], '开战时矿石与金币+{0}'], ['会下蛋的罐子', 'mine', 102, [1], '地图上每座城每秒矿石+{0}'], ['砍价', 'trade', 104, [5, 10, 15, 20], '建筑价格-{0}'],
    ['卷尺两头量', 'building', 103, [10, 20, 30], '升级建筑用时-{0}%'], ['一人一铲', 'mining', 105, [1], '每有一名存活英雄，自家每座城每秒矿石+{0}'], ['翻灰棋子口袋', 'treasure', 131, [1, 2, 3], '击倒怪物时矿石+{0}'], ['团购', 'tax', 111, [2, 4, 6], '召唤士兵价格-{0}'],
  ]],
  ['主城', [
    ['多砌一圈', 'wall', 109, [300, 700, 1200, 2000], '主城生命+{0}'], ['自己长好的砖', 'recovery', 110, [3, 6, 10], '主城每秒回复+{0}'], ['斜着盖瓦', 'tower', 107, [2, 5, 9], '主城每次受到的伤害-{0}'],
    ['石头缝抹糯米', 'workshop', 106, [2, 4, 7], '主城物防+{0}'], ['白昼旗', 'siege', 108, [5, 10, 15], '主城受到的伤害-{0}%'],
  ]],
  ['士兵', [
    ['大号饭盆', 'farm', 116, [40, 100, 200, 350], '士兵生命+{0}'], ['磨刀排队来', 'attack', 132, [4, 10, 20, 35], '士兵攻击+{0}'], ['棉裤', 'armour', 133, [2, 5, 9], '士兵物防+{0}'], ['耳塞', 'mana', 134, [2, 5, 9], '士兵魔防+{0}'],
    ['午睡制度', 'healing', 117, [2, 5, 9], '士兵每秒回复+{0}'], ['广播体操', 'training', 118, [20, 45, 70, 100], '士兵基础攻击+{0}%'], ['铁皮补丁', 'defence', 114, [60, 120, 200], '士兵基础物防+{0}%'], ['不信鬼话', 'magic', 113, [60, 120, 200], '士兵基础魔防+{0}%'],
    ['背靠背', 'helmet', 115, [50, 100], '士兵基础双防+{0}%'], ['喊出名字再打', 'rage', 119, [5, 10, 15], '士兵伤害+{0}%'], ['叫醒服务', 'speed', 117, [2, 4, 7], '士兵每秒回复+{0}'],
  ]],
  ['统领', [['先来两个', 'soldiers', 125, [1, 2], '英雄出场时每种士兵多{0}个'], ['多一排队伍', 'leader', 120, [1, 2], '英雄可带士兵+{0}']]],
  ['英雄', [
    ['早饭吃好', 'health', 122, [60, 150, 280, 450], '英雄生命+{0}'], ['热身', 'sharpness', 121, [5, 12, 22, 35], '英雄攻击+{0}'], ['护膝', 'gears', 123, [2, 5, 9], '英雄物防+{0}'], ['静心咒', 'wisdom', 124, [2, 5, 9], '英雄魔防+{0}'],
    ['换双好鞋', 'wood', 128, [4, 8, 12], '英雄移速+{0}%'], ['左右开弓', 'critical', 129, [4, 8, 12], '英雄攻速+{0}%'], ['嚼薄荷', 'hospital', 127, [3, 7, 12], '英雄每秒回复+{0}'], ['攻守一本通', 'study', 126, [3, 7, 12], '英雄攻击与双防+{0}'],
    ['墨水护符', 'star', 135, [4, 9, 15], '英雄攻击与魔力+{0}'], ['再来一局', 'range', 130, [5, 10, 15], '英雄倒下时{0}%几率立刻站起'],
  ]],
];

const Science = [];
branches.forEach(([, techs], branch) => techs.forEach(([Name, Icon, Effecttype, values, Desc], depth) => {
  const Id = 1001 + 100 * branch + depth;
  Science.push({ Id, Unlock: depth ? String(Id - 1) : '0', Type: branch + 1, Place: depth + 1, Icon, Name, Lvupconsume: values.map((_, level) => 1 + Math.floor(depth / 2) + level).join(':'), Effecttype, Value: values.join(':'), Desc });
}));

export default { Science };
