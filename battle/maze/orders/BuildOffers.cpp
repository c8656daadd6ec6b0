/*
 * Works out what the player may build, raise, hire or sell, and carries out his choice. The For
 * methods turn table rows into offers with a price and, where needed, a reason why they are
 * locked; the Buy methods take such an offer back. An offer is a snapshot, so buying checks the
 * building's state again and asks CanBuy about lock, top level and resources. The work is started
 * before the price is taken, so a refusal costs nothing. MayBuild and MayRaise use the same offer
 * rules but leave the price out.
 */
#include "battle/maze/orders/BuildOffers.h"

#include <fmt/format.h>

#include <algorithm>

#include "battle/maze/buildings/BaseCityBuildC.h"
#include "battle/maze/buildings/BuildManager.h"
#include "battle/maze/buildings/EmptyBuildC.h"
#include "battle/maze/buildings/WallBuildC.h"
#include "battle/maze/field/MiGongManager.h"
#include "engine/base/Log.h"
#include "engine/base/Numbers.h"
#include "engine/base/Text.h"

using RQFramework::ConfigManager;
using RQFramework::SciAttType;

namespace maze {

namespace {

// An empty cell counts as 0, which serves as no requirement.
int Number(const std::string& text) {
    return text.empty() ? 0 : static_cast<int>(engine::ParseInt(text));
}

// A building at this level: the next one, or the last when there is no higher one.
BuildOffer OfBuilding(const MiGongManager& battle, BuildType type, int owned) {
    const auto row = [&](int level) {
        return ConfigManager::Instance().GetFightUpDbByLevelAndType(static_cast<int>(type), level);
    };
    BuildOffer offer{.kind = owned == 0 ? BuildOffer::Kind::Build : BuildOffer::Kind::Upgrade, .type = type};
    offer.ownedLevel = owned;
    const config::FightUp* next = row(owned + 1);
    // At the top level the offer shows the row he already has and returns with a cost of 0, and
    // isMax keeps CanBuy from selling it.
    offer.row = next ? next : row(owned);
    offer.isMax = !next;
    if (!next) return offer;
    // The tech takes a fixed amount off and not a percentage: 50 less 20 costs 30, and 50 less 60
    // costs 0, never a negative price.
    offer.cost = std::max(next->Cost - engine::RoundHalfEven(battle.techs.maze[SciAttType::BuildCost]), 0);
    // The tests below form a chain, so the player sees only the first obstacle: castle level, then
    // the limit on new buildings, then chapter progress. The limit isn't asked for an upgrade.
    const int stage = Number(next->Unlock), cityLevel = Number(next->Unlock1);
    if (battle.data.mainCityLv < cityLevel)
        offer.lockedTip = fmt::format("该建筑解锁需要基地升到{}级", cityLevel);
    else if (owned == 0 && !battle.buildManager->IsCanBuildTower(type))
        offer.lockedTip = "该建筑已达建造上限";
    else if (battle.home.PveMaxLevel < stage)
        offer.lockedTip =
            fmt::format("该建筑解锁通关普通章节{}后解锁", ConfigManager::Instance().GetVictoryThatOpens(stage));
    return offer;
}

BuildOffer OfCity(const BaseCityBuildC& city, int work, int owned) {
    const auto row = [&](int level) {
        return ConfigManager::Instance().GetFightUpDbByBuildIDAndConcernAndLv(work, works::Concern(city.Type), level);
    };
    BuildOffer offer{.kind = BuildOffer::Kind::Tech, .type = city.Type};
    offer.ownedLevel = owned;
    const config::FightUp* next = row(owned + 1);
    // The highest walls can still be mended, for what they cost.
    const auto damaged = [](const WallBuildC* wall) { return wall->CurHp < wall->HpMax; };
    // Using the current row as the next one keeps isMax false, so the mending can be bought at
    // that row's cost. With all walls whole the offer is at its maximum again.
    if (!next && work == works::wall && std::ranges::any_of(city.ownedAreaC.walls, damaged)) next = row(owned);
    offer.row = next ? next : row(owned);
    offer.isMax = !next;
    if (!next) return offer;
    offer.cost = next->Cost;
    // Who would find nothing there isn't hired.
    const auto has = [&](BuildType pile) { return std::ranges::count(city.ownedAreaC.builds, pile, &BuildC::Type) > 0; };
    if (work == works::fruit && !has(BuildType::FruitTree)) offer.lockedTip = "这块领地没有结晶树，采晶工没活干";
    if (work == works::gold && !has(BuildType::GoldMineral)) offer.lockedTip = "这块领地没有金脉，淘金工没活干";
    // These tests are not a chain: a later one overwrites the tip, so a building level that is too
    // low is what the player reads, even if there is also no tree or vein.
    if (city.Level < next->NeedLv) offer.lockedTip = fmt::format("需要该建筑升级到{}级", next->NeedLv);
    return offer;
}

}  // namespace

std::vector<BuildOffer> BuildOffers::For(const EmptyBuildC&) const {
    const auto& ids = curTowerType == 1 ? battle_.home.Towers : battle_.home.HighTowers;
    std::vector<BuildOffer> offers;
    for (const int id : ids) {
        // Ids below 1 stand for no tower and are passed over, as are ids without a row for level
        // 1. Walls are left out too.
        const config::FightUp* row =
            id < 1 ? nullptr : ConfigManager::Instance().GetFightUpDbByBuildIDAndConcernAndLv(id, 0, 1);
        if (row && BuildType(row->Type1) != BuildType::Wall)
            offers.push_back(OfBuilding(battle_, BuildType(row->Type1), 0));
    }
    return offers;
}

bool BuildOffers::MayBuild(BuildType type) const {
    const config::FightUp* row = ConfigManager::Instance().GetFightUpDbByLevelAndType(static_cast<int>(type), 1);
    // It reads row without a check, so it may only be called after row has been tested, as the
    // return statement does.
    const auto among = [&](const std::vector<int>& ids) { return std::ranges::count(ids, row->BuildId) > 0; };
    return row && (among(battle_.home.Towers) || among(battle_.home.HighTowers)) &&
           OfBuilding(battle_, type, 0).lockedTip.empty();
}

// One suitable building is enough. Those being destroyed don't count, and neither a lack of ore
// nor an upgrade already running is considered.
bool BuildOffers::MayRaise(BuildType type) const {
    return std::ranges::any_of(battle_.GetMyAllBuildCs(), [&](const BuildC* build) {
        if (build->Type != type || build->isInDestroy) return false;
        const BuildOffer next = OfBuilding(battle_, type, build->fightUp->Lv);
        return !next.isMax && next.lockedTip.empty();
    });
}

std::vector<BuildOffer> BuildOffers::For(const BuildC& build) const {
    std::vector<BuildOffer> offers;
    // Buildings of another team, broken ones and those already gone get an empty list.
    if (build.team != BattleTeam::BlueTeam || build.isBroke || build.Gone()) return offers;
    switch (build.Type) {
        case BuildType::Base:
        case BuildType::Fortress: {
            const auto& city = static_cast<const BaseCityBuildC&>(build);
            offers.push_back(OfCity(city, works::fruit, city.FarmTechLv));
            offers.push_back(OfCity(city, works::wall, city.WallTechLv));
            if (battle_.home.PveMaxLevel >= ConfigManager::Instance().FightBaseDic->Lock)
                offers.push_back(OfCity(city, works::gold, city.FarmTechLv1));
            break;
        }
        case BuildType::None:
        case BuildType::Wall:
        case BuildType::MonsterFactory:
        case BuildType::FruitTree:
        // Returns at once, so these kinds can't be sold either.
        case BuildType::GoldMineral: return offers;
        default: offers.push_back(OfBuilding(battle_, build.Type, build.fightUp->Lv));
    }
    // A sale needs both a positive price in the table and a slot that the building stands on.
    if (build.fightUp->Sell > 0 && build.emptyBuildC)
        offers.push_back(
            {.kind = BuildOffer::Kind::Sell, .type = build.Type, .row = build.fightUp, .cost = build.fightUp->Sell});
    return offers;
}

bool BuildOffers::CanBuy(const BuildOffer& offer) {
    const std::string lacks = battle_.data.Lacks({offer.cost, 0});
    // The first reason that applies is the one he is told: lock, then top level, then missing
    // resources.
    const std::string why = !offer.lockedTip.empty() ? offer.lockedTip
                            : offer.isMax            ? "当前科技已满级"
                            : !lacks.empty()         ? "资源不足，" + lacks
                                                     : "";
    if (!why.empty()) battle_.Tip(why);
    return why.empty();
}

bool BuildOffers::Buy(EmptyBuildC& slot, const BuildOffer& offer) {
    // A slot that is taken or gone is refused without a tip. CanBuy also guards the row used next:
    // an offer that isn't at its maximum has one.
    if (!slot.Empty() || slot.Gone() || !CanBuy(offer)) return false;
    slot.Begin(*offer.row);
    battle_.ChangeMineralNum(-offer.cost);
    return true;
}

bool BuildOffers::Buy(BuildC& build, const BuildOffer& offer) {
    if (build.Gone() || build.isBroke) return false;
    // A sale skips CanBuy, since it pays the player. The sound is played before the building is
    // destroyed, as it needs its position.
    if (offer.kind == BuildOffer::Kind::Sell) {
        battle_.ChangeMineralNum(offer.cost, true);
        battle_.Sound("GOLD", build.position);
        build.RemoveAllFightData();
        build.Destroy();
        return true;
    }
    if (build.isInUpdate && offer.kind == BuildOffer::Kind::Upgrade) {
        battle_.Tip("当前建筑正在升级中");
        return false;
    }
    // It has been raised since this was offered.
    if (offer.kind == BuildOffer::Kind::Upgrade && offer.ownedLevel != build.fightUp->Lv) return false;
    if (!CanBuy(offer)) return false;
    if (offer.kind == BuildOffer::Kind::Tech) {
        // Work may still refuse, for instance when there are too many farmers; leaving here keeps
        // the ore untouched.
        if (!Work(static_cast<BaseCityBuildC&>(build), offer.row->BuildId)) return false;
    } else {
        build.BeginUpgrade();
    }
    battle_.ChangeMineralNum(-offer.cost);
    return true;
}

bool BuildOffers::Work(BaseCityBuildC& city, int work) {
    // Both kinds of farmer share one count and one limit per city; the mine and the walls are free
    // of it.
    if ((work == works::fruit || work == works::gold) && city.curFarmNum >= city.MaxFarmNum) {
        battle_.Tip(fmt::format("每块领地最多只能招募{}个农民", city.MaxFarmNum));
        return false;
    }
    switch (work) {
        case works::fruit: city.FarmTechUpdate(); return true;
        case works::gold: city.FarmTech1Update(); return true;
        case works::mine: city.MineralTechUpdate(); return true;
        case works::wall: city.WallTechUpdate(); return true;
        default:
            engine::log::Error("叫策划检查FightUp表的Type1: {}", work);
            return false;
    }
}

}  // namespace maze
