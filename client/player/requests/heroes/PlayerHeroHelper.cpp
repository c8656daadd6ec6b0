#include "client/player/requests/heroes/PlayerHeroHelper.h"

#include "client/player/requests/Ask.h"
#include "client/player/requests/tasks/TaskCounting.h"
#include "server/messages/Item.h"

namespace EModel::PlayerHeroHelper {
namespace {

void Change(int heroId, auto change) {
    PlayerHeroData hero = player().GetPlayerHeroDataByID(heroId);
    change(hero);
    player().UpdatePlayerHeroData(hero);
}

// Weapon, clothes, shoes, necklace; Item.Type2 counts from the necklace, which is 2.
int PlaceOf(int kind) {
    return kind == 2 ? 3 : kind > 2 ? kind - 3 : kind;
}

}  // namespace

ETask<bool> OnGetHeroListAsync() {
    return AskUnseen(C2G_GetHeroList(),
                     [](const G2C_GetHeroList& answer) { player().UpdatePlayerAllHeroData(answer.HeroList); });
}

ETask<bool> OnGetHeroPreListAsync() {
    return AskUnseen(C2G_GetHeroPreList(),
                     [](const G2C_GetHeroPreList& answer) { player().UpdatePlayerAllHeroPreData(answer.HeroList); });
}

ETask<bool> HeroUpLevelAsync(int heroId, HeroUpLevelType type) {
    return Ask(C2G_HeroUpLevel{.HeroId = heroId, .Type = type}, [=](const G2C_HeroUpLevel& answer) {
        Change(heroId, [&](PlayerHeroData& hero) {
            hero.HeroLv = answer.UpHeroLv;
            hero.HeroExp = answer.UpHeroExp;
        });
        Notify(UINotifEnum::UPDATE_MISSON_PANEL);
        CountForPass(Deed::HeroRaised, 1);
    });
}

ETask<bool> HeroUpStarLevelAsync(int heroId) {
    return Ask(C2G_HeroUpStatLevel{.HeroId = heroId}, [=](const G2C_HeroUpStarLevel& answer) {
        Change(heroId, [&](PlayerHeroData& hero) {
            hero.StarLevel = answer.StarLevel;
            hero.StarChildLevel = answer.StarChildLevel;
        });
    });
}

ETask<bool> HeroUpRankAsync(int heroId) {
    return Ask(C2G_HeroUpRank{.HeroId = heroId}, [=](const G2C_HeroUpRank& answer) {
        Change(heroId, [&](PlayerHeroData& hero) {
            hero.CurrentJob.value().Rank = answer.Rank;
            for (HeroJobInfo& job : hero.HasJobs) {
                if (job.JobId == hero.CurrentJob->JobId) job.Rank = answer.Rank;
            }
        });
        CountForTasks(Deed::RankRaised, 1, {RQFramework::TaskKind::CommonTaskType});
    });
}

ETask<bool> HeroTransferAsync(int heroId, int careerId) {
    return Ask(C2G_HeroTransfer{.HeroId = heroId, .CareerId = careerId}, [=](const G2C_HeroTransfer& answer) {
        Change(heroId, [&](PlayerHeroData& hero) {
            hero.CurrentJob = answer.CurrentJob;
            hero.HasJobs = answer.HasJobs;
        });
    });
}

ETask<bool> HeroChangeSkillAsync(int heroId, int skillId, int place) {
    return Ask(C2G_HeroChangeSkill{.HeroId = heroId, .SkillId = skillId, .Pos = place}, [=](const auto&) {
        Change(heroId, [&](PlayerHeroData& hero) { hero.Skills.at(static_cast<size_t>(place)) = skillId; });
    });
}

ETask<bool> HeroChangeSoldierAsync(int heroId, int soldierId, int place) {
    return Ask(C2G_HeroChangeSoldier{.HeroId = heroId, .SoldierId = soldierId, .Pos = place}, [=](const auto&) {
        Change(heroId, [&](PlayerHeroData& hero) { hero.Solders.at(static_cast<size_t>(place)) = soldierId; });
    });
}

ETask<bool> HeroChangeEquipAsync(int heroId, int64_t equipId, int kind) {
    const int place = PlaceOf(kind);
    return Ask(C2G_HeroChangeEquip{.HeroId = heroId, .EquipId = equipId, .Pos = place}, [=](const auto&) {
        Change(heroId, [&](PlayerHeroData& hero) { hero.EquipList.at(static_cast<size_t>(place)) = equipId; });
    });
}

ETask<bool> EquipLockAsync(int64_t equipId) {
    return Ask(C2G_EquipLock{.EquipId = equipId}, [=](const auto&) {
        const PlayerItemData* item = player().GetPlayerItemDataByUid(equipId);
        if (!item) return;
        PlayerItemData changed = *item;
        changed.Lock = item->Lock == 1 ? 0 : 1;
        player().UpdatePlayerItemData(changed);
    });
}

ETask<bool> HeroDebrisSalvageAsync(std::vector<int64_t> fragments) {
    return Ask(C2G_HeroDebrisSalvage{.UIdList = std::move(fragments)}, [](const auto&) {});
}

}  // namespace EModel::PlayerHeroHelper
