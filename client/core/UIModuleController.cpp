/*
 * Makes screens when they are first needed, shows and hides them in answer to notifications, and
 * finds what a step back should close. Init builds a canvas for each layer and registers handlers
 * for each module; they work on the module's view, which Open creates once and then shows again.
 * Windows asked for while a battle is the current scene wait in late_ until a loading screen
 * closes outside a battle. GoBack hides no screen itself but clicks a button on it, so that the
 * screen's own handler runs.
 */
#include "client/core/UIModuleController.h"

#include <algorithm>

#include "client/core/Main.h"
#include "engine/assets/Assets.h"
#include "engine/base/Log.h"
#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Dropdown.h"
#include "engine/ui/EventSystem.h"

namespace RQFramework {
namespace {

using namespace engine;

struct Layer {
    const char* name;
    int order;
};
// Open uses the UICanvasType as an index into layers_, which is filled in this order, so the two
// orders must agree.
constexpr Layer kLayers[] = {{"BG", 1}, {"UI", 15}, {"Top", 30}, {"Notice", 45}};

// A screen's own closeBtn, or a battle's way into its menu, then those of what is open over it, such as a
// detailCloseBtn, and what leaves a question or a celebration.
std::vector<Button*> Crosses(const SceneObject& screen) {
    std::vector<Button*> crosses;
    const auto add = [&](Button* cross) {
        // A hidden or disabled button doesn't count, so a screen that has only such ones is passed
        // over by GoBack.
        if (cross && cross->ActiveAndEnabled()) crosses.push_back(cross);
    };
    for (const KeyList* keys : screen.GetAllInChildren<KeyList>()) {
        for (const char* own : {"closeBtn", "btnSetting", "StopBtn", "PopupCancelBtn", "quxiaobtn", "Hero_Button",
                                "ready", "RecruitingMask_Button"})
            add(keys->Find<Button>(own));
        // The test minds capitals: "detailCloseBtn" matches, while "closeBtn" doesn't and so isn't
        // added a second time.
        for (const auto& [key, target] : keys->entries) {
            // That one throws away an enchantment that he has paid for.
            if (key.ends_with("CloseBtn") && key != "EncCloseBtn") add(keys->Find<Button>(key));
        }
    }
    return crosses;
}

}  // namespace

UIModuleController& UIModuleController::Instance() {
    return Main::Instance().screens;
}

void UIModuleController::Init(std::vector<UIModule> modules, Component& owner) {
    SceneObject& root = SceneObject::Create("UIRoot");
    root.SurviveScenes();
    for (size_t i = 0; i < layers_.size(); ++i) {
        SceneObject& layer = SceneObject::Create(kLayers[i].name, &root);
        layer.Add<Canvas>().order = kLayers[i].order;
        layers_[i] = layer;
    }

    for (UIModule& module : modules) modules_.push_back({std::move(module), {}});
    auto& events = UIModuleSystem::Instance();
    // The handlers below keep references to these modules, so the list is filled before the first
    // is registered, and its elements must stay where they are afterwards.
    for (Module& module : modules_) {
        for (UINotifEnum name : module.opens) {
            events.RegisterEvent(name, owner, [this, &module](const auto& opened) {
                // This is the scene that was named last, which may still be loading. EnterGame
                // names the battle before it sends its notifications, so a window they ask for
                // already waits here.
                if (module.layer == UICanvasType::UI && SceneSystem::Instance().CurrentSceneName == battleScene)
                    late_.emplace_back(&module, opened);
                else
                    Open(module, opened);
            });
        }
        for (UINotifEnum name : module.closes) {
            events.RegisterEvent(name, owner, [&module](const auto&) {
                if (module.view) module.view->Hide();
            });
        }
        for (UINotifEnum name : module.hears) {
            events.RegisterEvent(name, owner, [&module](const auto& heard) {
                if (module.view && module.view->Shown()) module.view->OnEvent(heard);
            });
        }
        // Unlike those in hears, these reach a hidden view as well. Neither kind makes a view, so
        // what is sent before the first Open is missed.
        for (UINotifEnum name : module.alwaysHears) {
            events.RegisterEvent(name, owner, [&module](const auto& heard) {
                if (module.view) module.view->OnEvent(heard);
            });
        }
    }
    events.RegisterEvent(UINotifEnum::CLOSE_LOADING_PANEL, owner, [this](const auto&) {
        // On the way into a battle the waiting windows stay in the list.
        if (SceneSystem::Instance().CurrentSceneName == battleScene) return;
        // The list is emptied before the first window opens, so a request that comes in meanwhile
        // goes into a fresh list and doesn't disturb this loop.
        for (const auto& [module, opened] : std::exchange(late_, {})) Open(*module, opened);
    });
}

UIView* UIModuleController::Open(std::string_view panel, const UINotification& opened) {
    const auto module = std::ranges::find(modules_, panel, &Module::panel);
    if (module == modules_.end()) throw std::invalid_argument("There is no screen " + std::string(panel));
    return Open(*module, opened);
}

UIView* UIModuleController::Open(Module& module, const UINotification& opened) {
    if (!module.view) {
        SceneObject* const panel = Assets::Current().Instantiate(module.panel, layers_[size_t(module.layer)].Get());
        if (!panel) return nullptr;
        log::Info("go 加载完毕 {}", module.panel);
        // The view is remembered only when Begin has succeeded. If it throws, the half-made panel
        // is removed at once and the next Open starts from nothing.
        try {
            module.make(*panel).Begin();
        } catch (...) {
            panel->DestroyNow();
            throw;
        }
        module.view = panel->Get<UIView>();
    }
    module.view->Show(opened);
    return module.view.Get();
}

UIView* UIModuleController::Find(std::string_view panel) const {
    const auto module = std::ranges::find(modules_, panel, &Module::panel);
    // Null stands for an unknown name as well as for a screen that hasn't been made or has been
    // destroyed.
    return module == modules_.end() ? nullptr : module->view.Get();
}

bool UIModuleController::AnyWindow() const {
    return std::ranges::any_of(modules_, [](const Module& module) {
        return module.layer == UICanvasType::UI && module.view && module.view->Shown();
    });
}

void UIModuleController::CloseWindows() {
    for (const Module& module : modules_) {
        if (module.layer == UICanvasType::UI && module.view) module.view->Hide();
    }
}

void UIModuleController::Destroy(std::string_view panel) {
    const auto module = std::ranges::find(modules_, panel, &Module::panel);
    if (module == modules_.end() || !module->view) return;
    // The module forgets the view before Hide runs, so whatever that sets off no longer finds it,
    // and a new Open makes another.
    UIView& view = *std::exchange(module->view, {});
    view.Hide();
    view.Owner().Destroy();
    // It may be at work still, and goes at the end of the frame.
    World::Current().Post([] { Assets::Current().ReleaseUnused(); });
    log::Info("{} - Destroy", panel);
}

void UIModuleController::GoBack() {
    // An open list lies over every cross.
    for (Dropdown* list : World::Current().FindComponents<Dropdown>()) {
        if (list->IsOpen()) return list->Close();
    }
    // A battle's panels lie below the screens, on a canvas of the scene.
    const std::vector<Canvas*> layers = Canvas::Layers();
    for (auto layer = layers.rbegin(); layer != layers.rend(); ++layer) {
        const SceneObject& canvas = (*layer)->Owner();
        // Goes from the last child to the first, so that among the screens of one canvas the later
        // counts as the upper.
        for (int i = canvas.ChildCount() - 1; i >= 0; --i) {
            const std::vector<Button*> crosses = Crosses(canvas.Child(i));
            if (crosses.empty()) continue;
            // A question without a cross, a wait or a loading screen may lie over them all.
            const auto top = std::ranges::find_if(crosses.rbegin(), crosses.rend(), [](const Button* cross) {
                return EventSystem::Current().Reaches(cross->Owner());
            });
            // The search ends at the first screen with a usable button, even when none of them can
            // be reached. With a question lying over everything, a step back then does nothing and
            // closes nothing underneath.
            if (top != crosses.rend()) (*top)->Click();
            return;
        }
    }
}

}  // namespace RQFramework
