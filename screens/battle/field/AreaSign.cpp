#include "screens/battle/field/AreaSign.h"

#include <fmt/format.h>

#include "client/core/ui/UITextHelp.h"
#include "config/client/ConfigManager.h"
#include "engine/assets/Assets.h"
#include "engine/scene/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/WorldFollower.h"
#include "screens/battle/common/FieldCamera.h"

using namespace engine;
using maze::AreaType;
using maze::BattleTeam;

void AreaSign::Create(maze::AreaC& area, SceneObject& canvas, SceneObject& anchor) {
    SceneObject* sign = Assets::Current().Instantiate("AreaSign", &canvas);
    if (!sign) return;
    auto& follower = *sign->Get<WorldFollower>();
    follower.target = anchor;
    follower.scaleAtCameraSize = 22;
    auto& self = sign->Add<AreaSign>();
    self.area_ = &area;
    for (const bool open : {true, false}) {
        self.Get<Button>(open ? "open" : "close").OnClick([&self, open] {
            self.closed_ = open;
            self.Write();
        });
    }
    self.Write();
}

void AreaSign::Update() {
    // Whoever takes it begins with an open sign.
    if (team_ != area_->team) {
        team_ = area_->team;
        closed_ = false;
        written_ = 1;
    }
    if ((written_ += World::Current().clock.DeltaTime()) < 1) return;
    written_ = 0;
    Write();
}

void AreaSign::Write() const {
    const bool known = area_->IsUnlock, mine = area_->team == BattleTeam::BlueTeam;
    Get<SceneObject>("open").SetActive(known && !mine && !closed_);
    Get<SceneObject>("close").SetActive(known && !mine && closed_);
    Get<SceneObject>("mine").SetActive(known && mine);
    if (!known) return;
    if (mine) {
        const bool home = area_->Type == AreaType::Base;
        Get<SceneObject>("myPower").SetActive(home);
        const int power = home ? maze::AreaC::PlayerPower(area_->battle) : 0;
        Get<Label>("myPowerText").SetText(fmt::format("战力：{}", power));
        const config::Fight& fight = *RQFramework::ConfigManager::Instance().FightBaseDic;
        const int most = fight.WorkerNum + (home ? fight.Worker : 0);
        Get<Label>("workersText").SetText(fmt::format("{}/{}", area_->allMineralNPCCs.size(), most));
        return;
    }
    const bool neutral = area_->team == BattleTeam::NeutralTeam;
    for (const auto* face : {"face", "closedFace"})
        Get<Image>(face).sprite = Assets::Current().Sprite(neutral ? "Buildings[flagGrey]" : "Buildings[flagRed]");
    Get<Label>("name").SetText(neutral ? "中立" : "怪物");
    std::string power = fmt::format("战力：{}", area_->EnemyPower());
    if (area_->unitAttackOtherPassTime != 0) {
        const std::string left = RQFramework::UITextHelp::GetTimeShowFromSec(area_->SecondsToAttack());
        power += fmt::format("<color=#FF7A2F>({})</color>", left);
    }
    Get<Label>("power").SetText(power);
}
