// What is heard at the player's own moves in a card run, by its row of the table Audiofiel.
#pragma once

#include <string>

#include "client/core/SoundSystem.h"
#include "config/client/ConfigManager.h"

enum class CardSound { Button = 1004, Select = 1005, Law = 1008, Flip = 1012, Won = 1015, Lost = 1016 };

inline const std::string& NameOf(CardSound sound) {
    return RQFramework::ConfigManager::Instance().DicAudo.At(static_cast<int>(sound)).Audio;
}
inline void Play(CardSound sound) {
    RQFramework::SoundSystem::Instance().Play(NameOf(sound), RQFramework::SoundLayer::UI);
}
