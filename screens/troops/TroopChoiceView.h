// Chooses a troop for a place of the company, and tells how each one fights.
#pragma once

#include <functional>

#include "client/core/SubView.h"
#include "config/rules/Company.h"

class TroopChoiceView : public RQFramework::SubView {
public:
    void Awake() override;
    // chosen is called with the troop, raised when one has grown.
    void Show(const config::Company& company, size_t slot, std::function<void(int)> chosen,
              std::function<void()> raised);
    // The first one of the list is chosen for him.
    void ChooseFirst();

private:
    void ShowList();
    void ShowTroop();

    config::Company company_;
    int selected_ = 0;
    std::function<void(int)> chosen_;
    std::function<void()> raised_;
};
