/*
 * Paints the canvases and finds what lies under a point of the screen. Enabled canvases register
 * themselves in one list, from which Layers picks and sorts those that are drawn by themselves.
 * PaintAll sizes them, updates the layouts and then paints them from the lowest up. Painting and
 * touching walk the object tree in the same order through Pass and stop at the same nested
 * canvases, so what is seen on top is also found first.
 */
#include "engine/ui/Canvas.h"

#include <algorithm>
#include <optional>
#include <unordered_map>

#include "engine/render/Camera.h"
#include "engine/render/Painter.h"
#include "engine/render/Screen.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Layout.h"

namespace engine {
namespace {

// In the order of enabling, which Layers keeps among canvases of equal order.
std::vector<Canvas*> enabledCanvases;

// Texts, outlines and shadows stick out of their rectangles a little.
constexpr float kOverhang = 60;

// What a component means to a canvas. Asked for every component in every frame, so it is worked out once a class.
struct Role {
    bool drawable, graphic, group, mask, canvas;
};
// The first component of a class pays for the five casts, later ones for a lookup. The flags are
// also what makes the static_casts in Pass valid.
const Role& RoleOf(Component& component) {
    static std::unordered_map<const ComponentType*, Role> roles;
    const auto [place, isNew] = roles.try_emplace(&component.Type());
    if (isNew) {
        place->second = {dynamic_cast<Drawable*>(&component) != nullptr, dynamic_cast<Graphic*>(&component) != nullptr,
                         dynamic_cast<CanvasGroup*>(&component) != nullptr, dynamic_cast<Mask*>(&component) != nullptr,
                         dynamic_cast<Canvas*>(&component) != nullptr};
    }
    return place->second;
}

Affine2 Flat(const Placement& world) {
    return {world.x.XY(), world.y.XY(), world.origin.XY()};
}

// Projects the origin and the tips of the x and y axes; the differences are the axes on the
// screen. Other points follow from these three in a straight line, so foreshortening within one
// object doesn't show.
Affine2 Seen(const Placement& world) {
    const Camera* camera = Camera::Main();
    if (!camera) return {{}, {}, {}};
    const Vec2 origin = camera->WorldToScreen(world.origin);
    return {camera->WorldToScreen(world.origin + world.x) - origin,
            camera->WorldToScreen(world.origin + world.y) - origin, origin};
}

// All four corners are needed, since a turned rectangle may reach furthest with any of them.
Rect BoundsOnScreen(const Affine2& place, const Rect& area) {
    return Rect::Around({place.Point({area.x, area.y}), place.Point({area.x, area.Top()}),
                         place.Point({area.Right(), area.y}), place.Point({area.Right(), area.Top()})});
}

// Without overlap the size turns negative: 0 to 10 and 20 to 30 give x = 20 and width -10. Callers
// have to check for that.
Rect Common(const Rect& a, const Rect& b) {
    const float x = std::max(a.x, b.x), y = std::max(a.y, b.y);
    return {x, y, std::min(a.Right(), b.Right()) - x, std::min(a.Top(), b.Top()) - y};
}

// One canvas with all that is drawn along with it.
struct Pass {
    const Canvas& canvas;
    bool inWorld;

    Affine2 PlaceOf(const SceneObject& object) const {
        return inWorld ? Seen(object.transform().World()) : Flat(object.transform().World());
    }

    // Such a canvas is a layer of its own. Walking into it here would paint or touch it twice.
    bool IsOther(Component& component, const Role& role) const {
        return role.canvas && &component != &canvas && static_cast<Canvas&>(component).ownOrder;
    }

