// What a piece has learnt: active skills that it casts by itself when they are ready and somebody is in reach, passive
// ones that are always in force, and some that do something every second.
#pragma once

#include <array>
#include <string>

#include "battle/maze/FieldThing.h"
#include "battle/maze/field/MazeState.h"

namespace maze {

class UnitC;

class KnownSkills {
public:
    explicit KnownSkills(UnitC& unit) : unit_(unit) {}

    static constexpr size_t kSlots = 10;
    // Active skills, in the order they were learnt; the row of the level he has, none in an empty place.
    std::array<const config::Skills*, kSlots> skill{};
    std::array<float, kSlots> skillCdList{};  // seconds until it is ready
    // All he has: groups and their levels.
    Lessons::Levels mySkillDict;

    // "801|0|80401": ids of skills; 0 and unknown ones are skipped.
    void InitCreatureSkill(const std::string& skills);
    void AddOrUpdatePlayerSkill(int group, int level);
    // A passive skill that he has from a building, in place of the level he had before; and no longer.
    void Lend(const config::Skills& row);
    void TakeBack(const config::Skills& row);
    bool HasPassive(int group) const { return beidongSkillDict_.Has(group); }
    void OnUpdate(float seconds);

    // What was chosen for the cast that his animation leads up to.
    int magicIndex = -1;
    Vec2 magicPos;
    Ref<UnitC> magicTarget;
    // The cast itself, after so many seconds.
    void DoMagic(float delay);

private:
    // Puts the group's best row among its kind.
    void Use(int group);
    void HandOver();
    bool ChooseCast();
    bool Aim(const config::Skills& cast, float farther = 0);
    // As his hand comes down: whoever it was for may have fallen, and then it is for the next one. False when nobody is
    // in range any more, or he may not cast.
    bool AimAnew(const config::Skills& cast);
    void CastWhenReady();
    float Cooldown(const config::Skills& skill) const;
    void MagicSkill(const config::Skills& skill);
    void Continue();
    void Glow(const std::string& art);

    UnitC& unit_;
    InOrder<int, const config::Skills*> beidongSkillDict_, chixuSkillDict_;
    InOrder<int, float> beidongSkillCdList_;
    InOrder<std::string, Ref<FieldObject>> guangVfxDict_;
    float timeIndex_ = 0, pause_ = 0;
};

}  // namespace maze
