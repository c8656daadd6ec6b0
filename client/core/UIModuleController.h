// Knows every screen there is: which call opens it, which closes it, and on which layer it lies. A screen is made from
// its layout when it is first opened and kept from then on, through all changes of scenes.
#pragma once

#include <array>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "client/core/UIView.h"

namespace RQFramework {

// From the lowest to the highest.
enum class UICanvasType { BG, UI, Top, Notice };
// Among the screens of its layer; each comes last when it opens.
enum class UISortType { First, Last };

// A line of app/Screens.cpp.
struct UIModule {
    // The layout's name.
    std::string panel;
    UICanvasType layer = UICanvasType::UI;
    // Puts the screen's class on the object that was made from the layout.
    UIView& (*make)(engine::SceneObject& panel) = nullptr;
    std::vector<UINotifEnum> opens = {}, closes = {};
    // What it hears while it is shown, and what it hears from its first opening on.
    std::vector<UINotifEnum> hears = {}, alwaysHears = {};
};

template <class Panel>
UIView& Make(engine::SceneObject& panel) {
    return panel.Add<Panel>();
}

class UIModuleController {
public:
    static UIModuleController& Instance();

    // The order of the list is the order in which screens answer the same call.
    void Init(std::vector<UIModule> modules, engine::Component& owner);

    // Opening brings it to the front of its layer. None when its layout can't be made.
    UIView* Open(std::string_view panel, const UINotification& opened = {});
    // None before its first opening.
    UIView* Find(std::string_view panel) const;
    // One of the UI layer is open: it darkens all below.
    bool AnyWindow() const;
    void CloseWindows();
    // Gives a screen up, and the memory of what only it showed. Its next opening makes it anew.
    void Destroy(std::string_view panel);
    // The phone's back key: as if the player had tapped the closeBtn of the screen in front, when he can.
    // In a battle where nothing is open its menu comes.
    void GoBack();

private:
    struct Module : UIModule {
        engine::Ref<UIView> view;
    };
    UIView* Open(Module& module, const UINotification& opened);

    std::vector<Module> modules_;
    // A reward or an offer may come when he has already set out into a battle: its window waits until he is home.
    std::vector<std::pair<Module*, UINotification>> late_;
    std::array<engine::Ref<engine::SceneObject>, 4> layers_;
};

}  // namespace RQFramework
