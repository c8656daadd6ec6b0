#include "screens/dungeons/DungeonsTechView.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/core/Pictures.h"
#include "client/core/UIModuleSystem.h"
#include "client/player/Dialogs.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/Techs.h"
#include "client/player/requests/shop/PlayerShopHelper.h"
#include "client/player/requests/techs/PlayerTechHelper.h"
#include "config/client/ConfigManager.h"
#include "engine/assets/RowList.h"
#include "engine/base/Text.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

using namespace RQFramework;
using namespace engine;

namespace {

std::string Effect(const config::Science& tech, int level) {
    const auto values = Split(tech.Value, ':');
    const auto place = std::min(static_cast<size_t>(std::max(level - 1, 0)), values.size() - 1);
    return Replaced(tech.Desc, "{0}", std::string(values[place]));
}

// What points are still good for when there is nothing left to learn.
const EModel::PlayerShopItem* GoodsForPoints() {
    constexpr int pointShop = 3;
    if (!std::ranges::all_of(ConfigManager::Instance().ScienceDict, Mastered)) return nullptr;
    const auto goods = ConfigManager::Instance().GetShopDataByType(pointShop);
    return goods.empty() ? nullptr : player().GetPlayerShopData(goods.front()->Id);
}

}  // namespace

void DungeonsTechView::Awake() {
    OnTap("closeBtn", [this] { Close(); });
    OnTap("detailCloseBtn", [this] {
        chosen_ = nullptr;
        ShowOne();
    });
    OnTap("LvlBtn", [this] { LevelUp(); });
    OnTap("TradeBtn", [this] { Trade(); });
    OnTap("ResetBtn", [this] {
        Notify(UINotifEnum::OPEN_COMMON_PANEL,
               NoticeAction{.centent = "是否重置所有科技加点？", .yes = [self = Ref(this)] {
                                if (self) self->Reset();
                            }});
    });
}

void DungeonsTechView::Show() {
    Open();
    ShowTech();
    ShowOne();
}

void DungeonsTechView::ShowTech() {
    Get<Label>("TechTxt.value").SetText(std::to_string(player().PlayerBaseData.PlayerTech));
    const auto* goods = GoodsForPoints();
    Get<SceneObject>("TradeBtn").SetActive(goods);
    if (goods) {
        Get<Label>("TradeBtn.label")
            .SetText(fmt::format("{}点换{}×{}", goods->RandomCostItemNum,
                                 ConfigManager::Instance().ItemDict.At(goods->RandomShopItemId).Name,
                                 goods->RandomShopItemNum));
    }
    constexpr const char* branches[] = {"purse", "walls", "soldiers", "troops", "heroes"};
    for (int type = 1; type <= 5; ++type) {
        std::vector<const config::Science*> techs;
        for (const config::Science& tech : ConfigManager::Instance().ScienceDict) {
            if (tech.Type == type) techs.push_back(&tech);
        }
        Get<engine::RowList>(branches[type - 1]).Show(techs.size(), [&](size_t i, KeyList& cell) {
            const config::Science& tech = *techs[i];
            cell.Get<Image>("icon")->SetSprite(GetSprite("TechIcon", tech.Icon));
            cell.Get<Image>("icon")->grey = tech.Unlock != "0" && LevelOf(tech.Id) == 0;
            cell.Get<Label>("level")->SetText(fmt::format("{}/{}", LevelOf(tech.Id), TopLevel(tech)));
            cell.Get<SceneObject>("link")->SetActive(i > 0);
            cell.Get<SceneObject>("redDot")->SetActive(CanLearn(tech));
            cell.Get<SceneObject>("linkOpen")->SetActive(i > 0 && IsOpen(tech));
            cell.Owner().Get<Button>()->OnClick([this, &tech] {
                chosen_ = &tech;
                ShowOne();
            });
        });
    }
}

void DungeonsTechView::ShowOne() {
    Get<SceneObject>("detail").SetActive(chosen_);
    if (!chosen_) return;
    const config::Science& tech = *chosen_;
    const int level = LevelOf(tech.Id), top = TopLevel(tech);
    Get<Image>("detailIcon").SetSprite(GetSprite("TechIcon", tech.Icon));
    Get<Label>("NameTxt").SetText(tech.Name);
    Get<Label>("LvlTxt").SetText(fmt::format("{}/{}", level, top));
    // Not the first level's numbers before he has learnt it: he would think that he had them.
    std::string text = "当前等级：" + (level == 0 ? "未学习" : Effect(tech, level));
    if (level < top) text += "\n下一等级：" + Effect(tech, level + 1);
    Get<Label>("DescTxt").SetText(text);
    std::string conditions;
    for (const config::Science* before : TechsBefore(tech)) {
        const char* colour = Mastered(*before) ? "#D9862A" : "#FF0000";
        conditions += fmt::format("<color={}>{}升级至满级解锁</color>\n", colour, before->Name);
    }
    Get<Label>("UnlockTxt").SetText(conditions);
    Get<SceneObject>("LvlBtn").SetActive(level < top);
    Get<SceneObject>("mastered").SetActive(level == top);
    if (level == top) return;
    Get<Label>("LvlBtn.label")
        .SetText(fmt::format("升级 {}", Split(tech.Lvupconsume, ':')[static_cast<size_t>(level)]));
}

void DungeonsTechView::Reset() {
    AskOnce(EModel::PlayerTechHelper::OnResetTechAsync, [this] { Changed(); });
}

void DungeonsTechView::Trade() {
    const auto goods = *GoodsForPoints();
    if (player().PlayerBaseData.PlayerTech < goods.RandomCostItemNum)
        return Notify(UINotifEnum::OPEN_TIPS_PANEL, "科技点不足");
    AskOnce([goods] { return EModel::PlayerShopHelper::OnShopBuyItemAsync(goods); },
            [this, goods] {
                Notify(UINotifEnum::OPEN_AWARD_PANEL,
                       fmt::format("1:{}:{}", goods.RandomShopItemId, goods.RandomShopItemNum));
                ShowTech();
            });
}

void DungeonsTechView::LevelUp() {
    const config::Science& tech = *chosen_;
    const auto tell = [](const char* why) { Notify(UINotifEnum::OPEN_TIPS_PANEL, why); };
    const int level = LevelOf(tech.Id);
    if (!IsOpen(tech)) return tell("前置条件未满足");
    if (level == TopLevel(tech)) return tell("已满级");
    if (player().PlayerBaseData.PlayerTech < ParseInts(tech.Lvupconsume, ':')[static_cast<size_t>(level)])
        return tell("科技点不足");
    AskOnce([&tech] { return EModel::PlayerTechHelper::OnUpdateTechAsync(tech.Id); }, [this] { Changed(); });
}

void DungeonsTechView::Changed() {
    Show();
    changed();
}
