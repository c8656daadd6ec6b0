/*
 * Keeps the chosen stage and draws the card for it. Show picks the stage, and ShowDungeonsInfo
 * looks up its row in migong_ and refreshes texts, arrows, sweep, chests and finger from it. Step
 * changes the id, goes the same way and then lets the map slide. The taps for sweep, chests and
 * castle read migong_, which is null until ShowDungeonsInfo has found a row, so Show has to come
 * before them.
 */
#include "screens/main/MainLogicView.h"

#include <fmt/format.h>

#include <algorithm>

#include "battle/start/PrepareCardRun.h"
#include "client/core/Pictures.h"
#include "client/core/UIModuleSystem.h"
#include "client/player/Energy.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/StarChests.h"
#include "config/client/ConfigManager.h"
#include "config/rules/Stages.h"
#include "engine/anim/Puppet.h"
#include "engine/anim/UiAnimator.h"
#include "engine/store/Preferences.h"
#include "engine/time/Tween.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "screens/battle/StageRun.h"
#include "screens/dungeons/DungeonsOptView.h"
#include "screens/dungeons/Sweep.h"

using namespace RQFramework;
using namespace engine;

namespace {

// Three pictures side by side, of which the middle one is seen.
constexpr float mapWidth = 2400, walkSeconds = 1;

// Whether he has tried it.
constexpr const char* heldCastle = "held_castle";

// Stage ids are taken to run on without a gap: if firstStage were 101 and the table had 20 stages,
// the last would be 120.
int LastStage() {
    return config::firstStage - 1 + ConfigManager::Instance().GetMigongTotalCount();
}

}  // namespace

void MainLogicView::Awake() {
    OnTap("DungeonLeftBtn", [this] { Step(-1); });
    OnTap("DungeonRightBtn", [this] { Step(1); });
    OnTap("DungeonSweepBtn", [this] { SweepStage(*migong_); });
    OnTap("migongBtn", [this] { Notify(UINotifEnum::OPEN_DUNGEONS_PANEL, dungeonsCurSelectId_); });
    OnTap("DungeonFightBtn", [this] { HoldCastle(); });
    for (int star = 1; star <= StarChests::perStage; ++star)
        OnTap(fmt::format("chest{}", star), [this, star] { TapChest(star); });
}

// PveMaxLevel is the stage to be won next, so it can lie one past the last. std::clamp needs its
// lower bound not to exceed the upper one, so the table must hold at least one stage.
void MainLogicView::Show() {
    // Who has cleared them all sees the last one.
    dungeonsCurSelectId_ = std::clamp(player().PlayerBaseData.PveMaxLevel, config::firstStage, LastStage());
    ShowDungeonsModel();
    ShowDungeonsInfo();
}

void MainLogicView::ShowFinger(bool shown) {
    fingerShown_ = shown;
    PlaceFinger();
}

// At most one of the two fingers is shown, and neither while the player looks at a stage other
// than his newest. ShowDungeonsInfo calls this too, so stepping back hides the finger and
// returning brings it back.
void MainLogicView::PlaceFinger() const {
    const int newest = player().PlayerBaseData.PveMaxLevel;
    // Once it leads to the other kind of battle, which nobody shall find by chance only.
    constexpr int firstHeld = config::firstStage + 2;
    // Holds on the third stage only, and until HoldCastle has stored the flag. From then on the
    // finger points to the maze there as well.
    const bool toCastle = newest == firstHeld && !Preferences::Current().GetInt(heldCastle);
    const bool shown = fingerShown_ && dungeonsCurSelectId_ == newest;
    Get<SceneObject>("fingerToMaze").SetActive(shown && !toCastle);
    Get<SceneObject>("fingerToCastle").SetActive(shown && toCastle);
}

void MainLogicView::ShowDungeonsModel() {
    const auto& cards = player().PlayerBaseData.ZodiRuvuData;
    // A player without this data gets king 1.
    const auto* king = ConfigManager::Instance().GetKingData(cards ? cards->CurKingType : 1);
    if (king) Get<Puppet>("DungeonKingModelRoot").Stand(king->Skeleton);
}

void MainLogicView::ShowDungeonsInfo() {
    migong_ = ConfigManager::Instance().GetMigongDataById(dungeonsCurSelectId_);
    if (!migong_) return;
    const int reached = player().PlayerBaseData.PveMaxLevel;
    // Players see numbers from 1, whatever id the first stage has.
    Get<Label>("DungeonTxt1").SetText(fmt::format("第{}关", dungeonsCurSelectId_ - config::firstStage + 1));
    Get<Label>("DungeonTxt2").SetText(migong_->Name);
    Get<Image>("DungeonMapImg").SetSprite(GetSprite("DungeonsIcon", migong_->Icon));
    for (const char* cost : {"EnergyTxt", "EnergyTxt2"}) Get<Label>(cost).SetText(std::to_string(migong_->Energy));
    // Step adds its direction unchecked, so these two arrows keep the id in range. The right one
    // needs the smaller bound: with 120 as the last stage and 121 reached, it must vanish at 120.
    Get<SceneObject>("DungeonLeftBtn").SetActive(dungeonsCurSelectId_ > config::firstStage);
    Get<SceneObject>("DungeonRightBtn").SetActive(dungeonsCurSelectId_ < std::min(reached, LastStage()));
    ShowSweep();
    ShowDungeonsAward();
    PlaceFinger();
}

