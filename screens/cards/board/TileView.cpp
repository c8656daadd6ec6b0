/*
 * Draws one tile of the board and keeps it in step with the rules' tile it points to. Create
 * builds the sprites and texts once. Update then goes through the Show methods, which compare the
 * tile with what they showed last, so that sprites are looked up and tweens started on a change
 * and not in every frame. Mark, Select, Foreshadow and Call are told from outside what a card
 * would do here. The tile must outlive the view, which keeps a bare pointer to it.
 */
#include "screens/cards/board/TileView.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "engine/render/DepthGroup.h"
#include "engine/scene/World.h"
#include "engine/time/Tween.h"
#include "screens/battle/common/Paint.h"
#include "screens/cards/CardRun.h"
#include "screens/cards/board/Ground.h"
#include "screens/cards/board/PieceArt.h"

using namespace engine;
using field::Picture;

namespace {

// House and foreshadowed picture share it, so a building comes to stand exactly where its shadow
// was.
constexpr float foot = -0.62f;  // of a building, from the middle of its tile

TextRenderer& Write(SceneObject& parent, Vec2 at, float size, int order) {
    SceneObject& object = SceneObject::Create("text", &parent);
    object.transform().SetLocalPosition({at.x, at.y, 0});
    auto& text = object.Add<TextRenderer>();
    text.pixelsPerUnit = field::kArt;
    text.fontSize = size;
    text.bold = true;
    text.outlineWidth = 3;
    text.outlineColor = field::night;
    text.sortingOrder = order;
    return text;
}

}  // namespace

TileView& TileView::Create(const cards::Tile& tile, SceneObject& parent) {
    SceneObject& object = SceneObject::Create("tile", &parent);
    const Vec2 at = ground::Ground::PlaceOf(tile.cell);
    object.transform().SetLocalPosition({at.x, at.y, 0});
    auto& view = object.Add<TileView>();
    view.tile_ = &tile;
    view.ground_ = Picture("CardField[closed]", object, {}, field::kGround);
    view.called_ = Picture("CardField[foretold]", object, {}, field::kRoads);
    view.mark_ = Picture("CardField[free]", object, {}, field::kMarks);
    view.select_ = Picture("CardField[selected]", object, {}, field::kMarks);
    // The offset `foot` sits on this parent, not on the picture. So Jump and Kick can set the
    // picture back to zero, and it still stands at its place.
    SceneObject& house = SceneObject::Create("house", &object);
    house.transform().SetLocalPosition({0, foot, 0});
    house.Add<DepthGroup>().sortingOrder = field::kStanding;
    view.house_ = Picture("CardField[closed]", house, {}, 0);
    view.shadow_ = Picture("CardField[closed]", object, {0, foot}, field::kInFlight);
    view.shadow_->color = {1, 1, 1, 0.72f};
    view.sign_ = Picture("CardField[up]", object, {-1.02f, 0.55f}, field::kBars);
    view.badge_ = Picture("CardField[badge]", object, {0.98f, 0.8f}, field::kBars);
    view.level_ = Picture("CardField[level2]", object, {0, -0.93f}, field::kBars);
    view.count_ = Write(object, {0.98f, 0.8f}, 24, field::kNumbers);
    view.levels_ = Write(object, {0.93f, -0.93f}, 26, field::kNumbers);
    view.words_ = Write(object, {0, -0.78f}, 25, field::kNumbers);
    // Before the first Update, not after it: ShowHouse switches the house on if the tile already
    // has a building, and returns early for the same card from then on, so a house hidden later
    // would stay hidden.
    for (const auto* hidden : {&view.called_, &view.mark_, &view.select_, &view.house_, &view.shadow_, &view.sign_,
                               &view.badge_, &view.level_})
        (*hidden)->Owner().SetActive(false);
    view.Update();
    return view;
}

