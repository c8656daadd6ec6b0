#include "screens/battle/field/AreaSign.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <utility>

#include "battle/maze/field/Odds.h"
#include "battle/maze/orders/Orders.h"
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
#include "screens/battle/common/Scale.h"
#include "screens/battle/field/FieldView.h"
#include "screens/battle/hud/BattleMainUI.h"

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

// As it is seen, from the middle of its land.
constexpr Rect castle{-3.8f, -1.4f, 7.6f, 6.6f};

// So much of a sign may leave the screen and it can still be read.
constexpr float rim = 12;

// Of an area that isn't his.
constexpr const char* forms[] = {"open", "brief", "close"};

bool Overlap(const Rect& panel, Vec2 at, Vec2 half) {
    return at.x + half.x > panel.x && at.x - half.x < panel.Right() && at.y + half.y > panel.y &&
           at.y - half.y < panel.Top();
}

// The middle of a sign that none of these panels hides, the nearest to where it is wanted; half is half its size.
std::optional<Vec2> FreePlace(Vec2 wanted, Vec2 half, Vec2 lowest, Vec2 highest, const std::vector<Rect>& panels) {
    // Aside of one of them, or below.
    std::vector<float> across{wanted.x}, down{wanted.y};
    for (const Rect& panel : panels) {
        constexpr float gap = 6;
        across.insert(across.end(), {panel.x - half.x - gap, panel.Right() + half.x + gap});
        down.push_back(panel.y - half.y - gap);
    }
    std::optional<Vec2> nearest;
    for (const float x : across) {
        for (const float y : down) {
            const Vec2 at{x, y};
            if (x < lowest.x || x > highest.x || y < lowest.y || y > highest.y) continue;
            if (nearest && (at - wanted).Length() >= (*nearest - wanted).Length()) continue;
            if (std::ranges::none_of(panels, [&](const Rect& panel) { return Overlap(panel, at, half); })) nearest = at;
        }
    }
    return nearest;
}

}  // namespace

AreaSign* AreaSign::Create(maze::AreaC& area, SceneObject& canvas, SceneObject& anchor) {
    SceneObject* sign = Assets::Current().Instantiate("AreaSign", &canvas);
    if (!sign) return nullptr;
    auto& self = sign->Add<AreaSign>();
    self.place_ = anchor;
    self.area_ = &area;
    for (const char* form : forms) {
        self.Get<Button>(form).OnClick([&self] {
            self.closed_ = !self.closed_;
            self.Write();
        });
    }
    self.Write();
    return &self;
}

Button* AreaSign::ButtonAt(Vec2 screen) const {
    for (const char* form : forms) {
        Button& button = Get<Button>(form);
        if (button.Owner().Active() && RectTransform::Of(button.Owner())->ContainsScreen(screen)) return &button;
    }
    return nullptr;
}

bool AreaSign::IsAt(Vec2 screen) const {
    return ButtonAt(screen);
}

bool AreaSign::Tap(Vec2 screen) {
    Button* const button = ButtonAt(screen);
    if (button) button->Click();
    return button;
}

void AreaSign::Update() {
    // Whoever takes it begins with an open sign.
    if (team_ != area_->team) {
        team_ = area_->team;
        closed_ = false;
        written_ = 1;
    }
    // What it judges is who would go there.
    const int chosen = area_->battle.orders->ChosenHero();
    if (std::exchange(judgedFor_, chosen) != chosen) written_ = 1;
    if ((written_ += World::Current().clock.UnscaledDeltaTime()) < 1) return;
    written_ = 0;
    Write();
}

void AreaSign::LateUpdate() {
    constexpr float scaledAt = 22, smallest = 0.72f, largest = 1.2f;
    const float scale = std::clamp(scaledAt / MazeBattle::Instance().Field().CameraSize(), smallest, largest);
    transform().SetLocalScale({scale, scale, 1});
    // The next sign may stand in the nearer corner of its own land.
    constexpr float roomForAll = 350;
    const FieldView& field = MazeBattle::Instance().Field();
    const float land = field.ScreenAt({maze::kLand.width, 0}).x - field.ScreenAt({}).x;
    const bool far = land < roomForAll * scale;
    bool brief = far;
    std::optional<Vec2> place = PlaceOnScreen(Half(brief) * scale, far);
    // Where all of it finds no room, or the edge of the screen cuts it, the most important does.
    const float room = Screen::size.x / 2 - Half(brief).x * scale + rim;
    if (!brief && (!place || std::abs(place->x - Screen::size.x / 2) > room)) {
        if (const auto shorter = PlaceOnScreen(Half(true) * scale, far)) {
            brief = true;
            place = shorter;
        }
    }
    if (std::exchange(brief_, brief) != brief) Write();
    const Vec2 half = Half(brief) * scale;
    constexpr Vec2 away{0, -1000};
    const Vec2 at = place.value_or(away);
    transform().SetPosition({at.x, at.y, 0});
    covers_ = {at.x - half.x, at.y - half.y, 2 * half.x, 2 * half.y};
}

