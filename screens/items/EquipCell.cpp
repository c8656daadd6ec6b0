#include "screens/items/EquipCell.h"

#include <fmt/format.h>

#include "client/core/Pictures.h"
#include "client/core/widgets/NormalItem.h"
#include "client/player/Bag.h"
#include "config/client/ConfigManager.h"

using namespace RQFramework;
using namespace engine;

// Fills one cell of a list from a piece's record and the tables. The slot comes first, then the
// skill's badge, then the wearer; each of the last two is hidden when there is nothing to show.
void ShowEquipCell(KeyList& cell, const EModel::PlayerItemData* piece, std::function<void()> tapped) {
    const auto& tables = ConfigManager::Instance();
    NormalItem& slot = *cell.Get<NormalItem>("slot");
    if (!piece) return slot.Show(0, 0);
    slot.Show(piece->Itemid, 0, std::move(tapped));
    // The slot is shown with a count of 0, and the place for the number then takes the level at
    // which the piece can be used.
    slot.SetNum(fmt::format("Lv.{}", tables.ItemDict.At(piece->Itemid).Usedlv));

    const auto* const skill = piece->SkillId ? tables.GetSkill(piece->SkillId) : nullptr;
    // Set both ways, so a badge from an earlier piece goes away. A skill id of 0 isn't looked up
    // at all.
    cell.Get<SceneObject>("FuncImg1")->SetActive(skill);
    if (skill) cell.Get<Image>("FuncImg1")->SetSprite(GetQualitySprite("EquipQuality", skill->Quality));

    // 0 means that nobody wears it.
    const int owner = GetEquipOwner(piece->Id);
    const auto* const hero = owner ? tables.GetCreature(owner) : nullptr;
    cell.Get<SceneObject>("HeroHeadBgImg")->SetActive(hero);
    if (!hero) return;
    cell.Get<Image>("HeroHeadBgImg")->SetSprite(GetQualitySprite("HeroHeadBgA", hero->Quality));
    cell.Get<Image>("HeroHeadImg")->SetSprite(GetSprite("HeroIcon", hero->Icon1));
    cell.Get<Image>("HeroHeadBorderImg")->SetSprite(GetQualitySprite("ItemBorder", hero->Quality));
}
