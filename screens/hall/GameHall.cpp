/*
 * Runs the hall behind the windows: a land in layers that can be dragged, with residents,
 * buildings, news and a day and a night. Begin and a handful of notifications bring it up to date
 * in four steps: light, places, news and residents. Update then moves everything frame by frame
 * and calls out the news when the castle can be reached. The steps share state, such as the night
 * flag and the active flags of the locks, so their order matters.
 */
#include "screens/hall/GameHall.h"

#include <fmt/format.h>

#include <algorithm>
#include <chrono>
#include <cmath>

#include "client/core/Main.h"
#include "client/player/Companions.h"
#include "client/player/Company.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/Places.h"
#include "client/player/Roster.h"
#include "config/client/ConfigManager.h"
#include "config/rules/Stages.h"
#include "engine/anim/ParticleEffect.h"
#include "engine/assets/Assets.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "engine/render/Screen.h"
#include "engine/scene/World.h"
#include "engine/store/Preferences.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/PointerListeners.h"
#include "framework/TimeHelper.h"
#include "screens/guide/Stories.h"
#include "screens/hall/TrainingGround.h"
#include "screens/kings/KingCard.h"

using namespace engine;
using namespace RQFramework;
using namespace std::chrono_literals;

namespace {

// Sets how far the land can be dragged: what is wider than the screen, half of it to each side.
constexpr float landWidth = 2640;

// The land in layers: how much of a drag each of them follows.
constexpr std::pair<const char*, float> layers[] = {
    {"sky", 0.08f}, {"mountains", 0.2f}, {"hills", 0.45f}, {"town", 0.7f}, {"lawn", 1}};

// Units a second.
constexpr std::pair<const char*, float> drifting[] = {{"cloud1", 9}, {"cloud2", 6}, {"cloud3", 12}, {"balloon", 26}};
// A cloud that passes this on the right comes in again at the same distance on the left.
constexpr float skyEnd = 1500;

// Where they stand, the king first, whom nobody hides; nor do they stand behind the stage's card, or before a name.
// From the middle of the lower edge.
constexpr Vec2 homes[] = {{0, 290},    {-165, 236}, {190, 240}, {-320, 226}, {350, 346},
                          {-520, 226}, {-700, 226}, {470, 332}, {-840, 236}};
// Places near enough to the lawn for somebody to stand before their names.
constexpr const char* named[] = {"smithy", "mercenaries", "camp", "skyTower", "arena"};

// The lamps are lit from seven in the evening until six.
constexpr auto morning = 6h, evening = 19h;
// What the night leaves of each part's colours. The pieces stay the brightest.
constexpr std::pair<const char*, Color> moonlight[] = {
    {"heaven", {0.2f, 0.24f, 0.5f}},  {"cloud1", {0.4f, 0.46f, 0.75f}},    {"cloud2", {0.4f, 0.46f, 0.75f}},
    {"cloud3", {0.4f, 0.46f, 0.75f}}, {"mountains", {0.36f, 0.42f, 0.7f}}, {"hills", {0.36f, 0.44f, 0.66f}},
    {"town", {0.52f, 0.56f, 0.8f}},   {"board", {0.45f, 0.54f, 0.76f}}};
// The king, a companion and the first piece come on top of these: 3 + 6 fills all nine homes.
constexpr size_t mostHeroes = 6;
// Soldiers who keep a small household company.
constexpr int neighbours[] = {101, 107, 116, 122, 119};
// Neighbours fill up to this many people in all: a king with two heroes gets four of the five.
constexpr size_t smallHousehold = 7;

// Each key needs a button in the layout and an object with .lock after its name, which OpenPlaces
// looks up.
constexpr std::pair<const char*, UINotifEnum> sites[] = {
    {"mercenaries", UINotifEnum::OPEN_GUYONGBING_PANEL},
    {"camp", UINotifEnum::OPEN_SOLDIER_TECH_PANEL},
    {"smithy", UINotifEnum::OPEN_EQUIP_PANEL},
    {"mine", UINotifEnum::OPEN_COPY_PANEL},
    {"arena", UINotifEnum::OPEN_ARENA_PANEL},
    {"lair", UINotifEnum::OPEN_BOSS_PANEL},
};

// What somebody calls out when it has opened. What was called out is remembered under the first.
constexpr std::pair<const char*, const char*> openings[] = {
    {"camp", "训练营盖好了，士兵们等着加练！"},
    {"smithy", "铁匠铺开张了，装备拿来敲一敲！"},
};
// The key in the preferences. If it changes, old news is called out again.
std::string HeardOf(const std::string& what) {
    return "heardOf-" + what;
}

Resident::Person Fighter(const config::Creature& creature) {
    Resident::Person person{.puppet = creature.Icon};
    for (const auto saying : Split(creature.SplashTalk, '|')) person.sayings.emplace_back(saying);
    return person;
}

// The order counts: MoveIn gives out the homes by it and takes the first for the king. Since the
// words are part of a person, a change from day to night can alter the list too.
std::vector<Resident::Person> Household(bool night) {
    const auto& tables = ConfigManager::Instance();
    const auto& account = player().PlayerBaseData;
    std::vector<Resident::Person> people;

    // Without this data the king of type 1 stands there.
    const int kingType = account.ZodiRuvuData ? account.ZodiRuvuData->CurKingType : 1;
    if (const auto* king = tables.GetKingData(kingType)) {
        people.push_back({king->Skeleton,
                          {"今天的棋原，也要好好过。", "去吧，路上记得叫醒他们。", "别告诉大家我在发呆。"},
                          king->Skeleton});
    }
    if (const auto* companion = tables.GetEntourage(account.SuiChong))
        people.push_back({companion->Icon, {companion->Name + "蹭了蹭你的手指。"}, companion->Icon});
    if (Stories::LidIsOpen()) {
        people.push_back(
            {"firstPiece",
             {night ? "这一格最亮。挤一挤，也照得到你。" : "这一格最晒。挤一挤，也晒得到你。",
              "盖子里的向日葵，又高了一截。",
              night ? "孩子睡了。点点山后面那盏灯，它也记得那一夜。" : "山后面那孩子在看你。点点他，他爱讲那一夜。"},
             ""});
    }
    // Counted from those who are already in, so that a missing companion leaves no room for a
    // seventh hero.
    const size_t most = people.size() + mostHeroes;
    for (const auto* hero : GetSortHeroList(EModel::FormationType::Pve)) {
        const auto* creature = tables.GetCreature(hero->HeroId);
        if (creature && people.size() < most) people.push_back(Fighter(*creature));
    }
    for (const int troop : GetCompany(playersCompany).troops) {
        // 0 is an empty place in the company.
        if (troop != 0) people.push_back(Fighter(GetTroopForm(troop)));
    }
    for (const int id : neighbours) {
        const auto* creature = tables.GetCreature(id);
        if (creature && people.size() < smallHousehold) people.push_back(Fighter(*creature));
    }
    return people;
}

}  // namespace

