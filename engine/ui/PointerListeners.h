// For objects that want to know of touches without being a control: a card that is dragged, an icon that grows under
// the finger. Each takes only its own gestures; all others go on to the parent.
#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/Handler.h"
#include "engine/ui/PointerEvent.h"

namespace engine {

struct PressListener : Component {
    Handler<PointerEvent&> down, up;
    void OnPointerDown(PointerEvent& event) override { down(event); }
    void OnPointerUp(PointerEvent& event) override { up(event); }
};

struct ClickListener : Component {
    Handler<PointerEvent&> click;
    void OnPointerClick(PointerEvent& event) override { click(event); }
};

struct DragListener : Component {
    Handler<PointerEvent&> begin, drag, end;
    void OnBeginDrag(PointerEvent& event) override { begin(event); }
    void OnDrag(PointerEvent& event) override { drag(event); }
    void OnEndDrag(PointerEvent& event) override { end(event); }
};

// On a touch screen it is entered when the finger comes down and left when it is lifted.
struct HoverListener : Component {
    Handler<PointerEvent&> enter, exit;
    void OnPointerEnter(PointerEvent& event) override { enter(event); }
    void OnPointerExit(PointerEvent& event) override { exit(event); }
};

}  // namespace engine
