#include "screens/battle/hud/FirstLessons.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "battle/maze/buildings/BaseCityBuildC.h"
#include "battle/maze/buildings/EmptyBuildC.h"
#include "battle/maze/field/AreaC.h"
#include "battle/maze/orders/Orders.h"
#include "battle/maze/units/HeroUnitC.h"
#include "client/core/UIModuleSystem.h"
#include "client/player/GuideCtrl.h"
#include "config/client/ConfigManager.h"
#include "config/rules/Stages.h"
#include "engine/assets/RowList.h"
#include "engine/render/Screen.h"
#include "engine/scene/World.h"
#include "engine/time/Tween.h"
#include "engine/ui/EventSystem.h"
#include "screens/battle/MazeBattle.h"
#include "screens/battle/field/FieldView.h"
#include "screens/battle/hud/BattleMainUI.h"
#include "screens/battle/hud/BuildHUDUI.h"
#include "screens/battle/hud/GuideAnimView.h"

using namespace engine;
using namespace RQFramework;
using maze::HeroBattleState;

namespace {

// So many seconds he may look around by himself.
constexpr double patience = 15;
// The king's, in the table Language.
constexpr int wordsOnConquest = 10;
// There the map lies free, and what is looked for comes to its middle.
Rect FreePart() {
    constexpr float side = 480;
    return {side, Screen::size.y / 2, Screen::size.x - 2 * side, 0};
}

// Where the finger stands for what isn't seen: as near to it as the map lies free.
Vec2 InSight(Vec2 at) {
    constexpr float sides = 250, heroes = 320, counters = 230;
    if (!EventSystem::Current().OverUI(at)) return at;
    return {std::clamp(at.x, sides, Screen::size.x - sides), std::clamp(at.y, heroes, Screen::size.y - counters)};
}

}  // namespace

void FirstLessons::Awake() {
    battle_ = &MazeBattle::Instance().Battle();
    GuideCtrl::BeginBattle();
    knows_ = GuideCtrl::ClientStep;
    way_ = SceneObject::Create("lessonWay").Add<WayMarks>();
    way_->Owner().SetActive(false);
    speaker_ = Get<SceneObject>("speaker").Add<GuideAnimView>();
    ShowWhatHeKnows();

    UIModuleSystem::Instance().RegisterEvent(UINotifEnum::UPDATE_GUIDE_DATA, *this, [this](const UINotification& step) {
        learntAt_ = now_ + 0.9;
        // The king's farewell comes first.
        nextAt_ = now_ + (step.Get<UINotifEnum::UPDATE_GUIDE_DATA>() == GuideCtrl::SetOut ? 5 : 1);
        speaker_->StepDone(ConfigManager::Instance().GuideDict.At(step.Get<UINotifEnum::UPDATE_GUIDE_DATA>() - 1));
    });
}

void FirstLessons::Update() {
    if (GuideCtrl::Reached(GuideCtrl::AllDone)) return;
    const bool reads = MazeBattle::Instance().PanelOpen();
    // Who looks round by himself isn't at a loss: the map shall not glide away from what he looks at.
    const bool busy = reads || EventSystem::Current().Busy();
    if (busy) touchedAt_ = now_;
    if (!GuideCtrl::Target && (busy || ReadsRing())) busyAt_ = now_;
    if (reads) return;
    now_ += World::Current().clock.UnscaledDeltaTime();
    if (knows_ != GuideCtrl::ClientStep && now_ >= learntAt_) {
        knows_ = GuideCtrl::ClientStep;
        ShowWhatHeKnows();
    }
    if (now_ >= nextAt_ && !battle_->isGameOver) PointAtNext();
    if (!GuideCtrl::Target) return;
    speaker_->PointAt(ConfigManager::Instance().GuideDict.At(GuideCtrl::ClientStep));
    const RectTransform& shown = *RectTransform::Of(*GuideCtrl::Target);
    speaker_->MakeRoomFor(shown.LocalToScreen(shown.Area().Center()));
}

bool FirstLessons::ReadsRing() const {
    return MazeBattle::Instance().Orders().Ring() && now_ < touchedAt_ + patience;
}

void FirstLessons::ShowWhatHeKnows() const {
    const bool heroes = GuideCtrl::Reached(GuideCtrl::CallHero), all = GuideCtrl::Reached(GuideCtrl::AllDone);
    for (const char* part : {"herosRoot", "btnHeroSkillInfo", "btnSoliderSkillInfo"})
        Get<SceneObject>(part).SetActive(heroes);
    // Whose first victory couldn't be saved may stand in a harder battle, and needs a way out of it.
    Get<SceneObject>("btnSetting").SetActive(all || battle_->migongId != config::firstStage);
    battle_->isAttackHeld = !GuideCtrl::Reached(GuideCtrl::CallSoldier);
    // Those of all areas, also of the first stage: whoever takes one may build there at once.
    MazeBattle::Instance().Field().ShowSlots(GuideCtrl::Reached(GuideCtrl::CallSoldier));
}

