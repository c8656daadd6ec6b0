#include "screens/battle/field/AreaSign.h"

#include <fmt/format.h>

#include <algorithm>

#include "battle/maze/field/Odds.h"
#include "client/core/ui/UITextHelp.h"
#include "client/player/GuideCtrl.h"
#include "config/client/ConfigManager.h"
#include "engine/assets/Assets.h"
#include "engine/render/Screen.h"
#include "engine/scene/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "screens/battle/MazeBattle.h"
#include "screens/battle/field/FieldView.h"

using namespace engine;
using maze::AreaType;
using maze::BattleTeam;

namespace {

struct Prospect {
    const char* word;
    Color color;
};
// For each of maze::Odds.
const Prospect prospects[] = {
    {"", {}}, {"好打", Color::Hex(0x8dff7a)}, {"难说", Color::Hex(0xffd45a)}, {"危险", Color::Hex(0xff7a66)}};

}  // namespace

void AreaSign::Create(maze::AreaC& area, SceneObject& canvas, SceneObject& anchor) {
    SceneObject* sign = Assets::Current().Instantiate("AreaSign", &canvas);
    if (!sign) return;
    auto& self = sign->Add<AreaSign>();
    self.place_ = anchor;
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

void AreaSign::LateUpdate() {
    const FieldView& field = MazeBattle::Instance().Field();
    constexpr float scaledAt = 22, smallest = 0.72f, largest = 1.2f;
    const float scale = std::clamp(scaledAt / field.CameraSize(), smallest, largest);
    transform().SetLocalScale({scale, scale, 1});
    // Half of what the largest sign covers, and what lies over the map.
    const Vec2 half = Vec2{165, 60} * scale;
    constexpr float margin = 20;
    const Vec2 low = field.ScreenAt(area_->position + Vec2{maze::kLand.x, maze::kLand.y});
    const Vec2 high = field.ScreenAt(area_->position + Vec2{maze::kLand.Right(), maze::kLand.Top()});
    Vec2 at = field.ScreenAt(place_->transform().Position().XY());
    at.x = std::max(at.x, low.x + half.x);
    // From far above, where it would hide the castle, it leans out over the upper edge.
    const float far = std::clamp((field.CameraSize() - 30) / 8, 0.0f, 1.0f);
    at.y = std::min(at.y, high.y - half.y) + far * half.y;
    // It stays on its land, though.
    at.x = std::clamp(margin + half.x, at.x, std::max(at.x, high.x - half.x));
    // Technologies and chests stand lower than what is in the middle.
    constexpr float aside = 460;
    const float above = at.x - half.x < aside || at.x + half.x > Screen::size.x - aside ? 215 : 150;
    at.y = std::clamp(Screen::size.y - above - half.y, std::min(at.y, low.y + half.y), at.y);
    // Nobody reads half a sign under the counters or his heroes, and a newcomer chooses no goal before his lessons have
    // come to it.
    constexpr float away = -1000;
    const bool chooses =
        area_->team == BattleTeam::BlueTeam || RQFramework::GuideCtrl::Reached(RQFramework::GuideCtrl::SetOut);
    constexpr Vec2 heroes{720, 230};
    const bool covered = at.y + half.y > Screen::size.y - 75 || (at.x - half.x < heroes.x && at.y - half.y < heroes.y);
    if (!chooses || covered) at.y = away;
    transform().SetPosition({at.x, at.y, 0});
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
    if (area_->sinceRaid != 0) {
        const std::string left = RQFramework::UITextHelp::GetTimeShowFromSec(area_->SecondsToAttack());
        power += fmt::format("<color=#FF7A2F>({})</color>", left);
    }
    Get<Label>("power").SetText(power);
    const Prospect& prospect = prospects[static_cast<size_t>(maze::OddsAgainst(*area_))];
    Get<Label>("odds").SetText(prospect.word);
    Get<Label>("odds").color = prospect.color;
}
