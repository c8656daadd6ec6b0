#include "engine/scene/Ref.h"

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

}  // namespace engine
