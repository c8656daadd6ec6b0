// What the screens are told when they are called to ask or to congratulate the player.
#pragma once

#include <functional>
#include <string>

namespace RQFramework {

// A question with two answers: goes with OPEN_COMMON_PANEL.
struct NoticeAction {
    std::string title;  // "" shows 提示
    std::string centent;
    std::string quxiaotext = "取消";
    std::function<void()> yes, no, Close;
};

// Goes with OPEN_LEVELUP_PANEL.
struct LevelUpInfo {
    int oldlevel = 0, newlevel = 0;
};

}  // namespace RQFramework
