/*
 * Keeps the pieces in the scene in step with a run of the card game, and turns taps into orders
 * for it. Awake builds the land, one view for each tile and the helpers that draw marks, shots,
 * texts and the coming army. From then on Update reads the run anew each frame, so the pictures
 * follow its state and the happenings it reports. Input goes the other way: a press becomes an
 * order to CardRun, and the board itself is not changed here. Mark and ShowCalls share marked_, so
 * that a card in hand silences the tiles' own calls.
 */
#include "screens/cards/board/BoardView.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <map>

#include "battle/cards/board/Placement.h"
#include "battle/cards/run/Years.h"
#include "engine/anim/ParticleEffect.h"
#include "engine/render/DepthGroup.h"
#include "engine/scene/World.h"
#include "engine/ui/EventSystem.h"
#include "screens/battle/common/Elbowroom.h"
#include "screens/battle/common/FieldSounds.h"
#include "screens/battle/common/LifeBar.h"
#include "screens/battle/common/Paint.h"
#include "screens/battle/common/Sea.h"
#include "screens/battle/common/Slab.h"
#include "screens/cards/People.h"
#include "screens/cards/board/BoardCamera.h"
#include "screens/cards/board/ComingArmy.h"
#include "screens/cards/board/ExpansionView.h"
#include "screens/cards/board/GroundMarks.h"
#include "screens/cards/board/Help.h"
#include "screens/cards/board/PieceArt.h"
#include "screens/cards/board/ShotsView.h"
#include "screens/cards/board/TileView.h"
#include "screens/cards/board/UnitView.h"

using namespace engine;
using cards::GamePhase;
using cards::Happening;
using cards::Tile;
using field::Picture;
using ground::Ground;
using ground::kTile;

namespace {

// Also a signal: Mark compares InShort's answer with these words to tell that a card would be in
// vain.
constexpr const char* useless = "用不上";

// What would come of the card here, before he looks at the tile closely.
std::string InShort(const std::vector<Help>& helps, const Tile& tile) {
    // The tile's own gain comes first. Past this return its own entry has no words, so the count
    // below holds neighbours only: three of them with words give "帮3格". Neighbours without any
    // words give `useless`, and no neighbours at all an empty text.
    const auto own = std::ranges::find(helps, &tile, &Help::to);
    if (own != helps.end() && !own->Words().empty()) return own->Words();
    const auto others = std::ranges::count_if(helps, [](const Help& help) { return !help.Words().empty(); });
    const bool beside = std::ranges::any_of(helps, [&](const Help& help) { return help.to != &tile; });
    if (others == 0) return beside ? useless : "";
    return helps.front().harms ? "会吃邻居" : fmt::format("帮{}格", others);
}

Ref<BoardView> current;
}  // namespace

// Awake must have run before, since it sets `current`; nothing is checked here.
BoardView& BoardView::Instance() {
    return *current;
}

// The order matters: map_ has to be filled before marks_ and shots_ are given it, and things_ must
// exist before the tile views are created in it.
void BoardView::Awake() {
    current = this;
    const cards::GameManager& run = CardRun::Instance().Run();
    map_.emplace(run.board);
    camera_ = SceneObject::Create("camera", &Owner()).Add<BoardCamera>();
    BuildLand();
    things_ = SceneObject::Create("things", &Owner());
    // Of(tile) finds a view by row * kSize + column, so Tiles() has to yield the tiles row by row,
    // and tiles_ must keep that order.
    for (const Tile& tile : run.board.Tiles()) tiles_.emplace_back(TileView::Create(tile, *things_));
    coming_ = SceneObject::Create("coming", &Owner()).Add<ComingArmy>();
    coming_->sortingOrder = field::kStanding;
    expansion_ = SceneObject::Create("expansion", &Owner()).Add<ExpansionView>();
    marks_ = SceneObject::Create("marks", &Owner()).Add<GroundMarks>();
    marks_->sortingOrder = field::kMarks;
    marks_->Show(*map_);
    shots_ = SceneObject::Create("shots", &Owner()).Add<ShotsView>();
    shots_->sortingOrder = field::kInFlight;
    shots_->Show(*map_);
    sounds_ = SceneObject::Create("sounds", &Owner()).Add<FieldSounds>();
    texts_ = SceneObject::Create("texts", &Owner()).Add<RisingTexts>();
    texts_->sortingOrder = field::kNumbers;
    loading_ = SceneObject::Create("loading", &Owner()).Add<LifeBar>();
    loading_->sortingOrder = field::kNumbers;
    loading_->width = 2;
    loading_->height = 0.24f;
    loading_->color = PeopleOf(run.setup.king).color;
}