void GameHall::Build() {
    Canvas& canvas = SceneObject::Create("GameHall").Add<Canvas>();
    if (SceneObject* land = Assets::Current().Instantiate("GameHall", &canvas.Owner())) land->Add<GameHall>().Begin();
}

// LightLamps comes first because the news and the household choose their words by night_.
// OpenPlaces comes before GatherNews, which reads from the locks what is open.
void GameHall::Begin() {
    Owner().Get<DragListener>()->drag.Set([this](const PointerEvent& event) { Drag(event.delta.x); });
    LightLamps();
    OpenPlaces();
    GatherNews();
    MoveIn();

    for (const auto* giant : {"child", "nightLamp"}) Get<Button>(giant).OnClick([this] { TellEnding(); });
    for (const auto& [key, screen] : sites) Get<Button>(key).OnClick([screen = screen] { Places::Open(screen); });
    // The tower has no waves to fight yet. Once it has, this opens EndlessTowerPanel.
    Get<Button>("skyTower").OnClick([] { Notify(UINotifEnum::OPEN_TIPS_PANEL, "敬请期待"); });
    Get<Button>("castle").OnClick([] { Notify(UINotifEnum::OPEN_KING_LIST_PANEL); });
    // A cloud that is tickled rains for a moment.
    for (const auto* cloud : {"cloud1", "cloud2", "cloud3"}) {
        Get<Button>(cloud).OnClick([&sky = Get<Button>(cloud).Owner()] {
            auto& rain = ParticleEffect::Spawn("rain", &sky, sky.transform().PointToWorld({0, -90, 0}));
            rain.radius = 130;
            // It rains on until its object is destroyed after 2.5 seconds.
            rain.once = false;
            rain.Owner().DestroyAfter(2.5f);
        });
    }
    Get<Button>("balloon").OnClick([&balloon = Get<Button>("balloon").Owner()] {
        ParticleEffect::Spawn("confetti", balloon.Parent(), balloon.transform().Position());
        SoundSystem::Instance().Play("Reward_09", SoundLayer::Game);
    });

    auto& events = UIModuleSystem::Instance();
    for (const auto name :
         {UINotifEnum::UPDATE_KING_CARD_PANEL, UINotifEnum::UPDATE_FORMATION_SHOW, UINotifEnum::REFRESH_FORMAT_PANEL,
          UINotifEnum::OPEN_MAIN_PANEL, UINotifEnum::UPDATE_MAIN_RES}) {
        // The same order as in Begin, for the same reasons. It may run often: news that was called
        // out is left out, and an unchanged household stays as it is.
        events.RegisterEvent(name, *this, [this](const UINotification&) {
            LightLamps();
            OpenPlaces();
            GatherNews();
            MoveIn();
        });
    }
}

