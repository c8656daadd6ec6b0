/*
 * Keeps a count from 1 up to a maximum; every button goes through Pick, which clamps, displays and
 * reports it.
 */
#include "client/core/widgets/CountPicker.h"

#include <fmt/format.h>

#include <algorithm>

void CountPicker::Show(int most, std::function<void(int)> changed) {
    most_ = most;
    changed_ = std::move(changed);
    AddBtn->OnClick([this] { Pick(count_ + 1); });
    DecBtn->OnClick([this] { Pick(count_ - 1); });
    MaxAddBtn->OnClick([this] { Pick(most_); });
    Pick(1);
}

void CountPicker::Pick(int count) {
    // A most_ of 0 still gives 1, and both adding buttons are then off.
    count_ = std::clamp(count, 1, std::max(most_, 1));
    NumTxt->SetText(fmt::to_string(count_));
    DecBtn->SetInteractable(count_ > 1);
    AddBtn->SetInteractable(count_ < most_);
    MaxAddBtn->SetInteractable(count_ < most_);
    if (changed_) changed_(count_);
}
