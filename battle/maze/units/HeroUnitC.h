// A hero on the map. He goes where the player drags him, leads soldiers, learns as he fights, and can be called back to
// the castle. His copies follow him and know only what they are.
#pragma once

#include "battle/maze/field/MazeState.h"
#include "battle/maze/units/UnitC.h"

namespace maze {

class SoldierUnitC;

class HeroUnitC : public UnitC {
public:
    HeroUnitC(MiGongManager& battle, int heroId);

    bool isDragging = false;  // the player holds him
    bool isDragPro = false;   // he carries out an order and minds nobody
    bool isInGather = true;   // on his first walk
    bool isInMoveFast = false;
    float MoveFastPassTime = 0, MoveFastNeedTime = 3;

    // Of a copy: whose, by which buff, and how much of him it is.
    Ref<HeroUnitC> ownHeroUnit;
    int buffDbID = 0;
    float copyPercent = 1;

    FightHeroData* fightHeroData = nullptr;
    const config::Career* careerDb = nullptr;

    // ---- The player's orders

    // Held he minds nobody. Then he goes to where he is let go, or stays where he is.
    void DragDown();
    void DragUp(Vec2 at);
    void DragUpCancel();
    // He wasn't meant: whatever he was told before, he goes on with it.
    void LetGo();
    // His picture was tapped: he is chosen, or no longer, and goes where the ground is tapped.
    void OnClickHeroHeadDown();
    void OnClickUp(Vec2 at);
    // Called home: he stands still for a while first, and whatever moves him breaks it off.
    void BeginMoveFast();
    void MoveFastToBase();

    // ---- Levels

    // Once for each level gained; the experience was added before.
    void ShowUpdateLv();

    // ---- Who follows him

    // Nobody of his goes farther from him than this. Copies and called followers stand anywhere beside him.
    static float FollowRange();
    static constexpr float kBeside = 2.12f;
    // Where a soldier stands who was called in this place, 0 to 19; his own for all others.
    Vec2 FollowPoint(int callIndex) const;
    std::vector<SoldierUnitC*> GetOwnedSoldierList() const;
    // Alive, made by buffs of this kind, or by any with 0.
    std::vector<HeroUnitC*> GetOwnedCopyHeroList(int buffType) const;

    void PropUpByTime(float percent) override;
    void OnDie(const StatusC::Hit& hit) override;

protected:
    void SetInitProp() override;
    bool SpecialAI(float seconds) override;
    void OnIdleState(float seconds) override;
    void OnLeave() override;

private:
    void SetBaseData();
    void EquipAddPower();
    void AddTechProp();
    void AddLevelProp();
    // They have their part of what he is by now: no land of their own makes them grow.
    void KeepCopiesAlike();
    void InitSkills();
    void StopCounting();
    void Unchoose();
    void OnCopyDie();
    void FollowOwnHero();
    void Speak(size_t voice);

    Ref<FieldObject> moveFastEff_;
    bool hadOrder_ = false;  // when he was taken by the hand
    int grownTo_ = 1;        // the level that his stats have
    // He speaks when he is taken by the hand and on the way, but never much.
    float silentFor_ = 13, underwayFor_ = 0;
};

}  // namespace maze
