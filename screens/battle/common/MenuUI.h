// The battle rests: how loud it is, out of the battle, or once more from the beginning.
#pragma once

#include <array>

#include "screens/battle/common/BattlePanel.h"

class MenuUI : public BattlePanel {
public:
    void Awake() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    struct Sound;
    static const std::array<Sound, 2> sounds;
    void ShowSound(const Sound& sound, bool on) const;
    void Switch(const Sound& sound) const;
};
