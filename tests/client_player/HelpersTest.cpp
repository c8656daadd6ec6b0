// The requests of the screens, against the real server: after each, the player sees what the server keeps.
#include "client/player/Bag.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/Roster.h"
#include "client/player/Tasks.h"
#include "client/player/requests/Ask.h"
#include "client/player/requests/awards/HookHelper.h"
#include "client/player/requests/cards/ZodiRuvuHelper.h"
#include "client/player/requests/formations/PlayerFormationHelper.h"
#include "client/player/requests/heroes/PlayerHeroHelper.h"
#include "client/player/requests/items/PlayerItemHelper.h"
#include "client/player/requests/player/PlayerBaseHelper.h"
#include "client/player/requests/player/PlayerTowerHelper.h"
#include "client/player/requests/shop/PlayerRechageHelper.h"
#include "client/player/requests/shop/PlayerShopHelper.h"
#include "client/player/requests/summon/CallHeroHelper.h"
#include "client/player/requests/tasks/OrderHelper.h"
#include "client/player/requests/techs/PlayerSoldierTechHelper.h"
#include "client/player/requests/techs/PlayerTechHelper.h"
#include "client/player/requests/tower/EndlessTowerHelper.h"
#include "server/items/Bag.h"
#include "server/messages/Item.h"
#include "server/messages/Login.h"
#include "server/messages/Recharge.h"
#include "server/messages/Task.h"
#include "server/messages/Tech.h"
#include "server/player/OneEvents.h"
#include "tests/client_player/PlayerTest.h"

using namespace RQFramework;
using namespace EModel;
using testing::HasSubstr;
using enum UINotifEnum;

namespace {

// A test changes the save with EditSave, sends a request through a helper, and compares the
// player's data with what the server answers when asked directly.
class HelpersTest : public PlayerTest {
protected:
    // A player who can afford whatever the tests ask for.
    void RichPlayer() {
        NewPlayer();
        EditSave([](PlayerRecords& records) {
            auto& account = records.Change<PlayerBaseInfo>();
            account.PlayerLevel = 60;
            account.PveMaxLevel = 60;
            account.Energy = 200;
            // Far more than the requests cost together, so none of them fails for want of money.
            for (const int32_t currency : {Currency::Gold, Currency::Diamonds, Currency::TechPoints})
                AddItem(records, currency, 1000000);
            // The bounds are exclusive: materials run from 10001 to 11099, stones and books from
            // 15001 to 20099, and the last group starts at 100001.
            for (const config::Item& item : ConfigManager::Instance().ItemDict) {
                const bool material = item.ID > 10000 && item.ID < 11100;
                const bool stoneOrBook = item.ID > 15000 && item.ID < 20100;
                if (material || stoneOrBook || item.ID > 100000) AddItem(records, item.ID, 900);
            }
            for (const config::Item& item : ConfigManager::Instance().ItemDict) {
                // One of each piece of equipment from 60001 to 69999, the same range in which
                // Weapon() looks.
                if (item.ID > 60000 && item.ID < 70000) AddItem(records, item.ID, 1);
            }
            // These two ids lie outside the ranges above and so are added by hand.
            AddItem(records, 21, 50);
            AddItem(records, 22, 50);
        });
        // The edit went to the save, so the player logs in again to see it.
        ASSERT_TRUE(Wait(LoginHelper::OnLoginAsync()));
        Frames(20);
        // Cleared after the frames, so that a test doesn't take the notifications of the login for
        // its own.
        heard.clear();
    }

    // One line of JSON for each record, in the order of the container, so a different order counts
    // as a difference too.
    static std::string Texts(const auto& records) {
        std::string text;
        for (const auto& record : records) text += ToJson(record) + "\n";
        return text;
    }
    // Without what time changes: the idle awards, and how long the chain of packs lasts.
    static std::string Text(PlayerBaseData account) {
        // The account came by value, so these resets touch neither the player's data nor the
        // server's.
        account.HookTime = account.ZodiRuvuData.value().LeftHookTime1 = account.ZodiRuvuData->LeftHookTime2 = 0;
        account.ZodiRuvuData->HookAwards.clear();
        account.PaySupportGift.at(2) = 0;
        return ToJson(account);
    }
    template <class Request>
    typename Request::Response Answer(Request request) {
        // Goes to the session directly and not through a helper, so what comes back is the
        // server's own view.
        return Wait(SessionComponent::Instance().Call(std::move(request)));
    }
    void ExpectTheServersTruth() {
        Frames(10);  // tasks are told after the answer
        // Account, heroes and items are put into text before the first question is asked, so the
        // comparison is with what the player had after the request and not with anything the
        // questions may bring.
        const std::string account = Text(Player().PlayerBaseData);
        const std::string heroes = Texts(Player().PlayerHeroDic), items = Texts(Player().PlayerItemDic);
        EXPECT_EQ(heroes, Texts(Answer(C2G_GetHeroList()).HeroList));
        EXPECT_EQ(items, Texts(Answer(C2G_GetItemList()).ItemList));
        EXPECT_EQ(Texts(Player().playerTechDic), Texts(Answer(C2G_GetPlayerTechData()).PlayerTechList));
        EXPECT_EQ(Texts(Player().PlayerSodierTechDic),
                  Texts(Answer(C2G_GetPlayerSoldierTechData()).PlayerSoldierTechList));
        // The answer to this request carries the whole account, which is compared without the
        // fields that Text() resets.
        EXPECT_EQ(account, Text(Answer(C2G_GetResTime()).PlayerBase.value()));
    }

