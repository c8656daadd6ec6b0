// Where the grey ones come from. It sends out one after the other while the area may have more of them.
#pragma once

#include "battle/maze/buildings/BuildC.h"

namespace maze {

class MonsterFactoryBuildC : public BuildC {
public:
    using BuildC::BuildC;

    bool isCanSpawn = false;

    void AddFightData() override;
    void RemoveAllFightData() override;
    void OnUpdate(float seconds) override;

private:
    float spawnPassTime_ = 0;
};

}  // namespace maze
