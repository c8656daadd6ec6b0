/*
 * Keeps the tree of scene objects. A parent, a scene or the survivors' list owns each placed
 * object, and Place and Detach move that ownership. UpdateActive carries a switch down the tree
 * and into the components' hooks. Ending has two steps: End runs the last hooks and empties the
 * Refs, then DestroyNow hands the memory to the world, which frees it later, so a hook still
 * running keeps its object. Loops here expect hooks to change the tree under them.
 */
#include "engine/scene/SceneObject.h"

#include <algorithm>
#include <stdexcept>

#include "engine/scene/World.h"

namespace engine {

int LayerNumber(std::string_view name) {
    static std::vector<std::string> names{"Default"};
    // A name's number is its place in the list: Default is 0, the first new name becomes 1, and
    // asking for it again gives 1 again.
    const auto found = std::find(names.begin(), names.end(), name);
    if (found != names.end()) return static_cast<int>(found - names.begin());
    names.emplace_back(name);
    return static_cast<int>(names.size()) - 1;
}

SceneObject::SceneObject(std::string name) : name_(std::move(name)), transform_(*this) {}

SceneObject::~SceneObject() = default;

SceneObject& SceneObject::Place(std::unique_ptr<SceneObject> object, SceneObject* parent) {
    SceneObject& placed = *object;
    placed.parent_ = parent;
    // Must come before Siblings, which picks the root list by scene_.
    placed.SetScene(parent ? parent->scene_ : &World::Current().CurrentScene());
    placed.Siblings().push_back(std::move(object));
    // A copy may be marked already, by an OnAttached that ran before its children were added.
    // Moved would then stop here and leave those children unmarked.
    placed.transform_.stale_ = false;
    placed.transform_.Moved();
    if (placed.transform_.listener_) placed.transform_.listener_->OnParentChanged();
    placed.TellParent();
    return placed;
}

void SceneObject::TellParent() const {
    if (parent_ && parent_->transform_.listener_) parent_->transform_.listener_->OnChildrenChanged();
}

SceneObject& SceneObject::Create(std::string name, SceneObject* parent) {
    SceneObject& object = CreateAsleep(std::move(name), parent);
    object.SetActive(true);
    return object;
}

SceneObject& SceneObject::CreateAsleep(std::string name, SceneObject* parent) {
    std::unique_ptr<SceneObject> object(new SceneObject(std::move(name)));
    object->activeSelf_ = false;
    return Place(std::move(object), parent);
}

std::unique_ptr<SceneObject> SceneObject::CopyTree(CopiedObjects& copies) const {
    std::unique_ptr<SceneObject> copy(new SceneObject(name_));
    copies[this] = copy.get();
    copy->tag = tag;
    copy->layer = layer;
    copy->activeSelf_ = activeSelf_;
    copy->transform_.position_ = transform_.position_;
    copy->transform_.rotation_ = transform_.rotation_;
    copy->transform_.scale_ = transform_.scale_;
    for (const auto& component : components_) {
        Component& added = copy->Attach(component->Type());
        added.enabled_ = component->enabled_;
        copies[component.get()] = &added;
    }
    // Waits until all of this object's components are attached, so that one can find another.
    for (size_t i = 0; i < components_.size(); ++i) copy->components_[i]->OnAttached();
    for (const auto& child : children_) {
        if (child->dying_) continue;
        auto childCopy = child->CopyTree(copies);
        childCopy->parent_ = copy.get();
        copy->children_.push_back(std::move(childCopy));
    }
    return copy;
}

void SceneObject::CopyComponentFields(const SceneObject& from, const CopiedObjects& copies) {
    for (size_t i = 0; i < components_.size(); ++i) {
        const Component& source = *from.components_[i];
        source.Type().copyFields(source, *components_[i], copies);
    }
    // This object's fields are set by now, but those of its children are not yet.
    for (size_t i = 0; i < components_.size(); ++i) components_[i]->OnFieldsSet();
    // Counts only the children that CopyTree took. With A, a dying B, and C, the copy holds A and
    // C, so C pairs with index 1.
    size_t next = 0;
    for (const auto& child : from.children_) {
        if (!child->dying_) children_[next++]->CopyComponentFields(*child, copies);
    }
}

// Works in two passes, because a handle can be turned to a copy only when that copy exists. The
// copies start with active_ false, so nothing wakes until the tree has its parent and UpdateActive
// runs.
SceneObject& SceneObject::Clone(SceneObject* parent) const {
    CopiedObjects copies;
    auto copy = CopyTree(copies);
    copy->CopyComponentFields(*this, copies);
    copy->name_ += "(Clone)";
    SceneObject& placed = Place(std::move(copy), parent);
    placed.UpdateActive();
    return placed;
}

void SceneObject::SetActive(bool active) {
    const bool changed = activeSelf_ != active;
    activeSelf_ = active;
    UpdateActive();
    if (changed) TellParent();
}

// Goes by index, since a call may lengthen the list. With A, B and C, if B's hook removes A, C
// slides to index 1 and going on to 2 would miss it; hence the walk begins again when the list has
// shrunk.
template <class Call>
void SceneObject::ForComponents(Call&& call) {
    for (size_t i = 0; i < components_.size();) {
        const size_t count = components_.size();
        call(*components_[i]);
        // After one has left, who knows which were passed over.
        i = components_.size() < count ? 0 : i + 1;
    }
}

void SceneObject::UpdateActive() {
    const bool active = activeSelf_ && !ended_ && (!parent_ || parent_->active_);
    // Nothing below can change either, as children depend on active_ here and not on activeSelf_.
    if (active == active_) return;
    active_ = active;
    // Hooks may switch it back, or end it.
    if (active) ForComponents([](Component& component) { component.WakeUp(); });
    // A second walk, so that the components woken above are all awake before this one enables
    // them. If a hook flips active_, the nested UpdateActive has dealt with the new state, and the
    // rest of this walk does nothing.
    ForComponents([&](Component& component) {
        if (active_ != active) return;
        if (!active) component.StopAllRoutines();
        component.ActivityChanged();
    });
    for (const auto& child : Children()) {
        // A child that a hook has moved elsewhere may still be in this list; UpdateActive goes by
        // its present parent.
        if (child && active_ == active) child->UpdateActive();
    }
}

// Only marks and queues the object; World::EndFrame calls DestroyNow. The mark also keeps it from
// being queued twice.
void SceneObject::Destroy() {
    if (dying_) return;
    dying_ = true;
    World::Current().dying_.push_back(this);
    TellParent();
}

void SceneObject::DestroyAfter(float seconds) {
    World::Current().DestroyLater(*this, seconds);
}

void SceneObject::DestroyNow() {
    dying_ = true;
    End();
    auto self = Detach();
    // Empty when a hook inside End has called DestroyNow on this same object: the inner call has
    // taken it out and buried it.
    if (!self) return;
    scene_ = nullptr;
    World::Current().Bury(std::move(self));
}

void SceneObject::DestroyChildren() {
    for (const auto& child : children_) child->Destroy();
}

void SceneObject::End() {
    if (ended_) return;
    // From here on nothing awakes below it and it goes nowhere, whatever the hooks try.
    ended_ = true;
    active_ = false;
    for (const auto& child : Children()) {
        // A child that a hook has moved to another parent lives on there.
        if (child && child->parent_ == this) child->End();
    }
    ForComponents(EndComponent);
    // Comes after the hooks, so that OnDestroy can still reach this object through a Ref.
    EndLife();
}

void SceneObject::EndComponent(Component& component) {
    if (component.stage_ == Component::Stage::Destroyed) return;
    const bool wasAwake = component.stage_ != Component::Stage::Asleep;
    component.StopAllRoutines();
    // Makes ActiveAndEnabled false, so ActivityChanged calls OnDisable if the component was
    // running. One that never woke gets no OnDestroy either.
    component.stage_ = Component::Stage::Destroyed;
    component.ActivityChanged();
    if (wasAwake) component.Run(&Component::OnDestroy, "OnDestroy");
    component.EndLife();
}

// The list that owns this object. Its answer changes with parent_ and scene_, so an object must
// leave its old list before either is changed.
std::vector<std::unique_ptr<SceneObject>>& SceneObject::Siblings() const {
    if (parent_) return parent_->children_;
    return scene_ ? scene_->roots : World::Current().survivors_.roots;
}

std::unique_ptr<SceneObject> SceneObject::Detach() {
    auto& siblings = Siblings();
    // SiblingIndex gives the list's size for an object that isn't in it, which makes this the end.
    const auto place = siblings.begin() + SiblingIndex();
    if (place == siblings.end()) return nullptr;
    auto self = std::move(*place);
    siblings.erase(place);
    TellParent();
    return self;
}

void SceneObject::SetScene(Scene* scene) {
    scene_ = scene;
    for (const auto& child : children_) child->SetScene(scene);
}

void SceneObject::SetParent(SceneObject* parent, bool keepWorldPlace) {
    if (parent == parent_ || ended_) return;
    for (const SceneObject* above = parent; above; above = above->parent_) {
        if (above == this) throw std::logic_error("\"" + name_ + "\" can't be put below itself");
    }
    // Read before the move, while the old parent still counts.
    const Placement world = transform_.World();
    const Quat rotation = transform_.Rotation();
    const Vec3 scale = transform_.LossyScale();
    Place(Detach(), parent);
    if (keepWorldPlace) {
        const Vec3 above = parent ? parent->transform_.LossyScale() : Vec3{1, 1, 1};
        // A world scale of 6 below a parent of 2 gives a local 3. A parent of 0 gives 0 rather
        // than a division by zero.
        const auto share = [](float whole, float part) { return part == 0 ? 0 : whole / part; };
        transform_.SetPosition(world.origin);
        transform_.SetRotation(rotation);
        transform_.SetLocalScale({share(scale.x, above.x), share(scale.y, above.y), share(scale.z, above.z)});
    }
    UpdateActive();
    // End has already listed the children of such a parent, so a newcomer would be missed and has
    // to be ended here.
    if (parent && parent->ended_) End();
}

void SceneObject::SurviveScenes() {
    if (ended_) return;
    // Goes first, while parent_ and scene_ still lead to the old list. With both null, Siblings
    // gives the survivors' roots.
    auto self = Detach();
    parent_ = nullptr;
    SetScene(nullptr);
    Siblings().push_back(std::move(self));
    transform_.Moved();
    UpdateActive();
}

std::vector<Ref<SceneObject>> SceneObject::Children() const {
    std::vector<Ref<SceneObject>> children;
    children.reserve(children_.size());
    for (const auto& child : children_) children.emplace_back(child.get());
    return children;
}

int SceneObject::SiblingIndex() const {
    const auto& siblings = Siblings();
    const auto place =
        std::find_if(siblings.begin(), siblings.end(), [&](const auto& one) { return one.get() == this; });
    return static_cast<int>(place - siblings.begin());
}

void SceneObject::SetSiblingIndex(int index) {
    if (ended_) return;
    auto& siblings = Siblings();
    auto self = Detach();
    // The list is one shorter after Detach. With four siblings in all, SetLast passes 4, which
    // becomes 3, the end of the remaining three.
    index = std::clamp(index, 0, static_cast<int>(siblings.size()));
    siblings.insert(siblings.begin() + index, std::move(self));
    TellParent();
}

void SceneObject::SetLast() {
    SetSiblingIndex(static_cast<int>(Siblings().size()));
}

SceneObject* SceneObject::Find(std::string_view path) const {
    const size_t slash = path.find('/');
    const std::string_view name = path.substr(0, slash);
    for (const auto& child : children_) {
        if (child->name_ != name) continue;
        // Only the first child of that name is searched. If two are called "frame" and just the
        // second holds "ok", "frame/ok" finds nothing.
        return slash == std::string_view::npos ? child.get() : child->Find(path.substr(slash + 1));
    }
    return nullptr;
}

Component& SceneObject::Attach(const ComponentType& type) {
    components_.push_back(type.create());
    Component& component = *components_.back();
    // A component's constructor runs before these are set; OnAttached is the first hook that can
    // use them.
    component.owner_ = this;
    component.type_ = &type;
    return component;
}

Component& SceneObject::Add(const ComponentType& type) {
    Component& component = Attach(type);
    component.OnAttached();
    // On an inactive object this does nothing, and the stage Asleep then holds ActivityChanged
    // back too.
    component.WakeUp();
    component.ActivityChanged();
    return component;
}

void SceneObject::Remove(Component& component, bool now) {
    if (!now) {
        World::Current().leaving_.push_back(&component);
        return;
    }
    EndComponent(component);
    const auto place =
        std::find_if(components_.begin(), components_.end(), [&](const auto& one) { return one.get() == &component; });
    // A hook run by EndComponent may have removed it already.
    if (place == components_.end()) return;
    // The transform keeps a plain pointer, which must not outlive the component. One that is no
    // listener casts to null and leaves a set listener_ as it is.
    if (dynamic_cast<PlaceListener*>(&component) == transform_.listener_) transform_.listener_ = nullptr;
    World::Current().Bury(std::move(*place));
    components_.erase(place);
}

}  // namespace engine
