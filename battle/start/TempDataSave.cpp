#include "battle/start/TempDataSave.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/player/NetworkPlayerManager.h"
#include "client/player/requests/player/PlayerBaseHelper.h"
#include "config/client/ConfigManager.h"
#include "engine/base/Text.h"
#include "server/player/OneEvents.h"

using RQFramework::ConfigManager;
using RQFramework::player;

namespace {

int Sum(const battle::InOrder<int, int>& counts) {
    int sum = 0;
    for (const auto& [id, count] : counts) sum += count;
    return sum;
}

// The best level of each group, of those kinds of skills.
std::vector<int> BestOf(const TempDataSave::SkillLevels& skills, std::initializer_list<int> types) {
    std::vector<int> best;
    for (const auto& [group, levels] : skills) {
        const config::Skills* first = ConfigManager::Instance().GetSkillsByGroupIdAndLv(group, 1);
        if (!first || std::find(types.begin(), types.end(), first->Type) == types.end()) continue;
        const int highest = levels.empty() ? 0 : *std::max_element(levels.begin(), levels.end());
        best.push_back(ConfigManager::Instance().GetSkillsByGroupIdAndLv(group, highest)->ID);
    }
    return best;
}

void Learn(TempDataSave::SkillLevels& levels, std::vector<int>& skills, const config::Skills& skill) {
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

TempDataSave& TempDataSave::Instance() {
    static TempDataSave data;
    return data;
}

void TempDataSave::ClearData() {
    startMineralNum = startGoldMNum = 0;
    resAddPer1 = resAddPer2 = resCapacityPer1 = resCapacityPer2 = 0;
    resFuHuoSpeed1 = resFuHuoSpeed2 = heroGetExpAddPer = 0;
    killEnemyGetMineralPer = killEnemyGetMineralNum = 0;
    buildMinusDamageHurt = 0;
    fightTechData.Clear();
    resTechData.Clear();
    techTechData.Clear();
    selectHeroHeadHeroId = 0;
    callNormalSoldierNum = 0;
    curSoldierTaskId = 1001;
    curActivateHeroNum = 0;
    mainCityLv = 1;
    for (FightHeroData& hero : tmpFightHeroList) {
        // What he brings from outside stays; all else begins anew.
        FightHeroData fresh;
        fresh.heroId = hero.heroId;
        fresh.playerHeroData = hero.playerHeroData;
        fresh.copyMirrorMaxHeroNum = hero.copyMirrorMaxHeroNum;
        fresh.mercenaries = hero.mercenaries;
        fresh.talentSkillId = hero.talentSkillId;
        fresh.outSideSkills = hero.outSideSkills;
        for (const int soldier : hero.playerHeroData.Solders) {
            if (soldier < 1) continue;
            fresh.curAliveSoldierNumDict[soldier] = 0;
            fresh.curDeadSoldierNumDict[soldier] = 0;
        }
        hero = std::move(fresh);
    }
}

FightHeroData* TempDataSave::GetHeroData(int heroId) {
    const auto found = std::find_if(tmpFightHeroList.begin(), tmpFightHeroList.end(), [&](const FightHeroData& hero) {
        return hero.playerHeroData.HeroId == heroId;
    });
    return found == tmpFightHeroList.end() ? nullptr : &*found;
}

void TempDataSave::UpdateFightHeroDataByAddExp(int heroId, int addExp) {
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

void TempDataSave::UpdateHeroFightDataSkills(int heroId, const SkillLevels& skills) {
    FightHeroData* hero = GetHeroData(heroId);
    if (!hero) return;
    hero->mySkillDict = skills;
    hero->inSideSkills = BestOf(skills, {3, 4, 5});
}

void TempDataSave::UpdateHeroFightDataSoldierSkills(int heroId, const SkillLevels& skills) {
    FightHeroData* hero = GetHeroData(heroId);
    if (!hero) return;
    hero->mySoldierSkillDict = skills;
    hero->inSideSoldierSkills = BestOf(skills, {7});
}

void TempDataSave::UpdateHeroFightDataOneSkill(int heroId, const config::Skills& skill) {
    if (FightHeroData* hero = GetHeroData(heroId)) Learn(hero->mySkillDict, hero->inSideSkills, skill);
}

void TempDataSave::UpdateHeroFightDataSoldierOneSkill(int heroId, const config::Skills& skill) {
    if (FightHeroData* hero = GetHeroData(heroId)) Learn(hero->mySoldierSkillDict, hero->inSideSoldierSkills, skill);
}

void TempDataSave::ClearFightHeroDataShowSkillList(int heroId) {
    if (FightHeroData* hero = GetHeroData(heroId)) hero->curShowCanLearnList.Clear();
}

void TempDataSave::ClearFightHeroDataSoldierShowSkillList(int heroId) {
    if (FightHeroData* hero = GetHeroData(heroId)) hero->curShowSoldierCanLearnList.Clear();
}

bool TempDataSave::CheckCurSoldierTask() {
    constexpr int callSoldiers = 1;
    const config::Soldiers* task = ConfigManager::Instance().FightSoldierSkillDict.Find(curSoldierTaskId);
    if (!task || task->type != callSoldiers) return false;
    const auto needed = static_cast<int>(engine::ParseInt(task->Content));
    curSoldierTaskDesc = fmt::format(fmt::runtime(task->Desc), callNormalSoldierNum, needed);
    curSoldierTaskShortDesc = fmt::format("{}/{}", callNormalSoldierNum, needed);
    return callNormalSoldierNum >= needed;
}

void TempDataSave::UpdateDungeonsServer(int starNum, std::function<void()> restart) {
    if (!MigongDb) return;
    constexpr int lost = -2;
    EModel::StageEnd end{.kingType = kingType,
                         .starNum = starNum,
                         .stage = MigongDb->MiGongID,
                         .otherId = starNum > 0 ? 0 : lost,
                         .restartAction = std::move(restart)};
    if (constexpr int mainLine = 0; MigongDb->LevelType == mainLine) {
        end.type = dungeonsType == 0 ? EModel::ConfigGetAward::PveTonguan : EModel::ConfigGetAward::PveKNTonguan;
        const bool firstThree = NoteStars(end.oneEventData.emplace(), starNum);
        if (starNum > 0) end.otherId = firstThree;
    } else {
        end.type = EModel::ConfigGetAward::OTherTonguan;
    }
    EModel::PlayerBaseHelper::OnGetAwardByConfigAsyncNew(std::move(end)).Coroutine();
}

bool TempDataSave::NoteStars(EModel::PlayerOneEventDataServer& stars, int starNum) const {
    constexpr int firstStage = 11;
    const int line = dungeonsType == 0 ? EModel::OneEvent::StageStars : EModel::OneEvent::HardStageStars;
    // Nobody has stars on the hard line before his first victory there.
    if (const auto* saved = player().GetFindOneEventData(line)) stars = *saved;
    stars.OneEventId = line;
    // A lost run opens nothing, and an old stage doesn't take back what later ones have opened.
    if (starNum > 0) stars.Extend = std::max(stars.Extend, MigongDb->NextLevel);
    std::vector<int> best;
    if (!stars.EventStr.empty()) best = engine::ParseInts(stars.EventStr, '|');
    const auto place = static_cast<size_t>(MigongDb->MiGongID - firstStage);
    best.resize(std::max(best.size(), place + 1));
    const bool firstThree = starNum == 3 && best[place] != 3;
    if (starNum > best[place]) {
        best[place] = starNum;
        stars.EventStr = fmt::format("{}", fmt::join(best, "|"));
    }
    return firstThree;
}
