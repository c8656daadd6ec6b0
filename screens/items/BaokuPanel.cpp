/*
 * Runs the three tabs of the equipment warehouse, its selling mode and the choice of qualities.
 * OpenBeibao is the way into the first page: it builds the rows, ends any selling, resets the lock
 * and shows the buttons for its mode. MarkAll, StopDecomposing and SwitchLock work on the rows and
 * fields it has prepared. The qualities are separate: ShowEquipSet reads them from the preferences
 * into qualities_, the buttons change that list, and SaveEquipSet writes it back.
 */
#include "screens/items/BaokuPanel.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <algorithm>

#include "client/core/Pictures.h"
#include "config/client/ConfigManager.h"
#include "config/rules/SalePrice.h"
#include "engine/assets/RowList.h"
#include "engine/base/Text.h"
#include "engine/store/Preferences.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/Toggle.h"

using namespace RQFramework;
using namespace engine;

namespace {

// OpenBeibao makes this many rows and MarkAll walks through as many, so both must use the same
// number.
constexpr size_t places = 50, qualityCount = 5;
constexpr const char* savedQualities = "fenjieset";

}  // namespace

void BaokuPanel::OnInit() {
    for (const auto& [tab, page] :
         {std::pair("equip_Tog", "beibaopart"), {"uplevel_Tog", "startuppart"}, {"dazao_Tog", "dazaopart"}}) {
        Get<SceneObject>(page).SetActive(false);
        // Each toggle shows or hides its own page, and is also called on being switched off.
        // Opening the warehouse page resets it; opening one of the others forgets the piece picked
        // before.
        Get<Toggle>(tab).OnChange([this, page = page](bool on) {
            Get<SceneObject>(page).SetActive(on);
            if (!on) return;
            if (page == std::string_view("beibaopart"))
                OpenBeibao(Mode::Warehouse);
            else
                nowSelectEquip_ = {};
        });
    }
    OnTap("LockBtn", [this] { SwitchLock(); });
    OnTap("FenJie_Button", [this] { Get<SceneObject>("FenJieDetailObj").SetActive(true); });
    OnTap("FenJieCancel_Button", [this] { StopDecomposing(); });
    OnTap("SellChoose_Button", [this] { OpenBeibao(Mode::Warehouse); });
    // The tick itself holds the state: what it shows now is turned round.
    OnTap("AllChoose_Button", [this] { MarkAll(!Get<SceneObject>("AllChoose_chooseAllGou").ActiveSelf()); });
    OnTap("OKBtn_Button", [this] {
        nowSelectEquip_ = selected_;
        Get<SceneObject>("beibaopart").SetActive(false);
    });
    OnTap("fenjieset_Button", [this] { ShowEquipSet(); });
    OnTap("setCloseBtn", [this] { SaveEquipSet(); });
}

void BaokuPanel::OnShow(const UINotification&) {
    Get<SceneObject>("fenjiesetpart").SetActive(false);
    Get<Toggle>("equip_Tog").Set(true);
    // Called outright, so the page is built afresh even if its tab was on already.
    OpenBeibao(Mode::Warehouse);
}

void BaokuPanel::OpenBeibao(Mode mode) {
    Get<SceneObject>("beibaopart").SetActive(true);
    // The rows have to exist before StopDecomposing, because MarkAll reaches into each of them.
    Get<engine::RowList>("equip_Content").Show(places, [](size_t, KeyList& cell) {
        cell.Get<SceneObject>("have")->SetActive(false);
    });
    Get<Label>("beibaonum_Text").SetText(fmt::format("{}/{}", stored_.size(), places));
    StopDecomposing();
    // Starts locked so that SwitchLock turns it to unlocked and brings the icon and the label in
    // line.
    selected_ = {.Lock = 1};
    SwitchLock();
    for (const char* part : {"otheropen", "OKBtn_Button"}) Get<SceneObject>(part).SetActive(mode == Mode::Picker);
    for (const char* part : {"LockBtn", "FenJie_Button"}) Get<SceneObject>(part).SetActive(mode == Mode::Warehouse);
}

void BaokuPanel::SwitchLock() {
    selected_.Lock = selected_.Lock == 1 ? 0 : 1;
    const bool locked = selected_.Lock == 1;
    Get<SceneObject>("lockgo").SetActive(locked);
    Get<Label>("LockBtn.label").SetText(ConfigManager::Instance().GetLanguageByKey(locked ? "locked" : "unlock"));
}

void BaokuPanel::MarkAll(bool on) {
    Get<SceneObject>("AllChoose_chooseAllGou").SetActive(on);
    int price = 0;
    // Goes over all places and not just the stored pieces, so that old marks vanish too. Locked
    // pieces are never marked: with two unlocked ones worth 20 and 50 and a locked one, the sum is
    // 70. Switching off brings it back to 0.
    for (size_t i = 0; i < places; ++i) {
        const bool marked = on && i < stored_.size() && stored_[i].Lock == 0;
        Get<engine::RowList>("equip_Content").Row(i)->Get<SceneObject>("have_sel")->SetActive(marked);
        if (marked) price += config::SaleGold(ConfigManager::Instance().ItemDict.At(stored_[i].Itemid).Quality);
    }
    Get<Label>("selnum_Text").SetText(fmt::to_string(price));
}

void BaokuPanel::StopDecomposing() {
    MarkAll(false);
    Get<SceneObject>("FenJieDetailObj").SetActive(false);
}

void BaokuPanel::ShowEquipSet() {
    qualities_.clear();
    const std::string saved = Preferences::Current().GetText(savedQualities);
    // "2||4|4" gives 2 and 4: empty entries count as 0 and are dropped, and so are repeats. A
    // number above the last button would stay in the list and be saved again.
    for (const auto entry : Split(saved, '|')) {
        const int quality = entry.empty() ? 0 : static_cast<int>(ParseInt(entry));
        if (quality > 0 && std::ranges::find(qualities_, quality) == qualities_.end()) qualities_.push_back(quality);
    }
    Get<SceneObject>("fenjiesetpart").SetActive(true);
    Get<engine::RowList>("qualities").Show(qualityCount, [this](size_t i, KeyList& button) {
        const int quality = static_cast<int>(i) + 1;
        SceneObject& tick = *button.Get<SceneObject>("gouxuan");
        tick.SetActive(std::ranges::find(qualities_, quality) != qualities_.end());
        button.Owner().Get<Image>()->SetSprite(GetQualitySprite("ItemBorder", quality));
        button.Owner().Get<Button>()->OnClick([this, quality, &tick] {
            // Nothing erased means that the quality wasn't chosen, so it is added now; otherwise
            // the erasing was the change.
            const bool on = std::erase(qualities_, quality) == 0;
            if (on) qualities_.push_back(quality);
            tick.SetActive(on);
        });
    });
}

void BaokuPanel::SaveEquipSet() {
    // Keeps the order of ticking, so 3 and then 1 is saved as "3|1". Changes reach the preferences
    // only here; ShowEquipSet drops whatever wasn't saved.
    Preferences::Current().SetText(savedQualities, fmt::format("{}", fmt::join(qualities_, "|")));
    Get<SceneObject>("fenjiesetpart").SetActive(false);
}
