// The five peoples of the card battle by their number, and the rainbow monsters, who are nobody's.
#pragma once

#include <string>

#include "config/client/ConfigManager.h"
#include "engine/base/Math.h"

struct People {
    std::string name;
    // On the bars of a fight; elsewhere their king has his own name.
    std::string title;
    // In the atlas GamePanelRes, and the colour that it has there.
    std::string bar;
    engine::Color color;
};

inline People PeopleOf(int number) {
    switch (number) {
        case 1:
            return {"灯堡", "人类之王", "jindutiaorenzu", engine::Color::Hex(0x4a8ee0)};
        case 2:
            return {"墨渊", "鲜血之王", "jindutiaoxianxue", engine::Color::Hex(0x8d56d6)};
        case 3:
            return {"金秤", "贪婪之王", "jindutiaotanlan", engine::Color::Hex(0xf2b632)};
        case 4:
            return {"星塔", "法师国王", "jindutiaomofa", engine::Color::Hex(0x4c6ac0)};
        case 5:
            return {"青苔", "森林之王", "jindutiaojingling", engine::Color::Hex(0x5aa84a)};
        default:
            return {"彩虹怪", "彩虹怪", "jindutiaorenzu", engine::Color::Hex(0x4a8ee0)};
    }
}

inline std::string KingOf(int people) {
    const auto* king = RQFramework::ConfigManager::Instance().GetKingData(people);
    return king ? king->Name : PeopleOf(people).name;
}

// Among the enemies are some of the player's own people.
constexpr const char* rebels = "自家的叛军";
inline std::string NameOfEnemy(int people, int own) {
    return people == own ? rebels : KingOf(people);
}