void BoardView::BuildLand() {
    SceneObject& land = SceneObject::Create("land", &Owner());
    constexpr float beyond = 70;
    const Rect field{Ground::kFieldBegin, -Ground::kFieldHalf, beyond, 2 * Ground::kFieldHalf};
    // From the board's left edge at -7.5 to the field's far end at 78.6. The width therefore adds
    // kBoardEnd to the field's right side.
    const Rect all{-Ground::kBoardEnd, field.y, field.Right() + Ground::kBoardEnd, field.height};
    SceneObject::Create("sea", &land).Add<Sea>().Show("MapGrass", all);
    field::LaySlab(land, "Grass", field);
    Picture("CardField[bridge]", land, {(Ground::kBoardEnd + Ground::kFieldBegin) / 2, 0}, field::kRoads);
    // Squares, as on all boards of this world.
    constexpr int across = 16, down = 5;
    // Five squares fill the field's height of 11.66, which makes each 2.33 high and, at 1.2 times
    // that, 2.8 wide.
    constexpr float side = 2 * Ground::kFieldHalf / down;
    for (int i = 0; i < across * down; ++i) {
        const int column = i % across, row = i / across;
        // Every other square is left out, shifted by one from row to row, which gives a chequered
        // ground out of one faint picture.
        if ((column + row) % 2 == 0) continue;
        auto& square = Picture("Ground[square]", land,
                               {field.x + 0.5f + (static_cast<float>(column) + 0.5f) * side * 1.2f,
                                field.y + (static_cast<float>(row) + 0.5f) * side},
                               field::kGround);
        square.size = {side * 1.2f, side};
        square.color = {1, 1, 1, 0.09f};
    }
    const struct {
        const char* picture;
        Vec2 at;
        float size;
    } plants[] = {{"tree", {1.9f, 4.7f}, 1},        {"pine", {3.9f, 5}, 0.8f},       {"rock", {8.6f, 5}, 0.55f},
                  {"pine", {14.5f, 5}, 0.9f},       {"tree", {16.4f, 4.8f}, 1.1f},   {"tree", {24, 5}, 0.9f},
                  {"pine", {31, 4.8f}, 1},          {"tree", {35, 4}, 1.1f},         {"bush", {7.4f, -5.2f}, 0.4f},
                  {"flower", {5.6f, -4.6f}, 0.35f}, {"tulip", {9.4f, -5}, 0.35f},    {"bush", {13.2f, -5.2f}, 0.4f},
                  {"tree", {23.5f, -5.2f}, 1},      {"flower", {17.4f, 3.2f}, 0.3f}, {"sunflower", {25, -5}, 0.4f},
                  {"pine", {30, -5.2f}, 1},         {"rock", {2.3f, -6.7f}, 0.65f}};
    // The plants' x counts from where the field begins, their y from its middle: the first tree
    // stands at 8.6 + 1.9 = 10.5.
    for (const auto& plant : plants) {
        auto& picture = Picture(std::string("Ground[") + plant.picture + "]", land, Vec2{field.x, 0} + plant.at);
        picture.transform().SetLocalScale({plant.size, plant.size, 1});
        picture.Owner().Add<DepthGroup>().sortingOrder = field::kStanding;
    }
}

// The inverse of Ground::PlaceOf for cells: rows run along x, columns along y, and 2.5 moves the
// board's middle into tile 2, 2. At x = 3.5 the row is floor(1.17 + 2.5) = 3, whose tile reaches
// from 1.5 to 4.5. Beside the board this gives indices such as -1 or 5, which are left to At.
const Tile* BoardView::TileAt(Vec2 screen) const {
    const Vec2 place = camera_->PlaceAt(screen);
    return CardRun::Instance().Run().board.At({static_cast<int>(std::floor(place.x / kTile.x + 2.5f)),
                                               static_cast<int>(std::floor(place.y / kTile.y + 2.5f))});
}

