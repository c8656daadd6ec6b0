// The main building of all areas but the player's home. Once nothing else is left of the area and the fortress is
// broken, one of his pieces takes it by standing beside it for a while.
#pragma once

#include "battle/maze/buildings/BaseCityBuildC.h"

namespace maze {

class FortressCityBuildC : public BaseCityBuildC {
public:
    using BaseCityBuildC::BaseCityBuildC;

    void OnUpdate(float seconds) override;
    std::optional<Countdown> CountsDown() const override;
    bool isInOccpying = false;
    // Nothing of the area is left but piles, and it isn't the player's yet.
    bool StandsOpen() const;

private:
    void CheckAreaOccpy(float seconds);

    float occpyPassTime_ = 0;
    bool told_ = false;  // that it only has to be taken
};

}  // namespace maze
