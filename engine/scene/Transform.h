// Where a scene object stands, in its parent's space and in the world.
#pragma once

#include "engine/base/Math.h"

namespace engine {

class SceneObject;

// Hears at once, even while its object sleeps, what happens to the object's place: so do the rectangles of the UI,
// whose place and size follow from their parent's.
class PlaceListener {
public:
    virtual void OnLocalPositionSet() = 0;
    virtual void OnParentChanged() = 0;
    // A child came, left, began to die, was switched on or off, or changed its place among the others.
    virtual void OnChildrenChanged() = 0;

protected:
    ~PlaceListener() = default;
};

class Transform {
public:
    explicit Transform(SceneObject& owner) : owner_(owner) {}
    Transform(const Transform&) = delete;

    Vec3 LocalPosition() const { return position_; }
    Quat LocalRotation() const { return rotation_; }
    Vec3 LocalScale() const { return scale_; }
    void SetLocalPosition(Vec3 position);
    void SetLocalRotation(Quat rotation);
    void SetLocalEuler(Vec3 degrees) { SetLocalRotation(Quat::Euler(degrees)); }
    // A negative scale mirrors.
    void SetLocalScale(Vec3 scale);

    // From local to world space.
    const Placement& World() const;
    Vec3 Position() const { return World().origin; }
    Quat Rotation() const;
    Vec3 LossyScale() const;
    void SetPosition(Vec3 position);
    void SetRotation(Quat rotation);
    Vec3 Up() const { return Rotation() * Vec3{0, 1, 0}; }
    Vec3 Forward() const { return Rotation() * Vec3{0, 0, 1}; }
    Vec3 PointToWorld(Vec3 local) const { return World().Point(local); }
    Vec3 PointToLocal(Vec3 world) const { return World().Inverse().Point(world); }

    PlaceListener* Listener() const { return listener_; }
    void SetListener(PlaceListener* listener) { listener_ = listener; }

private:
    friend class SceneObject;
    void Moved();

    SceneObject& owner_;
    PlaceListener* listener_ = nullptr;
    Vec3 position_;
    Quat rotation_;
    Vec3 scale_{1, 1, 1};
    mutable Placement world_;
    mutable bool stale_ = false;
};

}  // namespace engine
