// Which skills a hero can choose from when he has risen a level, and the player's soldiers when they have done a task.
#pragma once

#include <vector>

#include "battle/maze/FieldThing.h"
#include "battle/maze/field/MazeState.h"

namespace maze {

class SkillOffers {
public:
    explicit SkillOffers(MiGongManager& battle) : battle_(battle) {}

    // So many skills one hero can hold, and the soldiers.
    static constexpr int heroPlaces = 4, soldierPlaces = 5;

    // Up to three skills, each the row of the level that would be learnt; the same ones until one is chosen. None when
    // there is nothing left to learn.
    std::vector<const config::Skills*> ForHero(FightHeroData& hero);
    std::vector<const config::Skills*> ForSoldiers();

    // Others in their place, for the hero or, without one, for the soldiers.
    std::vector<const config::Skills*> Refresh(FightHeroData* hero);

    // The hero whose turn it is to choose; none when nobody waits. Who has nothing to learn has no turn.
    FightHeroData* Waiting();
    void Queue(int heroId);
    // Nobody is asked until somebody rises again, or the player asks for it.
    void PutOff() { waiting_.clear(); }

    void ChooseForHero(FightHeroData& hero, const config::Skills& skill);
    // A skill out of a treasure box. Who knows it learns the next level of it.
    void LearnFromBox(FightHeroData& opener, int group);

    bool soldiersMayChoose = false;
    void CheckSoldierTask();
    // His heroes can lead as many soldiers as the task asks for, or could with better barracks.
    bool HasRoomForSoldierTask() const;
    void ChooseForSoldiers(const config::Skills& skill);
    // On to the next task, with or without a choice.
    void EndSoldierTask();

private:
    void Teach(FightHeroData& hero, const config::Skills& skill);

    MiGongManager& battle_;
    std::vector<int> waiting_;
};

}  // namespace maze