    void Paint(Painter& painter, const SceneObject& object, float alpha, const Rect& visible) const {
        if (!object.Active() || object.Dying()) return;
        const Component* mask = nullptr;
        // Groups and masks are gathered before anything is drawn, as they may stand behind the
        // picture in the component list and still apply to it.
        for (const auto& component : object.Components()) {
            if (!component->Enabled()) continue;
            const Role& role = RoleOf(*component);
            if (IsOther(*component, role)) return;
            if (role.group) alpha *= static_cast<CanvasGroup&>(*component).alpha;
            if (role.mask) mask = component.get();
        }
        if (alpha <= 0) return;

        const Affine2 place = PlaceOf(object);
        Rect inside = visible;
        if (mask) {
            const Rect area = RectTransform::Of(object)->Area();
            // This upright box only serves to skip what can't be seen; the exact, perhaps turned,
            // area goes to the painter. Leaving on an empty box has to come before PushMask, or
            // the mask would never be popped.
            inside = Common(visible, BoundsOnScreen(place, area));
            if (inside.width <= 0 || inside.height <= 0) return;
            painter.PushMask(place, area);
        }
        for (size_t i = 0; i < object.Components().size(); ++i) {
            Component& component = *object.Components()[i];
            const Role& role = RoleOf(component);
            if (!role.drawable || !component.Enabled()) continue;
            // Only graphics are skipped when out of sight, and only themselves: children may lie
            // elsewhere and are still visited.
            if (role.graphic) {
                const Rect bounds = BoundsOnScreen(place, RectTransform::Of(object)->Area());
                if (bounds.x > inside.Right() + kOverhang || bounds.Right() < inside.x - kOverhang ||
                    bounds.y > inside.Top() + kOverhang || bounds.Top() < inside.y - kOverhang)
                    continue;
            }
            static_cast<Drawable&>(component).Draw(painter, place, alpha);
        }
        // Children inherit the multiplied alpha and the narrowed box, and are drawn before the
        // mask is popped.
        for (int i = 0; i < object.ChildCount(); ++i) Paint(painter, object.Child(i), alpha, inside);
        if (mask) painter.PopMask();
    }

    // Lowest first.
    void Touch(Vec2 screen, SceneObject& object, std::vector<SceneObject*>& found) const {
        if (!object.Active() || object.Dying()) return;
        bool touched = false, masked = false;
        for (const auto& component : object.Components()) {
            if (!component->Enabled()) continue;
            const Role& role = RoleOf(*component);
            if (IsOther(*component, role)) return;
            // Takes the children out of reach as well, even if they have groups of their own.
            if (role.group && !static_cast<CanvasGroup&>(*component).blocksTouches) return;
            if (role.mask) masked = true;
            if (role.graphic) touched |= static_cast<Graphic&>(*component).touchable;
        }
        if (touched || masked) {
            const Affine2 place = PlaceOf(object);
            const Vec2 local = place.Inverse().Point(screen);
            const bool flat = place.IsFlat();
            // Outside the mask nothing below this object can be touched either. A flat place has
            // no usable inverse, so it is tested before the local point is.
            if (masked && (flat || !RectTransform::Of(object)->Area().Contains(local))) return;
            if (touched && !flat && Touches(object, local)) found.push_back(&object);
        }
        for (int i = 0; i < object.ChildCount(); ++i) Touch(screen, object.Child(i), found);
    }

