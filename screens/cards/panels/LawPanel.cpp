/*
 * Lays out the laws on offer and turns a tap on one into an order with its place in the row.
 * ShowRun fills everything anew from Run().offer, so the panel keeps no state of its own. The two
 * helpers work out how wide the row is and what to say about a law that was enacted before or
 * would do nothing now.
 */
#include "screens/cards/panels/LawPanel.h"

#include <fmt/format.h>

#include "client/core/Pictures.h"
#include "engine/assets/RowList.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "screens/cards/CardSounds.h"

using namespace engine;
using namespace RQFramework;

namespace {

// Up to four stand in the middle. Privileges bring more: then one is cut in two, so that he sees that the row goes on.
float WidthOf(size_t laws) {
    constexpr float offer = 356, gap = 10;
    // The last card has no gap after it: four take 4 * 366 - 10 = 1454, and from five on the row
    // is 3.5 * 366 - 10 = 1271 wide.
    const auto wide = [](float count) { return count * (offer + gap) - gap; };
    return laws <= 4 ? wide(static_cast<float>(laws)) : wide(3.5f);
}

std::string TimesOf(const cards::GameManager& run, cards::Law law) {
    const int times = run.laws.Times(law);
    // A law that helps and was never enacted gets no text. One that doesn't help gets a red one,
    // worded by whether it was enacted already.
    if (cards::Helps(run, law)) return times > 0 ? fmt::format("已颁布{}次，再加一份", times) : "";
    return fmt::format("<color=#d93d2c>{}</color>", times > 0 ? "已经颁布，再立没用" : "现在立了没用");
}

}  // namespace

void LawPanel::ShowRun() {
    ChoicePanel::ShowRun();
    const cards::Offer& offer = Run().offer;
    Get<Label>("hint").SetText(
        offer.lawsLeft > 1 ? fmt::format("今年还能选{}条。写着“场上”的，只帮现在场上的；加成按底子算", offer.lawsLeft)
                           : "选一条。写着“场上”的，只帮现在场上的；加成按底子算");
    Get<RectTransform>("LawPoses").SetWidth(WidthOf(offer.laws.size()));
    Get<engine::RowList>("LawPoses").Show(offer.laws.size(), [&](size_t i, KeyList& cell) {
        const config::Decree& law = *offer.laws[i];
        cell.Get<Image>("icon")->SetSprite(GetSprite("Law", law.Icon));
        cell.Get<Label>("LawName")->SetText(law.Name);
        cell.Get<Label>("LawDiction")->SetText(law.Desc);
        // The row's Id is taken as the enum value itself, so the ids in the table and cards::Law
        // have to agree.
        const auto number = static_cast<cards::Law>(law.Id);
        cell.Get<Label>("times")->SetText(TimesOf(Run(), number));
        cell.Owner().Get<Button>()->OnClick([i] {
            // The sound waits for the order's answer, so a refused choice stays silent.
            if (Order([i](cards::Orders& orders) { return orders.ChooseLaw(i); })) Play(CardSound::Law);
        });
    });
}
