/*
 * Makes an item from its row in the item table. A plain item gets just its ids, while equipment
 * also gets a level, rolled properties and perhaps a skill. Quality picks the column for both
 * rolls, so NewItem checks it before it calls them. Errors in the tables throw instead of being
 * refused like a player's request.
 */
#include "server/items/NewItem.h"

#include <fmt/format.h>

#include <stdexcept>

#include "config/rules/ItemKinds.h"
#include "config/server/GameCofigComponent.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "framework/IdGenerater.h"

namespace EModel {
namespace {

using engine::Random;

constexpr int propertyCountRow = 2001;

std::pair<int, int> TwoNumbers(std::string_view text) {
    const auto numbers = engine::ParseInts(text, ':');
    if (numbers.size() != 2) throw std::runtime_error(fmt::format("装备配置错误 : {}", text));
    return {numbers[0], numbers[1]};
}

// "row:property:value|..."
std::string RollProperties(const config::Item& piece) {
    const auto& tables = *GameCofigComponent::Inst;
    // Qualities 1 to 4 become places 0 to 3. NewItem has made sure of the range.
    const auto quality = static_cast<size_t>(piece.Quality - 1);
    // One pair for each quality, of which the second number is used: from "1:2|1:3" quality 2
    // takes 3.
    const auto counts = engine::Split(tables.configurations.At(propertyCountRow).Ids1, '|');

    std::string properties;
    for (const config::Equipatt* row : tables.GetEquipatts(piece.Usedlv, TwoNumbers(counts.at(quality)).second)) {
        const std::string* const ranges[] = {&row->Attributes1, &row->Attributes2, &row->Attributes3,
                                             &row->Attributes4};
        const auto [least, most] = TwoNumbers(*ranges[quality]);
        // The + 1 lets the upper end be rolled too. The table holds tenths: "15:30" gives values
        // from 1.5 to 3.
        const float value = static_cast<float>(Random::Int(least, most + 1)) / 10;
        if (!properties.empty()) properties += '|';
        properties += fmt::format("{}:{}:{}", row->Id, row->Type, engine::ShortNumber(value));
    }
    return properties;
}

// 0 for none.
int32_t RollSkill(const config::Item& piece) {
    const config::Equipskill* row = GameCofigComponent::Inst->GetEquipSkill(piece.Usedlv, piece.Type2);
    if (!row) return 0;
    const auto quality = static_cast<size_t>(piece.Quality - 1);
    const int chances[] = {row->Probability1, row->Probability2, row->Probability3, row->Probability4};
    const std::string* const skills[] = {&row->Skill1, &row->Skill2, &row->Skill3, &row->Skill4};
    // Chances are in thousandths: 250 means one piece in four. The skill is then picked from the
    // list of the same quality.
    return Random::Int(0, 1000) < chances[quality] ? Random::Pick(engine::ParseInts(*skills[quality], '|')) : 0;
}

}  // namespace

ItemEntity NewItem(const config::Item& row) {
    if (row.Type != config::PlainItem && row.Type != config::Equipment)
        throw std::runtime_error(fmt::format("物品类型错误 id:{}", row.ID));

    ItemEntity item;
    item.Id = IdGenerater::GenerateId();
    item.ItemId = row.ID;
    if (row.Type == config::Equipment) {
        // This must come before the rolls, whose arrays have four places.
        if (row.Quality < 1 || row.Quality > 4) throw std::runtime_error(fmt::format("装备品质错误 id:{}", row.ID));
        auto& piece = item.Equip.emplace();
        // A new piece starts at the level that its row asks for, not at 1.
        piece.Level = row.Usedlv;
        piece.PropInfo = RollProperties(row);
        piece.SkillId = RollSkill(row);
    }
    return item;
}

}  // namespace EModel
