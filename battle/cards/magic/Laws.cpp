#include "battle/cards/magic/Laws.h"

#include "battle/cards/GameManager.h"

namespace cards {

std::vector<const config::Decree*> DrawLaws(GameManager& run, int count) {
    constexpr int anyRace = 10;
    auto laws = config::AllRows(Tables().DicDecree, [&](const config::Decree& law) {
        if (law.Type != anyRace && law.Type != run.setup.king) return false;
        switch (static_cast<Law>(law.Id)) {
            // Those that the draw never offers.
            case Law::Gamble:
            case Law::ForeignAid:
            case Law::VitalSpot:
            case Law::Refraction:
            case Law::Pay:
                return false;
            default:
                break;
        }
        return law.Num == 0 || !run.laws.Has(static_cast<Law>(law.Id)) ||
               run.laws.Times(static_cast<Law>(law.Id)) < law.Num;
    });
    run.dice().Shuffle(laws);
    laws.resize(std::min(laws.size(), static_cast<size_t>(count)));
    return laws;
}

void Enact(GameManager& run, const config::Decree& law) {
    if (static_cast<Law>(law.Id) == Law::SharpBlades) {
        for (const auto& unit : run.AllUnits()) unit->Change(Layer::Laws, Stat::Attack, SkillValue(law.Effct));
    }
    if (static_cast<Law>(law.Id) == Law::Loan) run.ChangeCoins(static_cast<int>(SkillValue(law.Effct)));
    run.laws.Note(static_cast<Law>(law.Id));
}

bool Converts(GameManager&, Unit&) {
    return false;
}

}  // namespace cards
