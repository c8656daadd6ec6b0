#include "screens/gifts/SignPanel.h"

#include <fmt/format.h>

#include "client/player/Reminders.h"
#include "client/player/requests/awards/GiftHelper.h"
#include "config/client/ConfigManager.h"
#include "engine/anim/Puppet.h"
#include "engine/base/Text.h"
#include "engine/ui/Label.h"
#include "screens/gifts/GiftCard.h"

using namespace RQFramework;
using namespace engine;
namespace GiftHelper = EModel::GiftHelper;

namespace {

bool DueToday() {
    return Reminders::SignInToday() == Reminders::SignIn::Open;
}

}  // namespace

void SignPanel::OnInit() {
    OnTap("closeBtn", [this] {
        Hide();
        if (DueToday()) GiftHelper::OnSignInAsync().Coroutine();
    });
}

void SignPanel::OnShow(const UINotification&) {
    ShowDays();
}

void SignPanel::ShowDays() {
    const int taken = GiftHelper::DaysSignedIn();
    const bool due = DueToday();
    const SceneObject& list = Get<SceneObject>("list");
    int day = 0;
    for (const config::LoginAward& row : ConfigManager::Instance().LoginAwardDict) {
        if (day == list.ChildCount()) break;
        KeyList& card = *list.Child(day).Get<KeyList>();
        const GiftState state = day < taken           ? GiftState::Taken
                                : day == taken && due ? GiftState::Ready
                                                      : GiftState::Later;
        const int daysLeft = day - taken + (due ? 0 : 1);
        ShowGift(card, fmt::format("第{}天", row.Day), row.Give, state,
                 daysLeft == 1 ? "明天可领" : fmt::format("{}天后可领", daysLeft), [this] { SignIn(); });
        if (auto* model = card.Find<Puppet>("ModelRoot"); model && row.Showmodel != "0") {
            model->SetPuppet(row.Showmodel);
            model->Loop("idle");
            const auto* hero =
                ConfigManager::Instance().allBaseCreatureDataDict.Find(static_cast<int>(ParseInt(row.Hero)));
            card.Get<Label>("heroName")->SetText(hero ? hero->Name : "");
        }
        ++day;
    }
}

EModel::EVoid SignPanel::SignIn() {
    if (!DueToday()) {
        Notify(UINotifEnum::OPEN_TIPS_PANEL, ConfigManager::Instance().GetLanguageByKey("SignError"));
        co_return;
    }
    co_await WhileShown(GiftHelper::OnSignInAsync());
    ShowDays();
}
