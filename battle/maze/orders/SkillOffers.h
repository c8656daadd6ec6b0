// Which skills a hero can choose from when he has risen a level, and the player's soldiers when they have done a task.
#pragma once

#include <utility>
#include <vector>

#include "battle/maze/FieldThing.h"
#include "battle/start/TempDataSave.h"

namespace maze {

class SkillOffers {
public:
    explicit SkillOffers(MiGongManager& battle) : battle_(battle) {}

    // Up to three skills, the row of the level that would be learnt; the same ones until one is chosen. None when there
    // is nothing left to learn.
    std::vector<const config::Skills*> ForHero(FightHeroData& hero);
    std::vector<const config::Skills*> ForSoldiers();

    // Heroes who may choose, the first one now. Heroes with nothing to learn drop out.
    const std::vector<int>& Waiting();
    void Queue(int heroId);

    void ChooseForHero(FightHeroData& hero, const config::Skills& skill);
    // Then the next task begins.
    void ChooseForSoldiers(const config::Skills& skill);
    void SkipSoldiers();
    bool soldiersMayChoose = false;

private:
    MiGongManager& battle_;
    std::vector<int> waiting_;
};

}  // namespace maze
