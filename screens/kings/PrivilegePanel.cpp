/*
 * Lets the player arrange privileges in frames by dragging, working on placed_, a copy that
 * replaces ChosenPrivileges() only when BackBtn is tapped. The strip holds what fits the shown
 * race and is not placed yet. A drag runs from BeginDrag through Drag to EndDrag and either
 * scrolls the strip or carries an icon, and finger_ ties it to one pointer. EndDrag hands a
 * carried icon to Drop or takes it out of its frame, and BackToStrip returns what was displaced.
 */
#include "screens/kings/PrivilegePanel.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "battle/start/BattleChoice.h"
#include "client/core/Pictures.h"
#include "config/client/CardTables.h"
#include "config/client/ConfigManager.h"
#include "engine/assets/RowList.h"
#include "engine/time/Tween.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/PointerListeners.h"
#include "engine/ui/Slider.h"

using namespace RQFramework;
using namespace engine;

namespace {

// Races run from 1 to races; a privilege whose Race is forEverybody appears in the strip of each
// of them.
constexpr int races = 5, forEverybody = 10;
constexpr float stripStep = 145, glideSeconds = 0.3f;

SpritePtr PictureOf(int privilege) {
    return GetSprite("PrivilegeRes",
                     privilege == 0 ? "tequandi" : CardTables::Instance().DicPrivilege.At(privilege).Icon);
}

}  // namespace

void PrivilegePanel::OnInit() {
    OnTap("BackBtn", [this] {
        ChosenPrivileges() = placed_;
        // With the flag cleared, the next OnShow starts again from the confirmed set.
        isFirstComing_ = false;
        Hide();
    });
    OnTap("leftBnt", [this] { Scroll(-1); });
    OnTap("rightBnt", [this] { Scroll(1); });
    OnTap("IconShow", [this] { ShowInfo(0); });
    // Between two icons the finger scrolls them, too.
    auto& strip = *Get<SceneObject>("BKImg").Get<DragListener>();
    strip.begin.Set([this](const PointerEvent& event) { BeginDrag(0, fromStrip, nullptr, event); });
    strip.drag.Set([this](const PointerEvent& event) { Drag(event); });
    strip.end.Set([this](const PointerEvent& event) { EndDrag(event); });
    OnTap("ChangeBtn", [this] {
        // The strip is about to be filled anew, so a drag in progress must end before its icon
        // stands for another privilege.
        LetGo();
        // Goes round from 5 to 1.
        raceType_ = raceType_ >= races ? 1 : raceType_ + 1;
        ShowRace();
    });
}

void PrivilegePanel::OnShow(const UINotification& opened) {
    const int king = std::max(1, opened.Get<UINotifEnum::OPEN_PRIVILEGE_PANEL>());
    LetGo();
    // An unconfirmed arrangement survives closing and reopening for the same king; another king
    // starts afresh.
    if (!isFirstComing_ || openedFor_ != king) SetUp(king);
    ShowLastRun();
    ShowFrames();
}

void PrivilegePanel::SetUp(int raceType) {
    raceType_ = openedFor_ = raceType;
    // Copied before ShowRace, which leaves out of the strip whatever placed_ holds.
    placed_ = ChosenPrivileges();
    isFirstComing_ = true;
    ShowInfo(0);
    ShowRace();
}

void PrivilegePanel::ShowRace() {
    const auto* king = ConfigManager::Instance().GetKingData(raceType_);
    Get<Image>("imgeKings").SetSprite(king ? GetSprite("KingCardIcon", king->Icon) : nullptr);
    Get<Label>("kingName").SetText(king ? king->Name : "");
    strip_.clear();
    for (const config::Privilege& privilege : CardTables::Instance().DicPrivilege) {
        if ((privilege.Race == raceType_ || privilege.Race == forEverybody) && !placed_.Holds(privilege.Id))
            strip_.push_back(privilege.Id);
    }
    scrolled_ = 0;
    // With no remembered places the new icons stand at their goals at once instead of gliding
    // there.
    stripPlaces_.clear();
    ShowStrip();
}

