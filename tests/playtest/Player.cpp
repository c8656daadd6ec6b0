/*
 * Runs the whole game without a visible window and plays it by orders, from a script or typed in.
 * A line is cut into words, Do finds the verb and checks the number of words, and the verb then
 * sends input or changes data and runs some frames. Time is `played`, which moves only in Frames,
 * so waiting costs no real time and the same script meets the same clock. The game saves into a
 * temporary folder that lives as long as the player, while Begin replaces the game itself on every
 * restart.
 */
#include "tests/playtest/Player.h"

#include <epoxy/gl.h>
#include <fmt/format.h>
#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <iostream>
#include <map>
#include <stdexcept>

#include "client/core/Main.h"
#include "client/core/UIModuleController.h"
#include "client/player/NetworkPlayerManager.h"
#include "config/client/ConfigManager.h"
#include "engine/assets/AssetFiles.h"
#include "engine/assets/KeyList.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "engine/render/Bitmap.h"
#include "engine/render/Screen.h"
#include "engine/time/Clock.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Control.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/RectTransform.h"
#include "screens/guide/PlayerGuidePanel.h"
#include "server/heroes/Heroes.h"
#include "server/items/Bag.h"
#include "server/messages/Login.h"
#include "server/messages/Player.h"
#include "server/session/SessionComponent.h"
#include "tests/playtest/BattleVerbs.h"
#include "tests/playtest/Hands.h"
#include "tests/playtest/Raid.h"
#include "tests/playtest/WildPlayer.h"

