/*
 * Shows what the next level brings and which books the player has, and asks the server for one
 * level, as many as possible, or a reset. The buttons check the level first and then go through
 * Change; a reset is first confirmed in a dialog. Change compares the level before and after the
 * answer to choose between a plain message and Celebrate. Refresh redraws from the current record
 * and keeps nothing of its own.
 */
#include "screens/heroes/HeroLvlupView.h"

#include <fmt/format.h>

#include "client/core/SoundSystem.h"
#include "client/core/widgets/NormalItem.h"
#include "client/player/Bag.h"
#include "client/player/Dialogs.h"
#include "client/player/HeroGrowth.h"
#include "client/player/Places.h"
#include "client/player/PropUtil.h"
#include "client/player/Roster.h"
#include "client/player/requests/heroes/PlayerHeroHelper.h"
#include "config/rules/HeroPrices.h"
#include "config/rules/ItemTexts.h"
#include "engine/anim/Puppet.h"
#include "engine/assets/RowList.h"
#include "engine/base/Text.h"
#include "engine/time/Tween.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "screens/heroes/HeroStats.h"

using namespace RQFramework;
using namespace engine;
using EModel::HeroUpLevelType;

namespace {

void Tell(const std::string& text) {
    Notify(UINotifEnum::OPEN_TIPS_PANEL, text);
}

}  // namespace

void HeroLvlupView::Awake() {
    OnTap("closeBtn", [this] { Close(); });
    OnTap("LvlUpBtn", [this] {
        // Checked here, so that no request is sent when the hero can't rise any further.
        if (Hero().HeroLv >= GetHeroMaxlevel()) return Tell("已达等级上限，提升账号等级可提升等级上限");
        Change(HeroUpLevelType::UpLevel);
    });
    OnTap("OnekeyLvlupBtn", [this] {
        if (Hero().HeroLv >= GetHeroMaxlevel()) return Tell(ConfigManager::Instance().GetLanguageByKey("LevelUpMax"));
        Change(HeroUpLevelType::UpAll);
    });
    // Opens the source of the first kind of book, so BooksInBag has to hold at least one entry.
    OnTap("AddBtn", [] { Places::OpenSourceOf(BooksInBag().front().id); });
    OnTap("ResetBtn", [this] { AskReset(); });
}

void HeroLvlupView::Refresh() {
    const auto& hero = Hero();
    const std::string& icon = ConfigManager::Instance().GetCareer(hero.CurrentJob->JobId)->Icon;
    Get<Puppet>("ModelRoot").Stand(icon);
    Get<Label>("NameTxt").SetText(HeroRow().Name);
    Get<Label>("LvlTxt").SetText(fmt::format("Lv.{}", hero.HeroLv));
    // Both are turned into floats first, as a division of whole numbers would drop the part that
    // the bar shows: 50 of 200 must give 0.25.
    Get<Slider>("ExpBar").SetSilently(static_cast<float>(hero.HeroExp) /
                                      static_cast<float>(ExperienceForLevel(hero.HeroLv)));
    Get<Label>("ExpBar.label").SetText(fmt::format("{}/{}", hero.HeroExp, ExperienceForLevel(hero.HeroLv)));
    ShowRise();
    ShowItem();
}

void HeroLvlupView::ShowRise() {
    const auto& hero = Hero();
    const bool canRise = hero.HeroLv < GetHeroMaxlevel();
    // A copy of the record, raised by one level, is put through the same calculation as the real
    // one. The player's own record stays untouched.
    auto next = hero;
    next.HeroLv += 1;
    const PropDic now = PropUtil::HeroBaseProp(hero), then = PropUtil::HeroBaseProp(next);
    Get<engine::RowList>("stats").Show(heroStats.size(), [&](size_t i, KeyList& line) {
        const PropType stat = heroStats[i];
        line.Get<Label>("name")->SetText(ConfigManager::Instance().GetAttributeStr(static_cast<int>(stat)));
        line.Get<Label>("old")->SetText(fmt::format("{:.0f}", now[stat]));
        line.Get<SceneObject>("arrow")->SetActive(canRise);
        // At the highest level the stats of the copy mean nothing to the player, so the arrow and
        // the new number are left out.
        line.Get<Label>("new")->SetText(canRise ? fmt::format("{:.0f}", then[stat]) : "");
    });
}

