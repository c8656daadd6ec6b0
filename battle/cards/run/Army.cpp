/*
 * Works out which enemies come in a year and puts them on the field. ArmyOfYear takes the people
 * from the year's event or a roll, the number from the stage's difficulty and the year's row, and
 * divides that number first by role type and then by level. It rolls its own dice from seed and
 * year and changes nothing in the run, so asking again gives the same army while the enemy kings
 * stay the same. CallArmy relies on this when it asks anew and turns each row into a unit.
 */
#include "battle/cards/run/Army.h"

#include <cmath>

#include "battle/cards/GameManager.h"
#include "battle/cards/run/Years.h"

namespace cards {

namespace {

using Pool = config::Rows<config::Role>;
enum RoleType { Easy = 1, Normal, Hard, Boss };
constexpr int rainbow = 10;

// Each name is as likely, however many rows it has; any of them stands for it.
void AddRandom(engine::Dice& dice, Pool& army, Pool from, int count) {
    Pool names;
    dice.Shuffle(from);
    for (const config::Role* role : from) {
        if (std::ranges::none_of(names, [&](const config::Role* known) { return known->Name == role->Name; }))
            names.push_back(role);
    }
    // Picks with repetition, so one name may come several times. An empty pool adds nobody,
    // whatever the count.
    for (int i = 0; i < count && !names.empty(); ++i) army.push_back(dice.Pick(names));
}

void AddByLevel(engine::Dice& dice, Pool& army, const Pool& from, int count, const config::Scenety& year) {
    const auto share = [&](float percent) { return static_cast<int>(percent / 100 * static_cast<float>(count)); };
    // The first two shares are cut down to whole numbers and level 3 takes the rest, so the sum
    // stays right: 7 soldiers at 50 and 30 percent become 3, 2 and 2.
    const int counts[] = {share(year.Lv1PCT), share(year.Lv2PCT), count - share(year.Lv1PCT) - share(year.Lv2PCT)};
    for (int level = 1; level <= 3; ++level) {
        Pool same = from;
        std::erase_if(same, [&](const config::Role* role) { return role->Lv != level; });
        // A level without rows draws from all levels of this type instead, so that its soldiers
        // aren't lost.
        AddRandom(dice, army, same.empty() ? from : same, counts[level - 1]);
    }
}

}  // namespace

const config::Difficulty* DifficultyOf(const GameManager& run) {
    return config::FirstRow(Tables().DicDifficulty, config::Is(&config::Difficulty::DifficultyType, run.setup.stage));
}

Army ArmyOfYear(const GameManager& run) {
    // Offers of cards shuffle the kings, and must not change who comes.
    std::vector<int> kings = run.enemyKings;
    std::ranges::sort(kings);
    constexpr uint32_t fromBattles = 500009;  // whose dice roll from the same seed and year
    engine::Dice dice(run.setup.seed * 1000003u + static_cast<uint32_t>(run.year) + fromBattles);
    // In the last year the player's own people is the enemy. Only an ordinary year rolls here, and
    // that roll comes before those for the soldiers.
    const int people = run.LastYear()                                 ? run.setup.king
                       : EventOf(run, run.year) == YearEvent::Rainbow ? rainbow
                                                                      : dice.Pick(kings);
    const config::Scenety& year = YearRow(run.year);
    // Indexed by role type, so place 0 stays empty; the range test below keeps other types from
    // writing outside the array.
    Pool types[Boss + 1];
    for (const config::Role& role : Tables().DicRole) {
        if (role.Race == people && role.Type >= Easy && role.Type <= Boss) types[role.Type].push_back(&role);
    }
    const config::Difficulty* difficulty = DifficultyOf(run);
    // Rounded up: a factor of 1.5 on 5 monsters gives 8. Without a difficulty row it is 0, and
    // then at most bosses come.
    const int all = static_cast<int>(std::ceil((difficulty ? difficulty->Num : 0) * static_cast<float>(year.MstNum)));
    const int weights = year.EasyMst + year.NormalMst + year.HardMst;
    const auto share = [&](int weight) { return weights > 0 ? weight * all / weights : 0; };
    // Hard takes what rounding leaves over: weights 5, 3 and 2 for 7 soldiers give 3 easy, 2
    // normal and 2 hard. When all weights are 0, everybody is easy.
    int normal = share(year.NormalMst), hard = weights > 0 ? all - share(year.EasyMst) - normal : 0;
    int easy = all - normal - hard;
    // This order matters: hard soldiers without rows become normal first, and can then move on to
    // easy together with the normal ones.
    if (types[Hard].empty()) normal += std::exchange(hard, 0);
    if (types[Normal].empty()) easy += std::exchange(normal, 0);

    Pool army;
    AddByLevel(dice, army, types[Easy], easy, year);
    AddByLevel(dice, army, types[Normal], normal, year);
    AddByLevel(dice, army, types[Hard], hard, year);
    // Each boss row of the people comes once, on top of the number worked out above.
    if (run.LastYear()) army.insert(army.end(), types[Boss].begin(), types[Boss].end());
    return {people, army};
}

void CallArmy(GameManager& run) {
    constexpr Vec2 where{2.710022f, -5.6799927f};
    const Army army = ArmyOfYear(run);
    run.fight->people = army.people;
    const config::Difficulty* difficulty = DifficultyOf(run);
    for (const config::Role* role : army.soldiers) {
        Unit& enemy = run.AddUnit(Side::Enemy, *role, CardOf(*role), where);
        if (difficulty) {
            enemy.stats.Set(Layer::Factor, Stat::Hp, difficulty->HpUp);
            enemy.stats.Set(Layer::Factor, Stat::Attack, difficulty->ActUp);
        }
        // After the factors, so that the healing already counts the raised health.
        enemy.HealFully();
    }
}

}  // namespace cards
