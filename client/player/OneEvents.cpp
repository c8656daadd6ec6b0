// The small things remembered about him.

#include "client/player/NetworkPlayerManager.h"
#include "client/player/requests/player/OneEventHelper.h"
#include "config/client/ConfigManager.h"
#include "config/rules/Stages.h"
#include "engine/base/Text.h"
#include "server/messages/OneEvent.h"
#include "server/troops/Troops.h"

namespace RQFramework {
namespace {

namespace OneEvent = EModel::OneEvent;

constexpr int chestsOfAStage = 8;

// Entries are counted by splitting at '|', and the missing ones go on the end, so what is there
// keeps its place: "3|2" with 4 entries and "0" becomes "3|2|0|0". A list that is already long
// enough stays as it is.
void Lengthen(std::string& list, int entries, const std::string& empty) {
    const auto missing = entries - static_cast<int>(engine::Split(list, '|').size());
    for (int i = 0; i < missing; ++i) list += "|" + empty;
}

}  // namespace

// Troops and skill books are also parsed into tables of their own, which would go stale if the
// text alone were stored.
void NetworkPlayerManager::SetSingOneEventDataDict(const EModel::PlayerOneEventData& event) {
    oneEventDataDict.Put(event);
    if (event.OneEventId == OneEvent::Troops) PlayerBuduiDic.Assign(EModel::ReadTroops(event.EventStr));
    if (event.OneEventId == OneEvent::SkillBooks)
        SetChangerPlayerSkillBookDataDict(EModel::ReadSkillBooks(event.EventStr));
}

// Works on its own copy of the events: the padding reaches the local tables, while the caller's
// texts, which Save sends, keep their length.
void NetworkPlayerManager::SetOneEventDataIoacl(std::vector<EModel::PlayerOneEventData> events) {
    const int stages = ConfigManager::Instance().GetMigongTotalCount();
    for (auto& event : events) {
        switch (event.OneEventId) {
            case OneEvent::StageStars:
            case OneEvent::HardStageStars:
                Lengthen(event.EventStr, stages, "0");
                break;
            case OneEvent::StageChests:
            case OneEvent::HardStageChests:
                Lengthen(event.EventStr, chestsOfAStage * stages, "0:0:0");
                break;
        }
        SetSingOneEventDataDict(event);
    }
}

void NetworkPlayerManager::SingerUpDatePlayerOneEventServerDict(const std::vector<EModel::PlayerOneEventData>& events) {
    SetOneEventDataIoacl(events);
    Save(events);
}

// The list is taken by value because the coroutine can outlive the call, and a reference to the
// caller's list could dangle while it waits.
EModel::EVoid NetworkPlayerManager::Save(std::vector<EModel::PlayerOneEventData> events) {
    ++unsaved_;
    co_await EModel::OneEventHelper::OnUpdateOneEventAsync(std::move(events));
    // Goes down before TakeNews, so that this save no longer counts as pending there.
    --unsaved_;
    TakeNews();
}

void NetworkPlayerManager::CreateOneEvent(int id, int extend, const std::string& text) {
    SingerUpDatePlayerOneEventServerDict({{.EventStr = text, .OneEventId = id, .Extend = extend}});
}

void NetworkPlayerManager::CheckPveData() {
    if (!GetFindOneEventData(OneEvent::HardStageStars))
        CreateOneEvent(OneEvent::HardStageStars, config::firstStage, "0");
}

}  // namespace RQFramework
