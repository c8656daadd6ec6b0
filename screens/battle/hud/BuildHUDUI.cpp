/*
 * Shows a ring of offers around an empty slot or a building, with details and a button to buy the
 * one that is chosen. Either ShowEmptyHUD or ShowHUD sets one of slot_ and build_ and clears the
 * other, and the later steps go by which of them is set. Refresh asks the battle's BuildOffers for
 * the current list and redraws ring, guide and details from it; Select and Buy work with an index
 * into that list. Update closes the ring once its place is gone or the battle is over.
 */
#include "screens/battle/hud/BuildHUDUI.h"

#include <fmt/format.h>

#include <algorithm>

#include "battle/maze/orders/Orders.h"
#include "client/core/Pictures.h"
#include "client/player/GuideCtrl.h"
#include "engine/assets/Assets.h"
#include "engine/assets/KeyList.h"
#include "engine/assets/RowList.h"
#include "engine/base/Text.h"
#include "engine/render/Screen.h"
#include "engine/scene/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/WorldFollower.h"
#include "screens/battle/MazeBattle.h"
#include "screens/battle/field/FieldView.h"
#include "screens/battle/hud/Price.h"

using namespace engine;
using maze::BuildOffer;
namespace GuideCtrl = RQFramework::GuideCtrl;

namespace {

// Where the ring's buttons stand around the place, by their number. A slot's last one is the switch between two lists.
using Places = std::vector<Vec2>;
// Chosen by the number of buttons with the switch counted in: three offers use the entry with four
// places. There is room for four offers at most. The switch is at 0, -122 in every entry, so it
// stays under the finger when the lists differ in length.
const Places aroundSlot[] = {{},
                             {{0, -122}},
                             {{0, 122}, {0, -122}},
                             {{118, 65}, {-118, 65}, {0, -122}},
                             {{0, 122}, {-122, 0}, {122, 0}, {0, -122}},
                             {{-75, 102}, {75, 102}, {118, -45}, {-118, -45}, {0, -122}}};
// Chosen by the number of offers alone, as a building has no switch. Six are the most it has
// places for.
const Places aroundBuilding[] = {{},
                                 {{0, 122}},
                                 {{0, 122}, {0, -122}},
                                 {{-108, 70}, {0, -122}, {108, 70}},
                                 {{0, 122}, {-122, 0}, {0, -122}, {122, 0}},
                                 {{0, 122}, {-121, 38}, {-76, -102}, {76, -102}, {121, 38}},
                                 {{0, 122}, {-118, 65}, {-118, -65}, {0, -122}, {118, -65}, {118, 65}}};

std::string IconOf(const BuildOffer& offer) {
    if (offer.kind == BuildOffer::Kind::Sell) return "Common[mineral]";
    if (offer.kind == BuildOffer::Kind::Tech) {
        return offer.row->BuildId == maze::works::fruit  ? "Common[mineral]"
               : offer.row->BuildId == maze::works::gold ? "Common[gold]"
                                                         : "Common[equipment]";
    }
    return "TowerIcon[" + offer.row->Build + "]";
}

// Nothing for what is sold, or can't get any better.
int PriceOf(const BuildOffer& offer) {
    // A zero here means that nothing has to be paid. Without it a sale that brings 80 would be
    // coloured as if he needed 80 ore.
    return offer.kind == BuildOffer::Kind::Sell || offer.isMax ? 0 : offer.cost;
}

}  // namespace

void BuildHUDUI::Awake() {
    OnTap("closeBtn", [this] { PutAway(); });
    OnTap("BuyBtn", [this] { Buy(); });
    OnTap("togChangeTower", [this] {
        // A reference into the battle's own orders, so the chosen list is still the same when the
        // next ring opens. The step turns 1 into 2 and 2 into 1.
        int& type = MazeBattle::Instance().Battle().orders->builds.curTowerType;
        type = type % 2 + 1;
        // The number would point at some other tower in the new list.
        selected_ = -1;
        Refresh();
    });
}

void BuildHUDUI::ShowEmptyHUD(maze::EmptyBuildC& slot) {
    slot_ = slot;
    build_ = nullptr;
    OpenAt(slot.position);
}

void BuildHUDUI::ShowHUD(maze::BuildC& build) {
    slot_ = nullptr;
    build_ = build;
    // Remembered so that Update notices when the building changes its level. It then refreshes at
    // once and not at the next countdown.
    level_ = build.Level;
    OpenAt(build.position);
}

void BuildHUDUI::OpenAt(Vec2 place) {
    // One anchor is made at the first opening and then moved about. The ring follows it as a place
    // in the world, so it stays with the building when the map moves.
    if (!anchor_) anchor_ = SceneObject::Create("ringAnchor");
    anchor_->transform().SetPosition({place.x, place.y, 0});
    Get<WorldFollower>("hudBtnsRoot").target = anchor_;
    selected_ = -1;
    Open();
    LetRest("closeBtn");
    GuideCtrl::StepDone(Lesson());
    FieldView& field = MazeBattle::Instance().Field();
    // Matched by OnDisable, which lets the map be dragged again however the ring was closed.
    field.SetMapCanDrag(false);
    // Neither under the counters at the top nor under his heroes.
    constexpr float ring = 195, counters = 120, heroes = 230;
    // The rectangle holds the ring's centre, so a ring's radius is kept free on every side. At a
    // height of 1080 the centre may lie from 425 to 765: 765 and 195 make 960, just below the
    // counters.
    field.Reveal(place,
                 {ring, heroes + ring, Screen::size.x - 2 * ring, Screen::size.y - heroes - counters - 2 * ring});
    Refresh();
}

