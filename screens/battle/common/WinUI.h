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
    // For practice, which brings nothing.
    void ShowPractice(int stars);
    // For a victory that the server has refused: it pays nothing, and the stage isn't won yet.
    void ShowUnsaved(int stars);

    void Awake() override;

private:
    void Show(int stars, const std::string& rewards);
    void RememberFlyingRewards() const;
    static void GoHome();
    // What is told after this victory comes first.
    static void AfterStory(const std::function<void()>& go);

    std::string rewards_;
};
