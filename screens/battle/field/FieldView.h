// Shows the map of a maze battle and all that stands and moves on it, and takes the player's touches on it.
#pragma once

#include <vector>

#include "battle/common/Thing.h"
#include "battle/maze/field/MiGongManager.h"
#include "screens/battle/common/BattleField.h"

class AreaSign;
class BuildView;
class PieceView;
class SlotView;

class FieldView : public BattleField {
public:
    // Where he could build; a newcomer learns that later.
    void ShowSlots(bool shown) { slotsShown_ = shown; }
    // What its sign covers of the screen.
    engine::Rect SignOf(const maze::AreaC& area) const;
    // None for what is no fighter.
    PieceView* PieceOf(const battle::Thing* thing) const;
    // Where somebody goes who is sent to this point of the screen.
    engine::Vec2 GoalAt(engine::Vec2 screen) const;
    // From here on this finger pulls his picture over the map.
    void Pull(maze::HeroUnitC& hero, int finger);

    void Awake() override;
    void Update() override;

private:
    void ShowNewThings();
    void ShowHappenings();
    bool UnderClouds(engine::Vec2 at) const;
    void SoundWork();
    void SpreadPieces();
    void Celebrate(const battle::Thing& area);

    bool Hold(engine::Vec2 screen) override;
    void Pull(int finger) override;
    void Take(maze::HeroUnitC& hero, int finger);
    // He goes where that is let go, whatever the other hand taps meanwhile.
    bool PullsPictureOf(const maze::HeroUnitC& hero) const;
    void LetBe() override;
    bool Holds() const override;
    void Drop(engine::Vec2 screen) override;
    void LetGo() override;
    void Tap(engine::Vec2 screen, double seconds) override;
    // Who goes where the map is tapped next.
    maze::HeroUnitC* Chosen() const;
    bool SendChosen(engine::Vec2 at);
    maze::HeroUnitC* HeroAt(engine::Vec2 screen) const;
    // The area whose mark or sign hides the map there.
    const maze::AreaC* ToldOfAt(engine::Vec2 screen) const;

    maze::MiGongManager* battle_ = nullptr;
    int newest_ = 0;                                // of the things that are shown, by their ids
    std::vector<engine::Ref<AreaSign>> areaSigns_;  // in the order of the areas
    std::vector<engine::Ref<PieceView>> pieces_;
    std::vector<engine::Ref<BuildView>> builds_;
    std::vector<engine::Ref<SlotView>> slots_;
    bool slotsShown_ = true;
    engine::Ref<maze::HeroUnitC> held_;
    bool sent_ = false;                     // somebody, by the last tap
    const battle::Thing* taken_ = nullptr;  // the last area that changed hands to him
    double takenAt_ = 0;
};