void BuildHUDUI::PutAway() {
    Close();
    // Steps 1 and 2 after the lesson's start are choosing and buying. Who closes the ring in
    // between has broken the lesson off, and the guide would go on pointing at buttons that are
    // gone.
    const int step = GuideCtrl::ClientStep - Lesson();
    if (step == 1 || step == 2) GuideCtrl::SkipGuide();
}

void BuildHUDUI::OnDisable() {
    if (BattleScene::Exists()) BattleScene::Instance().Field().SetMapCanDrag(true);
}

void BuildHUDUI::Update() {
    // A building must be neither broken nor gone; a slot must still exist and be empty. So the
    // ring also closes when something gets built there by another way.
    const bool there = build_ ? !build_->isBroke && !build_->Gone() : slot_ && slot_->Empty();
    if (!there || MazeBattle::Instance().Battle().isGameOver) {
        Close();
        // What he taps now was in it, not on the map.
        EventSystem::Current().LetLook();
        return;
    }
    // Prices and locks change while it is open; what was offered for a lower level is void at once.
    if ((build_ && std::exchange(level_, build_->Level) != build_->Level) ||
        (refreshIn_ -= World::Current().clock.UnscaledDeltaTime()) <= 0)
        Refresh();
}

void BuildHUDUI::Refresh() {
    refreshIn_ = 0.4f;
    const maze::BuildOffers& builds = MazeBattle::Instance().Battle().orders->builds;
    offers_ = build_ ? builds.For(*build_) : builds.For(*slot_);
    // The choice is kept as a number across refreshes. It is dropped when the new list is too
    // short for it, before ShowDetails reads the list with it.
    if (selected_ >= static_cast<int>(offers_.size())) selected_ = -1;
    Get<SceneObject>("togChangeTower").SetActive(OnSlot());
    const Places& places = OnSlot() ? aroundSlot[offers_.size() + 1] : aroundBuilding[offers_.size()];
    if (OnSlot()) RectTransform::Of(Get<SceneObject>("togChangeTower"))->SetAnchoredPosition(places.back());
    Get<Label>("togChangeTower.label").SetText(builds.curTowerType == 1 ? "基础塔" : "高级塔");

    const int ore = MazeBattle::Instance().Battle().data.ore;
    Get<engine::RowList>("ring").Show(offers_.size(), [&](size_t i, KeyList& cell) {
        const BuildOffer& offer = offers_[i];
        RectTransform::Of(cell.Owner())->SetAnchoredPosition(places[i]);
        cell.Get<Image>("icon")->SetSprite(Assets::Current().Sprite(IconOf(offer)));
        const bool sale = offer.kind == BuildOffer::Kind::Sell;
        // The last level shows no price, and a sale gets a plus because it brings ore in.
        cell.Get<Label>("price")->SetText(offer.isMax ? "Max" : (sale ? "+" : "") + std::to_string(offer.cost));
        cell.Get<Label>("price")->color = PriceColor(PriceOf(offer), ore);
        cell.Get<SceneObject>("levels")->SetActive(!sale);
        // Lights as many stars as he owns levels: with level 2 the first two are lit and the third
        // is off.
        for (int level = 1; level <= 3; ++level) {
            const char* star = level <= offer.ownedLevel ? "Common[star]" : "Common[starOff]";
            cell.Get<Image>(fmt::format("levels.{}", level))->SetSprite(Assets::Current().Sprite(star));
        }
        cell.Get<SceneObject>("lock")->SetActive(!offer.lockedTip.empty());
        cell.Get<Image>("icon")->grey = !offer.lockedTip.empty();
        cell.Get<SceneObject>("select")->SetActive(selected_ == static_cast<int>(i));
        cell.Owner().Get<Button>()->OnClick([this, i] { Select(static_cast<int>(i)); });
    });

    // Comes after the ring is filled, because the guide points at one of its rows.
    Guide();
    ShowDetails();
}

