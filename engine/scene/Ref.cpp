/*
 * Gives an object a Life record that its Refs share; the object counts as one holder, so the
 * record outlasts it until the last Ref lets go.
 */
#include "engine/scene/Ref.h"

#include <stdexcept>

#include "engine/base/TypeName.h"

namespace engine {

Object::Object() : life_(new Life{this, 1}) {
    static int lastId = 0;
    instanceId_ = ++lastId;
}

Object::~Object() {
    EndLife();
    Release(life_);
}

void Object::EndLife() {
    life_->object = nullptr;
}

void Object::ThrowMissing(const std::type_info& type, bool ended) {
    throw std::logic_error("a Ref to " + TypeName(type) +
                           (ended ? " was used after its end" : " was used while empty"));
}

}  // namespace engine
