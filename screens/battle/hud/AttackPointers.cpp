#include "screens/battle/hud/AttackPointers.h"

#include <algorithm>
#include <cmath>

#include "battle/maze/buildings/BaseCityBuildC.h"
#include "battle/maze/field/AreaC.h"
#include "battle/maze/orders/Orders.h"
#include "engine/assets/RowList.h"
#include "engine/render/Camera.h"
#include "engine/render/Screen.h"
#include "engine/scene/World.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/RectTransform.h"
#include "screens/battle/MazeBattle.h"
#include "screens/battle/field/FieldView.h"

using namespace engine;

namespace {

constexpr int warnsBefore = 20;
constexpr float overCastle = 110, besideCastle = 85, radius = 50;

// Who strikes back at once marches with the next step of the rules, and his mark would only flash.
bool Comes(const maze::AreaC& area) {
    return area.team != maze::BattleTeam::BlueTeam && area.aiType != maze::AIType::InSelf && area.IsUnlock &&
           area.sinceRaid > 0 && area.sinceRaid < area.raidEvery && area.SecondsToAttack() <= warnsBefore &&
           area.HasSomebodyToSend();
}

// Over the castle. From far above the area's sign stands there: then the mark keeps below its words, and beside the
// castle, where heroes are to be dropped.
Vec2 PlaceBy(const maze::AreaC& area) {
    const FieldView& field = MazeBattle::Instance().Field();
    const Vec2 over = field.ScreenAt(area.position) + Vec2{0, overCastle};
    const Rect sign = field.SignOf(area);
    const Rect taken{sign.x - radius, sign.y - radius, sign.width + 2 * radius, sign.height + 2 * radius};
    return taken.Contains(over) ? Vec2{over.x + besideCastle, taken.y} : over;
}

}  // namespace

Vec2 AttackPointers::GetOutInRectPos(engine::Rect rect, Vec2 point) {
    const auto share = [](float to, float low, float high) { return to == 0 ? 1 : (to > 0 ? high : low) / to; };
    return point * std::min({1.0f, share(point.x, rect.x, rect.Right()), share(point.y, rect.y, rect.Top())});
}

// Nobody is sent in yet. Those who broke it mostly stand there or come in at once, and its mark would only flash.
bool AttackPointers::Waits(const maze::AreaC& area) {
    constexpr int moment = 15;  // steps of the rules
    const int now = MazeBattle::Instance().Ticks();
    if (area.StandsOpen() && !area.mainBuildC->CountsDown())
        return now - openSince_.try_emplace(&area, now).first->second >= moment;
    openSince_.erase(&area);
    return false;
}

const maze::AreaC* AttackPointers::CastleAt(Vec2 screen) const {
    const auto& marks = Get<engine::RowList>("tipRootBound");
    for (size_t i = 0; i < marked_.size(); ++i) {
        const SceneObject& mark = marks.Row(i)->Owner();
        if (!mark.Get<Image>()->touchable && RectTransform::Of(mark)->ContainsScreen(screen)) return marked_[i];
    }
    return nullptr;
}

void AttackPointers::Update() {
    marked_.clear();
    for (const auto& area : MazeBattle::Instance().Battle().areaCList) {
        const bool waits = Waits(*area);  // each time, as it remembers since when
        if (waits || Comes(*area)) marked_.push_back(area.get());
    }
    // Whom he holds or has chosen can be sent to a castle on the screen: its mark belongs to the map then.
    const Rect screen{0, 0, Screen::size.x, Screen::size.y};
    const bool sends = MazeBattle::Instance().Battle().orders->ChosenHero() != 0;
    const RectTransform& bound = *RectTransform::Of(Get<SceneObject>("tipRootBound"));
    Get<engine::RowList>("tipRootBound").Show(marked_.size(), [&](size_t i, KeyList& mark) {
        const Vec2 castle = marked_[i]->position;
        const Vec2 onScreen = Camera::Main()->WorldToScreen({castle.x, castle.y, 0});
        const Vec2 at = bound.ScreenToLocal(onScreen);
        const bool seen = bound.Area().Contains(at);
        mark.Get<SceneObject>("PointTo")->SetActive(!seen);
        mark.Owner().Get<Image>()->touchable = !sends || !screen.Contains(onScreen);
        mark.Get<SceneObject>("PointTo")->transform().SetLocalEuler({0, 0, std::atan2(at.y, at.x) * 180 / kPi});
        const Vec2 place = seen ? bound.ScreenToLocal(PlaceBy(*marked_[i])) : GetOutInRectPos(bound.Area(), at);
        mark.Owner().transform().SetLocalPosition({place.x, place.y, 0});
        const bool open = Waits(*marked_[i]);
        mark.Get<SceneObject>("attack")->SetActive(!open);
        mark.Get<SceneObject>("open")->SetActive(open);
        mark.Get<Label>("seconds")->SetText(std::to_string(marked_[i]->SecondsToAttack()));
        mark.Owner().Get<Button>()->OnClick([castle] { MazeBattle::Instance().Field().ComeTo(castle); });
    });
}
