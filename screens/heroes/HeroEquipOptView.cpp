/*
 * Shows one or two sheets for a piece of equipment: what the hero wears in that place, and the
 * piece from the bag if it is another one. Refresh looks both up anew, and ShowSheet fills a sheet
 * and ties its buttons to the piece's unique id. Wearing and locking go to the server through
 * AskOnce, and the player is told the outcome afterwards.
 */
#include "screens/heroes/HeroEquipOptView.h"

#include <fmt/format.h>

#include "client/core/widgets/NormalItem.h"
#include "client/player/Dialogs.h"
#include "client/player/HeroGrowth.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/requests/heroes/PlayerHeroHelper.h"
#include "engine/assets/Assets.h"
#include "screens/items/EquipFacts.h"

using namespace RQFramework;
using namespace engine;

namespace {

const config::Item& RowOf(const EModel::PlayerItemData& piece) {
    return ConfigManager::Instance().ItemDict.At(piece.Itemid);
}

void Tell(std::string text) {
    Notify(UINotifEnum::OPEN_TIPS_PANEL, std::move(text));
}

}  // namespace

void HeroEquipOptView::Awake() {
    for (const char* sheet : {"HeroEquipObj", "BagEquipObj"})
        Get<KeyList>(sheet).Get<Button>("closeBtn")->OnClick([this] { Close(); });
}

void HeroEquipOptView::OpenFor(int heroId, int64_t equipId) {
    // Stored before the base opens the view, so that a Refresh during opening already finds the
    // right piece.
    equipId_ = equipId;
    HeroPart::OpenFor(heroId);
}

void HeroEquipOptView::Refresh() {
    const Piece* piece = player().GetPlayerItemDataByUid(equipId_);
    // The piece may have left the bag while the view was open; then there is nothing to show.
    if (!piece) return Close();
    const Piece* worn = WornPiece(Hero(), RowOf(*piece).Type2);
    ShowSheet("HeroEquipObj", worn);
    // When the tapped piece is the worn one, the second sheet stays hidden, so it isn't compared
    // with itself. The first sheet then needs its own close button.
    ShowSheet("BagEquipObj", worn == piece ? nullptr : piece);
    Get<KeyList>("HeroEquipObj").Get<SceneObject>("closeBtn")->SetActive(worn == piece);
}

void HeroEquipOptView::ShowSheet(const char* name, const Piece* piece) {
    const KeyList& sheet = Get<KeyList>(name);
    sheet.Owner().SetActive(piece);
    if (!piece) return;
    const config::Item& row = RowOf(*piece);
    sheet.Get<NormalItem>("item")->Show(row.ID, 0);
    sheet.Get<Label>("name")->SetText(row.Name);
    sheet.Get<Label>("level")->SetText(fmt::format("Lv.{}", row.Usedlv));
    ShowEquipFacts(sheet, *piece);

    // The buttons keep the id and not the pointer, since the records can move before the tap.
    const int64_t uid = piece->Id;
    sheet.Get<Image>("lockBtn.icon")
        ->SetSprite(Assets::Current().Sprite(piece->Lock == 1 ? "Common[lock]" : "Common[unlock]"));
    sheet.Get<Button>("lockBtn")->OnClick([this, uid] { SwitchLock(uid); });
    sheet.Get<Button>("optBtn")->OnClick([this, uid] {
        Close();
        Notify(UINotifEnum::OPEN_EQUIP_PANEL, SmithyOrder{.piece = uid});
    });
    // A worn piece can be taken off in any case; only one from the bag is checked against what the
    // hero can wear.
    const bool isWorn = name == std::string_view("HeroEquipObj"), useless = !isWorn && !CanWear(Hero(), row);
    sheet.Get<Image>("wearBtn")->grey = useless;
    sheet.Get<Button>("wearBtn")->OnClick([=, this, &row] {
        if (useless) return Tell("装备类型不符，无法穿戴");
        Wear(isWorn ? 0 : uid, row.Type2);
    });
}

// An equipId of 0 takes off what he wears, which is why the kind is sent as well: it names the
// place.
void HeroEquipOptView::Wear(int64_t equipId, int kind) {
    AskOnce([=, this] { return EModel::PlayerHeroHelper::HeroChangeEquipAsync(heroId_, equipId, kind); },
            [=, this] {
                Tell(equipId == 0 ? "卸下成功" : "穿戴成功");
                Close();
            });
}

void HeroEquipOptView::SwitchLock(int64_t equipId) {
    AskOnce([=] { return EModel::PlayerHeroHelper::EquipLockAsync(equipId); },
            [=] {
                // Looked up again after the answer, so the text follows the new state of the lock.
                const Piece* piece = player().GetPlayerItemDataByUid(equipId);
                if (piece) Tell(piece->Lock == 1 ? "加锁成功" : "解锁成功");
            });
}
