/*
 * Runs a treasure box from closed lid to paid reward, as a chain of stages that OnUpdate moves
 * forward. A hero of the area's team has to stay near until the opening time is full; then the
 * contents scatter, lie still for a moment and fly to him. Two lists keep show and reward apart:
 * drops is what moves through the air and shrinks on arrival, while awards_ stays whole until it
 * is credited at the end. The hero is held by a reference that may become empty, so his last place
 * is remembered separately.
 */
#include "battle/maze/field/TreasureBox.h"

#include <cmath>

#include "battle/maze/buildings/BaseCityBuildC.h"
#include "battle/maze/field/MiGongManager.h"
#include "battle/maze/orders/Orders.h"
#include "battle/maze/units/HeroUnitC.h"
#include "engine/anim/PuppetModel.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"

using RQFramework::ConfigManager;

namespace maze {

namespace {

constexpr float kScatter = 0.7f, kRest = 0.7f, kFlyBack = 0.2f, kLid = 0.8f;

// Whole seconds of flight may be none at all when the hero stands on the box.
constexpr float kSlowest = 4, kLongestFlight = 2;

// How high a thing is thrown while it falls back to the ground.
Vec2 Thrown(Vec2 from, Vec2 to, float share) {
    // The width grows evenly while the height lags behind: at share 0.5 the sine term takes away
    // 0.5, so the thing is half way across but back at its starting height. At 0 and 1 the term
    // vanishes, so both ends are met.
    const float way = share + 0.5f * std::sin(-engine::kPi * share);
    return {engine::Lerp(from.x, to.x, share), from.y + (to.y - from.y) * way};
}

}  // namespace

TreasureBox::TreasureBox(MiGongManager& battle, AreaC& area, Vec2 at, int index)
    : FieldThing(battle),
      ownedAreaC(area),
      ChallengeIndex(index),
      OpenNeedTime(ConfigManager::Instance().FightBaseDic->Open) {
    position = at;
    // An area without a main building gives false here, whatever the member's default says.
    facesRight = area.mainBuildC && area.mainBuildC->position.x > at.x;
}

// Every change of stage has to pass through here, because the time limits in OnUpdate count from
// the start of the stage.
void TreasureBox::Go(Stage stage) {
    stage_ = stage;
    passed_ = 0;
}

// Occupy is in hundredths, so 150 means a reach of 1.5. The first living hero of the area's team
// that the grid yields is taken. The RealHero test must come before the cast, which is unchecked.
HeroUnitC* TreasureBox::Opener() const {
    const float reach = static_cast<float>(ConfigManager::Instance().FightBaseDic->Occupy) / 100;
    for (UnitC* unit : battle.grid.Near(position, reach)) {
        if (unit->RealHero() && !unit->Dead() && unit->team == ownedAreaC.team) return static_cast<HeroUnitC*>(unit);
    }
    return nullptr;
}

void TreasureBox::OnUpdate(float seconds) {
    passed_ += seconds;
    // Refreshed while the hero exists, so that the drops still have a goal if he is gone before
    // they arrive.
    if (hero_) heroPlace_ = hero_->position;
    switch (stage_) {
        case Stage::Closed: {
            HeroUnitC* opener = Opener();
            if (!opener) {
                isInOpening = false;
                // A moment with nobody in reach loses all progress, and the next hero starts from
                // zero.
                OpenPassTime = 0;
                AnimName = "idle1";
                return;
            }
            isInOpening = true;
            AnimName = "idle2";
            // The time belongs to the box and not to a hero: if one leaves while another is in
            // reach, it runs on, and whoever is found when it fills up is the opener.
            if ((OpenPassTime += seconds) >= OpenNeedTime) Open(*opener);
            return;
        }
        case Stage::Opening:
            if (passed_ < kLid) return;
            AnimName.clear();
            Scatter();
            Go(Stage::Scatter);
            return;
        case Stage::Scatter:
            // The share is capped at 1, so a long frame can't carry a drop past its landing place.
            for (Drop& drop : drops) drop.at = Thrown(drop.from, drop.to, std::min(passed_ / kScatter, 1.0f));
            if (passed_ >= kScatter) Go(Stage::Rest);
            return;
        case Stage::Rest: {
            if (passed_ < kRest) return;
            float distances = 0;
            for (const Drop& drop : drops) distances += (drop.at - heroPlace_).Length();
            // The speed is set so that a drop at the average distance needs 0.2 seconds. Distances
            // of 1 and 3 average 2 and give 10; an average of 0.4 would give 2 and is raised to 4.
            // An empty list is caught first, as the average divides by its size.
            speed_ = drops.empty() ? 0 : std::max(distances / static_cast<float>(drops.size()) / kFlyBack, kSlowest);
            Go(Stage::FlyBack);
            return;
        }
        case Stage::FlyBack:
            for (Drop& drop : drops) {
                const Vec2 way = heroPlace_ - drop.at;
                const float step = speed_ * seconds, left = way.Length();
                // A drop that would reach or pass the hero in this step counts as arrived. This
                // also covers a distance of 0, which the division below couldn't take.
                drop.arrived = left <= step;
                if (!drop.arrived) drop.at += way * (step / left);
            }
            std::erase_if(drops, [](const Drop& drop) { return drop.arrived; });
            // A hero who keeps running can't delay the reward for more than two seconds. Drops
            // still in the air are then removed, but Credit reads awards_, so nothing is lost.
            // Moving on to Over makes it pay just once.
            if (!drops.empty() && passed_ < kLongestFlight) return;
            drops.clear();
            Credit();
            Go(Stage::Over);
            return;
        case Stage::Over: return;
    }
}

void TreasureBox::Open(HeroUnitC& hero) {
    isInOpening = false;
    OpenPassTime = 0;
    AnimName = "open";
    hero_ = hero;
    battle.Sound("chest", position);
    auto& known = battle.data.challengeCallList;
    // The index counts from 1 and the list from 0. An index of 0 turns into a huge unsigned number
    // and fails the range test like one that is too high.
    if (const auto place = static_cast<size_t>(ChallengeIndex - 1); place < known.size())
        known[place] = FightChallengeSate::BeKilled;
    Go(Stage::Opening);
}

// "2:12:60#3:16:15|...": what lies before the first "|" belongs to the box.
std::vector<TreasureBox::Drop> TreasureBox::AwardsOf(const config::MapStore& area) {
    std::vector<Drop> awards;
    if (area.Item.empty() || area.Item == "0") return awards;
    // The example above gives two awards here: type 2, id 12, count 60, and type 3, id 16, count
    // 15.
    for (const std::string_view entry : engine::Split(engine::Split(area.Item, '|').front(), '#')) {
        const std::vector<int> parts = engine::ParseInts(entry, ':');
        // An entry without exactly three numbers, or with a type outside 1 to 4, is passed over
        // silently, while an id missing from the tables is logged below.
        if (parts.size() != 3 || parts[0] < 1 || parts[0] > skill) continue;
        Drop award{.type = parts[0], .id = parts[1], .count = parts[2]};
        const config::Item* item = award.type == skill ? nullptr : ConfigManager::Instance().GetItemDataByID(award.id);
        const config::Skills* learnt = award.type == skill ? ConfigManager::Instance().GetSkill(award.id) : nullptr;
        if (!item && !learnt) {
            engine::log::Error("a treasure box of area {} holds {}, which doesn't exist", area.Id, entry);
            continue;
        }
        // The table names ore as gold; he shall see what he gets.
        award.icon = learnt              ? "SkillIcon[" + learnt->Icon + "]"
                     : award.type == ore ? "ItemIcon[soldiercost]"
                                         : "ItemIcon[" + item->Icon + "]";
        awards.push_back(award);
    }
    return awards;
}

void TreasureBox::Scatter() {
    awards_ = AwardsOf(ownedAreaC.AreaDb);
    for (Drop& drop : awards_) {
        const float a = static_cast<float>(battle.dice.Int(1, 3)), b = static_cast<float>(battle.dice.Int(1, 3));
        const bool right = battle.dice.Int(0, 2) == 1, up = battle.dice.Int(0, 2) == 1;
        drop.from = drop.at = position;
        drop.to = position + Vec2{right ? a : -a, up ? b : -b};
    }
    // A copy, because the flight moves and erases drops while awards_ must remain for Credit.
    drops = awards_;
}

void TreasureBox::Credit() {
    for (const Drop& award : awards_) {
        if (award.type == ore) {
            battle.ChangeMineralNum(award.count);
        } else if (award.type == experience) {
            // The amount isn't shared out: every hero who has a level and stands alive on the
            // field gets the full count.
            for (FightHeroData& hero : battle.data.heroes) {
                const HeroOptUIItem* slot = battle.orders->FindOptUIItem(hero.heroId);
                if (hero.curHeroLv >= 1 && slot && slot->heroUnitC && !slot->heroUnitC->Dead())
                    battle.orders->GainExp(hero, static_cast<float>(award.count));
            }
        } else if (award.type == skill) {
            // Of all the awards only a skill needs the opener himself. If he is gone it is
            // skipped, and the others are still paid.
            if (!hero_) {
                engine::log::Warning("没有击杀者，但是死了要查查");
                continue;
            }
            battle.orders->skills.LearnFromBox(*hero_->fightHeroData,
                                               ConfigManager::Instance().GetSkill(award.id)->skillid);
        }
    }
}

}  // namespace maze