Vec2 AreaSign::Half(bool brief) const {
    if (area_->team != BattleTeam::BlueTeam) return brief ? Vec2{121, 55} : Vec2{165, 60};
    return area_->Type == AreaType::Base ? Vec2{121, 55} : Vec2{81, 30};
}

// In an upper corner of its land. Where that is outside the picture it moves along and down, as far as the land goes;
// from under lists and advice it takes the shortest way that leaves the castle free.
std::optional<Vec2> AreaSign::PlaceOnScreen(Vec2 half, bool far) const {
    if (!area_->IsUnlock) return std::nullopt;  // nothing is written on it
    const bool mine = area_->team == BattleTeam::BlueTeam;
    // A newcomer chooses no goal before his lessons have come to it.
    if (!mine && !RQFramework::GuideCtrl::Reached(RQFramework::GuideCtrl::SetOut)) return std::nullopt;

    const FieldView& field = MazeBattle::Instance().Field();
    // One that stands on the right keeps out of the left corner, where the player can build.
    constexpr float leftCorner = -10;
    const bool onRight = place_->transform().Position().x > area_->position.x;
    const float left = onRight && mine && !far ? leftCorner : maze::kLand.x;
    const Vec2 low = field.ScreenAt(area_->position + Vec2{left, maze::kLand.y}) + half;
    const Vec2 high = field.ScreenAt(area_->position + Vec2{maze::kLand.Right(), maze::kLand.Top()}) - half;
    // From far above, where it would hide the castle, it leans out over the upper edge.
    const float leaning = std::clamp((field.CameraSize() - field::kFarAbove) / 8, 0.0f, 1.0f) * half.y;
    Vec2 corner = field.ScreenAt(place_->transform().Position().XY());
    if (far) corner.x = field.ScreenAt(area_->position).x;
    const float top = std::min(corner.y, high.y) + leaning, lowest = std::min(top, low.y);

    constexpr float margin = 20;
    const float seen = std::clamp(corner.x, margin + half.x, Screen::size.x - margin - half.x);
    const float farthest = std::max(low.x, high.x);
    const Vec2 wanted{std::clamp(seen, low.x, farthest), std::clamp(Screen::size.y - half.y, lowest, top)};

    std::vector<Rect> taken = MazeBattle::Instance().Orders().Covers();
    const Vec2 foot = field.ScreenAt(area_->position + Vec2{castle.x, castle.y});
    const Vec2 roof = field.ScreenAt(area_->position + Vec2{castle.Right(), castle.Top()});
    taken.push_back({foot.x, foot.y, roof.x - foot.x, roof.y - foot.y});
    // It doesn't give way to where it can't be read; only its rim may leave the screen.
    const Vec2 inside = half - Vec2{rim, rim};
    const Vec2 least{std::min(wanted.x, std::max(low.x, inside.x)), std::min(wanted.y, std::max(lowest, inside.y))};
    const Vec2 most{std::max(wanted.x, std::min(farthest, Screen::size.x - inside.x)), top};
    return FreePlace(wanted, half, least, most, taken);
}

void AreaSign::Write() const {
    const bool known = area_->IsUnlock, mine = area_->team == BattleTeam::BlueTeam;
    const bool folded = closed_ && !area_->StandsOpen();
    Get<SceneObject>("open").SetActive(known && !mine && !folded && !brief_);
    Get<SceneObject>("brief").SetActive(known && !mine && !folded && brief_);
    Get<SceneObject>("close").SetActive(known && !mine && folded);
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
    for (const auto* face : {"face", "briefFace", "closedFace"})
        Get<Image>(face).sprite = Assets::Current().Sprite(neutral ? "Buildings[flagGrey]" : "Buildings[flagRed]");
    const Prospect& prospect = prospects[static_cast<size_t>(maze::OddsAgainst(*area_))];
    Get<Label>("odds").SetText(prospect.word);
    Get<Label>("odds").color = Get<Label>("briefOdds").color = prospect.color;
    if (area_->StandsOpen()) {
        Get<Label>("name").SetText("空城");
        Get<Label>("power").SetText("<color=#FFD45A>派人站进去就归你</color>");
        Get<Label>("briefOdds").SetText("<color=#FFFFFF>空城</color>");
        Get<Label>("briefPower").SetText("<color=#FFD45A>派人去占</color>");
        return;
    }
    const char* const name = neutral ? "中立" : "怪物";
    Get<Label>("name").SetText(name);
    std::string power = std::to_string(area_->EnemyPower());
    if (area_->sinceRaid != 0 && area_->HasSomebodyToSend()) {
        const std::string left = RQFramework::UITextHelp::GetTimeShowFromSec(area_->SecondsToAttack());
        power += fmt::format("<color=#FF7A2F>({})</color>", left);
    }
    Get<Label>("power").SetText("战力：" + power);
    Get<Label>("briefPower").SetText(power);
    const bool judged = *prospect.word;
    Get<Label>("briefOdds").SetText(judged ? prospect.word : fmt::format("<color=#FFFFFF>{}</color>", name));
}
