// How pieces get about: the ground they can stand on, the ways over it, and how they make room for each other.
#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "engine/base/Math.h"
#include "engine/scene/Ref.h"

namespace maze {

using engine::Vec2;

class Walk;

// What a piece asks of its feet. Whoever has one sets its fields at any time; Walk moves it once a tick.
class Walker : public engine::Object {
public:
    ~Walker() override;

    // Off, it neither moves nor stands in anybody's way.
    bool enabled = true;
    float speed = 0;
    float stoppingDistance = 0;
    float radius = 0.2f;
    // 0 to 99; the lower number has the right of way.
    int avoidancePriority = 50;
    Vec2 destination;

    Vec2 position;  // as Walk moved it last
    Vec2 velocity;
    // It has come as near to its destination as the ground allows.
    bool Arrived() const;

private:
    friend class Walk;
    Walk* walk_ = nullptr;
    int agent_ = -1;
};

class Walk {
public:
    Walk();
    ~Walk();

    // All that can be walked on: areas and roads that overlap or touch are joined. Holes stay free, such as the foot of
    // a castle.
    void Build(const std::vector<engine::Rect>& ground, const std::vector<engine::Rect>& holes);

    // Puts it there, or on the nearest ground. Also for those that walk already: they begin anew.
    void Place(Walker& walker, Vec2 at);
    // Moves everybody.
    void Step(float seconds);

    // The nearest ground within this distance.
    std::optional<Vec2> Nearest(Vec2 at, float within) const;
    // Where somebody ends who walks there: the place itself, or the nearest one to it that can be reached. None when he
    // doesn't stand on the ground.
    std::optional<Vec2> ReachableEnd(Vec2 from, Vec2 to) const;

private:
    friend class Walker;
    void Remove(Walker& walker);

    struct Ways;
    std::unique_ptr<Ways> ways_;
    std::vector<Walker*> walkers_;
};

}  // namespace maze
