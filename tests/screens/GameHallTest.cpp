/*
 * Builds the home screen for a new player at chosen hours and reads back its colours and what its
 * pieces say. The hour and the state of the tale have to be set before ComeHome, as the hall is
 * built there and the first checks judge it as built. ComeHome also fills the hall pointer through
 * which Get, Announced and Hints reach the widgets.
 */
#include "client/core/widgets/AllWidgets.h"
#include "engine/assets/Assets.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "screens/guide/Stories.h"
#include "screens/hall/GameHall.h"
#include "server/player/OneEvents.h"
#include "tests/client_player/PlayerTest.h"

namespace RQFramework {
namespace {

using namespace engine;
using testing::HasSubstr;
using testing::Not;

class GameHallTest : public PlayerTest {
protected:
    static constexpr int hour = 3600;

    GameHallTest() {
        AddWidgets(Assets::Current().Components());
        NewPlayer();
    }
    void ComeHome() {
        GameHall::Build();
        hall = &game->world.FindComponents<GameHall>().front()->Owner();
    }
    template <class T>
    T& Get(const char* key) {
        return *hall->Get<KeyList>()->Get<T>(key);
    }
    // Puts the last stage both into the player at hand and into the save, so the two agree. The
    // stars are a copy that is changed and handed back: one "1" for each stage, with bars between,
    // so three stages would give "1|1|1".
    void EndTheTale() {
        const auto& stages = ConfigManager::Instance().GetMigongDataList();
        const int last = Player().PlayerBaseData.PveMaxLevel = stages.back()->MiGongID;
        EditSave([=](auto& records) { records.template Change<EModel::PlayerBaseInfo>().PveMaxLevel = last; });
        auto stars = *Player().GetFindOneEventData(EModel::OneEvent::StageStars);
        stars.EventStr = "1";
        for (size_t i = 1; i < stages.size(); ++i) stars.EventStr += "|1";
        Player().SingerUpDatePlayerOneEventServerDict({stars});
        Stories::RememberEnding();
    }
    std::string Announced() {
        Frames(2);
        return Get<Label>("saying").Text();
    }
    // All that the first piece has to say.
    std::string Hints() {
        std::string said;
        for (Resident* resident : hall->GetAllInChildren<Resident>()) {
            // Other residents speak too, and their words would blur what the test looks for.
            if (resident->Owner().Get<KeyList>()->Get<Puppet>("piece")->Name() != "firstPiece") continue;
            // Each tap may bring another saying, so three are gathered into one text.
            for (int tap = 0; tap < 3; ++tap) {
                resident->Tapped();
                said += Get<Label>("saying").Text();
            }
        }
        return said;
    }

    SceneObject* hall = nullptr;
};

TEST_F(GameHallTest, AtNightSitesAndLocksAreAsDarkAsTheCastleFromTheFirstFrame) {
    now += 9 * hour;
    ComeHome();
    const float dark = Get<Image>("castle").color.r;
    ASSERT_LT(dark, 1);
    for (const auto* key : {"camp.site", "smithy.site", "mine.lock"}) {
        const auto pictures = Get<SceneObject>(key).GetAllInChildren<Image>();
        ASSERT_FALSE(pictures.empty()) << key;
        EXPECT_EQ(pictures.front()->color.r, dark) << key;
    }
}

TEST_F(GameHallTest, WhoEndsTheTaleAtNightIsShownTheLampAndInTheMorningTheChild) {
    now += 9 * hour;
    EndTheTale();
    ComeHome();
    EXPECT_THAT(Announced(), HasSubstr("一盏灯"));
    EXPECT_THAT(Hints(), AllOf(HasSubstr("那盏灯"), Not(HasSubstr("在看你"))));

    // Nineteen hours after the start it is morning. The hall is not built again: the notice and
    // one frame are what it gets before the hints are read.
    now += 10 * hour;
    Notify(UINotifEnum::UPDATE_MAIN_RES);
    Frames(1);
    EXPECT_THAT(Hints(), AllOf(HasSubstr("在看你"), Not(HasSubstr("那盏灯"))));
}

}  // namespace
}  // namespace RQFramework