namespace playtest {
namespace {

using namespace engine;

// 1 January 2024, 12:00 in China, and on from there.
double played = 0;
// In milliseconds, while `played` is in seconds. The clock verb moves only this one, so the date
// jumps but the monotonic clock goes on evenly.
int64_t startOfTime = 1704081600000;

// As it never returns, code after a failed check may rely on what was checked. PlayTyped prints
// the problem; Play takes a picture and stops.
[[noreturn]] void Fail(const std::string& problem) {
    throw std::runtime_error(problem);
}

// Words are separated by spaces; "one word" keeps its own.
std::vector<std::string> ReadWords(std::string_view line) {
    std::vector<std::string> words;
    // `open` tells that a word has begun, `quoted` that spaces belong to it. So a"b c" is the one
    // word ab c, and "" is an empty word.
    bool quoted = false, open = false;
    for (const char c : line) {
        if (c == '"') {
            quoted = !quoted;
            if (quoted && !open) words.emplace_back();
            open = true;
        } else if ((c == ' ' || c == '\t' || c == '\r') && !quoted) {
            // Only at the start of a word does # begin a comment; a#b stays as it is.
            open = false;
        } else if (c == '#' && !quoted && !open) {
            break;
        } else {
            if (!open) words.emplace_back();
            open = true;
            words.back() += c;
        }
    }
    return words;
}

using Keys = std::map<const SceneObject*, std::string>;

Keys AllKeys() {
    Keys keys;
    for (const KeyList* list : World::Current().FindComponents<KeyList>()) {
        for (const auto& [key, target] : list->entries) {
            // Entries that don't point to a scene object are passed over. An object with several
            // keys keeps the one found first.
            if (const auto* object = dynamic_cast<const SceneObject*>(target.Get())) keys.emplace(object, key);
        }
    }
    return keys;
}

// Active, on a canvas, not faded out, and at least partly on the screen.
bool Visible(const SceneObject& object) {
    if (!object.Active() || object.Dying() || !object.GetInParents<Canvas>()) return false;
    // A faded group hides all that is below it, so every parent is asked too.
    for (const SceneObject* above = &object; above; above = above->Parent()) {
        const auto* group = above->Get<CanvasGroup>();
        if (group && group->Enabled() && group->alpha < 0.02f) return false;
    }
    const RectTransform* const rect = RectTransform::Of(object);
    if (!rect) return false;
    const engine::Rect area = rect->Area();
    const Vec2 a = rect->LocalToScreen({area.x, area.y}), b = rect->LocalToScreen({area.Right(), area.Top()});
    // Either corner may be the lower one on the screen, hence min and max. Touching the edge from
    // outside isn't enough to be seen.
    return std::max(a.x, b.x) > 0 && std::max(a.y, b.y) > 0 && std::min(a.x, b.x) < Screen::size.x &&
           std::min(a.y, b.y) < Screen::size.y;
}

// Joined by spaces, so labels saying "Gold" and "5" can be looked for as "Gold 5".
std::string TextsIn(const SceneObject& object) {
    std::string texts;
    for (const Label* label : object.GetAllInChildren<Label>()) {
        if (!label->Text().empty()) texts.append(texts.empty() ? "" : " ").append(label->Text());
    }
    return texts;
}

// Only for objects that have passed Visible, which makes sure that there is a rect.
Vec2 CenterOf(const SceneObject& object) {
    const RectTransform* const rect = RectTransform::Of(object);
    return rect->LocalToScreen(rect->Area().Center());
}

// A path may leave out levels: Shop/Buy is any Buy somewhere below a Shop. Each part is a name or
// a key.
SceneObject* FindByPath(std::string_view path, const Keys& keys) {
    const auto parts = Split(path, '/');
    const auto matches = [&](const SceneObject& object, std::string_view part) {
        const auto key = keys.find(&object);
        return object.Name() == part || (key != keys.end() && key->second == part);
    };
    const std::function<SceneObject*(SceneObject&, size_t)> below = [&](SceneObject& object,
                                                                        size_t depth) -> SceneObject* {
        // A match moves on to the next part for everything below it. If the last part matches
        // something that can't be seen, the step is taken back, so that a visible object of the
        // same name further down can still be found.
        if (matches(object, parts[depth]) && ++depth == parts.size()) {
            if (Visible(object)) return &object;
            --depth;
        }
        for (int i = 0; i < object.ChildCount(); ++i) {
            if (!object.Child(i).Active()) continue;
            if (SceneObject* found = below(object.Child(i), depth)) return found;
        }
        return nullptr;
    };
    // What was opened last lies on top and is meant.
    SceneObject* found = nullptr;
    // False lets the walk go on, so a match below a later root replaces an earlier one. Within one
    // root the first match counts.
    World::Current().Walk(false, [&](SceneObject& object) {
        if (!object.Parent()) {
            if (SceneObject* match = below(object, 0)) found = match;
        }
        return false;
    });
    return found;
}

}  // namespace

// "90" is 90 seconds, "2m" is 120 and "+1.5h" is 5400. The plus sign is only for reading.
double ParseTime(std::string_view text) {
    if (text.starts_with('+')) text.remove_prefix(1);
    double unit = 1;
    if (!text.empty()) {
        const size_t kind = std::string_view("smhd").find(text.back());
        constexpr double kUnits[] = {1, 60, 3600, 86400};
        if (kind != std::string_view::npos) {
            unit = kUnits[kind];
            text.remove_suffix(1);
        }
    }
    return ParseFloat(text) * unit;
}

Player::Player(const Options& options) : options_(options) {
    // All of the environment has to be set before Begin starts the game. The 0 keeps a driver that
    // is already chosen, so a run can be watched in a real window.
    setenv("SDL_VIDEODRIVER", "offscreen", 0);
    setenv("SDL_AUDIODRIVER", "dummy", 0);
    char folder[] = "/tmp/playtest-XXXXXX";
    // mkdtemp writes the real name over the X's, which is why the folder is an array and not a
    // constant string.
    if (!mkdtemp(folder)) Fail("There is no room for a saved game in /tmp");
    dataFolder_ = folder;
    // The 1 replaces any folder set before, so a run saves into its own.
    setenv("GAME_DATA", folder, 1);
    // Has to be in place before the game starts and reads it.
    if (!options.state.empty()) std::filesystem::copy_file(options.state, dataFolder_ + "/game.db");
    Texture::neverMissing = true;
    // Both clocks follow `played`, so whatever waits in the game waits for frames.
    SetWallClock([] { return startOfTime + static_cast<int64_t>(played * 1000); });
    SetMonotonicClock([] { return played; });
    Begin();
}

Player::~Player() {
    // The game still writes on its way out, so the folder goes last. The error code keeps
    // remove_all from throwing out of a destructor.
    server_.reset();
    game_.reset();
    std::error_code ignored;
    std::filesystem::remove_all(dataFolder_, ignored);
}

void Player::Begin() {
    // The old game is gone before the new one is made, so the new one finds all that the old one
    // saved.
    server_.reset();
    game_.reset();
    // Seeded afresh at each start, so a restart draws the same numbers again.
    engine::Random::Seed(options_.seed);
    // Screen::size outlives the game, so a size set by a script still holds after a restart.
    app::Game::Options options{.width = options_.width, .height = options_.height, .screen = Screen::size};
    if (!options_.scene.empty()) options.scene = options_.scene;
    game_ = std::make_unique<app::Game>(options);
    // No waiting between frames: they go as fast as they can be computed.
    game_->engine.window.SetFrameCap(0);
    game_->engine.Draw();
    Frames(2);
}

// One frame steps once, and again for as long as TakeInput says that more is waiting. Those extra
// steps are a millisecond each: a press and two more orders behind it take `frame` + 0.002 s. So
// quick input is seen in its order without using up whole frames.
void Player::Frames(int count) {
    for (int i = 0; i < count; ++i) {
        constexpr double untilNextOrder = 0.001;
        double passed = frame;
        for (bool more = true; more; passed = untilNextOrder) {
            more = game_->engine.TakeInput();
            // Time moves first, so the server and the game see the same new moment in this step.
            played += passed;
            if (server_) server_->Update();
            game_->engine.Step(passed);
            UpdateLayouts();
            game_->engine.EndFrame();
            // Called after the extra steps too, so whoever watches misses none of them.
            if (afterStep) afterStep();
        }
    }
}

void Player::Run(double seconds) {
    // To the nearest frame, but at least one: with frames of 0.1 s, 0.26 s are three, and 0 s is
    // still one.
    Frames(std::max(1, static_cast<int>(std::lround(seconds / frame))));
}

void Player::PlayTyped() {
    std::string line;
    while (std::getline(std::cin, line)) {
        try {
            if (const Words words = ReadWords(line); !words.empty()) Do(words);
        } catch (const std::exception& error) {
            // Unlike in a script, a mistake only gets printed, and the next line may try again.
            fmt::print("{}\n", error.what());
        }
        // Whoever reads the answers through a pipe would otherwise wait for a full buffer.
        std::fflush(stdout);
    }
}

void Player::Play(const std::string& scriptFile) {
    std::ifstream script(scriptFile);
    if (!script) Fail("\"" + scriptFile + "\" can't be read");
    std::string line;
    // Empty lines and comments count too, so the number agrees with an editor's.
    for (int number = 1; std::getline(script, line); ++number) {
        const Words words = ReadWords(line);
        if (words.empty()) continue;
        try {
            Do(words);
        } catch (const std::exception& error) {
            const std::string picture =
                AssetFile("../" + std::filesystem::path(scriptFile).stem().string() + "-failed.png");
            // Taken while the game is still in the state that failed; throwing on from here ends
            // the script.
            Shoot(picture);
            Fail(fmt::format("{}:{}: {}\n  {}\n  {} shows it", scriptFile, number, line, error.what(), picture));
        }
    }
}

// ---- What a script can say

const std::vector<Verb>& Player::Verbs() {
    // Each has its name, the number of words it needs at least after that, and what it does. A
    // word beyond that number is optional, and the verb has to check for it.
    static const std::vector<Verb> verbs{
        {"tap", 1, [](Player& player, const Words& words) { player.Tap(words[1]); }},
        {"follow", 0, [](Player& player, const Words& words) { player.Follow(words); }},
        {"drag", 2,
         [](Player& player, const Words& words) {
             player.Drag(words[1], words[2], words.size() > 3 ? ParseTime(words[3]) : 0.3);
         }},
        {"hold", 2,
         [](Player& player, const Words& words) {
             // The finger stays down when this is over, so a script can look at a drag halfway.
             // The release verb lifts it where it was last.
             player.Events().PointerDown(0, player.PlaceOf(words[1]));
             player.Frames(1);
             player.Events().PointerMove(0, player.PlaceOf(words[2]));
             player.Frames(2);
         }},
        {"release", 0,
         [](Player& player, const Words&) {
             player.Events().PointerUp(0, player.Events().Mouse());
             player.Frames(1);
         }},
        {"pinch", 2,
         [](Player& player, const Words& words) {
             player.Pinch(player.PlaceOf(words[1]), static_cast<float>(ParseFloat(words[2])));
         }},
        {"wheel", 2,
         [](Player& player, const Words& words) {
             // The pointer goes there first, as a real mouse would before its wheel turns.
             player.Events().PointerMove(0, player.PlaceOf(words[1]));
             player.Events().Wheel(player.PlaceOf(words[1]), static_cast<float>(ParseFloat(words[2])));
             player.Frames(1);
         }},
        {"type", 1,
         [](Player& player, const Words& words) {
             player.Events().Type(words[1]);
             player.Frames(1);
         }},
        {"key", 1, [](Player& player, const Words& words) { player.Press(words[1]); }},
        {"together", 1, [](Player& player, const Words& words) { player.Together(words); }},
        {"slow", 1, [](Player& player, const Words& words) { player.frame = std::max(ParseTime(words[1]), kFrame); }},
        {"wild", 1,
         [](Player& player, const Words& words) {
             // A server that an earlier order has set up is kept, with its own handlers.
             if (!player.server_)
                 player.server_ = std::make_unique<EModel::SessionComponent>(Preferences::Current(), WatchedHandlers());
             WildPlayer(player).Play(static_cast<int>(ParseInt(words[1])));
         }},
        {"run", 1, [](Player& player, const Words& words) { player.Run(ParseTime(words[1])); }},
        {"wait", 2,
         [](Player& player, const Words& words) {
             player.Wait(words[1], words[2], words.size() > 3 ? ParseTime(words[3]) : 10);
         }},
        {"expect", 2, [](Player& player, const Words& words) { player.Expect(words); }},
        {"shot", 1, [](Player& player, const Words& words) { player.Shoot(words[1]); }},
        {"figures", 1, [](Player& player, const Words& words) { player.Measure(ParseTime(words[1])); }},
        {"tree", 0, [](Player& player, const Words&) { fmt::print("{}", player.Tree()); }},
        {"size", 1, [](Player& player, const Words& words) { player.Resize(words[1]); }},
        {"clock", 1,
         [](Player& player, const Words& words) {
             startOfTime += static_cast<int64_t>(ParseTime(words[1]) * 1000);
             player.Frames(1);
         }},
        {"disk", 1,
         [](Player& player, const Words& words) {
             // Whatever was set before is lifted first, so any word but full leaves the disk as it
             // normally is.
             player.disk_.reset();
             if (words[1] == "full") player.disk_.emplace(player.dataFolder_, 0);
         }},
        {"restart", 0, [](Player& player, const Words&) { player.Begin(); }},
        {"keep", 1,
         [](Player& player, const Words& words) {
             // The saved game is only complete once the game has closed. The script then goes on
             // from a fresh start and not from the screen it was on.
             player.server_.reset();
             player.game_.reset();  // which writes all that is left to save
             std::filesystem::copy_file(player.dataFolder_ + "/game.db", words[1],
                                        std::filesystem::copy_options::overwrite_existing);
             player.Begin();
         }},
        {"scene", 1,
         [](Player& player, const Words& words) {
             // Kept in the options, so later restarts begin in this scene as well.
             player.options_.scene = words[1];
             player.Begin();
         }},
        {"open", 1,
         [](Player& player, const Words& words) {
             RQFramework::UIModuleController::Instance().Open(words[1]);
             player.Frames(1);
         }},
        {"player", 1, [](Player& player, const Words& words) { player.ComeHome(words[1]); }},
        {"give", 1, [](Player& player, const Words& words) { player.Give(words[1]); }},
        {"heroes", 0, [](Player& player, const Words&) { player.MeetAllHeroes(); }},
        {"chapter", 1,
         [](Player& player, const Words& words) {
             auto* const guide = RQFramework::UIModuleController::Instance().Find("PlayerGuidePanel");
             dynamic_cast<PlayerGuidePanel&>(*guide).ShowStepGridBtn(static_cast<int>(ParseInt(words[1])));
             player.Frames(1);
         }},
        {"raid", 0,
         [](Player& player, const Words&) {
             player.server_ = std::make_unique<EModel::SessionComponent>(Preferences::Current(), RaidHandlers());
         }},
        {"battle", 1, mazeVerbs.enter},
        {"cards", 1, cardVerbs.enter},
        {"until", 1, HoldUntil},
        {"sell", 0, SellAll},
        {"deal", 1, DealCards},
        {"timed", 1, SetTimeLimit},
        {"wave", 1, SendWave},
        {"falls", 1, SetFalls},
        {"fight", 1, [](Player& player, const Words& words) { CurrentBattle().fight(player, ParseTime(words[1])); }},
        {"win", 0, [](Player&, const Words&) { CurrentBattle().win(); }},
        {"reach", 1, [](Player& player, const Words& words) { player.Reach(static_cast<int>(ParseInt(words[1]))); }},
        {"crowd", 1, [](Player&, const Words& words) { CurrentBattle().crowd(static_cast<int>(ParseInt(words[1]))); }},
    };
    return verbs;
}

void Player::Do(const Words& words) {
    const auto verb = std::ranges::find(Verbs(), words[0], &Verb::name);
    if (verb == Verbs().end()) Fail("there is no command \"" + words[0] + "\"");
    // The verb is itself one of the words: drag needs 2 and so a line of at least 3. This check is
    // what lets verbs read words[1] without asking.
    if (words.size() <= verb->words) Fail("\"" + words[0] + "\" wants more words");
    verb->run(*this, words);
}

// Once, or so many times with a look at each.
void Player::Follow(const Words& words) {
    // A plain follow taps what is there now. With a number, even 1, each tap waits up to ten
    // seconds for the guide to come.
    const bool counted = words.size() > 1;
    for (int64_t taps = counted ? ParseInt(words[1]) : 1; taps > 0; --taps) {
        if (counted) {
            Wait("GuideBaseView", "shown", 10);
            Run(1);  // the map may still be moving below it
        }
        const Vec2 at = PlaceOf("GuideBaseView");
        // Given as numbers and not by name, the place names no object, so Tap doesn't look whether
        // something covers it.
        Tap(fmt::format("{},{}", at.x, at.y));
    }
}

// These go straight to the engine, while the keys of Together go through the window's queue.
void Player::Press(const std::string& key) {
    if (key == "back")
        game_->engine.PressBack();
    else if (key == "enter")
        game_->engine.PressEnter();
    else if (key == "backspace")
        Events().Press(Key::Backspace);
    else
        Fail("there are the keys back, enter and backspace");
    Frames(1);
}

// Each word after the first is a whole event in quotes, as in: together "press Map 1" "move
// 300,200 1" "release 300,200 1". No frame runs in between, so every target has to be in sight
// before the first event takes effect.
void Player::Together(const Words& words) {
    const Hands hands(Window());
    for (size_t i = 1; i < words.size(); ++i) {
        const Words event = ReadWords(words[i]);
        if (event.size() < 2) Fail("\"" + words[i] + "\" wants more words");
        // Without a number it is finger 0, the mouse.
        const int finger = event.size() > 2 ? static_cast<int>(ParseInt(event[2])) : 0;
        if (event[0] == "tap")
            hands.Tap(finger, PlaceOf(event[1]));
        else if (event[0] == "press")
            hands.Press(finger, PlaceOf(event[1]));
        else if (event[0] == "move")
            hands.Move(finger, PlaceOf(event[1]));
        else if (event[0] == "release")
            hands.Release(finger, PlaceOf(event[1]));
        else if (words[i] == "key back" || words[i] == "held back")
            hands.Back(event[0] == "held");
        else
            Fail("there are the events tap, press, move, release, key back and held back");
    }
    // One call is enough, as a frame keeps stepping until no input is waiting.
    Frames(1);
}

void Player::Resize(const std::string& wanted) {
    const auto size = Split(wanted, 'x');
    if (size.size() != 2) Fail("a size is something like 2340x1080");
    // Only whole numbers are read here: 2340x1080 makes the width 2340 and the height 1080.
    Screen::size = {static_cast<float>(ParseInt(size[0])), static_cast<float>(ParseInt(size[1]))};
    game_->engine.Draw();
    Frames(1);
}

void Player::Give(const std::string& items) {
    // The records note here what they change. As no message from the server brings these changes,
    // the client is told of them by hand once they are saved.
    EModel::PlayerNews news;
    EModel::PlayerRecords records(Preferences::Current(), news);
    Grant(records, EModel::DecodeItem(items));
    records.Save();
    // Only what has changed is among the news: an order for items alone may leave the base data
    // empty.
    if (news.items) RQFramework::player().UpdatePlayerItemData(*news.items);
    if (news.baseData) RQFramework::player().UpdatePlayerBaseData(*news.baseData);
    Frames(1);
}

void Player::MeetAllHeroes() {
    EModel::PlayerNews news;
    EModel::PlayerRecords records(Preferences::Current(), news);
    for (const auto* hero : RQFramework::ConfigManager::Instance().GetHeroDataList()) {
        // Heroes that are there already are left alone and keep what they have reached.
        if (!EModel::FindHero(records, hero->ID)) EModel::AddHero(records, hero->ID);
    }
    records.Save();
    if (news.heroes) RQFramework::player().UpdatePlayerAllHeroData(*news.heroes);
    Frames(1);
}

void Player::Reach(int stage) {
    EModel::PlayerNews news;
    EModel::PlayerRecords records(Preferences::Current(), news);
    // The stage is written to the saved data and then to the client's copy, so that both agree
    // without a restart.
    records.Change<EModel::PlayerBaseInfo>().PveMaxLevel = stage;
    records.Save();
    RQFramework::player().UpdatePlayerBaseData(*news.baseData);
    Frames(1);
}

void Player::ComeHome(const std::string& name) {
    using namespace EModel;
    constexpr int tutorialDone = 12;
    auto& server = SessionComponent::Instance();
    // Both calls are sent before any frame runs, and only the second is waited for. The result of
    // the first is read after that, which relies on the server answering in order.
    const auto role = server.Call(C2G_CreateRole{.PlayerBase = PlayerBaseDataServer{.NickName = name}});
    const auto guide = server.Call(C2G_UpdatePlayerGuide{.GuideStep = tutorialDone});
    while (!guide.IsCompleted()) Frames(1);
    if (role.GetResult().Error != 0) Fail("the server knows a player already");
    Tap("EnterGameBtn");
    // The main panel comes up beneath the loading panel, so it can be used only when that one has
    // gone.
    Wait("MainPanel", "shown", 20);
    Wait("LoadingPanel", "hidden", 20);
}

// Names and keys come before texts. A text has to be the whole of a label, and of several visible
// ones the last is taken. Null means that nothing of the kind can be seen.
SceneObject* Player::Find(std::string_view target) const {
    if (SceneObject* found = FindByPath(target, AllKeys())) return found;
    SceneObject* found = nullptr;
    for (const Label* label : World::Current().FindComponents<Label>()) {
        if (label->Text() == target && Visible(label->Owner())) found = &label->Owner();
    }
    return found;
}

Vec2 Player::PlaceOf(const std::string& target) const {
    const auto numbers = Split(target, ',');
    // "120,45.5" is a point on the screen. A single letter in it makes it a name to look for.
    if (numbers.size() == 2 && target.find_first_not_of("0123456789.,-") == target.npos) {
        return {static_cast<float>(ParseFloat(numbers[0])), static_cast<float>(ParseFloat(numbers[1]))};
    }
    const SceneObject* const object = Find(target);
    // The list of what can be seen helps to find a misspelled name.
    if (!object) Fail(fmt::format("\"{}\" can't be seen; these can:\n{}", target, Tree()));
    return CenterOf(*object);
}

void Player::Tap(const std::string& target) {
    EventSystem& events = game_->engine.events;
    const Vec2 at = PlaceOf(target);
    if (const SceneObject* const object = Find(target)) {
        // The first hit is the topmost, the one that would get the touch.
        const auto hits = events.HitsAt(at);
        const SceneObject* const top = hits.empty() ? nullptr : hits.front();
        // True for the object itself as well: the climb from `below` starts with it and ends at
        // null if `above` isn't met.
        const auto isAbove = [](const SceneObject* above, const SceneObject* below) {
            while (below && below != above) below = below->Parent();
            return below != nullptr;
        };
        // The face of a button lets touches through to the button.
        const auto* control = object->GetInParents<Control>();
        // The tap is good if the top hit belongs to the target's control, or if the target lies
        // within the top hit, as a text does that takes no touches itself. For the text "Buy" the
        // button's face is hit, and both are below the same button. With no hit at all nothing can
        // cover it.
        if (top && !isAbove(control ? &control->Owner() : object, top) && !isAbove(top, object)) {
            Fail(fmt::format("\"{}\" is covered by \"{}\"", target, top->Name()));
        }
    }
    events.PointerMove(0, at);
    events.PointerDown(0, at);
    // The press gets frames of its own before the release, so what shows or starts on pressing has
    // time to do so.
    Frames(2);
    events.PointerUp(0, at);
    Frames(2);
}

void Player::Pinch(Vec2 at, float factor) {
    EventSystem& events = game_->engine.events;
    // The fingers are 100 from the middle when they are closest. For a factor of 2 they go from
    // 100 to 200, and for 0.5 from 200 to 100. The factor has to be above 0.
    const Vec2 reach{factor > 1 ? 100 : 100 / factor, 0};
    // Fingers 1 and 2, as 0 is the mouse.
    events.PointerDown(1, at - reach);
    events.PointerDown(2, at + reach);
    Frames(1);
    constexpr int steps = 8;
    for (int i = 1; i <= steps; ++i) {
        // In even steps: the fourth of eight towards a factor of 2 is 1.5.
        const float now = std::lerp(1.0f, factor, static_cast<float>(i) / steps);
        events.PointerMove(1, at - reach * now);
        events.PointerMove(2, at + reach * now);
        Frames(1);
    }
    events.PointerUp(1, at - reach * factor);
    events.PointerUp(2, at + reach * factor);
    Frames(1);
}

void Player::Drag(const std::string& from, const std::string& to, double seconds) {
    EventSystem& events = game_->engine.events;
    // Both are looked up before the press, because what is dragged may cover or move the other.
    const Vec2 begin = PlaceOf(from), end = PlaceOf(to);
    events.PointerDown(0, begin);
    Frames(1);
    // At least two moves, however short the time, so that a drag never looks like a single jump.
    // The last one lands exactly on the end.
    const int steps = std::max(2, static_cast<int>(seconds / frame));
    for (int i = 1; i <= steps; ++i) {
        events.PointerMove(0, Lerp(begin, end, static_cast<float>(i) / static_cast<float>(steps)));
        Frames(1);
    }
    events.PointerUp(0, end);
    Frames(1);
}

void Player::Wait(const std::string& target, const std::string& state, double timeout) {
    // Checked first, or a misspelled state would only show after the whole timeout.
    if (state != "shown" && state != "hidden") Fail("one waits for something to be shown or hidden");
    // In the game's time. If it is already as wanted, no frame runs at all.
    const double end = played + timeout;
    while ((Find(target) != nullptr) != (state == "shown")) {
        if (played > end)
            Fail(fmt::format("\"{}\" is not {} after {} s; this is:\n{}", target, state, timeout, Tree()));
        Frames(1);
    }
}

void Player::Expect(const Words& words) {
    const SceneObject* const object = Find(words[1]);
    // Hidden comes first, since it is the one case where finding nothing is right. Nothing here
    // waits: it is the present moment that counts.
    if (words[2] == "hidden") {
        if (object) Fail("\"" + words[1] + "\" can be seen");
        return;
    }
    if (!object) Fail(fmt::format("\"{}\" can't be seen; these can:\n{}", words[1], Tree()));
    if (words[2] == "shown") return;
    // The verb only makes sure of two words, but text needs a third, so it is counted here.
    if (words[2] != "text" || words.size() < 4) Fail("one expects shown, hidden or text \"...\"");
    const std::string texts = TextsIn(*object);
    // A part of the text is enough, and the labels below the object count too.
    if (texts.find(words[3]) == texts.npos) Fail(fmt::format("\"{}\" says \"{}\"", words[1], texts));
}

void Player::Measure(double seconds) {
    constexpr double kMega = 1 << 20;
    // Real time, unlike everywhere else here, as the game's clock says nothing about the work a
    // frame takes.
    const auto now = [] {
        return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now().time_since_epoch()).count();
    };
    const int frames = std::max(1, static_cast<int>(std::lround(seconds / frame)));
    double step = 0, draw = 0, longest = 0;
    size_t mostUploaded = 0;
    // On for all other orders since the constructor; off only while frames are measured.
    Texture::neverMissing = false;
    for (int i = 0; i < frames; ++i) {
        const double begin = now();
        Frames(1);
        const double stepped = now();
        game_->engine.Draw();
        game_->engine.window.Show();
        // What goes to an invisible window would only pile up.
        glFinish();
        // By now glFinish has waited for the drawing, so this counts the work itself and not only
        // the giving of orders.
        const double drawn = now();
        step += stepped - begin;
        draw += drawn - stepped;
        longest = std::max(longest, drawn - begin);
        mostUploaded = std::max(mostUploaded, Texture::BytesUploaded());
    }
    Texture::neverMissing = true;
    // Linux counts in pages here: all of them first, then those in memory. The first is read only
    // to get to the second, which times the page size gives bytes.
    std::ifstream pages("/proc/self/statm");
    size_t all = 0, resident = 0;
    pages >> all >> resident;
    fmt::print(
        "{} frames: {:.2f} ms for the game and {:.2f} ms to draw it, {:.0f} ms the longest; {} draw calls; "
        "{:.0f} MB of pictures, {:.1f} MB uploaded in one frame; {:.0f} MB of memory\n",
        frames, step / frames, draw / frames, longest, game_->engine.painter.Calls(),
        static_cast<double>(Texture::BytesKept()) / kMega, static_cast<double>(mostUploaded) / kMega,
        static_cast<double>(resident * static_cast<size_t>(sysconf(_SC_PAGESIZE))) / kMega);
}

