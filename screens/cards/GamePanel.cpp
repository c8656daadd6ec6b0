/*
 * Drives what lies over the board by reading the run anew in each frame; the castle switch goes
 * back to it as an order. The frame's news and the player's press are handled first, then
 * counters, advice, fight and laws are brought up to date, and the notice is drawn last. Several
 * steps keep a copy of what they showed, such as year_, hearts_ or laws_, and rebuild their
 * widgets only when the run differs from it. Some of these copies are shared between steps, so the
 * order of the calls matters.
 */
#include "screens/cards/GamePanel.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <algorithm>
#include <cmath>
#include <functional>
#include <map>

#include "battle/cards/board/Placement.h"
#include "battle/cards/run/Army.h"
#include "battle/start/BattleChoice.h"
#include "client/core/Pictures.h"
#include "client/core/SoundSystem.h"
#include "client/core/UIModuleSystem.h"
#include "client/core/ui/UITextHelp.h"
#include "config/client/CardTables.h"
#include "engine/assets/RowList.h"
#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "screens/cards/Advice.h"
#include "screens/cards/CardTips.h"
#include "screens/cards/People.h"
#include "screens/cards/board/BoardView.h"
#include "screens/cards/panels/RunMenu.h"
#include "screens/cards/panels/YearStrip.h"

using namespace engine;
using cards::GamePhase;
using cards::Side;
using RQFramework::GetSprite;

namespace {
// What is announced takes so many seconds to vanish.
constexpr float fades = 1;
}  // namespace

void GamePanel::Awake() {
    hand_ = Get<SceneObject>("CardsPos").Add<Hand>();
    hand_->sellHere = Get<SceneObject>("SellCards");
    RQFramework::SubViewOf<YearStrip>(Get<SceneObject>("years"), "YearStrip").Open();
    constexpr float besideStrip = 214;
    Get<RectTransform>("yearsBack").SetWidth(besideStrip + YearStrip::Width());
    // The counter starts at what the run has, or the first frames would count up from zero.
    shownCoins_ = static_cast<float>(CardRun::Instance().Run().coins);
    const auto showSpeed = [this] {
        Get<Label>("speed").SetText(fmt::format("×{}", CardRun::Instance().GetPVEGameSpeed()));
    };
    showSpeed();
    OnTap("OneBtn", [showSpeed] {
        CardRun& show = CardRun::Instance();
        // Whoever hurries goes back to the speed that stands here.
        if (show.Hurries()) return show.Hurry(false);
        // Goes 1, 2, 3 and back to 1, as 3 % 3 + 1 is 1.
        show.SetPVEGameSpeed(show.GetPVEGameSpeed() % CardRun::fastest + 1);
        showSpeed();
    });
    OnTap("AutoBtn", [] {
        // A repeated tap is dropped, since a second one would flip the switch straight back.
        if (EventSystem::Current().TapsAgain()) return;
        const bool on = !CardRun::Instance().Run().autoCastle;
        CardRun::Instance().Order([on](cards::Orders& orders) {
            orders.AutoCastle(on);
            return cards::Answer{};
        });
        // It plays no cards for him.
        RQFramework::Notify(RQFramework::UINotifEnum::OPEN_TIPS_PANEL,
                            on ? "城堡会自己向敌人开火" : "城堡等你点敌人再开火");
    });
    OnTap("StopBtn", [] { CardRun::Instance().PanelOf<RunMenu>("MenuUI").Open(); });
    OnTap("hurry", [] { CardRun::Instance().Hurry(true); });
}

