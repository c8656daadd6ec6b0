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

    // The body; the type's empty value when there is none. Texts are std::string. Throws when it is something else.
    template <class T>
    T Get() const {
        return body.has_value() ? std::any_cast<T>(body) : T{};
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

inline void Notify(UINotifEnum name) {
    UIModuleSystem::Instance().DispatchEvent({name, {}});
}
template <class T>
void Notify(UINotifEnum name, T&& body) {
    if constexpr (std::is_convertible_v<T, std::string_view>) {
        UIModuleSystem::Instance().DispatchEvent({name, std::string(std::forward<T>(body))});
    } else {
        UIModuleSystem::Instance().DispatchEvent({name, std::forward<T>(body)});
    }
}

}  // namespace RQFramework
