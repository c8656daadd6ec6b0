/*
 * Tells the player something at the start of a year and closes on a tap. PredictPanel has two
 * stages, told apart by rolls_: above 0 random prophecies pass by, and at 0 the run's own one
 * stands with a note until its reading time is over. Settle is the one way from the first to the
 * second, and a year without a new prophecy starts there directly. LastYearPanel shows the hearts
 * that are left and sends a tip a little later.
 */
#include "screens/cards/panels/Notices.h"

#include <fmt/format.h>

#include "battle/cards/run/Prophecy.h"
#include "battle/cards/run/Years.h"
#include "client/core/Pictures.h"
#include "client/core/UIModuleSystem.h"
#include "client/core/ui/UITextHelp.h"
#include "engine/base/Random.h"
#include "engine/scene/World.h"
#include "engine/time/Tween.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

using namespace engine;

void PredictPanel::OnEnable() {
    const bool foretold = cards::EventOf(Run(), Run().year) == cards::YearEvent::Prophecy;
    // Later a word over the screen says what came of it, and stands in the title's place.
    Get<SceneObject>("title").SetActive(foretold);
    // Seconds left for the wheel, not a number of turns. Update takes the frame time off it, while
    // untilNext_ decides when the picture changes.
    rolls_ = foretold ? 3 : 0;
    // Cleared before the choice below, because Settle writes the note at once while Roll leaves it
    // empty.
    Get<Label>("note").SetText("");
    foretold ? Roll() : Settle();
}

void PredictPanel::Roll() {
    // A new wait is drawn for each picture, so the wheel turns unevenly.
    untilNext_ = Random::Float(0.05f, 0.2f);
    Show(Random::Pick(cards::Tables().DicPredict.All()));
}

void PredictPanel::Show(const config::Predict& prophecy) {
    Get<Image>("PredictImg").SetSprite(RQFramework::GetSprite("PredictRes", prophecy.Icon));
    Get<Label>("PredictName").SetText(prophecy.Name);
    Get<Label>("PredictDescription").SetText(prophecy.Desc);
}

void PredictPanel::change() {
    for (const config::Predict& prophecy : cards::Tables().DicPredict) Show(prophecy);
}

void PredictPanel::Settle() {
    // A tap can come while seconds are left. Without this, Update would go on rolling and replace
    // the true prophecy with random ones.
    rolls_ = 0;
    // Whoever stopped the wheel hasn't seen yet what it shows.
    EventSystem::Current().LetLook();
    Show(*Run().prophecy.row);
    const bool foretold = cards::EventOf(Run(), Run().year) == cards::YearEvent::Prophecy;
    const bool ofCoins = Run().prophecy.What() == cards::Omen::Prosperity;
    Label& note = Get<Label>("note");
    if (foretold) {
        const int coins = Run().prophecy.coins;
        // Asked of the board as it stands now: when no tile is marked as foretold, a prophecy that
        // isn't about coins has nowhere to come true.
        const bool named = std::ranges::any_of(Run().board.Tiles(), &cards::Tile::foretold);
        // The first case that fits wins, so a run that is too short is told so whatever the coins
        // or tiles are. Coins count as few enough below kRichFrom; exactly that many is already
        // too many.
        note.SetText(!cards::ComesInTime(Run()) ? "可惜这局太短，等不到它兑现"
                     : !ofCoins && !named       ? "可惜一块空地也没有，它无处可落"
                     : !ofCoins ? "紫色的地块就是预言之地，只有今年新放上去的才算"
                     : coins < cards::kRichFrom ? fmt::format("你有{}枚，说定了", coins)
                                                : fmt::format("你有{}枚，这次没有份", coins));
    } else {
        note.SetText(Run().prophecy.cameTrue ? "今年成真了！"
                     : ofCoins               ? "预言那年，手里的金币太多了"
                                             : "预言那年，没有在预言之地放下合适的牌");
    }
    const config::Predict& told = *Run().prophecy.row;
    // Measured last, since the note is part of what has to be read.
    stays_ = RQFramework::UITextHelp::SecondsToRead(told.Name + told.Desc + note.Text());
}

void PredictPanel::Update() {
    if (CardRun::Instance().Stopped()) return;
    const float seconds = World::Current().clock.UnscaledDeltaTime();
    const bool tapped = EventSystem::Current().NewTouch();
    if (rolls_ > 0) {
        rolls_ -= seconds;
        untilNext_ -= seconds;
        // Leaving here keeps the same tap from also closing the panel: the first stops the wheel,
        // and another one closes it.
        if (tapped || rolls_ <= 0) return Settle();
        if (untilNext_ <= 0) Roll();
        return;
    }
    stays_ -= seconds;
    if (tapped || stays_ <= 0) Close();
}

void LastYearPanel::Awake() {
    for (int heart = 1; heart <= 3; ++heart) {
        // With 2 hearts left, the first two pictures are full and the third is a lost one.
        Get<Image>(fmt::format("heart{}", heart))
            .SetSprite(Assets::Current().Sprite(heart <= Run().hearts ? "Common[heart]" : "CardField[heartLost]"));
    }
    OnTap("ready", [this] { Close(); });
    constexpr float untilTold = 2;
    // The player can close the panel before the two seconds are over, so the callback holds a Ref
    // and tests it before it sends the tip.
    tween::After(untilTold, [self = Ref(this)] {
        if (self) RQFramework::Notify(RQFramework::UINotifEnum::OPEN_TIPS_PANEL, "Boss即将来临!需要使用完所有卡牌!");
    });
}
