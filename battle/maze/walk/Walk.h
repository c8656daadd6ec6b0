// How pieces get about: the ground they can stand on, the ways over it, and how they make room for each other.
#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "engine/base/Math.h"

namespace maze {

using engine::Vec2;

class Walk;

// The feet of a piece. Whoever has them sets what he wants at any time; Walk moves them once a tick.
class Walker {
public:
    Walker() = default;
    Walker(const Walker&) = delete;
    ~Walker();

    // Off, they neither move nor stand in anybody's way.
    bool enabled = true;
    float speed = 0;
    // So near to the destination they stop.
    float stoppingDistance = 0;
    float radius = 0.2f;
    // 0 to 99. Who has less than 2 goes straight and pushes others aside; all others walk around each other.
    int avoidancePriority = 50;
    // As if nobody else were there: he neither walks around others nor waits for them.
    bool alone = false;
    // He goes around hostile ground, where the way is not three times as long.
    bool careful = false;
    // Nobody shoves him from where he stands.
    bool heavy = false;
    Vec2 destination;

    // Where they are, and how fast they go where.
    Vec2 Position() const { return position_; }
    Vec2 Velocity() const { return velocity_; }

private:
    friend class Walk;
    Walk* walk_ = nullptr;
    int agent_ = -1;
    Vec2 position_, velocity_;
    Vec2 asked_;  // the way that was last asked for
    bool walking_ = false;
};

class Walk {
public:
    Walk();
    ~Walk();

    // All that can be walked on: areas and roads that overlap or touch are joined. Holes stay free, such as the foot of
    // a castle. Everybody has to be placed anew.
    void Build(const std::vector<engine::Rect>& ground, const std::vector<engine::Rect>& holes);

    // Ground that careful ones go around, from their next way on.
    void SetHostile(const engine::Rect& land, bool hostile);

    // Puts him there, or on the nearest ground.
    void Place(Walker& walker, Vec2 at);
    // Moves everybody.
    void Step(float seconds);

    // The nearest ground within this distance.
    std::optional<Vec2> Nearest(Vec2 at, float within) const;
    // Where somebody ends who walks there: the place itself, or the nearest to it that can be reached. None when he
    // doesn't stand on the ground.
    std::optional<Vec2> ReachableEnd(Vec2 from, Vec2 to) const;

private:
    friend class Walker;
    struct Ways;
    void Remove(Walker& walker);
    void Ask(Walker& walker);

    std::unique_ptr<Ways> ways_;
    std::vector<Walker*> walkers_;
};

}  // namespace maze
