// The board and the field beside it: tiles, castle and towers, squads, and the fight. It shows how the run stands; the
// hand asks it which tile lies under a finger and lets it mark where a card may go.
#pragma once

#include <array>
#include <optional>
#include <vector>

#include "screens/cards/CardRun.h"
#include "screens/cards/board/Ground.h"
#include "screens/cards/board/RisingTexts.h"

class BoardCamera;
class ComingArmy;
class ExpansionView;
class FieldSounds;
class GroundMarks;
class LifeBar;
class ShotsView;
class TileView;
class UnitView;

class BoardView : public engine::Component {
public:
    // Only while the scene is there.
    static BoardView& Instance();

    const ground::Ground& Map() const { return *map_; }
    // None beside the board.
    const cards::Tile* TileAt(engine::Vec2 screen) const;
    // The piece that shows a unit, also when he fell; none for anything else.
    UnitView* Of(cards::Whom unit) const;
    // Words over the board are still to be read.
    bool Speaks() const;
    // The player may tap new land now.
    bool OffersLand() const;

    // Where the card may go, and what it would do on the tile under the finger. Without a card all marks vanish.
    void Mark(const config::Card* card, const cards::Tile* under = nullptr);
    // How far something would reach on the board if the card was placed there: its neighbours, within 2 all eight.
    void ShowRangeGround(const cards::Tile& tile, const config::Card& card, int range);
    // Opens land, or aims the castle.
    void TakePress(engine::Vec2 finger);
    // In a fight in which the castle waits for it.
    bool AimsAtEnemy(engine::Vec2 finger) const;

    void Awake() override;
    void Update() override;

private:
    void BuildLand();
    void ShowUnits();
    void SpreadUnits();
    void ShowHappenings();
    void ShowLandings();
    void ShowCalls();
    void ShowCastleLoading();
    void LookAtFight();
    UnitView* EnemyAt(engine::Vec2 finger) const;
    TileView& Of(const cards::Tile& tile) const;
    void Burst(const char* effect, engine::Vec2 place, float size = 1);

    std::optional<ground::Ground> map_;
    engine::Ref<BoardCamera> camera_;
    engine::Ref<RisingTexts> texts_;
    engine::Ref<GroundMarks> marks_;
    engine::Ref<ShotsView> shots_;
    engine::Ref<ComingArmy> coming_;
    engine::Ref<ExpansionView> expansion_;
    engine::Ref<FieldSounds> sounds_;
    engine::Ref<LifeBar> loading_;
    engine::Ref<engine::SceneObject> things_;
    std::vector<engine::Ref<TileView>> tiles_;
    std::vector<engine::Ref<UnitView>> units_;
    int newest_ = 0;
    float castleCooldown_ = 0;
    // The card in the player's hand is shown where it may go, rather than the tiles that call for one.
    bool marked_ = false;
    bool fought_ = false;
};
