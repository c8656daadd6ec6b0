/*
 * Runs one area of the maze: what is built there, which monsters come, when its fighters set out,
 * and what changes with its owner. The constructor fixes the building points and reads the table
 * row; SetUp then places buildings and fills the counts of monsters to come. OnUpdate spawns from
 * those counts and drives the raid clock sinceRaid, which Raid, AddOtherAreaEnemy and
 * SecondsToAttack build on. OnOccupySuccess changes the team, may take the settings of another
 * area, settles the new owner's fighters and can build everything anew. Who belongs here is not
 * stored but found by each unit's station.
 */
#include "battle/maze/field/AreaC.h"

#include <algorithm>
#include <limits>

#include "battle/maze/buildings/BaseCityBuildC.h"
#include "battle/maze/buildings/EmptyBuildC.h"
#include "battle/maze/buildings/FortressCityBuildC.h"
#include "battle/maze/buildings/MonsterFactoryBuildC.h"
#include "battle/maze/buildings/WallBuildC.h"
#include "battle/maze/field/MiGongManager.h"
#include "battle/maze/field/MineralNPCC.h"
#include "battle/maze/field/TreasureBox.h"
#include "battle/maze/orders/Orders.h"
#include "battle/maze/units/MonsterUnitC.h"
#include "config/client/ConfigManager.h"
#include "config/rules/ItemTexts.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"

