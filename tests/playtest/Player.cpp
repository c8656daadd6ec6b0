#include "tests/playtest/Player.h"

#include <fmt/format.h>

#include <algorithm>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <map>
#include <stdexcept>

#include "battle/cards/fight/Formation.h"
#include "battle/maze/units/SoldierUnitC.h"
#include "battle/start/PrepareCardRun.h"
#include "battle/start/PrepareMaze.h"
#include "battle/start/TempDataSave.h"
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
#include "screens/battle/MazeBattle.h"
#include "screens/battle/StageRun.h"
#include "screens/cards/CardRun.h"
#include "server/heroes/Heroes.h"
#include "server/items/Bag.h"
#include "server/messages/Login.h"
#include "server/messages/Player.h"
#include "server/session/SessionComponent.h"
#include "tests/playtest/Raid.h"
#include "tools/play-cards/Players.h"
#include "tools/play-maze/FairPlayer.h"

namespace playtest {
namespace {

using namespace engine;

constexpr double kFrame = 1.0 / 30;

// 1 January 2024, 12:00 in China, and on from there.
double played = 0;
int64_t startOfTime = 1704081600000;

[[noreturn]] void Fail(const std::string& problem) {
    throw std::runtime_error(problem);
}

// "5s", "2m", "+1d", "0.5"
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

// Words are separated by spaces; "one word" keeps its own.
std::vector<std::string> ReadWords(std::string_view line) {
    std::vector<std::string> words;
    bool quoted = false, open = false;
    for (const char c : line) {
        if (c == '"') {
            quoted = !quoted;
            if (quoted && !open) words.emplace_back();
            open = true;
        } else if ((c == ' ' || c == '\t' || c == '\r') && !quoted) {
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
            if (const auto* object = dynamic_cast<const SceneObject*>(target.Get())) keys.emplace(object, key);
        }
    }
    return keys;
}

// Active, on a canvas, not faded out, and at least partly on the screen.
bool Visible(const SceneObject& object) {
    if (!object.Active() || object.Dying() || !object.GetInParents<Canvas>()) return false;
    for (const SceneObject* above = &object; above; above = above->Parent()) {
        const auto* group = above->Get<CanvasGroup>();
        if (group && group->Enabled() && group->alpha < 0.02f) return false;
    }
    const RectTransform* const rect = RectTransform::Of(object);
    if (!rect) return false;
    const engine::Rect area = rect->Area();
    const Vec2 a = rect->LocalToScreen({area.x, area.y}), b = rect->LocalToScreen({area.Right(), area.Top()});
    return std::max(a.x, b.x) > 0 && std::max(a.y, b.y) > 0 && std::min(a.x, b.x) < Screen::size.x &&
           std::min(a.y, b.y) < Screen::size.y;
}

std::string TextsIn(const SceneObject& object) {
    std::string texts;
    for (const Label* label : object.GetAllInChildren<Label>()) {
        if (!label->Text().empty()) texts.append(texts.empty() ? "" : " ").append(label->Text());
    }
    return texts;
}

Vec2 CenterOf(const SceneObject& object) {
    const RectTransform* const rect = RectTransform::Of(object);
    return rect->LocalToScreen(rect->Area().Center());
}

SceneObject* FindByPath(std::string_view path, const Keys& keys) {
    const auto parts = Split(path, '/');
    const auto matches = [&](const SceneObject& object, std::string_view part) {
        const auto key = keys.find(&object);
        return object.Name() == part || (key != keys.end() && key->second == part);
    };
    const std::function<SceneObject*(SceneObject&, size_t)> below = [&](SceneObject& object,
                                                                        size_t depth) -> SceneObject* {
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
    World::Current().Walk(false, [&](SceneObject& object) {
        if (!object.Parent()) {
            if (SceneObject* match = below(object, 0)) found = match;
        }
        return false;
    });
    return found;
}

// So many fighters a side meet in the player's home.
// Whatever fights there is, of all kinds, begins anew with so many more on each side.
void FillCardBattle(int count) {
    auto& run = const_cast<cards::GameManager&>(CardRun::Instance().Run());
    if (!run.fight) Fail("no fight is on");
    constexpr cards::Kind kinds[] = {cards::Kind::Soldier, cards::Kind::HeavyWarrior, cards::Kind::Archer,
                                     cards::Kind::Imp,     cards::Kind::Mage,         cards::Kind::Elf};
    for (int i = 0; i < count; ++i) {
        for (const cards::Side side : {cards::Side::Player, cards::Side::Enemy}) {
            const config::Card& card =
                cards::CardRow(kinds[static_cast<size_t>(i + (side == cards::Side::Enemy) * 3) % 6]);
            const engine::Vec2 at = side == cards::Side::Player ? run.board.At({2, 2})->position : Vec2{2.7f, -5.7f};
            run.AddUnit(side, cards::RoleOf(card), &card, at).summoned = true;
        }
    }
    run.fight->Enter(cards::Fight::Stage::Forming);
    cards::GoIntoLine(run);
}

void FillBattle(int count) {
    if (TempDataSave::Instance().battle == TempDataSave::Battle::Cards) return FillCardBattle(count);
    maze::MiGongManager& battle = MazeBattle::Instance().Battle();
    const Vec2 home = battle.BaseArea->position;
    const auto& heroes = battle.data.tmpFightHeroList;
    constexpr int soldiers[] = {101, 107, 113, 104, 116, 119};
    constexpr int monsters[] = {90101, 90104, 90204, 90202, 90102, 90203};
    const auto place = [&](int i, float side) {
        return home + Vec2{side * (3 + static_cast<float>(i % 10) * 1.5f), 12 - static_cast<float>(i / 10) * 1.6f};
    };
    for (const maze::FightHeroData& hero : heroes) battle.SpawnHero(hero.heroId, home + Vec2{-6, 0}, nullptr, false);
    for (int i = 0; i < count; ++i) {
        const int hero = heroes[static_cast<size_t>(i) % heroes.size()].heroId;
        if (auto* soldier =
                battle.SpawnSoldier(home, soldiers[i / 10 % 6], hero, -1, maze::BattleTeam::BlueTeam, false))
            soldier->Teleport(place(i, -1));
        battle.SpawnMonster(place(i, 1), monsters[i / 10 % 6], maze::BattleTeam::RedTeam, battle.BaseArea, false,
                            nullptr, false);
    }
}

}  // namespace

Player::Player(const Options& options) : options_(options) {
    setenv("SDL_VIDEODRIVER", "offscreen", 0);
    setenv("SDL_AUDIODRIVER", "dummy", 0);
    char folder[] = "/tmp/playtest-XXXXXX";
    if (!mkdtemp(folder)) Fail("There is no room for a saved game in /tmp");
    dataFolder_ = folder;
    setenv("GAME_DATA", folder, 1);
    if (!options.state.empty()) std::filesystem::copy_file(options.state, dataFolder_ + "/game.db");
    Texture::neverMissing = true;
    SetWallClock([] { return startOfTime + static_cast<int64_t>(played * 1000); });
    SetMonotonicClock([] { return played; });
    Begin();
}

Player::~Player() {
    server_.reset();
    game_.reset();
    std::error_code ignored;
    std::filesystem::remove_all(dataFolder_, ignored);
}

void Player::Begin() {
    server_.reset();
    game_.reset();
    engine::Random::Seed(options_.seed);
    // The window has room for the longest picture.
    app::Game::Options options{.width = 2340, .height = 1080, .screen = Screen::size};
    if (!options_.scene.empty()) options.scene = options_.scene;
    game_ = std::make_unique<app::Game>(options);
    game_->engine.window.SetFrameCap(0);
    game_->engine.Draw();
    Frames(2);
}

void Player::Frames(int count) {
    for (int i = 0; i < count; ++i) {
        played += kFrame;
        if (server_) server_->Update();
        game_->engine.Step(kFrame);
        UpdateLayouts();
        game_->engine.EndFrame();
    }
}

void Player::Run(double seconds) {
    Frames(std::max(1, static_cast<int>(std::lround(seconds / kFrame))));
}

void Player::Play(const std::string& scriptFile) {
    std::ifstream script(scriptFile);
    if (!script) Fail("\"" + scriptFile + "\" can't be read");
    std::string line;
    for (int number = 1; std::getline(script, line); ++number) {
        const Words words = ReadWords(line);
        if (words.empty()) continue;
        try {
            Do(words);
        } catch (const std::exception& error) {
            const std::string picture =
                AssetFile("../" + std::filesystem::path(scriptFile).stem().string() + "-failed.png");
            Shoot(picture);
            Fail(fmt::format("{}:{}: {}\n  {}\n  {} shows it", scriptFile, number, line, error.what(), picture));
        }
    }
}

void Player::Do(const Words& words) {
    const std::string& command = words[0];
    const auto word = [&](size_t i) -> const std::string& {
        if (i >= words.size()) Fail("\"" + command + "\" wants more words");
        return words[i];
    };
    if (command == "tap") {
        Tap(word(1));
    } else if (command == "follow") {
        const bool counted = words.size() > 1;
        for (int64_t taps = counted ? ParseInt(words[1]) : 1; taps > 0; --taps) {
            if (counted) {
                Wait("GuideBaseView", "shown", 10);
                Run(1);  // the map may still be moving below it
            }
            const Vec2 at = PlaceOf("GuideBaseView");
            Tap(fmt::format("{},{}", at.x, at.y));
        }
    } else if (command == "drag") {
        Drag(word(1), word(2), words.size() > 3 ? ParseTime(words[3]) : 0.3);
    } else if (command == "hold") {
        game_->engine.events.PointerDown(0, PlaceOf(word(1)));
        Frames(1);
        game_->engine.events.PointerMove(0, PlaceOf(word(2)));
        Frames(2);
    } else if (command == "release") {
        game_->engine.events.PointerUp(0, game_->engine.events.Position());
        Frames(1);
    } else if (command == "pinch") {
        Pinch(PlaceOf(word(1)), static_cast<float>(ParseFloat(word(2))));
    } else if (command == "wheel") {
        game_->engine.events.PointerMove(0, PlaceOf(word(1)));
        game_->engine.events.Wheel(PlaceOf(word(1)), static_cast<float>(ParseFloat(word(2))));
        Frames(1);
    } else if (command == "type") {
        game_->engine.events.Type(word(1));
        Frames(1);
    } else if (command == "run") {
        Run(ParseTime(word(1)));
    } else if (command == "wait") {
        Wait(word(1), word(2), words.size() > 3 ? ParseTime(words[3]) : 10);
    } else if (command == "expect") {
        word(2);
        Expect(words);
    } else if (command == "shot") {
        Shoot(word(1));
    } else if (command == "tree") {
        fmt::print("{}", Tree());
    } else if (command == "size") {
        const auto size = Split(word(1), 'x');
        if (size.size() != 2) Fail("a size is something like 2340x1080");
        Screen::size = {static_cast<float>(ParseInt(size[0])), static_cast<float>(ParseInt(size[1]))};
        game_->engine.Draw();
        Frames(1);
    } else if (command == "clock") {
        startOfTime += static_cast<int64_t>(ParseTime(word(1)) * 1000);
        Frames(1);
    } else if (command == "restart") {
        Begin();
    } else if (command == "scene") {
        options_.scene = word(1);
        Begin();
    } else if (command == "battle") {
        PrepareMaze(static_cast<int>(ParseInt(word(1))), 0);
        EnterBattle();
        Wait("LoadingPanel", "shown", 2);
        Wait("LoadingPanel", "hidden", 10);
    } else if (command == "cards") {
        PrepareCardRun(static_cast<int>(ParseInt(word(1))));
        if (words.size() > 2) TempDataSave::Instance().kingType = static_cast<int>(ParseInt(word(2)));
        EnterBattle();
        Wait("LoadingPanel", "shown", 2);
        Wait("LoadingPanel", "hidden", 10);
    } else if (command == "player") {
        ComeHome(word(1));
    } else if (command == "give") {
        Give(word(1));
    } else if (command == "heroes") {
        MeetAllHeroes();
    } else if (command == "raid") {
        server_ = std::make_unique<EModel::SessionComponent>(Preferences::Current(), RaidHandlers());
    } else if (command == "fight") {
        Fight(ParseTime(word(1)));
    } else if (command == "crowd") {
        FillBattle(static_cast<int>(ParseInt(word(1))));
    } else if (command == "open") {
        RQFramework::UIModuleController::Instance().Open(word(1));
        Frames(1);
    } else if (command == "key") {
        if (word(1) == "back") {
            game_->engine.PressBack();
        } else if (word(1) == "enter" || word(1) == "backspace") {
            game_->engine.events.Press(word(1) == "enter" ? Key::Enter : Key::Backspace);
        } else {
            Fail("there are the keys back, enter and backspace");
        }
        Frames(1);
    } else {
        Fail("there is no command \"" + command + "\"");
    }
}

void Player::Give(const std::string& items) {
    EModel::PlayerNews news;
    EModel::PlayerRecords records(Preferences::Current(), news);
    Grant(records, EModel::DecodeItem(items));
    records.Save();
    if (news.items) RQFramework::player().UpdatePlayerItemData(*news.items);
    if (news.baseData) RQFramework::player().UpdatePlayerBaseData(*news.baseData);
    Frames(1);
}

void Player::MeetAllHeroes() {
    EModel::PlayerNews news;
    EModel::PlayerRecords records(Preferences::Current(), news);
    for (const auto* hero : RQFramework::ConfigManager::Instance().GetHeroDataList()) {
        if (!EModel::FindHero(records, hero->ID)) EModel::AddHero(records, hero->ID);
    }
    records.Save();
    if (news.heroes) RQFramework::player().UpdatePlayerAllHeroData(*news.heroes);
    Frames(1);
}

void Player::ComeHome(const std::string& name) {
    using namespace EModel;
    constexpr int tutorialDone = 12;
    auto& server = SessionComponent::Instance();
    const auto role = server.Call(C2G_CreateRole{.PlayerBase = PlayerBaseDataServer{.NickName = name}});
    const auto guide = server.Call(C2G_UpdatePlayerGuide{.GuideStep = tutorialDone});
    while (!guide.IsCompleted()) Frames(1);
    if (role.GetResult().Error != 0) Fail("the server knows a player already");
    Tap("EnterGameBtn");
    Wait("MainPanel", "shown", 20);
    Wait("LoadingPanel", "hidden", 20);
}

void Player::Fight(double longest) {
    if (TempDataSave::Instance().battle == TempDataSave::Battle::Cards) return HoldCastle(longest);
    maze::MiGongManager& battle = MazeBattle::Instance().Battle();
    maze::FairPlayer player(battle);
    for (double seconds = 0; seconds < longest && !battle.isGameOver; seconds += kFrame) {
        if (Find("offer1"))
            Tap("offer1");
        else
            player.Play();
        Frames(1);
    }
}

void Player::HoldCastle(double longest) {
    CardRun& show = CardRun::Instance();
    // He plays by the rules alone; the screen follows as it does the player's own orders.
    auto& run = const_cast<cards::GameManager&>(show.Run());
    cards::Player player(run, cards::Sense::Sensible, options_.seed);
    constexpr double thinks = 0.6;
    for (double seconds = 0; seconds < longest && run.Outcome() == cards::Result::Running;) {
        const bool fights = run.Phase() == cards::GamePhase::Battle;
        if (!fights) {
            show.Order([&](cards::Orders&) {
                player.Step();
                return cards::Answer{};
            });
        }
        const double pause = fights ? kFrame : thinks;
        Run(pause);
        seconds += pause;
    }
}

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
    if (numbers.size() == 2 && target.find_first_not_of("0123456789.,-") == target.npos) {
        return {static_cast<float>(ParseFloat(numbers[0])), static_cast<float>(ParseFloat(numbers[1]))};
    }
    const SceneObject* const object = Find(target);
    if (!object) Fail(fmt::format("\"{}\" can't be seen; these can:\n{}", target, Tree()));
    return CenterOf(*object);
}

void Player::Tap(const std::string& target) {
    EventSystem& events = game_->engine.events;
    const Vec2 at = PlaceOf(target);
    if (const SceneObject* const object = Find(target)) {
        const auto hits = events.HitsAt(at);
        const SceneObject* const top = hits.empty() ? nullptr : hits.front();
        const auto isAbove = [](const SceneObject* above, const SceneObject* below) {
            while (below && below != above) below = below->Parent();
            return below != nullptr;
        };
        // The face of a button lets touches through to the button.
        const auto* control = object->GetInParents<Control>();
        if (top && !isAbove(control ? &control->Owner() : object, top) && !isAbove(top, object)) {
            Fail(fmt::format("\"{}\" is covered by \"{}\"", target, top->Name()));
        }
    }
    events.PointerMove(0, at);
    events.PointerDown(0, at);
    Frames(2);
    events.PointerUp(0, at);
    Frames(2);
}

void Player::Pinch(Vec2 at, float factor) {
    EventSystem& events = game_->engine.events;
    const Vec2 reach{factor > 1 ? 100 : 100 / factor, 0};
    events.PointerDown(1, at - reach);
    events.PointerDown(2, at + reach);
    Frames(1);
    constexpr int steps = 8;
    for (int i = 1; i <= steps; ++i) {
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
    const Vec2 begin = PlaceOf(from), end = PlaceOf(to);
    events.PointerDown(0, begin);
    Frames(1);
    const int steps = std::max(2, static_cast<int>(seconds / kFrame));
    for (int i = 1; i <= steps; ++i) {
        events.PointerMove(0, Lerp(begin, end, static_cast<float>(i) / static_cast<float>(steps)));
        Frames(1);
    }
    events.PointerUp(0, end);
    Frames(1);
}

void Player::Wait(const std::string& target, const std::string& state, double timeout) {
    if (state != "shown" && state != "hidden") Fail("one waits for something to be shown or hidden");
    const double end = played + timeout;
    while ((Find(target) != nullptr) != (state == "shown")) {
        if (played > end)
            Fail(fmt::format("\"{}\" is not {} after {} s; this is:\n{}", target, state, timeout, Tree()));
        Frames(1);
    }
}

void Player::Expect(const Words& words) {
    const SceneObject* const object = Find(words[1]);
    if (words[2] == "hidden") {
        if (object) Fail("\"" + words[1] + "\" can be seen");
        return;
    }
    if (!object) Fail(fmt::format("\"{}\" can't be seen; these can:\n{}", words[1], Tree()));
    if (words[2] == "shown") return;
    if (words[2] != "text" || words.size() < 4) Fail("one expects shown, hidden or text \"...\"");
    const std::string texts = TextsIn(*object);
    if (texts.find(words[3]) == texts.npos) Fail(fmt::format("\"{}\" says \"{}\"", words[1], texts));
}

void Player::Shoot(const std::string& file) {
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
        const bool telling =
            key != keys.end() || (label && !label->Text().empty()) || object.Get<Control>() || depth == 0;
        if (telling && Visible(object)) {
            const RectTransform& rect = *RectTransform::Of(object);
            const Vec2 center = CenterOf(object);
            tree += fmt::format("{:{}}{}", "", depth * 2, object.Name());
            if (key != keys.end() && key->second != object.Name()) tree += fmt::format(" key={}", key->second);
            if (label) tree += fmt::format(" \"{}\"", label->Text());
            tree += fmt::format(" {:.0f},{:.0f} {:.0f}x{:.0f}\n", center.x, center.y, rect.Width(), rect.Height());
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