void GamePanel::ShowCounters() {
    const cards::GameManager& run = CardRun::Instance().Run();
    // hearts_ is renewed here, but year_ is only compared, because the block for the year below
    // still has to see the change. A new year redraws the hearts too, as the chains depend on
    // whether it is the last.
    if (std::exchange(hearts_, run.hearts) != run.hearts || year_ != run.year) {
        // A run may hold more hearts than Life in the table, and then the row grows. With Life 3
        // and 2 hearts left there are three icons, the last of them lost.
        const int all = std::max(RQFramework::CardTables::Instance().DicFightBat->Life, run.hearts);
        Get<RowList>("hearts").Show(static_cast<size_t>(all), [&](size_t i, KeyList& heart) {
            const bool left = static_cast<int>(i) < run.hearts;
            heart.Owner().Get<Image>()->SetSprite(
                GetSprite(left ? "Common" : "CardField", left ? "heart" : "heartLost"));
            // One enemy at the gate costs all of them in the last year.
            heart.Get<SceneObject>("chain")->SetActive(left && run.LastYear());
        });
    }
    if (std::exchange(year_, run.year) != run.year) {
        Get<Label>("YearTxt").SetText(fmt::format("第{}年", run.year));
        Get<Label>("yearsLeft")
            .SetText(run.LastYear() ? "最后一年！" : fmt::format("还剩{}年", run.setup.years - run.year));
    }
    // Coins are counted up or down, quickly.
    const auto coins = static_cast<float>(run.coins);
    // The wider the gap, the faster it closes, but never slower than 12 coins a second. With 100
    // to go and a frame of 1/60 second the step is 10. The min and max in the next line keep it
    // from running past the true number.
    const float step = std::max(std::abs(coins - shownCoins_) * 6, 12.0f) * World::Current().clock.UnscaledDeltaTime();
    shownCoins_ = coins > shownCoins_ ? std::min(shownCoins_ + step, coins) : std::max(shownCoins_ - step, coins);
    Get<SceneObject>("AutoKuang").SetActive(run.autoCastle);
    Get<Label>("coins.value").SetText(std::to_string(static_cast<int>(std::lround(shownCoins_))));
    int gained = 0;
    for (const cards::Happening& happening : CardRun::Instance().Happenings()) {
        // Gains and costs of one frame are summed, and nothing is shown when they cancel out.
        if (happening.kind == cards::Happening::Kind::Coins) gained += static_cast<int>(happening.amount);
    }
    if (gained == 0) return;
    Label& label = Get<Label>("coinsGained");
    label.SetText(fmt::format("{:+}", gained));
    label.SetAlpha(1);
    // A fade still running from an earlier gain would go on pulling the alpha down.
    tween::KillAll(label);
    tween::Fade(label, 0, 1.4f).SetEase(Ease::InQuad).SetUnscaled();
}

// Switches the lower part of the screen by what the player can do now: play cards, open land, or
// just see his hand while he looks past a panel.
void GamePanel::ShowAdvice() {
    const cards::GameManager& run = CardRun::Instance().Run();
    const bool plays = run.Phase() == GamePhase::CardUsage && run.Outcome() == cards::Result::Running;
    const bool opens = BoardView::Instance().OffersLand();
    Get<SceneObject>("play").SetActive(plays || opens);
    const bool showsHand = plays || CardRun::Instance().LooksPastPanel();
    // A card that is held has to be let go before the hand is switched off, and only once, as it
    // disappears.
    if (!showsHand && hand_->Owner().ActiveSelf()) hand_->LetGo();
    hand_->Owner().SetActive(showsHand);
    Get<SceneObject>("coming").SetActive(plays);
    Get<SceneObject>("SellCards").SetActive(plays && run.cardsPlayed > 0);
    if (plays) {
        ForetellEnemies();
        Get<Label>("price").SetText(fmt::format("卖出 +{}", cards::SalePrice(run)));
    }
    if (!plays && !opens) return;
    const config::Card* card = hand_->Chosen();
    // Land comes before cards: while some is offered, a chosen card gets no advice.
    const auto& [title, text] = opens  ? AdviceOnLand(run)
                                : card ? AdviceOnCard(run, *card, hand_->Over())
                                       : AdviceOnHand(run);
    Get<Label>("adviceTitle").SetText(title);
    Get<Label>("adviceText").SetText(text);
}

