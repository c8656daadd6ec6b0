// What a hero is worth on the map: what he brings from outside, what technologies add, and his levels here.
#include <fmt/format.h>

#include "battle/maze/buildings/BuildManager.h"
#include "battle/maze/field/MiGongManager.h"
#include "battle/maze/orders/Orders.h"
#include "battle/maze/units/HeroUnitC.h"
#include "config/client/ConfigManager.h"
#include "engine/base/Numbers.h"

using engine::RoundHalfEven;
using RQFramework::ConfigManager;
using RQFramework::PropType;
using RQFramework::SciAttType;

namespace maze {

// Builds the hero's values in layers, and the order counts: SetBaseData assigns the base, then
// technologies and levels add to it. Called after them, it would wipe out what they gave.
void HeroUnitC::SetInitProp() {
    // Adding 0 experience brings the data of a hero without a level up to date before AddLevelProp
    // reads curHeroLv.
    if (fightHeroData->curHeroLv == 0) battle.data.UpdateFightHeroDataByAddExp(UnitId, 0);
    // The table holds whole numbers: distances and speed in hundredths, the pause between attacks
    // in tenths. A Range of 250 is 2.5 on the map, an AtkCd of 12 is 1.2 seconds.
    AttackRange = OriginAttackRange = static_cast<float>(careerDb->Range) / 100;
    WarnRange = static_cast<float>(careerDb->Warn) / 100;
    MoveSpeed = static_cast<float>(careerDb->Move) / 100;
    SetNormalAttackCD(static_cast<float>(careerDb->AtkCd) / 10);
    modelScale = careerDb->Amplify2;
    FightBasePower = careerDb->Add;
    FightPower += careerDb->Add;

    SetBaseData();
    EquipAddPower();
    AddTechProp();
    statusC.copyPercent = copyPercent;
    // A copy begins with all that his hero has gained over time; afterwards KeepCopiesAlike passes
    // on what is new.
    if (ownHeroUnit) statusC.growthHData = ownHeroUnit->statusC.growthHData;
    // One who has been here before is as strong as he was.
    AddLevelProp();

    InitSkills();
    if (CopyUnitId == 0) battle.buildManager->CheckSceneBuildSkillsToStatusC(*this);
    // What he can do was set twice; from here on each gift counts once, as with every level that he gains.
    battle.techEffects->SetUnitAllTechEff(*this);
    // Comes last, so that he starts with full health by the total that all the steps before have
    // led to.
    statusC.curHp = statusC.totalHData.Hp;
}

// The base comes from the roster without gear. What he wears is kept apart in myEquipAddDict,
// which EquipAddPower reads next.
void HeroUnitC::SetBaseData() {
    const config::Creature& row = *ConfigManager::Instance().GetCreature(UnitId);
    const HeroRoster& roster = battle.spawnPlayerC.roster.Hero(fightHeroData->playerHeroData);
    statusC.rosterHData = roster.full;
    // Both start out the same, but only baseHData changes from here on. rosterStart stays as the
    // measure from which AddLevelProp reckons each level.
    statusC.rosterStart = statusC.baseHData = roster.bare;
    statusC.baseHData.AtkRange = 2;
    statusC.baseHData.AtkCd = static_cast<float>(row.AtkCd) / 10;
    statusC.baseHData.Move = static_cast<float>(row.Move) / 100;
    statusC.myEquipAddDict = roster.gear;
    statusC.strikesWithMagic = RQFramework::PropUtil::StrikesWithMagic(row);
}

// Everything here is added to what is there already, so a second call for the same hero would
// count his gear twice.
void HeroUnitC::EquipAddPower() {
    // Those that are shown in per mille count whole percent here.
    const auto gear = [this](PropType type) { return RoundHalfEven((*statusC.myEquipAddDict)[type]); };
    // A DamageUp of 120 in the gear thus counts as 12.
    const auto perMille = [this](PropType type) { return RoundHalfEven((*statusC.myEquipAddDict)[type] / 10); };
    BaseSkillAttribute& own = statusC.baseSkillAttr;
    own.damageUp += perMille(PropType::DamageUp);
    own.wukang += perMille(PropType::WuKang);
    own.magicDamageUp += perMille(PropType::MagicDamageUp);
    own.critAtkPercent += perMille(PropType::CritAtkP);
    own.critAtkHurt += perMille(PropType::CirtHurt);
    own.mochuan += gear(PropType::MoChuang);
    // The cap of 80 is on the sum, not on the gear: 70 with 25 more gives 80.
    own.renxing = std::min(own.renxing + gear(PropType::RenXing), 80);
    own.xixue += gear(PropType::HeroWuliXixue);
    own.fashuxixue += gear(PropType::HeroWuliXixue);
    own.chuanTou += gear(PropType::ChuanTou);
    own.dodge += perMille(PropType::Dodge);
    own.mingzhong += perMille(PropType::MingZhong);
    own.fanshang += gear(PropType::Fanshang);
    own.zhenshang += gear(PropType::ZhenShang);
    own.hpRecover += gear(PropType::HeroHpRecover);
    // These are not for himself; they are kept for the troops he leads.
    TroopAddAttribute& troops = statusC.leaderAddTroopAttri;
    troops.allAtkUp += gear(PropType::TroopsAtk);
    troops.allDefUp += gear(PropType::TroopsDef);
    troops.allHpUp += gear(PropType::TroopsHp);
    troops.hpRecover += gear(PropType::TroopHpRecover);
}

// Most technologies add fixed amounts to the base, so they have to come after SetBaseData. The
// last two are shares and change the speed and the pause that SetInitProp has just read from the
// table.
void HeroUnitC::AddTechProp() {
    const auto tech = [this](SciAttType type) { return battle.techs.maze[type]; };
    BaseHData& base = statusC.baseHData;
    base.Hp += RoundHalfEven(tech(SciAttType::HeroHp));
    base += statusC.MoreAttack(tech(SciAttType::HeroAtk) + tech(SciAttType::HeroAtkAndDefs));
    base.Atk += tech(SciAttType::HeroAtkAndMDef);
    base.Ap += tech(SciAttType::HeroAtkAndMDef);
    // Both parts are summed before rounding: 1.4 and 1.4 give 3, where rounding each alone would
    // give 2.
    base.Def += RoundHalfEven(tech(SciAttType::HeroDef) + tech(SciAttType::HeroAtkAndDefs));
    base.ApDef += RoundHalfEven(tech(SciAttType::HeroMDef) + tech(SciAttType::HeroAtkAndDefs));
    MoveSpeed *= 1 + tech(SciAttType::HeroMovePer);
    // A share of 0.2 shortens a pause of 1.5 seconds to 1.2.
    SetNormalAttackCD(NormalAttackCD() * (1 - tech(SciAttType::HeroAtkSpeedPer)));
}

// Each level adds more than the one before.
void HeroUnitC::AddLevelProp() {
    const BaseHData& start = statusC.rosterStart;
    BaseHData& base = statusC.baseHData;
    // grownTo_ remembers how far he has been raised, so calling this again adds only the missing
    // levels, and nothing if there are none.
    for (; grownTo_ < fightHeroData->curHeroLv; ++grownTo_) {
        // With a HeroUp of 0.1 and 100 Hp at the start, the step from 1 adds 10 and the step from
        // 2 adds 20. The parts are of rosterStart, so technologies and earlier levels are not
        // multiplied.
        const float grown = ConfigManager::Instance().FightBaseDic->HeroUp * static_cast<float>(grownTo_);
        const auto part = [grown](int of) { return RoundHalfEven(grown * static_cast<float>(of)); };
        base.Hp += part(start.Hp);
        // Atk and Ap keep their fractions, while the other three are rounded at each level.
        base.Atk += grown * start.Atk;
        base.Def += part(start.Def);
        base.Ap += grown * start.Ap;
        base.ApDef += part(start.ApDef);
    }
    buffManager.GrowAlong();
}

void HeroUnitC::ShowUpdateLv() {
    if (HeroOptUIItem* slot = battle.orders->FindOptUIItem(UnitId)) slot->RefreshUpdateLvTimes(1);
    battle.Happen({.kind = Happening::Kind::Effect, .text = "levelup", .at = position, .on = this});
    // The level is added before the healing, so that the share below is taken from the new
    // maximum.
    AddLevelProp();
    KeepCopiesAlike();
    // A dead hero and his copies still get the level, but it doesn't give him health.
    if (Dead()) return;
    const int most = statusC.totalHData.Hp;
    const float restored = ConfigManager::Instance().FightBaseDic->RestoreHp * static_cast<float>(most);
    // With a maximum of 200 and a RestoreHp of 0.3 he gets 60 back; from 150 he stops at 200.
    statusC.curHp = std::min(statusC.curHp + RoundHalfEven(restored), most);
}

// The percent is a whole number, as 2 for two percent. His power rises by at least 1: two percent
// of 20 is 0.4, which would round to nothing.
void HeroUnitC::PropUpByTime(float percent) {
    FightPower += std::max(1, RoundHalfEven(static_cast<float>(FightBasePower) * percent / 100));
    AddGrowth(statusC.baseHData, percent);
    KeepCopiesAlike();
}

// The growth is copied as a whole, not added, so repeating this does no harm. Levels go through
// each copy's own grownTo_.
void HeroUnitC::KeepCopiesAlike() {
    for (HeroUnitC* copy : GetOwnedCopyHeroList(0)) {
        copy->statusC.growthHData = statusC.growthHData;
        copy->AddLevelProp();
    }
}

// Collects the ids in the order talent, skills from outside, lessons. A copy gets no lessons and
// keeps only what works without being cast; an id without a row is dropped for him too.
void HeroUnitC::InitSkills() {
    const auto passive = [](int id) {
        constexpr int always = 2;
        const config::Skills* skill = ConfigManager::Instance().GetSkill(id);
        return skill && skill->UseKind == always;
    };
    // Copies don't cast.
    std::vector<int> skills{fightHeroData->talentSkillId};
    skills.insert(skills.end(), fightHeroData->outSideSkills.begin(), fightHeroData->outSideSkills.end());
    if (CopyUnitId == 0)
        std::ranges::copy(fightHeroData->lessons.skills, std::back_inserter(skills));
    else
        std::erase_if(skills, [&](int id) { return !passive(id); });
    // Ids of 0 or less stand for no skill and must not get into the joined text.
    std::erase_if(skills, [](int id) { return id <= 0; });
    // The skills are handed over as one text, such as "101|205".
    knownSkills.InitCreatureSkill(fmt::format("{}", fmt::join(skills, "|")));
}

}  // namespace maze
