/*
 * Draws up to three skills, keeps them as group and level in the lessons until one is chosen or
 * others are asked for, and teaches the chosen one. A hero is queued when he has choices; Waiting
 * finds whose turn it is and draws for him, and ChooseForHero uses up one choice. The soldiers
 * share one set of lessons, written to every hero and read from the first. Their choice opens when
 * CheckSoldierTask finds the task done, and closing it moves on to the next task.
 */
#include "battle/maze/orders/SkillOffers.h"

#include <algorithm>

#include "battle/maze/field/MiGongManager.h"
#include "battle/maze/orders/Orders.h"
#include "battle/maze/units/HeroUnitC.h"
#include "battle/maze/units/SoldierUnitC.h"
#include "config/client/ConfigManager.h"
#include "engine/base/Text.h"

using RQFramework::ConfigManager;

namespace maze {

namespace {

using Levels = Lessons::Levels;
using Offers = InOrder<int, int>;
constexpr int commonSkill = 3, soldierSkill = 7;
constexpr size_t kOffers = 3;

std::vector<int> GroupsOfType(int type) {
    std::vector<int> groups;
    for (const auto& [group, levels] : ConfigManager::Instance().SkillListDict) {
        if (levels.front().Type == type) groups.push_back(group);
    }
    return groups;
}

// What can still be learnt of a pool: groups and the level that would come next.
struct Pool {
    int maxed = 0;
    std::vector<std::pair<int, int>> raisable, unknown;

    // With levels 1 and 2 owned and a MaxLv of 5 a group is raisable to 3; with 5 owned it is
    // maxed. Groups without a row for level 1 are passed over, as are unknown ones whose
    // conditions aren't met.
    Pool(const std::vector<int>& groups, const Levels& owned) {
        for (const int group : groups) {
            const config::Skills* first = ConfigManager::Instance().GetSkillsByGroupIdAndLv(group, 1);
            if (!first) continue;
            if (const std::vector<int>* levels = owned.Find(group); levels && !levels->empty()) {
                const int highest = *std::max_element(levels->begin(), levels->end());
                if (highest >= first->MaxLv)
                    ++maxed;
                else
                    raisable.emplace_back(group, highest + 1);
            } else if (Unlocked(*first, owned)) {
                unknown.emplace_back(group, 1);
            }
        }
    }

