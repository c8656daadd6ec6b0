/*
 * Plays a maze battle through the orders a person could give, within the means he is allowed. At
 * most every 0.7 seconds it makes one round: choose skills, call heroes and soldiers, build, then
 * lead the heroes. The early steps spend the ore that later ones check, so their order sets what
 * comes first. The goal is kept from round to round until its area is taken.
 */
#include "tools/play-maze/FairPlayer.h"

#include <algorithm>
#include <iterator>
#include <limits>

#include "battle/maze/buildings/BaseCityBuildC.h"
#include "battle/maze/buildings/EmptyBuildC.h"
#include "battle/maze/orders/Orders.h"
#include "battle/maze/units/HeroUnitC.h"

namespace maze {

void FairPlayer::Play() {
    // Nobody taps faster than that.
    if (battle_.isGameOver || battle_.Seconds() < next_) return;
    // Counted in the battle's own seconds, so he is no quicker or slower when the battle is
    // simulated faster than real time.
    next_ = battle_.Seconds() + 0.7;
    Choose();
    CallHelp();
    Build();
    Lead();
}

// Takes the first offer each time, without weighing them. The loops go on until nobody waits, so
// several choices can fall into one round.
void FairPlayer::Choose() {
    if (!means_.choices) return;
    SkillOffers& skills = battle_.orders->skills;
    while (FightHeroData* hero = skills.Waiting()) skills.ChooseForHero(*hero, *skills.ForHero(*hero).front());
    while (skills.soldiersMayChoose) {
        const auto offers = skills.ForSoldiers();
        if (offers.empty())
            skills.EndSoldierTask();
        else
            skills.ChooseForSoldiers(*offers.front());
    }
}

void FairPlayer::CallHelp() {
    for (HeroOptUIItem& slot : battle_.orders->heroes) {
        // An onlyHero of 0 allows all heroes.
        if (means_.onlyHero && slot.fightHeroData.heroId != means_.onlyHero) continue;
        const Cost hero = slot.HeroCost();
        const bool canPay = battle_.data.ore >= hero.mineral && battle_.data.gold >= hero.gold;
        if (slot.heroBattleState == HeroBattleState::WaitActivate && canPay) slot.ClickHero();
        // Who has plenty doesn't wait until a fallen hero rises by himself.
        constexpr int plenty = 250;
        // Ore must cover the price and 250 more: a revival for 100 waits until there are 350.
        if (slot.heroBattleState == HeroBattleState::Revive && battle_.data.ore >= slot.HeroFuHuoCost() + plenty)
            slot.ClickHero();
        // The state is read again here, after the clicks above. Soldiers are bought just for a
        // hero whose state is Normal.
        if (slot.heroBattleState != HeroBattleState::Normal || !means_.soldiers) continue;
        for (const int soldier : slot.optSoldierIds) {
            const Cost cost = slot.SoldierCost(soldier);
            // Fallen soldiers still fill their places: with room for 8, 5 alive and 3 dead leave
            // none to buy. Both this and the ore are read anew for each kind, as the click before
            // may have changed them.
            const int standing = slot.fightHeroData.curAliveSoldierNum() + slot.fightHeroData.curDeadSoldierNum();
            if (standing < slot.curHeroSoldierNumMax && battle_.data.ore >= cost.mineral &&
                battle_.data.gold >= cost.gold)
                slot.ClickSoldier(soldier);
        }
    }
}

// Soldiers first; what is left over goes into workers and towers.
void FairPlayer::Build() {
    constexpr int forSoldiers = 120;
    BaseCityBuildC* city = battle_.BaseArea->mainBuildC;
    // Up to three farms are bought before any other building, and even when other buildings aren't
    // among his means. They need just 40 ore to spare.
    if (city && city->curFarmNum < 3) {
        const auto works = battle_.orders->builds.For(*city);
        if (!works.empty() && battle_.data.ore >= works.front().cost + 40)
            battle_.orders->builds.Buy(*city, works.front());
    }
    if (!means_.buildings) return;
    for (EmptyBuildC* slot : battle_.Slots()) {
        if (slot->Gone() || !slot->Empty()) continue;
        // An arrow tower for each area, then some of everything.
        BuildOffers& builds = battle_.orders->builds;
        std::vector<BuildOffer> open;
        for (const int page : {1, 2}) {
            // The page has to be set before asking for the offers. Both pages go into one list,
            // without the locked ones.
            builds.curTowerType = page;
            std::ranges::copy_if(builds.For(*slot), std::back_inserter(open), &std::string::empty,
                                 &BuildOffer::lockedTip);
        }
        // Counts buildings of this type in the whole battle, not just in this area.
        const auto standing = [this](const BuildOffer& offer) {
            return std::ranges::count(battle_.Builds(), offer.type, &BuildC::Type);
        };
        const bool guarded = std::ranges::any_of(slot->ownedAreaC.builds,
                                                 [](const BuildC* one) { return one->Type == BuildType::JianTower; });
        const auto tower = std::ranges::find(open, BuildType::JianTower, &BuildOffer::type);
        // The arrow tower comes first where the area has none and it is on offer. Otherwise it is
        // the type that stands least often, the earlier offer winning a tie. An empty list gives
        // its end, which is checked before buying.
        const auto fewest = !guarded && tower != open.end() ? tower : std::ranges::min_element(open, {}, standing);
        // 120 ore must remain for soldiers, so a building for 80 waits until there are 200.
        if (fewest != open.end() && battle_.data.ore >= fewest->cost + forSoldiers) builds.Buy(*slot, *fewest);
        // Only the first free slot is looked at in a round, whether or not he could pay. So he
        // saves up for it instead of trying the next.
        return;
    }
}

// The way there counts, and whether they would be a match for him.
AreaC* FairPlayer::Goal() const {
    Vec2 from = battle_.BaseArea->position;
    for (const HeroOptUIItem& slot : battle_.orders->heroes) {
        // The last hero on the field sets the starting point. With none there, the way is measured
        // from home.
        if (slot.heroUnitC) from = slot.heroUnitC->position;
    }
    // At least 1, because the enemies' power is divided by it.
    const float own = std::max(static_cast<float>(AreaC::PlayerPower(battle_)), 1.0f);
    AreaC* best = nullptr;
    float least = std::numeric_limits<float>::max();
    for (const auto& area : battle_.areaCList) {
        if (area->team == BattleTeam::BlueTeam || !area->IsUnlock) continue;
        constexpr float worth = 100;  // of a match for him, in steps
        // Enemies of half his power at a distance of 30 cost 50 + 30 = 80, and beat equal ones at
        // a distance of 10, which cost 110.
        const float cost = worth * static_cast<float>(area->EnemyPower()) / own + (area->position - from).Length();
        if (cost < least) {
            least = cost;
            best = area.get();
        }
    }
    return best;
}

// He goes with all of them, once they are strong enough, and stays until the area is his.
void FairPlayer::Lead() {
    // A new goal is sought only when there is none or it has been taken. Weighing them anew each
    // round could send him back and forth.
    if (!goal_ || goal_->team == BattleTeam::BlueTeam) goal_ = Goal();
    if (!goal_) return;
    // Where he is raided he goes up to the raiders: they may be busy with a building in the far corner.
    const std::vector<AreaC*>& raided = battle_.orders->beAttackList;
    const bool threatened = !raided.empty(), atTheGate = battle_.BaseArea->IsBeAttack();
    Vec2 to = goal_->position;
    // One who hides in a corner keeps the whole area.
    constexpr float ofTheArea = 18, there = 6;
    const HeroUnitC* first = battle_.orders->heroes.empty() ? nullptr : battle_.orders->heroes.front().heroUnitC.Get();
    // Only when the first hero is within 6 of the goal does he look for those left in the area.
    // The last living enemy found within 18 becomes the target.
    if (first && (first->position - goal_->position).Length() < there) {
        for (const UnitC* enemy : battle_.Units()) {
            if (enemy->team != BattleTeam::BlueTeam && !enemy->Dead() &&
                (enemy->position - goal_->position).Length() < ofTheArea)
                to = enemy->position;
        }
    }
    // A raid outweighs the goal. The first raided area is where they go, or to the last living
    // enemy on its building's list.
    if (threatened) {
        to = raided.front()->position;
        for (const Ref<UnitC>& enemy : raided.front()->mainBuildC->EnemyList) {
            if (enemy && !enemy->Dead()) to = enemy->position;
        }
    }
    // Nobody leaves home alone while another is about to come.
    const bool somebodyRises = std::ranges::any_of(battle_.orders->heroes, [this](const HeroOptUIItem& slot) {
        // When he may use one hero only, the others' rising doesn't hold him back.
        return slot.heroBattleState == HeroBattleState::Revive &&
               (!means_.onlyHero || slot.fightHeroData.heroId == means_.onlyHero);
    });
    const bool somebodyFights = std::ranges::any_of(battle_.orders->heroes, [](const HeroOptUIItem& slot) {
        return slot.heroUnitC && slot.heroUnitC->AttackTarget;
    });
    constexpr float atHome = 20;
    for (HeroOptUIItem& slot : battle_.orders->heroes) {
        if (!slot.heroUnitC || slot.heroBattleState != HeroBattleState::Normal || slot.heroUnitC->isDragPro) continue;
        HeroUnitC& hero = *slot.heroUnitC;
        // Heroes within 20 of home wait for the one who rises, unless home itself is attacked.
        // Those farther out go on.
        if (somebodyRises && !atTheGate && (hero.position - battle_.BaseArea->position).Length() < atHome) continue;
        const bool busy = hero.AttackTarget || hero.AttackBuild();
        const int soldiers = slot.fightHeroData.curAliveSoldierNum();
        // With fewer than half his soldiers a hero doesn't set out for a place more than 20 away:
        // with room for 8, he stays with 3 and goes with 4. A raid or a fight of any hero lifts
        // this.
        if (!threatened && !somebodyFights && means_.soldiers && !slot.optSoldierIds.empty() &&
            soldiers * 2 < slot.curHeroSoldierNumMax && (hero.position - to).Length() > 20)
            continue;
        // A new order would pull a fighting hero away from his enemy, and one who is within 3 has
        // as good as arrived.
        if (busy || (hero.position - to).Length() < 3) continue;
        // An order is a drag, as with a finger: it must be taken up before it is let go at the
        // place, here 2.5 off the target.
        hero.DragDown();
        hero.DragUp(to + Vec2{0, -2.5f});
    }
}

}  // namespace maze
