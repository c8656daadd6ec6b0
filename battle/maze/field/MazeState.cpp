/*
 * Keeps the running figures of a battle: what was learned, each hero's soldiers and experience,
 * what a price still lacks, and how far the soldier task is. Levels and task texts are worked out
 * afresh from stored totals and not adjusted step by step.
 */
#include "battle/maze/field/MazeState.h"

#include <fmt/format.h>

#include <algorithm>

#include "config/client/ConfigManager.h"
#include "engine/base/Text.h"

using RQFramework::ConfigManager;

namespace maze {

namespace {

int Sum(const InOrder<int, int>& counts) {
    int sum = 0;
    for (const auto& [id, count] : counts) sum += count;
    return sum;
}

}  // namespace

// levels notes each learned level once under its skillid, while skills holds IDs. A higher level
// takes the place of a lower one of its group, so the order of the list stays.
void Lessons::Add(const config::Skills& skill) {
    std::vector<int>& own = levels[skill.skillid];
    if (std::ranges::count(own, skill.Level) == 0) own.push_back(skill.Level);
    if (std::ranges::count(skills, skill.ID) > 0) return;
    const auto lower = std::ranges::find_if(skills, [&](int id) {
        const config::Skills* known = ConfigManager::Instance().GetSkill(id);
        return known && known->skillid == skill.skillid && known->Level < skill.Level;
    });
    if (lower == skills.end())
        skills.push_back(skill.ID);
    else
        *lower = skill.ID;
}

void Lessons::TakeOver(const Levels& known) {
    constexpr int taughtInBattle[] = {3, 4, 5};
    levels = known;
    skills.clear();
    // All groups stay in levels, but only those whose first level has a listed type enter skills,
    // with their highest level: 1, 3, 2 gives the ID of level 3.
    for (const auto& [group, own] : known) {
        const config::Skills* first = ConfigManager::Instance().GetSkillsByGroupIdAndLv(group, 1);
        if (first && std::ranges::count(taughtInBattle, first->Type) > 0)
            skills.push_back(ConfigManager::Instance().GetSkillsByGroupIdAndLv(group, std::ranges::max(own))->ID);
    }
}

int FightHeroData::curAliveSoldierNum() const {
    return Sum(curAliveSoldierNumDict);
}

int FightHeroData::curDeadSoldierNum() const {
    return Sum(curDeadSoldierNumDict);
}

// Gives each kind of soldier a zero in both counts from the start. Ids below 1 are skipped, and a
// kind listed twice shares one entry.
FightHeroData::FightHeroData(const HeroSetup& setup) : HeroSetup(setup) {
    for (const int soldier : playerHeroData.Solders) {
        if (soldier < 1) continue;
        curAliveSoldierNumDict[soldier] = 0;
        curDeadSoldierNumDict[soldier] = 0;
    }
}

FightHeroData* MazeState::GetHeroData(int heroId) {
    const auto found = std::find_if(heroes.begin(), heroes.end(),
                                    [&](const FightHeroData& hero) { return hero.playerHeroData.HeroId == heroId; });
    return found == heroes.end() ? nullptr : &*found;
}

// Empty means the price can be paid. With 30 ore and 25 gold, a price of 50 and 20 names only the
// 20 ore.
std::string MazeState::Lacks(Cost price) const {
    const int noOre = price.mineral - ore, noGold = price.gold - gold;
    if (noOre <= 0 && noGold <= 0) return {};
    if (noGold <= 0) return fmt::format("还差{}矿石", noOre);
    return noOre <= 0 ? fmt::format("还差{}金币", noGold) : fmt::format("还差{}矿石、{}金币", noOre, noGold);
}

void MazeState::UpdateFightHeroDataByAddExp(int heroId, int addExp) {
    FightHeroData* hero = GetHeroData(heroId);
    if (!hero) return;
    hero->curTotalExp += addExp;
    hero->curHeroLv = 1;
    hero->curLvHadExp = hero->curTotalExp;
    hero->curLvNeedExp = 0;
    const std::string& needs = ConfigManager::Instance().FightBaseDic->HeroExp;
    if (needs.empty()) return;
    // With needs of 100|200, a total of 250 pays the first 100 and stops at level 2 with 150 of
    // 200. A total of 300 or more passes the list: level 3, and a need of 0 as nothing is left to
    // reach.
    for (const int need : engine::ParseInts(needs, '|')) {
        hero->curLvNeedExp = need;
        if (hero->curLvHadExp < need) return;
        hero->curLvHadExp -= need;
        ++hero->curHeroLv;
    }
    hero->curLvNeedExp = 0;
}

// Also refreshes both task texts, but leaves them as they were when there is no such task or it is
// of another type.
bool MazeState::CheckCurSoldierTask() {
    constexpr int callSoldiers = 1;
    const config::Soldiers* task = ConfigManager::Instance().FightSoldierSkillDict.Find(curSoldierTaskId);
    if (!task || task->type != callSoldiers) return false;
    const auto needed = static_cast<int>(engine::ParseInt(task->Content));
    curSoldierTaskDesc = fmt::format(fmt::runtime(task->Desc), callNormalSoldierNum, needed);
    curSoldierTaskShortDesc = fmt::format("{}/{}", callNormalSoldierNum, needed);
    return callNormalSoldierNum >= needed;
}

}  // namespace maze
