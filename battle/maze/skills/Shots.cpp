/*
 * Turns a skill's row or a normal attack into things on the field. Unfold plays the sound, lets
 * TemplateOf choose one way of working from the row, and adds the Shot, SkillArea, BulletRain or
 * DiLeiControl for it; Shoot does the same for a plain blow. The objects are set up here, and an
 * area hits later, in its own updates. It then comes back to SkillPower for its strength and to
 * LeaveStatus for what stays on the target.
 */
#include "battle/maze/skills/Shots.h"

#include <algorithm>
#include <string_view>
#include <utility>

#include "battle/maze/buffs/BuffManager.h"
#include "battle/maze/field/MiGongManager.h"
#include "battle/maze/skills/BulletRain.h"
#include "battle/maze/skills/DiLeiControl.h"
#include "battle/maze/skills/SkillArea.h"
#include "battle/maze/units/UnitC.h"
#include "engine/anim/PuppetModel.h"
#include "engine/base/Numbers.h"

namespace maze {

namespace {

// The pictures of what is in flight. Who holds one of the first throws it; of all others their career tells.
constexpr std::pair<std::string_view, const char*> thrown[] = {
    {"Pieces[item-beans]", "beans"},     {"Pieces[item-bomb]", "bomb"},       {"Pieces[item-chestnut]", "acorn"},
    {"Pieces[item-fire]", "fireball"},   {"Pieces[item-popcorn]", "popcorn"}, {"Pieces[item-snowball]", "snowball"},
    {"Pieces[item-snowflake]", "shard"}, {"Pieces[item-yarn]", "yarn"}};
// The place in the list is the career's number, so 3 gives the arrow; ShotOf answers for numbers
// beyond the end.
constexpr const char* careerShots[] = {"rock", "rock", "rock", "arrow", "leaf", "fireball", "star", "fireball", "rock"};
// Here and in elementSounds the place is the row's MagicSys, which has to lie between 0 and 6. A
// new element needs an entry in both lists.
constexpr const char* elementShots[] = {"", "fireball", "shard", "rock", "spark", "spark", "star"};
constexpr const char* elementSounds[] = {"magic", "fire", "ice", "explosion", "thunder", "heal", "magic"};

enum class Template { Shot, Circle, Around, Rain, Chain, Beam, Mine, LastingArea, BurningGround };

// Skills whose art works in a way of its own.
constexpr std::pair<std::string_view, Template> special[] = {{"Liansuoshandian", Template::Chain},
                                                             {"Jiguang", Template::Beam},
                                                             {"Dilei", Template::Mine},
                                                             {"ChiXuArea", Template::LastingArea},
                                                             {"AreaDamage", Template::BurningGround}};

// The order of the questions matters: art from the special list wins over all other columns. After
// that a skill without a stat works around the caster. With a SpawnPlace, AOERange 0 means rain
// and 3 a circle, while 1 still gives a shot, as does a row without SpawnPlace.
Template TemplateOf(const config::Skills& skill) {
    for (const auto& [art, way] : special) {
        if (art == skill.Icon) return way;
    }
    if (skill.IsEffectByWisdom == 0) return Template::Around;
    const bool onePlace = skill.SpawnPlace != 0;
    if (onePlace && skill.AOERange == 0) return Template::Rain;
    return onePlace && skill.AOERange > 1 ? Template::Circle : Template::Shot;
}

// A blow at arm's length is only seen where it lands. From farther away archers shoot, and all others send their swing.
const char* ShotOfSkill(const config::Skills& skill, const StatusC& caster) {
    // The element is asked before the distance, so a fire skill with a Range of 3 still shows its
    // fireball.
    if (Elementala(skill.MagicSys) != Elementala::Normal) return elementShots[skill.MagicSys];
    constexpr int armsLength = 5, archer = 3;
    // Only a Range from 1 to 5 hides the picture. A Range of 0 is not taken for a short one and
    // goes on to the arrow or the swing.
    if (skill.Range > 0 && skill.Range <= armsLength) return "";
    return caster.UnitC_ && caster.UnitC_->CareerId == archer ? ShotOf(caster.UnitC_->art, archer) : "swing";
}

// What is done by hand sounds like his blows.
const char* SoundOfSkill(const config::Skills& skill, const StatusC& caster) {
    constexpr int byHand = 2;
    const bool blow = Elementala(skill.MagicSys) == Elementala::Normal && skill.IsEffectByWisdom == byHand;
    return blow && caster.UnitC_ ? caster.UnitC_->Blow() : elementSounds[skill.MagicSys];
}

}  // namespace

// Looks at the sprite on the puppet's "item" bone first. Without a model, without that bone, or
// with something in hand that is not in the list, the career decides.
const char* ShotOf(std::string_view puppet, int career) {
    const engine::PuppetModelPtr model = engine::FindPuppetModel(puppet);
    const int item = model ? model->FindBone("item") : -1;
    if (item >= 0) {
        const auto* const shot =
            std::ranges::find(thrown, model->bones[item].sprite, [](const auto& it) { return it.first; });
        if (shot != std::end(thrown)) return shot->second;
    }
    // The cast makes a negative career a huge number, so the one comparison below catches both
    // ends: -1 gives a rock, just as 9 does.
    const auto place = static_cast<size_t>(career);
    return place < std::size(careerShots) ? careerShots[place] : "rock";
}

Shot& Shoot(const UnitC& unit, const UnitC* target) {
    MiGongManager& battle = unit.battle;
    battle.Sound(unit.Blow(), unit.position);
    // A ranged fighter's shot keeps its default flight, whatever the distance.
    if (unit.Ranged()) return battle.Add<Shot>(ShotOf(unit.art, unit.CareerId), unit.position);
    // The one he fights was in reach when he began to strike.
    const bool flies = target && unit.AttackTarget != target &&
                       (target->position - unit.position).Length() > unit.statusC.Reach(unit.AttackRange);
    // With a reach of 2 and a target 3 away, the swing flies. If that target is the one he is
    // already fighting, the blow has no picture and lands at once, even when the enemy has stepped
    // back meanwhile.
    auto& blow = battle.Add<Shot>(flies ? "swing" : "", unit.position);
    blow.flight.atOnce = !flies;
    return blow;
}

// Ap counts for IsEffectByWisdom 1, Atk for every other value but 0. The buffs add a share of the
// stat: an Atk of 50 with 0.25 more is 62.5, and the half goes to the even number, 62.
int SkillPower(const config::Skills& skill, const StatusC& caster) {
    if (skill.IsEffectByWisdom == 0) return 0;
    constexpr int magic = 1;
    const float stat = skill.IsEffectByWisdom == magic ? caster.totalHData.Ap : caster.totalHData.Atk;
    const float more = caster.buffManager ? caster.buffManager->GetSkillToBuffAdd(skill.skillid) : 0;
    return engine::RoundHalfEven(stat * (1 + more));
}

// Such a skill becomes an area without a radius, and SkillArea::Hit gives that one's status to the
// caster alone. Art from the special list doesn't count here, even if its row has no stat.
bool OnlyHelps(const config::Skills& skill) {
    return TemplateOf(skill) == Template::Around && skill.AOERange == 0;
}

// The draw has to be below BuffHitChance, so a chance of 0 leaves nothing. The last argument is a
// factor from the caster's dafashi: 20 makes it 1.2.
void LeaveStatus(const config::Skills& skill, StatusC& caster, StatusC& target) {
    if (skill.BuffID == 0 || caster.owner.battle.dice.Int(0, 100) >= skill.BuffHitChance) return;
    target.ApplyBuff(&caster, skill.BuffID, static_cast<float>(skill.BuffDuration), skill.BuffBase, skill.BuffBase2,
                     1 + caster.baseSkillAttr.dafashi / 100.0f);
}

void Unfold(const config::Skills& skill, StatusC& caster, Vec2 at, UnitC* target) {
    MiGongManager& battle = caster.owner.battle;
    battle.Sound(SoundOfSkill(skill, caster), caster.owner.position);
    const auto shoot = [&]() -> Shot& { return battle.Add<Shot>(ShotOfSkill(skill, caster), caster.owner.position); };
    // It looks where he looks, and may go along with him or with the one he fights.
    const auto attach = [&](FieldObject& effect) {
        // A caster without a UnitC_ has no side to look to, and his effect stays unmirrored.
        effect.mirrored = caster.UnitC_ && !caster.UnitC_->facesRight;
        // Only an Effectdian of 1 gives the effect a carrier. SpawnPlace then chooses between the
        // caster and the one he struck; if he struck nobody, the effect stays where it was put.
        if (skill.Effectdian != 1) return;
        if (skill.SpawnPlace == 0)
            effect.carrier = &caster.owner;
        else if (caster.UnitC_ && caster.UnitC_->Struck())
            effect.carrier = caster.UnitC_->Struck();
    };
    const auto circle = [&](Vec2 place) -> SkillArea& {
        auto& effect = battle.Add<SkillArea>(skill.Icon, place, skill.Effecttime);
        // The size has to be set before SetBuffData is called on the area, because that adds the
        // extra range on top of it. The other way round, the extra would be overwritten.
        effect.scale = skill.Effectsize;
        attach(effect);
        return effect;
    };
    switch (TemplateOf(skill)) {
        case Template::Shot:
            shoot().MagicSetting(skill, caster, target, at);
            return;
        case Template::Chain: {
            constexpr int jumps = 4;
            shoot().MagicSetting(skill, caster, target, at, jumps);
            return;
        }
        case Template::Beam: {
            Shot& ray = battle.Add<Shot>("bolt", caster.owner.position);
            // The ray has the same picture for every element, as it does not ask ShotOfSkill.
            ray.flight.beam = true;
            ray.MagicSetting(skill, caster, target, at);
            return;
        }
        case Template::Rain:
            attach(battle.Add<BulletRain>(skill, caster, at));
            return;
        case Template::Mine:
            battle.Add<DiLeiControl>(skill, caster, at);
            return;
        case Template::LastingArea: {
            SkillArea& area = circle(at);
            area.isChixuDamage = true;
            // A destroyTime of 0 switches off the end that is counted from the first hit. The area
            // strikes once a second for as long as it is on the field and its caster exists.
            area.SetBuffData(skill, caster, 0, false, false);
            return;
        }
        case Template::BurningGround: {
            Shot& ground = battle.Add<Shot>(skill.Icon, at);
            // A shot with speed 0 serves as the burning ground: it stays at the place, so
            // MagicSetting gets neither a target nor a point to fly to.
            ground.flight = {.speed = 0, .canThrough = true, .radius = 5, .seconds = 3.1f, .again = 1};
            ground.MagicSetting(skill, caster, nullptr, {});
            attach(ground);
            return;
        }
        case Template::Circle:
            // It hits once, as isChixuDamage stays false, and is gone one second later.
            circle(at).SetBuffData(skill, caster, 1, false, false);
            return;
        case Template::Around: {
            SkillArea& effect = circle(caster.owner.position);
            // Set after circle, since attach may have given the effect to the one he struck. This
            // way leads here only without a stat, so the area does no damage and leaves just its
            // status.
            effect.carrier = &caster.owner;
            effect.SetBuffData(skill, caster, 1, false, false);
            return;
        }
    }
}

}  // namespace maze
