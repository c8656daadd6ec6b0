// Everything that the server answers, at once: whatever a request says, it must neither break the server nor bring the
// player what the tables do not give.
#include <gmock/gmock.h>

#include <charconv>
#include <limits>
#include <map>
#include <tuple>

#include "config/store/BuiltInTables.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "engine/base/TypeName.h"
#include "server/heroes/Heroes.h"
#include "server/items/Bag.h"
#include "server/login/NewRole.h"
#include "server/messages/AllMessages.h"
#include "server/state/RecordTexts.h"
#include "tests/server/ServerTest.h"

using namespace EModel;
using engine::Random;

namespace {

using AllRequests =
    std::tuple<C2G_AddGoldOrGem, C2G_ArenaFight, C2G_BuyArenaCount, C2G_CallHero, C2G_ChangeCardGroup, C2G_ChangeIcon,
               C2G_ChangeKingType, C2G_ChangeOtherHuoBi, C2G_CreateRole, C2G_DecomposeItem, C2G_DelArenaReport,
               C2G_DelMail, C2G_EquipEnc, C2G_EquipEncOpt, C2G_EquipLock, C2G_EquipLvlup, C2G_EquipStarUp,
               C2G_GetArenaData, C2G_GetAwardByConfig, C2G_GetAwardOrder, C2G_GetAwardOrderGift, C2G_GetCopyAward,
               C2G_GetEndlessTowerAward, C2G_GetExchange, C2G_GetFromationList, C2G_GetHeroList, C2G_GetHeroPreList,
               C2G_GetHookAward, C2G_GetItemList, C2G_GetMailList, C2G_GetPayFirstReward, C2G_GetPlayerSoldierTechData,
               C2G_GetPlayerTechData, C2G_GetResTime, C2G_GetServerConfig, C2G_GetShopItemList, C2G_GetSupportGiftAward,
               C2G_HeartBeat, C2G_HeroChangeEquip, C2G_HeroChangeSkill, C2G_HeroChangeSoldier, C2G_HeroDebrisSalvage,
               C2G_HeroTransfer, C2G_HeroUpLevel, C2G_HeroUpRank, C2G_HeroUpStatLevel, C2G_LoginGateGame, C2G_LvlupCard,
               C2G_PlayerSoldierTechUpLv, C2G_PlayerTechReset, C2G_PlayerTechUpLv, C2G_RefreshNormalShop,
               C2G_ShopBuyItem, C2G_TechGetAward, C2G_TechLvlup, C2G_UpdateEndlessTower, C2G_UpdateFromationList,
               C2G_UpdateMail, C2G_UpdateOneEvent, C2G_UpdateOrderTaskDetailsNum, C2G_UpdateOrderTaskDetailsState,
               C2G_UpdatePlayerBaseData, C2G_UpdatePlayerGuide, C2G_UpdatePlayerTowers, C2G_UpdateSevenTaskDetailsNum,
               C2G_UpdateSevenTaskDetailsState, C2G_UpdateSevenTaskGifts, C2G_UseItem>;

using AllRecords = std::tuple<PlayerBaseInfo, PlayerHeroInfo, PlayerHeroPreInfo, PlayerItemInfo, PlayerMailInfo,
                              PlayerOneEventInfo, PlayerPVPInfo, PlayerShopInfo, PlayerSoldierTechInfo, PlayerTechInfo,
                              PlayerFormationInfo, PlayerAwardInfo, PlayerClockInfo, ExchangeCode>;

// What a field can hold: sensible values, which pass the first checks, and those that nobody should send.
struct Values {
    std::vector<std::vector<int32_t>> ids;  // of rows, a list a table
    // Number and Fill pick from these lists, so Sensible has to fill them first, and no table in
    // ids may be empty.
    std::vector<int64_t> pieces;            // of entries in his bag

    // Mixes three sources: extreme numbers, ids of rows from a table picked at random, and small
    // numbers from -2 up, which serve as counts, levels and positions.
    int32_t Number() const {
        constexpr int32_t most = std::numeric_limits<int32_t>::max();
        constexpr int32_t least = std::numeric_limits<int32_t>::min();
        // Values at the ends of the range make a sum or product overflow if a handler calculates
        // before it checks.
        static const std::vector<int32_t> odd = {0, -1, least, most, -1000000, 1000000, most - 1};
        const int kind = Random::Int(0, 4);
        return kind == 0 ? Random::Pick(odd) : kind == 1 ? Random::Pick(Random::Pick(ids)) : Random::Int(-2, 32);
    }