// The bar measures those standing against all, the most that side has had in this fight: 6 of 8
// fill 0.75. With all at 0 nothing is divided, and the bar is empty.
void GamePanel::ShowArmy(const char* bar, Side side, int people, int all) {
    const cards::GameManager& run = CardRun::Instance().Run();
    const auto standing = static_cast<int>(run.Units(side).List().size());
    const std::string key = bar;
    // Enemies of the player's own people are called rebels, or both bars would bear the same
    // title.
    Get<Label>(key + ".name")
        .SetText(side == Side::Enemy && people == run.setup.king ? rebels : PeopleOf(people).title);
    Image& image = Get<Image>(key + ".bar");
    image.SetSprite(GetSprite("GamePanelRes", PeopleOf(people).bar));
    image.fill = all > 0 ? std::clamp(static_cast<float>(standing) / static_cast<float>(all), 0.0f, 1.0f) : 0;
    Get<Label>(key + ".count").SetText(all > 0 ? fmt::format("{} / {}", standing, all) : "没有部队");
}

// Who comes this year: while cards are played in the corner, large when the fight begins.
GamePanel::Enemies GamePanel::EnemiesOfYear() {
    const cards::GameManager& run = CardRun::Instance().Run();
    const cards::Army army = cards::ArmyOfYear(run);
    // Counted by name, so roles that share a name become one entry.
    std::map<std::string, int> kinds;
    for (const config::Role* soldier : army.soldiers) ++kinds[soldier->Name];
    std::vector<std::pair<std::string, int>> most(kinds.begin(), kinds.end());
    // The map has sorted them by name, and the stable sort keeps that order among equal counts:
    // A×3, B×5, C×3 becomes B, A, C.
    std::ranges::stable_sort(most, std::greater(), &std::pair<std::string, int>::second);
    std::vector<std::string> soldiers;
    for (const auto& [name, count] : most) soldiers.push_back(fmt::format("{}×{}", name, count));
    return {fmt::format("WarningKings[king{}]", army.people),
            run.LastYear()                  ? "首领来了！"
            : army.people == run.setup.king ? "自家叛军来犯"
                                            : "来犯的是" + KingOf(army.people),
            soldiers};
}

void GamePanel::ForetellEnemies() {
    // Done once a year. It relies on year_, which ShowCounters has already renewed in this frame.
    if (std::exchange(foretold_, year_) == year_) return;
    const cards::GameManager& run = CardRun::Instance().Run();
    const Enemies enemies = EnemiesOfYear();
    Get<Image>("comingKing").SetSprite(Assets::Current().Sprite(enemies.king));
    Get<Label>("comingName").SetText("今年" + enemies.title);
    const config::Difficulty* strength = cards::DifficultyOf(run);
    Get<Label>("comingStrength")
        .SetText(strength ? fmt::format("生命×{:.1f}  攻击×{:.1f}", strength->HpUp, strength->ActUp) : "");
    // No name is cut in two.
    const auto half = enemies.soldiers.begin() + static_cast<ptrdiff_t>((enemies.soldiers.size() + 1) / 2);
    // Up to two kinds stay on one line. With more, the first line takes the odd one: five are
    // split into three and two.
    constexpr size_t fitInLine = 2;
    Get<Label>("comingArmy")
        .SetText(enemies.soldiers.size() <= fitInLine
                     ? fmt::format("{}", fmt::join(enemies.soldiers, "  "))
                     : fmt::format("{}\n{}", fmt::join(enemies.soldiers.begin(), half, "  "),
                                   fmt::join(half, enemies.soldiers.end(), "  ")));
}

// A new notice replaces the one on screen, and its time starts afresh. By default it stands for
// 1.2 seconds and fades for one, so 2.2 in all. With a null sound it comes silently.
void GamePanel::Announce(const std::string& picture, const std::string& title, const std::string& text,
                         const char* sound, float stays) {
    if (sound) RQFramework::SoundSystem::Instance().Play(sound, RQFramework::SoundLayer::Game);
    Get<Image>("enemyKing").SetSprite(Assets::Current().Sprite(picture));
    Get<Label>("enemyName").SetText(title);
    Get<Label>("enemyArmy").SetText(text);
    announced_ = stays + fades;
}