// What his king learnt in the run before this one.
void PrivilegePanel::ShowLastRun() {
    const int exp = BattleChoice::Instance().SumExp;
    // Stops at the first row whose Exp lies above the sum: with rows of 100 and 250 and a sum of
    // 120, the second row sets the bar to 0.48 and gives the level. Rows with Exp below 1 would
    // spoil the division, so they show just full or empty.
    for (const config::KingLv& level : ConfigManager::Instance().DicKingLv) {
        Get<Slider>("JinDuTiao")
            .SetSilently(level.Exp >= 1 ? static_cast<float>(exp) / static_cast<float>(level.Exp) : exp > 0);
        if (level.Exp <= exp) continue;
        Get<Label>("LeveTxt").SetText(std::to_string(level.Lv));
        return;
    }
}

void PrivilegePanel::ShowFrames() {
    Get<engine::RowList>("PrivilegeKuang").Show(PrivilegeGrid::frames, [this](size_t i, KeyList& cell) {
        const int frame = static_cast<int>(i), privilege = placed_.At(frame), times = placed_.Times(frame);
        SceneObject& object = cell.Owner();
        object.SetName(fmt::format("特权框{}{}", frame / PrivilegeGrid::columns, frame % PrivilegeGrid::columns));
        cell.Get<SceneObject>("open")->SetActive(placed_.Open(frame));
        cell.Get<SceneObject>("closed")->SetActive(!placed_.Open(frame));
        cell.Get<Image>("picture")->SetSprite(PictureOf(privilege));
        cell.Get<SceneObject>("more")->SetActive(times > 1);
        cell.Get<Label>("times")->SetText(fmt::format("×{}", times));
        ListenTo(object, privilege, frame);
    });
    Get<SceneObject>("unconfirmed").SetActive(placed_ != ChosenPrivileges());
}

void PrivilegePanel::ShowStrip() {
    // Places are measured from the middle of the strip: at a width of 725 the first icon stands at
    // -362.5 + 72.5 = -290.
    const float begin = -RectTransform::Of(Get<SceneObject>("BKImg"))->Width() / 2 + stripStep / 2;
    Get<engine::RowList>("BKImg").Show(strip_.size(), [&](size_t i, KeyList& cell) {
        const int privilege = strip_[i];
        SceneObject& icon = cell.Owner();
        icon.SetName(CardTables::Instance().DicPrivilege.At(privilege).Name);
        cell.Get<Image>("picture")->SetSprite(PictureOf(privilege));
        ListenTo(icon, privilege, fromStrip);

        // i becomes an int before the subtraction, as an unsigned 0 - 2 would wrap; icon 0
        // scrolled by 2 belongs two steps left of the strip's start.
        const float goal = begin + stripStep * static_cast<float>(static_cast<int>(i) - scrolled_);
        auto& place = *RectTransform::Of(icon);
        // A glide still running would go on moving the icon away from the place set below.
        tween::KillAll(icon);
        // Places are kept by privilege and not by row, since a row may show another privilege
        // after each change. The new goal is stored last, or start and goal would be the same and
        // nothing would glide.
        const auto stood = stripPlaces_.find(privilege);
        place.SetAnchoredPosition({stood == stripPlaces_.end() ? goal : stood->second, 0});
        if (stood != stripPlaces_.end())
            tween::MoveAnchoredX(place, goal, glideSeconds).SetEase(Ease::Linear).SetUnscaled();
        stripPlaces_[privilege] = goal;
    });
}

