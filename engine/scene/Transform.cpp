/*
 * Stores the local place and works out the world place only when it is asked for. Setters mark
 * this transform and those below it as stale; World then rebuilds through the parents and keeps
 * the result until the next mark.
 */
#include "engine/scene/Transform.h"

#include "engine/scene/SceneObject.h"

namespace engine {

void Transform::SetLocalPosition(Vec3 position) {
    position_ = position;
    Moved();
    if (listener_) listener_->OnLocalPositionSet();
}

void Transform::SetLocalRotation(Quat rotation) {
    rotation_ = rotation;
    Moved();
}

void Transform::SetLocalScale(Vec3 scale) {
    scale_ = scale;
    Moved();
}

void Transform::Moved() {
    // Below something stale all is stale already.
    if (stale_) return;
    stale_ = true;
    for (const auto& child : owner_.children_) child->transform_.Moved();
}

const Placement& Transform::World() const {
    if (stale_) {
        world_ = Placement::From(position_, rotation_, scale_);
        // Asking the parent clears its mark as well. Moved stops at a stale transform, so it
        // counts on finding no clean one below.
        if (owner_.parent_) world_ = owner_.parent_->transform_.World() * world_;
        stale_ = false;
    }
    return world_;
}

Quat Transform::Rotation() const {
    return owner_.parent_ ? owner_.parent_->transform_.Rotation() * rotation_ : rotation_;
}

Vec3 Transform::LossyScale() const {
    return owner_.parent_ ? owner_.parent_->transform_.LossyScale() * scale_ : scale_;
}

void Transform::SetPosition(Vec3 position) {
    SetLocalPosition(owner_.parent_ ? owner_.parent_->transform_.PointToLocal(position) : position);
}

void Transform::SetRotation(Quat rotation) {
    // A world rotation is parent times local, so the parent's inverse goes on the left.
    SetLocalRotation(owner_.parent_ ? owner_.parent_->transform_.Rotation().Inverse() * rotation : rotation);
}

}  // namespace engine
