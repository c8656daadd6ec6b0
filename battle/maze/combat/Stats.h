// The numbers of a fighter: what he is worth in a fight, and what his gear, skills and buffs do to the blows he deals
// and takes.
#pragma once

#include <array>
#include <string>
#include <utility>

#include "battle/common/InOrder.h"
#include "battle/maze/Kinds.h"
#include "config/rows/Heroes.h"
#include "config/rows/MazeBattle.h"

namespace maze {

using ::battle::InOrder;

struct BaseHData {
    float Atk = 0, Ap = 0;
    int Def = 0, ApDef = 0, Hp = 0, Dex = 0;
    float Move = 0, AtkRange = 0;
    float AtkCd = 0;     // seconds between attacks
    int AtkSpeed_P = 0;  // percent faster

    // No rule reads these yet.
    int Leader = 0, Hp_P = 0, Atk_P = 0, Range_P = 0, Move_P = 0;
    float WarnRange = 0;

    BaseHData& operator+=(const BaseHData& more);
};

// An extra blow of normal attacks, by an element.
struct effectBuff {
    int skillBase = 0, skillFactor = 0;
    Elementala magicSys = Elementala::Normal;
    int hitPercent = 0, buffId = 0, dur = 0, buffBase1 = 0, buffBase2 = 0;
};

// A status that normal attacks may leave on whom they hit.
struct BuffInfo {
    int buffid = 0, buffDuration = 0, buffPercent = 0, buffValue = 0, buffValue2 = 0;
};

// What each level adds; no rule reads it yet.
struct LvUpData {
    int upLeader = 0, upHp = 0, upAtk = 0, upDef = 0, upAp = 0, upMp = 0;
};

// What gear, buffs and technologies change beside the stats. Whole percent unless it says otherwise.
struct BaseSkillAttribute {
    // Dealing blows
    int critAtkPercent = 10, critAtkHurt = 150;  // of blows and of magic alike
    int damageUp = 0, zhenshang = 0;
    float jianTowerDamagePer = 0;
    int jianTowerDamageVal = 0;
    int chuanTou = 0, chuanTouVal = 0, mochuan = 0, mochuanVal = 0, mingzhong = 0;
    float atkDamagejianshaoPer = 0, apDamagejianshaoPer = 0, atkDamageAddPer = 0, apDamageAddPer = 0;
    float normalAtkWithLoseHpPerHurt = 0;
    float compareSpeedMoreDamage = 0;                                         // part of the damage
    InOrder<int, float> extraDamageToWithBuffDic, addToJobDamagePercentDict;  // parts of the damage
    InOrder<int, int> addToJobDamageDict;
    const config::Buff* shieldToNormalAtkWithAOE = nullptr;

    // Taking them
    int wukang = 0, dodge = 0, renxing = 0;
    float techAddDefPer = 0;  // of his own armour
    int fanshang = 0, fanshangVal = 0;
    float fanshangHp = 0;                   // percent of his life
    std::pair<int, std::string> gailvMiss;  // chance, and the effect that shows it
    float atkHitjianshaoPer = 0, apHitjianshaoPer = 0, atkFarHitjianshaoPer = 0, apFarHitjianshaoPer = 0;
    float atkHitAddPer = 0, apHitAddPer = 0;
    bool isMissDamageByBrokenMirror = false;
    const config::Buff* fanDanMDamageByMagicDamage = nullptr;
    const config::Buff* brokenShieldDefDamage = nullptr;
    const config::Buff* shieldToAddDef = nullptr;  // the status itself gives and takes the armour
    const config::Buff* shieldToChiXuAddHp = nullptr;
    // Attacker's id and skill, and the chance that it fells him at once.
    InOrder<std::pair<int, int>, float> beSkillMiaoshaPercent;

    // Life
    int xixue = 0, fashuxixue = 0, hpRecover = 0;
    float healAndHuDunUpPercent = 0;  // part of one
    float techAddHpPer = 0;
    int chongshengNew = 0;

    int stopSelfMove = 0;

