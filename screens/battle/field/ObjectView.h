// What flies, burns or glows on the map: an arrow on its way, the circle of a spell, a status that lasts on somebody.
#pragma once

#include "battle/maze/skills/Shot.h"
#include "engine/anim/ParticleEffect.h"
#include "engine/render/SpriteRenderer.h"
#include "screens/battle/common/Glide.h"

class PieceView;

class ObjectView : public engine::Component {
public:
    // Some have nothing to show: a sword's blow is there at once. What a fighter carries hangs on his piece.
    static void Create(maze::FieldObject& thing, engine::SceneObject& parent, PieceView* carrier);

    void Update() override;
    void OnDestroy() override;

private:
    void PlaceAmongPieces();
    void ShowReach(engine::SceneObject& parent);
    float HeightOnCarrier() const;
    void HangOnCarrier();
    void BeginFlight(const maze::Shot& shot);
    void FlyBetweenPieces(const maze::Shot& shot, engine::Vec2& at, engine::Vec2& ahead);

    engine::Ref<maze::FieldObject> thing_;
    engine::Ref<PieceView> carrier_;
    engine::Ref<engine::ParticleEffect> effect_;
    engine::Ref<engine::SpriteRenderer> reach_;  // the ground that a spell covers
    engine::Ref<engine::SpriteRenderer> beam_;   // reaches to whom it strikes
    field::Glide glide_;
    engine::Ref<PieceView> target_;  // whom it flies at
    engine::Vec2 begin_, end_;       // so far beside their places by the rules shooter and target are seen
    float way_ = 1, flown_ = 0;      // from one to the other, and the part of it that lies behind
    bool turns_ = false;
    float age_ = 0;
    float fallsFor_ = 0;  // from the sky; 0 for what flies
};