// Behind the menu nobody reads it, so it waits as the next panel does.
void GamePanel::ShowAnnounced() {
    const CardRun& show = CardRun::Instance();
    // An open panel ends the notice for good; it doesn't come back when the panel closes.
    if (show.PanelShown()) announced_ = 0;
    auto& notice = Get<CanvasGroup>("CurrentEnemy");
    notice.Owner().SetActive(announced_ > 0);
    // Full until the last second, then in step with what is left: 0.5 seconds give half the alpha.
    notice.alpha = std::min(announced_ / fades, 1.0f);
    if (!show.Stopped()) announced_ -= World::Current().clock.UnscaledDeltaTime();
}

// How the year's battle went.
void GamePanel::AnnounceOutcome() {
    const cards::GameManager& run = CardRun::Instance().Run();
    bool lost = false, over = false;
    for (const cards::Happening& happening : CardRun::Instance().Happenings()) {
        lost = lost || happening.kind == cards::Happening::Kind::Heart;
        over = over || happening.kind == cards::Happening::Kind::Year;
    }
    // A heart may be lost some frames before the year ends, so it is remembered until then.
    heartLost_ = heartLost_ || lost;
    if (lost) {
        Image& pain = Get<Image>("pain");
        pain.SetAlpha(1);
        tween::KillAll(pain);
        tween::Fade(pain, 0, 0.9f).SetEase(Ease::OutQuad).SetUnscaled();
    }
    if (!over) return;
    // The exchange also clears the memory for the next year, whichever way this one went.
    if (!std::exchange(heartLost_, false))
        return Announce("Common[trophy]", "守住了！", fmt::format("第{}年开始", run.year), nullptr);
    // ours_ and standing_ still hold what ShowFight saw last. Whether there were troops at all is
    // asked first, because standing_ is 0 in that case too, and the text would say that they had
    // fallen.
    const std::string title = "城门失守", text = fmt::format("{}还剩{}颗心",
                                                             ours_ == 0       ? "没有部队拦路，"
                                                             : standing_ == 0 ? "部队都倒下了，"
                                                                              : "",
                                                             run.hearts);
    // It says why, and the next panel would cover it.
    const float stays = RQFramework::UITextHelp::SecondsToRead(title + text);
    // The same time holds back the next panel and keeps the notice up; a tap in TakePress can end
    // both.
    CardRun::Instance().WaitFor(stays);
    Announce("CardField[heartBroken]", title, text, nullptr, stays);
}

void GamePanel::ShowFight() {
    const cards::GameManager& run = CardRun::Instance().Run();
    const bool fights = CardRun::Instance().Fight() && run.Outcome() == cards::Result::Running;
    // True only in the frame in which a fight begins or ends, so the horn sounds once.
    if (std::exchange(fights_, fights) != fights) {
        Get<SceneObject>("fight").SetActive(fights);
        if (fights) {
            // Cleared at the start of a fight and not at its end, because AnnounceOutcome reads
            // the counts after it is over.
            ours_ = theirs_ = 0;
            const Enemies enemies = EnemiesOfYear();
            Announce(enemies.king, enemies.title, fmt::format("{}", fmt::join(enemies.soldiers, "  ")), "horn");
        }
    }
    if (!fights) return;
    // Those who are called later count too.
    const auto count = [&](Side side, int& all) {
        // Keeps the peak: with 5 at first, 7 after a call and 4 left, the bar says 4 / 7.
        all = std::max(all, static_cast<int>(run.Units(side).List().size()));
    };
    count(Side::Player, ours_);
    count(Side::Enemy, theirs_);
    standing_ = static_cast<int>(run.Units(Side::Player).List().size());
    ShowArmy("ours", Side::Player, run.setup.king, ours_);
    // The fight can be read here, because the return above has ruled out that there is none.
    ShowArmy("theirs", Side::Enemy, run.fight->people, theirs_);
}

