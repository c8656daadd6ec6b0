/*
 * Plays its piece on the BG layer whenever it is enabled.
 */
#include "client/core/widgets/SceneMusic.h"

#include "client/core/SoundSystem.h"

void SceneMusic::OnEnable() {
    RQFramework::SoundSystem::Instance().Play(piece, RQFramework::SoundLayer::BG);
}
