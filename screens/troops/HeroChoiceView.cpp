/*
 * Lists the heroes handed to Show and reports the choice through the callback stored there. A tap
 * on a card only marks it and keeps its id; the OK button delivers it.
 */
#include "screens/troops/HeroChoiceView.h"

#include "engine/assets/RowList.h"
#include "engine/ui/ScrollView.h"
#include "screens/heroes/HeroCard.h"

using namespace RQFramework;
using namespace engine;

void HeroChoiceView::Awake() {
    OnTap("closeBtn", [this] { Close(); });
    // With nothing picked it just closes, because passing 0 on would empty the place.
    OnTap("SelectFrame_heroOk_Button", [this] {
        Close();
        if (pick_ != 0) chosen_(pick_);
    });
    OnTap("xiexia_Button", [this] {
        Close();
        chosen_(0);
    });
}

void HeroChoiceView::Show(const List<EModel::PlayerHeroData>& heroes, bool taken,
                          std::function<void(int)> chosen) {
    Open();
    // Without this reset, OK would report the hero picked at the previous opening.
    pick_ = 0;
    chosen_ = std::move(chosen);
    Get<SceneObject>("xiexia_Button").SetActive(taken);
    Get<SceneObject>("nobody").SetActive(heroes.empty());
    auto& list = Get<engine::RowList>("heroes");
    list.Show(heroes.size(), [&](size_t i, KeyList& card) {
        ShowHeroCard(card, *heroes[i]);
        card.Get<SceneObject>("select")->SetActive(false);
        // Runs after Show has returned, so it copies the id instead of reaching into heroes.
        card.Owner().Get<Button>()->OnClick([this, &list, i, id = heroes[i]->HeroId] {
            pick_ = id;
            for (size_t other = 0; other < list.Count(); ++other)
                list.Row(other)->Get<SceneObject>("select")->SetActive(other == i);
        });
    });
    Get<ScrollView>("heroes").ScrollToTop();
}
