// A handle to something that may be gone tomorrow: a unit that died, a panel that was closed. It tests false from
// the moment the thing has ended. Everyone who keeps a scene object or a component beyond one call keeps a Ref; who
// forgets to test it meets an exception, which ends his hook alone.
#pragma once

#include <cstdint>
#include <functional>
#include <type_traits>
#include <typeinfo>
#include <utility>

namespace engine {

// What Ref can point to.
class Object {
public:
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;
    virtual ~Object();

    // Never 0, never given twice in a run.
    int InstanceId() const { return instanceId_; }

protected:
    Object();
    // From here on every Ref to this tests false.
    void EndLife();

private:
    template <class T>
    friend class Ref;

    struct Life {
        Object* object;
        int holders;
    };
    static void Release(Life* life) {
        if (--life->holders == 0) delete life;
    }
    [[noreturn]] static void ThrowMissing(const std::type_info& type, bool ended);

    Life* life_;
    int instanceId_;
};

template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* target) : target_(target), life_(target ? target->life_ : nullptr) { Hold(); }
    Ref(T& target) : Ref(&target) {}
    Ref(const Ref& other) : target_(other.target_), life_(other.life_) { Hold(); }
    Ref(Ref&& other) noexcept : target_(std::exchange(other.target_, {})), life_(std::exchange(other.life_, {})) {}
    template <class Derived>
    requires(std::is_convertible_v<Derived*, T*> && !std::is_same_v<Derived, T>) Ref(const Ref<Derived>& other)
        : Ref(other.Get()) {}
    ~Ref() {
        if (life_) Object::Release(life_);
    }

    Ref& operator=(Ref other) noexcept {
        std::swap(target_, other.target_);
        std::swap(life_, other.life_);
        return *this;
    }

    // None once the target has ended.
    T* Get() const { return life_ && life_->object ? target_ : nullptr; }
    explicit operator bool() const { return Get() != nullptr; }
    // It had a target, which is gone; false for one that never had any.
    bool Ended() const { return life_ && !life_->object; }
    // These throw when there is no target.
    T* operator->() const { return &**this; }
    T& operator*() const {
        if (T* target = Get()) return *target;
        Object::ThrowMissing(typeid(T), Ended());
    }

    friend bool operator==(const Ref& a, const Ref& b) { return a.Get() == b.Get(); }
    friend bool operator==(const Ref& a, const T* b) { return a.Get() == b; }

private:
    void Hold() {
        if (life_) ++life_->holders;
    }

    T* target_ = nullptr;
    Object::Life* life_ = nullptr;
};

}  // namespace engine
