// How many? Buttons for one less, one more and all there are, around the count. The template CountPicker wears it.
#pragma once

#include <functional>

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

class CountPicker : public engine::Component {
public:
    engine::Ref<engine::Label> NumTxt;
    engine::Ref<engine::Button> AddBtn, DecBtn, MaxAddBtn;

    static void Fields(auto&& field) {
        field("NumTxt", &CountPicker::NumTxt);
        field("AddBtn", &CountPicker::AddBtn);
        field("DecBtn", &CountPicker::DecBtn);
        field("MaxAddBtn", &CountPicker::MaxAddBtn);
    }

    // Begins at 1. Calls changed now and whenever the player picks another count.
    void Show(int most, std::function<void(int count)> changed = {});
    int Count() const { return count_; }

private:
    void Pick(int count);

    int count_ = 1, most_ = 1;
    std::function<void(int)> changed_;
};