bool BoardView::Speaks() const {
    return texts_->Speaking();
}

bool BoardView::OffersLand() const {
    return expansion_->OffersLand();
}

TileView& BoardView::Of(const Tile& tile) const {
    return *tiles_[static_cast<size_t>(tile.cell.row * cards::Board::kSize + tile.cell.column)];
}

// Number 0 stands for no unit. A view's Ref can be empty once its piece is gone, hence the test
// before its number is read. Callers must be ready for null.
UnitView* BoardView::Of(cards::Whom unit) const {
    if (unit.number == 0) return nullptr;
    const auto found = std::ranges::find_if(
        units_, [number = unit.number](const auto& view) { return view && view->Number() == number; });
    return found != units_.end() ? found->Get() : nullptr;
}

// Works in two passes: first each tile gets its mark for the card in general, then the tile under
// the finger and those it would affect are marked over that. The order can't be turned round, as
// the first pass overwrites everything.
void BoardView::Mark(const config::Card* card, const Tile* under) {
    marked_ = card != nullptr;
    const cards::GameManager& run = CardRun::Instance().Run();
    for (const auto& tile : tiles_) {
        const auto highlight = card ? HighlightOf(run, *card, tile->Tile()) : cards::Highlight::None;
        // Indexed by the value of Highlight, so these names must stay in the order of that enum.
        constexpr const char* marks[] = {"", "free", "raised", "consumed", "wasted"};
        // Help is only worked out where the card would be placed or would raise something;
        // elsewhere the list stays empty, and so do the words unless the card is wasted.
        const bool fits = highlight == cards::Highlight::Free || highlight == cards::Highlight::Raised;
        const auto helps = fits ? HelpOf(run, *card, tile->Tile()) : std::vector<Help>();
        const std::string words = highlight == cards::Highlight::Wasted ? "白费" : InShort(helps, tile->Tile());
        const bool inVain = highlight == cards::Highlight::Wasted || words == useless;
        // A tile to be raised whose help is of no use turns "wasted". A free one keeps its "free"
        // mark, because the card may still go there, and only the last argument tells that the
        // words are bad news.
        tile->Mark(inVain && highlight != cards::Highlight::Free ? "wasted" : marks[static_cast<size_t>(highlight)],
                   words, inVain || (!helps.empty() && helps.front().harms));
        // Takes back what an earlier call showed under the finger, which may have moved to another
        // tile or left the board.
        tile->Foreshadow(nullptr);
        tile->Select(false);
    }
    if (!card || !under || !under->open) return;
    TileView& here = Of(*under);
    // Here the finger is on an open tile that can't take the card, which is said outright instead
    // of leaving it unmarked.
    if (HighlightOf(run, *card, *under) == cards::Highlight::None) return here.Mark("refused");
    here.Select(true);
    const bool stays = !cards::IsSpell(*card);
    // A spell leaves no piece behind, so only other cards are foreshadowed, and only where nothing
    // stands yet.
    if (under->Empty() && stays) here.Foreshadow(PictureOf(*card));
    for (const Help& help : HelpOf(run, *card, *under)) {
        const bool helpless = help.Words().empty();
        // What others could do for him is no reason against his place.
        if (helpless && help.to == under) continue;
        // The tile under the finger shows what becomes of it, free or raised. For the others
        // uselessness is tested before harm.
        const char* mark = help.to == under ? (under->Empty() ? "free" : "raised")
                           : helpless       ? "wasted"
                           : help.harms     ? "harmed"
                                            : "helped";
        Of(*help.to).Mark(mark, helpless ? useless : help.Words(), helpless || help.harms);
    }
}

// Adds to the marks that are there, so it has to come after Mark, which rewrites those of all
// tiles. Closed neighbours are left out.
void BoardView::ShowRangeGround(const Tile& tile, const config::Card& card, int range) {
    const cards::GameManager& run = CardRun::Instance().Run();
    if (!run.orders.CanPlace(card, tile.cell)) return;
    for (const Tile* next : run.board.Neighbours(tile, range)) {
        if (next->open) Of(*next).Mark("helped");
    }
}