void GamePanel::ShowLaws() {
    const auto& laws = CardRun::Instance().Run().laws.All();
    size_t enacted = 0;
    // The sum also grows when a law is enacted again, which the number of different laws would
    // miss: one law twice and another once make 3.
    for (const auto& [law, times] : laws) enacted += static_cast<size_t>(times);
    if (std::exchange(laws_, enacted) == enacted) return;
    // Walks along with the rows, so Show has to call them once each, from first to last.
    auto law = laws.begin();
    Get<RowList>("LawPos").Show(laws.size(), [&](size_t, KeyList& icon) {
        const auto& row = RQFramework::CardTables::Instance().DicDecree.At(static_cast<int>(law->first));
        icon.Get<Image>("icon")->SetSprite(GetSprite("Law", row.Icon));
        icon.Get<Label>("times")->SetText(fmt::format("{}x", law->second));
        icon.Get<Label>("Lawtxt")->SetText(row.Name + ":" + row.Desc);
        ++law;
    });
}

// One text is open at a time. The old one is put away before the new one is shown, so that telling
// the same text again leaves it open. Null just closes.
void GamePanel::Tell(SceneObject* text) {
    if (told_) told_->SetActive(false);
    told_ = text;
    if (!text) return;
    text->SetActive(true);
    EventSystem::Current().SetOpenText(*text);
}

// Law icons are asked before tiles. A tile isn't explained where the finger is over the UI or aims
// at an enemy.
SceneObject* GamePanel::TextAbout(Vec2 finger) {
    const EventSystem& events = EventSystem::Current();
    const RowList& icons = Get<RowList>("LawPos");
    for (size_t i = 0; i < icons.Count(); ++i) {
        const SceneObject& icon = icons.Row(i)->Owner();
        if (RectTransform::Of(icon)->ContainsScreen(finger) && events.Reaches(icon))
            return icons.Row(i)->Get<SceneObject>("LawContent");
    }
    const BoardView& board = BoardView::Instance();
    const cards::Tile* tile = events.OverUI(finger) || board.AimsAtEnemy(finger) ? nullptr : board.TileAt(finger);
    if (!tile || !tile->Card()) return nullptr;
    auto& tips = CardRun::Instance().PanelOf<CardTips>("CardTips");
    // The tips are filled and placed here; the caller hands them to Tell, which makes them the
    // open text.
    tips.Show(*tile, finger);
    return &tips.Owner();
}

void GamePanel::TakePress() {
    const EventSystem& events = EventSystem::Current();
    CardRun& show = CardRun::Instance();
    // Nothing covers what a panel asks, and no card is played unseen behind it. Under the menu a text that was read
    // beside a panel would take every tap.
    const bool covered = show.PanelShown() && !show.LooksPastPanel();
    // The second part holds only in the first frame under a panel, so a text opened later beside
    // that panel isn't put away again. While the scene is stopped covered_ isn't touched, so a
    // panel that came meanwhile is still noticed afterwards.
    if (show.Stopped() || (!std::exchange(covered_, covered) && covered)) {
        Tell(nullptr);
        if (hand_->Pulls()) hand_->LetGo();
    }
    if (show.Stopped()) return;
    const EventSystem::Touch* const press = events.NewTouch();
    if (!press) return;
    if (show.Waits()) {
        // Whoever has read how the battle went goes on with a tap, and that does nothing else. One that came as it
        // ended was still meant for the fight.
        if (!events.Looks()) {
            show.WaitFor(0);
            announced_ = 0;
        }
        return Tell(nullptr);
    }
    // Looked up before Tell changes told_, as the last line compares before and after.
    const bool open = told_ && told_->Active();
    const bool onText = open && RectTransform::Of(*told_)->ContainsScreen(press->position);
    // A press on the open text itself closes it. Nothing is explained while a card is pulled or in
    // the Expansion phase.
    const bool explains = !onText && !hand_->Pulls() && show.Run().Phase() != GamePhase::Expansion;
    Tell(explains ? TextAbout(press->position) : nullptr);
    // The board gets the press if no text was open or a new one has just been opened. A press that
    // only put a text away ends here.
    if (!open || told_) BoardView::Instance().TakePress(press->position);
}

