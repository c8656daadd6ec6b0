// Everything that a run's future depends on, in one number. Whoever adds state to the run adds it here. Only when
// poison and vines will bite next is left out: lives tell soon enough when it differs.
#include <cstring>
#include <map>

#include "battle/cards/GameManager.h"

namespace cards {

namespace {
// Mixes values into one sum in the manner of FNV-1a, byte by byte. The order of the calls is part
// of the result: the same values added in another order give another sum. Pointers must therefore
// be turned into numbers, places or contents before they get here, as the overloads do for units,
// cards and tiles.
class Hasher {
public:
    uint64_t sum = 1469598103934665603u;

    // Who is meant is told by his place among all: two runs that are alike keep him at different addresses.
    explicit Hasher(const std::vector<std::unique_ptr<Unit>>& units) {
        // The right side is evaluated before the new key goes in, so the first unit gets 1 and 0
        // stays free for nobody.
        for (const auto& unit : units) places_[unit.get()] = places_.size() + 1;
    }
    // The unit must still be in the list given at the start, else the lookup throws.
    void Add(const Ref<Unit>& unit) { Add(unit ? places_.at(unit.Get()) : size_t{0}); }

    template <class Number>
    requires std::is_arithmetic_v<Number> || std::is_enum_v<Number>
    void Add(Number value) {
        // Starts at zero so that the bytes a smaller type doesn't fill are the same each time.
        // Floats go in by their bits, so even a difference in the last digit shows. Types wider
        // than eight bytes don't fit.
        uint64_t bits = 0;
        std::memcpy(&bits, &value, sizeof(value));
        for (int byte = 0; byte < 8; ++byte) sum = (sum ^ ((bits >> (8 * byte)) & 255)) * 1099511628211u;
    }
    void Add(Vec2 at) { Add(at.x, at.y); }
    void Add(const config::Card* card) { Add(card ? card->Id : 0); }
    // Only the layers go in, as the values are worked out from them. Both loops include their last
    // name, so a layer or stat added behind those must be taken in here.
    void Add(const Stats& stats) {
        for (int stat = 0; stat <= static_cast<int>(Stat::Number); ++stat) {
            for (int layer = 0; layer <= static_cast<int>(Layer::BattleFactor); ++layer)
                Add(stats.In(static_cast<Layer>(layer), static_cast<Stat>(stat)));
        }
    }
    // The graveyard counts only as being there or not.
    void Add(const Enchantments& has) {
        Add(has.massacre, has.steelArmour, has.vampire, has.alchemy, has.staticCharge, has.burning, has.poisonBottle,
            has.investment, has.breeding, has.armourLuck, has.armourLeft, has.coinsMore, has.glassStaff,
            static_cast<bool>(has.graveyard));
        for (const bool studied : has.studied) Add(studied);
    }
    void Add(const Unit& unit) {
        Add(unit.side, unit.role->ID, unit.card, unit.race, unit.summoned, unit.converted, unit.hp, unit.dead,
            unit.position, unit.stats, unit.enchantments, unit.fight.sinceBlow, unit.fight.sinceChoice,
            unit.fight.leaping, unit.fight.leapIn, unit.fight.attackers, unit.fight.attackPoint, unit.fight.slot,
            unit.fight.inLine, unit.fight.target, unit.fight.mount, unit.fight.poison, unit.fight.vined,
            unit.fight.buried, unit.fight.hpBefore, unit.fight.paidAt);
        Add(unit.home ? unit.home->position : Vec2());
    }
    void Add(const Building& building) {
        // The number of mushrooms goes in ahead of them, so that lists of different length can't
        // run into what follows.
        Add(building.card, building.stats, building.cooldown, building.demonShare, building.mushrooms.size());
        for (const auto& mushroom : building.mushrooms) Add(mushroom.position, mushroom.jumps, mushroom.cooldown);
    }
    void Add(const Tile& tile) {
        // The index tells what sort of thing stands here. Units are not followed from the tile:
        // they are added from the run's own list, each with the position of its home.
        Add(tile.open, tile.critical, tile.foretold, tile.fulfilled, tile.content.index());
        if (const Building* building = tile.House()) Add(*building);
    }
    // What it will roll next says how it stands.
    void Add(engine::Dice dice) { Add(dice.Int(0, 1 << 30)); }

    // Takes two values at least, so a single one always goes to its own overload and the calls
    // come to an end.
    template <class First, class Second, class... More>
    void Add(const First& first, const Second& second, const More&... more) {
        Add(first);
        Add(second);
        (Add(more), ...);
    }

private:
    std::map<const Unit*, size_t> places_;
};
}  // namespace

uint64_t GameManager::StateHash() const {
    Hasher hash(units_);
    // The dice are passed as a copy and that copy is rolled, so asking for the hash doesn't change
    // what the run rolls next.
    hash.Add(phase_, outcome_, year, hearts, coins, lastWon, cardsPlayed, reward, autoCastle, nextKing, dice_,
             draws.GetCurrentDrawCount());
    // The order in the hand matters, since orders name cards by their place.
    for (const config::Card* card : hand) hash.Add(card);
    // The map is sorted by perk, so it makes no difference in which order they were put in.
    for (const auto& [perk, times] : privileges.All()) hash.Add(perk, times);
    for (const auto& [law, times] : laws.All()) hash.Add(law, times);
    for (const int king : enemyKings) hash.Add(king);
    for (const auto& goods : offer.cards) hash.Add(goods.card, goods.sold);
    for (const config::Decree* law : offer.laws) hash.Add(law->Id);
    for (const int king : offer.kings) hash.Add(king);
    hash.Add(offer.lawsLeft, offer.peace, offer.tiles);
    hash.Add(prices.card, prices.store, prices.laws, prices.reward, prices.kings, prices.freeRefreshes,
             prices.oneMoreReward);
    for (const auto* last : {&lastGoods, &lastRewards}) {
        for (const config::Card* card : *last) hash.Add(card);
    }
    hash.Add(luck.steelArmour, luck.alchemy, luck.staticCharge, luck.burning, luck.poisonBottle, luck.graveyard);
    hash.Add(hasReadBooks, laws.wish, laws.longSessions, laws.fallen, laws.coinsPerSale, prices.payDay);
    hash.Add(prophecy.row ? prophecy.row->Id : 0, prophecy.coins, prophecy.cameTrue);
    for (const Tile& tile : board.Tiles()) hash.Add(tile);
    for (const auto& unit : units_) hash.Add(*unit);
    if (fight) {
        // The battle has dice of its own, which dice() hands out while it lasts. Those of the run
        // went in above, as they are used again afterwards.
        hash.Add(fight->stage, fight->seconds, fight->people, fight->castleCooldown, fight->impsLeft, fight->lastStruck,
                 fight->dice);
        for (const Grass& grass : fight->grass) hash.Add(grass.at, grass.untilNext);
        for (const Arrow& arrow : fight->arrows) hash.Add(arrow.position, arrow.target, arrow.hit.amount);
        for (const Stone& stone : fight->stones) hash.Add(stone.to, stone.seconds, stone.hit.amount);
    }
    return hash.sum;
}

}  // namespace cards
