#include "screens/battle/hud/BuildHUDUI.h"

#include <algorithm>
#include <fmt/format.h>

#include <cmath>

#include "battle/maze/orders/Orders.h"
#include "client/core/Pictures.h"
#include "client/player/GuideCtrl.h"
#include "engine/assets/Assets.h"
#include "engine/assets/KeyList.h"
#include "engine/assets/RowList.h"
#include "engine/base/Text.h"
#include "engine/scene/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/WorldFollower.h"
#include "screens/battle/MazeBattle.h"
#include "screens/battle/field/FieldView.h"

using namespace engine;
using maze::BuildOffer;
namespace GuideCtrl = RQFramework::GuideCtrl;

namespace {

constexpr float radius = 190;

std::string IconOf(const BuildOffer& offer) {
    if (offer.kind == BuildOffer::Kind::Sell) return "Common[gold]";
    if (offer.kind == BuildOffer::Kind::Tech) {
        constexpr int fruit = 101, gold = 102;
        return offer.row->BuildId == fruit ? "Common[mineral]" : offer.row->BuildId == gold ? "Common[gold]" : "Common[equipment]";
    }
    return "TowerIcon[" + offer.row->Build + "]";
}

}  // namespace

void BuildHUDUI::Awake() {
    OnTap("closeBtn", [this] {
        Close();
        const int step = GuideCtrl::ClientStep - Lesson();
        if (step == 1 || step == 2) GuideCtrl::SkipGuide();
    });
    OnTap("BuyBtn", [this] { Buy(); });
    OnTap("togChangeTower", [this] {
        int& type = MazeBattle::Instance().Battle().orders->builds.curTowerType;
        type = type % 2 + 1;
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
    level_ = build.Level;
    OpenAt(build.position);
}

void BuildHUDUI::OpenAt(Vec2 place) {
    if (!anchor_) anchor_ = SceneObject::Create("ringAnchor");
    anchor_->transform().SetPosition({place.x, place.y, 0});
    Get<WorldFollower>("hudBtnsRoot").target = anchor_;
    selected_ = -1;
    Open();
    GuideCtrl::SaveGuide(Lesson());
    auto& field = *World::Current().FindComponent<FieldView>();
    field.SetMapCanDrag(false);
    constexpr float ring = radius + 90;
    field.Reveal(place, {ring, ring});
    Refresh();
}

void BuildHUDUI::OnDisable() {
    if (auto* field = World::Current().FindComponent<FieldView>()) field->SetMapCanDrag(true);
}

void BuildHUDUI::Update() {
    const bool there = build_ ? !build_->isBroke && !build_->Gone() : slot_ && slot_->Empty();
    if (!there) {
        Close();
        return;
    }
    // Prices and locks change while it is open.
    if ((refreshIn_ -= World::Current().clock.UnscaledDeltaTime()) <= 0) Refresh();
}

void BuildHUDUI::Refresh() {
    refreshIn_ = 0.4f;
    const maze::BuildOffers& builds = MazeBattle::Instance().Battle().orders->builds;
    offers_ = build_ ? builds.For(*build_) : builds.For(*slot_);
    if (selected_ >= static_cast<int>(offers_.size())) selected_ = -1;
    Get<SceneObject>("togChangeTower").SetActive(slot_ && !build_);
    Get<Label>("togChangeTower.label").SetText(builds.curTowerType == 1 ? "基础塔" : "高级塔");

    const int ore = MazeBattle::Instance().Battle().data.startMineralNum;
    const auto count = static_cast<float>(offers_.size());
    Get<engine::RowList>("ring").Show(offers_.size(), [&](size_t i, KeyList& cell) {
        const BuildOffer& offer = offers_[i];
        const float angle = kPi / 2 - 2 * kPi * static_cast<float>(i) / count;
        RectTransform::Of(cell.Owner())->SetAnchoredPosition(Vec2{std::cos(angle), std::sin(angle)} * radius);
        cell.Get<Image>("icon")->SetSprite(Assets::Current().Sprite(IconOf(offer)));
        const bool sale = offer.kind == BuildOffer::Kind::Sell;
        cell.Get<Label>("price")->SetText(offer.isMax ? "Max" : (sale ? "+" : "") + std::to_string(offer.cost));
        cell.Get<Label>("price")->color = sale || offer.isMax || ore >= offer.cost ? Color{} : ParseColor("#ff8a78");
        cell.Get<SceneObject>("levels")->SetActive(!sale);
        for (int level = 1; level <= 3; ++level) {
            const char* star = level <= offer.ownedLevel ? "Common[star]" : "Common[starOff]";
            cell.Get<Image>(fmt::format("levels.{}", level))->SetSprite(Assets::Current().Sprite(star));
        }
        cell.Get<SceneObject>("lock")->SetActive(!offer.lockedTip.empty());
        cell.Get<Image>("icon")->grey = !offer.lockedTip.empty();
        cell.Get<SceneObject>("select")->SetActive(selected_ == static_cast<int>(i));
        cell.Owner().Get<Button>()->OnClick([this, i] { Select(static_cast<int>(i)); });
    });

    Guide();
    Get<SceneObject>("detailPanel").SetActive(selected_ >= 0);
    if (selected_ < 0) return;
    const BuildOffer& offer = offers_[static_cast<size_t>(selected_)];
    const bool sale = offer.kind == BuildOffer::Kind::Sell;
    Get<Label>("detailName").SetText(offer.row->Name + (sale ? "" : " " + std::to_string(offer.row->Lv) + "级"));
    Get<Label>("detailDesc").SetText(!offer.lockedTip.empty() ? offer.lockedTip
                                     : sale ? "该建筑出售可获得" + std::to_string(offer.cost)
                                            : Replaced(offer.row->Text, "\\n", "\n"));
    constexpr const char* deeds[] = {"建造", "升级", "开工", "出售"};
    Get<Label>("BuyBtn.label").SetText(
        offer.isMax ? "已满级" : deeds[static_cast<int>(offer.kind)] + std::string(" ") + std::to_string(offer.cost));
}

int BuildHUDUI::Lesson() const {
    return build_ ? 1 : 6;
}

// A newcomer gets a farmer first, and later a tower.
void BuildHUDUI::Guide() {
    constexpr int farmer = 101;
    const auto wanted = std::ranges::find_if(offers_, [&](const BuildOffer& offer) {
        return build_ ? offer.row->BuildId == farmer : offer.type == maze::BuildType::JianTower;
    });
    if (wanted == offers_.end()) return;
    const auto place = wanted - offers_.begin();
    SceneObject& button = Get<engine::RowList>("ring").Row(static_cast<size_t>(place))->Owner();
    GuideCtrl::CheckGuide(Lesson() + 1, button);
    GuideCtrl::CheckGuide(Lesson() + 2, place == selected_ ? Get<SceneObject>("BuyBtn") : button);
}

void BuildHUDUI::Select(int place) {
    selected_ = place;
    GuideCtrl::SaveGuide(Lesson() + 1);
    Refresh();
}

void BuildHUDUI::Buy() {
    if (selected_ < 0) return;
    const BuildOffer offer = offers_[static_cast<size_t>(selected_)];
    maze::BuildOffers& builds = MazeBattle::Instance().Battle().orders->builds;
    const int lesson = Lesson();
    const bool bought = build_ ? builds.Buy(*build_, offer) : slot_ && builds.Buy(*slot_, offer);
    if (bought) GuideCtrl::SaveGuide(lesson + 2);
    if (bought && offer.kind != BuildOffer::Kind::Tech)
        Close();
    else
        Refresh();
}
