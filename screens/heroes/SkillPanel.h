// The skill book: all skills of the game or those of one combination, the player's own first, with who brings the
// others.
#pragma once

#include <vector>

#include "client/core/UIView.h"
#include "config/rows/Heroes.h"

class SkillPanel : public RQFramework::UIView {
public:
    void OnInit() override;
    void OnShow(const RQFramework::UINotification&) override;

private:
    // 0 for all skills.
    void ShowSkillBookPanel(int group);
    // In place of the skills.
    void ShowGroups(bool shown);
    void FillGroups();
    void ShowCell(engine::KeyList& cell, const config::Skills& skill);
    void ShowSkill();

    // Skills by their first level.
    std::vector<const config::Skills*> skills_;
    const config::Skills* selected_ = nullptr;
    bool atHighest_ = false;
};
