// What the screens are told when they are called to ask or to congratulate the player.
#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

#include "engine/base/Math.h"

namespace RQFramework {

// A question with two answers: goes with OPEN_COMMON_PANEL.
struct NoticeAction {
    std::string title;  // "" shows 提示
    std::string centent;
    std::string quxiaotext = "取消";  // "" leaves only one answer
    std::function<void()> yes, no, Close;
};

// Goes with OPEN_HERO_PANEL.
struct HeroPanelTab {
    int heroId = 0;
    int tab = 1;  // 1 information, 2 equipment, 3 rank, 4 soldiers; 0 the one that was open last
};

// Goes with OPEN_EQUIP_PANEL: the piece that he comes for, or 0, and whether he comes to enchant one.
struct SmithyOrder {
    int64_t piece = 0;
    bool enchants = false;
};

// One of these goes with OPEN_DUNGEONS_PANEL, or the number of a stage of the normal line.
namespace DungeonsPage {
constexpr int map = 1, techs = 2, hardStages = 3;
}

// Goes with OPEN_LEVELUP_PANEL.
struct LevelUpInfo {
    int oldlevel = 0, newlevel = 0;
};

// Coins or gems that fly from these places of the screen to their counter: goes with REFRESH_GET_AWARD_ANIM_PANEL.
struct GetAwardAnim {
    std::vector<engine::Vec3> spawnPosList;
    int resType = 1;  // 1 gold, 2 gems
};

}  // namespace RQFramework
