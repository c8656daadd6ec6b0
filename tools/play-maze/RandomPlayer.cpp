/*
 * Turns one throw of the dice per call into a tap, a drag, a purchase, a skill choice or a gift,
 * or into nothing. The throws all come from the one seeded dice_, so adding, dropping or
 * reordering one changes those that follow for the same seed. Orders go out without asking whether
 * they are allowed now; the checks here mostly keep him from picking out of an empty list or using
 * a hero who isn't there.
 */
#include "tools/play-maze/RandomPlayer.h"

#include "battle/maze/buildings/EmptyBuildC.h"
#include "battle/maze/orders/Orders.h"
#include "battle/maze/units/HeroUnitC.h"

namespace maze {

void RandomPlayer::Play() {
    if (battle_.isGameOver) return;
    // Some four orders a second, and now and then a gift, or he would soon be too poor for any.
    switch (dice_.Int(0, 40)) {
        // Int leaves out its upper bound: 0 to 39 can come up, so six calls in forty do something.
        case 0: Command(); break;
        case 1:
        case 2: Drag(); break;
        case 3: Build(); break;
        case 4: Learn(); break;
        case 5:
            battle_.ChangeMineralNum(dice_.Int(0, 60));
            battle_.ChangeGoldMNum(dice_.Int(0, 20));
            break;
        default: break;
    }
}

void RandomPlayer::Command() {
    auto& heroes = battle_.orders->heroes;
    if (heroes.empty()) return;
    HeroOptUIItem& slot = heroes[static_cast<size_t>(dice_.Int(0, static_cast<int>(heroes.size())))];
    const int deed = dice_.Int(0, 10);
    if (deed < 4)
        slot.ClickHero();
    else if (deed < 5)
        slot.ClickMoveFast();
    else if (!slot.optSoldierIds.empty())
        slot.ClickSoldier(dice_.Pick(slot.optSoldierIds));
}

// A finger may stay down for long, and be lifted anywhere, also beside the map.
void RandomPlayer::Drag() {
    std::vector<HeroUnitC*> heroes;
    for (HeroOptUIItem& slot : battle_.orders->heroes) {
        if (slot.heroUnitC) heroes.push_back(slot.heroUnitC.Get());
    }
    if (heroes.empty()) return;
    HeroUnitC& hero = *dice_.Pick(heroes);
    // The hero remembers the drag between calls: the first pick puts the finger down, and a later
    // pick of the same hero cancels it one time in five or else drops him near some area.
    if (!hero.isDragging) {
        hero.DragDown();
    } else if (dice_.Int(0, 5) == 0) {
        hero.DragUpCancel();
    } else {
        const AreaC& area =
            *battle_.areaCList[static_cast<size_t>(dice_.Int(0, static_cast<int>(battle_.areaCList.size())))];
        const float x = dice_.Float(-30, 30);
        hero.DragUp(area.position + Vec2{x, dice_.Float(-30, 30)});
    }
}

void RandomPlayer::Build() {
    BuildOffers& orders = battle_.orders->builds;
    orders.curTowerType = dice_.Int(1, 3);
    // When the dice say slot but none is free, he turns to a standing building instead.
    if (dice_.Int(0, 2) == 0 && !battle_.Slots().empty()) {
        EmptyBuildC& slot = *dice_.Pick(battle_.Slots());
        const auto offers = orders.For(slot);
        if (!offers.empty()) orders.Buy(slot, dice_.Pick(offers));
    } else if (!battle_.Builds().empty()) {
        BuildC& build = *dice_.Pick(battle_.Builds());
        const auto offers = orders.For(build);
        if (!offers.empty()) orders.Buy(build, dice_.Pick(offers));
    }
}

void RandomPlayer::Learn() {
    SkillOffers& skills = battle_.orders->skills;
    switch (dice_.Int(0, 8)) {
        case 0: skills.PutOff(); break;
        case 1: skills.EndSoldierTask(); break;
        case 2:
        case 3:
            if (const auto offers = skills.ForSoldiers(); !offers.empty())
                skills.ChooseForSoldiers(*dice_.Pick(offers));
            break;
        case 4:
            if (const auto techs = battle_.techEffects->List(dice_.Int(1, 4)); !techs.empty())
                battle_.techEffects->Research(dice_.Pick(techs).row->Tid);
            break;
        default:
            // Three throws in eight land here, and do nothing while no hero waits for a choice.
            if (FightHeroData* hero = skills.Waiting()) skills.ChooseForHero(*hero, *dice_.Pick(skills.ForHero(*hero)));
    }
}

}  // namespace maze
