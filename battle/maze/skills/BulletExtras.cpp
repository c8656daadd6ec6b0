// What a hit can bring with it: a status, a splash, a blow of an element, a jump to the next enemy.
#include "battle/maze/field/MiGongManager.h"
#include "battle/maze/skills/Shot.h"
#include "battle/maze/skills/Shots.h"
#include "battle/maze/units/UnitC.h"
#include "config/client/ConfigManager.h"
#include "engine/base/Numbers.h"

using engine::RoundHalfEven;

namespace maze {

namespace {

// One row per blow: the pointer to member picks its record in the attacker's baseSkillAttr, so
// ElementBlows handles them all in one loop. byAtk chooses between its two formulas for power.
struct ElementBlow {
    effectBuff BaseSkillAttribute::*record;
    const char* effect;
    float radius;  // 0 for the struck one alone
    bool byAtk;
};
constexpr ElementBlow blows[] = {{&BaseSkillAttribute::huoqiugongji, "explosion", 2, false},
                                 {&BaseSkillAttribute::longji, "fire", 3, false},
                                 {&BaseSkillAttribute::leiming, "lightning", 0, false},
                                 {&BaseSkillAttribute::shuangxiu, "slash", 0, true},
                                 {&BaseSkillAttribute::bingjingji, "ice", 0, false}};

}  // namespace

// The shooter is left out whatever his team. The unit just struck is not; callers that don't want
// it take it out themselves.
std::vector<UnitC*> Shot::EnemiesNear(Vec2 at, float radius) const {
    std::vector<UnitC*> near = battle.grid.Near(at, radius);
    std::erase_if(near,
                  [&](const UnitC* unit) { return unit->Dead() || unit->team == team || unit == atker_->UnitC_; });
    return near;
}

void Shot::Afflict(StatusC& target) {
    StatusC& atker = *atker_;
    engine::Dice& dice = battle.dice;
    for (const auto& [type, info] : atker.myBuffDict) {
        if (info.buffPercent < 1 || info.buffid == 0) continue;
        // For this buff, a shooter with a range above 5 uses buffValue as the chance: with
        // buffPercent 40 and buffValue 15 it is 15 in 100. A buffPercent below 1 still rules it
        // out beforehand.
        const bool farEntangle = type == int(BuffType::BuffChanrao) && atker.baseHData.AtkRange > 5;
        if (dice.Int(0, 100) < (farEntangle ? info.buffValue : info.buffPercent))
            target.ApplyBuff(&atker, info.buffid, static_cast<float>(info.buffDuration), info.buffValue,
                             info.buffValue2, 1);
    }
    // The second chance is drawn only if the first failed, so the buff is applied once at most.
    const auto reaps = [&](int chance) { return chance > 0 && dice.Int(0, 100) < chance; };
    if (reaps(atker.shougezhe) || reaps(atker.troopAddAttri.moji)) target.ApplyShouGeZheBuff(atker);
}

void Shot::HunDunGongJi(StatusC& target) {
    const int chance = atker_->baseSkillAttr.hundunmofa;
    // Half the chance counts, cut to a whole number: 25 gives 12, and 1 gives 0 and thus never
    // works.
    if (chance < 1 || battle.dice.Int(0, 100) >= chance / 2) return;
    constexpr int storm = 116, rain = 503;
    const auto& tables = RQFramework::ConfigManager::Instance();
    if (const config::Skills* skill = tables.GetSkill(battle.dice.Int(0, 2) == 1 ? rain : storm))
        Unfold(*skill, *atker_, target.owner.position, target.UnitC_);
}

void Shot::AOEDamage(UnitC& target) {
    const config::Buff* const splash = atker_->baseSkillAttr.shieldToNormalAtkWithAOE;
    if (!isRealNormalAtk_ || !splash || atker_->HuDunHp() < 1) return;
    // The circle lies around the shot, not the target. With Modulus2 at 30 and 200 damage the
    // amount is 60 for each enemy in it; the target is passed over, so the splash reaches only the
    // others.
    for (UnitC* const unit : EnemiesNear(position, splash->Modulus1)) {
        if (unit == &target) continue;
        unit->statusC.CalDamage(
            {.atker = atker_.Get(), .amount = RoundHalfEven(splash->Modulus2 * totalDamage_ / 100), .from = position},
            false);
    }
}

void Shot::ElementBlows(UnitC& target) {
    const BaseHData& stats = atker_->totalHData;
    for (const ElementBlow& blow : blows) {
        const effectBuff record = atker_->baseSkillAttr.*blow.record;
        if (record.skillBase < 1) continue;
        battle.Happen({.kind = Happening::Kind::Effect, .text = blow.effect, .at = target.position, .on = &target});
        // By Atk, 200 with a skillBase of 50 gives 300; by Ap, 100 with a skillFactor of 80 and a
        // skillBase of 40 gives 120. hurtFactor_ then scales it: at 0.8, 120 becomes 96.
        const float power = blow.byAtk ? stats.Atk * (record.skillBase + 100) / 100
                                       : stats.Ap * record.skillFactor / 100 + record.skillBase;
        const bool around = blow.radius > 0;
        const std::vector<UnitC*> struck = around ? EnemiesNear(target.position, blow.radius) : std::vector{&target};
        for (UnitC* const unit : struck) {
            unit->statusC.OnMagicDamage({.atker = atker_.Get(),
                                         .amount = RoundHalfEven(hurtFactor_ * power),
                                         .magicSys = record.magicSys,
                                         .from = position,
                                         .isAoe = around});
        }
        constexpr int enoughArmour = 100;
        // Only the struck one can be slowed, even when the blow goes around, and an ApDef of 100
        // or more keeps it off altogether.
        if (record.buffId == int(BuffType::BuffDownMove) && target.statusC.totalHData.ApDef < enoughArmour &&
            battle.dice.Int(0, 100) < record.hitPercent)
            target.statusC.ApplyBuff(atker_.Get(), record.buffId, static_cast<float>(record.dur), record.buffBase1, 0,
                                     1);
    }
}

void Shot::TanSheAtk(UnitC& target) {
    if (bounces_ < 1) return;
    constexpr float reach = 5, weaker = 0.8f;
    std::vector<UnitC*> next = EnemiesNear(position, reach);
    // Only the unit just struck is barred, so a shot may leap back to an earlier one.
    std::erase(next, &target);
    if (next.empty()) return;
    UnitC& chosen = *battle.dice.Pick(next);
    auto& leap = battle.Add<Shot>(art.empty() ? "star" : art, position);
    // Every leap has one bounce less and four fifths of the force: 1, 0.8, 0.64. At 0 bounces
    // TanSheAtk ends.
    leap.Setting(*atker_, chosen, 0, bounces_ - 1, hurtFactor_ * weaker, false);
    leap.from_ = &target;
}

void Shot::LianSuoShanDian(UnitC& target) {
    // The count includes the present strike: with 3, this one passes on 2, the next passes on 1,
    // and the third stops, so three are struck at most.
    if (--jumps_ <= 0 || !skill_) return;
    constexpr float reach = 5;
    std::vector<UnitC*> next = EnemiesNear(target.position, reach);
    std::erase(next, &target);
    if (next.empty()) return;
    auto& jump = battle.Add<Shot>("bolt", target.position);
    jump.flight.beam = true;
    jump.MagicSetting(*skill_, *atker_, battle.dice.Pick(next), {}, jumps_, jumpPercent_);
    jump.from_ = &target;
}

}  // namespace maze
