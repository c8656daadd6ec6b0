/*
 * Leads the player from the login screen into the game, or first to choosing a name. A tap on
 * EnterGameBtn runs the compliance check and then the login; a notification swaps that button for
 * the name part. If the guide and its animation are both on, the story runs before the name field
 * gets the focus. The tap on the mask and the story routine share turnPage_: one sets it, the
 * other waits for it.
 */
#include "screens/login/LoginPanel.h"

#include <fmt/format.h>

#include "client/core/Main.h"
#include "client/core/widgets/TypeWriter.h"
#include "client/player/login/ComplianceGate.h"
#include "client/player/login/Login.h"
#include "config/client/ConfigManager.h"
#include "engine/scene/World.h"
#include "engine/store/Preferences.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Label.h"

using namespace RQFramework;
using namespace engine;

namespace {

// Rows of the configuration, and how long each page stays when the player doesn't turn it.
struct Page {
    int text;
    float seconds;
};
constexpr Page story[] = {{1110, 4}, {1111, 6.3f}, {1112, 5.3f}};

}  // namespace

void LoginPanel::OnInit() {
    OnTap("EnterGameBtn", [this] { Enter(); });
    OnTap("RandomNameBtn", [this] {
        auto& field = Get<InputField>("InputUserName");
        field.SetText(ConfigManager::Instance().GetRandomName());
        Preferences::Current().SetText("nickname", field.Text());
    });
    OnTap("NameOKBtn", [this] { CreateRole(); });
    // The page turns only if Finish returns false. If it returns true, the tap has been spent on
    // the text and the page stays.
    OnTap("LoginMask", [this] { turnPage_ = !Get<TypeWriter>("LoginText").Finish(); });
}

void LoginPanel::OnShow(const UINotification&) {
    SoundSystem::Instance().Play("denglubeijing", SoundLayer::BG);
    Get<Label>("VersionText").SetText(Main::kVersion);
    Get<Button>("EnterGameBtn").SetInteractable(true);
    Get<SceneObject>("EnterGameBtn").SetActive(true);
    Get<SceneObject>("Namepart").SetActive(false);
}

void LoginPanel::OnEvent(const UINotification&) {
    OpenNameView();
}

EModel::EVoid LoginPanel::Enter() {
    auto& button = Get<Button>("EnterGameBtn");
    button.SetInteractable(false);
    const std::string refusal = co_await WhileShown(ComplianceGate::Instance().Begin());
    // An empty refusal lets the login begin; otherwise it isn't tried at all. After a successful
    // login the button stays locked, while a refusal or a failed login unlocks it for another try.
    if (refusal.empty() && co_await WhileShown(EModel::LoginHelper::OnLoginAsync())) co_return;
    if (!refusal.empty()) Notify(UINotifEnum::OPEN_TIPS_PANEL, refusal);
    button.SetInteractable(true);
}

void LoginPanel::OpenNameView() {
    auto& part = Get<SceneObject>("Namepart");
    // A second notification while the name part is open ends here, so the story can't run twice at
    // once.
    if (part.ActiveSelf()) return;
    part.SetActive(true);
    Get<SceneObject>("EnterGameBtn").SetActive(false);
    Get<Button>("NameOKBtn").SetInteractable(true);
    const Main& main = Main::Instance();
    if (main.isOpenGuide && main.isOpenGuideAnim)
        StartRoutine(TellStory(this));
    else
        Get<InputField>("InputUserName").Focus();
}

Routine LoginPanel::TellStory(Ref<LoginPanel> panel) {
    panel->Get<SceneObject>("LoginMask").SetActive(true);
    for (int i = 0; i < std::ssize(story); ++i) {
        for (int other = 0; other < std::ssize(story); ++other)
            panel->Get<SceneObject>(fmt::format("LoginSkeleton{}", other + 1)).SetActive(other == i);
        // A missing row gives an empty page, which still stays for its full time.
        const auto* const row = ConfigManager::Instance().GetConfiguration(story[i].text);
        panel->Get<TypeWriter>("LoginText").Show(row ? row->Ids1 : "");

        // Cleared for each page, or the tap that ended the last one would end this one too.
        // Untouched, the second page ends 6.3 seconds of unscaled time after it began.
        panel->turnPage_ = false;
        const double end = World::Current().clock.UnscaledTime() + story[i].seconds;
        co_await Until{[panel, end] { return panel->turnPage_ || World::Current().clock.UnscaledTime() >= end; }};
    }
    panel->Get<SceneObject>("LoginMask").SetActive(false);
    panel->Get<InputField>("InputUserName").Focus();
}

EModel::EVoid LoginPanel::CreateRole() {
    auto& button = Get<Button>("NameOKBtn");
    button.SetInteractable(false);
    auto& field = Get<InputField>("InputUserName");
    // Success leaves the button locked; after a failure the player can change the name and send it
    // again.
    if (co_await WhileShown(EModel::RegisterHelper::OnCreateRoleAsync(field.Text()))) co_return;
    button.SetInteractable(true);
    field.Focus();
}
