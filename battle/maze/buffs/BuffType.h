// Every kind of buff, by its number in the tables. Those up to 31 last for seconds on a fighter's status; all others
// are the work of BuffManager.
#pragma once

namespace maze {

// clang-format off
enum class BuffType {
    // Numbers start at 1, and a member without a written number is one more than the member before
    // it. A new kind put in the middle would move those behind it, as far as the next written
    // number, and the rows in the tables would then mean another kind. AddDefToShield = 84 and
    // ExtraOnceDamage = 132 are written out because 80 to 83 and 131 have no member.
    BuffUpLevel = 1, BuffWuDi, BuffStun, BuffAddAtkDef, BuffSilence, BuffUpDef, BuffDownMove, BuffUpAp, BuffPoison,
    // Counting on, BuffUpMove is 10, BuffHuDun 31 and AddHp 32, so the border between the two
    // sorts lies between those last two. A kind added on the wrong side of it would be counted to
    // the other sort.
    BuffUpMove, BuffUpAtk, BuffDownAtkRange, BuffUpHeroApAtk, BuffDownAtk, BuffChanrao, BuffDownDef, BuffUpKuangRe,
    // Further down, AddAllNearAtk, AddAllCavalryAtk and AddAllArcherAtk (150 to 152) must stay
    // neighbours in this order, since BuffWork works out the career from the distance to the first
    // of them.
    BuffKongJu, BuffMeiHuo, BuffBianShen, BuffBianYang, BuffFuhuo, BuffMaBi, BuffUpJiXianGongSu, BuffUpHpAtk,
    BuffDownAtkCd, BuffDownAtkPer, BuffBig, BuffXinLinZhiHuo, BuffHeartControl, BuffHuDun, AddHp, AddAtk, AddAp,
    AddAtkAndAp, AddDef, AddMDef, AddDefAndMDef, AddDex, AddAtkRange, AddHpPercent, AddAtkPercent, AddApPercent,
    AddAtkAndApPercent, AddDefPercent, AddMDefPercent, AddDefAndMDefPercent, AddDexPercent, AddMoveSpeedPercent,
    AddAtkSpeedPercent, AddCritPercent, AddCritHurtPercent, MinusHp, MinusAtk, MinusAp, MinusAtkAndAp, MinusDef,
    MinusMDef, MinusDefAndMDef, MinusAtkRange, MinusHpPercent, MinusAtkPercent, MinusApPercent, MinusAtkAndApPercent,
    MinusDefPercent, MinusMDefPercent, MinusDefAndMDefPercent, MinusMoveSpeedPercent, MinusAtkSpeedPercent,
    MinusCritPercent, MinusCritHurtPercent, IgnoreDef, IgnoreMDef, IgnoreDefAndMDef, IgnoreDefPercent,
    IgnoreMDefPercent, IgnoreDefAndMDefPercent, AddCurHpByAtk, AddCurHpByAp, AddDefToShield = 84, AddMDefToShield,
    AddDefAndMDefToShield, MinusAtkHitPercent, MinusApHitPercent, MinusHitPercent, MinusAtkDamagePercent,
    MinusApDamagePercent, MinusDamagePercent, AoeDamageByAtk, AoeDamageByAp, AoeDamageByMyHp, AoeDamageByEnemyHp,
    AoeDamageByAtkAndTargetDie, AoeDamageByApAndTargetDie, AoeDamageByMyHpAndTargetDie,
    AoeDamageByEnemyHpAndTargetDie, ChiXuDamageByAtk, ChiXuDamageByAp, FanDanDamageByHurt, FanDanDamageByMyHp,
    FanDanDamage, KillAddAtk, KillAddAp, MinusSkillCD, AddSkillRange, SkillAddBuffPercent, AtkMorePercent,
    BuffAddBuffPercent, AddHpByHurtPercent, StunNew, WuDiOnceByLowerHp, UpHpAddSpeed, PhysicalXiXue, MagicXiXue,
    PhysicalAndMagicXiXue, MissTargetDamage, NormalAtkWithLoseHpPerHurt, HuDunHpToCurHp, AddAtkHitPercent,
    AddApHitPercent, AddHitPercent, MissDamage, AddAtkDamagePercent, AddApDamagePercent, AddDamagePercent,
    MissDamage1, ExtraOnceDamage = 132, ResetCurSkillCd, AddAtkToShield, AddApToShield, AddHpByLoseHpPercent,
    AddCurHpPercentToShield, CostSelfCurHpToOtherHeroHp, SneerNearEnemy, MinusAllSkillCd, ChiXuDamage, RepeatSkill,
    ChiXuAddHpByAtk, ChiXuAddHpByAp, SkillMiaoSha, JuRen, MirrorHero, Relive, ResetAllSkillCd, AddAllNearAtk,
    AddAllCavalryAtk, AddAllArcherAtk, AddDefByLv, AddAtkByLv, BrokenShieldDamage, CompareMoveSpeedExtraDamage,
    AddShieldByHp, AddAllShieldAndHp, KillTagetToAddMineral, KillAddHpMax, KillAddCurHp, SkillAddApPercent,
    ExtraDamageToWithBuff, DelayExtraDamage, NormalAtkAddAtkSpeed, MissDamageByBrokenMirror,
    FanDanMDamageByMagicDamage, DamageByTargetAp, PerMSkillAddFriendHp, ShieldToAddDef, ShieldToChiXuAddHp,
    ShieldToNormalAtkWithAOE, RandomRemoveOneDebuff, StopTargetMove, UpSelfAllHealAndHuDun, AOEOnGroundBuff,
    MinusFarHitPercent, MinusSkillCDByKillBuffTarget, CallUnitByKillTarget, CallUnitByTriggerMainSkill,
    CallUnitWithSkill, UpCallUnitProp, ContactCallUnitMax, AddToJobDamagePercent, DamageTargetToGetMineral,
    AtkAddRandomHeroCurHpByAp, AtkAddRandomFriendCurHpByAp, AtkAddRandomFriendApPercent,
    AtkAddRandomSoldierAtkPercent, AtkAddRandomSoldierDefPercent, MinusFarAtkHitPercent, MinusFarApHitPercent,
    HitChangeWarnRange, KillAddDef, AtkAddSelfCurHpByHpMax, HitAddRamdomSelfDefPercent, DamageTargetIfDoubleWithBuff,
    FanTanRangeDamage,
};
// clang-format on

enum class BuffTargetType { Self = 1, AllFriend, SelfAndSelfSoldier, SelfAndAllSoldier, AllMyHero, Enermy, AOEEnermy };
// None is 0 here, while the targets above start at 1, so a zero names a trigger but no target. The
// others follow by position: NormalAtk is 1, AtOnce 4 and NearDie 8. A new trigger belongs at the
// end, or those behind it change their numbers.
enum class BuffTriggerType { None, NormalAtk, SkillAtk, Hit, AtOnce, Die, NormalAtkHit, SkillHit, NearDie };

}  // namespace maze