// What a newcomer is told once in each place, until he has done it.
void GamePanel::ShowTips() {
    const cards::GameManager& run = CardRun::Instance().Run();
    BattleChoice& told = BattleChoice::Instance();
    const bool plays = run.Phase() == GamePhase::CardUsage;
    const bool aims = run.fight && run.fight->stage == cards::Fight::Stage::Fighting;
    // Once set, these flags are kept by the lines here, and they live in BattleChoice, not in the
    // panel.
    told.IsMoveCardTips = told.IsMoveCardTips || run.cardsPlayed > 0;
    // Selling counts as learnt as soon as a card is pulled after one was played, even if it isn't
    // sold.
    told.IsFirstSell = told.IsFirstSell || (run.cardsPlayed > 0 && hand_->Pulls());
    told.IsZhuChengTips = told.IsZhuChengTips || run.autoCastle || (aims && run.fight->castleCooldown > 0);
    ShowTip("MoveCardTips", plays && !told.IsMoveCardTips && !hand_->Chosen());
    const bool opens = BoardView::Instance().OffersLand();
    // Until he has opened his first piece of land.
    told.HasShownExpansionTips = told.HasShownExpansionTips || (opened_ && !opens);
    // Has to follow the comparison above, which needs the value of the last frame.
    opened_ = opens;
    ShowTip("expansionTips", opens && !told.HasShownExpansionTips);
    ShowTip("sellTips", plays && run.cardsPlayed > 0 && !told.IsFirstSell);
    ShowTip("ZhuChengAttackTips", aims && !told.IsZhuChengTips);
    // Whoever comes from the maze may never have seen it shoot.
    const float patience = run.year == 1 ? 0 : 4;
    // The cooldown is allowed to run below zero: in year 1 the sign comes as soon as it does,
    // later only under -4. It also needs the first castle tip to be done, so the two don't show
    // together.
    ShowTip("castleWaits", aims && told.IsZhuChengTips && !run.autoCastle && run.fight->castleCooldown < -patience &&
                               cards::CanFire(run));
}

// It sways up in so many seconds and down again, each time from the lowest point.
void GamePanel::ShowTip(const char* tip, bool shown) {
    constexpr float high = 25, seconds = 1.5f;
    auto& widget = Get<SceneObject>(tip);
    shown = shown && !CardRun::Instance().PanelShown();
    // ShowTip is called in each frame; without this return the swaying would start over every time
    // and never rise.
    if (widget.ActiveSelf() == shown) return;
    widget.SetActive(shown);
    RectTransform& sign = *RectTransform::Of(widget.Child(0));
    // The tween loops forever, so it has to be stopped here when the sign goes away.
    tween::KillAll(sign);
    sign.SetAnchoredPosition({0, 0});
    if (!shown) return;
    tween::MoveAnchored(sign, {0, high}, seconds)
        .SetEase(Ease::InOutSine)
        .SetLoops(Tween::kForever, true)
        .SetUnscaled();
}

// AnnounceOutcome must run before ShowFight, which clears the counts it reads, and ShowCounters
// before ShowAdvice, which needs the new year_. ShowAnnounced comes last, so that a notice raised
// in this frame is seen at once.
void GamePanel::Update() {
    AnnounceOutcome();
    ShowTips();
    TakePress();
    ShowCounters();
    ShowAdvice();
    ShowFight();
    ShowLaws();
    ShowAnnounced();
}
