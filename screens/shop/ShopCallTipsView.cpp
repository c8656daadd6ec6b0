/*
 * Shows the chances of two neighbouring levels side by side, with arrows to page through them.
 * Show starts at the player's own level, and each arrow just moves showLevel_ by one; ShowInfo
 * then brings it back into range and redraws both lists.
 */
#include "screens/shop/ShopCallTipsView.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/player/NetworkPlayerManager.h"
#include "config/client/ConfigManager.h"
#include "engine/assets/RowList.h"
#include "engine/base/Text.h"
#include "engine/ui/Label.h"

using namespace RQFramework;
using namespace engine;

namespace {

constexpr int chest = 1;
// Qualities count from 1, so quality 3 is found at index 2.
constexpr const char* names[] = {"绿卡", "蓝卡", "紫卡", "橙卡", "红卡"};

void ShowChances(engine::RowList& list, int level) {
    const auto* pool = ConfigManager::Instance().GetGachaPoolData(chest, level);
    // A level without a row gives an empty list.
    const auto chances = pool ? Split(pool->Probability, '|') : std::vector<std::string_view>();
    list.Show(chances.size(), [&](size_t i, KeyList& line) {
        const auto numbers = ParseInts(chances[i], ':');
        // An entry is quality and percent: "3:25" becomes 紫卡25%. One of another form, or with a
        // quality outside 1 to 5, keeps its line but stays blank.
        const bool known = numbers.size() == 2 && numbers[0] >= 1 && numbers[0] <= 5;
        line.Get<Label>("chance")->SetText(
            known ? fmt::format("{}<color=#89e06f>{}%</color>", names[numbers[0] - 1], numbers[1]) : "");
    });
}

}  // namespace

void ShopCallTipsView::Awake() {
    OnTap("closeBtn", [this] { Close(); });
    OnTap("LeftBtn", [this] {
        --showLevel_;
        ShowInfo();
    });
    OnTap("RightBtn", [this] {
        ++showLevel_;
        ShowInfo();
    });
}

void ShopCallTipsView::Show() {
    Open();
    // value() throws if the card data is not there, so it must have arrived before.
    showLevel_ = player().PlayerBaseData.ZodiRuvuData.value().BoxLevel;
    ShowInfo();
}

void ShopCallTipsView::ShowInfo() {
    // The last page shows the last two levels.
    const int last = static_cast<int>(ConfigManager::Instance().GetGachaPoolDatas(chest).size()) - 1;
    // With 10 levels last is 9, and that page shows 9 and 10. The inner max keeps the upper bound
    // from falling below 1, which clamp does not allow.
    showLevel_ = std::clamp(showLevel_, 1, std::max(last, 1));
    Get<SceneObject>("LeftBtn").SetActive(showLevel_ > 1);
    Get<SceneObject>("RightBtn").SetActive(showLevel_ < last);
    Get<Label>("LvTxt").SetText(fmt::format("等级:{}", showLevel_));
    Get<Label>("NextLvTxt").SetText(fmt::format("等级:{}", showLevel_ + 1));
    ShowChances(Get<engine::RowList>("PropTxt"), showLevel_);
    ShowChances(Get<engine::RowList>("NextPropTxt"), showLevel_ + 1);
}
