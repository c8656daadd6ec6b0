// One year's battle: from the buildings' yearly deeds, over both sides' walk into line, to the last enemy. All that
// belongs to a battle alone stands here and ends with it.
#pragma once

#include <vector>

#include "battle/cards/buildings/Castle.h"
#include "battle/cards/buildings/Stones.h"
#include "battle/cards/fight/Arrows.h"
#include "battle/common/Timers.h"
#include "engine/base/Random.h"

namespace cards {

class GameManager;

struct Fight {
    enum class Stage { Forming, Ready, Fighting, Over };

    explicit Fight(uint32_t seed) : dice(seed) {}

    Stage stage = Stage::Forming;
    float inStage = 0;  // seconds
    void Enter(Stage next) {
        stage = next;
        inStage = 0;
    }
    // Those who fell last are still seen for a moment before the board is cleared up.
    static constexpr float kBreath = 0.5f;
    bool Ended() const { return stage == Stage::Over && inStage >= kBreath; }
    float SinceOver() const { return stage == Stage::Over ? inStage : 0; }
    // How much of that moment is left, 1 to 0.
    float Lingers() const { return Ended() ? 0 : 1 - SinceOver() / kBreath; }
    // Once it is over.
    bool won = false;
    double seconds = 0;
    // Its own, so that a refreshed offer doesn't change how it ends.
    engine::Dice dice;
    battle::Timers timers;
    // Whose army came; 10 for the rainbow monsters.
    int people = 0;

    // How fast both sides walk into line.
    float formingSpeed = 1;
    // Seconds; then nobody waits any more.
    static constexpr double kLongest = 300;
    // Not even vines hold anybody any more.
    bool DragsOn() const { return seconds > kLongest; }
    // All enemies go for the castle: no unit is left, or the fight has dragged on.
    bool toTheCastle = false;

    std::vector<Arrow> arrows;
    std::vector<Stone> stones;

    float castleCooldown = 0;
    int impsLeft = 0;      // of a pagoda
    Ref<Unit> lastStruck;  // by a fortress
    std::vector<Grass> grass;
};

// The year's battle begins: buildings act, the army comes, everybody goes into line.
void BeginFight(GameManager& run);
void TickFight(GameManager& run, float seconds);

}  // namespace cards