void BoardView::ShowUnits() {
    int newest = newest_;
    for (const auto& unit : CardRun::Instance().Run().AllUnits()) {
        // Compared with newest_ and not with the running `newest`: if 4 was the last one known and
        // the list brings 7 before 5, both still get a piece. It relies on later units having
        // higher ids.
        if (unit->InstanceId() <= newest_) continue;
        newest = std::max(newest, unit->InstanceId());
        // Each call uses up one waiting place, so it is made once for each new enemy and not for
        // the player's own units.
        const auto waited = unit->side == cards::Side::Enemy ? coming_->NextWaiting() : std::nullopt;
        units_.emplace_back(UnitView::Create(*unit, *this, *things_, waited));
    }
    newest_ = newest;
    // Empty Refs belong to pieces that no longer exist. SpreadUnits reads its views without a test
    // and needs them gone.
    std::erase_if(units_, [](const auto& view) { return !view; });
}

// Works in a space where y is doubled, so that a distance of 1 in depth counts as 2 and pieces may
// stand half as far apart there. The results are halved again on the way back.
void BoardView::SpreadUnits() {
    // Flat pieces stand closer one behind the other than side by side.
    constexpr float deep = 2;
    std::vector<field::Standing> standing;
    for (const auto& view : units_) {
        // Place() already contains the push of earlier frames. It is taken off, so that MakeRoom
        // gets the true place and the push separately and the push doesn't add up.
        const Vec2 at = view->Place() - view->aside;
        // A boss moves for nobody: all aim at him.
        const bool firm = view->Unit() && view->Unit()->kind == cards::Kind::Boss;
        standing.push_back({{at.x, at.y * deep}, {view->aside.x, view->aside.y * deep}, view->Room(), firm});
    }
    field::MakeRoom(standing, World::Current().clock.DeltaTime());
    // Entry i of `standing` belongs to view i, so nothing may be skipped in the loop above.
    for (size_t i = 0; i < units_.size(); ++i) units_[i]->aside = {standing[i].aside.x, standing[i].aside.y / deep};
}

// Fewer pixels to a unit make a larger picture: size 2 halves them and doubles the burst.
void BoardView::Burst(const char* effect, Vec2 place, float size) {
    auto& burst = ParticleEffect::Spawn(effect, things_.Get(), {place.x, place.y, 0});
    burst.pixelsPerUnit = field::kArt / size;
    burst.sortingOrder = field::kInFlight;
}

void BoardView::ShowHappenings() {
    // Of a crowd's blows in one moment two are enough.
    std::map<std::string, int> heard;
    for (const Happening& happening : CardRun::Instance().Happenings()) {
        // Only sounds are counted, since the kind is tested first. The same sound plays at counts
        // 0 and 1 and is dropped from the third on; the counts start afresh with each call.
        if (happening.kind == Happening::Kind::Sound && heard[happening.text]++ < 2)
            sounds_->Play(happening.text, camera_->transform().LocalPosition().XY());
        const Vec2 at = map_->PlaceOf(happening.at);
        // May be null when the happening concerns no unit or its piece is gone. `head` then falls
        // back to the place of the happening, and the cases below test `unit` before they use it.
        UnitView* unit = Of(happening.on);
        const Vec2 head = (unit ? unit->Place() : at) + Vec2{0, 1};
        switch (happening.kind) {
            case Happening::Kind::Text:
                // Words about a tile stand over it, one after the other.
                texts_->Say(TileAt(camera_->ScreenAt(at)), at + Vec2{0, 0.5f}, happening.text);
                break;
            case Happening::Kind::Struck:
                texts_->Say(unit, head, happening.amount,
                            happening.text == "poison" ? RisingTexts::Tone::Poison : RisingTexts::Tone::Loss);
                if (unit) unit->Struck();
                break;
            case Happening::Kind::Healed:
                texts_->Say(unit, head, happening.amount, RisingTexts::Tone::Gain);
                break;
            case Happening::Kind::Died:
                Burst("puff", head + Vec2{0, -0.6f}, unit ? 0.5f * unit->Size() : 0.8f);
                break;
            case Happening::Kind::Levelled:
                Burst("levelup", at + Vec2{0, 0.3f}, 1.3f);
                // TileAt takes a point on the screen, so the place is first turned into one. Away
                // from the board there is no tile to jump.
                if (const Tile* tile = TileAt(camera_->ScreenAt(at))) Of(*tile).Jump();
                break;
            case Happening::Kind::Lightning:
                shots_->Flash({unit, head + Vec2{0, -0.5f}},
                              {Of(happening.onto), map_->PlaceOf(happening.to) + Vec2{0, 0.5f}},
                              happening.text == "heal", happening.amount);
                break;
            case Happening::Kind::Effect:
                Burst(happening.text.c_str(), (unit ? unit->Place() : at) + Vec2{0, 0.5f}, 1.1f);
                if (const Tile* tile = TileAt(camera_->ScreenAt(at)); tile && happening.text == "0_buff")
                    Of(*tile).Jump();
                break;
            case Happening::Kind::Heart:
                camera_->Shake(1);
                // The explosion belongs to the castle, wherever the happening itself was reported.
                if (const cards::Building* castle = CardRun::Instance().Run().board.Castle())
                    Burst("explosion", Ground::PlaceOf(castle->tile.cell) + Vec2{0, 0.4f}, 1.6f);
                break;
            // Sounds end up here too; they were dealt with before the switch.
            default:
                break;
        }
    }
}

