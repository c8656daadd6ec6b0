/*
 * Plays a story as a layout whose children are shown one after the other, and asks for the
 * player's name on guide step 1. ShowJuqing builds the layout and starts it, and each tap leads on
 * through Next. The last page, the skip button and a story that can't be shown all arrive at End,
 * which brings back music and calls what the story has to do afterwards.
 */
#include "screens/guide/PlayerGuidePanel.h"

#include <utility>

#include "client/core/Later.h"
#include "client/core/SoundSystem.h"
#include "client/core/widgets/TypeWriter.h"
#include "config/client/ConfigManager.h"
#include "engine/assets/Assets.h"
#include "screens/guide/StepGrid.h"

using namespace engine;
using namespace RQFramework;

void PlayerGuidePanel::OnInit() {
    OnTap("juqingClese_Button", [this] {
        if (!TypeWriter::FinishOn(*juqingGo_)) Next();
    });
    OnTap("juqing_Skip_Button", [this] { End(); });
}

void PlayerGuidePanel::OnEvent(const UINotification& heard) {
    constexpr int chooseName = 1;
    if (heard.name == UINotifEnum::SHOW_JUQING_STEP)
        ShowJuqing(heard.Get<UINotifEnum::SHOW_JUQING_STEP>());
    else if (heard.Get<UINotifEnum::SHOW_PLAYERGUIDE_STEP>() == chooseName)
        Notify(UINotifEnum::OPEN_LOGIN_NAME);
}

void PlayerGuidePanel::ShowStepGridBtn(int chapter) {
    SubViewOf<StepGrid>(Owner(), "StepGrid").Show(chapter);
}

void PlayerGuidePanel::ShowJuqing(const Story& story) {
    if (juqingGo_) juqingGo_->Destroy();
    juqingGo_ = nullptr;
    story_ = story;
    // Read before the layer is stopped below, because End plays it again by this name.
    music_ = SoundSystem::Instance().Music();
    SceneObject* told = Stories::StageOf(story.name)
                            ? Assets::Current().Instantiate(story.name, &Get<SceneObject>("QuqingGO"))
                            : nullptr;
    if (!told || told->ChildCount() == 0) return End();
    juqingGo_ = told;
    Get<SceneObject>("QuqingPart").SetActive(true);
    SoundSystem::Instance().Stop(SoundLayer::BG);
    // Next counts up first, so this makes it begin with child 0.
    step_ = -1;
    Next();
    // Whoever is still tapping from before shall not miss the beginning.
    auto& next = Get<SceneObject>("juqingClese_Button");
    next.SetActive(false);
    Later(1, [next = Ref(next)] {
        if (next) next->SetActive(true);
    });
}

void PlayerGuidePanel::Next() {
    // With three children the steps 0, 1 and 2 are shown, and the tap that makes it 3 ends the
    // story.
    if (++step_ == juqingGo_->ChildCount()) return End();
    // No scene of it shall wait for its large pictures, however long he has read the one before.
    if (story_.name == Stories::Ending()) Assets::Current().LoadAtlas("Ending");
    for (int i = 0; i < juqingGo_->ChildCount(); ++i) juqingGo_->Child(i).SetActive(i == step_);
}

void PlayerGuidePanel::End() {
    Get<SceneObject>("QuqingPart").SetActive(false);
    const int stage = Stories::StageOf(story_.name);
    if (stage && Stories::IsOpening(story_.name)) {
        // StageOf gives a number above 0 only for a stage that is in the table, so the row can be
        // used unchecked.
        SoundSystem::Instance().Play(ConfigManager::Instance().GetMigongDataById(stage)->MapName, SoundLayer::BG);
        Stories::TellGuide(stage);
    } else {
        SoundSystem::Instance().Play(music_, SoundLayer::BG);
        if (stage) Stories::WelcomeFollower(stage);
        if (story_.name == Stories::Ending()) Stories::RememberEnding();
    }
    // The story is emptied before its continuation runs: that may start another one, which must
    // not be wiped afterwards.
    if (const auto then = std::exchange(story_, {}).then) then();
}
