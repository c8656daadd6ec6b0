/*
 * Throws out short-lived particles and draws each from its age. Play gives the burst; Update ages
 * the particles, drops the dead and emits at the recipe's rate until the duration is over; Draw
 * works out place, size and tint from what Emit drew by lot. Recipe() looks the recipe up again
 * after a change of name, so the other methods go through it.
 */
#include "engine/anim/ParticleEffect.h"

#include <cmath>
#include <random>

#include "engine/assets/Assets.h"
#include "engine/base/Log.h"
#include "engine/render/Painter.h"
#include "engine/scene/SceneObject.h"

namespace engine {
namespace {

// Not the game's own dice: a spark must not change who wins.
float Drawn(EffectRecipe::Range range) {
    static std::minstd_rand dice;
    return Lerp(range.low, range.high, static_cast<float>(dice() - dice.min()) / static_cast<float>(dice.max()));
}

Vec2 Direction(float degrees) {
    return {std::cos(Radians(degrees)), std::sin(Radians(degrees))};
}

}  // namespace

ParticleEffect& ParticleEffect::Spawn(std::string_view effect, SceneObject* parent, Vec3 worldPosition) {
    SceneObject& object = SceneObject::CreateAsleep(std::string(effect), parent);
    object.transform().SetPosition(worldPosition);
    auto& particles = object.Add<ParticleEffect>();
    particles.SetEffect(std::string(effect));
    particles.once = true;
    // Switched on last, so that the Play in OnEnable finds the name and the place set.
    object.SetActive(true);
    return particles;
}

void ParticleEffect::SetEffect(std::string name) {
    name_ = std::move(name);
    if (ActiveAndEnabled()) Play();
}

void ParticleEffect::SetRecipe(EffectRecipePtr recipe) {
    recipe_ = std::move(recipe);
    // Marks the recipe as that of the present name, or Recipe() would look the name up and replace
    // it.
    loadedName_ = name_;
    if (ActiveAndEnabled()) Play();
}

const EffectRecipe& ParticleEffect::Recipe() {
    static const EffectRecipePtr nothing = std::make_shared<EffectRecipe>();
    if (!recipe_ || loadedName_ != name_) {
        loadedName_ = name_;
        recipe_ = name_.empty() ? nullptr : FindEffectRecipe(name_);
        if (!recipe_ && !name_.empty()) log::Warning("there is no effect \"{}\"", name_);
        // With this recipe_ isn't null, so an unknown name is looked up and warned about once, not
        // in each frame.
        if (!recipe_) recipe_ = nothing;
        sprite_ = recipe_->sprite.empty() ? nullptr : Assets::Current().Sprite(recipe_->sprite);
    }
    return *recipe_;
}

void ParticleEffect::Play() {
    emitting_ = true;
    time_ = 0;
    due_ = 0;
    Emit(burst >= 0 ? burst : Recipe().burst);
}

void ParticleEffect::Emit(int count) {
    const EffectRecipe& recipe = Recipe();
    const float disc = radius >= 0 ? radius : recipe.radius;
    const Vec3 origin = trails ? transform().Position() : Vec3{};
    for (int i = 0; i < count; ++i) {
        Particle particle;
        particle.age = 0;
        particle.life = Drawn(recipe.life);
        // The root spreads them evenly over the disc: a draw of 0.25 lands at half the radius, and
        // the circle within holds a quarter of the area. Without it they would crowd in the
        // middle.
        particle.from = Direction(Drawn({0, 360})) * (disc * std::sqrt(Drawn({0, 1})));
        particle.speed = Direction(Drawn(recipe.angle)) * Drawn(recipe.speed);
        particle.size = Drawn(recipe.size);
        // What spins both ways also begins at any angle.
        particle.angle = recipe.spin.low < 0 && recipe.spin.high > 0 ? Drawn({0, 360}) : 0;
        particle.spin = Drawn(recipe.spin);
        if (!recipe.dyes.empty()) {
            // Drawn can round up to its upper end, so that end stays below the count: with 3 dyes,
            // 0 to 2.99 is cut to index 0, 1 or 2.
            const float pick = Drawn({0, static_cast<float>(recipe.dyes.size()) - 0.01f});
            particle.dye = recipe.dyes[static_cast<size_t>(pick)];
        }
        particle.origin = origin;
        particles_.push_back(particle);
    }
}

void ParticleEffect::OnEnable() {
    ArtDrawable::OnEnable();
    Play();
}

void ParticleEffect::OnDisable() {
    ArtDrawable::OnDisable();
    emitting_ = false;
    Clear();
}

void ParticleEffect::Update() {
    const EffectRecipe& recipe = Recipe();
    const float seconds = FrameSeconds();
    for (Particle& particle : particles_) particle.age += seconds;
    std::erase_if(particles_, [](const Particle& particle) { return particle.age >= particle.life; });

    if (emitting_) {
        due_ += recipe.rate * seconds;
        const int count = static_cast<int>(due_);
        // The fraction waits for later frames: at rate 50 and 0.016 seconds, 0.8 is due and none
        // comes; the next frame has 1.6, emits one and keeps 0.6.
        due_ -= static_cast<float>(count);
        Emit(count);
        time_ += seconds;
        if (time_ >= recipe.duration) {
            // A duration of 0 ends here even in a loop, as fmod by 0 gives no number. Otherwise
            // the overshoot counts for the next round: 2.05 of 2 goes on at 0.05.
            if (recipe.loop && !once && recipe.duration > 0) {
                time_ = std::fmod(time_, recipe.duration);
                Emit(burst >= 0 ? burst : recipe.burst);
            } else {
                emitting_ = false;
            }
        }
    }
    if (once && !Playing()) Owner().Destroy();
}

void ParticleEffect::Draw(Painter& painter, const Affine2& place, float alpha) {
    if (!sprite_) return;
    const EffectRecipe& recipe = Recipe();
    const float perUnit = ArtPerUnit();
    const Affine2 art = place * Affine2{{1 / perUnit, 0}, {0, 1 / perUnit}, {}};
    const Placement toLocal = trails ? transform().World().Inverse() : Placement{};
    const float longer = std::max(sprite_->size.x, sprite_->size.y);
    const Rect area = sprite_->Area();
    for (const Particle& particle : particles_) {
        const float share = particle.age / particle.life;
        Vec2 at = particle.from + particle.speed * particle.age;
        at.y += recipe.gravity * particle.age * particle.age / 2;
        // The origin is in the world, so it is brought into the object's present space. When an
        // unturned, unscaled object has moved 3 to the right it lies at -3, and the particle stays
        // where it was.
        if (trails) at += toLocal.Point(particle.origin).XY() * perUnit;
        // The size is that of the longer side: a 64 by 32 sprite at size 16 is scaled by 0.25, to
        // 16 by 8.
        const float size = particle.size * Lerp(1.0f, recipe.sizeEnd, share) / longer;
        const Vec2 axis = Direction(particle.angle + particle.spin * particle.age) * size;
        Color tint = Lerp(recipe.color, recipe.colorEnd, share);
        // They fade late: half-transparent ones look like dirt.
        tint.a = Lerp(recipe.color.a, recipe.colorEnd.a, share * share);
        tint = tint * particle.dye * color;
        painter.Draw(art * Affine2{axis, {-axis.y, axis.x}, at}, area, *sprite_,
                     {tint.WithAlpha(tint.a * alpha), 0, 0, recipe.additive});
    }
}

}  // namespace engine
