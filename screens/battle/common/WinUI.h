// The battle is won: what it brought, and how much the player or his king has learnt by it.
#pragma once

#include <functional>
#include <string>

#include "screens/battle/common/BattlePanel.h"

class WinUI : public BattlePanel {
public:
    // For the player's own experience.
    void ShowCopyAward(int stars, int energySpent, const std::string& rewards);
    // For his king's.
    void ShowMigongAward(int stars, const std::string& rewards);

    void Awake() override;

private:
    struct Growth {
        int gained = 0;  // below 0: there is nothing more to learn
        int had = 0, need = 1;
        bool levelled = false;
    };
    // From this level and experience on, with what each level needs, 0 after the last.
    static Growth GrowthFrom(int level, int exp, int gained, const std::function<int(int level)>& need);
    void Show(int stars, const Growth& growth, const std::string& rewards);
    void RememberFlyingRewards() const;
    static void GoHome();

    std::string rewards_;
};
