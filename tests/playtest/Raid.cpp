/*
 * Answers boss raid messages with made-up standings, on top of the handlers the server already
 * has. RaidHandlers takes the full set and adds answers for the raid's data, its reset and its
 * award. Own is built anew for each request, so only the award changes the player's records.
 */
#include "tests/playtest/Raid.h"

#include "config/client/ConfigManager.h"
#include "engine/base/Text.h"
#include "server/AllHandlers.h"
#include "server/messages/Boss.h"

namespace playtest {
namespace {

using namespace EModel;

// Heroes are taken by their place in the config list: firstHero 4 with 2 heroes gives entries 4
// and 5. If the list is shorter, at() throws.
PlayerBossInfoPB Standing(const std::string& name, int score, int seconds, size_t firstHero, size_t heroes) {
    PlayerBossInfoPB standing{.NickName = name, .Score = score, .BossCostTime = seconds, .TotalScore = score};
    const auto all = RQFramework::ConfigManager::Instance().GetHeroDataList();
    for (size_t i = firstHero; i < firstHero + heroes; ++i) {
        const int job = static_cast<int>(engine::ParseInt(all.at(i)->InitCareer));
        standing.HeroList.push_back({.HeroLv = 31, .HeroId = all[i]->ID, .CurrentJob = HeroJobInfo{.JobId = job}});
    }
    return standing;
}

// All of his heroes have fought the first stage already.
PlayerBossInfoPB Own(PlayerRecords& player) {
    PlayerBossInfoPB own{.BossLevel = 1, .TotalScore = 4200, .Rank = 2, .BossType = 1};
    own.FightInfos = {{.Id = 1, .CurHp = 8000}};
    for (const auto& hero : player.Get<PlayerHeroInfo>().HeroList) own.FightInfos[0].UsedList.push_back(hero.HeroId);
    return own;
}

}  // namespace

Handlers RaidHandlers() {
    Handlers handlers = AllHandlers();
    handlers.Add(+[](const C2G_GetBossData&, PlayerRecords& player) {
        // The second standing agrees with Own, which has the same 4200 points and Rank 2; change
        // them together.
        return G2C_GetBossData{.Info = Own(player),
                               .RankList = {Standing("桌角的风", 9300, 125, 0, 3), Standing("小明", 4200, 59, 4, 2)},
                               .BossBuffs = {87210, 87230, 87250}};
    });
    handlers.Add(+[](const C2G_BossReset& request, PlayerRecords& player) {
        G2C_BossReset answer{.Info = Own(player)};
        // A reset of boss 1 leaves no fight in the answer, any other id leaves the one there is.
        std::erase_if(answer.Info->FightInfos, [&](const auto& fight) { return fight.Id == request.BossId; });
        return answer;
    });
    handlers.Add(+[](const C2G_GetBossAward&, PlayerRecords& player) {
        player.Change<PlayerBaseInfo>().BossGetAwardLevel = 4200;
        return G2C_GetBossAward{.GetAwardLevel = 4200, .AwardStr = "1:11:60"};
    });
    return handlers;
}

}  // namespace playtest