    // Skills
    float allMainSkillCd = 0, allMainSkillCdPercent = 0;
    // By the skill at its level, or by its first level at any.
    struct Repeat {
        float times = 0, percent = 0;  // more casts, and how much of the damage they do
    };
    InOrder<int, Repeat> repeatSkill;
    const Repeat* Repeats(const config::Skills& skill) const {
        const Repeat* const own = repeatSkill.Find(skill.ID);
        return own ? own : repeatSkill.Find(skill.skillid);
    }
    InOrder<int, float> skillAoeRangeAddDict;  // group, part of the radius
    InOrder<int, float> soldierTempAddPropDict, tempAddOnePropDict;
    InOrder<std::array<int, 3>, int> callUnitsDict;  // buff, hero and soldier: how many were called

    // Loot
    int killTagetToAddMineral = 0;
    const config::Buff* damageTargetToGetMineral = nullptr;

    // Rules read these, but nothing sets them yet.
    int huixinPercent = 0, huixinHurt = 0, feifanyiji = 0, gongchengshu = 0, yongzhe = 0, chuanci = 0;
    int xianfachaodu = 0, diejiagongji = 0, hundunmofa = 0, ciYuanBo = 0;
    float linghundaji = 0;
    int linghundajiP = 0;
    // Shoots from five heads at once, or at so many enemies: percent of the damage that each shot has.
    int wutoulongAtk = 0, fenlie = 0, fenlieCount = 0;
    int nvlei = 0;  // chance that his sparks paralyse
    effectBuff shuangxiu, leiming, bingjingji, huoqiugongji, longji;
    int gedang = 0, longjiashu = 0, yuzhiweilai = 0;
    float fashibihu = 0, upApFactor = 0;  // parts of one
    int gongsutisheng = 0;
    int magicAddTime = 0, shengqianghua = 0, dafashi = 0, mofachilun = 0, zhihuiyu = 0;

    // No rule reads these yet.
    int magicDamageUp = 0, aoeAtkPercent = 0;
    int tianshizhili = 0, xunbaozhe = 0, caifushu = 0, jingjixue = 0, maoxianjia = 0, feixingmofa = 0;
    int shouzuzhihun = 0, zhaohuanzhili = 0, zhaohuandashi = 0, zhaohuanmiwen = 0, zhaohuanqiyue = 0, buchaqian = 0;
    int qibingchangqiang = 0, jinjiwwenshu = 0, xueguo = 0, duilijingjie = 0, gulonghun = 0, xinzhijicheng = 0;
    int ziranwuyu = 0, chuangyuezhe = 0, mofajiazu = 0, shenggongji = 0, shoumingkongzhi = 0, heizhishu = 0;
    int heixuquId = 0, chongsheng = 0, nueduoshu = 0, wujuqiangzhe = 0, sishenliandao = 0, zhuwang = 0, nvwang = 0;
    int shengzhehuigui = 0, tiancishenbing = 0;
    float mofajin = 0, gesongzhe = 0, jijiushu = 0;
    std::array<int, 2> jingshenli{};
};

// What a hero's gear gives to his troops, and troops to each other. Percent. Gear sets some of it on its wearer, but
// nothing hands that over yet: what rules read of a soldier is never set.
struct TroopAddAttribute {
    int hpRecover = 0;
    int troopIdAdd = 0, campAdd = 0, qiDaoAdd = 0, nearHpAdd = 0, farAtkUp = 0;
    int farDamageDown = 0, nearDamageDown = 0, magicDamageDown = 0, moji = 0;
    int renzujiahuP = 0, renzujiahu = 0, bingxuejiahu = 0, shouzujiahu = 0, senlinjiahu = 0;
    int tuanzhanlaojiang = 0, jianshefanghu = 0, jingyingzhanshu = 0, emobudui = 0;

    // No rule reads these yet.
    int allHpUp = 0, allAtkUp = 0, allDefUp = 0;
    int atkAdd = 0, moveAdd = 0, rangeAdd = 0, wanglingjiahu = 0, diyujiahu = 0, kezhijingying = 0;
    InOrder<int, int> troopIdDict;

    int GetAddPower() const { return troopIdAdd + campAdd + qiDaoAdd + tuanzhanlaojiang + jingyingzhanshu; }
};

}  // namespace maze