void GameHall::OpenPlaces() {
    // An empty reason means that the place is open.
    for (const auto& [key, screen] : sites)
        Get<SceneObject>(std::string(key) + ".lock").SetActive(!Places::ClosedBecause(screen).empty());
    // Asks for the lock's own flag, which the loop above has just set, whether or not its parents
    // are shown.
    const auto open = [this](const char* key) { return !Get<SceneObject>(std::string(key) + ".lock").ActiveSelf(); };
    // The mercenaries pitch their camp as soon as he has come to meet the first of them.
    const std::pair<std::string, bool> buildings[] = {
        {"camp", open("camp")}, {"smithy", open("smithy")}, {"mercenaries", !player().PlayerBuduiDic.empty()}};
    for (const auto& [key, built] : buildings) {
        // Picture and building site take turns: one of them is on, the other off.
        Get<SceneObject>(key + ".picture").SetActive(built);
        Get<SceneObject>(key + ".site").SetActive(!built);
    }
}

// Starts from an empty list each time, so news that still waits isn't entered twice.
void GameHall::GatherNews() {
    news_.clear();
    endingWaits_ = Stories::EndingWaits();
    const auto add = [this](const std::string& about, const char* place, std::string words) {
        if (!Preferences::Current().GetInt(HeardOf(about))) news_.push_back({about, place, std::move(words)});
    };
    if (Stories::LidIsOpen())
        add("morning", "morning", night_ ? "快看山后面！孩子给我们留了一盏灯！" : "天亮了！山后面有个孩子在看我们！");
    for (const auto& [key, words] : openings) {
        // Relies on the locks being up to date, so OpenPlaces has to run before.
        if (!Get<SceneObject>(std::string(key) + ".lock").ActiveSelf()) add(key, key, words);
    }
    if (Places::AnyCopyOpen()) add("mine", "mine", "山洞里有动静，副本可以去了！");
    // Only the latest: nobody wants to hear of old friends one by one.
    const config::Entourage* latest = nullptr;
    for (const auto& companion : ConfigManager::Instance().EntourageDict) {
        // Companions who unlock no later than the first stage are no news. The latest is the last
        // match in the order of the table.
        if (companion.UnLock > config::firstStage && HasCompanion(companion.SuiChongId)) latest = &companion;
    }
    if (latest) add(fmt::format("companion{}", latest->SuiChongId), "castle", latest->Name + "加入了你的队伍");
    for (const auto* king : ConfigManager::Instance().GetKingDatas()) {
        const bool wasAlwaysHere = king->Unlock == 0;
        if (king->Toggle != 0 && !wasAlwaysHere && HasJoined(*king))
            add(fmt::format("king{}", king->Type), "castle", king->Name + "来了，守城能选！");
    }
}

// One at a time, and only to somebody who is looking.
void GameHall::CallOutNews() {
    // Needs a king to speak, and waits while the bubble still shows somebody's words.
    if ((news_.empty() && !endingWaits_) || !king_ || Get<SceneObject>("bubble").ActiveSelf()) return;
    // If something lies over the castle, the news stays in the list for a later frame.
    if (!EventSystem::Current().Reaches(Get<SceneObject>("castle"))) return;
    // Who left in the middle of it, or won before there was an ending. A reward's coins fly on when its window is gone.
    if (endingWaits_) {
        constexpr double untilCoinsHaveLanded = 1.6;
        // Update notes the time for as long as a window is open, so this counts from when the last
        // one closed.
        if (World::Current().clock.UnscaledTime() > lastWindow_ + untilCoinsHaveLanded) TellEnding();
        return;
    }
    // A copy, because the entry is erased before its words are used.
    const News next = news_.front();
    news_.erase(news_.begin());
    // Stored at once, so the next GatherNews leaves it out.
    Preferences::Current().SetInt(HeardOf(next.about), 1);
    constexpr float onceEver = 5;  // seconds for words that don't come again
    Say(*king_, next.words, onceEver);
    SceneObject& place = Get<SceneObject>(next.place);
    ParticleEffect::Spawn("confetti", &place, place.transform().Position());
    SoundSystem::Instance().Play("Reward_09", SoundLayer::UI);
}