    // Gives either an odd text or numbers joined by the separators that the tables use, such as
    // 5:12|. With no parts the text is empty.
    std::string Text() const {
        // Among them are a text that would end a JSON string early, a number of 3000 digits that
        // fits no integer, and a character of several bytes.
        static const std::vector<std::string> odd = {"",   "0",        "QIYUAN01", "1:12:1000000",         "1|2|3",
                                                     "-1", "9001+1+1", "\"}]\\",   std::string(3000, '9'), "a:b:c",
                                                     "棋"};
        if (Random::Int(0, 2) == 0) return Random::Pick(odd);
        std::string text;
        for (int parts = Random::Int(0, 5); parts > 0; --parts)
            text += std::to_string(Number()) + ":|+,#"[Random::Int(0, 5)];
        return text;
    }

    void Fill(int32_t& field) const { field = Number(); }
    // Wide fields mostly name a piece in the bag, as most requests would be refused at once
    // without a real one.
    void Fill(int64_t& field) const { field = Random::Int(0, 3) > 0 ? Random::Pick(pieces) : Number(); }
    void Fill(float& field) const { field = static_cast<float>(Number()); }
    void Fill(bool& field) const { field = Random::Int(0, 2) == 0; }
    void Fill(std::string& field) const { field = Text(); }
    template <class T>
    requires std::is_enum_v<T>
    void Fill(T& field) const { field = static_cast<T>(Number()); }
    // What he saw in the shop: anything but what lies there is refused.
    void Fill(std::optional<PlayerShopItem>&) const {}
    // The overload above is no template and so wins for PlayerShopItem, which stays empty. Other
    // optional fields are usually given a value.
    template <class T>
    void Fill(std::optional<T>& field) const {
        if (Random::Int(0, 4) > 0) Fill(field.emplace());
    }
    template <class T>
    void Fill(std::vector<T>& field) const {
        // Now and then the first entry is repeated, since a handler that takes a list must not
        // count the same piece twice.
        for (int count = Random::Int(0, 4); count > 0; --count) {
            if (!field.empty() && Random::Int(0, 2) == 0)
                field.push_back(T(field.front()));
            else
                Fill(field.emplace_back());
        }
    }
    // Each field goes to the overload for its type, so nested messages and lists of them are
    // filled all the way down.
    template <engine::HasFields T>
    void Fill(T& object) const {
        engine::ForEachField(object, [&](const char*, auto& field) { Fill(field); });
    }
};

// The most that a table gives of an item at once.
std::map<int32_t, int64_t> LargestRewards() {
    // Works on the raw text of the tables instead of their columns. Prices are therefore counted
    // like rewards, which makes the limits wider but never too narrow for a reward written in such
    // a cell.
    std::map<int32_t, int64_t> largest;
    for (const auto& table : config::BuiltInTables()) {
        // Splitting at the quotes yields the content of each string, along with the JSON between
        // them, which the checks below sort out.
        for (std::string_view cell : engine::Split(table.text, '"')) {
            std::string entries(cell);
            std::ranges::replace(entries, '#', '|');
            for (std::string_view entry : engine::Split(entries, '|')) {
                // Only entries made of digits, signs and colons can be an item with its count.
                if (entry.find(':') == entry.npos || entry.find_first_not_of("-0123456789:") != entry.npos) continue;
                try {
                    const auto number = engine::ParseInts(entry, ':');
                    if (number.size() < 2 || number.size() > 4) continue;
                    // Two numbers are item and count; with three or four, a kind comes first. So
                    // 12:100 and 1:12:3000 both speak of item 12, and 3000 is kept for it.
                    const size_t item = number.size() == 2 ? 0 : 1;
                    auto& most = largest[number[item]];
                    most = std::max<int64_t>(most, number[item + 1]);
                } catch (const std::invalid_argument&) {
                }
            }
        }
    }
    return largest;
}

class AllHandlersTest : public ServerTest {
protected:
    AllHandlersTest() {
        tables.LoadAllConfig();
        // A fixed seed gives the same requests in each run, so a failure can be repeated.
        Random::Seed(23);
        BeRich();
    }

    // As rich as at first, whatever was lost since.
    void BeRichAgain() {
        // Relies on rich and Keys having the same order, which both take from AllRecords. It
        // writes the saved texts back without going through any handler.
        for (size_t i = 0; i < rich.size(); ++i) RecordTexts::Of(rich[i]).Write(store, Keys()[i]);
    }

