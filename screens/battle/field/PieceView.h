// A fighter as he is seen: his piece on a disc in the colour of his side, and how much life he has left. A blow makes
// him flash and knocks him back.
#pragma once

#include "battle/maze/units/UnitC.h"
#include "engine/anim/ParticleEffect.h"
#include "engine/anim/Puppet.h"
#include "engine/render/SpriteRenderer.h"
#include "screens/battle/common/Flinch.h"
#include "screens/battle/common/Glide.h"
#include "screens/battle/common/HeroBar.h"

class PieceView : public engine::Component {
public:
    static PieceView& Create(maze::UnitC& unit, engine::SceneObject& parent);

    const engine::Ref<maze::UnitC>& Unit() const { return unit_; }
    // Struck from there.
    void Struck(engine::Vec2 from);

    // So far from his place by the rules, to be seen beside the others.
    engine::Vec2 aside;
    // Where he is seen.
    engine::Vec2 Place() const { return transform().LocalPosition().XY(); }
    bool Runs() const { return unit_ && unit_->AnimName == "run"; }
    // Where the rules have him. They move him in steps, which the picture smooths.
    engine::Vec2 Home() { return unit_ ? glide_.At(unit_->position) : home_; }
    // The finger that pulls him over the map, as long as one does.
    int pulledBy = 0;
    // Half the width of what stands there.
    float Room() const;
    // How large he is seen; 1 is a hero as he was drawn.
    float Size() const;
    // From his feet to the top of his head.
    float Height() const;

    void Update() override;

private:
    void Measure();
    void Play();
    void Turn();
    float WayToEnemy();
    void ShowSide();
    void ShowLife();
    // Bars of heroes and bosses lie over all pieces.
    bool HangsApart() const;
    void ShowGrade();
    void AddEffects();

    engine::Ref<maze::UnitC> unit_;
    engine::Ref<engine::Puppet> puppet_;
    engine::Ref<LifeBar> bar_;
    engine::Ref<engine::SpriteRenderer> grade_;  // of a soldier who has felled many
    engine::Ref<HeroBar> heroBar_;               // of the player's heroes, in place of the other
    engine::Ref<engine::ParticleEffect> dust_;   // of riders, as they run
    float drawnSize_ = 1, drawnHeight_ = 0;      // of his puppet, before he grows
    field::Glide glide_;
    engine::Vec2 home_;  // his place by the rules, in the last picture
    maze::BattleTeam side_ = maze::BattleTeam::None;
    int played_ = -1;
    engine::Ref<PieceView> enemy_;                // whom he strikes
    bool looksRight_ = true, facedRight_ = true;  // as he is seen, and by the rules
    float reached_ = 0;                           // so far he ran since he turned
    float sinceTurn_ = 1;                         // in seconds
    int shownGrade_ = 0;
    field::Flinch flinch_;
};
