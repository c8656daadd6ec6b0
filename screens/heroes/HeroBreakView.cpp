/*
 * Shows what the next star would bring a hero and asks the server for it. Refresh compares the
 * present star with the one after it in growth, stats and gifts, and takes the cost from
 * StarPrice, which the buttons and StarPriceText share. RaiseStar checks that price again, sends
 * the request, and tells from the star level afterwards whether a whole star or just a step
 * towards it was gained.
 */
#include "screens/heroes/HeroBreakView.h"

#include <fmt/format.h>

#include "client/core/ui/UIToolsHelper.h"
#include "client/core/widgets/NormalItem.h"
#include "client/player/Bag.h"
#include "client/player/HeroGrowth.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/Places.h"
#include "client/player/PropUtil.h"
#include "client/player/requests/heroes/PlayerHeroHelper.h"
#include "config/rules/ItemTexts.h"
#include "engine/assets/RowList.h"
#include "engine/base/Numbers.h"
#include "engine/ui/Label.h"
#include "screens/heroes/HeroBreakTipsView.h"
#include "screens/heroes/HeroCard.h"
#include "screens/heroes/HeroStats.h"

using namespace RQFramework;
using namespace engine;

namespace {

struct Price {
    int fragment = 0, count = 0, owned = 0;
};

// The price depends on the star and on the step within it. Without a stage, or with a cost of "0",
// everything is 0, which counts as affordable because 0 owned is not less than 0 needed.
Price StarPrice(int heroId) {
    const auto& hero = player().GetPlayerHeroDataByID(heroId);
    const auto* stage = ConfigManager::Instance().GetHeroStarStage(heroId, hero.StarLevel, hero.StarChildLevel);
    if (!stage || stage->Cost == "0") return {};
    const auto [fragment, count] = EModel::ConfigHelper::DecodeItem(stage->Cost).front();
    return {fragment, count, CountOf(fragment)};
}

}  // namespace

// Having just enough is green: 20/20 can be paid, 19/20 can't.
std::string StarPriceText(int heroId) {
    const Price price = StarPrice(heroId);
    return fmt::format("<color={}>{}</color>/{}", price.owned < price.count ? "#FF0000" : "#00FF00", price.owned,
                       price.count);
}

void HeroBreakView::Awake() {
    OnTap("closeBtn", [this] { Close(); });
    // The fragment is looked up at the tap, so it fits the hero and the step he has reached by
    // then.
    OnTap("AddBtn", [this] { Places::OpenSourceOf(StarPrice(heroId_).fragment); });
    OnTap("BreakBtn", [this] { RaiseStar(); });
}

void HeroBreakView::Refresh() {
    const auto& hero = Hero();
    // Everything below looks one star ahead, and at the highest star there is none to show.
    if (hero.StarLevel >= highestStar) return Close();
    ShowHeroCard(Get<KeyList>("card"), hero);
    UIToolsHelper::SetChildActiveByNum(Get<SceneObject>("StarObjList1"), hero.StarLevel);
    UIToolsHelper::SetChildActiveByNum(Get<SceneObject>("StarObjList2"), hero.StarLevel + 1);
    ShowGrowth("growth", hero.StarLevel);
    ShowGrowth("nextGrowth", hero.StarLevel + 1);
    ShowProp();
    ShowGifts(hero.StarLevel + 1);

    const Price price = StarPrice(heroId_);
    Get<NormalItem>("CostItem").Show(price.fragment, 0);
    Get<Label>("CostTxt").SetText(StarPriceText(heroId_));
    // The way to more fragments and the missing number appear together: with 12 of 20 the label
    // asks for 8.
    Get<SceneObject>("AddBtn").SetActive(price.owned < price.count);
    Get<Label>("LackTxt").SetText(price.owned < price.count ? fmt::format("还差{}枚碎片", price.count - price.owned)
                                                            : "");
}

void HeroBreakView::ShowGrowth(const char* list, int star) {
    const auto* stage = ConfigManager::Instance().GetHeroStarStage(heroId_, star, 0);
    if (!stage) return;
    const auto growth = PropUtil::GetPowerLimit(stage->PowerLimit);
    constexpr const char* names[] = {"成长生命+", "成长攻击+", "成长防御+", "成长魔力+", "成长魔防+", "成长技巧+"};
    std::vector<std::string> lines;
    for (size_t i = 0; i < growth.size(); ++i) {
        // The values are factors, so 1.25 becomes "25.0%", and a factor of 1 or less gets no line.
        // The names above must stay in the order of GetPowerLimit's values.
        if (growth[i] > 1) lines.push_back(fmt::format("{}{:.1f}%", names[i], (growth[i] - 1) * 100));
    }
    Get<engine::RowList>(list).Show(lines.size(),
                                    [&](size_t i, KeyList& line) { line.Get<Label>("text")->SetText(lines[i]); });
}

void HeroBreakView::ShowGifts(int star) {
    const auto& tables = ConfigManager::Instance();
    std::string gifts = StarGiftText(heroId_, star);
    const config::HeroStar* const stage = tables.GetHeroStarTalent(heroId_, star);
    // The talent goes in front of the soldiers' bonus. If the star has no stage or its skill isn't
    // found, the bonus stands alone.
    if (const config::Skills* talent = stage ? tables.GetSkill(stage->SkillUp) : nullptr)
        gifts = fmt::format("天赋“{}”变成：{}\n{}", talent->Name, talent->Detail, gifts);
    Get<Label>("GiftsTxt").SetText(gifts);
}

void HeroBreakView::ShowProp() {
    // The raise is tried on a copy, so the player's own data stays as it is. A new star begins at
    // step 0, which is why the step is reset too.
    auto raised = Hero();
    ++raised.StarLevel;
    raised.StarChildLevel = 0;
    const PropDic now = PropUtil::GetHeroBaseProp(heroId_), then = PropUtil::HeroBaseProp(raised);
    Get<engine::RowList>("stats").Show(heroStats.size(), [&](size_t i, KeyList& line) {
        const PropType stat = heroStats[i];
        // Both values are rounded before they are subtracted, so that the two numbers shown add up
        // to the later stat: 100.4 and 104.6 show 100 and +5, though the bare difference of 4.2
        // would round to 4.
        const int before = RoundHalfEven(now[stat]), gain = RoundHalfEven(then[stat]) - before;
        line.Get<Label>("name")->SetText(ConfigManager::Instance().GetAttributeStr(static_cast<int>(stat)));
        line.Get<Label>("value")->SetText(std::to_string(before));
        line.Get<Label>("bonus")->SetText(gain > 0 ? fmt::format("+{}", gain) : "");
    });
}

void HeroBreakView::RaiseStar() {
    const Price price = StarPrice(heroId_);
    if (price.owned < price.count) {
        Notify(UINotifEnum::OPEN_TIPS_PANEL, "道具不足");
        return;
    }
    // Taken before the request and copied into the callback, because Hero() is read again there to
    // see what has changed.
    const int before = Hero().StarLevel;
    AskOnce([=, this] { return EModel::PlayerHeroHelper::HeroUpStarLevelAsync(heroId_); },
            [=, this] {
                // The same star as before means that a step within it was gained, which gets a
                // short notice; a new star opens the window that celebrates it.
                if (Hero().StarLevel == before) {
                    Notify(UINotifEnum::OPEN_TIPS_PANEL, "升星子阶段成功");
                } else {
                    OpenWindow<HeroBreakTipsView>("HeroBreakTipsView");
                }
            });
}
