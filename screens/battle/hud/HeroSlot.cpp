/*
 * Ties one hero of the line-up to his cell on the screen. Begin sets the pictures that stay the
 * same and hangs taps and drags on the cell; Show then brings the rest of the cell up to the
 * hero's present state and can be repeated at will. The handlers hold the hero by reference, so he
 * must stay at his address as long as the cell can be touched. A tap on the portrait chooses a
 * hero on the map or tries to call one, while a drag is judged by where it ends.
 */
#include "screens/battle/hud/HeroSlot.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "battle/maze/units/HeroUnitC.h"
#include "client/core/KeyedView.h"
#include "client/core/Pictures.h"
#include "client/player/GuideCtrl.h"
#include "config/client/ConfigManager.h"
#include "engine/assets/RowList.h"
#include "engine/ui/Button.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/PointerListeners.h"
#include "engine/ui/Slider.h"
#include "screens/battle/MazeBattle.h"
#include "screens/battle/field/FieldView.h"
#include "screens/battle/hud/BattleMainUI.h"
#include "screens/battle/hud/BuildHUDUI.h"
#include "screens/battle/hud/Price.h"

using namespace engine;
using namespace RQFramework;
using maze::HeroBattleState;
using maze::HeroOptUIItem;

namespace {

// Who beats whom depends on it.
void ShowCamp(const config::Creature& who, const KeyList& cell) {
    cell.Get<Image>("camp")->SetSprite(GetSprite("CampIcon", fmt::format("Camp{}", who.Career)));
}

// A part that costs nothing disappears with its icon: 50 ore and no gold show the ore alone.
void ShowCost(const KeyList& cell, maze::Cost cost, const maze::MazeState& purse) {
    const auto part = [&](const char* icon, const char* number, int amount, int owned) {
        cell.Get<SceneObject>(icon)->SetActive(amount > 0);
        cell.Get<SceneObject>(number)->SetActive(amount > 0);
        ShowPrice(*cell.Get<Label>(number), amount, owned);
    };
    part("oreIcon", "ore", cost.mineral, purse.ore);
    part("goldIcon", "gold", cost.gold, purse.gold);
}

// It would lie between him and the map.
bool CloseRing() {
    auto* const ring = MazeBattle::Instance().Orders().Ring();
    if (ring) ring->Close();
    // Tells whether a ring was open before. The pointer is only compared with null here, not
    // followed.
    return ring;
}

// His picture can be pulled over the map as well as he himself.
void BindDrag(HeroOptUIItem& hero, KeyList& cell) {
    auto& head = cell.Get<Button>("head")->Owner();
    // Asked anew at the beginning and the end of a drag, since he may fall in between.
    const auto standing = [&hero]() -> maze::HeroUnitC* {
        return hero.heroBattleState == HeroBattleState::Normal && hero.heroUnitC && !hero.heroUnitC->Dead()
                   ? hero.heroUnitC.Get()
                   : nullptr;
    };
    auto& drag = *head.Get<DragListener>();
    // A press alone shows nothing yet: a tap on his picture shall not stop him.
    drag.begin.Set([standing](PointerEvent& event) {
        maze::HeroUnitC* unit = standing();
        if (!unit) return;
        MazeBattle::Instance().Field().Pull(*unit, event.pointer);
        CloseRing();
    });
    drag.end.Set([standing, &drag](PointerEvent& event) {
        maze::HeroUnitC* unit = standing();
        // Nothing was pulled if he wasn't standing at the beginning, and then the release must not
        // send him anywhere.
        if (!unit || !unit->isDragging) return;
        auto hits = EventSystem::Current().HitsAt(event.position);
        // The other thumb may have opened a ring meanwhile. Beside it he sees the map, and the buttons over that.
        if (const auto* ring = MazeBattle::Instance().Orders().Ring())
            std::erase(hits, ring->Owner().Get<KeyList>()->Get<SceneObject>("closeBtn"));
        // The finger only slipped, on his picture or a button of it.
        const bool slipped = !hits.empty() && hits.front()->GetInParents<DragListener>() == &drag;
        // A slip or a cancelled touch comes first, whatever lies under the finger. After that,
        // free ground gives him a goal, and any other part of the screen calls the drag off.
        if (event.cancelled || slipped)
            unit->LetGo();
        else if (hits.empty())
            unit->DragUp(MazeBattle::Instance().Field().GoalAt(event.position));
        else
            unit->DragUpCancel();
    });
}

}  // namespace

