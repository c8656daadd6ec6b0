/*
 * Presents one tech at the level the player has, together with the next level, the conditions and
 * the price. Show stores the config row and RefreshShow draws everything from it. ShowConditions
 * and ShowCost also decide whether the update button may send its request, by clearing a shared
 * flag. After a level-up TechLevelUp swaps the stored row for that of the new level, redraws and
 * plays a short effect.
 */
#include "screens/troops/SoldierTechInfoView.h"

#include <fmt/format.h>

#include "client/core/Later.h"
#include "client/core/Pictures.h"
#include "client/core/UIModuleSystem.h"
#include "client/core/ui/SplitUtil.h"
#include "client/core/ui/UITextHelp.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/Techs.h"
#include "client/player/requests/techs/PlayerSoldierTechHelper.h"
#include "config/client/ConfigManager.h"
#include "config/rules/ItemKinds.h"
#include "engine/anim/Puppet.h"
#include "engine/assets/RowList.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "screens/items/Price.h"

using namespace RQFramework;
using namespace engine;

namespace {

constexpr const char* pageNames[] = {"", "I", "II", "III"};

// A condition asks either for the level of a single tech or, with ofPage, for the total level of a
// page. In the second case the id belongs to a tech of that page, and its row supplies the class
// and the page number.
std::string Words(const SoldierTechCondition& condition) {
    const auto& tables = ConfigManager::Instance();
    // The row of level 0 is enough here, since just the name is read from it.
    if (!condition.ofPage)
        return fmt::format("{} {}级", tables.GetOneSoldierConfigDataByIDAndLv(condition.id, 0)->Name, condition.level);
    const auto* tech = GetCurAddTypeSoldierTechConfigList(condition.id).front();
    return fmt::format("{}{}训练总等级 {}级", UITextHelp::GetBuffAddTypeName(tech->Type), pageNames[tech->AddID],
                       condition.level);
}

}  // namespace

void SoldierTechInfoView::Awake() {
    OnTap("closeBtn", [] { Notify(UINotifEnum::CLOSE_SOLDIER_TECH_INFO_PANEL); });
    OnTap("updateBtn", [this] {
        // The flag dates from the last RefreshShow, so the view must be redrawn when gold, items
        // or conditions change.
        if (!isAllEnough_) return Notify(UINotifEnum::OPEN_TIPS_PANEL, "条件不足");
        HideEffect();
        EModel::PlayerSoldierTechHelper::SoldierTechUpLvAsync(soldierAdd_->ID1).Coroutine();
    });
}

void SoldierTechInfoView::Show(const config::SoldierAdd& tech) {
    Open();
    // Keeps a pointer and no copy: the row must outlive its use here, as the rows of the config
    // tables do.
    soldierAdd_ = &tech;
    HideEffect();
    RefreshShow();
}

void SoldierTechInfoView::RefreshShow() {
    // Has to be set before ShowConditions and ShowCost, which only ever clear it.
    isAllEnough_ = true;
    const config::SoldierAdd& tech = *soldierAdd_;
    const auto& tables = ConfigManager::Instance();
    const int top = tables.GetMaxLvByID(tech.ID1);
    const bool isSoldier = tech.Type2 == 2, mastered = tech.Lv >= top;

    Get<SceneObject>("techIcon").SetActive(!isSoldier);
    Get<SceneObject>("skeletonRoot").SetActive(isSoldier);
    if (isSoldier)
        Get<Puppet>("skeletonRoot").SetPuppet(tech.Icon);
    else
        Get<Image>("techIcon").SetSprite(GetSprite("SoldierTechIcon", tech.Icon));
    Get<Label>("techName").SetText(tech.Name);
    Get<Label>("techLv").SetText(fmt::format("Lv:{}/{}", tech.Lv, top));

    Get<SceneObject>("curLvDesc").SetActive(tech.Lv > 0);
    Get<Label>("curLvDesc.words").SetText(tech.Text);
    Get<SceneObject>("nextLvDesc").SetActive(!mastered);
    // At the top level no row for Lv + 1 is asked for.
    if (!mastered)
        Get<Label>("nextLvDesc.words").SetText(tables.GetOneSoldierConfigDataByIDAndLv(tech.ID1, tech.Lv + 1)->Text);
    ShowConditions();
    ShowCost();
    Get<SceneObject>("updateBtn").SetActive(!mastered);
    Get<Label>("updateBtn.label").SetText(tech.Lv == 0 ? "激活" : "升级");
    Get<SceneObject>("maxRoot").SetActive(mastered);
}

void SoldierTechInfoView::ShowConditions() {
    // Conditions count only for the first level. Once the tech is learnt the list stays empty and
    // cannot block the button.
    const auto conditions = soldierAdd_->Lv == 0 ? ConditionsOf(*soldierAdd_) : std::vector<SoldierTechCondition>();
    Get<SceneObject>("condItems").SetActive(!conditions.empty());
    Get<engine::RowList>("condItems").Show(conditions.size(), [&](size_t i, KeyList& row) {
        const SoldierTechCondition& condition = conditions[i];
        row.Get<SceneObject>("gou")->SetActive(condition.met);
        row.Get<SceneObject>("cha")->SetActive(!condition.met);
        row.Get<Label>("desc")->SetText(
            fmt::format("<color={}>{}</color>", condition.met ? "#35548D" : "#FF0000", Words(condition)));
        if (!condition.met) isAllEnough_ = false;
    });
}

void SoldierTechInfoView::ShowCost() {
    auto items = SplitUtil::Get(soldierAdd_->Cost);
    int price = 0;
    // Gold is taken out of the list because it has its own label and is compared with the player's
    // money. A cost of 500 gold and 3 of one item gives price 500 and leaves one entry in items.
    // Without gold the price stays 0, which is affordable and hides the gold panel.
    std::erase_if(items, [&](const auto& item) {
        if (item.first == EModel::Currency::Gold) price = item.second;
        return item.first == EModel::Currency::Gold;
    });
    Get<SceneObject>("cost").SetActive(price > 0 || !items.empty());
    Get<SceneObject>("costItems").SetActive(!items.empty());
    if (!ShowPrice(Get<engine::RowList>("costItems"), items)) isAllEnough_ = false;
    const bool affordable = player().PlayerBaseData.Money >= price;
    if (!affordable) isAllEnough_ = false;
    Get<SceneObject>("costGoldPanel").SetActive(price > 0);
    Get<Label>("costGold").SetText(fmt::format("<color={}>{}</color>", affordable ? "#FFFFFF" : "#FF0000", price));
}

void SoldierTechInfoView::TechLevelUp(const EModel::PlayerSoldierTech& learnt) {
    // The row must be replaced before the redraw, or the old level and its price would be shown
    // again.
    soldierAdd_ = ConfigManager::Instance().GetOneSoldierConfigDataByIDAndLv(learnt.TechId, learnt.TechLv);
    RefreshShow();
    // Stops the timer of an earlier level-up, which would otherwise cut the new effect short.
    HideEffect();
    Get<Label>("lvUpEffectText.label").SetText(learnt.TechLv == 1 ? "激活成功" : "升级成功");
    Get<SceneObject>("lvUpEffect").SetActive(true);
    LetRest("updateBtn");
    // The view may be gone after the 1.5 seconds, so the reference is tested before use.
    effectEnds_ = Later(1.5f, [self = Ref(this)] {
        if (self) self->HideEffect();
    });
}

void SoldierTechInfoView::HideEffect() {
    effectEnds_.Stop();
    Get<SceneObject>("lvUpEffect").SetActive(false);
}
