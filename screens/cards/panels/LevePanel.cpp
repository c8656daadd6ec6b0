/*
 * Shows the opening of a run and takes it away in two stages. Update lowers currentAlpha_ and with
 * it the "opening" group; once it is down to a threshold, a tween fades "enemies" and closes the
 * panel at its end. RefreshPanel sets both stages back, and OnEnable goes through it, so each
 * showing starts full.
 */
#include "screens/cards/panels/LevePanel.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/core/Pictures.h"
#include "engine/assets/RowList.h"
#include "engine/base/Random.h"
#include "engine/scene/World.h"
#include "engine/time/Tween.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "screens/cards/People.h"

using namespace engine;

void LevePanel::OnEnable() {
    RefreshPanel();
}

void LevePanel::RefreshPanel() {
    currentAlpha_ = 1;
    isFirstEnter_ = true;
    auto& enemies = Get<CanvasGroup>("enemies");
    // A fade left from an earlier showing would go on lowering the alpha set below, and would
    // close the panel when it ended.
    tween::KillAll(enemies);
    enemies.alpha = 1;
    Get<Label>("year").SetText(fmt::format("当前是第{}年", Random::Int(258, 1000)));
    Get<Label>("aim").SetText(fmt::format("每年都有敌人来。守住城堡{}年！", Run().setup.years));
    const auto& kings = Run().enemyKings;
    Get<engine::RowList>("EnmeyPose").Show(kings.size(), [&](size_t i, KeyList& king) {
        king.Get<Image>("king")->SetSprite(RQFramework::GetSprite("KingListIcon", fmt::format("king{}", kings[i])));
        king.Get<Label>("name")->SetText(NameOfEnemy(kings[i], Run().setup.king));
    });
}

void LevePanel::Update() {
    constexpr float alphaSpeed = 0.5f, begins = 0.2f, crossFade = 3;
    // Behind the loading screen nobody could read it.
    if (CardRun::Instance().Stopped()) return;
    // From 1 at 0.5 a second it takes 1.6 seconds to reach 0.2. It runs on below 0, hence the
    // clamp further down.
    currentAlpha_ -= alphaSpeed * World::Current().clock.UnscaledDeltaTime();
    const bool skipped = EventSystem::Current().NewTouch();
    if (skipped) currentAlpha_ = std::min(currentAlpha_, begins);
    auto& enemies = Get<CanvasGroup>("enemies");
    Get<CanvasGroup>("opening").alpha = std::clamp(currentAlpha_, 0.0f, 1.0f);
    // The exchange is reached only under the threshold and yields true once, so later frames start
    // no second fade. A touch that brings it here makes the fade 0.3 seconds instead of 3.
    if (currentAlpha_ <= begins && std::exchange(isFirstEnter_, false))
        tween::Fade(enemies, 0, skipped ? 0.3f : crossFade).SetUnscaled().OnComplete([this] { Close(); });
}
