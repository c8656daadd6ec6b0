/*
 * Draws laws, judges whether one would help, and enacts it. Enact first gives what the table of
 * gifts holds, then runs the law's own case, and notes the law last; laws without either are only
 * noted and are asked for elsewhere through Strength or Times. Changes to units mostly go through
 * Unit::Change, which also heals them, while buildings have their stats changed directly.
 * ApplyBattleLaws and Embalm belong to the fight and read the noted laws again each time, so what
 * they do grows with every enacting.
 */
#include "battle/cards/magic/Laws.h"

#include <cmath>

#include "battle/cards/GameManager.h"
#include "battle/cards/magic/Enchanting.h"
#include "battle/cards/run/Years.h"

namespace cards {

// The law's number is also the Id of its row, so the values of Law have to match the table.
float Laws::Value(Law law) {
    return SkillValue(Tables().DicDecree.At(static_cast<int>(law)).Effct);
}

// Grows evenly: a value of 0.2 gives 0.2 after the first enacting and 0.4 after the second. What
// Enact gives at once is reckoned differently.
float Laws::Strength(Law law) const {
    return Has(law) ? Value(law) * static_cast<float>(Times(law)) : 0;
}

std::vector<const config::Decree*> DrawLaws(GameManager& run, int count, bool inSession) {
    constexpr int anyRace = 10;
    constexpr Law never[] = {Law::Gamble, Law::ForeignAid, Law::VitalSpot, Law::Refraction, Law::Pay};
    auto laws = config::AllRows(Tables().DicDecree, [&](const config::Decree& row) {
        const Law law = static_cast<Law>(row.Id);
        if (row.Type != anyRace && row.Type != run.setup.king) return false;
        if (std::ranges::count(never, law) > 0 || (inSession && law == Law::Foresight)) return false;
        // A Num of 0 sets no limit; with a Num of 2 the law still comes after one enacting, but
        // not after two.
        return row.Num == 0 || run.laws.Times(law) < row.Num;
    });
    // Shuffled whole and then cut, so no law comes twice, and fewer than asked come when not
    // enough are left.
    run.dice().Shuffle(laws);
    laws.resize(std::min(laws.size(), static_cast<size_t>(count)));
    return laws;
}

namespace {

// What a law does at once to everybody who stands on the board: so much of one stat more.
struct Gift {
    // The flags say who gets the share. It goes to those on the board at that moment; nothing here
    // reaches units or buildings that come later.
    Law law;
    Stat stat;
    bool units, towers, castle;
};
// One row for each law, since Enact takes the first that it finds. A law may have a row here and a
// case in Enact as well, as Glasses has.
constexpr Gift gifts[] = {
    {Law::LeatherWorks, Stat::Move, true, false, false},  {Law::Cover, Stat::Speed, false, true, true},
    {Law::SharpBlades, Stat::Attack, true, true, true},   {Law::IronFist, Stat::CritDamage, true, true, true},
    {Law::Glasses, Stat::Crit, true, true, true},         {Law::Feast, Stat::Hp, true, false, false},
    {Law::Engineering, Stat::Attack, false, true, false}, {Law::Dynamite, Stat::Attack, false, true, false}};

void Give(GameManager& run, const Gift& gift, float share) {
    for (Building* building : run.board.Buildings()) {
        if ((gift.towers && building->Type() == CardType::Tower) ||
            (gift.castle && building->Type() == CardType::Castle))
            building->stats.Add(Layer::Laws, gift.stat, share);
    }
    for (Unit& unit : run.Units(Side::Player)) {
        if (gift.units) unit.Change(Layer::Laws, gift.stat, share);
    }
}

// With a single blow: several arrows or beams reach no area that could grow.
bool HitsSeveral(const Stats& stats) {
    // Shots are read from the row's layer alone, so what other layers add to them doesn't change
    // the answer, while the area counts as it stands now.
    return stats.In(Layer::Row, Stat::Shots) == 2 && stats[Stat::Area] > 0;
}

// Those who hit several at once reach farther.
void Gunpowder(GameManager& run, float share) {
    // The same test as in Helps, so the law is called helpful exactly when this finds somebody to
    // change.
    for (Building* building : run.board.Buildings()) {
        if (HitsSeveral(building->stats)) building->stats.Add(Layer::Laws, Stat::Area, share);
    }
    for (Unit& unit : run.Units(Side::Player)) {
        if (HitsSeveral(unit.stats)) unit.Change(Layer::Laws, Stat::Area, share);
    }
}

// As many of the closed ones as there are.
void OpenAnyTiles(GameManager& run, int count, bool withForest) {
    std::vector<Tile*> closed;
    for (Tile& tile : run.board.Tiles()) {
        if (!tile.open) closed.push_back(&tile);
    }
    run.dice().Shuffle(closed);
    // With 3 closed tiles and a count of 5, all 3 open.
    closed.resize(std::min(closed.size(), static_cast<size_t>(count)));
    for (Tile* tile : closed) {
        tile->open = true;
        if (!withForest) continue;
        run.Build(CardRow(Kind::Forest), *tile);
        run.Sound(CardRow(Kind::Forest).Audio1);
    }
}

// Nothing stays of what they were given, but for their training at home.
void TurnIntoImps(GameManager& run) {
    const config::Card& imp = *AtLevel(CardRow(Kind::Imp), 3);
    for (Unit& unit : run.Units(Side::Player)) {
        // Read before the stats are emptied, and given back only after he has the imp's row. Of
        // the enchantments just the glass staff is taken here; the layers of the others stay.
        const float trained = unit.stats.In(Layer::CardLevel, Stat::Attack);
        unit.stats = {};
        unit.enchantments.glassStaff = false;
        unit.Become(RoleOf(imp), &imp);
        unit.race = unit.role->Race;
        unit.Change(Layer::CardLevel, Stat::Attack, trained);
    }
}

void Purify(GameManager& run) {
    float most = 0;
    // The highest attack has to be known before anybody is changed, hence two passes: attacks of
    // 4, 9 and 6 all become 9. The stats are set past Change, so the healing that goes with a
    // change is done by hand.
    for (const Unit& unit : run.Units(Side::Player)) most = std::max(most, unit.stats[Stat::Attack]);
    for (Unit& unit : run.Units(Side::Player)) {
        unit.stats.Make(Layer::Factor, Stat::Attack, most);
        unit.HealFully();
    }
}

// The castle is touched only if it fits, so callers put the test for a missing castle into that
// condition.
void SpeedUpCastle(GameManager& run, bool fits, float share) {
    if (fits) run.board.Castle()->stats.Add(Layer::Laws, Stat::Speed, share);
}

void Deal(GameManager& run, const config::Rows<config::Card>& cards) {
    run.hand.insert(run.hand.end(), cards.begin(), cards.end());
}

// Known by its effect alone: no people has this law yet.
constexpr int kCoinsPerSale = 502021;

}  // namespace

// Each case mirrors what the law changes, in Enact or later in the run. Laws without a case count
// as helpful.
bool Helps(const GameManager& run, Law law) {
    const std::vector<Unit*> units = run.Units(Side::Player).List();
    const auto anybody = [&](const auto& gains) { return std::ranges::any_of(units, gains); };
    const auto anything = [&](const auto& gains) {
        return anybody([&](const Unit* unit) { return gains(unit->stats); }) ||
               std::ranges::any_of(run.board.Buildings(), [&](const Building* one) { return gains(one->stats); });
    };
    // Looks from next year up to the last one, which is years - 1: with 10 years and the seventh
    // running, it asks 8 and 9. In the last year the loop doesn't start and the answer is no.
    const auto comes = [&](YearEvent event) {
        int year = run.year + 1;
        while (year < run.setup.years && EventOf(run, year) != event) ++year;
        return year < run.setup.years;
    };
    switch (law) {
        case Law::Scimitar:
            return !run.laws.Has(law);
        case Law::Rebirth:
            // Enact sets the hearts to the value and doesn't add them, so from that number on it
            // would give nothing, or even take some.
            return run.hearts < static_cast<int>(Laws::Value(law));
        case Law::Exploration:
        case Law::Wilderness:
            return !std::ranges::all_of(run.board.Tiles(), &Tile::open);
        case Law::Foresight:
            return comes(YearEvent::Law);
        case Law::FairTrade:
            return comes(YearEvent::Store);
        case Law::LeatherWorks:
            // Who shoots stays where he stands.
            return anybody([](const Unit* unit) { return !unit->Shoots(); });
        case Law::IronFist:
            // Stronger critical hits are worth nothing where nobody can land one.
            return anything([](const Stats& stats) { return stats[Stat::Crit] > 0; });
        case Law::Feast:
            return anybody([](const Unit* unit) { return unit->MaxHp() > 1; });
        case Law::Theft:
            return !units.empty();
        case Law::Gunpowder:
            return anything(HitsSeveral);
        case Law::GlassStaff:
            return anybody([](const Unit* unit) { return unit->kind == Kind::Mage; });
        case Law::ReEnchantment:
            return anybody([](Unit* unit) {
                return std::ranges::any_of(unit->enchantments.Fighting(),
                                           [](const int* layers) { return *layers > 0; });
            });
        case Law::Conversion:
            // Only a board full of imps of level 3 and above has nothing to gain.
            return anybody([](const Unit* unit) { return unit->kind != Kind::Imp || unit->Level() < 3; });
        case Law::Purification:
            // Comparing with the first unit is enough to see whether all are equal. Rounding lets
            // 7.2 and 7.4 pass as the same. With no units the test never runs, so front isn't
            // asked of an empty list.
            return anybody([&](const Unit* unit) {
                return std::lround(unit->stats[Stat::Attack]) != std::lround(units.front()->stats[Stat::Attack]);
            });
        default:
            return true;
    }
}

void Enact(GameManager& run, const config::Decree& row) {
    // A row whose effect is unknown does nothing and isn't noted either.
    if (!Tables().DicSkEff.Find(row.Effct)) return;
    const Law law = static_cast<Law>(row.Id);
    // The second time counts as much as the first, the third double.
    const int times = std::max(1, run.laws.Times(law));
    // With a value of 0.1 three enactings give 0.1, 0.1 and 0.2. Cases that use value instead of
    // strength do the same each time; count drops the fraction.
    const float value = SkillValue(row.Effct), strength = value * static_cast<float>(times);
    const int count = static_cast<int>(strength);
    const auto gift = std::ranges::find(gifts, law, &Gift::law);
    if (gift != std::end(gifts)) Give(run, *gift, strength);
    if (row.Effct == kCoinsPerSale) run.laws.coinsPerSale += Tables().DicFightBat->CordSell * static_cast<int>(value);
    const Building* castle = run.board.Castle();
    switch (law) {
        case Law::Exploration:
            OpenAnyTiles(run, static_cast<int>(value), false);
            break;
        case Law::Wilderness:
            OpenAnyTiles(run, count, true);
            break;
        case Law::Gunpowder:
            Gunpowder(run, strength);
            break;
        case Law::ForeignAid:
            run.prices.freeRefreshes += count;
            break;
        case Law::Loan:
            run.ChangeCoins(count);
            break;
        case Law::Glasses:
            // Marks the tiles that are open now; those opened later don't get it from here.
            for (Tile& tile : run.board.Tiles()) tile.critical = tile.critical || tile.open;
            break;
        case Law::Rebirth:
            run.hearts = static_cast<int>(value);
            break;
        case Law::Armament:
            Deal(run, FirstLevels(run.setup.king));
            break;
        case Law::Purification:
            Purify(run);
            break;
        case Law::WishingWell:
            run.laws.wish = true;
            break;
        case Law::Pay:
            run.prices.payDay = true;
            break;
        case Law::Foresight:
            ++run.laws.longSessions;
            break;
        case Law::Conversion:
            TurnIntoImps(run);
            break;
        case Law::EvilPact:
            // Rounded up, so that a strength below 1 still gives a whole one more.
            if (castle && castle->kind == Kind::Pagoda)
                run.board.Castle()->stats.Add(Layer::Laws, Stat::Number, std::ceil(strength));
            break;
        case Law::Theft:
            for (Unit& unit : run.Units(Side::Player)) {
                // Whoever has no alchemy gets one layer, since coinsMore is paid only with a find;
                // more layers stay as they are.
                unit.enchantments.alchemy = std::max(unit.enchantments.alchemy, 1);
                unit.enchantments.coinsMore += count;
            }
            break;
        case Law::ReEnchantment:
            for (Unit& unit : run.Units(Side::Player)) {
                // Layers of 0 stay 0, so nobody gains an enchantment that he didn't have. The
                // armour is renewed last, to count the new numbers: at a value of 2, with an
                // effect of 3 and a luck of 1, 2 layers go from 7 charges to 14.
                for (int* layers : unit.enchantments.Fighting()) *layers *= static_cast<int>(value);
                unit.enchantments.investment *= static_cast<int>(value);
                if (unit.enchantments.steelArmour > 0) unit.enchantments.armourLuck *= static_cast<int>(value);
                RenewArmour(run, unit);
            }
            break;
        case Law::StaticField:
            SpeedUpCastle(run, castle && castle->kind == Kind::Fortress, strength);
            break;
        case Law::Dome:
            // The castle of a people that hasn't come to this board yet.
            SpeedUpCastle(run, castle && castle->card->Name == "要塞", strength);
            break;
        case Law::GlassStaff:
            for (Unit& unit : run.Units(Side::Player)) {
                if (unit.kind != Kind::Mage) continue;
                // Marked before the change, so that the healing in Change already finds the staff
                // on him.
                unit.enchantments.glassStaff = true;
                unit.Change(Layer::Bonus, Stat::Attack, strength);
            }
            break;
        case Law::Plenty:
            Deal(run, config::Rows<config::Card>(static_cast<size_t>(value), &CardRow(Kind::Breeding)));
            break;
        default:
            break;  // it is asked for where it matters
    }
    // Has to come last: times above counts the earlier enactings only.
    run.laws.Note(law);
}

void ApplyBattleLaws(GameManager& run) {
    for (Unit& unit : run.Units(Side::Player)) {
        // Without the law the strength is 0, and the change merely heals him.
        if (unit.kind == Kind::Bomber) unit.Change(Layer::BattleShare, Stat::Reach, run.laws.Strength(Law::Fireworks));
    }
    std::vector<Unit*> enemies = run.Units(Side::Enemy).List();
    const float share = run.laws.Strength(Law::Frogs);
    // Rounded up: a share of 0.25 among 9 enemies makes 3 frogs, the first ones of the list.
    // Without the law it is none.
    const auto frogs = static_cast<size_t>(std::ceil(share * static_cast<float>(enemies.size())));
    enemies.resize(std::min(enemies.size(), frogs));
    for (Unit* enemy : enemies) {
        enemy->kind = Kind::Frog;
        enemy->stats.Set(Layer::Factor, Stat::Attack, 0);
    }
}

void Embalm(GameManager& run, const Unit& enemy) {
    const float chance = run.laws.Strength(Law::Embalming);
    // Without the law no die is thrown.
    if (chance == 0 || run.dice().Float(0, 1) >= chance) return;
    Unit& convert = run.AddUnit(Side::Player, *enemy.role, enemy.card, enemy.position);
    convert.converted = true;
    // He rises in the middle of the fight and so counts as having reached his place in the line.
    convert.fight.inLine = true;
    convert.race = run.setup.king;
    run.Happen({.kind = Happening::Kind::Effect, .text = "0_buff", .at = convert.position, .on = convert});
}

}  // namespace cards