    void BeRich() {
        Edit([&](PlayerRecords& player) {
            CreateRole(player, "金老板", {});
            for (const config::Item& item : tables.ItemDict) {
                // Currencies live in the account and not in the bag; they are set further down.
                if (FindCurrency(player.Change<PlayerBaseInfo>(), item.ID)) continue;
                // Takes all of type 1, but of type 2 only the ids that end in 1, which keeps the
                // bag small.
                if (item.Type == 1 || (item.Type == 2 && item.ID % 10 == 1))
                    AddItem(player, item.ID, item.Overlap ? 2000 : 1);
            }
            for (const config::CardShow& card : tables.CardShowDict) {
                // Cards whose hero the new role already has are passed over, so that none is there
                // twice.
                if (!FindHero(player, card.BuildId)) AddHero(player, card.BuildId);
            }
            auto& account = player.Change<PlayerBaseInfo>();
            account.Money = account.Crystal = 1000000000;
            account.Energy = account.PlayerTech = 100000;
            account.PlayerLevel = 60;
            account.PveMaxLevel = 80;
            account.TotalRenMinBi = 5000;
            player.Change<PlayerMailInfo>().MailList = {{"信", "", "1:11:5", 10, MailState::UnreadWithReward}};
        });
        // Drops the news of the preparation; otherwise the first request tried would be blamed for
        // it.
        session.TakeNews();
        // Taken after Edit has finished, so that it is the prepared player who is restored later.
        rich = Saved();
    }

    // Default records serve only to read their keys. The order of the tuple decides which text in
    // Saved belongs to which key.
    static std::vector<std::string> Keys() {
        return std::apply([](const auto&... record) { return std::vector<std::string>{record.Key...}; }, AllRecords());
    }
    std::vector<std::string> Saved() const {
        std::vector<std::string> texts;
        for (const std::string& key : Keys()) texts.push_back(store.GetText(key));
        return texts;
    }

    // Adds up pieces of the same kind, since a kind can fill several places in the bag, and then
    // the four currencies from the account.
    std::map<int32_t, int64_t> Belongings() {
        auto player = Records();
        std::map<int32_t, int64_t> all;
        for (const ItemEntity& item : player.Get<PlayerItemInfo>().Items) all[item.ItemId] += item.ItemNum;
        for (int32_t id : {Currency::Diamonds, Currency::Gold, Currency::Energy, Currency::TechPoints})
            all[id] = CountOf(player, id);
        return all;
    }

    Values Sensible() {
        Values values;
        // Takes a table and a pointer to the member that holds its id, and appends one list of
        // ids.
        const auto add = [&](const auto& table, auto key) {
            auto& ids = values.ids.emplace_back();
            for (const auto& row : table) ids.push_back(row.*key);
        };
        add(tables.MissionDict, &config::Mission::MissionID);
        add(tables.MigongDict, &config::Migong::MiGongID);
        add(tables.DungeonDict, &config::Dungeon::Id);
        add(tables.CardShowDict, &config::CardShow::BuildId);
        add(tables.heroCareerDict, &config::Career::CareerId);
        add(tables.QitaskDict, &config::Qitask::Id);
        add(tables.QipackDict, &config::Qipack::Id);
        add(tables.globalSetDict, &config::GlobalSet::ID);
        // The bag must be filled by now, or there would be no piece to pick.
        auto player = Records();
        for (const ItemEntity& item : player.Get<PlayerItemInfo>().Items) values.pieces.push_back(item.Id);
        return values;
    }

    // Sends one request and checks what it did to the player. It uses fatal assertions, which only
    // leave this function, so callers have to ask HasFatalFailure before they go on.
    template <class Request>
    void Try(const Request& request);

    // Set before the constructor's body runs and loads the tables, which works because
    // LargestRewards reads the built-in texts itself.
    std::map<int32_t, int64_t> largestRewards = LargestRewards();
    // Successful requests by type name; its size tells how many kinds got through at all.
    std::map<std::string, int> accepted;
    std::vector<std::string> rich;  // his records
};

// These give back what was paid for levels, which is more than any reward.
template <class Request>
constexpr bool givesBack = std::is_same_v<Request, C2G_PlayerTechReset> || std::is_same_v<Request, C2G_HeroUpLevel>;

template <class Request>
void AllHandlersTest::Try(const Request& request) {
    // Both snapshots must be taken before Ask: the texts show any change after a refusal, the
    // belongings show the gain after a success.
    const auto savedBefore = Saved();
    const auto before = Belongings();
    const auto answer = Ask(request);
    const std::string sent(engine::TypeName<Request>());
    ASSERT_NE(answer.Error, ErrorCode::ERR_Exception) << sent << ToJson(request) << ": " << answer.Message;
    // A notice tells of a damaged save, so one here would mean that an earlier request had written
    // something unreadable. Taking the news also clears it for the next request.
    ASSERT_THAT(session.TakeNews().notices, testing::IsEmpty()) << sent << ToJson(request);
    if (answer.Error != 0) {
        // Compares the stored texts of all records, so even a change that has nothing to do with
        // items is found.
        ASSERT_EQ(Saved(), savedBefore) << sent << ToJson(request) << " was refused, but changed something";
        if constexpr (!std::is_same_v<Request, C2G_LoginGateGame>) ASSERT_NE(answer.Message, "") << sent;
        return;
    }
    accepted[sent] += 1;
    if (givesBack<Request>) return;

    const auto after = Belongings();
    // Counts the pieces he gave up, leaving out ids up to 100, such as gold with 12. A kind that
    // is gone from the bag counts in full.
    int64_t used = 0;
    for (const auto& [id, count] : before) {
        const auto left = after.find(id);
        if (id > 100) used += std::max<int64_t>(count - (left == after.end() ? 0 : left->second), 0);
    }
    for (const auto& [id, count] : after) {
        // A kind he didn't have before counts as gained from 0.
        const auto had = before.find(id);
        const int64_t gained = count - (had == before.end() ? 0 : had->second);
        // Using many pieces in one request may bring a reward for each, so the limit grows with
        // them. If a table gives 3000 at most, 30000 are allowed with nothing used and 45000 with
        // five pieces. Kinds that tables give rarely or not at all are measured as if it were 100.
        const int64_t most = std::max<int64_t>(largestRewards[id], 100) * (10 + used);
        ASSERT_LE(gained, most) << sent << ToJson(request) << " brought item " << id;
    }
}

}  // namespace

