// A hero on the map. He goes where the player drags him, leads soldiers, learns as he fights, and can be called back to
// the castle. His copies follow him and know only what they are.
#pragma once

#include "battle/maze/units/UnitC.h"
#include "battle/start/TempDataSave.h"

namespace maze {

class SoldierUnitC;

class HeroUnitC : public UnitC {
public:
    HeroUnitC(MiGongManager& battle, int heroId);

    bool isDragging = false;   // the player holds him
    bool isDragPro = false;    // he carries out an order and minds nobody
    bool isInGather = true;    // on his first walk
    bool isInMoveFast = false;
    float MoveFastPassTime = 0, MoveFastNeedTime = 3;

    // Of a copy: whose, by which buff, and how much of him it is.
    Ref<HeroUnitC> ownHeroUnit;
    int buffDbID = 0;
    float copyPercent = 1;

    FightHeroData* fightHeroData = nullptr;
    const config::Career* careerDb = nullptr;

    // ---- The player's orders

    // Held, moved over the map, and let go there or not.
    void DragDown();
    void DragUp(Vec2 at);
    void DragUpCancel();
    void MoveFastToBase();

    // ---- Levels

    // Once for each level gained; the experience was added before.
    void ShowUpdateLv();

    // Where a soldier stands who was called in this place, 0 to 19.
    Vec2 FollowPoint(int callIndex) const;
    std::vector<SoldierUnitC*> GetOwnedSoldierList() const;
    // Alive, made by buffs of this kind, or by any with 0.
    std::vector<HeroUnitC*> GetOwnedCopyHeroList(int buffType) const;

    void SetInit() override;
    void OnUpdate(float seconds) override;
    void PropUpByTime(float percent) override;
    void OnDie(const StatusC::Hit& hit) override;

protected:
    bool SetInitProp() override;
    bool SpecialAI(float seconds) override;
    void OnIdleState(float seconds) override;

private:
    void HeroUpdateRefreshProp();
    void AddTechProp();
    void AddHpPerS(float seconds);
    bool CopyAI();

    float curUpHpTime_ = 0;
};

}  // namespace maze
