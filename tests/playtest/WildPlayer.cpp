/*
 * Plays at random and checks after each burst that the game has kept its rules. Play alternates
 * Burst, which sends random events, with PlayOn, which lets a battle verb fight for a moment;
 * CheckRest comes now and then, and GoHome ends it. Meanwhile the handlers from WatchedHandlers
 * note purses in a list shared by the whole file, a log listener keeps the first error, and Watch
 * keeps the first question answered too fast. These only take notes: Burst reads them once its
 * frames are over and throws through Fail.
 */
#include "tests/playtest/WildPlayer.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <set>
#include <utility>

#include "client/core/UIModuleController.h"
#include "engine/base/Log.h"
#include "engine/base/TypeName.h"
#include "engine/render/Screen.h"
#include "engine/scene/World.h"
#include "engine/time/Clock.h"
#include "engine/ui/Button.h"
#include "engine/ui/RectTransform.h"
#include "screens/battle/common/BattleScene.h"
#include "screens/cards/CardRun.h"
#include "screens/cards/hand/Hand.h"
#include "server/AllHandlers.h"
#include "server/messages/AllMessages.h"
#include "server/state/RecordJson.h"
#include "server/state/Records.h"
#include "tests/playtest/BattleVerbs.h"

namespace playtest {
namespace {

using namespace engine;

// Gold, diamonds and energy.
using Purse = std::array<int, 3>;

// The purse as it was after the request. What the request cost shows only in the difference from
// the entry before it.
struct Change {
    std::string request;
    Purse left;
};
// By the requests of this burst; first the last one before it.
std::vector<Change> changes;
// Of the server, just now.
std::string asked;

std::string NameOf(const SceneObject& object) {
    return object.Parent() ? object.Parent()->Name() + "/" + object.Name() : object.Name();
}

// The widget must have a RectTransform, as the pointer is not checked here; Burst leaves out
// controls without one.
Vec2 MiddleOf(const SceneObject& widget) {
    const RectTransform& area = *RectTransform::Of(widget);
    return area.LocalToScreen(area.Area().Center());
}

// It is answered by leaving the battle.
bool Ends(const std::string& panel) {
    return panel == "WinUI" || panel == "FailUI" || panel == "RunLostPanel";
}

// A red tint below 1 on one of the button's own graphics counts as pressed. Buttons that can't be
// used are passed over, whatever their tint.
bool LooksPressed(const Button& button) {
    return button.Usable() && std::ranges::any_of(button.Owner().Components(), [](const auto& component) {
               const auto* graphic = dynamic_cast<const Graphic*>(component.get());
               return graphic && graphic->controlTint.r < 1;
           });
}

}  // namespace

EModel::Handlers WatchedHandlers() {
    using namespace EModel;
    // Static, so that the handlers below can reach it without a capture and it outlives this call.
    static const Handlers rules = AllHandlers();
    Handlers watched;
    const auto watch = [&]<class Message>() {
        if constexpr (requires { typename Message::Response; }) {
            // A message the rules have no handler for gets none here either.
            if (!rules.Find<Message>()) return;
            watched.Add<Message>([](const Message& request, PlayerRecords& player) {
                Message same = request;
                // Without this, two equal requests with different ids would give different texts,
                // and CheckPayments could not match them.
                same.RpcId = 0;
                asked = TypeName<Message>() + ToJson(same);
                return rules.Find<Message>()(request, player);
            });
        }
    };
// The lambda takes no argument to deduce the message from, so its type has to be named in the call
// to operator().
#define MESSAGE(name) watch.operator()<name>();
    OUTER_MESSAGES(MESSAGE)
#undef MESSAGE
    watched.afterChanges = [](PlayerRecords& player) {
        // The rules go first, so that the purse noted below includes whatever they still change.
        rules.afterChanges(player);
        const auto& account = player.Get<PlayerBaseInfo>();
        changes.push_back({asked, {account.Money, account.Crystal, account.Energy}});
    };
    return watched;
}

// The clock is part of the seed, in milliseconds: seed 7 after 2.5 s gives 2507. So another wild
// player, later in the same script, rolls differently.
WildPlayer::WildPlayer(Player& player)
    : player_(player),
      hands_(player.Window()),
      dice_(player.Seed() + static_cast<uint32_t>(SecondsSinceStart() * 1000)) {
    player.afterStep = [this] { Watch(); };
    listener_ = log::AddListener([this](const std::string& message, const std::string&, LogType type) {
        // What the server refuses is told to the player and no fault.
        const bool fault = type != LogType::Log && type != LogType::Warning && !message.starts_with("call ");
        if (fault && error_.empty()) error_ = message;
    });
}

// Both the listener and afterStep hold this object and must not outlive it. The frame goes back as
// well, since a burst may have left it at half a second, also when Fail throws.
WildPlayer::~WildPlayer() {
    log::RemoveListener(listener_);
    player_.afterStep = {};
    player_.frame = Player::kFrame;
}

void WildPlayer::Fail(const std::string& problem) const {
    std::string steps;
    for (const std::string& step : steps_) steps += "\n    " + step;
    throw std::runtime_error(fmt::format("{}; with --seed {}, after{}", problem, player_.Seed(), steps));
}

// 45 bursts are checked for rest after 20, 40 and 45.
void WildPlayer::Play(int bursts) {
    constexpr int untilRest = 20;
    for (int i = 1; i <= bursts; ++i) {
        Burst();
        PlayOn();
        if (i % untilRest == 0 || i == bursts) CheckRest();
    }
    GoHome();
}

void WildPlayer::Burst() {
    targets_.clear();
    // Only on the way home does he leave a battle by its menu.
    const SceneObject* const wayOut = player_.Find("btnExit");
    // Only what a finger could hit is a target: usable, its middle on the screen, and reached by a
    // touch. The pointers are bare, so they are gathered anew for each burst and used before its
    // frames run.
    for (const Control* control : World::Current().FindComponents<Control>()) {
        SceneObject& widget = control->Owner();
        if (!control->Usable() || !RectTransform::Of(widget) || &widget == wayOut) continue;
        const Vec2 at = MiddleOf(widget);
        if (Rect{0, 0, Screen::size.x, Screen::size.y}.Contains(at) && EventSystem::Current().Reaches(widget))
            targets_.push_back(&widget);
    }
    // The usual frame is listed twice, so half of the bursts run at normal speed and the others on
    // a slow machine.
    constexpr double frames[] = {Player::kFrame, Player::kFrame, 0.1, 0.5};
    player_.frame = frames[Roll(4)];
    steps_.push_back(fmt::format("{:.2f} s:", player_.frame));
    if (steps_.size() > 25) steps_.pop_front();
    for (int events = 1 + Roll(4); events > 0; --events) Event();
    // The last entry stays as the purse from which the first price of this burst is counted. An
    // empty list has no last entry to keep, hence the check.
    if (!changes.empty()) changes.erase(changes.begin(), changes.end() - 1);
    // The server answers one request at a time.
    player_.Frames(2 + Roll(3));
    CheckPayments();
    if (!error_.empty()) Fail("an error: " + error_);
    if (!unseen_.empty()) Fail(unseen_);
}

void WildPlayer::PlayOn() {
    if (!BattleScene::Exists() || BattleScene::Instance().PanelOpen() || player_.Find("LoadingPanel") || Roll(2))
        return;
    player_.frame = Player::kFrame;
    // Watch is off while the battle verb plays, so its quick answers are not held against the
    // game.
    player_.afterStep = {};
    CurrentBattle().fight(player_, 1 + Roll(4));
    player_.afterStep = [this] { Watch(); };
    // Whatever is open now counts as seen since second 0, so answering it in the next burst is no
    // fault.
    questions_.clear();
    for (const auto& [name, left] : Asked()) questions_[name] = {left, 0};
}

// Finger 0 comes up two times in three, otherwise 1 or 2. Press and release are rolled
// independently, so a finger may stay down over several bursts or be released without a press.
// Sides 6 to 11 are taps, half of all events.
void WildPlayer::Event() {
    const int finger = Roll(3) ? 0 : 1 + Roll(2);
    // Often where he was a moment ago.
    const Vec2 at = Roll(3) ? Somewhere() : last_;
    last_ = at;
    const auto note = [&](const char* what) {
        // Needs the step that Burst has begun. Finger 0 goes without its number: "tap 960,540",
        // but "tap2 960,540" for finger 2.
        steps_.back() += fmt::format(" {}{} {:.0f},{:.0f}", what, finger ? std::to_string(finger) : "", at.x, at.y);
    };
    switch (Roll(12)) {
        case 0:
            note("press");
            return hands_.Press(finger, at);
        case 1:
        case 2:
            note("move");
            return hands_.Move(finger, at);
        case 3:
            note("release");
            return hands_.Release(finger, at);
        case 4:
            steps_.back() += " back";
            return hands_.Back();
        case 5:
            steps_.back() += " type";
            return hands_.Type("小明");
        default:
            note("tap");
            return hands_.Tap(finger, at);
    }
}

Vec2 WildPlayer::Somewhere() {
    // The check for no targets must come first, as Roll(0) would divide by zero. Otherwise one
    // time in four it is any place on the screen.
    if (targets_.empty() || Roll(4) == 0) {
        return {static_cast<float>(Roll(static_cast<int>(Screen::size.x))),
                static_cast<float>(Roll(static_cast<int>(Screen::size.y)))};
    }
    const SceneObject& target = *targets_[static_cast<size_t>(Roll(static_cast<int>(targets_.size())))];
    steps_.back() += " (" + NameOf(target) + ")";
    return MiddleOf(target);
}

std::map<std::string, int> WildPlayer::Asked() const {
    std::map<std::string, int> asked;
    if (!BattleScene::Exists()) return asked;
    for (const std::string name : {"RewardPanel", "LawPanel", "FightShopPanel", "ChooseEnemyPanel", "SkillUpUI",
                                   "WinUI", "FailUI", "RunLostPanel"}) {
        const SceneObject* panel = BattleScene::Instance().Hud().Find(name);
        // The panels that end a battle don't count as asking while the loading panel is there.
        if (!panel || !panel->Active() || (Ends(name) && player_.Find("LoadingPanel"))) continue;
        // One law may follow on another.
        asked[name] = name == "LawPanel" ? CardRun::Instance().Run().offer.lawsLeft : 1;
    }
    return asked;
}

// A question is over when its panel is gone or its count has changed. If LawPanel asks with 2 laws
// left at 10.0 s and with 1 at 10.2 s, the first was answered after 0.2 s, less than 0.3, and is
// noted as unseen. The second then starts its own time at 10.2.
void WildPlayer::Watch() {
    constexpr double seen = 0.3;
    const auto asked = Asked();
    const double now = SecondsSinceStart();
    std::erase_if(questions_, [&](const auto& question) {
        const auto& [name, what] = question;
        const auto still = asked.find(name);
        if (still != asked.end() && still->second == what.left) return false;
        // Who leaves by the menu has answered nothing.
        const bool answered = Ends(name) || (BattleScene::Exists() && !player_.Find("LoadingPanel"));
        if (answered && now - what.since < seen && unseen_.empty()) unseen_ = name + " was answered unseen";
        return true;
    });
    // try_emplace leaves the time of a question that is already known, so it counts from when it
    // first appeared.
    for (const auto& [name, left] : asked) questions_.try_emplace(name, Question{left, now});
}

void WildPlayer::CheckPayments() const {
    // Two things may cost the same.
    std::set<std::pair<std::string, Purse>> paid;
    // Entry 0 is only the purse to start from. From {500, 20, 10} to {400, 20, 10} the price is
    // {100, 0, 0}; the same request at the same price again within the burst fails. Where no coin
    // went down, nothing was paid.
    for (size_t i = 1; i < changes.size(); ++i) {
        const auto& [request, left] = changes[i];
        Purse price;
        for (size_t coin = 0; coin < price.size(); ++coin) price[coin] = changes[i - 1].left[coin] - left[coin];
        if (std::ranges::all_of(price, [](int coins) { return coins <= 0; })) continue;
        if (!paid.emplace(request, price).second) {
            Fail(fmt::format("{} gold, {} diamonds and {} energy were paid twice for {}", price[0], price[1], price[2],
                             request));
        }
    }
}

void WildPlayer::CheckRest() {
    // These are all the fingers Event can roll; a new one there has to be released here too.
    for (int finger = 0; finger < 3; ++finger) hands_.Release(finger, last_);
    // The last burst may have left a long frame. The game then gets a second to settle before
    // anything is judged.
    player_.frame = Player::kFrame;
    player_.Run(1);
    player_.Draw();
    if (!EventSystem::Current().Touches().empty()) Fail("a touch is stuck");
    for (const Button* button : World::Current().FindComponents<Button>()) {
        if (LooksPressed(*button)) Fail(NameOf(button->Owner()) + " looks pressed");
    }
    for (const Hand* hand : World::Current().FindComponents<Hand>()) {
        if (hand->Pulls()) Fail("a card is still held");
    }
}

void WildPlayer::GoHome() {
    // What any player knows: the back key, and the ways out of a battle, its story and its choices.
    constexpr const char* waysOut[] = {"juqing_Skip_Button",    "WinUI/btnClose", "FailUI/btnClose",
                                       "RunLostPanel/btnClose", "btnExit",        "SkillUpUI/skipBtn"};
    constexpr int longest = 60;
    steps_.push_back("on the way home:");
    for (int i = 0; i < longest; ++i) {
        const bool away = BattleScene::Exists() || player_.Find("LoadingPanel") ||
                          RQFramework::UIModuleController::Instance().AnyWindow();
        if (!away) return;
        // The first way out in the list that a touch reaches is taken, so the order matters: the
        // closing buttons of the end panels come before btnExit. If none is reached, the back key
        // is pressed.
        const auto out = std::ranges::find_if(waysOut, [&](const char* way) {
            const SceneObject* button = player_.Find(way);
            return button && EventSystem::Current().Reaches(*button);
        });
        steps_.back() += fmt::format(" {}", out == std::end(waysOut) ? "back" : *out);
        if (out == std::end(waysOut))
            hands_.Back();
        else
            hands_.Tap(0, MiddleOf(*player_.Find(*out)));
        player_.Run(0.7);
        if (!error_.empty()) Fail("an error: " + error_);
    }
    Fail("he doesn't find home");
}

}  // namespace playtest