void GameHall::TellEnding() {
    // The panel remembers the ending before it calls back, so GatherNews then finds that it no
    // longer waits. The Ref covers a hall that is gone by then.
    Notify(UINotifEnum::SHOW_JUQING_STEP, Story{Stories::Ending(), [self = Ref<GameHall>(this)] {
                                                    if (self) self->GatherNews();
                                                }});
}

void GameHall::LightLamps() {
    const int64_t now = EModel::TimeHelper::ClientNowSeconds();
    // The time since the day began: now, less the start of today's date.
    const auto time = std::chrono::seconds(now - EModel::TimeHelper::GetTicks(EModel::TimeHelper::DateOf(now)));
    // Night runs over midnight, hence the or: 23:00 passes the second test and 3:00 the first.
    night_ = time < morning || time >= evening;
    // Also what is hidden now: building sites, locks and the planter may be shown before the next time.
    for (const auto& [key, light] : moonlight) {
        for (Image* picture : Get<SceneObject>(key).GetAllInChildren<Image>(true))
            picture->color = night_ ? light : Color{};
    }
    // After the loop, so that the lit windows keep their full colour even inside a part that was
    // dimmed.
    Get<Image>("castleLights").color = {};
    // By day the child stands there, and by night the lamp below takes his place; a tap on either
    // tells the ending.
    for (const auto* day : {"sun", "child"}) Get<SceneObject>(day).SetActive(!night_);
    for (const auto* sign : {"morning", "planter"}) Get<SceneObject>(sign).SetActive(Stories::LidIsOpen());
    for (const auto* shining : {"moon", "stars", "castleLights", "fireflies", "nightLamp"})
        Get<SceneObject>(shining).SetActive(night_);
}

void GameHall::MoveIn() {
    Get<SceneObject>("training").GetOrAdd<TrainingGround>().ShowXunLian();
    auto people = Household(night_);
    // Most notifications change nobody here, and without this test the residents would be built
    // anew each time.
    if (people == people_) return;
    people_ = std::move(people);
    SceneObject& lawn = Get<SceneObject>("residents");
    lawn.DestroyChildren();
    // Whoever was speaking has just been removed.
    Get<SceneObject>("bubble").SetActive(false);
    // There is no home for a tenth person; those at the end of the list stay away.
    for (size_t i = 0; i < std::min(people_.size(), std::size(homes)); ++i) {
        auto& resident = Assets::Current().Instantiate("Resident", &lawn)->Add<Resident>();
        if (i == 0) king_ = resident;
        resident.MoveIn(
            people_[i], homes[i], [this](Resident& who, const std::string& words) { Say(who, words); },
            [this](Vec2 feet) { return HidesName(feet); });
    }
}

void GameHall::Say(Resident& who, const std::string& words, float seconds) {
    speaker_ = who;
    SceneObject& bubble = Get<SceneObject>("bubble");
    Get<Label>("saying").SetText(words);
    bubble.SetActive(true);
    bubble.transform().SetLocalScale({0.6f, 0.6f, 1});
    // A scaling still under way from the last words would work against the new one.
    tween::KillAll(bubble);
    tween::Scale(bubble, 1, 0.2f).SetEase(Ease::OutBack).SetUnscaled();
    // Otherwise the timer of the words before would close the bubble too early on these.
    silence_.Kill();
    silence_ = tween::After(seconds, [bubble = Ref(&bubble)] {
        if (bubble) bubble->SetActive(false);
    });
    silence_.SetUnscaled();
}

void GameHall::Drag(float way) {
    // On a screen 1080 wide this is (2640 - 1080) / 2 = 780 to each side. On one wider than the
    // land it is 0, and nothing moves.
    const float room = std::max(0.0f, (landWidth - Screen::size.x) / 2);
    dragged_ = std::clamp(dragged_ + way, -room, room);
}

