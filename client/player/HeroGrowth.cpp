/*
 * Works out what the player's bag could do for a hero, and which hero a task should lead to. Small
 * tests for rank, star, equipment and soldiers look at his record, the bag and the config tables.
 * GrowthOf gathers their answers for one hero, while the HeroTo functions hand such tests as
 * ordered wishes to WhoSuits, which searches the sorted list. The tests for rank and equipment
 * need a hero with a current job.
 */
#include "client/player/HeroGrowth.h"

#include <algorithm>
#include <functional>
#include <initializer_list>

#include "client/player/Bag.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/Roster.h"
#include "config/client/ConfigManager.h"
#include "config/rules/HeroPrices.h"
#include "config/rules/ItemKinds.h"
#include "config/rules/ItemTexts.h"
#include "engine/base/Text.h"

namespace RQFramework {
namespace {

using EModel::PlayerHeroData;

bool CanPay(const std::string& price) {
    if (price == "0") return true;
    return std::ranges::all_of(EModel::ConfigHelper::DecodeItem(price),
                               [](const auto& part) { return CountOf(part.first) >= part.second; });
}

// What the next rank in his job takes; none when he has the highest.
const config::CareerLv* StepToNextRank(const PlayerHeroData& hero) {
    const auto* rank = ConfigManager::Instance().GetCareerLv(hero.CurrentJob->JobId, hero.CurrentJob->Rank);
    return rank && hero.CurrentJob->Rank < rank->max ? rank : nullptr;
}

// Takes the level from outside, so that HeroToRank can also ask about one he would only reach with
// his books.
bool RankWaitsAt(int level, const PlayerHeroData& hero) {
    const auto* step = StepToNextRank(hero);
    return step && level >= step->UnlockLv && CanPay(step->CostProp);
}

bool RankWaits(const PlayerHeroData& hero) {
    return RankWaitsAt(hero.HeroLv, hero);
}

bool StarWaits(const PlayerHeroData& hero) {
    if (hero.StarLevel >= highestStar) return false;
    const auto* stage = ConfigManager::Instance().GetHeroStarStage(hero.HeroId, hero.StarLevel, hero.StarChildLevel);
    // A cost of "0" means that no star waits here, though CanPay alone would call it free.
    return stage && stage->Cost != "0" && CanPay(stage->Cost);
}

// With forBarePlace only a place where he wears nothing counts; otherwise a piece of strictly
// higher quality does too, so 4 beats a worn 3 and another 3 doesn't.
bool EquipmentWaits(const PlayerHeroData& hero, bool forBarePlace = false) {
    const auto& tables = ConfigManager::Instance();
    return std::ranges::any_of(player().PlayerItemDic, [&](const EModel::PlayerItemData& piece) {
        const auto* row = tables.GetItemDataByID(piece.Itemid);
        if (!row || row->Type != config::Equipment || !CanWear(hero, *row) || GetEquipOwner(piece.Id) != 0)
            return false;
        const auto* worn = WornPiece(hero, row->Type2);
        return !worn || (!forBarePlace && tables.ItemDict.At(worn->Itemid).Quality < row->Quality);
    });
}

bool SoldiersWait(const PlayerHeroData& hero) {
    const auto carried = static_cast<size_t>(GetHeroSoldierNum(hero.HeroId));
    // Carrying 2 with room for 3 is not enough when he knows only 2 kinds.
    return carried < static_cast<size_t>(GetHeroSoliderMaxNum(hero.HeroId)) && carried < GetKnownSoldiers(hero).size();
}

// Who suits the first of these, those in the line-up before others; else the next of them; else anyone. Where the task
// names a goal, whoever is nearest to it comes first.
const PlayerHeroData* WhoSuits(std::initializer_list<std::function<bool(const PlayerHeroData&)>> wishes,
                               int32_t PlayerHeroData::*reached = nullptr) {
    auto heroes = GetSortHeroList(EModel::FormationType::Pve);
    // Stable, so that heroes with equal values stay in the order of the sorted list.
    if (reached) std::ranges::stable_sort(heroes, std::greater(), [=](const auto* hero) { return hero->*reached; });
    // The whole list is searched for one wish before the next is tried, so a later hero who meets
    // the first wish beats an earlier one who meets only the second.
    for (const auto& suits : wishes) {
        const auto hero = std::ranges::find_if(heroes, [&](const auto* hero) { return suits(*hero); });
        if (hero != heroes.end()) return *hero;
    }
    return GetFirstHero();
}

}  // namespace

std::vector<Books> BooksInBag() {
    const auto& tables = ConfigManager::Instance();
    std::vector<Books> books;
    // Kinds stay in the list whatever their count. BooksBackFor takes the first entry, so the
    // table has to name at least one.
    for (const int id : EModel::ConfigHelper::DecodeArray(tables.ConfigurationDict.At(config::experienceBooksRow).Ids1))
        books.push_back({id, CountOf(id), engine::ParseInt(tables.ItemDict.At(id).Effect)});
    return books;
}

int64_t ExperienceForLevel(int level) {
    const auto& tables = ConfigManager::Instance();
    const config::EXP* row = tables.GetExpLv(level);
    return row ? row->Exp : tables.EXPDict.All().back().Exp;  // a damaged save may know higher levels
}

Books BooksBackFor(const PlayerHeroData& hero) {
    int64_t experience = hero.HeroExp;
    // A hero at level 3 with 50 left over, where levels 1 and 2 took 100 and 200, comes to 350.
    for (int level = 1; level < hero.HeroLv; ++level) experience += ExperienceForLevel(level);
    Books back = BooksInBag().front();
    const float part = ConfigManager::Instance().ConfigurationDict.At(config::resetRefundRow).Ids;
    back.count = config::BooksBack(experience, back.experience, part);
    return back;
}

int LevelWithAll(const PlayerHeroData& hero, const std::vector<Books>& books) {
    int64_t experience = hero.HeroExp;
    for (const Books& kind : books) experience += kind.count * kind.experience;
    int level = hero.HeroLv;
    // From level 1 with 250 in all and costs of 100 and 200, he pays 100, keeps 150 and stops at
    // level 2.
    while (level < GetHeroMaxlevel() && experience >= ExperienceForLevel(level))
        experience -= ExperienceForLevel(level++);
    return level;
}

const EModel::PlayerItemData* WornPiece(const PlayerHeroData& hero, int kind) {
    for (const int64_t uid : hero.EquipList) {
        const auto* piece = player().GetPlayerItemDataByUid(uid);
        const auto* row = piece ? ConfigManager::Instance().GetItemDataByID(piece->Itemid) : nullptr;
        // Entries whose piece or table row isn't found are passed over, so callers can rely on the
        // row of what they get.
        if (row && row->Type2 == kind) return piece;
    }
    return nullptr;
}

const PlayerHeroData* HeroToDress() {
    return WhoSuits({[](const auto& hero) { return EquipmentWaits(hero, true); }});
}

const PlayerHeroData* HeroToRaise() {
    // The bag is counted once here and the list kept in the test, which runs for one hero after
    // another.
    const auto canRise = [books = BooksInBag()](const auto& hero) { return LevelWithAll(hero, books) > hero.HeroLv; };
    return WhoSuits({canRise, [](const auto& hero) { return hero.HeroLv < GetHeroMaxlevel(); }});
}

const PlayerHeroData* HeroToRank() {
    // Whom a few books bring to the level that it takes comes before one who has to wait for it.
    const auto canWithBooks = [books = BooksInBag()](const auto& hero) {
        return RankWaitsAt(LevelWithAll(hero, books), hero);
    };
    return WhoSuits({RankWaits, canWithBooks, StepToNextRank});
}

const PlayerHeroData* HeroToLevel(int level) {
    // With heroes at 30, 25 and 12 and a goal of 28, the order from the highest down makes 25 the
    // first one below it.
    return WhoSuits({[=](const auto& hero) { return hero.HeroLv < level; }}, &PlayerHeroData::HeroLv);
}

const PlayerHeroData* HeroToStar(int star) {
    const auto below = [=](const auto& hero) { return hero.StarLevel < star; };
    return WhoSuits({[&](const auto& hero) { return below(hero) && StarWaits(hero); }, below},
                    &PlayerHeroData::StarLevel);
}

bool CanWear(const PlayerHeroData& hero, const config::Item& piece) {
    const config::Career* job = ConfigManager::Instance().GetCareer(hero.CurrentJob->JobId);
    return job && piece.Type3 == job->Type;
}

HeroGrowth GrowthOf(const PlayerHeroData& hero) {
    return {.level = LevelWithAll(hero, BooksInBag()) > hero.HeroLv,
            .rank = RankWaits(hero),
            .star = StarWaits(hero),
            .equipment = EquipmentWaits(hero),
            .soldiers = SoldiersWait(hero)};
}

HeroGrowth GrowthToTell(const PlayerHeroData& hero) {
    // Has to come first: the tests for rank and equipment read the job without asking.
    if (!hero.CurrentJob) return {};
    return FightsInMainLine(hero.HeroId) ? GrowthOf(hero) : HeroGrowth{.star = StarWaits(hero)};
}

}  // namespace RQFramework
