/*
 * Fills and places the small panel that explains a tile. Show gathers the tile's squad or building
 * into one set of facts, Fill writes them into the widgets, and ShowEnchantments lists the icons.
 * Only then is the frame measured, since its size follows from what those two left visible. It is
 * placed last, because its width decides on which side of the finger it fits.
 */
#include "screens/cards/CardTips.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "battle/cards/buildings/Summons.h"
#include "client/core/Pictures.h"
#include "engine/assets/RowList.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "screens/cards/CardFace.h"
#include "screens/cards/CardRun.h"
#include "screens/cards/People.h"

using namespace engine;
using cards::Stat;
using RQFramework::GetSprite;

// The last digit is cut off, not rounded up: 12999 becomes 1.2w and 12.349 becomes 12.34.
std::string ShortNumber(float value) {
    constexpr float tenThousand = 10000;
    if (value >= tenThousand) return fmt::format("{:.1f}w", std::floor(value / tenThousand * 10) / 10);
    // 0.45 is kept as a little less.
    const double thousandths = std::round(static_cast<double>(value) * 1000);
    // Without the rounding above, 0.45 would be cut to 0.44; now 450 thousandths give 45, and so
    // 0.45.
    return fmt::format("{:.2f}", std::floor(thousandths / 10) / 100);
}

void CardTips::Show(const cards::Tile& tile, Vec2 finger) {
    const config::Card* card = tile.Card();
    if (!card) return Close();
    const cards::GameManager& run = CardRun::Instance().Run();
    if (const cards::Tile::Squad* squad = tile.Units()) {
        // The first of the squad speaks for all of them, so the list must not be empty.
        const cards::Unit& unit = *squad->front();
        Fill({card, unit.role->Name, &unit.stats, unit.MaxHp(), squad->size()});
        ShowEnchantments(&unit);
    } else {
        const cards::Building& building = *tile.House();
        // An altar is worth the demon it calls.
        const auto demon = building.kind == cards::Kind::DemonAltar ? DemonOf(run, building) : nullptr;
        // Buildings pass no life, so that row stays hidden, unless an altar's demon is found.
        // Facts only points at the numbers, so they have to last until Fill returns.
        Fill({card, card->Name, demon ? &demon->stats : &building.stats, demon ? demon->MaxHp() : 0});
        ShowEnchantments(nullptr);
    }
    Open();
    // It is no larger than what it says; a farm has no numbers.
    const float below = Get<SceneObject>("CardAct").ActiveSelf() ? 0 : 82;
    // With attack shown the text sits at -232 and the frame is 356 high; without it they come to
    // -150 and 274. Enchantments add 74.
    auto& text = Get<RectTransform>("CardDescription");
    text.SetAnchoredPosition({text.AnchoredPosition().x, below - 232});
    RectTransform& frame = *RectTransform::Of(Owner());
    const auto enchantments = static_cast<float>(Get<RowList>("FuMous").Count());
    frame.SetHeight((enchantments > 0 ? 430 : 356) - below);
    constexpr float usual = 560, icon = 72, edges = 40;
    // Seven icons need 544 and fit the usual width; eight need 616 and widen it.
    frame.SetWidth(std::max(usual, enchantments * icon + edges));
    // Right of the finger, or left of it where there is no room.
    const Rect all = frame.Parent()->Area();
    const Vec2 at = frame.Parent()->ScreenToLocal(finger), half = frame.Size() * 0.5f;
    constexpr float aside = 90, edge = 12;
    // At the usual width the right side is taken only with more than 650 free beyond the finger:
    // 90 of distance and 560 of frame.
    const float x = at.x + aside + 2 * half.x < all.Right() ? at.x + aside + half.x : at.x - aside - half.x;
    // The frame keeps 12 from the parent's upper and lower edge, so it must be at least 24 lower
    // than the parent. Taking off the centre turns the point into an offset from the parent's
    // middle.
    frame.SetAnchoredPosition(Vec2{x, std::clamp(at.y, all.y + half.y + edge, all.Top() - half.y - edge)} -
                              all.Center());
}

// The card names the imps that its row gives, and privileges and laws bring more.
std::string CardTips::TextOf(const Facts& facts) {
    std::string text = TextInRun(CardRun::Instance().Run(), *facts.card);
    if (cards::KindOf(*facts.card) != cards::Kind::Pagoda) return text;
    const auto imps = [](float count) { return fmt::format("{}个", std::lround(count)); };
    // If the row gives 3 and the run has raised it to 5, the first "3个" in the text becomes "5个";
    // a text without it stays as it is.
    const std::string named = imps(facts.stats->In(cards::Layer::Row, Stat::Number));
    if (const size_t at = text.find(named); at != std::string::npos)
        text.replace(at, named.size(), imps((*facts.stats)[Stat::Number]));
    return text;
}

void CardTips::Fill(const Facts& facts) {
    const cards::Stats& stats = *facts.stats;
    Get<Image>("CardImg").SetSprite(GetSprite("CircelIcon", facts.card->Model));
    Get<Label>("CardName").SetText(facts.name);
    // Of whoever stands there: cards of other peoples come too.
    Get<Label>("BkImg").SetText(PeopleOf(facts.card->Race).name);
    Get<Label>("CardDescription").SetText(TextOf(facts));
    // What nobody here has isn't spoken of: farms don't strike, and buildings have no life.
    const auto show = [this](const char* stat, float value, const char* unit = "") {
        Get<SceneObject>(stat).SetActive(value > 0);
        Get<Label>(fmt::format("{}.value", stat)).SetText(ShortNumber(value) + unit);
    };
    show("CardHp", facts.hp);
    show("CardAct", stats[Stat::Attack]);
    // Speed means nothing without attack, so it is hidden along with it.
    show("CardAspeed", stats[Stat::Attack] > 0 ? stats[Stat::Speed] : 0);
    // Crit is kept as a share: 0.25 is shown as 25.00%.
    show("CardCrim", stats[Stat::Crit] * 100, "%");
    Get<Label>("CardNum").SetText(facts.count > 0 ? fmt::format("{}", facts.count) : "");
    Get<SceneObject>("PeopleImg").SetActive(facts.count > 0);
    // Only castles rise higher than the stars have room.
    const int level = facts.card->Lv;
    for (int star = 1; star <= 3; ++star) Get<SceneObject>(fmt::format("level{}", star)).SetActive(star <= level);
    Get<Label>("levels").SetText(level > 3 ? fmt::format(" {}级", level) : "");
}

void CardTips::ShowEnchantments(const cards::Unit* unit) {
    const cards::Enchantments has = unit ? unit->enchantments : cards::Enchantments();
    const std::pair<const char*, int> all[] = {
        {"1_gangjia", has.steelArmour}, {"5_fenshao", has.massacre},      {"4_qiangjie", has.alchemy},
        {"2_duping", has.poisonBottle}, {"3_shandian", has.staticCharge}, {"2_zhufu", has.breeding},
        {"5_xixue", has.vampire},       {"4_touzi", has.investment},      {"3_zhuoshao", has.burning}};
    std::vector<std::pair<const char*, int>> shown;
    // The order of the table is kept. Show reads the number of rows afterwards to size the frame.
    std::ranges::copy_if(all, std::back_inserter(shown), [](const auto& one) { return one.second != 0; });
    Get<RowList>("FuMous").Show(shown.size(), [&](size_t i, KeyList& icon) {
        icon.Get<Image>("icon")->SetSprite(GetSprite("CircelIcon", shown[i].first));
        icon.Get<Label>("count")->SetText(std::to_string(shown[i].second));
    });
}