void BuildHUDUI::ShowDetails() {
    Get<SceneObject>("detailPanel").SetActive(selected_ >= 0);
    if (selected_ < 0) return;
    const BuildOffer& offer = offers_[static_cast<size_t>(selected_)];
    const bool sale = offer.kind == BuildOffer::Kind::Sell;
    // His fighters live at home; a tower that teaches them elsewhere finds newcomers only. When it is raised, whoever
    // has learnt from it learns on.
    const maze::AreaC& land = build_ ? build_->ownedAreaC : slot_->ownedAreaC;
    // A skill of "0" means that the tower teaches nothing. The warning is for building outside the
    // base only, not for raising a tower that stands there.
    const bool late = offer.kind == BuildOffer::Kind::Build && offer.row->Skill != "0" &&
                      &land != MazeBattle::Instance().Battle().BaseArea;
    Get<Label>("detailName").SetText(offer.row->Name + (sale ? "" : " " + std::to_string(offer.row->Lv) + "级"));
    // A lock goes before everything else, so he reads why he can't have it instead of what it
    // does.
    Get<Label>("detailDesc")
        .SetText(!offer.lockedTip.empty() ? offer.lockedTip
                 : sale                   ? "该建筑出售可获得" + std::to_string(offer.cost)
                        : Replaced(offer.row->Text, "\\n", "\n") + (late ? "\n造在城堡以外，只教之后上场的" : ""));
    // Read by the number of the offer's kind, so the words must stay in the order of
    // BuildOffer::Kind.
    constexpr const char* deeds[] = {"建造", "升级", "开工", "出售"};
    Get<Label>("BuyBtn.label")
        .SetText(offer.isMax ? "已满级"
                             : deeds[static_cast<int>(offer.kind)] + std::string(" ") + std::to_string(offer.cost));
    Get<Label>("BuyBtn.label").color = PriceColor(PriceOf(offer), MazeBattle::Instance().Battle().data.ore);
}

// The first step of the lesson that belongs to this ring. Opening completes it, choosing completes
// the next and buying the one after, so all three are counted from here.
int BuildHUDUI::Lesson() const {
    return build_ ? 1 : GuideCtrl::OpenSlot;
}

// A newcomer gets a farmer first, and later a tower.
bool BuildHUDUI::IsLesson(const BuildOffer& offer) const {
    return build_ ? offer.row->BuildId == maze::works::fruit : offer.type == maze::BuildType::JianTower;
}

void BuildHUDUI::Guide() {
    const auto wanted = std::ranges::find_if(offers_, [&](const BuildOffer& offer) { return IsLesson(offer); });
    const auto place = wanted - offers_.begin();
    const bool listed = wanted != offers_.end();
    // A tower may stand on the other list.
    if (!listed && !OnSlot()) return;
    // If the wanted tower is on the other list, both steps point at the switch. Switching
    // refreshes the ring, and the guide then finds the tower.
    SceneObject& button = listed ? Get<engine::RowList>("ring").Row(static_cast<size_t>(place))->Owner()
                                 : Get<SceneObject>("togChangeTower");
    GuideCtrl::PointAt(Lesson() + 1, button);
    // Points at the buying button only while the wanted offer is the chosen one. If he chooses
    // another, it leads him back to the right one.
    GuideCtrl::PointAt(Lesson() + 2, listed && place == selected_ ? Get<SceneObject>("BuyBtn") : button);
}

void BuildHUDUI::Select(int place) {
    selected_ = place;
    // Who builds sends nobody, or the next castle that he looks at would get a visit. Who only closes the ring may have
    // meant the ground.
    MazeBattle::Instance().Battle().data.selectHeroHeadHeroId = 0;
    // The details lie where the ring is not.
    const bool atLeft = Get<WorldFollower>("hudBtnsRoot").transform().Position().x > Screen::size.x / 2;
    auto& panel = *RectTransform::Of(Get<SceneObject>("detailPanel"));
    // Anchor and pivot lie on the same edge, so the 16 is the gap to that edge. A ring in the
    // right half puts the panel at the left with +16, any other at the right with -16.
    const Vec2 side{atLeft ? 0.0f : 1.0f, 0.5f};
    panel.SetAnchor(side);
    panel.SetPivot(side);
    panel.SetAnchoredPosition({atLeft ? 16.0f : -16.0f, -60});
    // Done before the refresh, which sets the guide's marks again and can then move on to the
    // buying button.
    GuideCtrl::StepDone(Lesson() + 1);
    Refresh();
}

void BuildHUDUI::Buy() {
    if (selected_ < 0) return;
    // A copy, since its kind is still read after the purchase, whatever happens to the list
    // meanwhile.
    const BuildOffer offer = offers_[static_cast<size_t>(selected_)];
    // Walls that can't be raised further are mended for the same price: quick taps still mean to raise them.
    const bool mends = offer.kind == BuildOffer::Kind::Tech && !offer.isMax && offer.row->Lv == offer.ownedLevel;
    if (mends && EventSystem::Current().TapsAgain()) return;
    maze::BuildOffers& builds = MazeBattle::Instance().Battle().orders->builds;
    // Taken before the purchase, so the step is counted for the ring as it was when he tapped.
    const int lesson = Lesson();
    const bool wanted = IsLesson(offer);
    const bool bought = build_ ? builds.Buy(*build_, offer) : slot_ && builds.Buy(*slot_, offer);
    // Who lacks the ore or builds something else has not learnt it yet.
    if (bought && wanted) GuideCtrl::StepDone(lesson + 2);
    // Building, raising and selling close the ring when they succeed. After a Tech purchase it
    // stays open for the next one, and after a failed purchase he keeps his choice and sees the
    // current prices.
    if (bought && offer.kind != BuildOffer::Kind::Tech)
        Close();
    else
        Refresh();
}