TEST(AllHandlers, AnswerEveryRequest) {
    const Handlers handlers = AllHandlers();
    const auto check = [&]<class Request>(const Request&) {
        EXPECT_NE(handlers.Find<Request>(), nullptr) << engine::TypeName<Request>();
    };
    std::apply([&](const auto&... request) { (check(request), ...); }, AllRequests());

    // A new one has to be named above, or nobody tries what it does with odd values.
    size_t answered = 0;
    // Counts only messages that have a Response, which are the requests. As each one in
    // AllRequests was found above, an equal number means that none with a handler is left out of
    // the list.
    const auto count = [&]<class Message>() {
        if constexpr (requires { typename Message::Response; }) answered += handlers.Find<Message>() != nullptr;
    };
// The lambda has no argument from which to deduce the message, so its call operator is named with
// the type.
#define MESSAGE(name) count.operator()<name>();
    OUTER_MESSAGES(MESSAGE)
#undef MESSAGE
    EXPECT_EQ(answered, std::tuple_size_v<AllRequests>);
}

// The client learns of his account, his items and his damaged saves without asking.
TEST_F(AllHandlersTest, WhatChangesBesideTheAnswerIsTold) {
    Ask(C2G_GetExchange{.ExchangeCode = "QIYUAN01"});
    EXPECT_TRUE(session.TakeNews().baseData);
    // The request wants the Id of the piece in the bag, not that of its kind, 11004. The inner
    // function ends the use of the records before the next request is sent.
    const int64_t biscuit = [&] {
        auto player = Records();
        return FindItemOfKind(player, 11004)->Id;
    }();
    Ask(C2G_UseItem{.ItemId = biscuit, .ItemNum = 1});
    EXPECT_TRUE(session.TakeNews().items);
    // Text that can't be parsed stands for a damaged save. Reading it must be reported to the
    // player, and only once.
    store.SetText("PlayerTechInfo", "{ broken");
    Ask(C2G_GetPlayerTechData());
    EXPECT_EQ(session.TakeNews().notices.size(), 1u);
}

TEST_F(AllHandlersTest, NoRequestBreaksOrCheatsTheServer) {
    // Taken once from the rich player. Pieces used up meanwhile become Ids that no longer exist,
    // until the records are restored.
    const Values values = Sensible();
    for (int round = 0; round < 130; ++round) {
        // Requests keep spending what he has. Without this, later rounds would mostly meet a poor
        // player and test only refusals.
        if (round % 20 == 19) BeRichAgain();
        std::apply(
            [&](auto... request) {
                // The pack is passed by value, so each round starts from empty requests that can
                // be filled in place.
                const auto send = [&](auto& one) {
                    // Skips all that follow after a failure, so that the message printed belongs
                    // to the request that caused it.
                    if (HasFatalFailure()) return;
                    values.Fill(one);
                    Try(one);
                    // Sends the very same request again, which finds rewards that can be claimed
                    // twice.
                    if (round % 4 == 0 && !HasFatalFailure()) Try(one);
                };
                (send(request), ...);
            },
            AllRequests());
        ASSERT_FALSE(HasFatalFailure()) << "round " << round;
    }
    // Most kinds of requests must have got through, or this has tested nothing but refusals.
    EXPECT_GE(accepted.size(), 45u) << testing::PrintToString(accepted);
    // After all rounds the player's records must still be good enough to log in with.
    EXPECT_EQ(Ask(C2G_LoginGateGame()).Error, 0);
}