void Player::Shoot(const std::string& file) {
    // Frames steps the game without a call to Draw, so the window would otherwise hold an older
    // picture.
    game_->engine.Draw();
    SavePng(game_->engine.window.Capture(), file);
}

std::string Player::Tree() const {
    std::string tree;
    const Keys keys = AllKeys();
    const std::function<void(const SceneObject&, int)> add = [&](const SceneObject& object, int depth) {
        if (!object.Active()) return;
        const auto key = keys.find(&object);
        const Label* const label = object.Get<Label>();
        // Only what a script might name or read gets a line: keys, texts, controls, and whatever
        // has nothing printed above it yet.
        const bool telling =
            key != keys.end() || (label && !label->Text().empty()) || object.Get<Control>() || depth == 0;
        if (telling && Visible(object)) {
            const RectTransform& rect = *RectTransform::Of(object);
            const Vec2 center = CenterOf(object);
            // The empty text padded to twice the depth makes the indent. A line may read: BuyBtn
            // key=buy "Buy" 960,540 200x80, with the center first and the rect's own size after
            // it.
            tree += fmt::format("{:{}}{}", "", depth * 2, object.Name());
            if (key != keys.end() && key->second != object.Name()) tree += fmt::format(" key={}", key->second);
            if (label) tree += fmt::format(" \"{}\"", label->Text());
            tree += fmt::format(" {:.0f},{:.0f} {:.0f}x{:.0f}\n", center.x, center.y, rect.Width(), rect.Height());
            // Only a printed line moves its children in, so those of an object left out stand
            // where it would have stood.
            ++depth;
        }
        for (int i = 0; i < object.ChildCount(); ++i) add(object.Child(i), depth);
    };
    World::Current().Walk(false, [&](SceneObject& object) {
        if (!object.Parent()) add(object, 0);
        return false;
    });
    return tree;
}

}  // namespace playtest
