// A unit as it is seen: a piece that waits on its tile, hops into line, strikes and tips over. On its tile it has room
// among the others of its squad; in the fight it stands where the rules have it, or rides on a boar.
#pragma once

#include <optional>

#include "battle/cards/fight/Unit.h"
#include "engine/anim/Puppet.h"
#include "engine/render/SpriteRenderer.h"
#include "screens/battle/common/Glide.h"
#include "screens/battle/common/LifeBar.h"
#include "screens/cards/CardRun.h"
#include "screens/cards/board/Ground.h"
#include "screens/cards/board/PieceArt.h"

class BoardView;

class UnitView : public engine::Component {
public:
    // An enemy who was already seen waiting steps into line from there.
    static UnitView& Create(const cards::Unit& unit, BoardView& board, engine::SceneObject& parent,
                            const std::optional<ground::Stand>& waited);

    // None when he fell and is only still seen.
    const engine::Ref<const cards::Unit>& Unit() const { return unit_; }
    int Number() const { return number_; }
    // He fell, and nothing of him is seen any more.
    bool Gone() const;
    // He lights up for a moment; under many blows he can still be seen in between.
    void Struck();
    engine::Vec2 Place() const { return place_; }
    engine::Vec2 Middle() const { return place_ + engine::Vec2{0, 0.5f * size_}; }
    float Size() const { return size_; }

    // In a fight: so far from his place by the rules, to be seen beside the others.
    engine::Vec2 aside;
    // Half the width that he wants for himself; none for who needs no room.
    float Room() const;

    void Update() override;

private:
    static constexpr float kBetweenFlashes = -4;  // in flashes
    using Stand = ground::Stand;
    Stand OnTile() const;
    Stand AtBridge() const;
    Stand InFight();
    Stand Saddle() const;
    void SitOn(UnitView* boar);
    void Move(float seconds);
    void Act(bool moves);
    void Turn();
    float Vanishing() const;
    void ShowMarks();
    bool StoneComes() const;
    void Fall();

    engine::Ref<const cards::Unit> unit_;
    int number_ = 0;
    BoardView* board_ = nullptr;
    engine::Ref<engine::Puppet> puppet_;
    engine::Ref<engine::SpriteRenderer> side_, vines_;
    engine::Ref<LifeBar> bar_;
    // Whose piece shows him, once he has climbed it.
    engine::Ref<UnitView> boar_;
    const config::Role* shown_ = nullptr;
    cards::Kind shownKind_ = cards::Kind::None;
    PieceLook look_;
    field::Glide glide_;
    // Where it is drawn, and how far that still is from where it belongs now.
    engine::Vec2 place_, behind_;
    // How large his place lets him be, and how large that makes him.
    float scale_ = 1, size_ = 1;
    bool placed_ = false, fought_ = false, rode_ = false, ashore_ = false, falls_ = false, aimed_ = false;
    bool left_ = false;
    float fallen_ = 0, struck_ = kBetweenFlashes, sinceBlow_ = 0;
};