void FirstLessons::PointAtNext() {
    const int step = GuideCtrl::ClientStep;
    const bool begins = std::exchange(shows_, step) != step;
    // It shows by itself what to tap in it. Who looks at something else for himself may finish, but isn't left alone.
    auto* ring = MazeBattle::Instance().Orders().Ring();
    const bool leaves = ring && (begins || !ReadsRing());
    SceneObject& pause = Get<SceneObject>("btnPause");
    if (!MazeBattle::Instance().IsPause()) ranAt_ = now_;
    // In a pause nobody obeys, and no ore comes.
    if (now_ >= ranAt_ + patience) {
        way_->Owner().SetActive(false);
        wayBegan_ = 0;
        if (leaves) ring->Close();
        return GuideCtrl::Point(pause, "点这里继续");
    }
    if (GuideCtrl::Target == &pause) GuideCtrl::Target = nullptr;
    const engine::RowList& heroes = Get<engine::RowList>("heroes");
    if (step < GuideCtrl::CallHero) {
        const auto* city = battle_->BaseArea->mainBuildC;
        if (!ring && city) PointAt(step, city->position + Vec2{0, 2});
    } else if (step < GuideCtrl::OpenSlot) {
        if (leaves) ring->Close();
        // When his only hero has fallen, another one costs less than to call him again.
        const KeyList* fresh = heroes.Row(FirstHero(HeroBattleState::WaitActivate));
        const KeyList* hero = fresh ? fresh : heroes.Row(0);
        if (SceneObject* soldier = SoldierToCall())
            GuideCtrl::PointAt(step, *soldier);
        else if (hero)
            GuideCtrl::PointAt(step, *hero->Get<SceneObject>("head"));
    } else if (step < GuideCtrl::SetOut) {
        const auto& slots = battle_->BaseArea->emptyBuildList;
        const auto free = std::ranges::find_if(slots, &maze::EmptyBuildC::Empty);
        if (free == slots.end())
            GuideCtrl::SkipGuide();  // Who has built everywhere knows how.
        else if (!ring)
            PointAt(step, (*free)->position);
        else if (ring->OnSlot())
            GuideCtrl::StepDone(GuideCtrl::OpenSlot);  // He opened it before he was told to.
        else if (leaves)
            ring->Close();
    } else {
        ShowAttack();
    }
}

void FirstLessons::PointAt(int step, Vec2 place) {
    FieldView& field = MazeBattle::Instance().Field();
    auto& mark = Get<SceneObject>("lessonMark");
    const Vec2 at = field.ScreenAt(place), finger = InSight(at);
    mark.transform().SetPosition({finger.x, finger.y, 0});
    const bool begins = GuideCtrl::Target.Get() != &mark;
    if (GuideCtrl::PointAt(step, mark) && (begins || LostSight(at))) field.Reveal(place, FreePart());
}

bool FirstLessons::LostSight(Vec2 at) {
    if (std::exchange(seenAt_, at) != at || HeroActs()) movedAt_ = now_;
    const EventSystem& events = EventSystem::Current();
    if (!events.OverUI(at)) return false;
    constexpr float finger = 200;
    const auto* touch = events.NewTouch();
    const bool follows =
        touch && (touch->position - InSight(at)).Length() < finger && !events.OverUI(touch->position);
    if (!follows && (events.Busy() || now_ < movedAt_ + patience)) return false;
    movedAt_ = now_;
    return true;
}

// The finger pulls his hero to the next castle whenever he stands about; after the first one is taken it waits a while.
void FirstLessons::ShowAttack() {
    way_->Owner().SetActive(false);
    const auto conquered = [&](const auto& area) {
        return area.get() != battle_->BaseArea && area->team == maze::BattleTeam::BlueTeam;
    };
    if (!conquered_ && std::ranges::any_of(battle_->areaCList, conquered)) {
        conquered_ = true;
        speaker_->SendKing(wordsOnConquest);
    }
    const maze::AreaC* goal = NextGoal();
    const SceneObject* portrait = IdleHero();
    // Who stands in an open castle already takes it.
    const bool takes = std::ranges::any_of(
        battle_->areaCList, [](const auto& area) { return area->mainBuildC && area->mainBuildC->CountsDown(); });
    if (!goal || !portrait || takes) busyAt_ = now_;
    // Between two blows, and before he takes what has just been broken, he stands about for a moment only.
    constexpr double aMoment = 1;
    const bool waits = now_ < busyAt_ + (conquered_ ? patience : aMoment);
    if (waits || MazeBattle::Instance().IsPause()) {
        GuideCtrl::Target = nullptr;
        wayBegan_ = 0;
        // Whoever has fallen takes a minute to come back, and others wait to be called.
        const engine::RowList& heroes = Get<engine::RowList>("heroes");
        const KeyList* fresh = heroes.Row(FirstHero(HeroBattleState::WaitActivate));
        if (fresh && !heroes.Row(FirstHero(HeroBattleState::Normal)))
            GuideCtrl::Point(*fresh->Get<SceneObject>("head"), "再派一位英雄出战");
    } else if (!conquered_ || !PointAtSoldiers()) {
        ShowWay(*portrait, goal->position);
    }
}

