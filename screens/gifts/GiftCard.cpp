#include "screens/gifts/GiftCard.h"

#include "client/core/ui/UIToolsHelper.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

using namespace engine;

void ShowGift(KeyList& card, std::string title, std::string_view reward, GiftState state, std::string note,
              std::function<void()> take) {
    card.Get<Label>("title")->SetText(std::move(title));
    RQFramework::UIToolsHelper::ShowRewards(*card.Get<RowList>("rewardgrid"), reward);
    card.Get<SceneObject>("yilingqu")->SetActive(state == GiftState::Taken);
    card.Get<SceneObject>("lingqu")->SetActive(state == GiftState::Ready);
    card.Get<SceneObject>("unlock")->SetActive(state == GiftState::Later);
    card.Get<Label>("unlock")->SetText(std::move(note));
    auto& button = *card.Get<Button>("lingqu_Button");
    button.Owner().SetActive(state == GiftState::Ready);
    button.OnClick(std::move(take));
}