void TileView::ShowGround() {
    std::string picture = GroundPicture(CardRun::Instance().Run().board, *tile_);
    if (shownGround_ == picture) return;
    // Both are read before shownGround_ and open_ are overwritten. An empty name means that
    // nothing was shown yet: a tile that is open from the start appears without a jump.
    const bool isNew = shownGround_.empty(), justOpened = tile_->open && !open_;
    const std::string before = std::exchange(shownGround_, std::move(picture));
    open_ = tile_->open;
    ground_->sprite = Assets::Current().Sprite(shownGround_);
    // Squares can still be told apart where the meadow goes on.
    if (open_ && (tile_->cell.row + tile_->cell.column) % 2) ground_->color = {0.93f, 0.95f, 0.9f, 1};
    if (!justOpened || isNew) return;
    // His own tap ends an expansion, so a tile that opens within one is the privilege's.
    CardRun::Instance().Run().Phase() == cards::GamePhase::Expansion ? GrowOver(before) : Jump();
}

// The old ground lies on a layer of its own while the new one fades in, and goes when the fade
// ends. Only alpha changes, so the tint that tells squares apart is kept.
void TileView::GrowOver(const std::string& waste) {
    constexpr float seconds = 2;
    Picture(waste, Owner(), {}, field::kLand).Owner().DestroyAfter(seconds);
    // Gentle at both ends: a share of 0.25 gives 0.16, 0.5 gives 0.5 and 0.75 gives 0.84. The
    // tween itself is linear, or it would be eased twice.
    const auto show = [this](float share) { ground_->color.a = share * share * (3 - 2 * share); };
    // Or the new ground could be seen in full until the tween's first step.
    show(0);
    tween::Run(seconds, show, this).SetEase(Ease::Linear);
}

void TileView::ShowHouse() {
    const cards::Building* building = tile_->House();
    const config::Card* card = building ? building->card : nullptr;
    if (card == shown_) return;
    // Only a building where none was shown falls from above. When one card takes the place of
    // another, the picture just changes.
    const bool isNew = card && !shown_;
    shown_ = card;
    house_->Owner().SetActive(card != nullptr);
    if (!card) return;
    house_->sprite = PictureOf(*card);
    // Fewer pixels to the unit draw it 1.28 times as large. Foreshadow has to use the same number,
    // or shadow and building would differ in size.
    house_->pixelsPerUnit = field::kArt / 1.28f;
    if (!isNew) return;
    // It is set down with a thump.
    SceneObject& house = house_->Owner();
    house.transform().SetLocalPosition({0, 1.6f, 0});
    tween::MoveLocal(house, {}, 0.22f).SetEase(Ease::InQuad).OnComplete([this] { Jump(); });
}

void TileView::Jump() {
    SceneObject& thing = house_->Owner().ActiveSelf() ? house_->Owner() : ground_->Owner();
    // A tween that is broken off may leave the thing in mid-fall or squashed, so its place and
    // size are set anew before it springs back.
    tween::KillAll(thing);
    thing.transform().SetLocalPosition({});
    thing.transform().SetLocalScale({1.12f, 0.86f, 1});
    tween::Scale(thing, 1, 0.45f).SetEase(Ease::OutElastic);
}

// A tower or castle that shoots gives way a little.
void TileView::Kick() {
    const cards::Building* building = tile_->House();
    const float cooldown = building ? building->cooldown : 0;
    // A shot is told by a cooldown that rose since the last frame: from 0.1 to 1.5 the house
    // kicks, from 1.5 to 1.4 it doesn't. No building counts as 0.
    if (std::exchange(cooldown_, cooldown) >= cooldown) return;
    SceneObject& house = house_->Owner();
    tween::KillAll(house);
    house.transform().SetLocalPosition({});
    house.transform().SetLocalScale({1.05f, 0.93f, 1});
    tween::Scale(house, 1, 0.2f);
}

