#include "screens/gifts/LimitGiftButton.h"

#include "client/core/Pictures.h"
#include "client/core/UIModuleSystem.h"
#include "config/client/ConfigManager.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

using namespace engine;
using namespace RQFramework;

void ShowLimitGiftButton(KeyList& button, LimitGifts::Kind kind) {
    const auto* gift = LimitGifts::OfKind(kind);
    button.Owner().SetActive(gift);
    if (!gift) return;
    const config::Pay& pack = ConfigManager::Instance().PayDict.At(gift->GiftId);
    button.Get<Image>("picture")->SetSprite(GetSprite("ItemIcon", pack.Img));
    button.Get<Label>("name")->SetText(pack.Name);
    button.Get<Label>("time")->SetText(LimitGifts::TimeLeft(*gift));
    button.Owner().Get<Button>()->OnClick(
        [id = int{gift->GiftId}] { Notify(UINotifEnum::OPEN_LIMIT_GIFT_PANEL, id); });
}
