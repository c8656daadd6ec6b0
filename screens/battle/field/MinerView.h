// A worker on his way between the castle and a tree or a vein of gold.
#pragma once

#include "battle/maze/field/MineralNPCC.h"
#include "engine/anim/Puppet.h"
#include "engine/render/SpriteRenderer.h"
#include "screens/battle/common/Glide.h"

class MinerView : public engine::Component {
public:
    static void Create(maze::MineralNPCC& miner, engine::SceneObject& parent);

    void Update() override;

private:
    void ShowSkeleton();

    engine::Ref<maze::MineralNPCC> miner_;
    engine::Ref<engine::Puppet> puppet_;
    engine::Ref<engine::SpriteRenderer> load_;
    field::Glide glide_;
    std::string clip_;
    int skeleton_ = -1;
};
