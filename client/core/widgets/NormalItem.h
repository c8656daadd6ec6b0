// The slot an item is shown in: its picture on the colour of its quality, with how many there are. Lists of rewards,
// prices, goods and the bag are made of these; the templates ItemSlot and RewardSlot wear it.
#pragma once

#include <functional>
#include <string>

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

class NormalItem : public engine::Component {
public:
    engine::Ref<engine::Image> Img, BorderImg;
    engine::Ref<engine::Label> NumTxt;
    // Shown only while the slot is selected or locked. RewardSlot has a tick for SelectImg: the reward was taken.
    engine::Ref<engine::SceneObject> SelectImg, LockImg;

    static void Fields(auto&& field) {
        field("Img", &NormalItem::Img);
        field("BorderImg", &NormalItem::BorderImg);
        field("NumTxt", &NormalItem::NumTxt);
        field("SelectImg", &NormalItem::SelectImg);
        field("LockImg", &NormalItem::LockImg);
    }

    using Tapped = std::function<void()>;

    // No count is written below 1. An item id below 1 hides the slot. Without an action a tap goes to what lies below.
    void Show(int itemId, int count, Tapped action = {});
    void ShowSelect(int itemId, int count, bool selected, Tapped action = {});
    // Only what is not selected can be tapped.
    void ShowSelectAndLock(int itemId, int count, bool selected, bool locked, Tapped action = {});
    // Any text in place of the count: "3/10".
    void SetNum(std::string text);
};