const maze::AreaC* FirstLessons::NextGoal() const {
    const maze::AreaC* goal = nullptr;
    for (const auto& area : battle_->areaCList) {
        if (area->team == maze::BattleTeam::BlueTeam) continue;
        const bool inReach = std::ranges::any_of(battle_->Neighbours(*area), [](const maze::AreaC* next) {
            return next->team == maze::BattleTeam::BlueTeam;
        });
        // The neighbour to the side can be seen best; after that the weakest is next.
        const bool better = !goal || (conquered_ ? area->EnemyPower() < goal->EnemyPower()
                                                 : area->position.y == battle_->BaseArea->position.y);
        if (inReach && better) goal = area.get();
    }
    return goal;
}

bool FirstLessons::HeroActs() const {
    return std::ranges::any_of(battle_->orders->heroes, [](const maze::HeroOptUIItem& slot) {
        const maze::HeroUnitC* hero = slot.heroUnitC.Get();
        return hero && !hero->Dead() &&
               (hero->isDragPro || hero->isDragging || hero->AttackTarget || hero->AttackBuild());
    });
}

const SceneObject* FirstLessons::IdleHero() const {
    if (HeroActs()) return nullptr;
    const engine::RowList& heroes = Get<engine::RowList>("heroes");
    const SceneObject* portrait = nullptr;
    for (size_t i = 0; i < heroes.Count(); ++i) {
        const maze::HeroUnitC* hero = battle_->orders->heroes[i].heroUnitC.Get();
        if (hero && !hero->Dead()) portrait = heroes.Row(i)->Get<SceneObject>("head");
    }
    return portrait;
}

size_t FirstLessons::FirstHero(HeroBattleState state) const {
    const auto& heroes = battle_->orders->heroes;
    const auto first = std::ranges::find(heroes, state, &maze::HeroOptUIItem::heroBattleState);
    return static_cast<size_t>(first - heroes.begin());
}

SceneObject* FirstLessons::SoldierToCall() const {
    const KeyList* leader = Get<engine::RowList>("heroes").Row(FirstHero(HeroBattleState::Normal));
    const engine::RowList* kinds = leader ? leader->Get<engine::RowList>("kinds") : nullptr;
    if (!kinds || kinds->Count() == 0) return nullptr;
    return kinds->Owner().Active() ? &kinds->Row(0)->Owner() : &Get<SceneObject>("btnOpenHero");
}

bool FirstLessons::PointAtSoldiers() const {
    constexpr int enough = 4, price = 25;
    SceneObject* soldier = SoldierToCall();
    if (!soldier || battle_->data.ore < price ||
        battle_->orders->heroes[FirstHero(HeroBattleState::Normal)].fightHeroData.curAliveSoldierNum() >= enough)
        return false;
    GuideCtrl::Point(*soldier, "再给他叫几个士兵");
    return true;
}

void FirstLessons::ShowWay(const SceneObject& portrait, Vec2 goal) {
    // An open ring would slide out of sight with its place, and he couldn't move the map any more.
    const bool readsRing = ReadsRing();
    auto* ring = MazeBattle::Instance().Orders().Ring();
    if (ring && !readsRing) ring->Close();
    FieldView& field = MazeBattle::Instance().Field();
    const bool begins = wayBegan_ == 0;
    if (begins) wayBegan_ = now_;
    if (!readsRing && (begins || LostSight(field.ScreenAt(goal)))) field.Reveal(goal, FreePart());
    // He himself may stand outside the picture; his portrait never does.
    const RectTransform& picture = *RectTransform::Of(portrait);
    const Vec2 from = picture.LocalToScreen(picture.Area().Center());
    way_->from = field.GroundAt(from);
    way_->to = goal;
    way_->Owner().SetActive(true);
    constexpr double everySeconds = 2.6, moving = 1.6;
    const auto share = static_cast<float>(std::min(std::fmod(now_ - wayBegan_, everySeconds) / moving, 1.0));
    auto& mark = Get<SceneObject>("lessonMark");
    const Vec2 at = Lerp(from, InSight(field.ScreenAt(goal)), Eased(Ease::InOutQuad, share));
    mark.transform().SetPosition({at.x, at.y, 0});
    // Beside the heroes, where no way leads over it.
    constexpr Vec2 words{1120, 130};
    GuideCtrl::Point(mark, conquered_ ? "拖着英雄，去下一座城堡" : "按住英雄头像，拖到那座城堡", words);
}
