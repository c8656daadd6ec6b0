/*
 * Opens the panel for each hero before the player has him, then gives him to the player and
 * compares the power shown with the power PropUtil counts. The text must be read first, because
 * afterwards he is no longer a stranger.
 */
#include <fmt/format.h>

#include "client/player/NetworkPlayerManager.h"
#include "client/player/PropUtil.h"
#include "config/server/GameCofigComponent.h"
#include "engine/ui/Label.h"
#include "screens/heroes/HeroPrePanel.h"
#include "server/heroes/Heroes.h"
#include "tests/screens/ScreenTest.h"

using namespace RQFramework;

TEST_F(ScreenTest, AHeroNotYetMetIsAsStrongAsHeWillJoin) {
    Main::Begin(game, {{"HeroPrePanel", UICanvasType::UI, Make<HeroPrePanel>, {UINotifEnum::OPEN_HERO_PRE_PANEL}}}, {});
    static EModel::GameCofigComponent serverTables;  // for all tests that come after it
    serverTables.LoadAllConfig();
    EModel::PlayerNews news;
    EModel::PlayerRecords records(preferences, news);
    int heroes = 0;
    for (const config::Creature* hero : ConfigManager::Instance().GetHeroDataList()) {
        Notify(UINotifEnum::OPEN_HERO_PRE_PANEL, int{hero->ID});
        const auto& keys = *UIModuleController::Instance().Find("HeroPrePanel")->Owner().Get<engine::KeyList>();
        const std::string shown = keys.Get<engine::Label>("PowerTxt")->Text();
        EModel::AddHero(records, hero->ID);
        // PropUtil looks at the player and AddHero fills the records, so the new hero is carried
        // over from one to the other.
        player().PlayerHeroDic.Put(*EModel::FindHero(records, hero->ID));
        EXPECT_EQ(shown, fmt::format("战力 {:.0f}", PropUtil::GetHeroPowerNum(hero->ID))) << hero->Name;
        ++heroes;
    }
    // An empty hero list would pass the loop without a single comparison.
    EXPECT_GT(heroes, 30);
}
