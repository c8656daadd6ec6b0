#include "screens/battle/hud/GuideAnimView.h"

#include "client/core/Pictures.h"
#include "client/core/widgets/TypeWriter.h"
#include "config/client/ConfigManager.h"
#include "engine/render/Screen.h"
#include "engine/time/Tween.h"
#include "engine/ui/Image.h"

using namespace engine;
using namespace RQFramework;

namespace {

// Heights over the middle of the screen.
constexpr float shown = 235, away = 800;

Tween Slide(SceneObject& speaker, float to, float seconds) {
    return tween::MoveLocalY(speaker, to, seconds).SetEase(Ease::InOutCubic);
}

}  // namespace

void GuideAnimView::Speak(const std::string& face, int words) {
    face_ = face;
    Get<Image>("GuideImg").SetSprite(GetSprite("GuideIcon", face));
    Get<TypeWriter>("words").Show(ConfigManager::Instance().GetLanguageByKey("Guide" + std::to_string(words)));
}

void GuideAnimView::PointAt(const config::Guide& step) {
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
    if (right == atRight_ || !covered.Contains(area.ScreenToLocal(shown))) return;
    atRight_ = right;
    tween::MoveAnchoredX(area, right ? Screen::size.x - margin - own.width : margin, 0.5f)
        .SetEase(Ease::InOutCubic)
        .SetUnscaled();
}

void GuideAnimView::StepDone(const config::Guide& step) {
    constexpr int leaves = 4;
    if (step.type == leaves) SendKing(step.id + 1);
}

void GuideAnimView::SendKing(int words) {
    auto& speaker = Get<SceneObject>("GuideRoot");
    tween::KillAll(speaker);
    auto visit = tween::Line();
    visit.Append(Slide(speaker, away, 1))
        .Call([this, words] { Speak("GuideIcon4", words); })
        .Wait(3)
        .Append(Slide(speaker, shown, 1))
        .Wait(4)
        .Append(Slide(speaker, away, 1));
    visit.SetUnscaled().SetTarget(speaker);
}
