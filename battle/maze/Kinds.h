// The kinds of everything in the maze battle: sides, pieces, areas, buildings. The numbers are those of the tables.
#pragma once

#include <string_view>

namespace maze {

// The player is blue.
enum class BattleTeam { None, BlueTeam, RedTeam, NeutralTeam };
enum class UnitType { Default, FriendHero, FriendSoldier, EnermyMonster, EnermyBoss };
enum class UnitState { Idle, SkillAttack, NormalAttack, Move, Hit, Dead };

enum class AreaType { None, Base, Res, Neutral, Enemy, Boss };
// Whom the pieces of an area raid when its timer has run out: nobody, any neighbour, or neighbours of the player.
enum class AIType { InSelf = 1, AtkNear, AtkNearPlayer };
enum class AreaChangeState { Init = 1, BlueOccupy, RedOccupy, NeutralOccupy };
// Seeks enemies itself, fights only what hits it, or sees nothing but buildings.
enum class MonsterAttackType { Active = 1, Passive, OnlyAttackMainCity };

// clang-format off
enum class BuildType {
    None, Base, Farm, Factory, Train, JianTower, Wall, Hospital, ThunderTower, VampireTower, ShieldTower, SpiritTower,
    ReliveTower, JuRenTower, FenLieTower, MoFaTower, CritTower, MirrorTower, Mineral, Fortress, MonsterFactory,
    FruitTree, GoldMineral,
};
// clang-format on

constexpr bool IsCity(BuildType type) {
    return type == BuildType::Base || type == BuildType::Fortress;
}
// Where workers fetch ore or gold.
constexpr bool IsPile(BuildType type) {
    return type == BuildType::FruitTree || type == BuildType::GoldMineral;
}

// What a city learns, as BuildId in the table FightUp; Concern there says which city's row it is.
namespace works {
constexpr int fruit = 101, gold = 102, mine = 7002, wall = 9001;
constexpr int Concern(BuildType city) {
    return city == BuildType::Base ? 1001 : 10091;
}
}  // namespace works

enum class Elementala { Normal, Fire, Water, Earth, Wind, Light, Dark };

// The mode of a battle. All but the normal one have a time limit or a prize of their own.
enum class BattleType { Normal = 0, NoFarm = 10, Gold, Exp, Equip };

// Careers that rules name.
constexpr int cavalry = 2, flying = 4;

// Who of these careers meets the other deals a fifth more damage to him.
constexpr struct {
    int strong, weak;
} careersThatBeat[] = {{1, 8}, {8, 2}, {2, 1}, {3, 4}, {4, 5}, {5, 3}, {6, 7}};
constexpr bool Beats(int career, int other) {
    for (const auto [strong, weak] : careersThatBeat) {
        if (strong == career && weak == other) return true;
    }
    return false;
}

// Sides of an area, as its roads are numbered.
enum Side { up, right, down, left };
constexpr int Opposite(int side) {
    return (side + 2) % 4;
}

}  // namespace maze
