// An effect of many little pictures: the sparks of a blow, smoke over a ruin, snow. It begins anew whenever its object
// is switched on.
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/anim/ArtDrawable.h"
#include "engine/anim/EffectRecipe.h"
#include "engine/render/Sprite.h"

namespace engine {

class ParticleEffect : public ArtDrawable {
public:
    // It plays over whom it happens to.
    ParticleEffect() { sortingOrder = 1; }

    Color color;
    // In place of the recipe's, when they are not negative.
    float radius = -1;
    int burst = -1;
    // Particles stay behind when the object moves on, like the smoke of a rocket.
    bool trails = false;
    // It plays one round, also where its recipe loops; then its object is destroyed.
    bool once = false;

    static void Fields(auto&& field) {
        ArtDrawable::Fields(field);
        field("effect", &ParticleEffect::name_);
        field("color", &ParticleEffect::color);
        field("radius", &ParticleEffect::radius);
        field("burst", &ParticleEffect::burst);
        field("trails", &ParticleEffect::trails);
        field("once", &ParticleEffect::once);
    }

    // A new object that plays the effect once and is gone.
    static ParticleEffect& Spawn(std::string_view effect, SceneObject* parent, Vec3 worldPosition);

    // Of the game's art; an unknown name shows nothing.
    void SetEffect(std::string name);
    void SetRecipe(EffectRecipePtr recipe);

    // From the beginning; what still flies goes on.
    void Play();
    // No new ones come.
    void Stop() { emitting_ = false; }
    void Clear() { particles_.clear(); }
    // Something flies, or will.
    bool Playing() const { return emitting_ || !particles_.empty(); }
    int Count() const { return static_cast<int>(particles_.size()); }

    void OnEnable() override;
    void OnDisable() override;
    void Update() override;
    void Draw(Painter& painter, const Affine2& place, float alpha) override;

private:
    struct Particle {
        float age, life;
        Vec2 from, speed;
        float size, angle, spin;
        Color dye;
        Vec3 origin;  // of the object when it left, in the world
    };
    const EffectRecipe& Recipe();
    void Emit(int count);

    std::string name_, loadedName_;
    EffectRecipePtr recipe_;
    SpritePtr sprite_;
    std::vector<Particle> particles_;
    bool emitting_ = false;
    float time_ = 0;
    float due_ = 0;  // particles that the rate owes
};

}  // namespace engine