void MainLogicView::ShowSweep() {
    const Sweeps today = SweepsToday();
    const int stage = migong_->MiGongID;
    // After the last one no other tells that it is won.
    Get<SceneObject>("DungeonSweepBtn")
        .SetActive(stage < player().PlayerBaseData.PveMaxLevel || StarChests::Stars(stage) > 0);
    Get<SceneObject>("DungeonSweepAdObj").SetActive(today.forAdverts);
    Get<Label>("DungeonSweepTxt").SetText(today.endless ? "扫荡" : fmt::format("扫荡{}/{}", today.used, today.allowed));
}

// Both numbers are counts, and chests fill and open from the first upwards. With 2 stars and 1
// taken, chest 1 is open, chest 2 is full, and any higher one is grey and closed.
void MainLogicView::ShowDungeonsAward() {
    const int stars = StarChests::Stars(migong_->MiGongID), taken = StarChests::Taken(migong_->MiGongID);
    for (int star = 1; star <= StarChests::perStage; ++star) {
        const auto part = [star](const char* name) { return fmt::format("{}{}", name, star); };
        const bool won = stars >= star, open = taken >= star;
        // TapChest plays an animation on this same picture, so it is reset before the new state is
        // drawn.
        Get<UiAnimator>(part("chestImg")).Reset();
        Get<SceneObject>(part("star")).SetActive(won);
        Get<Image>(part("chestImg")).grey = !won;
        Get<Image>(part("chestImg")).SetSprite(GetSprite("ItemIcon", won && open ? "chestOpen" : "chest"));
        Get<SceneObject>(part("full")).SetActive(won && !open);
    }
    // Shown only while this stage has no chest waiting itself.
    Get<SceneObject>("waitsBehind")
        .SetActive(StarChests::WaitBefore(migong_->MiGongID) && !StarChests::Wait(migong_->MiGongID));
}

// A full one shakes and opens, and with it all others that are full. Any other shows what the stage brings.
void MainLogicView::TapChest(int star) {
    const int stage = migong_->MiGongID, stars = StarChests::Stars(stage);
    if (stars < star || StarChests::Taken(stage) >= star)
        return SubViewOf<DungeonsOptView>(*Owner().Parent(), "DungeonsOptView").Show(*migong_, stars, false);
    Get<UiAnimator>(fmt::format("chestImg{}", star)).Play("chestOpen");
    LetRest(fmt::format("chest{}", star));
    // The claim waits so that the opening can be seen. It captures nothing, so it depends neither
    // on this view nor on the stage chosen by then.
    Later(1, [] { StarChests::Claim(); });
}

void MainLogicView::Step(int direction) {
    dungeonsCurSelectId_ += direction;
    ShowDungeonsInfo();
    MoveMap(direction);
}

// The pictures rest at -2400, 0 and 2400. A step to the right moves each by -2400, so the third
// ends at 0 in the middle; then all jump back to rest, ready for the next step.
void MainLogicView::MoveMap(int direction) {
    Walking(true);
    Get<SceneObject>("DungeonKingModelRoot").transform().SetLocalScale({direction < 0 ? -1.0f : 1.0f, 1, 1});
    for (int i = 0; i < 3; ++i) {
        auto& map = *RectTransform::Of(Get<SceneObject>(fmt::format("DungeonsMapObj{}", i)));
        const float rest = mapWidth * static_cast<float>(i - 1);
        // A walk still under way is stopped and its picture put back, or two tweens would pull at
        // it and the new walk would start from somewhere in between.
        tween::KillAll(map.Owner());
        map.SetAnchoredPosition({rest, 0});
        tween::MoveAnchoredX(map, rest - mapWidth * static_cast<float>(direction), walkSeconds)
            .SetEase(Ease::Linear)
            .OnComplete([this, i, &map, rest] {
                map.SetAnchoredPosition({rest, 0});
                // All three take equally long, so one of them is enough to end the walk.
                if (i == 0) Walking(false);
            });
    }
}

void MainLogicView::Walking(bool walking) {
    for (const char* hidden : {"DungeonsObj1", "DungeonsObj2"}) Get<SceneObject>(hidden).SetActive(!walking);
    auto& king = Get<Puppet>("DungeonKingModelRoot");
    king.Loop(walking ? "run" : "idle");
    // Undoes the mirroring that MoveMap does for a step to the left.
    if (!walking) king.Owner().transform().SetLocalScale({1, 1, 1});
}

void MainLogicView::HoldCastle() {
    // Too little energy ends it before the flag is stored, so the finger goes on pointing to the
    // castle.
    if (!HasEnergy(migong_->Energy)) return;
    Preferences::Current().SetInt(heldCastle, 1);
    PrepareCardRun(migong_->MiGongID);
    Notify(UINotifEnum::CLOSE_COMMON_PANEL);
    EnterBattle();
}
