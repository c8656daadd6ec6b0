/*
 * Runs the practice screen as four pages of one layout, seen one at a time: the start, the ring of
 * kings, one king with his cards, and the level. Taps change raceType_ and level_, and ShowKing or
 * ShowLevel then redraws from them; starting hands both to PreparePractice and enters the battle.
 * Awake fills the ring and the level, while the king's page is filled when he is chosen.
 */
#include "screens/cards/practice/SampleScene.h"

#include <fmt/format.h>

#include <algorithm>

#include "battle/start/PrepareCardRun.h"
#include "client/core/Pictures.h"
#include "client/core/SoundSystem.h"
#include "client/core/UIModuleSystem.h"
#include "client/core/widgets/ScrollRoundView.h"
#include "config/client/CardTables.h"
#include "config/client/ConfigManager.h"
#include "config/rules/Stages.h"
#include "engine/assets/Assets.h"
#include "engine/assets/RowList.h"
#include "engine/time/Tween.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "screens/battle/StageRun.h"
#include "screens/cards/CardFace.h"
#include "screens/cards/CardSounds.h"
#include "screens/cards/People.h"

using namespace engine;
using namespace RQFramework;

namespace {

constexpr int races = 5;

int HighestLevel() {
    // Level 1 stands even if the table is empty.
    int highest = 1;
    for (const config::Difficulty& row : CardTables::Instance().DicDifficulty)
        highest = std::max(highest, row.DifficultyType);
    return highest;
}

// Sorts its own list of pointers; the rows themselves don't move.
std::vector<const config::Card*> BasicCards(int race) {
    auto cards = cards::FirstLevels(race);
    std::ranges::sort(cards, {}, &config::Card::Id);
    return cards;
}

}  // namespace

void SampleScene::Build() {
    const Canvas& canvas = SceneObject::Create("SampleScene").Add<Canvas>();
    canvas.Owner().Add<ClickSound>().sound = NameOf(CardSound::Button);
    // The view drives the parts of the layout, so it is only added once that has been made.
    if (SceneObject* pages = Assets::Current().Instantiate("SampleScene", &canvas.Owner())) pages->Add<SampleScene>();
}

void SampleScene::Awake() {
    const auto leadsTo = [this](const char* button, const char* page) {
        OnTap(button, [this, page] { ShowPage(page); });
    };
    leadsTo("BeginBtn", "ChoosePanel");
    leadsTo("ChooseBackBtn", "BeginPanel");
    leadsTo("KingBackBtn", "ChoosePanel");
    leadsTo("KingStartBtn", "ChooseLevePanel");
    leadsTo("LeveBackBtn", "KingsContentPanel");

    auto& ring = Get<ScrollRoundView>("scrollRoundView");
    OnTap("buttonLeftOne", [&ring] { ring.MoveIndex(-1); });
    OnTap("buttonRightOne", [&ring] { ring.MoveIndex(1); });
    // The ring counts from 0 and races from 1. ShowKing must run here, since Awake leaves that
    // page unfilled.
    OnTap("nowKingsBtn", [this, &ring] {
        raceType_ = ring.Index() + 1;
        ShowKing();
        ShowPage("KingsContentPanel");
    });
    OnTap("ChangeBtn", [this] {
        // Goes round: after race 5 comes 1.
        raceType_ = raceType_ >= races ? 1 : raceType_ + 1;
        ShowKing();
    });
    OnTap("privilegeBtn", [this] { Notify(UINotifEnum::OPEN_PRIVILEGE_PANEL, raceType_); });
    for (const auto& [button, step] : {std::pair{"LeftBtn", -1}, {"RightBtn", 1}}) {
        // The step has no bounds of its own: ShowLevel disables LeftBtn at level 1 and RightBtn at
        // the highest, so it must follow each step.
        OnTap(button, [this, step = step] {
            level_ += step;
            ShowLevel();
        });
    }
    OnTap("StartBtn", [this] {
        PreparePractice(raceType_, level_);
        EnterBattle();
    });

    Get<SceneObject>("nowKingsBtn").Add<ClickSound>().sound = NameOf(CardSound::Flip);
    // Levels are counted in silence.
    for (const char* button : {"LeftBtn", "RightBtn"}) Get<SceneObject>(button).Add<ClickSound>();

    OnTap("BkImg", [this] { Get<SceneObject>("BkImg").SetActive(false); });

    SoundSystem::Instance().Play("mainbgm", SoundLayer::BG);
    ShowKings();
    ShowLevel();
    ShowPage("BeginPanel");
}

void SampleScene::ShowPage(const char* page) {
    // Compared by their letters, as equal literals need not share one address. A name that isn't
    // listed here hides all four.
    for (const char* one : {"BeginPanel", "ChoosePanel", "KingsContentPanel", "ChooseLevePanel"})
        Get<SceneObject>(one).SetActive(std::string_view(one) == page);
}

void SampleScene::ShowKings() {
    Get<engine::RowList>("scrollRoundView").Show(races, [](size_t i, KeyList& card) {
        const int race = static_cast<int>(i) + 1;
        card.Get<Image>("picture")->SetSprite(GetSprite("KingListIcon", fmt::format("king{}", race)));
        card.Get<Label>("name")->SetText(KingOf(race));
        card.Get<Label>("people")->SetText(PeopleOf(race).name);
    });
    // Comes after Show, so that the ring is set up with its five rows in place.
    Get<ScrollRoundView>("scrollRoundView").Inite();
}

void SampleScene::ShowKing() {
    const auto& tables = ConfigManager::Instance();
    if (const auto* king = tables.GetKingData(raceType_))
        Get<Image>("imgeKings").SetSprite(GetSprite("KingCardIcon", king->Icon));
    Get<Label>("kingName").SetText(KingOf(raceType_));
    // Every king begins there; his own levels are those of the player's runs.
    Get<Label>("LeveTxt").SetText(fmt::format("等级 {}", tables.DicKingLv.All().front().Lv));
    const auto cards = BasicCards(raceType_);
    Get<engine::RowList>("cardPres").Show(cards.size(), [&](size_t i, KeyList& cell) {
        KeyList& face = *cell.Get<KeyList>("face");
        ShowCardFace(face, *cards[i]);
        // The pointer is copied, since the list it comes from is gone by the time of the tap.
        face.Owner().Get<Button>()->OnClick([this, card = cards[i]] { Enlarge(*card); });
    });
}

void SampleScene::Enlarge(const config::Card& card) {
    constexpr float seconds = 0.1f;
    Get<SceneObject>("BkImg").SetActive(true);
    KeyList& large = Get<KeyList>("large");
    ShowCardFace(large, card);
    // Set back to small each time, so that every card grows to 1.5 within a tenth of a second.
    large.Owner().transform().SetLocalScale(Vec3{1, 1, 1} * 0.48f);
    tween::Scale(large.Owner(), 1.5f, seconds).SetUnscaled();
}

void SampleScene::ShowLevel() {
    Get<Label>("LeveCount").SetText(fmt::format("关卡{}", level_));
    // Level 1 is firstStage itself and level 3 lies two ids further. A level without a stage
    // leaves the years blank.
    const auto* stage = ConfigManager::Instance().GetMigongDataById(config::firstStage + level_ - 1);
    Get<Label>("years").SetText(stage ? fmt::format("守住{}年", stage->TurnCount) : "");
    Get<Button>("LeftBtn").SetInteractable(level_ > 1);
    Get<Button>("RightBtn").SetInteractable(level_ < HighestLevel());
}
