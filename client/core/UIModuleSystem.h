// The call that goes out to all screens: "the mail opens", "the gold has changed". Whoever listens answers at once, and
// nobody needs to know who that is.
//
//     Notify(UINotifEnum::OPEN_TIPS_PANEL, "金币不足");
#pragma once

#include <any>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

#include "client/core/UINotifEnum.h"
#include "engine/scene/Component.h"

namespace RQFramework {

struct UINotification {
    UINotifEnum name{};
    std::any body;

    // What came along with this call; its empty value when nothing did, or when it is another call.
    //
    //     const std::string text = opened.Get<UINotifEnum::OPEN_TIPS_PANEL>();
    template <UINotifEnum call>
    Carried<call> Get() const {
        return name == call && body.has_value() ? std::any_cast<Carried<call>>(body) : Carried<call>{};
    }
};

class UIModuleSystem {
public:
    using Handler = std::function<void(const UINotification&)>;

    static UIModuleSystem& Instance();

    // Until the owner is gone; call it once for each name, not at every showing.
    void RegisterEvent(UINotifEnum name, engine::Component& owner, Handler handler);

    // Calls the handlers in the order they came. They may call out themselves. What one fails with is logged, and the
    // others have their turn.
    void DispatchEvent(const UINotification& notification);

private:
    struct Entry {
        engine::Ref<engine::Component> owner;
        std::shared_ptr<const Handler> handler;
    };
    std::map<UINotifEnum, std::vector<Entry>> handlers_;
};

// The name of a call that carries a Body; no other name compiles.
template <class Body>
struct CallWith {
    UINotifEnum name;
    consteval CallWith(UINotifEnum call) : name(call) {
        if (!Carries<Body>(call)) throw "this call carries something else: see CarriedBy in UINotifEnum.h";
    }
};
template <class T>
struct BodyOf : std::conditional<std::is_convertible_v<T, std::string_view>, std::string, std::remove_cvref_t<T>> {};

inline void Notify(UINotifEnum name) {
    UIModuleSystem::Instance().DispatchEvent({name, {}});
}
template <class T>
void Notify(CallWith<typename BodyOf<T>::type> call, T&& body) {
    UIModuleSystem::Instance().DispatchEvent({call.name, typename BodyOf<T>::type(std::forward<T>(body))});
}

}  // namespace RQFramework
