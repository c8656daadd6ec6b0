/*
 * Works out a team's power from the levels of its heroes and one row of RobotDict, which stands
 * for all of them. An opponent brings the type that picks the row; somebody on the rank list is
 * taken as a player.
 */
#include "screens/arena/ArenaPower.h"

#include "config/client/ConfigManager.h"

namespace {

// EModel::PlayerArenaMatchInfoPB::Type is 1 to 3 for robots and 4 for a player.
constexpr int aPlayer = 4;

// One hero of level 10 and a row with HP 10, Atk 3, Def 2, Ap 1, Dex 4 make 500 + 30 + 20 + 10 +
// 80 = 640. Without a row the power is 0.
int Power(const std::vector<EModel::PlayerHeroData>& heroes, int type) {
    const auto* robot = RQFramework::ConfigManager::Instance().RobotDict.Find(type);
    if (!robot) return 0;
    float power = 0;
    for (const auto& hero : heroes) {
        const auto level = static_cast<float>(hero.HeroLv);
        const float dex = robot->Dex * level;
        power += 5 * (robot->HP * level) + robot->Atk * level + robot->Def * level + robot->Ap * level + (dex + dex);
    }
    return static_cast<int>(power);
}

}  // namespace

int GetPowerNum(const EModel::PlayerArenaMatchInfoPB& opponent) {
    return Power(opponent.HeroList, opponent.Type);
}

int GetPowerNum(const EModel::PlayerArenaInfoPB& other) {
    return Power(other.HeroList, aPlayer);
}
