// What a battle is about to be and how it stands: the screens fill it in, the battle goes on from there. There is one,
// and it outlives every change of scenes.
#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "battle/common/InOrder.h"
#include "client/player/Dialogs.h"
#include "client/player/PropType.h"
#include "config/rows/AllRows.h"
#include "server/messages/PlayerData.h"

// What a screen starts: it is handed on, and the battle itself asks for nothing of it.
enum class WanFaType { Normal = 0, HuanJin = 1, WuJing = 2, OnlyTroop = 7, OnlyBoss = 8, NoFarm = 10, Gold = 11,
                       Exp = 12, Equip = 13, PvpZhanGuo = 99 };

// A treasure box of the map.
enum class FightChallengeSate { NoCall, Call, BeKilled };

// One hero in this battle: his soldiers and copies, his level here, and what he has learnt before and in it.
struct FightHeroData {
    int heroId = 0;
    EModel::PlayerHeroData playerHeroData;

    // Mercenaries among his soldiers, and how many of each he can lead at once.
    battle::InOrder<int, int> mercenaries;

    // By the soldier's id.
    battle::InOrder<int, int> curAliveSoldierNumDict, curDeadSoldierNumDict;
    int curAliveSoldierNum() const;
    int curDeadSoldierNum() const;

    // Copies from the mirror tower, and those made by each of his own buffs, by the buff's id.
    int copyMirrorMaxHeroNum = 1, curCopyMirrorHeroNum = 0;
    float curCopyMirrorHeroFuhuoCd = 0;
    battle::InOrder<int, int> copyMaxHeroNumDict, curCopyHeroNumDict;
    battle::InOrder<int, float> curCopyHeroFuhuoCdDict;

    int callIndex = 0;  // 1 for the hero who was called first
    // 0 until he stands on the map for the first time.
    int curHeroLv = 0;
    int curTotalExp = 0, curLvNeedExp = 0, curLvHadExp = 0;

    // Ids of skills: his talent, and what he brings with him from outside.
    int talentSkillId = 0;
    std::vector<int> outSideSkills;
    // Learnt in this battle: the levels of each group, and of each group the best skill. Then what is on offer: groups
    // and the level that he would learn. The same again for what his soldiers learn.
    battle::InOrder<int, std::vector<int>> mySkillDict, mySoldierSkillDict;
    std::vector<int> inSideSkills, inSideSoldierSkills;
    battle::InOrder<int, int> curShowCanLearnList, curShowSoldierCanLearnList;
};

class TempDataSave {
public:
    // The one that screens and battles share.
    static TempDataSave& Instance();

    // ---- What is played

    int migongId = 11;
    RQFramework::FightType fightType = RQFramework::FightType::Dungeons;
    std::vector<FightHeroData> tmpFightHeroList;
    int dungeonsType = 0;  // 0 the main line, 1 the hard one
    WanFaType wanfa = WanFaType::Normal;
    int pveNandu = 0;

    // ---- How the maze battle stands

    int startMineralNum = 0, startGoldMNum = 0;
    // What technologies of the battle give to all: parts of one.
    float resAddPer1 = 0, resAddPer2 = 0, resCapacityPer1 = 0, resCapacityPer2 = 0;
    float resFuHuoSpeed1 = 0, resFuHuoSpeed2 = 0, heroGetExpAddPer = 0;
    int killEnemyGetMineralPer = 0, killEnemyGetMineralNum = 0;
    float buildMinusDamageHurt = 0;
    int curActivateHeroNum = 0;
    int mainCityLv = 1;
    std::vector<FightChallengeSate> challengeCallList;
    int selectHeroHeadHeroId = 0;
    int callNormalSoldierNum = 0;
    int lastSoldierTaskId = 0, curSoldierTaskId = 1001;
    std::string curSoldierTaskDesc, curSoldierTaskShortDesc;
    // The level of each technology, by its Tid: of fighting, of resources, of others.
    battle::InOrder<int, int> fightTechData, resTechData, techTechData;

    // Rewards that fly to their counters once the hub is there again.
    std::optional<RQFramework::GetAwardAnim> fightGetGoldAwardAnim, fightGetGemAwardAnim;

    // ---- How the card battle stands

    int kingType = 0;
    std::vector<int> CurCards, AllCards;
    std::vector<EModel::PlayerHeroData> CardLeveData;
    int TempLeveLv = 0, NextLeveLv = 0, SumExp = 0, NumberOfRounds = 0;
    const config::Migong* MigongDb = nullptr;
    bool HasShownExpansionTips = false, IsFirstSell = false, IsZhuChengTips = false, IsMoveCardTips = false;
    std::vector<int> decree;
    bool IsPrivilegeClick = false;

    // ----

    // Everything that belongs to one battle starts anew; who fights, and what he has learnt outside, stays.
    void ClearData();
    // None for a hero who doesn't take part.
    FightHeroData* GetHeroData(int heroId);
    void UpdateFightHeroDataByAddExp(int heroId, int addExp);

    // From the skills that a piece has now, groups and their levels.
    using SkillLevels = battle::InOrder<int, std::vector<int>>;
    void UpdateHeroFightDataSkills(int heroId, const SkillLevels& skills);
    void UpdateHeroFightDataSoldierSkills(int heroId, const SkillLevels& skills);
    void UpdateHeroFightDataOneSkill(int heroId, const config::Skills& skill);
    void UpdateHeroFightDataSoldierOneSkill(int heroId, const config::Skills& skill);
    void ClearFightHeroDataShowSkillList(int heroId);
    void ClearFightHeroDataSoldierShowSkillList(int heroId);

    // Brings the texts of the soldiers' task up to date. True when it is done, and a skill can be chosen for them.
    bool CheckCurSoldierTask();

    // Reports how the stage MigongDb ended, for its reward. `restart` is called once the server has answered.
    void UpdateDungeonsServer(int starNum, std::function<void()> restart = {});

private:
    // Into the stars of its line. True for the first three on this stage.
    bool NoteStars(EModel::PlayerOneEventDataServer& stars, int starNum) const;
};
