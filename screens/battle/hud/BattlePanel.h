// A panel over a maze battle. While it is open the battle stands still.
#pragma once

#include <functional>
#include <string_view>

#include "engine/assets/KeyList.h"
#include "engine/ui/Button.h"
#include "screens/battle/MazeBattle.h"

class BattlePanel : public engine::Component {
public:
    void Open() { Owner().SetActive(true); }
    void Close() { Owner().SetActive(false); }

    void OnEnable() override { MazeBattle::Instance().OpenUIPanel(true); }
    void OnDisable() override {
        if (MazeBattle::Exists()) MazeBattle::Instance().OpenUIPanel(false);
    }

protected:
    template <class T>
    T& Get(std::string_view key) const {
        return *Owner().Get<engine::KeyList>()->Get<T>(key);
    }
    void OnTap(std::string_view button, std::function<void()> handler) const {
        Get<engine::Button>(button).OnClick(std::move(handler));
    }
};
