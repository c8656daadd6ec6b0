/*
 * Runs the choice of new skills as a loop: ShowNext finds who may choose and fetches the offers,
 * ShowOffers draws them, Choose hands the pick to the battle's orders, and the end of its
 * animation calls ShowNext again until nothing is offered. `hero_` and `offers_` describe the
 * choice on the screen, and a null `hero_` turns the steps to the soldiers.
 */
#include "screens/battle/hud/SkillUpUI.h"

#include <fmt/format.h>

#include <algorithm>

#include "battle/maze/orders/Orders.h"
#include "client/core/Pictures.h"
#include "client/core/SoundSystem.h"
#include "config/client/ConfigManager.h"
#include "engine/anim/UiAnimator.h"
#include "engine/assets/RowList.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "screens/battle/MazeBattle.h"
#include "screens/battle/common/SkillCells.h"

using namespace engine;
using namespace RQFramework;

namespace {
constexpr const char* cards[] = {"offer1", "offer2", "offer3"};
}

void SkillUpUI::Awake() {
    for (size_t i = 0; i < std::size(cards); ++i) {
        Get<KeyList>(cards[i]).Owner().Get<Button>()->OnClick([this, i] { Choose(i); });
    }
    OnTap("btnRefresh", [this] {
        maze::MiGongManager& battle = MazeBattle::Instance().Battle();
        // Only the offers change, the chooser stays the same, so ShowNext is not needed here.
        offers_ = battle.orders->skills.Refresh(hero_);
        ShowOffers();
    });
    OnTap("closeBtn", [this] {
        MazeBattle::Instance().Battle().orders->skills.PutOff();
        Close();
    });
    OnTap("skipBtn", [this] {
        MazeBattle::Instance().Battle().orders->skills.EndSoldierTask();
        Close();
    });
}

void SkillUpUI::ShowNext() {
    maze::MiGongManager& battle = MazeBattle::Instance().Battle();
    maze::SkillOffers& skills = battle.orders->skills;
    hero_ = skills.Waiting();
    // Heroes go first; the soldiers get their turn only when no hero waits. With neither, the
    // offers stay empty and the panel closes below.
    offers_ = hero_ ? skills.ForHero(*hero_) : skills.soldiersMayChoose ? skills.ForSoldiers() : decltype(offers_){};
    if (offers_.empty()) {
        // Soldiers with nothing to choose from end their task just as the skip button does; for a
        // hero without offers the panel merely closes.
        if (!hero_ && skills.soldiersMayChoose) skills.EndSoldierTask();
        Close();
        return;
    }
    Open();
    EventSystem::Current().LetLook();
    ShowOffers();
}

void SkillUpUI::ShowOffers() {
    maze::MiGongManager& battle = MazeBattle::Instance().Battle();
    chosen_ = false;
    // The soldiers' lessons are read from the first hero, so the battle must have at least one.
    const maze::FightHeroData& who = hero_ ? *hero_ : battle.data.heroes.front();
    const config::Creature* creature = hero_ ? ConfigManager::Instance().GetCreature(hero_->heroId) : nullptr;
    if (creature) {
        Get<Label>("title").SetText(creature->Name + "学本事");
        Get<Image>("portrait").SetSprite(GetSprite("HeroIcon", creature->Icon1));
        Get<Label>("lbLearnTimes")
            .SetText(fmt::format("还能选{}次", battle.orders->FindOptUIItem(hero_->heroId)->CanUpdateLvTimes));
    } else {
        const auto& task = ConfigManager::Instance().FightSoldierSkillDict.At(battle.data.curSoldierTaskId);
        Get<Label>("title").SetText(task.Title + "学本事");
        Get<Image>("portrait").SetSprite(GetSprite("CallHero", task.Badge));
        Get<Label>("lbLearnTimes")
            .SetText(fmt::format("学一样本事，在场的士兵基础属性还提升{}；不学就都没有", task.Attdesc));
    }
    // There may be fewer offers than cards: with two, the third card is hidden and no third offer
    // is read.
    for (size_t i = 0; i < std::size(cards); ++i) {
        const bool shown = i < offers_.size();
        Get<KeyList>(cards[i]).Owner().SetActive(shown);
        if (shown) ShowSkillOffer(Get<KeyList>(cards[i]), *offers_[i]);
    }
    const auto& learnt = (hero_ ? who.lessons : who.soldierLessons).skills;
    const size_t places = hero_ ? maze::SkillOffers::heroPlaces : maze::SkillOffers::soldierPlaces;
    // A treasure box also teaches who has no place left.
    Get<Label>("learntTitle").SetText(fmt::format("已学会 {}/{}", learnt.size(), std::max(places, learnt.size())));
    Get<Label>("skillDesc").SetText("");
    ShowLearntSkills(Get<engine::RowList>("learnt"), learnt, [this](const config::Skills& skill) {
        Get<Label>("skillDesc").SetText(skill.Name + "：" + skill.Detail);
    });
    // A hero can put his choice off and gets the close button; the soldiers get the one that ends
    // their task.
    Get<SceneObject>("closeBtn").SetActive(hero_);
    Get<SceneObject>("skipBtn").SetActive(!hero_);
    Get<UiAnimator>("cards").Play("SkillUpOpen");
}

void SkillUpUI::Choose(size_t place) {
    // One choice, however quickly he taps.
    if (chosen_ || place >= offers_.size()) return;
    // Stays set while the animation runs; ShowOffers clears it for the next choice.
    chosen_ = true;
    maze::SkillOffers& skills = MazeBattle::Instance().Battle().orders->skills;
    if (hero_)
        skills.ChooseForHero(*hero_, *offers_[place]);
    else
        skills.ChooseForSoldiers(*offers_[place]);
    SoundSystem::Instance().Play("vfxLevelUp", SoundLayer::UI);
    // Places count from 0 but animations from 1, so the first card plays SkillUpSelect1. The next
    // choice waits until it has ended.
    Get<UiAnimator>("cards").Play(fmt::format("SkillUpSelect{}", place + 1), 0, [this] { ShowNext(); });
}
