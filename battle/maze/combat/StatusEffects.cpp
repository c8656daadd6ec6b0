// What befalls a fighter for some seconds: he is stunned, flees, grows strong. Each shows on him while it lasts, and
// having it anew only begins its time again.
#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <cmath>

#include "battle/maze/combat/StatusC.h"
#include "battle/maze/field/MiGongManager.h"
#include "battle/maze/units/UnitC.h"
#include "engine/base/Numbers.h"

using engine::RoundHalfEven;

namespace maze {

namespace {

constexpr float kTextSize = 1.2f;
// Added to aoeAtkPercent when BuffBig begins and taken off when it ends. Both places must use the
// same number, or some splash would stay behind.
constexpr int kGiantSplash = 50;

// How long it really lasts: the victim's toughness shortens it, or the caster's craft lengthens it.
enum class Lasts { ByTarget, ByCaster, HalfByCaster };

// One row of the table below. ApplyBuff and UpdateTimed read from it what differs between kinds,
// so a plain new kind needs a row here and, if it changes stats, a case in Worth.
struct Kind {
    BuffType type;
    const char* art;
    Lasts lasts;
    // The member of StatusC that is true while the effect runs. Each row that has one names a
    // different member, so ending one kind cannot clear the flag of another.
    bool StatusC::*flag = nullptr;
    // Sends the kind through the common immunities at the end of Refuses.
    bool takesControl = false;
    bool saysRefused = false;
};

constexpr std::array kinds{
    Kind{BuffType::BuffWuDi, "BuffWuDi", Lasts::HalfByCaster, &StatusC::wudi},
    Kind{BuffType::BuffStun, "BuffStun", Lasts::ByTarget, &StatusC::stun, true, true},
    Kind{BuffType::BuffAddAtkDef, "BuffAddAtkDef", Lasts::HalfByCaster},
    Kind{BuffType::BuffSilence, "BuffSilence", Lasts::ByTarget, &StatusC::silence},
    Kind{BuffType::BuffUpDef, "BuffUpDef", Lasts::ByCaster},
    Kind{BuffType::BuffDownMove, "BuffDownMove", Lasts::ByTarget, nullptr, false, true},
    Kind{BuffType::BuffUpAp, "BuffUpAp", Lasts::ByCaster},
    Kind{BuffType::BuffUpMove, "BuffUpMove", Lasts::ByCaster},
    Kind{BuffType::BuffUpAtk, "BuffUpAtk", Lasts::ByCaster},
    Kind{BuffType::BuffDownAtkRange, "BuffDownAtkRange", Lasts::ByTarget},
    Kind{BuffType::BuffUpHeroApAtk, "BuffUpHeroApAtk", Lasts::ByCaster},
    Kind{BuffType::BuffDownAtk, "BuffDownAtk", Lasts::ByTarget},
    Kind{BuffType::BuffChanrao, "BuffChanrao", Lasts::ByTarget, &StatusC::isChanRao, false, true},
    Kind{BuffType::BuffDownDef, "BuffDownDef", Lasts::ByTarget},
    Kind{BuffType::BuffUpKuangRe, "BuffUpKuangRe", Lasts::ByCaster},
    Kind{BuffType::BuffKongJu, "BuffKongJu", Lasts::ByTarget, &StatusC::isKongju, true, true},
    Kind{BuffType::BuffMeiHuo, "BuffMeiHuo", Lasts::ByTarget, &StatusC::isMeihuo, true, true},
    Kind{BuffType::BuffMaBi, "BuffMaBi", Lasts::ByTarget, &StatusC::mabi, true},
    Kind{BuffType::BuffUpJiXianGongSu, "BuffUpJiXianGongSu", Lasts::ByCaster},
    Kind{BuffType::BuffUpHpAtk, "BuffUpHpAtk", Lasts::ByCaster},
    Kind{BuffType::BuffDownAtkCd, "BuffDownAtkCd", Lasts::ByCaster},
    Kind{BuffType::BuffDownAtkPer, "BuffDownAtkPer", Lasts::ByCaster},
    Kind{BuffType::BuffBig, "BuffBig", Lasts::ByCaster},
    Kind{BuffType::BuffXinLinZhiHuo, "BuffXinLinZhiHuo", Lasts::ByCaster},
    Kind{BuffType::BuffHeartControl, "BuffHeartControl", Lasts::ByTarget, &StatusC::isHeartControl, true},
    Kind{BuffType::BuffHuDun, "BuffHuDun", Lasts::ByCaster},
};

// Null for a type without a row, which ApplyBuff takes as nothing to do. The pointer leads into
// the constant table, so it stays good.
const Kind* KindOf(int buffType) {
    const auto found =
        std::find_if(kinds.begin(), kinds.end(), [&](const Kind& kind) { return int(kind.type) == buffType; });
    return found == kinds.end() ? nullptr : &*found;
}

}  // namespace

// Three kinds are decided by their own rules in the switch. Of the rest, those that take control
// alone can be refused. The row is used without a null check, so ApplyBuff must have found it
// first.
bool StatusC::Refuses(const StatusC& magicer, int buffType) const {
    switch (BuffType(buffType)) {
        case BuffType::BuffSilence:
            return isBuild;
        case BuffType::BuffDownMove:
            return xingzhe != 0;
        case BuffType::BuffChanrao:
            return xingzhe > 0 || isBuild || feishenwu;
        default:
            break;
    }
    // A caster with tulongzhe gets past all the checks below, even the one between charm and fear.
    if (!KindOf(buffType)->takesControl || magicer.tulongzhe) return false;
    if (buffType == int(BuffType::BuffKongJu) && isMeihuo) return true;
    if ((buffType == int(BuffType::BuffMeiHuo) || buffType == int(BuffType::BuffHeartControl)) && isKongju) return true;
    constexpr int enoughArmour = 100;
    // ApDef counts after the caster's mochuan is taken off: 130 against 40 leaves 90 and the
    // effect lands, 130 against 30 leaves 100 and it is refused.
    return jingshenmainyi || feishenwu || isBuild || wanglingdanwei ||
           totalHData.ApDef - magicer.baseSkillAttr.mochuan >= enoughArmour;
}

// What it makes of his stats while it lasts.
StatusC::Timed StatusC::Worth(const StatusC& magicer, BuffType type, int amount, int amount2, float dafashiUp) const {
    Timed timed;
    BaseHData& stats = timed.stats;
    // Cut towards zero, not rounded: 25 at a factor of 1.5 gives 37. Several cases below use the
    // plain amount, which the factor does not touch.
    const int scaled = static_cast<int>(dafashiUp * amount);
    switch (type) {
        case BuffType::BuffAddAtkDef: {
            const int gain = static_cast<int>(dafashiUp * (amount + magicer.baseSkillAttr.shengqianghua));
            // This assigns the whole struct, so Def has to be set after it.
            stats = MoreAttack(gain);
            stats.Def = gain;
            Say(fmt::format("+{}", gain), colors::yellow, kTextSize);
            break;
        }
        case BuffType::BuffUpDef:
            stats.Def = scaled;
            break;
        case BuffType::BuffDownMove:
            stats.Move = -amount;
            break;
        case BuffType::BuffUpMove:
            stats.Move = amount;
            break;
        case BuffType::BuffUpAp:
            stats.Ap = RoundHalfEven(baseHData.Ap * scaled / 100);
            break;
        case BuffType::BuffUpAtk:
            stats = MoreAttack(0, scaled / 100.0f);
            break;
        case BuffType::BuffUpHeroApAtk:
            // Measured by the caster's Ap, not by that of the one who receives it: Ap 300 and 20
            // percent give 60 attack.
            stats = MoreAttack(RoundHalfEven(magicer.totalHData.Ap * scaled / 100));
            break;
        case BuffType::BuffUpHpAtk:
            stats = MoreAttack(static_cast<int>(totalHData.Hp * 0.01f * scaled));
            break;
        case BuffType::BuffDownAtk:
            stats = MoreAttack(0, -amount / 100.0f);
            break;
        case BuffType::BuffDownAtkRange:
            stats.AtkRange = -amount;
            break;
        case BuffType::BuffDownDef:
            stats.Def = -(baseHData.Def * scaled / 100);
            break;
        case BuffType::BuffUpKuangRe:
        case BuffType::BuffUpJiXianGongSu:
            stats.AtkSpeed_P = amount;
            break;
        case BuffType::BuffDownAtkCd:
            stats.AtkSpeed_P = -amount;
            break;
        case BuffType::BuffDownAtkPer:
            timed.weakness = amount * 0.01f;
            break;
        case BuffType::BuffXinLinZhiHuo:
            stats = MoreAttack(0, amount / 100.0f);
            stats.Def = amount2;
            break;
        case BuffType::BuffBig:
            stats = MoreAttack(scaled);
            break;
        case BuffType::BuffMeiHuo:
        case BuffType::BuffKongJu: {
            constexpr float stroll = 2;
            // Brings the pace down to a stroll without ever raising it: a Move of 5 gets -3, a
            // Move of 1.5 gets 0.
            stats.Move = -std::max(totalHData.Move - stroll, 0.0f);
            break;
        }
        default:
            break;
    }
    return timed;
}

// The order matters: first the target may refuse, then the time is worked out, then a running
// effect of the same type is merely restarted. What is left is new and gets its stats, flag,
// picture and entry in timed_, which UpdateTimed takes back later.
void StatusC::ApplyBuff(StatusC* magicer, int buffType, float seconds, int amount, int amount2, float dafashiUp) {
    const Kind* const kind = KindOf(buffType);
    if (isDead || !magicer || !kind) return;
    MiGongManager& battle = owner.battle;
    if (Refuses(*magicer, buffType)) {
        if (kind->saysRefused) Say("免疫", colors::grey, kTextSize);
        return;
    }

    const BaseSkillAttribute& craft = magicer->baseSkillAttr;
    // With renxing 30, three seconds become 2.1. At 100 nothing is left, and the next UpdateTimed
    // ends the effect.
    if (kind->lasts == Lasts::ByTarget) seconds *= (100 - baseSkillAttr.renxing) / 100.0f;
    if (kind->lasts == Lasts::ByCaster) seconds += static_cast<float>(craft.magicAddTime);
    if (kind->lasts == Lasts::HalfByCaster) seconds += static_cast<float>(craft.magicAddTime / 2);

    // Stands before the check for a running effect, so a second cast brings its points as well as
    // new time. With Ap 200, amount2 50, amount 30, a water bonus of 50 and factor 1 it is (100 +
    // 30) * 1.5 = 195.
    if (kind->type == BuffType::BuffHuDun) {
        const float light = 1 + magicer->magicUpList[static_cast<size_t>(Elementala::Water)] / 100.0f;
        const int points = static_cast<int>((magicer->totalHData.Ap * amount2 * 0.01f + amount) * light * dafashiUp);
        Say(fmt::format("护盾{}", points), colors::green, 1);
        AddHuDun(points);
    }
    // The first cast's stats, caster and picture stay. Going on from here would add the splash and
    // a picture twice, while UpdateTimed takes them away once. A slow alone also gets the new
    // length.
    if (Timed* const running = timed_.Find(buffType)) {
        running->passed = 0;
        if (kind->type == BuffType::BuffDownMove) running->duration = seconds;
        return;
    }

    Timed timed = Worth(*magicer, kind->type, amount, amount2, dafashiUp);
    timed.duration = seconds;
    timed.by = &magicer->owner;
    if (kind->flag) this->*kind->flag = true;
    if (kind->type == BuffType::BuffBig) {
        baseSkillAttr.aoeAtkPercent += kGiantSplash;
        // He may still be shrinking from the last time.
        if (UnitC_ && giant_ == 1) battle.timers.Every(0.1f, &owner, [this] { return GrowOrShrink(); });
    }
    FieldObject& effect = battle.Add<FieldObject>(kind->art, owner.position);
    effect.carrier = &owner;
    timed.effect = &effect;
    // The entry is moved away here, so it must be complete by now, and it must be stored before
    // the stats are reckoned anew.
    timed_[buffType] = std::move(timed);
    CalculateStatus();
}

// Runs every 0.1 seconds until it returns false. If passed is near 0.1 and 0.2 at the first ticks,
// size goes from 1 to 1.1 and then, times 1.2, to 1.32, where growth stops. Once the spell is gone
// it loses 0.1 a tick down to 1.
bool StatusC::GrowOrShrink() {
    constexpr float large = 1.2f, step = 0.1f;
    const Timed* const spell = timed_.Find(int(BuffType::BuffBig));
    const float before = giant_;
    if (!spell)
        giant_ = std::max(giant_ - step, 1.0f);
    else if (giant_ < large)
        giant_ *= 1 + std::round(spell->passed / step) * step;
    // Multiplying by the change, not setting the size, keeps whatever other scale the model has.
    // Back at 1, all these factors cancel out.
    UnitC_->modelScale *= giant_ / before;
    return spell || giant_ > 1;
}

void StatusC::ApplyShouGeZheBuff(StatusC& user) {
    constexpr std::array controls{BuffType::BuffStun, BuffType::BuffMeiHuo, BuffType::BuffKongJu,
                                  BuffType::BuffChanrao};
    constexpr float seconds = 2;
    // The upper end is left out by the dice, so this is a valid index. The drawn control can still
    // be refused, and renxing shortens its two seconds.
    const auto drawn = static_cast<size_t>(owner.battle.dice.Int(0, controls.size()));
    ApplyBuff(&user, int(controls[drawn]), seconds, 0, 0, 1);
}

// Ends are gathered first and carried out afterwards, since removing entries inside the loop would
// disturb it. Death calls this with 0 seconds, and isDead then ends everything.
void StatusC::UpdateTimed(float seconds) {
    std::vector<int> over;
    for (auto& [type, timed] : timed_) {
        timed.passed += seconds;
        // Whoever gains xingzhe while slowed or entangled is freed at the next update.
        const bool shakenOff = xingzhe && (type == int(BuffType::BuffDownMove) || type == int(BuffType::BuffChanrao));
        const bool broken = type == int(BuffType::BuffHuDun) && huDunHp_ < 1;
        if (isDead || shakenOff || broken || timed.passed >= timed.duration) over.push_back(type);
    }
    if (over.empty()) return;
    for (const int type : over) {
        // Taken out before the entry goes, because its picture is still needed below.
        const Timed ended = std::move(*timed_.Find(type));
        timed_.Remove(type);
        if (const auto flag = KindOf(type)->flag) this->*flag = false;
        if (type == int(BuffType::BuffBig)) baseSkillAttr.aoeAtkPercent -= kGiantSplash;
        if (ended.effect) ended.effect->Destroy();
        // A shield whose time runs out loses the points it had left.
        if (type == int(BuffType::BuffHuDun)) SetHuDunHp(0);
    }
    CalculateStatus();
}

// Who is charmed follows whoever did it, who is afraid runs away, once the blow that he has begun is over.
void StatusC::Steer() {
    // While he is stunned or otherwise held, his destination stays untouched.
    if (!UnitC_ || isDead || (!isMeihuo && !isKongju) || stun || mabi || freeze) return;
    if (UnitC_->unitState != UnitState::Move) return;
    // If both run at once, which tulongzhe makes possible, charm wins.
    const Timed* const spell = timed_.Find(int(isMeihuo ? BuffType::BuffMeiHuo : BuffType::BuffKongJu));
    if (!spell || !spell->by) return;
    const Vec2 to = spell->by->position - owner.position;
    const float distance = to.Length();
    constexpr float flight = 4;
    Walker& feet = UnitC_->navMeshAgent;
    feet.speed = Pace(UnitC_->MoveSpeed);
    // Flight aims 4 away from the caster: one standing at (3, 4) from him is 5 off, so he heads
    // for (-2.4, -3.2) from where he is. Standing on the same spot gives no direction and would
    // divide by zero, so the old destination stays.
    if (isMeihuo)
        feet.destination = spell->by->position;
    else if (distance > 0.01f)
        feet.destination = owner.position - to * (flight / distance);
}

}  // namespace maze
