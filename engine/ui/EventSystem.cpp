/*
 * Turns pointer, wheel and key input into calls on scene objects, and keeps a record that others
 * can poll. PointerDown settles who takes the press, the click and the drag and stores them in the
 * pointer's gesture; PointerMove may turn that into a drag, and Release tells how it ended. Beside
 * the gestures, touches_ feeds Touches, NewTouch and Busy, and keeps a released touch until
 * EndFrame. Advance belongs at the start of a frame, EndFrame at its end. Handlers run in the
 * midst of this and may feed input or move the focus.
 */
#include "engine/ui/EventSystem.h"

#include <SDL.h>

#include <algorithm>
#include <stdexcept>

#include "engine/base/Log.h"
#include "engine/render/Screen.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Layout.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/TouchArea.h"

namespace engine {
namespace {
EventSystem* current = nullptr;

// Two taps within so many seconds are one, made twice.
constexpr double kDoubleTap = 0.25;
}  // namespace

EventSystem::EventSystem() {
    current = this;
}

EventSystem::~EventSystem() {
    // A newer system may have taken the place already, and must keep it.
    if (current == this) current = nullptr;
}

EventSystem& EventSystem::Current() {
    if (!current) throw std::logic_error("there is no event system");
    return *current;
}

std::vector<SceneObject*> EventSystem::HitsAt(Vec2 at) const {
    UpdateLayouts();
    std::vector<SceneObject*> hits;
    const auto layers = Canvas::Layers();
    // Backwards, so that the last layer's hits come first and front() is the topmost.
    for (auto layer = layers.rbegin(); layer != layers.rend(); ++layer) (*layer)->FindTouched(at, hits);
    return hits;
}

bool EventSystem::OverUI(Vec2 at) const {
    return !Rect{0, 0, Screen::size.x, Screen::size.y}.Contains(at) || !HitsAt(at).empty();
}

// Climbs from the topmost hit; meeting the widget on the way means that it or something inside it
// was hit. The widget needs a RectTransform.
bool EventSystem::Reaches(const SceneObject& widget) const {
    const RectTransform& area = *RectTransform::Of(widget);
    const auto hits = HitsAt(area.LocalToScreen(area.Area().Center()));
    const SceneObject* top = hits.empty() ? nullptr : hits.front();
    while (top && top != &widget) top = top->Parent();
    return top;
}

SceneObject* EventSystem::TopAt(Vec2 at) const {
    const auto hits = HitsAt(at);
    return hits.empty() ? TouchArea::At(at) : hits.front();
}

SceneObject* EventSystem::Taker(SceneObject* from, Takes takes) {
    for (SceneObject* object = from; object; object = object->Parent()) {
        for (const auto& component : object->Components()) {
            if (!(component->Type().*takes) || !component->ActiveAndEnabled()) continue;
            // A progress bar in a list must not keep the list from being dragged.
            const auto* control = dynamic_cast<Control*>(component.get());
            // Presses and clicks do stop at a control that isn't usable, so such a tap doesn't
            // pass on to a parent.
            if (takes == &ComponentType::takesDrag && control && !control->Usable()) continue;
            return object;
        }
    }
    return nullptr;
}

void EventSystem::Send(const Ref<SceneObject>& object, Hook hook, PointerEvent& event) {
    // Object and size are looked up anew each round, since a handler may end the object or change
    // its components.
    for (size_t i = 0; object && i < object->Components().size(); ++i) {
        Component& component = *object->Components()[i];
        if (!component.ActiveAndEnabled()) continue;
        try {
            (component.*hook)(event);
        } catch (...) {
            log::CaughtException(fmt::format("{} of \"{}\", touched", component.Type().name, component.Owner().Name()));
        }
    }
}

void EventSystem::Hover(Gesture& gesture, SceneObject* over) {
    std::vector<Ref<SceneObject>> chain;
    for (SceneObject* object = over; object; object = object->Parent()) chain.emplace_back(object);
    // Objects in both chains hear nothing: on the way from a button to the panel around it, only
    // the button gets an OnPointerExit.
    const auto old = std::exchange(gesture.over, chain);
    const auto holds = [](const auto& list, const Ref<SceneObject>& object) {
        return std::find(list.begin(), list.end(), object) != list.end();
    };
    for (const auto& object : old) {
        if (object && !holds(chain, object)) Send(object, &Component::OnPointerExit, gesture.event);
    }
    for (const auto& object : chain) {
        if (object && !holds(old, object)) Send(object, &Component::OnPointerEnter, gesture.event);
    }
}

void EventSystem::Track(int pointer, Vec2 at) {
    Gesture& gesture = gestures_[pointer];
    gesture.event.pointer = pointer;
    gesture.event.delta = at - gesture.event.position;
    gesture.event.position = at;
    const auto touch = touches_.find(pointer);
    if (touch != touches_.end()) {
        // Adds up over the frame, while the event's delta is the last step alone: steps of 5 and 3
        // give 8 here and 3 there.
        touch->second.delta += at - touch->second.position;
        touch->second.position = at;
        if ((at - touch->second.liesAt).Length() > 2 * DragDistance()) {
            touch->second.liesAt = at;
            touch->second.lies = 0;
        }
    }
    if (pointer == 0) mouse_ = at;
}

const EventSystem::Touch* EventSystem::NewTouch() const {
    const auto touch = std::ranges::find_if(touches_, [](const auto& one) { return one.second.pressed; });
    return touch == touches_.end() ? nullptr : &touch->second;
}

bool EventSystem::Busy() const {
    // Some press slowly.
    constexpr double toRest = 3;
    return std::ranges::any_of(touches_,
                               [](const auto& one) { return one.second.released || one.second.lies < toRest; });
}

void EventSystem::PointerDown(int pointer, Vec2 at) {
    if (gestures_[pointer].down) PointerCancel(pointer);
    Track(pointer, at);
    // Returns before down is set, so the later PointerUp finds nothing to release.
    if (Looks()) return;
    SceneObject* const target = TopAt(at);
    tapsAgain_ = tappedFor_ > 0 && (at - tappedAt_).Length() <= DragDistance();
    // One that only stopped a list may go on as a pull.
    const bool stopsAgain = tapsAgain_ && stopped_;
    // A quick second tap is dropped when the first one's target has ended or another lies there
    // now, as when a dialog closed under the finger.
    if (tapsAgain_ && !stopped_ && (tapped_.Ended() || Taker(target, &ComponentType::takesClick) != tapped_.Get()))
        return;
    tappedFor_ = 0;
    touches_[pointer] = {.position = at, .pressed = true, .held = true, .liesAt = at};

    Gesture& gesture = gestures_[pointer];
    gesture.event = {pointer, at, {}, at, false, target};
    gesture.down = true;
    gesture.pressed = Taker(target, &ComponentType::takesPress);
    const bool putsTextAway = text_ && text_->Active();
    gesture.clicked = putsTextAway ? nullptr : Taker(target, &ComponentType::takesClick);
    gesture.dragged = Taker(target, &ComponentType::takesDrag);

    const InputField* focus = Focus();
    // Before the press is sent, so the old field finishes its text first. A press that the field
    // itself takes leaves it the focus.
    if (focus && &focus->Owner() != gesture.pressed.Get()) SetFocus(nullptr);
    // A finger stops a running list, and touches nothing of what came under it.
    ScrollView* const view = target ? target->GetInParents<ScrollView>() : nullptr;
    // While it springs back from its end, only what he saw there a moment ago, and what stays there, is meant.
    const Vec2 back = view ? view->WayBack() : Vec2{};
    const auto isAt = [&](Vec2 place) { return Taker(TopAt(place), &ComponentType::takesClick) == gesture.clicked; };
    // For a WayBack of (0, 10) and a press at y 100, the same taker must lie at 120 and at 90, or
    // the click is dropped.
    const bool leaves = back != Vec2{} && !(isAt(at + back * 2) && isAt(at - back));
    // Catch stands first, so it is called for each press in a list that gets this far. A click
    // that the list's own object takes is kept.
    if (view && (view->Catch() || stopsAgain || leaves) && gesture.clicked != &view->Owner()) {
        if (gesture.pressed == gesture.clicked) gesture.pressed = nullptr;
        gesture.clicked = nullptr;
        gesture.stops = true;
    }
    // In the object's own space, so Release can find the pressed spot again if the object has
    // moved.
    if (gesture.clicked && RectTransform::Of(*gesture.clicked))
        gesture.clickedAt = RectTransform::Of(*gesture.clicked)->ScreenToLocal(at);
    Hover(gesture, target);
    Send(gesture.pressed, &Component::OnPointerDown, gesture.event);
}

void EventSystem::PointerMove(int pointer, Vec2 at) {
    Track(pointer, at);
    Gesture& gesture = gestures_[pointer];
    if (gesture.down || pointer == 0) Hover(gesture, TopAt(at));
    if (!gesture.down || !gesture.dragged) return;
    if (!gesture.event.dragging) {
        const Vec2 way = at - gesture.event.pressPosition;
        // What a press alone moves, such as a slider, has no tap to lose.
        const bool tapped = gesture.pressed != gesture.dragged || gesture.clicked == gesture.dragged;
        const float slip = tapped ? DragDistance() : 0;
        if (way.Length() <= slip) return;
        gesture.event.dragging = true;
        gesture.clicked = nullptr;
        // Whoever took the press is let go before the drag begins, and forgotten, so Release sends
        // no second OnPointerUp.
        if (gesture.pressed != gesture.dragged) {
            Send(std::exchange(gesture.pressed, nullptr), &Component::OnPointerUp, gesture.event);
        }
        // It began where the finger had slipped far enough, however far the first step went.
        gesture.event.position = gesture.event.pressPosition + way * (slip / way.Length());
        Send(gesture.dragged, &Component::OnBeginDrag, gesture.event);
        // With a slip of 30 and a first step of 50, OnBeginDrag hears of 30, then OnDrag of the
        // remaining 20.
        gesture.event.delta = at - gesture.event.position;
        gesture.event.position = at;
    }
    Send(gesture.dragged, &Component::OnDrag, gesture.event);
}

void EventSystem::PointerUp(int pointer, Vec2 at) {
    if (!gestures_[pointer].down) return;
    // The last step is told as a move first, so it can still begin a drag or carry it on.
    if (at != gestures_[pointer].event.position) PointerMove(pointer, at);
    Release(pointer);
}

void EventSystem::PointerCancel(int pointer) {
    if (!gestures_[pointer].down) return;
    gestures_[pointer].event.cancelled = true;
    Release(pointer);
}

void EventSystem::Release(int pointer) {
    Touch& touch = touches_[pointer];
    touch.held = false;
    touch.released = true;
    touch.cancelled = gestures_[pointer].event.cancelled;

    // Handlers may begin a new gesture, or feed more input.
    Gesture gesture = std::exchange(gestures_[pointer], {});
    gestures_[pointer].event.position = gesture.event.position;
    Send(gesture.pressed, &Component::OnPointerUp, gesture.event);
    const auto clicks = [&](Vec2 at) {
        // With no taker at the press and none now the two are equal as well, so a tap on the map
        // is remembered, too.
        if (gesture.clicked != Taker(TopAt(at), &ComponentType::takesClick)) return false;
        gesture.event.position = at;
        return true;
    };
    // Who slips off a small button means the place that he pressed, also when that gave way under his finger.
    const auto* area = gesture.clicked ? RectTransform::Of(*gesture.clicked) : nullptr;
    const Vec2 lifted = gesture.event.position;
    const Vec2 meant = area ? area->LocalToScreen(gesture.clickedAt) : gesture.event.pressPosition;
    const auto near = [&](Vec2 at) { return (at - gesture.event.pressPosition).Length() <= DragDistance(); };
    const bool taps = !gesture.event.cancelled && !gesture.event.dragging;
    // Pressed at a button's edge and lifted 20 units beside it, with a DragDistance of 30, this
    // still clicks at the pressed spot. Farther off, the finger must lift over the same taker. A
    // press that stopped a list has no click to send, but is remembered as a tap.
    if (taps && (gesture.stops || (near(lifted) && near(meant) && clicks(meant)) || clicks(lifted))) {
        Send(gesture.clicked, &Component::OnPointerClick, gesture.event);
        tapped_ = gesture.clicked;
        tappedAt_ = lifted;
        // Who taps on after he stopped it wants what lies there.
        tappedFor_ = gesture.stops && tapsAgain_ ? 0 : kDoubleTap;
        stopped_ = gesture.stops;
    }
    // Also after a cancel; the event's cancelled flag tells the two apart.
    if (gesture.event.dragging) Send(gesture.dragged, &Component::OnEndDrag, gesture.event);

    // The mouse stays over what it touched; a finger is gone.
    if (pointer == 0) {
        gestures_[pointer].over = std::move(gesture.over);
    } else {
        Hover(gesture, nullptr);
    }
}

void EventSystem::Wheel(Vec2 at, float notches, float sideways) {
    SceneObject* const target = TopAt(at);
    ScrollView* const view = target ? target->GetInParents<ScrollView>() : nullptr;
    // A turn over a list while the mouse button is down is dropped; it doesn't reach wheel_
    // either.
    if (!view)
        wheel_ += notches;
    else if (!gestures_[0].down)  // or what he clicks would slip away under a finger that touches the wheel too
        view->Wheel(notches, sideways);
}

InputField* EventSystem::Focus() const {
    return focus_.Get();
}

void EventSystem::SetFocus(InputField* field) {
    if (focus_ == field) return;
    // Replaced before either field is told, since FocusChanged runs handlers that may set the
    // focus again; the new field hears of it only if it still has it.
    const Ref<InputField> old = std::exchange(focus_, field);
    if (SDL_WasInit(SDL_INIT_VIDEO)) {
        if (field) {
            SDL_StartTextInput();
        } else {
            SDL_StopTextInput();
        }
    }
    if (old) old->FocusChanged(false);
    if (field && focus_ == field) field->FocusChanged(true);
}

void EventSystem::Type(std::string_view text) {
    if (focus_) focus_->Type(text);
}

void EventSystem::Compose(std::string_view text) {
    if (focus_) focus_->Compose(text);
}

void EventSystem::Press(Key key, bool selecting) {
    if (focus_) focus_->Press(key, selecting);
}

void EventSystem::Advance(double seconds) {
    // However long a picture took, he has to have seen it: what he did meanwhile comes with the next frame.
    looksFor_ -= std::min(seconds, 0.75 * kLook);
    // Even a frame of 2 seconds takes off only 0.1875 of the 0.25 here, and 0.3 of LetLook's 0.4,
    // so neither moment ends in the first Advance after it was set.
    tappedFor_ -= std::min(seconds, 0.75 * kDoubleTap);
    for (auto& [pointer, touch] : touches_) {
        touch.lies += seconds;
        // A thumb that creeps lies still, too.
        touch.liesAt = Lerp(touch.liesAt, touch.position, static_cast<float>(std::min(seconds, 1.0)));
    }
}

void EventSystem::EndFrame() {
    const auto forget = [](Touch& touch) {
        touch.pressed = touch.released = false;
        touch.delta = {};
    };
    // A touch that was pressed and released within one frame can be seen until here.
    std::erase_if(touches_, [](const auto& one) { return !one.second.held; });
    for (auto& [pointer, touch] : touches_) forget(touch);
    // Only here, since a handler may let go of a finger whose step is still being told.
    std::erase_if(gestures_, [](const auto& one) { return one.first != 0 && !one.second.down; });
    wheel_ = 0;
}

}  // namespace engine
