/*
 * Simulates a player's visits by sending requests to the server's handlers through a session in
 * the same process. Play sets the order of a visit: log in, claim, then rounds of summoning,
 * raising and fighting, and at last the copies, events and remaining purchases. Mostly he doesn't
 * work out what he may do but asks and goes by the refusal, which also ends many of the loops. Ask
 * carries the requests and keeps money and crystals up to date for the spending rules. Battles are
 * either fought by the battle callback or, without one, judged by the heroes' levels.
 */
#include "tools/simulate-player/Player.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>

#include "config/rules/Stages.h"
#include "engine/base/Text.h"
#include "server/AllHandlers.h"
#include "server/cards/CardData.h"
#include "server/heroes/Heroes.h"
#include "server/items/Bag.h"
#include "server/messages/ConfigGetAward.h"
#include "server/messages/Hero.h"
#include "server/messages/Item.h"
#include "server/messages/King.h"
#include "server/messages/Login.h"
#include "server/messages/Player.h"
#include "server/messages/Shop.h"
#include "server/messages/Task.h"
#include "server/messages/Tech.h"
#include "server/player/OneEvents.h"
#include "server/shop/Shop.h"

namespace EModel {
namespace {

constexpr int chapterTask = 1;
constexpr int allStars = 3;
constexpr size_t teamSize = 5;

// Those he fights with: the best heroes first.
std::vector<PlayerHeroData> Team(const std::vector<PlayerHeroData>& owned) {
    std::vector<PlayerHeroData> team;
    // Heroes without a current job are left out, so callers may read CurrentJob of a team member
    // without checking it.
    std::ranges::copy_if(owned, std::back_inserter(team), [](const auto& hero) { return hero.CurrentJob.has_value(); });
    std::ranges::stable_sort(team, std::greater(), [](const auto& hero) { return hero.HeroLv; });
    // Without the minimum, resize would fill up a smaller team with blank heroes.
    team.resize(std::min(team.size(), teamSize));
    return team;
}

}  // namespace

Player::Player() : session(store, AllHandlers()) {
    tables.LoadAllConfig();
    Ask(C2G_CreateRole{.PlayerBase = PlayerBaseDataServer{.NickName = "小卒"}, .OneEventList = StartingOneEvents()});
}

template <class Request>
typename Request::Response Player::Ask(Request request) {
    // The answer is read only at the end, after Update has run and the account has been looked at
    // again.
    const auto answer = session.Call(std::move(request));
    session.Update();
    const auto told = session.TakeNews();
    auto player = Records();
    const auto& account = player.Get<PlayerBaseInfo>();
    // Only a rise counts as earned, and it must be compared before money is overwritten: from 100
    // to 70 adds nothing, from 70 to 120 adds 50. A request that both pays and gives counts with
    // its net gain.
    goldEarned += std::max(account.Money - money, 0);
    gemsEarned += std::max(account.Crystal - crystals, 0);
    money = account.Money;
    crystals = account.Crystal;
    return answer.GetResult();
}

template <class Request>
bool Player::Improve(Request request) {
    const bool done = Ask(std::move(request)).Error == 0;
    // One success is enough for the whole visit; Play resets the flag and counts the visit as idle
    // if it is still false at the end. What goes straight through Ask, such as summoning, doesn't
    // set it.
    improved |= done;
    return done;
}

Player::Purse Player::Look() {
    auto player = Records();
    const auto& account = player.Get<PlayerBaseInfo>();
    const auto heroes = std::ranges::count_if(player.Get<PlayerHeroInfo>().HeroList,
                                              [](const auto& hero) { return hero.CurrentJob.has_value(); });
    // PveMaxLevel is the stage to be tried next, so the difference is the number of stages behind
    // him: 0 at the very first one.
    return {
        .level = account.PlayerLevel,
        .stage = account.PveMaxLevel - config::firstStage,
        .heroes = static_cast<int>(heroes),
        .gold = account.Money,
        .gems = account.Crystal,
        .goldEarned = goldEarned,
        .gemsEarned = gemsEarned,
        .idleVisits = idleVisits,
    };
}

void Player::Play(int battles) {
    improved = beaten = false;
    battlesLeft = battles;
    LogIn();
    Claim();
    // What one battle brings may be what the next one needs.
    for (int fought = 0; fought < battles; fought += 2) {
        Summon();
        RaiseHeroes();
        // An odd number ends in a single battle: with 3, the rounds fight 2 and then 1.
        Fight(std::min(2, battles - fought));
        OpenPacks();
        Claim();
    }
    WinCopies();
    WinEvents();
    OpenPacks();
    Claim();
    Summon();
    RaiseHeroes();
    DressHeroes();
    RaiseTheRest();
    // Claims once more, because the raising and dressing above may have completed tasks.
    Claim();
    idleVisits += !improved;
}

void Player::LogIn() {
    const auto answer = Ask(C2G_LoginGateGame());
    const auto& events = answer.OneEventList;
    const auto stageStars = std::ranges::find(events, OneEvent::StageStars, &PlayerOneEventDataServer::OneEventId);
    // Both events must be in the login's list, as their entries are read without a check. The copy
    // in stars is what the fights read and change, so LogIn has to come before them.
    stars = stageStars->EventStr;
    const auto signedIn = std::ranges::find(events, OneEvent::SignIn, &PlayerOneEventDataServer::OneEventId);
    Ask(C2G_GetAwardByConfig{.Type = ConfigGetAward::Sign,
                             .AwardId = static_cast<int32_t>(engine::ParseInt(signedIn->EventStr))});
    Ask(C2G_GetHookAward());
    for (const PlayerShopItem& goods : Ask(C2G_GetShopItemList()).PlayerShopList) {
        if (goods.ShopType != freeShop) continue;
        // Buys until the server refuses; nothing else ends this loop.
        while (Ask(C2G_ShopBuyItem{.ShopId = goods.ShopId}).Error == 0) {
        }
    }
}

// ---- Battles

// A stage's gate stands at three quarters of the level that it was made for. With a little less than that level he
// wins: two stars now and then, three otherwise.
int Player::StarsFor(const config::Migong& stage) {
    if (battle) return battle(stage);
    const auto team = Team(Ask(C2G_GetHeroList()).HeroList);
    const size_t fighting = std::min<size_t>(team.size(), 3);
    int levels = 0;
    for (size_t i = 0; i < fighting; ++i) levels += team[i].HeroLv;
    // The strongest three must average at least 1.25 times ChaptersLv. For three heroes and
    // ChaptersLv 20 that is 3 * 20 * 5 = 300, so their levels must sum to 75. Multiplying both
    // sides keeps it in whole numbers.
    if (levels * 4 < static_cast<int>(fighting) * stage.ChaptersLv * 5) return 0;
    return stage.MiGongID % 3 == 0 ? 2 : 3;
}

bool Player::Dares(const config::Migong& stage) {
    constexpr double gate = 0.65;  // of the level that the stage was made for
    // With ChaptersLv 13, a player who hurries tries at level 13, a steady one only at 13 / 0.65 =
    // 20.
    return Look().level >= (hurries ? stage.ChaptersLv : stage.ChaptersLv / gate);
}

// Eats what he has when he is hungry.
bool Player::HasEnergy(int32_t energy) {
    auto player = Records();
    if (player.Get<PlayerBaseInfo>().Energy >= energy) return true;
    for (const ItemEntity& item : player.Get<PlayerItemInfo>().Items) {
        // Eats at most one item per call; OpenPacks leaves this kind in the bag for it.
        if (tables.ItemDict.At(item.ItemId).Ids.starts_with("13:"))
            return Ask(C2G_UseItem{.ItemId = item.Id, .ItemNum = 1}).Error == 0;
    }
    return false;
}

bool Player::EndStage(int32_t stage, int32_t result) {
    const int32_t energy = tables.MigongDict.At(stage).Energy;
    // Energy is needed for each result alike, whether won, lost or swept. False, for want of
    // energy or on a refusal, makes Fight stop its round.
    if (!HasEnergy(energy)) return false;
    return Ask(C2G_GetAwardByConfig{.Type = ConfigGetAward::PveTonguan, .AwardId = stage, .OherID = result}).Error == 0;
}

void Player::Fight(int battles) {
    for (int i = 0; i < battles; ++i) {
        const int32_t next = config::firstStage + Look().stage;
        const config::Migong& stage = tables.MigongDict.At(next);
        // Whom a stage beats tries it again when he comes back with stronger heroes.
        // He ends each visit with one of those that he has won with fewer than three stars.
        const bool makesUp = battle && --battlesLeft == 0 && LacksStars(next - 1);
        const bool tries = !battle || (!beaten && !makesUp && Dares(stage));
        const int earned = tries ? StarsFor(stage) : 0;
        if (earned > 0) {
            if (!EndStage(next, StageResult::Won)) return;
            KeepStars(next, earned);
        } else if (battle && tries) {
            // Stays set until the next Play, so the rest of this visit goes to stages that he has
            // already won.
            beaten = true;
            if (!EndStage(next, StageResult::Lost)) return;
        } else if (next > config::firstStage && !FightAgain(next - 1)) {
            return;
        }
    }
}

// For the stars that he still lacks; otherwise for the gold of the last stage.
bool Player::FightAgain(int32_t last) {
    const int32_t stage = battle ? LacksStars(last) : 0;
    if (stage == 0) return EndStage(last, StageResult::Won);
    const int earned = battle(tables.MigongDict.At(stage));
    if (!EndStage(stage, earned > 0 ? StageResult::Won : StageResult::Lost)) return false;
    // A worse repeat must not overwrite the stars he has. Losing it still returns true, since the
    // battle was played and reported.
    if (earned > StarsOf(stage)) KeepStars(stage, earned);
    return true;
}

// The first stage up to this one that he hasn't won with all stars; 0 when there is none.
int32_t Player::LacksStars(int32_t last) const {
    for (int32_t stage = config::firstStage; stage <= last; ++stage) {
        if (StarsOf(stage) < allStars) return stage;
    }
    return 0;
}

int Player::StarsOf(int32_t stage) const {
    // Each stage has one digit, with one character between neighbours: the third stage is at index
    // 4. The string must already reach that far.
    return stars[2 * static_cast<size_t>(stage - config::firstStage)] - '0';
}

void Player::KeepStars(int32_t stage, int earned) {
    stars[2 * static_cast<size_t>(stage - config::firstStage)] = static_cast<char>('0' + earned);
    // The whole string is sent, not just the changed digit, and before the award for the stage is
    // asked for.
    Ask(C2G_UpdateOneEvent{.OneEventList = {{stars, OneEvent::StageStars, stage}}});
    Ask(C2G_GetAwardByConfig{.Type = ConfigGetAward::ZodiRuvuAward, .AwardId = stage});
}

void Player::WinCopies() {
    for (int type : {1, 2, 3}) {
        for (int tries = 0; tries < 2; ++tries) {
            const config::Dungeon* hardest = nullptr;
            // Read anew for each try, as the copy just won may have opened the next difficulty.
            const auto account = Records().Get<PlayerBaseInfo>();
            for (const config::Dungeon& copy : tables.DungeonDict) {
                // One step beyond the best so far is open: with CopyDiff 2, difficulty 3 fits. The
                // last fitting row replaces earlier ones, so the table must list harder copies
                // later.
                if (copy.type == type && copy.Unlocklv <= account.PlayerLevel &&
                    copy.Difficulty <= account.CopyDiff[static_cast<size_t>(type - 1)] + 1)
                    hardest = &copy;
            }
            if (!hardest || !HasEnergy(hardest->Consume)) continue;
            Ask(C2G_GetCopyAward{.CopyId = hardest->Id});
        }
    }
    // Three sweeps are free; he does not watch adverts for more.
    const int32_t last = config::firstStage + Look().stage - 1;
    // Before the first victory last lies below firstStage, and the loop doesn't run.
    for (int i = 0; last >= config::firstStage && i < 3; ++i) {
        const auto account = Records().Get<PlayerBaseInfo>();
        if (account.ZodiRuvuData->SweepFree < account.ZodiRuvuData->SweepMaxFree) EndStage(last, StageResult::Swept);
    }
}

// The hardest events of the day that he is a match for, as often as they are open.
void Player::WinEvents() {
    // The stage that each difficulty is as hard as.
    constexpr std::array asHardAs{0, 8, 30, 55};
    const int reached = Look().stage;
    for (auto stage = tables.MigongDict.end(); stage != tables.MigongDict.begin();) {
        // Steps back before reading, since end() is no element; walking backwards takes the later
        // rows of the table first.
        --stage;
        // Difficulty 2 needs 30 stages behind him: 30 passes, 29 doesn't. Values outside the array
        // are clamped to its ends.
        if (asHardAs.at(static_cast<size_t>(std::clamp(stage->DiffcultId, 0, 3))) > reached) continue;
        const C2G_GetAwardByConfig begin{.Type = ConfigGetAward::HuodongTongguan, .AwardId = stage->MiGongID};
        // Each accepted start is followed by its finish before he asks to start again; the first
        // refusal leads on to the next row.
        while (Ask(begin).Error == 0)
            Ask(C2G_GetAwardByConfig{.Type = ConfigGetAward::OTherTonguan, .AwardId = stage->MiGongID});
    }
}

// ---- Tasks

// Asks for everything that there is; what is not done yet is refused.
void Player::Claim() {
    const auto ask = [&](int32_t type, int32_t id, int32_t other) {
        return Ask(C2G_GetAwardByConfig{.Type = type, .AwardId = id, .OherID = other}).Error == 0;
    };
    int32_t firstOfChapter = 0;
    for (const config::Mission& task : tables.MissionDict) {
        if (task.Type == chapterTask && task.Level != chapter) continue;
        if (task.Type == chapterTask && firstOfChapter == 0) firstOfChapter = task.MissionID;
        ask(ConfigGetAward::Renwu, task.MissionID, TaskClaim::OneTask);
    }
    ask(ConfigGetAward::Renwu, 0, TaskClaim::DailyChest);
    // The chapter's reward is claimed under the number of its first task. Success moves on to the
    // next chapter and starts over, as its tasks may be done already; a refusal, or a chapter
    // without tasks, ends the recursion.
    if (firstOfChapter != 0 && ask(ConfigGetAward::Renwu, firstOfChapter, TaskClaim::Chapter)) {
        chapter += 1;
        Claim();
    }
    while (tables.MissionLeaderDict.Find(step) && ask(ConfigGetAward::MissionLeader, step, 0)) step += 1;
    for (const config::Qitask& task : tables.QitaskDict)
        Ask(C2G_UpdateSevenTaskDetailsState{.Id = task.Id, .State = 1});
    for (const config::Zhanlintask& task : tables.ZhanlintaskDict)
        Ask(C2G_UpdateOrderTaskDetailsState{.Id = task.Id, .State = 1});
    for (const int32_t pass : {1, 2}) Ask(C2G_GetAwardOrder{.OrderType = pass});
}

// ---- Spending

void Player::OpenPacks() {
    constexpr int choice = 3;
    // A copy, because using items changes the stored bag while this loop is still going through
    // it.
    const auto bag = Records().Get<PlayerItemInfo>();
    for (const ItemEntity& item : bag.Items) {
        const config::Item& row = tables.ItemDict.At(item.ItemId);
        const bool food = row.Ids.starts_with("13:");
        if (row.Used != 0 && row.Used != choice && !food) Ask(C2G_UseItem{.ItemId = item.Id, .ItemNum = item.ItemNum});
    }
}

void Player::Summon() {
    constexpr int32_t normalBox = 1, advancedBox = 2;
    const auto draw = [&](int32_t box, int32_t free) {
        return Ask(C2G_CallHero{.TypeId = box, .CallNum = 1, .IsFree = free}).Error == 0;
    };
    auto player = Records();
    // The tickets are counted once beforehand, so a refused draw can't keep this loop going.
    for (int tickets = CountOf(player, 21); tickets > 0; --tickets) draw(normalBox, 0);
    while (draw(advancedBox, 0)) {
    }
}

void Player::RaiseHeroes() {
    if (!raisesHeroes) return;
    // The list is fetched once, strongest first, so the strongest heroes get the first go at gold
    // and items.
    for (const PlayerHeroData& hero : Team(Ask(C2G_GetHeroList()).HeroList)) {
        Improve(C2G_HeroUpLevel{.HeroId = hero.HeroId, .Type = HeroUpLevelType::UpAll});
        while (Improve(C2G_HeroUpRank{.HeroId = hero.HeroId})) {
        }
        while (Improve(C2G_HeroUpStatLevel{.HeroId = hero.HeroId})) {
        }
        // The job is the one from before this visit's changes. Its UpGrade lists the following
        // jobs, separated by '|', and he asks for each in turn.
        const config::Career& job = tables.heroCareerDict.At(hero.CurrentJob->JobId);
        for (std::string_view next : engine::Split(job.UpGrade, '|'))
            Improve(C2G_HeroTransfer{.HeroId = hero.HeroId, .CareerId = static_cast<int32_t>(engine::ParseInt(next))});
    }
}

void Player::DressHeroes() {
    if (!raisesHeroes) return;
    const auto bag = Records().Get<PlayerItemInfo>();
    for (const PlayerHeroData& hero : Team(Ask(C2G_GetHeroList()).HeroList)) {
        for (size_t place = 0; place < hero.EquipList.size(); ++place) {
            if (hero.EquipList[place] != 0) continue;
            // Used for its early stop: it offers one item of equipment after another until one is
            // accepted for this place, and the result itself isn't needed.
            std::ranges::any_of(bag.Items, [&](const ItemEntity& item) {
                return item.Equip &&
                       Improve(C2G_HeroChangeEquip{
                           .HeroId = hero.HeroId, .EquipId = item.Id, .Pos = static_cast<int32_t>(place)});
            });
        }
    }
}

void Player::RaiseTheRest() {
    if (!raisesHeroes) return;
    constexpr int nextJobPriceRow = 1003;
    for (const config::Science& tech : tables.ScienceDict) Improve(C2G_PlayerTechUpLv{.TechId = tech.Id});
    if (playsCards) RaiseCards();
    // What follows costs gold; he keeps as much as a hero's next job takes.
    const auto price = DecodeItem(tables.configurations.At(nextJobPriceRow).Ids1);
    // Ask has kept money current, so the purchases above are already taken off.
    if (money < price.front().second) return;
    for (const config::SoldierAdd& tech : tables.soldierAddDict) {
        if (tech.Lv == 0) Improve(C2G_PlayerSoldierTechUpLv{.SoldierTechId = tech.ID1});
    }
    for (int32_t type : {1, 2, 3}) Improve(C2G_TechLvlup{.Type = type});
    Ask(C2G_TechGetAward());
}

// The lowest first. His people's own cards take the places of guests.
void Player::RaiseCards() {
    // The leading digits tell the race: 20013 / 10000 is 2, which is compared with the king's
    // number.
    const auto raceOf = [](int32_t card) { return card / 10000; };
    const auto owned = Ask(C2G_GetHeroList()).HeroList;
    const int32_t king = Records().Get<PlayerBaseInfo>().ZodiRuvuData->CurKingType;
    const auto deck = [&] { return FindKingData(Records().Change<PlayerBaseInfo>(), king)->CardGroup; };
    for (const PlayerHeroData& card : owned) {
        // Read again for each card, as the previous exchange has changed the group. Each exchange
        // replaces the first guest left, and without guests the loop ends.
        const auto cards = deck();
        const auto guest = std::ranges::find_if(cards, [&](int32_t other) { return raceOf(other) != king; });
        if (guest == cards.end()) break;
        if (raceOf(card.HeroId) != king || std::ranges::count(cards, card.HeroId) > 0) continue;
        Ask(C2G_ChangeCardGroup{
            .KingType = king, .CardId = card.HeroId, .Index = static_cast<int32_t>(guest - cards.begin())});
    }
    // From 1000 gold he stops at 500. The limit is checked before each purchase, so the last one
    // may go below it.
    const int32_t kept = money / 2;
    // Going level by level keeps the cards even: with levels 1, 1 and 3, the first two rise to 2
    // and then to 3 before the third is raised, as long as the gold lasts and nothing is refused.
    for (int level = 1; level < 10; ++level) {
        for (const int32_t card : deck()) {
            auto player = Records();
            if (money > kept && FindHero(player, card)->HeroLv == level) Improve(C2G_LvlupCard{.CardId = card});
        }
    }
}

}  // namespace EModel