void PrivilegePanel::Scroll(int icons) {
    const int seen = static_cast<int>(RectTransform::Of(Get<SceneObject>("BKImg"))->Width() / stripStep);
    // A strip 725 wide shows 5 icons, so of 8 at most 3 can be scrolled away; if all fit, the
    // limit is 0.
    const int last = std::max(0, static_cast<int>(strip_.size()) - seen);
    const int to = std::clamp(scrolled_ + icons, 0, last);
    if (to == scrolled_) return;
    scrolled_ = to;
    ShowStrip();
}

void PrivilegePanel::ShowInfo(int privilege) {
    Get<SceneObject>("IconShow").SetActive(privilege != 0);
    Get<SceneObject>("howTo").SetActive(privilege == 0);
    if (privilege == 0) return;
    const auto& row = CardTables::Instance().DicPrivilege.At(privilege);
    Get<Image>("IconImg").SetSprite(PictureOf(privilege));
    Get<Label>("IconNameTxt").SetText(row.Name);
    Get<Label>("IconContentTxt").SetText(row.Text);
}

void PrivilegePanel::ListenTo(SceneObject& icon, int privilege, int frame) {
    icon.Get<Button>()->OnClick([this, privilege] {
        if (privilege != 0) ShowInfo(privilege);
    });
    auto& drag = *icon.Get<DragListener>();
    drag.begin.Set([this, privilege, frame, &icon](const PointerEvent& event) {
        BeginDrag(privilege, frame, icon.Get<KeyList>()->Get<Image>("picture"), event);
    });
    drag.drag.Set([this](const PointerEvent& event) { Drag(event); });
    drag.end.Set([this](const PointerEvent& event) { EndDrag(event); });
    // It comes nearer while somebody points at it: in the strip over its neighbours, and at the ends also inwards, to
    // be seen whole.
    auto& pointer = icon.GetOrAdd<HoverListener>();
    const auto grow = [&icon, frame](float size) {
        icon.transform().SetLocalScale({size, size, 1});
        if (frame != fromStrip) return;
        if (size > 1) icon.SetLast();
        const RectTransform& place = *RectTransform::Of(icon);
        const float x = place.AnchoredPosition().x;
        // The centre may go this far out with the enlarged icon still inside. In a strip of 725 an
        // icon of 145 at 1.3 gets 268.25, so one standing at -290 needs its picture 21.75 further
        // in.
        const float farthest = (place.Parent()->Width() - size * place.Width()) / 2;
        const float aside = size > 1 ? std::clamp(x, -farthest, farthest) - x : 0;
        // The picture lies inside the scaled icon, so the shift is divided by the scale.
        icon.Get<KeyList>()->Get<RectTransform>("picture")->SetAnchoredPosition({aside / size, 0});
    };
    pointer.enter.Set([this, grow, privilege](PointerEvent&) { grow(privilege != 0 && !scrolling_ ? 1.3f : 1); });
    pointer.exit.Set([grow](PointerEvent&) { grow(1); });
    // Rows are filled again and again, so one that was enlarged before has to shrink here.
    grow(1);
}

// Along the strip the finger scrolls it; away from it, or out of it, it takes the icon along.
void PrivilegePanel::BeginDrag(int privilege, int frame, Image* icon, const PointerEvent& event) {
    if (finger_) return;
    finger_ = event.pointer;
    dragged_ = privilege;
    draggedFrom_ = frame;
    icon_ = icon;
    const Vec2 way = event.position - event.pressPosition;
    // The way must be over three times as wide as high: 30 by 8 scrolls, 30 by 12 lifts the icon.
    // From a frame nothing scrolls.
    scrolling_ = frame == fromStrip && std::abs(way.x) > 3 * std::abs(way.y);
    scrollRest_ = 0;
    if (!scrolling_) Lift();
}

// Its place looks empty as long as the finger has it.
void PrivilegePanel::Lift() {
    scrolling_ = false;
    // On the bare strip dragged_ is 0 and icon_ is null, so this return has to come before icon_
    // is used.
    if (dragged_ == 0) return;
    icon_->SetAlpha(0.25f);
    Get<Image>("ghost").SetSprite(PictureOf(dragged_));
    Get<SceneObject>("ghost").SetActive(true);
}