void HeroSlot::Begin(HeroOptUIItem& hero, KeyList& cell) {
    const auto& tables = ConfigManager::Instance();
    // An id without a creature leaves the pictures as they are, but the taps below are bound all
    // the same.
    if (const config::Creature* creature = tables.GetCreature(hero.fightHeroData.heroId)) {
        cell.Get<Image>("icon")->SetSprite(GetSprite("HeroIcon", creature->Icon1));
        ShowCamp(*creature, cell);
        cell.Get<Image>("border")->SetSprite(GetQualitySprite("HeroHeadBg", creature->Quality));
    }
    cell.Get<Button>("head")->OnClick([&hero] {
        // The second click of a double click would take back what the first one did.
        if (EventSystem::Current().TapsAgain()) return;
        // Who stands on the map is chosen by a tap, and goes where the ground is tapped next.
        if (hero.heroBattleState == HeroBattleState::Normal && hero.heroUnitC) {
            // Who meant to send him and hit a place to build begins again.
            const bool chosen = MazeBattle::Instance().Battle().orders->ChosenHero() == hero.fightHeroData.heroId;
            // CloseRing stands first so that it runs in every case. With a ring open and this hero
            // already chosen, the tap only closes the ring; otherwise it reaches him.
            if (!CloseRing() || !chosen) hero.heroUnitC->OnClickHeroHeadDown();
        } else if (hero.ClickHero()) {
            // The lesson moves on only when the call succeeded, not at a mere tap.
            RQFramework::GuideCtrl::StepDone(RQFramework::GuideCtrl::CallHero);
        }
    });
    cell.Get<Button>("moveFast")->OnClick([&hero] { hero.ClickMoveFast(); });
    cell.Get<Button>("choose")->OnClick([&hero] {
        hero.RefreshUpdateLvTimes(0);
        // Also while the player has stopped the battle.
        MazeBattle::Instance().Orders().OfferSkills();
    });
    BindDrag(hero, cell);
    // The rows follow the order of optSoldierIds, and Show finds each kind by the same index. That
    // list must not change its order or shrink afterwards.
    cell.Get<engine::RowList>("kinds")->Show(hero.optSoldierIds.size(), [&](size_t i, KeyList& soldier) {
        const int id = hero.optSoldierIds[i];
        if (const config::Creature* creature = tables.GetCreature(id)) {
            ShowCamp(*creature, soldier);
            soldier.Get<Image>("icon")->SetSprite(GetSprite("SoldierIcon", creature->Icon));
        }
        // The id is copied, being a local of this callback, while the hero is meant to be the
        // living one.
        soldier.Owner().Get<Button>()->OnClick([&hero, id] {
            if (hero.ClickSoldier(id)) RQFramework::GuideCtrl::StepDone(RQFramework::GuideCtrl::CallSoldier);
        });
    });
}

