// The five peoples of the card battle by their number, and the rainbow monsters, who are nobody's.
#pragma once

#include <string>

struct People {
    std::string name, king;
    // In the atlas GamePanelRes.
    std::string bar;
};

inline People PeopleOf(int number) {
    switch (number) {
        case 1:
            return {"灯堡", "人类之王", "jindutiaorenzu"};
        case 2:
            return {"墨渊", "鲜血之王", "jindutiaoxianxue"};
        case 3:
            return {"金秤", "贪婪之王", "jindutiaotanlan"};
        case 4:
            return {"星塔", "法师国王", "jindutiaomofa"};
        case 5:
            return {"青苔", "森林之王", "jindutiaojingling"};
        default:
            return {"彩虹怪", "彩虹怪", "jindutiaorenzu"};
    }
}

// Among the enemies are some of the player's own people.
inline std::string NameOfEnemy(int people, int own) {
    return people == own ? "自家的叛军" : PeopleOf(people).king;
}