    // One enabled, touchable graphic that accepts the point is enough, and the object is listed
    // once however many do.
    static bool Touches(const SceneObject& object, Vec2 local) {
        return std::any_of(object.Components().begin(), object.Components().end(), [&](const auto& component) {
            if (!component->Enabled() || !RoleOf(*component).graphic) return false;
            const auto& graphic = static_cast<const Graphic&>(*component);
            return graphic.touchable && graphic.Touches(local);
        });
    }
};

// Goes on up to the root instead of stopping at the first canvas, because the outermost one
// decides whether all within it stands in the world.
const Canvas* Outermost(const SceneObject& object) {
    const Canvas* outermost = nullptr;
    for (const SceneObject* above = &object; above; above = above->Parent()) {
        if (const Canvas* canvas = above->Get<Canvas>()) outermost = canvas;
    }
    return outermost;
}

}  // namespace

void Canvas::OnAttached() {
    Owner().hasCanvas = true;
    // FillScreen uses the RectTransform without checking for it.
    Owner().GetOrAdd<RectTransform>();
}

void Canvas::OnEnable() {
    enabledCanvases.push_back(this);
    FillScreen();
}

void Canvas::OnDisable() {
    std::erase(enabledCanvases, this);
}

bool Canvas::IsLayer() const {
    // The search begins at the parent, since Of would find this very canvas at its own object.
    return ownOrder || !Owner().Parent() || !Of(*Owner().Parent());
}

void Canvas::FillScreen() {
    if (inWorld || (Owner().Parent() && Of(*Owner().Parent()))) return;
    RectTransform& rect = *RectTransform::Of(Owner());
    const Vec2 center = Screen::size * 0.5f;
    // PaintAll comes here in every frame; nothing is written unless size or position is off.
    if (rect.Size() == Screen::size && transform().Position().XY() == center) return;
    rect.SetPivot({0.5f, 0.5f});
    rect.SetSize(Screen::size);
    transform().SetPosition({center.x, center.y, 0});
}

std::vector<Canvas*> Canvas::Layers() {
    std::vector<Canvas*> layers;
    const auto lower = [](const Canvas* a, const Canvas* b) {
        // Those in the world come first whatever their order. Equal ones go behind those already
        // there, so the one enabled later covers the earlier.
        return a->inWorld != b->inWorld ? a->inWorld : a->order < b->order;
    };
    for (Canvas* canvas : enabledCanvases) {
        if (canvas->IsLayer()) layers.insert(std::upper_bound(layers.begin(), layers.end(), canvas, lower), canvas);
    }
    return layers;
}

void Canvas::PaintAll(Painter& painter) {
    const auto layers = Layers();
    // Sizes come before the layouts, which may depend on them.
    for (Canvas* canvas : layers) canvas->FillScreen();
    UpdateLayouts();
    painter.SetCrowd(true);
    const bool still = !layers.empty() && layers.front()->still;
    // Once the lowest layer moves again the old picture is worthless, and the next standstill must
    // start with a fresh one.
    if (!still) painter.DropKept();
    for (const Canvas* canvas : layers) {
        const bool kept = still && canvas == layers.front();
        if (kept && painter.PaintKept()) continue;
        canvas->Paint(painter);
        // Kept right after the lowest layer, before others are painted over it. While a texture is
        // missing it is painted anew each frame, or the gap would stay in the picture.
        if (kept && !Texture::AnyMissing()) painter.Keep();
    }
    painter.SetCrowd(false);
}

void Canvas::Paint(Painter& painter) const {
    // Groups above the canvas count too: two of 0.5 leave 0.25. Those on the canvas object itself
    // are left to Pass, or they would count twice.
    float alpha = 1;
    for (const SceneObject* above = Owner().Parent(); above; above = above->Parent()) {
        const auto* group = above->Get<CanvasGroup>();
        if (group && group->Enabled()) alpha *= group->alpha;
    }
    // Never null, as this canvas is itself among those searched.
    const Pass pass{*this, Outermost(Owner())->inWorld};
    pass.Paint(painter, Owner(), alpha, {0, 0, Screen::size.x, Screen::size.y});
}

void Canvas::FindTouched(Vec2 screen, std::vector<SceneObject*>& found) const {
    for (const SceneObject* above = Owner().Parent(); above; above = above->Parent()) {
        const auto* group = above->Get<CanvasGroup>();
        if (group && group->Enabled() && !group->blocksTouches) return;
    }
    std::vector<SceneObject*> upwards;
    Pass{*this, Outermost(Owner())->inWorld}.Touch(screen, Owner(), upwards);
    // Touch lists in painting order, so it is turned round to put the topmost first. Earlier
    // entries stay in front: ask the highest layer first.
    found.insert(found.end(), upwards.rbegin(), upwards.rend());
}

Affine2 Canvas::PlaceOnScreen(const SceneObject& object) {
    const Canvas* outermost = Outermost(object);
    const Placement& world = object.transform().World();
    // An object under no canvas counts as standing in the world.
    return outermost && !outermost->inWorld ? Flat(world) : Seen(world);
}

}  // namespace engine
