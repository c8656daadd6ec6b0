#include "battle/cards/buildings/Building.h"

namespace cards {

namespace {
// Rows give critical hits in the unit of whoever strikes: castles in hundredths, the arrow tower's chance as a share,
// other towers' in hundredths; the damage of towers in thousandths. The pagoda's are those of its imps.
float CritOf(const config::Card& card) {
    return KindOf(card) == Kind::ArrowTower || KindOf(card) == Kind::Pagoda ? card.Cri : card.Cri / 100;
}
float CritDamageOf(const config::Card& card) {
    return static_cast<float>(card.CriDam) /
           (TypeOf(card) == CardType::Castle && KindOf(card) != Kind::Pagoda ? 100 : 1000);
}
}  // namespace

Building::Building(const config::Card& card, Tile& tile) : kind(KindOf(card)), tile(tile) {
    Become(card);
    // The first beam and the first vines take a moment; others act at once.
    if (kind == Kind::Spire || kind == Kind::Orchard) cooldown = 1;
}

void Building::Become(const config::Card& row) {
    card = &row;
    stats.Set(Layer::Row, Stat::Attack, row.Act);
    stats.Set(Layer::Row, Stat::Speed, row.ActSpeed);
    stats.Set(Layer::Row, Stat::Crit, CritOf(row));
    stats.Set(Layer::Row, Stat::CritDamage, CritDamageOf(row));
    stats.Set(Layer::Row, Stat::Reach, static_cast<float>(row.ActDis));
    stats.Set(Layer::Row, Stat::Area, static_cast<float>(row.ActRange));
    stats.Set(Layer::Row, Stat::Shots, static_cast<float>(row.ActNum));
    stats.Set(Layer::Row, Stat::Targets, static_cast<float>(row.ActNum));
    stats.Set(Layer::Row, Stat::Number, static_cast<float>(row.Num));
}

}  // namespace cards