    // Finds a weapon that the hero's current job can wear, by comparing the item's Type3 with the
    // Type of the career. The result is the Id of the owned item, not its row in the item table,
    // since the equipment requests name a single piece.
    static int64_t Weapon(int hero) {
        const auto& tables = ConfigManager::Instance();
        const int job = Player().GetPlayerHeroDataByID(hero).CurrentJob.value().JobId;
        for (const PlayerItemData& item : Player().PlayerItemDic) {
            const auto& row = tables.ItemDict.At(item.Itemid);
            if (row.Type2 == static_cast<int>(EquipType::WEAPON) && row.ID > 60000 && row.ID < 70000 &&
                row.Type3 == tables.GetCareer(job)->Type)
                return item.Id;
        }
        // RichPlayer gives one of each weapon, so getting here means that the tables or the setup
        // have changed.
        throw std::logic_error("he has no weapon that he can wear");
    }
};

TEST_F(HelpersTest, ThePlayerSeesWhatTheServerKeeps) {
    RichPlayer();
    // Hero, weapon and card are read from the player's data, so they must come after RichPlayer
    // has logged in.
    const int hero = GetFirstHero()->HeroId;
    const int64_t weapon = Weapon(hero);
    const int card = Player().GetKingData(1)->CardGroup.at(1);
    // The order matters, since all requests go to the same player: reset follows the level-up,
    // unlock follows lock, and an enchantment is taken after two were made. Each entry is a
    // function, so nothing is sent before the loop calls it. The captures are copies of the ids.
    const std::pair<const char*, std::function<ETask<bool>()>> requests[]{
        {"level", [=] { return PlayerHeroHelper::HeroUpLevelAsync(hero, HeroUpLevelType::UpAll); }},
        {"star", [=] { return PlayerHeroHelper::HeroUpStarLevelAsync(hero); }},
        {"rank", [=] { return PlayerHeroHelper::HeroUpRankAsync(hero); }},
        {"no skill", [=] { return PlayerHeroHelper::HeroChangeSkillAsync(hero, 0, 0); }},
        {"no soldier", [=] { return PlayerHeroHelper::HeroChangeSoldierAsync(hero, 0, 0); }},
        {"reset", [=] { return PlayerHeroHelper::HeroUpLevelAsync(hero, HeroUpLevelType::Reset); }},
        {"weapon", [=] { return PlayerHeroHelper::HeroChangeEquipAsync(hero, weapon, 3); }},
        {"lock", [=] { return PlayerHeroHelper::EquipLockAsync(weapon); }},
        {"unlock", [=] { return PlayerHeroHelper::EquipLockAsync(weapon); }},
        {"equipment level", [=] { return PlayerItemHelper::EquipLvlupAsync(weapon, 20002, 40); }},
        {"equipment level bought", [=] { return PlayerItemHelper::EquipStarupAsync(weapon); }},
        {"enchantment", [=] { return PlayerItemHelper::EquipEncAsync(weapon, 1, 0); }},
        {"second enchantment", [=] { return PlayerItemHelper::EquipEncAsync(weapon, 1, 1); }},
        {"enchantment taken", [=] { return PlayerItemHelper::EquipEncOptAsync(weapon, 1); }},
        {"biscuits", [] { return PlayerItemHelper::OnUseItemAsync(Player().GetPlayerItemDataById(11004)->Id, 2); }},
        {"sale",
         [] {
             // The table id 10001 only serves to find the item; the request takes the Id of the
             // owned one, with the number to sell.
             return PlayerItemHelper::OnDecompostItemAsync({{Player().GetPlayerItemDataById(10001)->Id, 5}});
         }},
        {"tech", [] { return PlayerTechHelper::OnUpdateTechAsync(ConfigManager::Instance().ScienceDict.begin()->Id); }},
        {"techs forgotten", [] { return PlayerTechHelper::OnResetTechAsync(); }},
        {"card tech", [] { return PlayerTechHelper::OnTechLvlupAsync(1); }},
        {"card tech rewards", [] { return PlayerTechHelper::OnTechGetAwardAsync(); }},
        {"summon", [] { return CallHeroHelper::CallHero(1, 10, 0); }},
        {"free summon", [] { return CallHeroHelper::CallHero(1, 1, 1); }},
        {"soldier tech", [] { return PlayerSoldierTechHelper::SoldierTechUpLvAsync(11050); }},
        {"king", [] { return ZodiRuvuHelper::OnChangeKingTypeAsync(2); }},
        {"deck", [=] { return ZodiRuvuHelper::OnChangeCardGroupAsync(1, card, 0); }},
        {"card", [=] { return ZodiRuvuHelper::OnCLvlupCardAsync(card); }},
        {"other goods", [] { return PlayerShopHelper::OnRefreshNormalShopAsync(); }},
        {"purchase", [] { return PlayerShopHelper::OnShopBuyItemAsync(*Player().PlayerShopDic.begin()); }},
        {"tower", [] { return PlayerTowerHelper::OnUpdateTowerAsync(1, 0, 3); }},
        {"endless tower", [] { return EndlessTowerHelper::OnUpdateEndlessTowerAsync(5); }},
        {"endless tower rewards", [] { return EndlessTowerHelper::OnGetEndlessTowerAwardAsync(); }},
        {"idle awards", [] { return HookHelper::OnGetHookAwardAsync(); }},
        {"portrait", [] { return PlayerBaseHelper::OnC2G_ChangeIconAsync(2, 1); }},
        {"energy", [] { return PlayerBaseHelper::OnC2G_AddOrJianshaoSkillAsync(0, 3); }},
        {"copy",
         [] { return PlayerBaseHelper::OnGetCopyAwardAsync(ConfigManager::Instance().GetDungeon(1, 1)->Id, true); }},
        {"sign in", [] { return PlayerBaseHelper::OnGetAwardByConfigAsync(ConfigGetAward::Sign, 0, 0); }},
        {"line-up", [=] { return PlayerFormationHelper::OnUpdateFormationAsync(FormationType::Pve, {hero}); }},
    };
    for (const auto& [name, request] : requests) {
        SCOPED_TRACE(name);
        EXPECT_TRUE(Wait(request()));
        // A request can succeed and still leave a tip on the screen, so this is checked apart.
        EXPECT_EQ(Tips(), "");
        ExpectTheServersTruth();
    }
}

TEST_F(HelpersTest, EveryRunEndsWithAPanelOrANewRun) {
    NewPlayer();
    const int stage = Player().PlayerBaseData.PveMaxLevel;
    // What one run of this stage costs in energy; the cases below are counted in it.
    const int price = ConfigManager::Instance().MigongDict.At(stage).Energy;
    int restarts = 0;
    // With twice the price, one run is paid and the same again is left, so a new run starts. With
    // one less, the second can't be paid and the panel of defeat is shown. With less than one
    // price, the server refuses even a victory.
    const struct {
        const char* name;
        int stars, energy;
        // `restart` tells whether the run is given a restartAction, `taken` whether the server
        // accepts the report.
        bool restart, taken;
        // The notification that must be heard, among others that may be.
        UINotifEnum shown;
        int restarts;
    } cases[]{
        {"won", 3, price, false, true, GET_MIGONG_AWARD, 0},
        {"lost", 0, price, false, true, MIGONG_FIGHT_FAIL, 0},
        {"again", 0, 2 * price, true, true, UPDATE_MAIN_RES, 1},
        {"no energy for another", 0, 2 * price - 1, true, true, MIGONG_FIGHT_FAIL, 0},
        {"refused", 3, price - 1, false, false, MIGONG_FIGHT_FAIL, 0},
    };
    for (const auto& run : cases) {
        SCOPED_TRACE(run.name);
        EditSave([&](PlayerRecords& records) { records.Change<PlayerBaseInfo>().Energy = run.energy; });
        heard.clear();
        // The action below counts into this variable by reference, so each case starts from zero.
        restarts = 0;
        StageEnd end{.kingType = 1, .starNum = run.stars, .stage = stage, .otherId = run.stars > 0 ? 1 : -2};
        // Without an action a lost run can only end with a panel.
        if (run.restart) end.restartAction = [&] { ++restarts; };
        EXPECT_EQ(Wait(PlayerBaseHelper::ReportStageEnd(end)), run.taken);
        EXPECT_EQ(restarts, run.restarts);
        EXPECT_TRUE(Heard(run.shown));
        // The two panels and the new runs add up to one: the player is neither left with nothing
        // nor shown two endings.
        EXPECT_EQ(Heard(GET_MIGONG_AWARD) + Heard(MIGONG_FIGHT_FAIL) + restarts, 1);
        // One price is paid whether the run was won, lost or started again; a new run isn't paid
        // for in advance.
        if (run.taken) EXPECT_EQ(Player().PlayerBaseData.Energy, run.energy - price);
    }
    // The victory in the first case has earned the king experience, and the later runs must not
    // have cleared it.
    EXPECT_GT(Player().NewTempKingExp, 0);

    // The same request for copy 1101 twice: a player at stage 11 is refused and sees the panel of
    // defeat, one at stage 30 gets the awards.
    for (const bool open : {false, true}) {
        EditSave([&](PlayerRecords& records) {
            auto& account = records.Change<PlayerBaseInfo>();
            account.PlayerLevel = 10;
            account.Energy = 50;
            account.PveMaxLevel = open ? 30 : 11;
        });
        heard.clear();
        EXPECT_EQ(Wait(PlayerBaseHelper::OnGetCopyAwardAsync(1101, false)), open);
        EXPECT_EQ(Heard(GET_COPY_AWARD), open);
        EXPECT_EQ(Heard(MIGONG_FIGHT_FAIL), !open);
    }
}

TEST_F(HelpersTest, WhoWonTheTutorialsBattleNeedNotFightItAgain) {
    NewPlayer();
    EXPECT_EQ(Player().PlayerBaseData.GuideStep, 1);
    const StageEnd won{.kingType = 1, .starNum = 3, .stage = Player().PlayerBaseData.PveMaxLevel, .otherId = 1};
    EXPECT_TRUE(Wait(PlayerBaseHelper::ReportStageEnd(won)));
    // Time for the new step of the tutorial to reach the save before the game starts anew.
    Frames(10);
    Start();
    EXPECT_TRUE(Wait(LoginHelper::OnLoginAsync()));
    // Step 4 is where skipping the first lesson leads too, so the victory has ended that lesson.
    // After the new login the value can only come from the save.
    EXPECT_EQ(Player().PlayerBaseData.GuideStep, 4);
}

TEST_F(HelpersTest, StarsAreSavedWithTheVictory) {
    NewPlayer();
    const int stage = Player().PlayerBaseData.PveMaxLevel;
    // `next` goes into Extend and is the stage after the one fought; the text holds the stars,
    // separated by bars.
    const auto stars = [](const char* text, int next) {
        return PlayerOneEventDataServer{.EventStr = text, .OneEventId = OneEvent::StageStars, .Extend = next};
    };
    const auto saved = [] { return Player().GetFindOneEventData(OneEvent::StageStars)->EventStr; };
    // Refused, so there are no stars either.
    EXPECT_FALSE(Wait(PlayerBaseHelper::ReportStageEnd(
        {.kingType = 1, .starNum = 3, .stage = stage + 1, .otherId = 1, .oneEventData = stars("0|3", stage + 2)})));
    // Had the refused run been saved, this would begin with "0|3".
    EXPECT_TRUE(saved().starts_with("0|0"));
    EXPECT_TRUE(Wait(PlayerBaseHelper::ReportStageEnd(
        {.kingType = 1, .starNum = 3, .stage = stage, .otherId = 1, .oneEventData = stars("3", stage + 1)})));
    // The game is closed at once.
    Start();
    // No frames run between the answer and the new start, so stars sent in a later request of
    // their own might not arrive. They have to travel with the report.
    EXPECT_TRUE(Wait(LoginHelper::OnLoginAsync()));
    EXPECT_TRUE(saved().starts_with("3|0"));
}

TEST_F(HelpersTest, TasksCountWhatWasDone) {
    NewPlayer();
    // Pays for the one summon below.
    EditSave([](PlayerRecords& records) { AddItem(records, 21, 1); });
    // Several daily tasks may count summons, and a finished one may stop earlier than the others,
    // so the highest count is taken.
    const auto summons = [] {
        int count = 0;
        for (const auto& task : MissionListStr(TaskKind::DaliyType)) {
            if (task.mission->SubType == static_cast<int>(Deed::Summon)) count = std::max(count, task.count);
        }
        return count;
    };
    EXPECT_EQ(summons(), 0);
    EXPECT_TRUE(Wait(CallHeroHelper::CallHero(1, 1, 0)));
    // Tasks are told after the answer to the summon, so the count needs some frames to arrive.
    Frames(10);
    // A single summon counts as ten for the tasks, while the result panel below shows one item.
    EXPECT_EQ(summons(), 10);
    EXPECT_THAT(Player().PlayerBaseData.SevenTaskDetails, HasSubstr(":10:"));
    // Would hold 20 if the same summon were counted twice.
    EXPECT_THAT(Player().PlayerBaseData.SevenTaskDetails, testing::Not(HasSubstr(":20:")));
    // An assertion and not an expectation, since the search below is dereferenced without another
    // check.
    ASSERT_TRUE(Heard(SHOP_CALL_RESULT_PANEL));
    const auto shown = std::ranges::find(heard, SHOP_CALL_RESULT_PANEL, &UINotification::name);
    EXPECT_EQ(shown->Get<SHOP_CALL_RESULT_PANEL>().callItems.size(), 1u);
}

// The game's server sells nothing for money; this one does.
TEST_F(HelpersTest, WhatWasPaidForArrives) {
    NewPlayer();
    Handlers handlers;
    // The plus turns the lambda into a plain function pointer, so it can't capture anything; what
    // it needs comes from the request, the records or ConfigManager.
    handlers.Add(+[](const C2G_GetPlayerRechageList&, PlayerRecords& records) {
        G2C_GetPlayerRechageList answer;
        // One pack of each type. The id and the award of a pack stand at the same index of their
        // lists.
        for (const int type : {10, 11}) {
            const auto& packs = ConfigManager::Instance().PayDict;
            answer.RechageId.push_back(std::ranges::find(packs, type, &config::Pay::Type)->Id);
            answer.AwardStr.push_back("1:11:" + std::to_string(type));
        }
        auto& account = records.Change<PlayerBaseInfo>();
        // A value that is easy to recognise, to show that the player takes over the changed
        // account and not only the awards.
        account.Crystal = 777;
        account.OrderDetails = account.OrderDetailsMonth = {1};
        return answer;
    });
    handlers.Add(+[](const C2G_UpdateOrderTaskDetailsNum& request, PlayerRecords& records) {
        // Writes down the type it was asked for, so the test can read back what the helper sent.
        records.Change<PlayerBaseInfo>().OrderTaskDetails = std::to_string(request.Type);
        return G2C_UpdateOrderTaskDetailsNum();
    });

    // Without a pass its tasks aren't counted.
    Player().PlayerBaseData.OrderDetails = Player().PlayerBaseData.OrderDetailsMonth = {0};
    // The result is there at once, without an update of any server, so the helper has decided this
    // by itself.
    EXPECT_FALSE(OrderHelper::UpdateOrderTaskDetailsNum(Deed::Purchase, 1).GetResult());

    // Works on the same store, but answers with the two handlers above. It is made only after the
    // check without a pass, which needs no answer.
    SessionComponent server(store, std::move(handlers));
    heard.clear();
    const auto taken = PlayerRechageHelper::OnGetChangeListAsync();
    // The request is still waiting until this call; only then may its result be read.
    server.Update();
    EXPECT_TRUE(taken.GetResult());
    EXPECT_EQ(Player().PlayerBaseData.Crystal, 777);
    // The answer to the first request has brought the pass, so now the deed is passed on to the
    // server.
    const auto told = OrderHelper::UpdateOrderTaskDetailsNum(Deed::PassGiftBought, 1);
    server.Update();
    EXPECT_TRUE(told.GetResult());
    EXPECT_EQ(Player().PlayerBaseData.OrderTaskDetails, "18");
    std::vector<UINotifEnum> calls;
    for (const auto& call : heard) {
        // These two are left out because the test is about the order of the panels, not about how
        // often the screen is refreshed.
        if (call.name != UPDATE_MAIN_RES && call.name != REFRESH_CALL_PANEL) calls.push_back(call.name);
    }
    // Each pack goes through the same five steps before the next begins. The pack of type 10 opens
    // with BUY_ORDER, that of type 11 with BUY_ORDER_GIFT, and the four that follow are the same.
    EXPECT_THAT(calls, testing::ElementsAre(BUY_ORDER, OPEN_AWARD_PANEL, UPDATE_SHOP_PANEL, UPDATE_PAY_FIRST_PANEL,
                                            GET_AWARD_SUPPORT_GIFT_PANEL, BUY_ORDER_GIFT, OPEN_AWARD_PANEL,
                                            UPDATE_SHOP_PANEL, UPDATE_PAY_FIRST_PANEL, GET_AWARD_SUPPORT_GIFT_PANEL));
}

}  // namespace
