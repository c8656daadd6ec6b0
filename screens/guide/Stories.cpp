/*
 * Derives the names of stories from stage numbers and back, and decides which are due. Opening and
 * closing stories follow from the stage table and the followers' table; whether the ending was
 * told is kept in the preferences of the device, and which guide chapters were read in the
 * player's event data. Before and After only name a story, and showing it is up to the caller.
 */
#include "screens/guide/Stories.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/core/UIModuleSystem.h"
#include "client/player/Companions.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/StarChests.h"
#include "config/client/ConfigManager.h"
#include "config/rules/Stages.h"
#include "engine/base/Text.h"
#include "engine/store/Preferences.h"
#include "server/messages/OneEvent.h"

using namespace RQFramework;

namespace {

constexpr const char* endingTold = "endingTold";

// When several rows unlock at the same stage, the last in the table counts.
const config::Entourage* FollowerAt(int stage) {
    const config::Entourage* follower = nullptr;
    for (const auto& row : ConfigManager::Instance().EntourageDict) {
        if (row.UnLock == stage) follower = &row;
    }
    return follower;
}

const config::Migong& LastStage() {
    return *ConfigManager::Instance().GetMigongDataList().back();
}

// 14 becomes 1_4_end, and 123 would become 12_3_end.
std::string ClosingStory(int stage) {
    return fmt::format("{}_{}_end", stage / 10, stage % 10);
}

}  // namespace

std::string Stories::Before(const config::Migong& stage) {
    constexpr int withStory = 12;
    return stage.MiGongID == withStory ? fmt::format("{}_{}_start", stage.MiGongID / 10, stage.MiGongID % 10) : "";
}

bool Stories::IsOpening(const std::string& story) {
    return story.ends_with("_start");
}

std::string Stories::After(const config::Migong& stage) {
    const bool ends = stage.MiGongID == LastStage().MiGongID;
    // The last stage tells until the ending is remembered. Others tell if they are the first, or
    // if a follower unlocks at the stage after them.
    const bool tells = ends ? !engine::Preferences::Current().GetInt(endingTold)
                            : stage.MiGongID == config::firstStage || FollowerAt(stage.NextLevel);
    return tells ? ClosingStory(stage.MiGongID) : "";
}

int Stories::StageOf(const std::string& story) try {
    const auto parts = engine::Split(story, '_');
    if (parts.size() != 3 || (parts[2] != "end" && parts[2] != "start")) return 0;
    // 1_2_start gives 1 * 10 + 2 = 12. Parts that are no numbers throw, and end as 0 below.
    const auto stage = static_cast<int>(engine::ParseInt(parts[0]) * 10 + engine::ParseInt(parts[1]));
    return ConfigManager::Instance().GetMigongDataById(stage) ? stage : 0;
} catch (const std::exception&) {
    return 0;
}

void Stories::TellGuide(int stage) {
    constexpr int firstChapter = 80;
    // The first stage has chapter 80 and the one after it 81; later stages return below.
    const int chapter = firstChapter + stage - config::firstStage;
    const auto* read = player().GetFindOneEventData(EModel::OneEvent::MainMission);
    if (stage > config::firstStage + 1 || !read) return;
    if (std::ranges::count(engine::Split(read->EventStr, '|'), std::to_string(chapter)) == 0)
        Notify(UINotifEnum::SHOW_PLAYERGUIDE_STEP, int{chapter});
}

void Stories::WelcomeFollower(int stage) {
    // The same lookup as in After: who unlocks at the next stage joins at the end of this one.
    const config::Entourage* follower = FollowerAt(ConfigManager::Instance().GetMigongDataById(stage)->NextLevel);
    if (follower) WelcomeCompanion(*follower);  // the king tells it in the hall
}

bool Stories::LidIsOpen() {
    return StarChests::Stars(LastStage().MiGongID) > 0;
}

std::string Stories::Ending() {
    return ClosingStory(LastStage().MiGongID);
}

bool Stories::EndingWaits() {
    return LidIsOpen() && !After(LastStage()).empty();
}

void Stories::RememberEnding() {
    engine::Preferences::Current().SetInt(endingTold, 1);
}
