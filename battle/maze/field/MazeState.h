// How a maze battle stands for the player's side: what he can spend, what he has researched, and what his heroes have
// become in it. It belongs to the battle and ends with it.
#pragma once

#include <array>
#include <string>
#include <vector>

#include "battle/maze/MazeSetup.h"
#include "config/rows/Heroes.h"

namespace maze {

using ::battle::InOrder;

// In ore and gold.
struct Cost {
    int mineral = 0, gold = 0;
};

// A treasure box of the map.
enum class FightChallengeSate { NoCall, Call, BeKilled };

// Skills that a hero, or his soldiers, have learnt in this battle, and what is on offer next.
struct Lessons {
    using Levels = InOrder<int, std::vector<int>>;
    Levels levels;             // of each group
    std::vector<int> skills;   // of each group the best one
    InOrder<int, int> offers;  // groups, and the level that would be learnt

    void Add(const config::Skills& skill);
    // Now it is what the hero knows; what he didn't learn in battle is his own business.
    void TakeOver(const Levels& known);
};

// One hero in this battle: his soldiers and copies, his level here, and what he has learnt in it.
struct FightHeroData : HeroSetup {
    explicit FightHeroData(const HeroSetup& setup);

    // By the soldier's id.
    InOrder<int, int> curAliveSoldierNumDict, curDeadSoldierNumDict;
    int curAliveSoldierNum() const;
    int curDeadSoldierNum() const;

    // Copies from the mirror tower, and those made by each of his own buffs, by the buff's id.
    int copyMirrorMaxHeroNum = 1, curCopyMirrorHeroNum = 0;
    float curCopyMirrorHeroFuhuoCd = 0;
    InOrder<int, int> copyMaxHeroNumDict, curCopyHeroNumDict;
    InOrder<int, float> curCopyHeroFuhuoCdDict;

    int callIndex = 0;  // 1 for the hero who was called first
    // 0 until he stands on the map for the first time.
    int curHeroLv = 0;
    int curTotalExp = 0, curLvNeedExp = 0, curLvHadExp = 0;

    Lessons lessons, soldierLessons;
};

class MazeState {
public:
    explicit MazeState(const std::vector<HeroSetup>& heroes) : heroes(heroes.begin(), heroes.end()) {}

    std::vector<FightHeroData> heroes;
    int ore = 0, gold = 0;
    // What he has too little of for this price: "还差12矿石、3金币"; empty when he can pay.
    std::string Lacks(Cost price) const;
    // What technologies of the battle give to all: parts of one.
    float resAddPer1 = 0, resAddPer2 = 0, resCapacityPer1 = 0, resCapacityPer2 = 0;
    float resFuHuoSpeed1 = 0, resFuHuoSpeed2 = 0, heroGetExpAddPer = 0;
    int killEnemyGetMineralPer = 0, killEnemyGetMineralNum = 0;
    float buildMinusDamageHurt = 0;
    int curActivateHeroNum = 0;
    int mainCityLv = 1;
    bool hadTowerAtHome = false;  // an arrow tower, which may have fallen since
    std::vector<FightChallengeSate> challengeCallList;
    int selectHeroHeadHeroId = 0;
    int callNormalSoldierNum = 0;
    int lastSoldierTaskId = 0;  // the last one that taught them something
    int curSoldierTaskId = 1001;
    std::string curSoldierTaskDesc, curSoldierTaskShortDesc;
    // The level of each technology, by its Tid: of fighting, of resources, of others.
    std::array<InOrder<int, int>, 3> technologies;

    // None for a hero who doesn't take part.
    FightHeroData* GetHeroData(int heroId);
    void UpdateFightHeroDataByAddExp(int heroId, int addExp);

    // Brings the texts of the soldiers' task up to date. True when it is done, and a skill can be chosen for them.
    bool CheckCurSoldierTask();
};

}  // namespace maze