void PrivilegePanel::Drag(const PointerEvent& event) {
    if (event.pointer != finger_) return;
    const auto& strip = *RectTransform::Of(Get<SceneObject>("BKImg"));
    // This goes one way only: once lifted, an icon stays on the finger even when it comes back
    // over the strip.
    if (scrolling_ && dragged_ != 0 && !strip.ContainsScreen(event.position)) Lift();
    if (scrolling_) {
        // Moving the finger left counts as scrolling forward, hence the minus. Both points are
        // converted so that the way is in the strip's own units.
        scrollRest_ -= strip.ScreenToLocal(event.position).x - strip.ScreenToLocal(event.position - event.delta).x;
        const int icons = static_cast<int>(scrollRest_ / stripStep);
        // Keeps what is less than a step: 200 to the left scrolls one icon and leaves 55 for the
        // next event.
        scrollRest_ -= static_cast<float>(icons) * stripStep;
        return Scroll(icons);
    }
    if (dragged_ == 0) return;
    auto& ghost = *RectTransform::Of(Get<SceneObject>("ghost"));
    const auto& room = *RectTransform::Of(*ghost.Owner().Parent());
    ghost.SetAnchoredPosition(room.ScreenToLocal(event.position));
}

void PrivilegePanel::EndDrag(const PointerEvent& event) {
    if (event.pointer != finger_) return;
    // Worked out before LetGo, which clears scrolling_. dragged_ and draggedFrom_ outlast LetGo,
    // and Drop relies on that.
    const bool carried = dragged_ != 0 && !scrolling_ && !event.cancelled;
    LetGo();
    if (!carried) return;
    const auto& frames = Get<engine::RowList>("PrivilegeKuang");
    for (int frame = 0; frame < PrivilegeGrid::frames; ++frame) {
        if (RectTransform::Of(frames.Row(static_cast<size_t>(frame))->Owner())->ContainsScreen(event.position))
            Drop(frame);
    }
    // Only an icon from a frame is taken out here; one from the strip let go over it has never
    // left strip_.
    if (draggedFrom_ != fromStrip && RectTransform::Of(Get<SceneObject>("BKImg"))->ContainsScreen(event.position))
        BackToStrip(placed_.TakeOut(draggedFrom_));
    ShowFrames();
}

void PrivilegePanel::LetGo() {
    finger_.reset();
    scrolling_ = false;
    if (icon_) icon_->SetAlpha(1);
    Get<SceneObject>("ghost").SetActive(false);
}

void PrivilegePanel::Drop(int frame) {
    if (!placed_.Open(frame)) return;
    ShowInfo(dragged_);
    // Within the frames strip_ loses nothing; it only gains what Move hands back.
    if (draggedFrom_ != fromStrip) return BackToStrip(placed_.Move(draggedFrom_, frame));
    const auto returned = placed_.Put(dragged_, frame);
    std::erase(strip_, dragged_);
    // Its old place is forgotten, so if it returns later it does not glide in from there.
    stripPlaces_.erase(dragged_);
    BackToStrip(returned);
}

void PrivilegePanel::BackToStrip(const std::vector<int>& privileges) {
    for (const int privilege : privileges) {
        const int race = CardTables::Instance().DicPrivilege.At(privilege).Race;
        // Another people's waits until its strip is shown.
        if (race != raceType_ && race != forEverybody) continue;
        // Each goes to the front, so {4, 9} ends up as 9, 4, and the strip scrolls back to its
        // start to show them.
        strip_.insert(strip_.begin(), privilege);
        scrolled_ = 0;
    }
    // strip_ may have become shorter, and this pulls scrolled_ back within its limit. It draws
    // nothing when scrolled_ stays the same, so ShowStrip is still called.
    Scroll(0);
    ShowStrip();
}