void TileView::ShowLevel() {
    const bool away = tile_->Units() && CardRun::Instance().Fight();
    const config::Card* card = tile_->Card();
    // A tile without a card, or whose squad is away in a fight, counts as level 1, and that shows
    // no stars.
    const int level = card && !away ? card->Lv : 1;
    if (std::exchange(shownLevel_, level) == level) return;
    level_->Owner().SetActive(level > 1);
    // Only castles rise higher than the stars have room.
    levels_->text = level > 3 ? fmt::format("{}级", level) : "";
    // At level 4 the picture for level 3 moves left and "4级" stands beside it. Up to level 3 it
    // stays in the middle, without a number.
    level_->transform().SetLocalPosition({level > 3 ? -0.4f : 0, -0.93f, 0});
    if (level > 1) level_->sprite = Assets::Current().Sprite(level > 2 ? "CardField[level3]" : "CardField[level2]");
}

void TileView::ShowCount() {
    const cards::Tile::Squad* squad = tile_->Units();
    const cards::Building* building = tile_->House();
    const cards::Fight* fight = CardRun::Instance().Fight();
    const bool calls = fight && building && building->kind == cards::Kind::Pagoda;
    // In a fight squads are elsewhere; of one alone no number is needed.
    const int count = calls                                  ? fight->impsLeft
                      : squad && !fight && squad->size() > 1 ? static_cast<int>(squad->size())
                                                             : -1;
    // -1 means no number, while 0 is one: a pagoda with no imps left shows ×0. counted_ starts at
    // -1, which fits the badge that Create hid.
    if (std::exchange(counted_, count) == count) return;
    badge_->Owner().SetActive(count >= 0);
    count_->text = count >= 0 ? fmt::format("×{}", count) : "";
}

void TileView::Mark(const std::string& mark, const std::string& words, bool warns) {
    mark_->Owner().SetActive(!mark.empty());
    if (!mark.empty()) mark_->sprite = Assets::Current().Sprite("CardField[" + mark + "]");
    const std::pair<const char*, const char*> signs[] = {
        {"raised", "up"}, {"consumed", "gone"}, {"wasted", "nothing"}, {"refused", "cross"}};
    // A mark that isn't in the table, such as free, shows its own picture but no sign.
    const auto* sign = std::ranges::find(signs, mark, &std::pair<const char*, const char*>::first);
    sign_->Owner().SetActive(sign != std::end(signs));
    if (sign != std::end(signs)) sign_->sprite = Assets::Current().Sprite(fmt::format("CardField[{}]", sign->second));
    words_->color = Color::Hex(warns ? 0xffb09a : 0x9dff7a);
    // One below the other: a tile is narrow.
    words_->text = words;
    std::ranges::replace(words_->text, ' ', '\n');
    // Taking the mark away takes the foreshadowed picture with it. Setting another mark leaves
    // that picture as it is.
    if (mark.empty()) Foreshadow(nullptr);
}

void TileView::Select(bool selected) {
    select_->Owner().SetActive(selected);
}

void TileView::Foreshadow(SpritePtr picture) {
    shadow_->Owner().SetActive(picture != nullptr);
    shadow_->pixelsPerUnit = field::kArt / 1.28f;
    if (picture) shadow_->sprite = std::move(picture);
}

void TileView::Call(bool calls, const std::string& mark) {
    if (calls) called_->sprite = Assets::Current().Sprite("CardField[" + mark + "]");
    called_->Owner().SetActive(calls);
}

void TileView::Update() {
    ShowGround();
    ShowHouse();
    ShowLevel();
    Kick();
    // Unscaled, so that pulse and bobbing keep their pace however fast the battle runs.
    const auto time = static_cast<float>(World::Current().clock.UnscaledTime());
    // There and back in 0.6 seconds each.
    called_->color.a = 0.6f + 0.4f * std::cos(time / 0.6f * kPi);
    const float bob = std::sin(time * 5) * 0.07f;
    sign_->transform().SetLocalPosition({-1.02f, 0.55f + bob, 0});
    ShowCount();
}
