// One area of the map: its land and what grows there, the bridges to its neighbours, whose it is, and the clouds over
// it as long as nobody has been there.
#pragma once

#include <vector>

#include "battle/maze/field/AreaC.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/scene/SceneObject.h"

class AreaView : public engine::Component {
public:
    static AreaView& Create(maze::AreaC& area, engine::SceneObject& parent);

    // In a corner, where it hides nothing.
    engine::SceneObject& SignPlace() const { return *sign_; }

    void Update() override;

private:
    void Build();
    void LaySquares(engine::SceneObject& land);
    void Grow(engine::SceneObject& land);
    void FloatInFront(engine::SceneObject& land);
    void Cover(engine::SceneObject& clouds);
    void BuildRoads();
    // Trees fall down where somebody too big for them walks.
    void Fell(float seconds);

    // The clouds float a little, and part when somebody comes.
    void Drift();

    struct Cloud {
        engine::Ref<engine::SpriteRenderer> picture;
        engine::Vec2 at;
    };
    struct Tree {
        engine::Transform* foot;
        engine::Vec2 at;
        float fallen = 0;  // degrees
    };

    maze::AreaC* area_ = nullptr;
    engine::Ref<engine::SceneObject> land_, fog_, clouds_, sign_;
    engine::Ref<engine::SpriteRenderer> rim_;
    std::vector<Cloud> veil_;
    float cleared_ = 0;
    std::vector<Tree> trees_;
};
