/*
 * Sorts a unit's skills by kind and runs them from its tick. Use picks the best level of a group
 * and files its row under active slots, passives or continuous skills. OnUpdate then casts active
 * skills, renews passive buffs and triggers the continuous ones about once a second. A cast takes
 * two stages: CastWhenReady stores the choice in magicIndex, magicPos and magicTarget and starts
 * the animation, and DoMagic later reads those fields to carry it out.
 */
#include "battle/maze/skills/KnownSkills.h"

#include "battle/maze/field/MiGongManager.h"
#include "battle/maze/skills/Shots.h"
#include "battle/maze/skills/SkillArea.h"
#include "battle/maze/units/HeroUnitC.h"
#include "config/client/ConfigManager.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"

using RQFramework::ConfigManager;

namespace maze {

namespace {
// The values must match the UseKind column of the skill rows, so passive is 2 and continuous 3;
// Use ignores a row of any other kind.
enum UseKind { active = 1, passive, continuous };
}

// ---- What he knows

void KnownSkills::InitCreatureSkill(const std::string& skills) {
    mySkillDict.Clear();
    skill.fill(nullptr);
    skillCdList.fill(0);
    beidongSkillDict_.Clear();
    chixuSkillDict_.Clear();
    beidongSkillCdList_.Clear();
    if (skills.empty()) return;
    for (const int id : engine::ParseInts(skills, '|')) {
        const config::Skills* const row = ConfigManager::Instance().GetSkill(id);
        if (row && row->Level > 0) mySkillDict[row->skillid].push_back(row->Level);
    }
    // Filing waits until all levels are gathered, so a group listed with levels 1 and 3 is filed
    // once, with the row of level 3.
    for (const auto& [group, levels] : mySkillDict) Use(group);
    // Once more, as some make others stronger.
    for (const auto& [group, row] : beidongSkillDict_) unit_.buffManager.SetBuff(*row, false);
    HandOver();
}

// Learning a level below the one he has is recorded but changes no row, because Use takes the
// highest: with 3 known, adding 2 still files 3.
void KnownSkills::AddOrUpdatePlayerSkill(int group, int level) {
    std::vector<int>& levels = mySkillDict[group];
    if (std::find(levels.begin(), levels.end(), level) == levels.end()) levels.push_back(level);
    Use(group);
    HandOver();
}

// The group must already be in mySkillDict with at least one level, as both the lookup and the
// maximum are dereferenced unchecked.
void KnownSkills::Use(int group) {
    const std::vector<int>& levels = *mySkillDict.Find(group);
    const int best = *std::max_element(levels.begin(), levels.end());
    const config::Skills* const row = ConfigManager::Instance().GetSkillsByGroupIdAndLv(group, best);
    if (!row) return engine::log::Error("技能id {} 配置不存在", group);
    switch (row->UseKind) {
        case active: {
            // Slots fill from the front, so a known group is met before the first empty place and
            // is upgraded where it stands, keeping the cooldown still running there. With all ten
            // slots held by other groups, the new skill stays in mySkillDict but gets no slot.
            const auto place = std::find_if(skill.begin(), skill.end(), [group](const config::Skills* known) {
                return !known || known->skillid == group;
            });
            if (place != skill.end()) *place = row;
            return;
        }
        case passive:
            Lend(*row);
            return;
        case continuous:
            chixuSkillDict_[group] = row;
            return;
        default:
            return;
    }
}

void KnownSkills::Lend(const config::Skills& row) {
    const config::Skills*& known = beidongSkillDict_[row.skillid];
    // The old level's buff has to go before its row is overwritten, or both levels would count.
    // Lending the same row again skips this and just sets the buff anew.
    if (known && known != &row) unit_.buffManager.SetBuff(*known, true);
    known = &row;
    beidongSkillCdList_[row.skillid] = static_cast<float>(row.Cooldown);
    unit_.buffManager.SetBuff(row, false);
}

// Only the group is checked here. The level that Lend replaced doesn't come back; the group simply
// leaves the passives.
void KnownSkills::TakeBack(const config::Skills& row) {
    if (!HasPassive(row.skillid)) return;
    unit_.buffManager.SetBuff(row, true);
    beidongSkillDict_.Remove(row.skillid);
    beidongSkillCdList_.Remove(row.skillid);
}

void KnownSkills::HandOver() {
    // Checking Hero() first is what makes the static_cast below valid.
    if (unit_.team != BattleTeam::BlueTeam || unit_.CopyUnitId != 0 || !unit_.Hero()) return;
    static_cast<HeroUnitC&>(unit_).fightHeroData->lessons.TakeOver(mySkillDict);
}

// ---- A tick

void KnownSkills::OnUpdate(float seconds) {
    if (unit_.Dead()) return;
    // Casting comes before the countdown at the end, so a skill whose cooldown runs out in this
    // tick is cast in the next one at the earliest.
    if ((pause_ -= seconds) <= 0) CastWhenReady();
    for (const auto& [group, row] : beidongSkillDict_) {
        float& left = beidongSkillCdList_[group];
        // A passive with a Cooldown below 1 is set once when it is filed and never renewed here.
        if (row->Cooldown < 1 || left > 0) continue;
        left = static_cast<float>(row->Cooldown);
        unit_.buffManager.SetBuff(*row, false);
    }
    // The surplus is dropped, not carried over: with ticks of 0.3 seconds this fires on every
    // fourth tick, after 1.2 seconds.
    if ((timeIndex_ += seconds) >= 1) {
        timeIndex_ = 0;
        Continue();
    }
    for (float& left : skillCdList) left = std::max(left - seconds, 0.0f);
    for (auto& [group, left] : beidongSkillCdList_) left = std::max(left - seconds, 0.0f);
}

// The first skill that is ready; it has to find somebody before a later one gets its turn.
bool KnownSkills::ChooseCast() {
    for (size_t slot = 0; slot < kSlots; ++slot) {
        if (!skill[slot] || skillCdList[slot] > 0) continue;
        magicIndex = static_cast<int>(slot);
        magicPos = unit_.position;
        magicTarget = nullptr;
        // ImpactType 0 needs no target, so it keeps his own position and an empty magicTarget.
        return skill[slot]->ImpactType == 0 || Aim(*skill[slot]);
    }
    return false;
}

bool KnownSkills::Aim(const config::Skills& cast, float farther) {
    constexpr float everywhere = 20000;
    // The extra reach counts only for a limited range: Range 6 with 2 farther gives 8, while Range
    // 0 stays at 20000.
    const float range = cast.Range > 0 ? static_cast<float>(cast.Range) + farther : everywhere;
    // Whose mind is turned strikes his own side, but not himself.
    magicTarget = unit_.battle.grid.Nearest(unit_.statusC.FightsFor(), unit_.position, range,
                                            [this](const UnitC& foe) { return !foe.Dead() && &foe != &unit_; });
    magicPos = magicTarget ? magicTarget->position : unit_.position;
    return bool(magicTarget);
}

bool KnownSkills::AimAnew(const config::Skills& cast) {
    // Whom he began to strike doesn't escape by a step back.
    constexpr float step = 2;
    // The order matters: a silenced unit doesn't aim at all, and OnlyHelps is asked last, for a
    // skill that may go ahead without a foe. Aim has by then set magicPos to his own position.
    return unit_.statusC.CheckCanUseMagic() && (cast.ImpactType == 0 || Aim(cast, step) || OnlyHelps(cast));
}

void KnownSkills::CastWhenReady() {
    if (unit_.unitState == UnitState::SkillAttack || unit_.statusC.freeze || !unit_.statusC.CheckCanUseMagic()) return;
    if (const auto* hero = unit_.Hero() ? static_cast<HeroUnitC*>(&unit_) : nullptr;
        hero && (hero->isDragPro || hero->isInGather || hero->isInMoveFast))
        return;
    if (!ChooseCast()) return;
    const auto slot = static_cast<size_t>(magicIndex);
    unit_.statusC.DoSkillAni([this, slot] {
        // It stays ready, but he doesn't wave his hands at each of those whom others fell first.
        constexpr float moment = 2;
        // The cooldown is charged here, not when the skill was chosen. If nobody is in reach, the
        // skill stays ready and all slots wait 2 seconds instead.
        const bool reaches = AimAnew(*skill[slot]);
        // Who was silenced meanwhile has spent it.
        if (reaches || !unit_.statusC.CheckCanUseMagic())
            skillCdList[slot] = Cooldown(*skill[slot]);
        else
            pause_ = moment;
        return reaches;
    });
}

float KnownSkills::Cooldown(const config::Skills& cast) const {
    const StatusC& status = unit_.statusC;
    const BaseSkillAttribute& craft = status.baseSkillAttr;
    if (status.shuaixin > 0 && unit_.battle.dice.Int(0, 100) < status.shuaixin) return 0;
    if (craft.mofachilun > 0 || craft.zhihuiyu >= 1) {
        // Whole numbers throughout, with a floor of 3 before the percentage: Cooldown 10, zhihuiyu
        // 2 and mofachilun 25 give 8 * 75 / 100 = 6, but Cooldown 5 gives 3 * 75 / 100 = 2. The
        // reductions further down don't apply in this case.
        const int left = cast.Cooldown - craft.zhihuiyu;
        return static_cast<float>((left < 4 ? 3 : left) * (100 - craft.mofachilun) / 100);
    }
    const auto full = static_cast<float>(cast.Cooldown);
    // allMainSkillCdPercent is a fraction: 20 seconds less 2 and less 0.1 * 20 leaves 16.
    return full - craft.allMainSkillCd - craft.allMainSkillCdPercent * full;
}

// ---- Casts

void KnownSkills::DoMagic(float delay) {
    // A choice must have been made: at() throws for the initial -1. The reference is to the row,
    // not the slot, so a delayed cast keeps its level even if the slot is upgraded meanwhile.
    const config::Skills& cast = *skill.at(static_cast<size_t>(magicIndex));
    if (delay <= 0) return MagicSkill(cast);
    unit_.battle.timers.After(delay, &unit_, [this, &cast] {
        if (!unit_.Dead() && AimAnew(cast)) MagicSkill(cast);
    });
}

void KnownSkills::MagicSkill(const config::Skills& cast) {
    Unfold(cast, unit_.statusC, magicPos, magicTarget.Get());
    unit_.buffManager.SetBuff(cast, false);
    // Any skill counts as one cast, also one without buffs of its own.
    unit_.buffManager.ApplyHitOrAtkBuff(BuffTriggerType::SkillAtk, cast.skillid);
}

// ---- Once a second

void KnownSkills::Glow(const std::string& art) {
    Ref<FieldObject>& glow = guangVfxDict_[art];
    // One glow per art is enough; a new one is made only when the last is gone.
    if (glow) return;
    glow = &unit_.battle.Add<FieldObject>(art, unit_.position);
    glow->carrier = &unit_;
}

void KnownSkills::Continue() {
    for (const auto& [group, row] : chixuSkillDict_) {
        const std::string& icon = row->Icon;
        const bool burns = icon == "Shenfa" || icon == "Huoyanfengbao" || icon == "Zhiliaozhihuan";
        if (burns || icon == "Guwu") {
            if (burns) Glow("GH" + icon);
            auto& effect = unit_.battle.Add<SkillArea>(icon, unit_.position);
            // The burning ones move along with him, while Guwu stays where it was laid.
            if (burns) effect.carrier = &unit_;
            effect.isShenFa = icon == "Shenfa";
            effect.SetBuffData(*row, unit_.statusC, 1, false, false);
        } else if (icon == "Ziyushu") {
            constexpr float tenth = 0.1f;
            // SkillBase counts in tenths: 30 with a bonus of 0.5 heals 30 * 0.1 * 1.5 = 4.5
            // percent.
            const float more = unit_.buffManager.GetSkillToBuffAdd(group);
            unit_.statusC.HealPercent(static_cast<float>(row->SkillBase) * tenth * (1 + more));
        } else if (icon == "Daxingdanwei") {
            // Trees give way to him (AreaView).
            unit_.statusC.daxingdanwei = true;
        }
    }
}

}  // namespace maze
