#include "client/player/Reminders.h"

#include <algorithm>

#include "client/player/NetworkPlayerManager.h"
#include "engine/base/Text.h"
#include "framework/TimeHelper.h"

namespace RQFramework::Reminders {
namespace {

// Its text counts the gifts he took, its number is when he took the last one.
constexpr int signInRecord = 10;
constexpr int signInGifts = 7;

NetworkPlayerManager& player() {
    return NetworkPlayerManager::Instance();
}

}  // namespace

bool UnreadMail() {
    return std::ranges::any_of(player().playerMailList, [](const EModel::PlayerMailData& mail) {
        return mail.State == EModel::MailState::Unread || mail.State == EModel::MailState::UnreadWithReward;
    });
}

bool TaskAward(TaskKind kind) {
    using enum TaskWanCheng;
    return player().GetMissionGoal(kind).state == CompletedTask ||
           std::ranges::count(player().MissionListStr(kind), CompletedTask, &MissionProgress::state) > 0;
}

bool TaskAward() {
    return TaskAward(TaskKind::DaliyType) || TaskAward(TaskKind::CommonTaskType) ||
           TaskAward(TaskKind::AchievementType);
}

bool IdleAward() {
    const auto& cards = player().PlayerBaseData.ZodiRuvuData;
    return cards && !cards->HookAwards.empty();
}

SignIn SignInToday() {
    const auto* record = player().GetFindOneEventData(signInRecord);
    if (!record) return SignIn::Open;
    if (engine::ParseInt(record->EventStr) >= signInGifts) return SignIn::Over;
    using EModel::TimeHelper::DateOf;
    return DateOf(record->Extend) == DateOf(player().NowServerTime()) ? SignIn::DoneToday : SignIn::Open;
}

}  // namespace RQFramework::Reminders
