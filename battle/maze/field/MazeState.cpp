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

// The best level of each group, of those kinds of skills.
std::vector<int> BestOf(const MazeState::SkillLevels& skills, std::initializer_list<int> types) {
    std::vector<int> best;
    for (const auto& [group, levels] : skills) {
        const config::Skills* first = ConfigManager::Instance().GetSkillsByGroupIdAndLv(group, 1);
        if (!first || std::find(types.begin(), types.end(), first->Type) == types.end()) continue;
        const int highest = levels.empty() ? 0 : *std::max_element(levels.begin(), levels.end());
        best.push_back(ConfigManager::Instance().GetSkillsByGroupIdAndLv(group, highest)->ID);
    }
    return best;
}

void Learn(MazeState::SkillLevels& levels, std::vector<int>& skills, const config::Skills& skill) {
    std::vector<int>& own = levels[skill.skillid];
    if (std::find(own.begin(), own.end(), skill.Level) == own.end()) own.push_back(skill.Level);
    if (std::find(skills.begin(), skills.end(), skill.ID) != skills.end()) return;
    const auto lower = std::find_if(skills.begin(), skills.end(), [&](int id) {
        const config::Skills* known = ConfigManager::Instance().GetSkill(id);
        return known && known->skillid == skill.skillid && known->Level < skill.Level;
    });
    if (lower == skills.end())
        skills.push_back(skill.ID);
    else
        *lower = skill.ID;
}

}  // namespace

int FightHeroData::curAliveSoldierNum() const {
    return Sum(curAliveSoldierNumDict);
}

int FightHeroData::curDeadSoldierNum() const {
    return Sum(curDeadSoldierNumDict);
}

FightHeroData::FightHeroData(const HeroSetup& setup) : HeroSetup(setup) {
    for (const int soldier : playerHeroData.Solders) {
        if (soldier < 1) continue;
        curAliveSoldierNumDict[soldier] = 0;
        curDeadSoldierNumDict[soldier] = 0;
    }
}

FightHeroData* MazeState::GetHeroData(int heroId) {
    const auto found = std::find_if(tmpFightHeroList.begin(), tmpFightHeroList.end(),
                                    [&](const FightHeroData& hero) { return hero.playerHeroData.HeroId == heroId; });
    return found == tmpFightHeroList.end() ? nullptr : &*found;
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
    for (const int need : engine::ParseInts(needs, '|')) {
        hero->curLvNeedExp = need;
        if (hero->curLvHadExp < need) return;
        hero->curLvHadExp -= need;
        ++hero->curHeroLv;
    }
    hero->curLvNeedExp = 0;
}

void MazeState::UpdateHeroFightDataSkills(int heroId, const SkillLevels& skills) {
    FightHeroData* hero = GetHeroData(heroId);
    if (!hero) return;
    hero->mySkillDict = skills;
    hero->inSideSkills = BestOf(skills, {3, 4, 5});
}

void MazeState::UpdateHeroFightDataSoldierSkills(int heroId, const SkillLevels& skills) {
    FightHeroData* hero = GetHeroData(heroId);
    if (!hero) return;
    hero->mySoldierSkillDict = skills;
    hero->inSideSoldierSkills = BestOf(skills, {7});
}

void MazeState::UpdateHeroFightDataOneSkill(int heroId, const config::Skills& skill) {
    if (FightHeroData* hero = GetHeroData(heroId)) Learn(hero->mySkillDict, hero->inSideSkills, skill);
}

void MazeState::UpdateHeroFightDataSoldierOneSkill(int heroId, const config::Skills& skill) {
    if (FightHeroData* hero = GetHeroData(heroId)) Learn(hero->mySoldierSkillDict, hero->inSideSoldierSkills, skill);
}

void MazeState::ClearFightHeroDataShowSkillList(int heroId) {
    if (FightHeroData* hero = GetHeroData(heroId)) hero->curShowCanLearnList.Clear();
}

void MazeState::ClearFightHeroDataSoldierShowSkillList(int heroId) {
    if (FightHeroData* hero = GetHeroData(heroId)) hero->curShowSoldierCanLearnList.Clear();
}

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
