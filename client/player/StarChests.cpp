/*
 * Tells which star chests are still full, what they hold, and claims them. Two counts per stage
 * decide everything: the stars won, read from the StageStars record, and the chests taken, read
 * from DungeonAward in the account. Both lists start at config::firstStage, so a stage's place is
 * its id minus that. Waiting compares the two for each stage, and Wait, WaitBefore and Claim build
 * on its result.
 */
#include "client/player/StarChests.h"

#include <algorithm>
#include <vector>

#include "client/player/NetworkPlayerManager.h"
#include "client/player/requests/cards/ZodiRuvuHelper.h"
#include "config/client/ConfigManager.h"
#include "config/rules/ItemTexts.h"
#include "config/rules/Stages.h"
#include "engine/base/Text.h"
#include "server/messages/ConfigGetAward.h"
#include "server/messages/OneEvent.h"
#include "server/tasks/Owned.h"

namespace RQFramework::StarChests {
namespace {

std::vector<int> AllStars() {
    const auto* record = player().GetFindOneEventData(EModel::OneEvent::StageStars);
    return record ? EModel::StarsIn(record->EventStr, player().PlayerBaseData.PveMaxLevel) : std::vector<int>{};
}

// The stages with full chests.
std::vector<int> Waiting() {
    const auto stars = AllStars();
    std::vector<int> stages;
    for (int i = 0; i < std::ssize(stars); ++i) {
        // Chests are taken in order, so comparing two counts is enough: 3 stars and 1 chest taken
        // leave two full ones.
        if (stars[static_cast<size_t>(i)] > Taken(config::firstStage + i)) stages.push_back(config::firstStage + i);
    }
    return stages;
}

}  // namespace

int Stars(int stageId) {
    const auto stars = AllStars();
    // An id below the first stage gives a negative difference, which turns into a huge number as
    // size_t. The one comparison with the size thus catches stages on either side of the list.
    const auto place = static_cast<size_t>(stageId - config::firstStage);
    return place < stars.size() ? stars[place] : 0;
}

int Taken(int stageId) {
    const auto& cards = player().PlayerBaseData.ZodiRuvuData;
    const auto place = static_cast<size_t>(stageId - config::firstStage);
    // An account without these data has taken nothing yet.
    return cards && place < cards->DungeonAward.size() ? cards->DungeonAward[place] : 0;
}

bool Wait(int stageId) {
    return std::ranges::count(Waiting(), stageId) > 0;
}

bool WaitBefore(int stageId) {
    const auto stages = Waiting();
    // Waiting goes up through the stages, so its first entry is the earliest, and no other needs a
    // look.
    return !stages.empty() && stages.front() < stageId;
}

std::string Inside(int stageId) {
    const config::Migong* stage = ConfigManager::Instance().GetMigongDataById(stageId);
    EModel::ConfigHelper::ItemCounts found;
    if (!stage) return "";
    const auto rewards = engine::Split(stage->BossReward, '#');
    // Chests count from 1 and their number is also the index into the rewards, so entry 0 is never
    // used. With 1 taken and 3 stars, entries 2 and 3 are added up. BossReward needs an entry for
    // each star won, because at() throws beyond the end.
    for (int chest = Taken(stageId) + 1; chest <= Stars(stageId); ++chest)
        EModel::ConfigHelper::AddTo(found, EModel::ConfigHelper::DecodeItem2(rewards.at(static_cast<size_t>(chest))));
    return EModel::ConfigHelper::EncodeItem2(found);
}

void Claim() {
    // The stages are listed once, before the first request goes out, so a claim that changes the
    // counts doesn't disturb the loop. Each stage gets one request, whatever the number of its
    // full chests.
    for (const int stage : Waiting())
        EModel::ZodiRuvuHelper::OnGetAwardAsync(EModel::ConfigGetAward::ZodiRuvuAward, stage).Coroutine();
}

}  // namespace RQFramework::StarChests