// Landings are taken from the shots' view and not from the run's happenings, so the dust rises
// when the shown stone is down.
void BoardView::ShowLandings() {
    for (const cards::Stone& stone : shots_->TakeFallen()) {
        const Vec2 at = map_->PlaceOf(stone.to);
        marks_->Land(stone);
        Burst("1_shitou", at, 0.9f);
        Burst("0_hit", at + Vec2{0, 0.3f}, 1.2f);
    }
}

// Tiles that may be opened, where the castle may stand, and those of the prophecy in its year.
void BoardView::ShowCalls() {
    const cards::GameManager& run = CardRun::Instance().Run();
    const bool opens = OffersLand();
    const bool foretold =
        run.Phase() == GamePhase::CardUsage && !marked_ && cards::EventOf(run, run.year) == cards::YearEvent::Prophecy;
    // Before the first card is played, each open and empty tile calls. As soon as a card is held,
    // Mark's own marks take over.
    const bool settles = run.Phase() == GamePhase::CardUsage && run.cardsPlayed == 0 && !marked_;
    for (const auto& tile : tiles_) {
        // Each tile is told each frame, also that it does not call, so a call ends by itself when
        // its reason is gone. Opening and settling go before the prophecy.
        const Tile& here = tile->Tile();
        if ((opens && !here.open) || (settles && here.open && here.Empty()))
            tile->Call(true, "free");
        else
            tile->Call(foretold && here.foretold);
    }
}

void BoardView::ShowCastleLoading() {
    const cards::GameManager& run = CardRun::Instance().Run();
    const cards::Building* castle = run.board.Castle();
    const bool fights = run.fight && run.fight->stage == cards::Fight::Stage::Fighting;
    // A pagoda calls its imps too fast for a bar.
    loading_->shown = castle && fights && castle->kind != cards::Kind::Pagoda;
    if (!castle || !fights) return;
    // The cooldown runs down and only rises when the castle has acted: from 0.1 to 1.2 it jumps,
    // from 1.2 to 1.1 it doesn't. The exchange keeps this frame's value for the next comparison.
    if (std::exchange(castleCooldown_, run.fight->castleCooldown) < run.fight->castleCooldown) Of(castle->tile).Jump();
    loading_->offset = Ground::PlaceOf(castle->tile.cell) + Vec2{0, -0.62f};
    // One divided by Speed is a full wait. With Speed 1.5 and 0.5 left the bar shows 1 - 0.75 =
    // 0.25; a longer cooldown is held at empty.
    loading_->Show(std::clamp(1 - run.fight->castleCooldown * castle->stats[cards::Stat::Speed], 0.0f, 1.0f));
}