    // All listed groups must be owned, at whatever level: for "12|15" both 12 and 15.
    static bool Unlocked(const config::Skills& skill, const Levels& owned) {
        if (skill.Unlockskill.empty() || skill.Unlockskill == "0") return true;
        const std::vector<int> needed = engine::ParseInts(skill.Unlockskill, '|');
        return std::all_of(needed.begin(), needed.end(), [&](int group) { return owned.Has(group); });
    }
};

// So many of these, each as likely, while there is room.
void Draw(engine::Dice& dice, Offers& offers, const std::vector<std::pair<int, int>>& from, int count) {
    // A group already on offer is skipped and not drawn anew, so fewer than count may be added.
    for (const int place : dice.Different(0, static_cast<int>(from.size()), count)) {
        const auto& [group, level] = from[static_cast<size_t>(place)];
        if (offers.size() < kOffers && !offers.Has(group)) offers[group] = level;
    }
}

std::vector<const config::Skills*> Rows(const Offers& offers) {
    std::vector<const config::Skills*> rows;
    for (const auto& [group, level] : offers)
        rows.push_back(ConfigManager::Instance().GetSkillsByGroupIdAndLv(group, level));
    return rows;
}

std::vector<std::pair<int, int>> Joined(std::vector<std::pair<int, int>> list,
                                        const std::vector<std::pair<int, int>>& more) {
    list.insert(list.end(), more.begin(), more.end());
    return list;
}

}  // namespace

std::vector<const config::Skills*> SkillOffers::ForHero(FightHeroData& hero) {
    Offers& offers = hero.lessons.offers;
    // A standing offer comes back as it is and uses no dice, so a screen may ask as often as it
    // likes.
    if (!offers.empty()) return Rows(offers);
    std::vector<int> career;
    if (hero.playerHeroData.CurrentJob) {
        const config::Career* job = ConfigManager::Instance().GetCareer(hero.playerHeroData.CurrentJob->JobId);
        if (job && !job->Skills.empty() && job->Skills != "0") career = engine::ParseInts(job->Skills, '|');
    }
    const Pool own(career, hero.lessons.levels), common(GroupsOfType(commonSkill), hero.lessons.levels);
    // Maxed skills hold their places for good: with 1 of 4 maxed, 3 are free. While fewer than 3
    // can be raised, an empty place is left and new skills may be offered.
    const int free = heroPlaces - own.maxed - common.maxed;
    if (free <= 0) return {};
    const auto raisable = Joined(own.raisable, common.raisable);
    const int raises = static_cast<int>(raisable.size());
    engine::Dice& dice = battle_.dice;
    if (raises == 0) {
        Draw(dice, offers, own.unknown, 1);
        Draw(dice, offers, common.unknown, own.unknown.empty() ? 3 : 2);
    } else if (raises < free) {
        Draw(dice, offers, common.unknown, 1);
        Draw(dice, offers, own.unknown, 1);
        const bool both = !own.raisable.empty() && !common.raisable.empty();
        // Dice decide between the pools only if both have something to raise; otherwise the one
        // that has gets it.
        const bool fromOwn = both ? dice.Int(0, 2) == 0 : common.raisable.empty();
        Draw(dice, offers, fromOwn ? own.raisable : common.raisable, 1);
    }
    // With all places taken he can only get better at what he knows; short pools are filled up with whatever is left.
    Draw(dice, offers, raisable, raises);
    // Six draws are enough: those that hit groups already on offer are lost, but fewer than three
    // can be while there is still room.
    if (raises < free) Draw(dice, offers, Joined(own.unknown, common.unknown), static_cast<int>(kOffers) * 2);
    return Rows(offers);
}

std::vector<const config::Skills*> SkillOffers::ForSoldiers() {
    if (battle_.data.heroes.empty()) return {};
    Lessons& lessons = battle_.data.heroes.front().soldierLessons;
    Offers& offers = lessons.offers;
    if (!offers.empty()) return Rows(offers);
    const Pool pool(GroupsOfType(soldierSkill), lessons.levels);
    const int free = soldierPlaces - pool.maxed, raises = static_cast<int>(pool.raisable.size());
    if (free <= 0) return {};
    engine::Dice& dice = battle_.dice;
    if (raises > 0 && raises < free) {
        Draw(dice, offers, pool.unknown, 1);
        Draw(dice, offers, pool.raisable, 1);
    }
    // New skills come before further raises: with 2 raisable, 5 free places and enough unknown,
    // one new, one raised and another new are offered.
    if (raises < free) Draw(dice, offers, pool.unknown, static_cast<int>(kOffers) * 2);
    Draw(dice, offers, pool.raisable, raises);
    return Rows(offers);
}

std::vector<const config::Skills*> SkillOffers::Refresh(FightHeroData* hero) {
    if (hero) {
        // Without this ForHero would return the standing offer. No choice is used up.
        hero->lessons.offers.Clear();
        return ForHero(*hero);
    }
    if (!battle_.data.heroes.empty()) battle_.data.heroes.front().soldierLessons.offers.Clear();
    return ForSoldiers();
}

void SkillOffers::Queue(int heroId) {
    if (std::find(waiting_.begin(), waiting_.end(), heroId) == waiting_.end()) waiting_.push_back(heroId);
}

FightHeroData* SkillOffers::Waiting() {
    while (!waiting_.empty()) {
        HeroOptUIItem* slot = battle_.orders->FindOptUIItem(waiting_.front());
        if (slot && slot->CanUpdateLvTimes > 0) {
            if (!ForHero(slot->fightHeroData).empty()) return &slot->fightHeroData;
            // With nothing left to learn his choices are dropped; otherwise he stays at the front
            // until all are used.
            slot->CanUpdateLvTimes = 0;
        }
        waiting_.erase(waiting_.begin());
    }
    return nullptr;
}

void SkillOffers::ChooseForHero(FightHeroData& hero, const config::Skills& skill) {
    HeroOptUIItem* slot = battle_.orders->FindOptUIItem(hero.heroId);
    if (!slot || slot->CanUpdateLvTimes <= 0) return;
    hero.lessons.offers.Clear();
    Teach(hero, skill);
    slot->RefreshUpdateLvTimes(-1);
}

// The hero must have a slot. One alive on the map learns through his unit; for one who waits or
// lies dead it is noted in his lessons.
void SkillOffers::Teach(FightHeroData& hero, const config::Skills& skill) {
    HeroUnitC* unit = battle_.orders->FindOptUIItem(hero.heroId)->heroUnitC.Get();
    if (unit && !unit->Dead())
        unit->knownSkills.AddOrUpdatePlayerSkill(skill.skillid, skill.Level);
    else
        hero.lessons.Add(skill);
}

void SkillOffers::LearnFromBox(FightHeroData& opener, int group) {
    const std::vector<int>* known = opener.lessons.levels.Find(group);
    // Levels 1 and 2 lead to 3, an unknown group to 1. That row must exist, so a group at its last
    // level may not be passed in.
    const config::Skills& next =
        *ConfigManager::Instance().GetSkillsByGroupIdAndLv(group, known ? std::ranges::max(*known) + 1 : 1);
    Teach(opener, next);
    // What he may choose stays on offer, but nothing that he knows by now.
    if (int* offered = opener.lessons.offers.Find(group)) {
        // If 3 of 5 was learnt, the offer becomes 4; after 5 of 5 it goes, and an offer left empty
        // is drawn anew by ForHero.
        if (next.Level < next.MaxLv)
            *offered = next.Level + 1;
        else
            opener.lessons.offers.Remove(group);
    }
}

void SkillOffers::CheckSoldierTask() {
    soldiersMayChoose = battle_.data.CheckCurSoldierTask();
}

bool SkillOffers::HasRoomForSoldierTask() const {
    const config::Soldiers* task = ConfigManager::Instance().FightSoldierSkillDict.Find(battle_.data.curSoldierTaskId);
    const BuildOffers& builds = battle_.orders->builds;
    // It is enough that barracks can be built or raised; how much they would add isn't weighed.
    return task && (engine::ParseInt(task->Content) <= battle_.orders->totalAllHeroSoldierNumMax ||
                    builds.MayBuild(BuildType::Factory) || builds.MayRaise(BuildType::Factory));
}

void SkillOffers::ChooseForSoldiers(const config::Skills& skill) {
    if (!soldiersMayChoose) return;
    // The task must be read before EndSoldierTask moves curSoldierTaskId on.
    const config::Soldiers* task = ConfigManager::Instance().FightSoldierSkillDict.Find(battle_.data.curSoldierTaskId);
    const auto soldiers = battle_.spawnPlayerC.GetSpawnUnit(BattleTeam::BlueTeam)->Soldiers();
    // Whoever is called later comes with it, whichever hero he follows, and the next offer knows of it.
    for (FightHeroData& hero : battle_.data.heroes) {
        hero.soldierLessons.offers.Clear();
        hero.soldierLessons.Add(skill);
    }
    for (SoldierUnitC* soldier : soldiers) {
        soldier->knownSkills.AddOrUpdatePlayerSkill(skill.skillid, skill.Level);
        if (task) soldier->AddSoldierTaskProp(*task);
    }
    if (task) battle_.data.lastSoldierTaskId = task->Id;
    EndSoldierTask();
}

void SkillOffers::EndSoldierTask() {
    MazeState& data = battle_.data;
    const config::Soldiers* task = ConfigManager::Instance().FightSoldierSkillDict.Find(data.curSoldierTaskId);
    // Closed first, so it stays closed when there is no task; CheckSoldierTask may open it again
    // at once for the next.
    soldiersMayChoose = false;
    if (!task) return;
    data.curSoldierTaskId = task->Nextid;
    CheckSoldierTask();
}

}  // namespace maze