// Butterflies dance round the flower that they started from.
void GameHall::Flutter(float seconds) {
    fluttered_ += seconds;
    int i = 0;
    for (const auto* key : {"butterfly1", "butterfly2", "butterfly3"}) {
        // 2.3 seconds apart, so that the three don't fly in step.
        const float time = fluttered_ + 2.3f * static_cast<float>(i++);
        // This is a speed, not a place. Summed up over time it swings by 70 / 0.7 = 100 sideways
        // and 60 / 1.9, about 32, up and down, so they don't wander off.
        const Vec2 step{std::cos(time * 0.7f) * 70, std::cos(time * 1.9f) * 60};
        auto& place = *RectTransform::Of(Get<SceneObject>(key));
        place.SetAnchoredPosition(place.AnchoredPosition() + step * seconds);
        // The wings beat by narrowing the picture to 0.35 of its width and back.
        place.transform().SetLocalScale({0.35f + 0.65f * std::abs(std::sin(time * 11)), 1, 1});
    }
}

void GameHall::DriftSky(float seconds) {
    for (const auto& [key, speed] : drifting) {
        auto& place = *RectTransform::Of(Get<SceneObject>(key));
        Vec2 at = place.AnchoredPosition() + Vec2{speed * seconds, 0};
        if (at.x > skyEnd) at.x = -skyEnd;
        place.SetAnchoredPosition(at);
    }
}

// Who stands nearer covers who stands farther.
void GameHall::KeepDepth() const {
    // One pass over neighbours in each frame; somebody who has to go past several may need more
    // than one. Later children are drawn over earlier ones, so those higher up, who are farther
    // away, belong in front of the list.
    SceneObject& lawn = Get<SceneObject>("residents");
    const auto height = [&](int i) { return lawn.Child(i).transform().LocalPosition().y; };
    for (int i = 1; i < lawn.ChildCount(); ++i) {
        // Equal heights stay as they are, so two at the same height don't flicker.
        if (height(i - 1) < height(i)) lawn.Child(i).SetSiblingIndex(i - 1);
    }
}

// True if somebody with his feet here would reach up into a name. The figure is scaled for its
// distance first, and both are measured in the lawn's coordinates.
bool GameHall::HidesName(Vec2 feet) const {
    constexpr Vec2 figure{80, 120};
    const auto& lawn = *RectTransform::Of(Get<SceneObject>("residents"));
    const Vec2 size = figure * Resident::ScaleAt(feet.y);
    const float head = lawn.Area().y + feet.y + size.y;
    return std::ranges::any_of(named, [&](const char* place) {
        const Rect name = lawn.BoundsOf(*RectTransform::Of(Get<SceneObject>(std::string(place) + ".name")));
        // Sideways they overlap when the centres are nearer than half of both widths: a name 160
        // wide and a figure 80 wide touch below 120.
        return head > name.y && std::abs(feet.x - name.Center().x) < (name.width + size.x) / 2;
    });
}

void GameHall::Update() {
    // Behind a window nobody sees the hall move, and painting it is half the work of a picture. Whoever has just moved
    // in lands first; all do at once.
    const bool landing = king_ && king_->Landing();
    const bool covered = UIModuleController::Instance().AnyWindow();
    Canvas::Of(Owner())->still = covered && !landing;
    // Before CallOutNews, which measures its pause from this.
    if (covered) lastWindow_ = World::Current().clock.UnscaledTime();
    const float seconds = World::Current().clock.UnscaledDeltaTime();
    DriftSky(seconds);
    Flutter(seconds);
    // Moves nothing by itself, but clamps again in case the screen has changed its size.
    Drag(0);
    CallOutNews();
    for (const auto& [key, share] : layers) {
        auto& layer = *RectTransform::Of(Get<SceneObject>(key));
        // Each frame covers a quarter of what is left: for a drag of 100 the lawn goes to 25, then
        // 43.75, and so on. The sky heads for 8, which makes it look far away.
        layer.SetAnchoredPosition({Lerp(layer.AnchoredPosition().x, dragged_ * share, 0.25f), 0});
    }
    KeepDepth();
    if (speaker_) {
        const Vec2 at = speaker_->Place().AnchoredPosition();
        // The bubble follows whoever speaks, and hangs lower over somebody who is drawn smaller.
        RectTransform::Of(Get<SceneObject>("bubble"))->SetAnchoredPosition(at + Vec2{0, 160 * Resident::ScaleAt(at.y)});
    }
}