void BoardView::LookAtFight() {
    const cards::GameManager& run = CardRun::Instance().Run();
    const bool fights = CardRun::Instance().Fight() != nullptr;
    // True only in the first frame after a fight, so texts that come later are not wiped.
    if (std::exchange(fought_, fights) && !fights) texts_->Clear();
    if (!fights) return camera_->ShowBoard();
    // The castle, and all who stand; those who only just come are met halfway.
    Vec2 low = run.board.Castle() ? Ground::PlaceOf(run.board.Castle()->tile.cell) + Vec2{-1.9f, -1.4f} : Vec2{0, 0};
    // The frame starts as a box of 2 by 3 around the castle and only grows from there, so the
    // castle stays in view however the units move.
    Vec2 high = low + Vec2{2, 3};
    for (const auto& view : units_) {
        // Whoever falls is seen to the end of it.
        if (!view || view->Gone()) continue;
        const cards::Unit* unit = view->Unit().Get();
        // Until a unit is in line its slot counts and not its piece, which keeps the camera from
        // reaching out to the far end of the field. Without a unit only the piece's place is left.
        const Vec2 at = !unit || unit->fight.inLine ? view->Place() : map_->PlaceOf(unit->fight.slot);
        // Small pieces count as size 1. One at 12, 0 needs x from 11.2 to 13.8 and y from -0.8 to
        // 1.6.
        const float size = std::max(view->Size(), 1.0f);
        low = {std::min(low.x, at.x - 0.8f * size), std::min(low.y, at.y - 0.8f)};
        high = {std::max(high.x, at.x + 1 + 0.8f * size), std::max(high.y, at.y + 1.6f * size)};
    }
    camera_->ShowFight({low.x, low.y, high.x - low.x, high.y - low.y});
}

// Whoever taps an enemy's head means him, and not the ground behind.
UnitView* BoardView::EnemyAt(Vec2 finger) const {
    const Vec2 place = camera_->PlaceAt(finger);
    UnitView* aimed = nullptr;
    float nearest = 1;
    for (const auto& view : units_) {
        if (!view || !view->Unit() || view->Unit()->dead || view->Unit()->side != cards::Side::Enemy) continue;
        // Distance is measured in shares of the piece's reach, 0.7 times its size, and 1 or more
        // is a miss. A piece of size 2 at 0.7 away gives 0.5 and wins over one of size 1 at 0.4
        // away, which gives 0.57.
        const float away = (place - view->Middle()).Length() / (0.7f * view->Size());
        if (away >= nearest) continue;
        nearest = away;
        aimed = view.Get();
    }
    return aimed;
}

// Tests the same conditions under which TakePress aims the castle; keep the two alike.
bool BoardView::AimsAtEnemy(Vec2 finger) const {
    const cards::GameManager& run = CardRun::Instance().Run();
    return run.fight && !run.autoCastle && EnemyAt(finger);
}

void BoardView::TakePress(Vec2 finger) {
    CardRun& show = CardRun::Instance();
    // A finger on a button must not also open land or aim at what lies behind it.
    if (EventSystem::Current().OverUI(finger)) return;
    const cards::GameManager& run = show.Run();
    // While land is offered a press does nothing else: on an open tile or beside the board it is
    // dropped and doesn't aim. The leaves fly only if the order was accepted.
    if (OffersLand()) {
        if (const Tile* tile = TileAt(finger); tile && !tile->open) {
            const cards::Cell cell = tile->cell;
            if (show.Order([&](cards::Orders& orders) { return orders.OpenTile(cell); }))
                Burst("leaves", Ground::PlaceOf(cell), 1.3f);
        }
    } else if (run.fight && !run.autoCastle) {
        const UnitView* enemy = EnemyAt(finger);
        // An enemy who is hit gives his own position in the rules, since the finger may be on his
        // head, which the picture shows above where he stands. Otherwise the ground under the
        // finger is turned back into the rules' measures.
        const Vec2 at = enemy ? enemy->Unit()->position : map_->RulesAt(camera_->PlaceAt(finger));
        show.Order([&](cards::Orders& orders) { return orders.AimCastle(at); });
    }
}

// New units get their pieces first, so that this frame's happenings can find them. The camera
// comes last and frames the pieces where SpreadUnits has just put them.
void BoardView::Update() {
    ShowUnits();
    if (CardRun::Instance().Fight()) SpreadUnits();
    ShowHappenings();
    ShowLandings();
    ShowCalls();
    ShowCastleLoading();
    LookAtFight();
}
