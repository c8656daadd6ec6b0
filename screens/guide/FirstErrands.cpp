#include "screens/guide/FirstErrands.h"

#include <string_view>
#include <vector>

#include "client/core/Main.h"
#include "client/core/UIModuleController.h"
#include "client/player/HeroGrowth.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/Reminders.h"
#include "config/client/ConfigManager.h"
#include "config/rules/SummonPrice.h"
#include "engine/base/Text.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/Image.h"
#include "engine/ui/Toggle.h"
#include "server/tasks/Owned.h"

using namespace engine;
using namespace RQFramework;

namespace {

constexpr int lastStageOfNewcomers = 16;

struct Tap {
    std::string_view screen, widget;
};
// From where it is done back to the hall: the first that can be tapped is the next.
using Way = std::vector<Tap>;

const Way reward{
    {"MissionLeaderPanel", "lingquBtn"}, {"DungeonsPanel", "MissionBtn"}, {"MainPanel", "missionLeaderBtn"}};
// Nobody is sent out of a page that he looks at for himself, only from where he has just done it.
Way RewardFrom(const char* screen) {
    Way way = reward;
    way.push_back({screen, "closeBtn"});
    return way;
}
const Way rewardForHero = RewardFrom("HeroPanel"), rewardForSummon = RewardFrom("CallPanel");
const Way summon{
    {"CallPanel", "togLimit"}, {"CallPanel", "btnTen"}, {"MainPanel", "CallBtn"}, {"DungeonsPanel", "closeBtn"}};
const Way levelUp{{"HeroPanel", "OnekeyLvlupBtn"}, {"HeroPanel", "LvlupBtn"}, {"MissionLeaderPanel", "gotoButton"},
                  {"DungeonsPanel", "MissionBtn"}, {"MainPanel", "missionLeaderBtn"}};
const Way dress{{"HeroPanel", "wearBtn"},        {"HeroPanel", "EquipTog"},
                {"HeroPanel", "slot"},           {"MissionLeaderPanel", "gotoButton"},
                {"DungeonsPanel", "MissionBtn"}, {"MainPanel", "missionLeaderBtn"}};

bool CanSummon() {
    using config::CallType;
    constexpr int atOnce = 10;
    const auto* price = ConfigManager::Instance().GetConfiguration(config::SummonPriceRow(CallType::Limit));
    return price &&
           player().PlayerBaseData.Crystal >= config::PriceOfSummons(CallType::Limit, *price, atOnce, 0).diamonds;
}

// Who has sold his books or his only piece finds others in battles.
HeroGrowth Growth(const EModel::PlayerHeroData* hero) {
    return hero ? GrowthOf(*hero) : HeroGrowth{};
}

const Way* Errand() {
    const auto& account = player().PlayerBaseData;
    const auto [step, done] = Reminders::NextStoryStep();
    if (!Main::Instance().isOpenGuide || !step || account.PveMaxLevel > lastStageOfNewcomers) return nullptr;
    switch (step->MissionType) {
        case EModel::TaskCounts::Heroes:
            return done ? &rewardForSummon : CanSummon() ? &summon : nullptr;
        case EModel::TaskCounts::HeroLevel: {
            const auto level = static_cast<int>(ParseInt(step->UseId));
            return done ? &rewardForHero : Growth(HeroToLevel(level)).level ? &levelUp : nullptr;
        }
        case EModel::TaskCounts::EquipmentWorn:
            return done ? &rewardForHero : Growth(HeroToDress()).equipment ? &dress : nullptr;
        default:
            return done ? &reward : nullptr;
    }
}

// A tab that is on needs no tap, and what is grey is of no use to whom he looks at.
bool Waits(SceneObject& widget) {
    const auto* toggle = widget.Get<Toggle>();
    const auto* image = widget.Get<Image>();
    return widget.Active() && !(toggle && toggle->On()) && !(image && image->grey) &&
           EventSystem::Current().Reaches(widget);
}

}  // namespace

SceneObject* FirstErrands::NextTap() {
    const Way* way = Errand();
    if (!way) return nullptr;
    for (const auto& [screen, widget] : *way) {
        const UIView* view = UIModuleController::Instance().Find(screen);
        if (!view || !view->Shown()) continue;
        for (const KeyList* keys : view->Owner().GetAllInChildren<KeyList>()) {
            SceneObject* found = keys->Find<SceneObject>(widget);
            if (found && Waits(*found)) return found;
        }
    }
    return nullptr;
}

bool FirstErrands::OtherThanBattles() {
    return Errand();
}
