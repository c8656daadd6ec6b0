#include "battle/maze/units/SoldierUnitC.h"

#include <fmt/format.h>

#include "battle/maze/buildings/BuildC.h"
#include "battle/maze/buildings/BuildManager.h"
#include "battle/maze/field/MiGongManager.h"
#include "battle/maze/orders/Orders.h"
#include "battle/maze/units/HeroUnitC.h"
#include "config/client/ConfigManager.h"
#include "engine/base/Numbers.h"

using engine::RoundHalfEven;
using RQFramework::ConfigManager;
using RQFramework::SciAttType;

namespace maze {

SoldierUnitC::SoldierUnitC(MiGongManager& battle, int soldierId)
    : UnitC(battle, UnitType::FriendSoldier, soldierId),
      creatureDb_(ConfigManager::Instance().GetCreature(soldierId)) {}

void SoldierUnitC::SetHero(HeroUnitC& hero) {
    ownHeroUnit = hero;
    ownHeroUnitId = hero.UnitId;
}

void SoldierUnitC::SetInitProp() {
    modelScale = creatureDb_->Amplify2;
    FightBasePower = creatureDb_->Add;
    FightPower += creatureDb_->Add;

    BaseHData& base = statusC.baseHData;
    const FightHeroData* hero = battle.data.GetHeroData(ownHeroUnitId);
    base = Roster().stats;
    statusC.strikesWithMagic = RQFramework::PropUtil::StrikesWithMagic(*creatureDb_);
    if (hero) base.Dex = battle.spawnPlayerC.roster.Hero(hero->playerHeroData).full.Dex;
    if (buffDbID > 0 && ownHeroUnit && ownHeroUnit->statusC.strikesWithMagic) {
        // Whom a mage calls strikes as he does, and what strengthens soldiers' attack counts for that.
        statusC.strikesWithMagic = true;
        base.Ap = std::max(base.Ap, base.Atk);
    }
    if (callIndex < 0 && ownHeroUnit) {
        BaseHData share = ownHeroUnit->statusC.totalHData;
        share.Dex = 0;
        share.Move = share.AtkRange = share.AtkCd = 0;
        share.AtkSpeed_P = 0;
        AddGrowth(share, inheritPropPer * 100);
    }
    AttackRange = OriginAttackRange = base.AtkRange;
    WarnRange = static_cast<float>(creatureDb_->Warn) / 100;
    MoveSpeed = base.Move;
    SetNormalAttackCD(base.AtkCd);
    statusC.CalculateStatus();

    std::string skills = "0";
    for (const config::Skills* own : ConfigManager::Instance().GetTroopSkills(*creatureDb_))
        skills += fmt::format("|{}", own->ID);
    if (hero) {
        for (const int skill : hero->soldierLessons.skills) {
            if (skill > 0) skills += fmt::format("|{}", skill);
        }
    }
    knownSkills.InitCreatureSkill(skills);
    buffManager.SpawnSetBuffByOldMainBuff();
    battle.buildManager->CheckSceneBuildSkillsToStatusC(*this);
    battle.techEffects->SetUnitAllTechEff(*this);
    statusC.curHp = statusC.totalHData.Hp;
}

const SoldierRoster& SoldierUnitC::Roster() const {
    const FightHeroData* hero = battle.data.GetHeroData(ownHeroUnitId);
    return battle.spawnPlayerC.roster.Soldier(*creatureDb_, hero ? &hero->playerHeroData : nullptr);
}

// ---- How he grows

void SoldierUnitC::SetAttackKillNums(int kills) {
    kills_ = kills;
    const auto& levels = battle.spawnPlayerC.roster.KillLevels();
    int level = -1;
    for (const RosterStats::KillLevel& next : levels) {
        if (next.kills > kills) break;
        ++level;
    }
    if (level <= CurKillLv) return;
    const auto percent = [&](int of) { return of < 0 ? 0 : levels[static_cast<size_t>(of)].percent; };
    if (percent(level) <= 0) return;
    CurKillLv = level;
    AddGrowth(statusC.baseHData, percent(level) - percent(level - 1));
}

void SoldierUnitC::AddSoldierTaskProp(const config::Soldiers& task) {
    const BaseHData& troops = Roster().troops;
    const float part = task.Attup / 100;
    BaseHData& base = statusC.baseHData;
    base.Atk += part * troops.Atk;
    base.Ap += part * (statusC.strikesWithMagic ? std::max(troops.Atk, troops.Ap) : troops.Ap);
    base.Hp += RoundHalfEven(part * static_cast<float>(troops.Hp));
    base.Def += RoundHalfEven(part * static_cast<float>(troops.Def));
    base.ApDef += RoundHalfEven(part * static_cast<float>(troops.ApDef));
    buffManager.GrowAlong();
}

void SoldierUnitC::UpdateAtkAndHp(int hp, int atk, int defOrMDef) {
    statusC.baseHData += statusC.MoreAttack(static_cast<float>(atk));
    statusC.baseHData.Hp += hp;
    statusC.baseHData.Def += defOrMDef;
    statusC.baseHData.ApDef += defOrMDef;
    buffManager.GrowAlong();
}

void SoldierUnitC::PropUpByTime(float percent) {
    FightPower += std::max(1, RoundHalfEven(static_cast<float>(FightBasePower) * percent / 100));
    AddGrowth(statusC.baseHData, percent);
}

// ---- How he follows his hero

bool SoldierUnitC::SpecialAI(float seconds) {
    Recover(seconds, RoundHalfEven(battle.techs.maze[SciAttType::SoldierRecover]));
    if (IsInControl()) return true;

    HeroUnitC* hero = ownHeroUnit && !ownHeroUnit->Dead() ? ownHeroUnit.Get() : nullptr;
    if (hero) {
        // He stays with his hero, whatever he would rather fight; who was lost comes well back before he looks around.
        // When the hero only walks up to an enemy himself, the troop fights on: it may be in his way.
        const float away = DistanceTo(hero->position), leash = HeroUnitC::FollowRange();
        isLost_ = away > (isLost_ ? leash / 2 : leash);
        const bool travels = hero->unitState == UnitState::Move && !hero->AttackTarget && !hero->AttackBuild();
        // What can't be fought from so near his hero he would run up to and leave again, for ever. The last steps don't
        // count, as he seldom comes there straight from his hero.
        const auto inReach = [&](Vec2 at, float reach) { return (at - hero->position).Length() <= leash - 2 + reach; };
        const auto dropWhatIsTooFar = [&] {
            const BuildC* build = AttackBuild();
            if (AttackTarget ? !inReach(AttackTarget->position, AttackRange)
                             : build && !inReach(build->position, AttackRange + build->Radius))
                DropTargets();
        };
        dropWhatIsTooFar();
        if (isLost_ || travels) {
            DropTargets();
        } else if (!AttackTarget && !AttackBuild()) {
            // He sees less far than his hero, and fights beside him all the same.
            if (hero->AttackTarget && MayFight(*hero->AttackTarget))
                AttackTarget = hero->AttackTarget;
            else
                SetAttackBuild(hero->AttackBuild());
            dropWhatIsTooFar();
        }
        // Who has fallen behind doesn't queue behind the slower troops of others, or a fast hero would fight alone.
        navMeshAgent.alone = away > leash / 2 && !AttackTarget && !AttackBuild();
    }
    if (AttackTarget) return false;
    if (AttackBuild()) {
        MoveToAttackBuild();
        return true;
    }
    if (hero) Follow(*hero);
    return true;
}

void SoldierUnitC::Follow(const HeroUnitC& hero) {
    const Vec2 home = hero.FollowPoint(callIndex);
    if (hero.unitState == UnitState::Move) {
        // In step with him, and slow ones hurry, or a rider's troop would never be there when he fights.
        constexpr float ahead = 0.25f, hurry = 1.5f;
        const float pace = hero.navMeshAgent.speed, late = DistanceTo(home);
        MoveToPosition(home + hero.navMeshAgent.Velocity() * ahead,
                       std::min(pace + late, std::max(pace, MoveSpeed) * hurry));
    } else if (CameTo(home, callIndex < 0 ? HeroUnitC::kBeside : 0.12f)) {
        CheckFaceDirToPoint(position + Vec2{hero.facesRight ? 1.0f : -1.0f, 0});
        Rest();
    } else {
        MoveToPosition(home, std::max(MoveSpeed, hero.MoveSpeed));
    }
}

void SoldierUnitC::OnDie(const StatusC::Hit&) {
    PlayAnim(UnitState::Dead);
    auto& soldiers = battle.spawnPlayerC.GetSpawnUnit(team)->spawnSoldierObjDict;
    if (auto* own = soldiers.Find({ownHeroUnitId, UnitId})) std::erase(*own, this);
    if (buffDbID == 0) {
        // Also one without a place of his own beside the hero, or nobody could be called for him.
        battle.orders->SoldierDie(ownHeroUnitId, UnitId, statusC.baseSkillAttr.chongshengNew >= 1);
    } else if (ownHeroUnit) {
        // His hero may call another one.
        if (int* count = ownHeroUnit->statusC.baseSkillAttr.callUnitsDict.Find({buffDbID, ownHeroUnitId, UnitId}))
            *count = std::max(*count - 1, 0);
    }
}

void SoldierUnitC::OnLeave() {
    if (buffDbID != 0) return;  // a follower whom a skill called is no soldier of his
    if (HeroOptUIItem* slot = battle.orders->FindOptUIItem(ownHeroUnitId)) slot->SkillPercentFuHuo(statusC);
}

// Whom a skill called strikes with his share of the hero's strength.
float SoldierUnitC::AttackOnBuildings() const {
    return callIndex < 0 && buffDbID > 0 && ownHeroUnit ? ownHeroUnit->statusC.baseHData.Atk * inheritPropPer
                                                        : UnitC::AttackOnBuildings();
}

}  // namespace maze
