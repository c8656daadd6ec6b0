/*
 * Shows one stage with and without chests on its map and reads from the reward list which were
 * found, on the normal and on the hard way. The stage is a copy, so its Showitem can be changed
 * without touching the shared table.
 */
#include "client/player/NetworkPlayerManager.h"
#include "engine/assets/RowList.h"
#include "screens/dungeons/DungeonsOptView.h"
#include "server/messages/OneEvent.h"
#include "tests/screens/ScreenTest.h"

using namespace RQFramework;
using namespace engine;

namespace {

struct MapChestsTest : ScreenTest {};

TEST_F(MapChestsTest, AStageShowsTheChestsOnItsMapAndWhichWereFound) {
    Main::Begin(game, {}, {});
    player().SetOneEventDataIoacl({{.EventStr = "1:1|0:1:0", .OneEventId = EModel::OneEvent::StageChests},
                                   {.EventStr = "0|1:0", .OneEventId = EModel::OneEvent::HardStageChests}});
    config::Migong stage = *ConfigManager::Instance().GetMigongDataById(12);
    auto& view = SubViewOf<DungeonsOptView>(SceneObject::Create("screen"), "DungeonsOptView");
    const KeyList& keys = *view.Owner().Get<KeyList>();

    view.Show(stage, 0, false);
    EXPECT_FALSE(keys.Get<SceneObject>("PosObj1")->Active());

    stage.Showitem = "1:12:700|1:12:700";
    const auto found = [&](bool hard) {
        view.Show(stage, 0, hard);
        std::string ticks;
        auto& list = *keys.Get<engine::RowList>("RewardList3");
        for (size_t i = 0; i < list.Count(); ++i)
            ticks += list.Row(i)->Get<SceneObject>("yijingqu")->Active() ? '1' : '0';
        return ticks;
    };
    // The ticks follow the second entry between the bars: "0:1:0" gives 01 for the two chests, and
    // the hard "1:0" gives 10.
    EXPECT_EQ(found(false), "01");
    EXPECT_EQ(found(true), "10");
}

}  // namespace
