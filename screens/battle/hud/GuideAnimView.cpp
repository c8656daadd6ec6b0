/*
 * Brings a speaker's face and words into the battle for each step of the guide. PointAt may be
 * called every frame, as it acts only on a new step id: the first speaker slides in, the same face
 * gets new words, and another one is faded over. SendKing interrupts this with the routine Visit.
 * Tweens and waits run on unscaled time.
 */
#include "screens/battle/hud/GuideAnimView.h"

#include "client/core/Pictures.h"
#include "client/core/widgets/TypeWriter.h"
#include "config/client/ConfigManager.h"
#include "engine/render/Screen.h"
#include "engine/scene/World.h"
#include "engine/time/Tween.h"
#include "engine/ui/Image.h"
#include "screens/battle/MazeBattle.h"

using namespace engine;
using namespace RQFramework;

namespace {

// Heights over the middle of the screen.
constexpr float shown = 235, away = 800;

Tween Slide(SceneObject& speaker, float to, float seconds) {
    return tween::MoveLocalY(speaker, to, seconds).SetEase(Ease::InOutCubic).SetUnscaled();
}

// So many real seconds without those behind a panel, where nobody would hear him out.
Until Heard(float seconds) {
    // The closure owns its countdown and takes off one frame's time at each check, so it must be
    // asked once a frame.
    return {[seconds]() mutable {
        if (!MazeBattle::Instance().PanelOpen()) seconds -= World::Current().clock.UnscaledDeltaTime();
        return seconds <= 0;
    }};
}

}  // namespace

void GuideAnimView::Speak(const std::string& face, int words) {
    face_ = face;
    Get<Image>("GuideImg").SetSprite(GetSprite("GuideIcon", face));
    Get<TypeWriter>("words").Show(ConfigManager::Instance().GetLanguageByKey("Guide" + std::to_string(words)));
}

void GuideAnimView::PointAt(const config::Guide& step) {
    // A step with the picture "0" has no speaker of its own: the former face and words stay.
    if (step.id == step_ || step.pic == "0") return;
    step_ = step.id;
    auto& speaker = Get<SceneObject>("GuideRoot");
    auto& picture = Get<Image>("GuideImg");
    if (face_.empty()) {
        Speak(step.pic, step.id);
        tween::Line().Wait(1).Append(Slide(speaker, shown, 1.5f)).SetUnscaled().SetTarget(speaker);
    } else if (face_ == step.pic) {
        Speak(step.pic, step.id);
    } else {
        auto change = tween::Line();
        // The face changes while it is fully faded out. The step is copied, since the call comes
        // half a second later.
        change.Append(tween::Fade(picture, 0, 0.5f))
            .Call([this, step] { Speak(step.pic, step.id); })
            .Append(tween::Fade(picture, 1, 0.5f));
        change.SetUnscaled().SetTarget(picture);
    }
}

void GuideAnimView::MakeRoomFor(Vec2 shown) {
    constexpr float ring = 200, margin = 20;
    auto& area = Get<RectTransform>("GuideRoot");
    const Rect own = area.Area(), covered{own.x - ring, own.y - ring, own.width + 2 * ring, own.height + 2 * ring};
    const bool right = shown.x < Screen::size.x / 2;
    // He moves only if the point lies within 200 of him on any side and he isn't already on the
    // half away from it.
    if (right == atRight_ || !covered.Contains(area.ScreenToLocal(shown))) return;
    atRight_ = right;
    tween::MoveAnchoredX(area, right ? Screen::size.x - margin - own.width : margin, 0.5f)
        .SetEase(Ease::InOutCubic)
        .SetUnscaled();
}

void GuideAnimView::StepDone(const config::Guide& step) {
    constexpr int leaves = 4;
    // The king's words have the number after the step's: step 5 lets him say "Guide6".
    if (step.type == leaves) SendKing(step.id + 1);
}

void GuideAnimView::SendKing(int words) {
    // Both the old slide and an earlier visit must end first, or they would go on moving the same
    // speaker.
    tween::KillAll(Get<SceneObject>("GuideRoot"));
    visit_.Stop();
    visit_ = StartRoutine(Visit(this, words));
}

// The coroutine keeps its own copy of the Ref, as it runs on long after SendKing has returned.
Routine GuideAnimView::Visit(Ref<GuideAnimView> view, int words) {
    SceneObject& speaker = view->Get<SceneObject>("GuideRoot");
    Slide(speaker, away, 1);
    co_await Heard(1);
    view->Speak("GuideIcon4", words);
    co_await Heard(3);
    Slide(speaker, shown, 1);
    // The slide isn't awaited, so its one second is part of these five.
    co_await Heard(5);
    Slide(speaker, away, 1);
}