void HeroLvlupView::ShowItem() {
    const auto books = BooksInBag();
    Get<engine::RowList>("ItemList").Show(books.size(), [&](size_t i, KeyList& cell) {
        auto& slot = *cell.Get<NormalItem>("slot");
        slot.Show(books[i].id, books[i].count);
        slot.SetNum(fmt::to_string(books[i].count));
    });

    const auto& hero = Hero();
    const int reached = LevelWithAll(hero, books);
    std::string note;
    if (hero.HeroLv >= GetHeroMaxlevel()) {
        // The level cap follows the account. With a cap of 30, a row for account level 31 means
        // that he can go on later; without one he has reached the end.
        const int next = GetHeroMaxlevel() + 1;
        note = ConfigManager::Instance().PlayerEXPDict.Find(next) ? fmt::format("账号升到{}级后，可以继续升级", next)
                                                                  : "已满级";
    } else if (reached > hero.HeroLv) {
        note = fmt::format("现有的书最多可升到 Lv.{}", reached);
    } else {
        // What the level still needs, less what the books in the bag are worth: 500 needed, 120
        // gathered and two books of 100 leave 180 missing.
        int64_t missing = ExperienceForLevel(hero.HeroLv) - hero.HeroExp;
        for (const Books& kind : books) missing -= kind.count * kind.experience;
        note = fmt::format("<color=#d93d2c>书不够升级，还差{}点经验</color>", missing);
    }
    Get<Label>("NoteTxt").SetText(note);
    // Offered only when the books don't reach the next level and the cap isn't what holds him
    // back.
    Get<SceneObject>("AddBtn").SetActive(hero.HeroLv < GetHeroMaxlevel() && reached == hero.HeroLv);
}

void HeroLvlupView::AskReset() {
    // At level 1 there is nothing to reset, so the player isn't asked to pay.
    if (Hero().HeroLv < 2) return Tell(ConfigManager::Instance().GetLanguageByKey("HeroLvNot_Error"));
    const auto& tables = ConfigManager::Instance();
    const float price = tables.ConfigurationDict.At(config::levelResetRow).Ids;
    const Books back = BooksBackFor(Hero());
    Notify(UINotifEnum::OPEN_COMMON_PANEL,
           NoticeAction{.centent = fmt::format("是否花费{:.0f}钻石重置英雄等级？\n会回到1级，返还{}本{}。", price,
                                               back.count, tables.ItemDict.At(back.id).Name),
                        .yes = [self = Ref(this)] {
                            if (self) self->Change(HeroUpLevelType::Reset);
                        }});
}

void HeroLvlupView::Change(HeroUpLevelType type) {
    // Taken before the request, since the record has the new level by the time the answer is
    // handled.
    const int before = Hero().HeroLv;
    AskOnce([=, this] { return EModel::PlayerHeroHelper::HeroUpLevelAsync(heroId_, type); },
            [=, this] {
                // The reset comes first: it changes the level too and would otherwise be
                // celebrated as a rise.
                if (type == HeroUpLevelType::Reset) {
                    Tell("重置成功");
                } else if (Hero().HeroLv == before) {
                    Tell("经验增加了，书不够升到下一级");
                } else {
                    Tell(type == HeroUpLevelType::UpAll ? "一键升级成功" : "升级成功");
                    Celebrate();
                }
            });
}

void HeroLvlupView::Celebrate() {
    SoundSystem::Instance().Play("levelup", SoundLayer::UI);
    auto& effect = Get<SceneObject>("ModelEffectRoot");
    // Switched off and on again, so that an effect still showing from the last level starts anew.
    effect.SetActive(false);
    effect.SetActive(true);
    Get<Puppet>("ModelRoot").Play("skill").Then("idle");

    std::vector<SceneObject*> risen{&Get<SceneObject>("LvlTxt")};
    auto& stats = Get<engine::RowList>("stats");
    for (size_t i = 0; i < stats.Count(); ++i) risen.push_back(stats.Row(i)->Get<SceneObject>("old"));
    for (SceneObject* number : risen) {
        // Stops a tween left from a quick earlier rise, which would otherwise pull at the same
        // scale as the new one. The number then jumps to 1.5 and settles back to 1.
        tween::KillAll(*number);
        number->transform().SetLocalScale({1.5f, 1.5f, 1});
        tween::Scale(*number, 1, 0.45f).SetEase(Ease::OutBack);
    }
}