void HeroSlot::Show(const HeroOptUIItem& hero, KeyList& cell) {
    const bool normal = hero.heroBattleState == HeroBattleState::Normal;
    const bool fallen = hero.heroBattleState == HeroBattleState::Revive;
    const auto show = [&](const char* key, bool shown) { cell.Get<SceneObject>(key)->SetActive(shown); };

    // A tap that was meant for the living one, or for his way home, doesn't call him back at the dearest moment.
    if (fallen && !cell.Get<SceneObject>("revive")->ActiveSelf()) LetRest(*cell.Get<Button>("head"));
    // Must come after the check above, which reads the old state to notice the moment of his fall.
    show("revive", fallen);
    show("reviveTime", fallen);
    const float left = hero.heroFuhuoTotalTime - hero.heroFuhuoPassTime;
    // With 60 seconds in all and 15.8 passed, 44.2 are left: the shade covers about 0.74 and the
    // label, rounded up, says 45s. The lower bound of 1 keeps a total of zero from dividing.
    cell.Get<Image>("revive")->fill = left / std::max(hero.heroFuhuoTotalTime, 1.0f);
    cell.Get<Label>("reviveTime")->SetText(std::to_string(static_cast<int>(std::ceil(left))) + "s");
    const maze::MazeState& purse = MazeBattle::Instance().Battle().data;
    // Bringing back the fallen costs ore only; the first call may cost gold too.
    const maze::Cost price = fallen ? maze::Cost{hero.HeroFuHuoCost(), 0} : hero.HeroCost();
    const auto payable = [&](maze::Cost cost) { return cost.mineral <= purse.ore && cost.gold <= purse.gold; };
    // Grey for the fallen even if he could be paid for, for one not yet called only if the purse
    // is short, and not at all for one who stands on the map.
    cell.Get<Image>("icon")->grey = !normal && (fallen || !payable(price));

    for (const char* key : {"hp", "exp", "soldiers", "level"}) show(key, normal);
    show("cost", !normal);
    show("moveFast", normal);
    // The shade shrinks as time passes: 4 of 10 seconds leave 0.6. Once the move is ready it is
    // gone, whatever the two times say.
    cell.Get<Image>("moveFastCD")->fill =
        hero.isCanUseMoveFast ? 0 : 1 - hero.MoveFastCDPassTime / hero.MoveFastCDNeedTime;
    const bool chosen = MazeBattle::Instance().Battle().orders->ChosenHero() == hero.fightHeroData.heroId;
    show("select", normal && hero.heroUnitC && chosen);
    show("lockObj", hero.isLocked);
    show("choose", hero.CanUpdateLvTimes > 0);
    cell.Get<Label>("choices")->SetText(std::to_string(hero.CanUpdateLvTimes));
    // For a hero who waits and costs nothing. ShowCost hides both prices then, so this stands in
    // their place.
    show("call", !normal && !fallen && price.mineral == 0 && price.gold == 0);
    ShowCost(cell, price, purse);

    const maze::FightHeroData& data = hero.fightHeroData;
    // The level shown stops at HeroMax, even if the hero's own count runs past it.
    cell.Get<Label>("level")->SetText(
        std::to_string(std::min(data.curHeroLv, ConfigManager::Instance().FightBaseDic->HeroMax)));
    cell.Get<Label>("soldiers")
        ->SetText(std::to_string(data.curAliveSoldierNum()) + "/" + std::to_string(hero.curHeroSoldierNumMax));
    // Without a unit the bar keeps its last value. The bound of 1 guards the division against a
    // total of zero.
    if (hero.heroUnitC) {
        const maze::StatusC& status = hero.heroUnitC->statusC;
        cell.Get<Slider>("hp")->SetSilently(static_cast<float>(status.curHp) /
                                            static_cast<float>(std::max(status.totalHData.Hp, 1)));
    }
    // When no more experience is needed the bar is full, which also avoids dividing by zero.
    cell.Get<Slider>("exp")->SetSilently(
        data.curLvNeedExp > 0 ? static_cast<float>(data.curLvHadExp) / static_cast<float>(data.curLvNeedExp) : 1);

    // The dead keep their places: with a maximum of 10, six alive and four dead leave no room.
    const bool room = data.curAliveSoldierNum() + data.curDeadSoldierNum() < hero.curHeroSoldierNumMax;
    const engine::RowList& kinds = *cell.Get<engine::RowList>("kinds");
    for (size_t i = 0; i < kinds.Count(); ++i) {
        KeyList& soldier = *kinds.Row(i);
        const maze::Cost cost = hero.SoldierCost(hero.optSoldierIds[i]);
        soldier.Get<SceneObject>("soldierCostBg")->SetActive(normal && room);
        ShowCost(soldier, cost, purse);
        // Null when this kind has no entry among the dead, which counts as none.
        const int* const dead = data.curDeadSoldierNumDict.Find(hero.optSoldierIds[i]);
        soldier.Get<SceneObject>("soldierReAliveNumBg")->SetActive(normal && dead && *dead > 0);
        soldier.Get<Label>("soldierReAliveNum")->SetText(std::to_string(dead ? *dead : 0));
        // The price above stays visible as long as there is room, so it is the grey picture that
        // tells him he can't pay. It also covers a hero who isn't standing, a full troop and a
        // kind for which LeadsAll holds.
        soldier.Get<Image>("icon")->grey = !normal || !room || !payable(cost) || hero.LeadsAll(hero.optSoldierIds[i]);
    }
}