namespace maze {

using RQFramework::ConfigManager;

namespace {

// The tables write "nothing" either as an empty text or as 0.
bool Given(const std::string& text) {
    return !text.empty() && text != "0";
}

BattleTeam FirstOwner(AreaType type) {
    switch (type) {
        case AreaType::Base:
            return BattleTeam::BlueTeam;
        case AreaType::Enemy:
        case AreaType::Boss:
            return BattleTeam::RedTeam;
        default:
            return BattleTeam::NeutralTeam;
    }
}

}  // namespace

AreaC::AreaC(MiGongManager& battle, const AreaPlan& plan, int areaId, Vec2 at)
    : FieldThing(battle), AreaId(areaId), Type(plan.type), AreaDb(*plan.row), RoadOpens(plan.roads) {
    // Must be set before the building points are worked out below, which are kept as places in the
    // world.
    position = at;
    team = FirstOwner(Type);
    TakeOver(AreaDb);
    if (Given(AreaDb.AIUp)) {
        // Three numbers parted by colons: "10:0.5:3" means time 10, step 0.5, most 3.
        const auto part = engine::Split(AreaDb.AIUp, ':');
        unitUpNeedTime = static_cast<float>(engine::ParseFloat(part.at(0)));
        unitUpPer = static_cast<float>(engine::ParseFloat(part.at(1)));
        unitUpPerMax = static_cast<float>(engine::ParseFloat(part.at(2)));
    }
    // The upper end is left out: layouts 1 to 3, decorations 1 or 2.
    pointLayout = battle.dice.Int(1, 4);
    decoration = battle.dice.Int(1, 3);
    for (const Vec2 point : BuildPoints(pointLayout)) buildPointList.push_back(position + point);
}

// Used for the area's own row at the start and for that of another area after a conquest. It
// replaces the working values only; AreaDb itself stays as it was.
void AreaC::TakeOver(const config::MapStore& settings) {
    aiType = static_cast<AIType>(settings.AIType);
    InitMonsterMainId = settings.Monster;
    BuildIdNum = settings.BuildIdNum;
    AddType = settings.AddType;
    SpawnMax = static_cast<int>(settings.Max);
    SpawnSpeed = settings.Time_1;
    // 0 means that no raids set out from here, as OnUpdate and AddOtherAreaEnemy check.
    raidEvery = Given(settings.Time) ? static_cast<float>(engine::ParseFloat(settings.Time)) : 0;
    sinceRaid = 0;
}

// ---- What stands there

void AreaC::SetUp() {
    const bool home = Type == AreaType::Base;
    CreateMainBuild(home ? BuildType::Base : BuildType::Fortress);
    if (home) {
        constexpr int fruit = 1, anyPoint = -1;
        for (int i = 0; i < ConfigManager::Instance().FightBaseDic->Worker; ++i)
            battle.Add<MineralNPCC>(*this, anyPoint, fruit);
    }
    // After the main building, which has its fixed place at point 0, while these choose among the
    // free points.
    FastBuilds(AreaDb.BuildId);
    if (team == BattleTeam::BlueTeam) CreateEmptyBuilds();
    // Without a row for the id both counts stay as they are. Nobody is spawned here; OnUpdate
    // brings them one by one.
    if (const config::Monsters* monsters = ConfigManager::Instance().FightMapMonstersDict.Find(InitMonsterMainId)) {
        monstersToCome_ = monsters->Num_1;
        bossesToCome_ = monsters->BossNum;
    }
}

void AreaC::CreateMainBuild(BuildType type) {
    const config::FightUp* row = ConfigManager::Instance().GetFightUpDbByLevelAndType(static_cast<int>(type), 1);
    // An area cannot do without its main building, so this throws, whereas a wrong id among the
    // lesser buildings is logged and passed over.
    if (!row) throw config::TableError(fmt::format("table FightUp has no main building {}", static_cast<int>(type)));
    mainBuildC = static_cast<BaseCityBuildC*>(&BuildC::Create(battle, *row, team, *this, buildPointList[0]));
}

// The text lists building ids with their counts. A wrong id costs only its own entry, but when no
// point is free the whole rest is dropped.
void AreaC::FastBuilds(const std::string& buildings) {
    if (!Given(buildings)) return;
    for (const auto& [buildId, count] : EModel::ConfigHelper::DecodeItem(buildings)) {
        const config::FightUp* row = ConfigManager::Instance().GetFightUpDbByBuildIDAndConcernAndLv(buildId, 0, 1);
        if (!row) {
            engine::log::Error("MapStore中BuildId配置错误，初始建筑的id配置不存在: {} {}", AreaDb.Id, buildId);
            continue;
        }
        for (int i = 0; i < count; ++i) {
            const Vec2* point = RandomEmptyBuildPoint();
            if (!point) return;
            BuildC::Create(battle, *row, team, *this, *point);
        }
    }
}

void AreaC::CreateEmptyBuilds() {
    for (int i = 0; i < BuildIdNum; ++i) {
        if (const Vec2* point = RandomEmptyBuildPoint()) battle.Add<EmptyBuildC>(*this, *point);
    }
}

// Things already gone may still be on the list and are passed over. Buildings that broke before do
// not have their fight data removed here.
void AreaC::RemoveBuilds() {
    for (BuildC* build : builds) {
        if (build->Gone()) continue;
        if (!build->isBroke) build->RemoveAllFightData();
        build->Destroy();
    }
    for (EmptyBuildC* slot : emptyBuildList) slot->Destroy();
    for (MineralNPCC* miner : allMineralNPCCs) miner->Destroy();
}

void AreaC::SetWallLayerShow(bool stand) {
    for (WallBuildC* wall : walls) {
        if (stand)
            wall->RefreshData();
        else
            wall->Destroy();
    }
    // Walls are made the first time they are wanted, one for each side with an open road. Later
    // calls refresh those on the list.
    if (!stand || !walls.empty()) return;
    for (int side = 0; side < 4; ++side) {
        if (RoadOpens[static_cast<size_t>(side)]) battle.Add<WallBuildC>(*this, side);
    }
}

// The timer is remembered in regrowing_, so that losing the area can stop it. Team and free points
// are looked up when it fires, not when it is ordered, so the building goes to whoever holds the
// area then.
void AreaC::DelayCreateOneRes(BuildType type, float seconds, Vec2 at) {
    regrowing_.push_back(battle.timers.After(seconds, this, [this, type, at] {
        const config::FightUp* row = ConfigManager::Instance().GetFightUpDbByLevelAndType(static_cast<int>(type), 1);
        if (!row) {
            engine::log::Error("MapStore中BuildId配置错误，初始建筑的id配置不存在: {}", static_cast<int>(type));
            return;
        }
        // The old place if nothing stands there by now, else a random free one.
        const Vec2* point = IsFree(at) ? &at : RandomEmptyBuildPoint();
        if (!point) return;
        BuildC::Create(battle, *row, team, *this, *point);
    }));
}

bool AreaC::IsFree(Vec2 buildPoint) const {
    // Exact comparison is enough, because buildings are put on the very points of the list. Things
    // already gone no longer cover theirs.
    const auto covers = [&](const FieldThing* thing) { return !thing->Gone() && thing->position == buildPoint; };
    return std::none_of(builds.begin(), builds.end(), covers) &&
           std::none_of(emptyBuildList.begin(), emptyBuildList.end(), covers);
}

// The pointer leads into buildPointList, so the list must not grow while it is in use. Null means
// that the area is full, and each caller has to check for it.
const Vec2* AreaC::RandomEmptyBuildPoint() {
    std::vector<const Vec2*> free;
    for (const Vec2& point : buildPointList) {
        if (IsFree(point)) free.push_back(&point);
    }
    if (!free.empty()) return battle.dice.Pick(free);
    engine::log::Info("[这只是日志]空功能建筑点不够了，叫策划加: {}", AreaDb.Id);
    return nullptr;
}

Vec2 AreaC::RandomEmptyUnitCanMove(float min, float max) {
    const auto offset = [&] {
        // Each axis gets its own distance and side: with 2 and 5 both lie between 2 and 5 or
        // between -5 and -2, so he never stands closer than 2 along either.
        const float distance = battle.dice.Float(min, max);
        return battle.dice.Int(0, 2) == 1 ? -distance : distance;
    };
    constexpr int tries = 200;
    for (int i = 0; i < tries; ++i) {
        const float x = offset();
        const Vec2 place = buildPointList[0] + Vec2{x, offset()};
        const auto ground = battle.walk.Nearest(place, 1);
        // The nearest ground must be the place itself, give or take a hair; a place beside
        // walkable land is thrown away and drawn anew.
        if (ground && (*ground - place).Length() < 0.01f) return place;
    }
    // After 200 misses the ground nearest to the main building's point serves, or that point
    // itself, so a place is returned in any case.
    return battle.walk.Nearest(buildPointList[0], kLand.width).value_or(buildPointList[0]);
}

// ---- What happens there

void AreaC::OnUpdate(float seconds) {
    // At most one per update, and before the raid check, so monsters arrive even while raids are
    // held.
    SpawnNextMonster();

    // The clock goes back to zero here, it does not pause: afterwards the full wait begins again.
    if (!hasGoal || raidEvery <= 0 || battle.isAttackHeld) {
        sinceRaid = 0;
        return;
    }
    // With raidEvery 60 and a hurry of 2 the raid comes after 30 seconds.
    sinceRaid += seconds * battle.Hurry();
    if (sinceRaid < raidEvery) return;
    sinceRaid = 0;
    Raid();
}

bool AreaC::IsGoal(AIType ofRaids, BattleTeam side) const {
    // AtkNear goes for any area of another team; the other raiding kinds go only for the player's.
    return ofRaids != AIType::InSelf && team != side && (ofRaids == AIType::AtkNear || team == BattleTeam::BlueTeam);
}

void AreaC::Raid() {
    const std::vector<UnitC*> fighters = Raiders();
    // Few are no wave, and who is there already needs no warning.
    constexpr std::ptrdiff_t many = 6;
    // The warning has to come before the loop below, for it counts those who still stay at home,
    // and the loop changes just that.
    const bool atPlayer = std::ranges::any_of(
        battle.Neighbours(*this), [&](const AreaC* next) { return next->IsGoal(AIType::AtkNearPlayer, team); });
    if (atPlayer && IsUnlock && std::ranges::count(fighters, AIType::InSelf, &UnitC::aiType) >= many)
        battle.orders->ShowFinalWaveWarning(false);
    for (UnitC* unit : fighters) {
        // Fighters lent by another area belong to this one from now on.
        unit->station = this;
        unit->aiType = aiType;
    }
}

void AreaC::SpawnNextMonster() {
    if (monstersToCome_ <= 0 && bossesToCome_ <= 0) return;
    // Bosses wait until the last ordinary monster has come. This must be settled before the count
    // goes down.
    const bool boss = monstersToCome_ <= 0;
    --(boss ? bossesToCome_ : monstersToCome_);
    // The row is there: SetUp found it under the same id, and otherwise the counts would not have
    // been filled.
    const config::Monsters& kinds = *ConfigManager::Instance().FightMapMonstersDict.Find(AreaDb.Monster);
    const int monsterId = battle.dice.Pick(engine::ParseInts(boss ? kinds.BossId : kinds.MonsterId, '|'));
    const Vec2 at = RandomEmptyUnitCanMove();
    if (boss)
        battle.SpawnBoss(at, monsterId, team, this);
    else
        battle.SpawnMonster(at, monsterId, team, this, true);
}

// Its own fighters come first. If it has none, the nearest area of the same team that is open but
// has no goal lends all of its fighters.
std::vector<UnitC*> AreaC::Raiders() const {
    if (std::vector<UnitC*> own = Fighters(); !own.empty()) return own;
    // An empty area between them and the player would hold the others back for good.
    std::vector<UnitC*> nearest;
    float least = std::numeric_limits<float>::max();
    for (const auto& area : battle.areaCList) {
        const float distance = (area->position - position).Length();
        // Those beside the player set out by themselves.
        const bool heldBack = area->team == team && area->IsUnlock && !area->hasGoal;
        if (!heldBack || distance >= least) continue;
        // An empty area does not lower the least distance, so a farther one with fighters can
        // still be chosen.
        if (std::vector<UnitC*> there = area->Fighters(); !there.empty()) {
            nearest = std::move(there);
            least = distance;
        }
    }
    return nearest;
}

// Asks the same list that Raid would use. Somebody counts if he still stays at home or is
// stationed elsewhere; those already sent from here do not.
bool AreaC::HasSomebodyToSend() const {
    return std::ranges::any_of(
        Raiders(), [&](const UnitC* unit) { return unit->aiType == AIType::InSelf || unit->station != this; });
}

std::vector<UnitC*> AreaC::Fighters() const {
    // A copy, so striking out the dead and those stationed elsewhere leaves the team's own list
    // whole.
    std::vector<UnitC*> fighters = battle.spawnPlayerC.GetSpawnUnit(team)->All();
    std::erase_if(fighters, [&](UnitC* unit) { return unit->Dead() || unit->station != this; });
    return fighters;
}

void AreaC::SetAreaUnlock(bool unlock) {
    if (IsUnlock != unlock) {
        IsUnlock = unlock;
        for (UnitC* unit : battle.Units()) {
            if (unit->ownAreaC == this) unit->shown = unlock;
        }
    }
    // With AddType 2 unlocking sets the factories going, even if the area was open already.
    if (unlock && AddType == 2) SetMonsterFactorySpawnMonster();
}

void AreaC::SetBeAttack(bool attacked) {
    // Compares with the old state, so it must come before the assignment: with AddType 3 only the
    // beginning of an attack starts the factories.
    if (attacked && !isBeAttack_ && AddType == 3) SetMonsterFactorySpawnMonster();
    isBeAttack_ = attacked;
}

void AreaC::SetMonsterFactorySpawnMonster() {
    for (BuildC* build : builds) {
        if (build->Type == BuildType::MonsterFactory) static_cast<MonsterFactoryBuildC*>(build)->isCanSpawn = true;
    }
}

// Each attacker is entered once. Whoever is on either list already ends the call, so he does not
// set off the raid again.
void AreaC::AddOtherAreaEnemy(UnitC* attacker) {
    if (!attacker || attacker->Dead() || !mainBuildC) return;
    const auto known = [&](const std::vector<Ref<UnitC>>& list) {
        return std::find(list.begin(), list.end(), attacker) != list.end();
    };
    if (known(mainBuildC->EnemyList) || known(mainBuildC->OutAreaEnemyList)) return;
    mainBuildC->OutAreaEnemyList.push_back(attacker);

    // The neighbours strike back at once.
    if (!attacker->ownAreaC || !battle.isNearArea(*this, *attacker->ownAreaC) || raidEvery <= 0) return;
    // Fills the clock, so the next OnUpdate raids at once, provided there is a goal and attacks
    // are not held.
    sinceRaid = raidEvery;
    for (UnitC* unit : Fighters()) unit->fightAreaC = attacker->ownAreaC;
}

// ---- A new owner

void AreaC::OnOccupySuccess(const AreaC* home, AreaChangeState change, bool rebuild) {
    SetWallLayerShow(false);
    if (change == AreaChangeState::BlueOccupy) {
        battle.RefreshCurAreaInSeriesUnlock(*this);
        team = BattleTeam::BlueTeam;
        // The box appears only when OccpyTimes is 1.
        if (OccpyTimes == 1) battle.Add<TreasureBox>(*this, RandomEmptyUnitCanMove(), AreaId);
        battle.Happen({.kind = Happening::Kind::Capture, .at = position, .on = this});
    } else {
        // Buildings still to grow again are called off when the area falls to red or becomes
        // neutral; a conquest by blue lets them come.
        for (const Timers::Id growing : regrowing_) battle.timers.Stop(growing);
        regrowing_.clear();
        team = change == AreaChangeState::RedOccupy ? BattleTeam::RedTeam : BattleTeam::NeutralTeam;
    }

    // Without a home the present settings stay.
    if (home) TakeOver(home->AreaDb);
    // Reads the new team, so it must follow the change above. The conquerors who fought for this
    // area stay here and hold it.
    for (UnitC* unit : battle.spawnPlayerC.GetSpawnUnit(team)->All()) {
        if (unit->Dead() || unit->fightAreaC != this) continue;
        unit->station = this;
        unit->aiType = AIType::InSelf;
    }

    // The old things go first, so that their points count as free for the new ones. Each side has
    // its own list of first buildings.
    if (rebuild) {
        RemoveBuilds();
        CreateMainBuild(BuildType::Fortress);
        FastBuilds(team == BattleTeam::BlueTeam ? AreaDb.BuildId1 : AreaDb.BuildId2);
        if (team == BattleTeam::BlueTeam) CreateEmptyBuilds();
    }
    // Team, settings and buildings are settled by now, so the other areas and the check for the
    // end see the new state.
    battle.RefreshAllAreasAttackState();
    battle.outcome.CheckWinOrFail(*this, change);
}

// ---- Its sign

int AreaC::EnemyPower() const {
    int power = 0;
    for (const UnitC* unit : battle.GetAllSpawnUnitsInCurArea(*this)) {
        if (!unit->Dead()) power += unit->FightPower;
    }
    return power;
}

// Counts the living blue units wherever they are, plus what each learnt technology adds: units of
// 100 and 150 with a technology of 20 make 270. A level without a row adds nothing.
int AreaC::PlayerPower(const MiGongManager& battle) {
    int power = 0;
    for (const UnitC* unit : battle.GetAllSpawnUnitsByTeam(BattleTeam::BlueTeam)) {
        if (!unit->Dead()) power += unit->FightPower;
    }
    for (const auto& techs : battle.data.technologies) {
        for (const auto& [tech, level] : techs) {
            if (const config::Technology* row = ConfigManager::Instance().GetTechnologyDb(tech, level))
                power += row->Add;
        }
    }
    return power;
}

bool AreaC::StandsOpen() const {
    // The type is checked before the cast below, which would be wrong for a base.
    const bool fortress = mainBuildC && mainBuildC->Type == BuildType::Fortress;
    return fortress && static_cast<const FortressCityBuildC*>(mainBuildC)->StandsOpen();
}

int AreaC::SecondsToAttack() const {
    // A clock at zero means that no raid is drawing near, so 0 is not "at once" here. Otherwise 60
    // with 20 gone at a hurry of 2 gives 20 seconds.
    if (sinceRaid == 0) return 0;
    return std::max(0, static_cast<int>((raidEvery - sinceRaid) / battle.Hurry()));
}

}  // namespace maze
