// Equipment by name: nine materials, three classes, four slots; each piece comes in four qualities. Whoever wants one in
// a reward asks equipment(step, class, slot, quality) for its number.
export const slots = { necklace: 2, weapon: 3, clothes: 4, shoes: 5 };
export const classes = { armour: 1, leather: 2, cloth: 3 };

// From which account level a material drops, its word in pictures' names, and the colour that it gives them.
export const materials = [
  { level: 1, name: '纸', art: 'Paper', tint: '#fff3d2' }, { level: 10, name: '木', art: 'Wood', tint: '#dca56c' }, { level: 20, name: '陶', art: 'Clay', tint: '#e08a62' },
  { level: 30, name: '铜', art: 'Copper', tint: '#f0a85a' }, { level: 40, name: '锡', art: 'Tin', tint: '#b4c6da' }, { level: 50, name: '银', art: 'Silver', tint: '#f2f7ff' },
  { level: 60, name: '琉璃', art: 'Glass', tint: '#8fe8e4' }, { level: 70, name: '金', art: 'Gold', tint: '#ffd94e' }, { level: 80, name: '星', art: 'Star', tint: '#bda2ff' },
];
export const equipment = (step, type, slot, quality) => 60000 + 1000 * step + 100 * type + 10 * slot + quality;

// A line a material: necklace, weapon, clothes and shoes, each with the shape that is drawn.
const pieces = {
  armour: `回形针坠:amulet 拆信刀:sword 纸箱甲:armour 纸船靴:boots
    纽扣坠:amulet 木尺剑:greatsword 桶板甲:armour 木屐靴:boots
    瓦片坠:amulet 碎瓷斧:axe 花盆甲:armour 茶杯靴:boots
    铜铃坠:bell 门环锤:hammer 顶针甲:armour 铜扣靴:boots
    哨子坠:amulet 锡兵剑:sword 罐头甲:armour 瓶盖靴:boots
    汤匙坠:amulet 银叉矛:trident 茶盘甲:armour 银匙靴:boots
    弹珠坠:amulet 玻璃剑:greatsword 窗花甲:armour 琉璃靴:boots
    怀表坠:amulet 座钟锤:hammer 画框甲:armour 金漆靴:boots
    星芒坠:amulet 流星剑:greatsword 夜空甲:armour 踏星靴:boots`,
  leather: `书签坠:ring 纸飞刀:knife 牛皮纸衣:tunic 信封鞋:shoes
    橡果坠:ring 弹弓弩:bow 树皮衣:tunic 软木鞋:shoes
    陶哨坠:ring 瓷片刀:knife 陶扣衣:tunic 泥点鞋:shoes
    铜钱坠:ring 发簧弓:bow 铜钉衣:tunic 铜铃鞋:shoes
    鱼钩坠:ring 锡箔刀:knife 锡扣衣:tunic 锡掌鞋:shoes
    银针坠:ring 琴弦弓:bow 银线衣:tunic 银边鞋:shoes
    露珠坠:ring 镜片刀:knife 琉璃衣:tunic 滑冰鞋:shoes
    金羽坠:ring 金弦弓:bow 金线衣:tunic 金铃鞋:shoes
    月牙坠:ring 彗尾弓:bow 披星衣:tunic 追月鞋:shoes`,
  cloth: `邮票坠:necklace 卷纸杖:wand 报纸袍:robe 纸拖鞋:shoes
    铅笔坠:necklace 火柴杖:staff 木珠袍:robe 木底鞋:shoes
    印章坠:necklace 烟斗杖:staff 陶纽袍:robe 泥偶鞋:shoes
    钥匙坠:necklace 烛台杖:staff 铜锁袍:robe 铜尖鞋:shoes
    齿轮坠:necklace 勺柄杖:mace 锡铃袍:robe 锡尖鞋:shoes
    音叉坠:necklace 指挥棒:wand 银丝袍:robe 银绣鞋:shoes
    棱镜坠:necklace 灯泡杖:staff 水晶袍:robe 水晶鞋:shoes
    金印坠:necklace 金笔杖:staff 金绣袍:robe 金尖鞋:shoes
    北斗坠:necklace 摘星杖:staff 银河袍:robe 云上鞋:shoes`,
};

// Every piece: { step, type, slot, name, shape, icon }.
export const gear = Object.entries(pieces).flatMap(([type, text]) => text.split('\n').flatMap((line, step) => line.trim().split(' ').map((piece, i) => {
  const [name, shape] = piece.split(':');
  return { step, type: classes[type], slot: i + 2, name, shape, icon: shape + materials[step].art };
})));

// What the same piece is called when it is worse or better made.
export const made = { 1: '旧', 2: '', 3: '精工', 4: '传家' };
