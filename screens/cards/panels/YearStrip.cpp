/*
 * Draws the years of a run as a row of marks, keeps the current one in view and tells in words
 * what a year brings. Update watches the run: a new year redraws the row through ShowYears and
 * sets untold_, and the telling waits until cards are played with no panel in the way. Taps and
 * Update both speak through Tell, which shows the text and fades it after the time it takes to
 * read.
 */
#include "screens/cards/panels/YearStrip.h"

#include <fmt/format.h>

#include <algorithm>

#include "battle/cards/run/Prophecy.h"
#include "client/core/Pictures.h"
#include "client/core/ui/UITextHelp.h"
#include "engine/assets/RowList.h"
#include "engine/time/Tween.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "screens/cards/CardRun.h"

using namespace engine;
using cards::YearEvent;

namespace {

// Nine marks are seen at most, 792 wide; scrolling starts with a tenth year.
constexpr float markWidth = 88, mostWidth = 9 * markWidth;

// One of coins was settled when it was told, whatever he has by now.
std::string Promise(const cards::GameManager& run) {
    // The row must be there; both callers check it first.
    const cards::Prophecy& prophecy = run.prophecy;
    if (prophecy.What() != cards::Omen::Prosperity) return prophecy.row->Desc;
    if (prophecy.coins >= cards::kRichFrom)
        return fmt::format("“{}”，那时你有{}枚金币，没有份", prophecy.row->Name, prophecy.coins);
    return fmt::format("“{}”，十年后再得{}枚金币", prophecy.row->Name, cards::PromisedCoins(run));
}

// The order of the tests matters: without a row no prophecy was heard, and one that can't come
// true in time is regretted before anything is promised.
std::string AboutProphecy(const cards::GameManager& run, int year) {
    const config::Predict* prophecy = run.prophecy.row;
    if (!prophecy) return "听一个预言";
    if (!cards::ComesInTime(run)) return fmt::format("预言“{}”，可惜这局等不到它兑现", prophecy->Name);
    if (run.prophecy.What() == cards::Omen::Prosperity) return "预言" + Promise(run);
    // The board is only asked about in the current year; for another year the plain description is
    // given.
    if (year == run.year && std::ranges::none_of(run.board.Tiles(), &cards::Tile::foretold))
        return fmt::format("预言“{}”，可惜一块空地也没有", prophecy->Name);
    return fmt::format("{}只算{}新放的", prophecy->Desc, year == run.year ? "今年" : "那年");
}

std::string AboutYear(const cards::GameManager& run, int year) {
    switch (cards::EventOf(run, year)) {
        case YearEvent::Law:
            return "颁布一条法令";
        case YearEvent::Store:
            return "商店开门，用金币买牌";
        case YearEvent::Diplomacy:
            return "跟一位国王开战或讲和";
        case YearEvent::Expansion:
            return "开垦一块新地";
        case YearEvent::Prophecy:
            return AboutProphecy(run, year);
        case YearEvent::Fulfilment:
            return run.prophecy.row ? "预言兑现：" + Promise(run) : "预言兑现";
        case YearEvent::Boss:
            return "首领来了！一个敌人进城就全输";
        case YearEvent::Rainbow:
            return "彩虹怪来袭，它们不属于任何国王";
        case YearEvent::Nothing:
            return "只有敌人来";
    }
    return "";
}

}  // namespace

void YearStrip::Awake() {
    Get<CanvasGroup>("about").alpha = 0;
    Get<RectTransform>("content").SetWidth(Width());
}

float YearStrip::Width() {
    return std::min(static_cast<float>(CardRun::Instance().Run().setup.years) * markWidth, mostWidth);
}

void YearStrip::ShowYears() {
    const cards::GameManager& run = CardRun::Instance().Run();
    const auto years = static_cast<size_t>(run.setup.years);
    Get<engine::RowList>("content").Show(years, [&](size_t i, KeyList& mark) {
        const int year = static_cast<int>(i) + 1;
        const bool now = year == run.year, past = year < run.year;
        auto& icon = *mark.Get<Image>("icon");
        // A past year takes the picture with _1 at the end: event 3 is EventYear_3 until its year
        // is over, then EventYear_3_1.
        icon.SetSprite(RQFramework::GetSprite(
            "FightIcon", fmt::format("EventYear_{}{}", static_cast<int>(cards::EventOf(run, year)), past ? "_1" : "")));
        icon.Owner().transform().SetLocalScale(Vec3{1, 1, 1} * (now ? 1.3f : 1.0f));
        // It leads from the year before.
        auto& link = *mark.Get<Image>("link");
        link.Owner().SetActive(i > 0);
        link.SetSprite(RQFramework::GetSprite("FightIcon", year <= run.year ? "tianshulianjie2" : "tianshulianjie"));
        mark.Get<SceneObject>("now")->SetActive(now);
        mark.Get<Label>("year")->SetText(std::to_string(year));
        mark.Owner().Get<Button>()->OnClick([this, year] { Tell(year); });
    });
    // This year in the middle, as far as the ends allow, and none cut in two.
    auto& strip = Get<ScrollView>("content");
    // The marks have just been filled in, so the layout is settled before the scroll position is
    // set.
    RectTransform::Of(strip.Owner())->RebuildLayout();
    // Both come out as whole marks, since half a mark and half of nine make five: in year 10 of
    // 20, before is 5 marks and hidden is 11, so the position is 5/11 and the view starts at the
    // edge of year 6.
    const float hidden = static_cast<float>(run.setup.years) * markWidth - mostWidth;
    const float before = (static_cast<float>(run.year) - 0.5f) * markWidth - mostWidth / 2;
    // A run of nine years or fewer hides nothing, and with exactly nine the division below would
    // be by zero.
    if (hidden <= 0) return;
    const Vec2 there{std::clamp(before / hidden, 0.0f, 1.0f), 0};
    if (run.year == 1) return strip.SetNormalizedPosition(there);
    tween::KillAll(strip);
    tween::Value<Vec2>(
        strip.NormalizedPosition(), there, 0.3f, [&strip](Vec2 now) { strip.SetNormalizedPosition(now); }, &strip)
        .SetEase(Ease::OutCubic)
        .SetUnscaled();
}

void YearStrip::Tell(int year) {
    const std::string text = fmt::format("第{}年：{}", year, AboutYear(CardRun::Instance().Run(), year));
    Get<Label>("aboutText").SetText(text);
    auto& about = Get<CanvasGroup>("about");
    about.alpha = 1;
    // An older fade still waiting would blank the new words, so it is ended before the new one is
    // set.
    tween::KillAll(about);
    tween::Fade(about, 0, 0.6f).SetDelay(RQFramework::UITextHelp::SecondsToRead(text)).SetUnscaled();
}

void YearStrip::Update() {
    const cards::GameManager& run = CardRun::Instance().Run();
    // year_ starts at 0, so the first year counts as a change too and draws the strip.
    if (std::exchange(year_, run.year) != run.year) {
        ShowYears();
        untold_ = true;
    }
    const bool plays = run.Phase() == cards::GamePhase::CardUsage && !CardRun::Instance().PanelShown();
    // The flag is only cleared once cards are played and no panel is shown; until then the short
    // circuit leaves it set for a later Update.
    if (!plays || !std::exchange(untold_, false)) return;
    const YearEvent event = cards::EventOf(run, run.year);
    if (event == YearEvent::Rainbow || event == YearEvent::Prophecy) Tell(run.year);
}
