#include "battle/start/PrepareMaze.h"

#include <algorithm>
#include <functional>

#include "battle/start/TempDataSave.h"
#include "client/core/SceneSystem.h"
#include "client/core/UIModuleSystem.h"
#include "client/player/Companions.h"
#include "client/player/Company.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/Roster.h"
#include "client/player/requests/player/PlayerBaseHelper.h"
#include "config/client/ConfigManager.h"

using namespace RQFramework;

namespace {

// Who has never chosen a line-up goes with those he has raised most.
std::vector<int> LineUp(EModel::FormationType type) {
    std::vector<int> heroes = GetPlayerFormationDataByType(type);
    if (!heroes.empty()) return heroes;
    const size_t places = GetFormationMaxNum();
    auto best = GetSortHeroList(type);
    std::ranges::stable_sort(best, std::greater(), [](const auto* hero) { return hero->HeroLv; });
    for (const EModel::PlayerHeroData* hero : best) {
        if (heroes.size() < places) heroes.push_back(hero->HeroId);
    }
    return heroes;
}

// They follow their leader. When he stays at home, a deputy of his who fights leads them.
void BringMercenaries(TempDataSave& data) {
    constexpr int playersCompany = 1;
    const config::Company company = GetCompany(playersCompany);
    for (const int leader : {company.leader, company.deputies[0], company.deputies[1]}) {
        FightHeroData* hero = leader > 0 ? data.GetHeroData(leader) : nullptr;
        if (!hero) continue;
        for (const int troop : company.troops) {
            const int count = troop > 0 ? GetTroopCount(leader, troop) : 0;
            if (count < 1) continue;
            const int form = GetTroopForm(troop).ID;
            hero->mercenaries[form] = count;
            hero->playerHeroData.Solders.push_back(form);
        }
        return;
    }
}

// Before his first victory nobody has been shown how.
bool HasChosen(EModel::FormationType type) {
    constexpr int firstStage = 11;
    return player().PlayerBaseData.PveMaxLevel <= firstStage || !GetPlayerFormationDataByType(type).empty();
}

}  // namespace

bool PrepareMaze(int migongId, int dungeonsType) {
    TempDataSave& data = TempDataSave::Instance();
    data.migongId = migongId;
    data.dungeonsType = data.pveNandu = dungeonsType;
    const config::Migong* const stage = ConfigManager::Instance().GetMigongDataById(migongId);
    data.wanfa = stage ? static_cast<WanFaType>(stage->LevelType) : WanFaType::Normal;
    data.fightType = RQFramework::FightType::Dungeons;
    data.mainCityLv = 1;
    data.curActivateHeroNum = 0;
    data.challengeCallList.clear();
    data.tmpFightHeroList.clear();
    const auto formation = dungeonsType == 0 ? EModel::FormationType::Pve : EModel::FormationType::pveDiff;
    for (const int heroId : LineUp(formation)) {
        const EModel::PlayerHeroData& hero = player().GetPlayerHeroDataByID(heroId);
        if (hero.HeroId != heroId) continue;
        FightHeroData& fighter = data.tmpFightHeroList.emplace_back();
        fighter.heroId = heroId;
        fighter.playerHeroData = hero;
        fighter.playerHeroData.Solders = GetHeroSoldiers(hero);
        fighter.talentSkillId = ConfigManager::Instance().GetTalentIdByQuality(heroId, hero.StarLevel);
        const auto bring = [&](int skill) {
            if (ConfigManager::Instance().GetSkill(skill)) fighter.outSideSkills.push_back(skill);
        };
        for (const int skill : hero.Skills) bring(skill);
        for (const int skill : GetHeroEquipSkills(heroId)) bring(skill);
        // The animal that follows the king helps all of them.
        if (const config::Skills* gift = GiftOf(CurrentCompanion())) bring(gift->ID);
    }
    BringMercenaries(data);
    if (HasChosen(formation) && !data.tmpFightHeroList.empty()) return true;
    Notify(UINotifEnum::OPEN_TIPS_PANEL, "没有出战英雄，请设置编队后再试");
    return false;
}

EModel::ETask<bool> PayForMaze() {
    const TempDataSave& data = TempDataSave::Instance();
    if (data.wanfa != WanFaType::OnlyTroop && data.wanfa != WanFaType::OnlyBoss) co_return true;
    co_return co_await EModel::PlayerBaseHelper::OnGetAwardByConfigAsync(EModel::ConfigGetAward::HuodongTongguan,
                                                                         data.migongId, 0);
}

void EnterMaze() {
    Notify(UINotifEnum::CLOSE_MAIN_PANEL);
    SceneSystem::Instance().CurrentSceneName = "MiGong";
    Notify(UINotifEnum::OPEN_LOADING_PANEL);
}
