/*
 * Plays a summons in two stages, first the glowing ball and then the cards. Show fills the rows
 * and starts PlayAnim; when that has run through, or when he taps on skip, ShowCards takes over
 * and sets each card its time to turn. cardsShown_ says that the ball is done with, isAllOpen_
 * that no card is left to turn, and the taps choose by these two what they do. The cards report
 * back to CheckCardAllOpen, which works out isAllOpen_ afresh.
 */
#include "screens/summon/CallResultView.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/core/SoundSystem.h"
#include "client/core/UIModuleSystem.h"
#include "engine/assets/RowList.h"
#include "engine/time/Tween.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/RectTransform.h"

using namespace RQFramework;
using namespace engine;

namespace {

// Seconds from the start of PlayAnim. The ball shakes between the two, for 2 - 0.6 = 1.4 seconds.
constexpr float soundAfter = 0.6f, burstAfter = 2;
constexpr float firstCardAfter = 0.2f, nextCardAfter = 0.5f;
constexpr float besideEachOther = 197, buttonHeight = -456;

}  // namespace

void CallResultView::Awake() {
    OnTap("skip", [this] {
        if (cardsShown_)
            OpenAll();
        else
            ShowCards();
    });
    OnTap("okCloseBtn", [this] {
        if (isAllOpen_)
            Notify(UINotifEnum::CLOSE_CALL_RESULT_PANEL);
        else
            OpenAll();
    });
    OnTap("btnRecall", [this] {
        if (!isAllOpen_)
            OpenAll();
        else if (std::ranges::all_of(callAwardItems_, &CallAwardItem::Seen))
            again();
    });
}

void CallResultView::Show(const EModel::CallResult& result) {
    Open();
    // The routine of an earlier summons would otherwise call ShowCards in the middle of this one.
    coPlayAnim_.Stop();
    cardsShown_ = isAllOpen_ = false;
    callAwardItems_.clear();
    int best = 1;
    // The rows have to be filled within this call, since best is read further down for the
    // colours. The card pointers don't own anything; the cards belong to their rows.
    Get<engine::RowList>("cardsRoot").Show(result.callItems.size(), [&](size_t i, KeyList& row) {
        auto& card = row.Owner().GetOrAdd<CallAwardItem>();
        card.Show(result.callItems[i], [this] { CheckCardAllOpen(); });
        callAwardItems_.push_back(&card);
        best = std::max(best, CallAwardItem::QualityOf(result.callItems[i]));
    });
    Get<Label>("btnRecall.label").SetText(fmt::format("召唤{}次", result.callNum));
    Get<SceneObject>("okCloseBtn").SetActive(false);
    Get<SceneObject>("btnRecall").SetActive(false);
    CheckCardAllOpen();

    const Color colour = CallAwardItem::ColourOf(best);
    Get<Image>("rays").color = colour.WithAlpha(0.5f);
    Get<Image>("halo").color = colour.WithAlpha(0.8f);
    Get<SceneObject>("flash").SetActive(false);
    Get<SceneObject>("effect").SetActive(true);
    coPlayAnim_ = StartRoutine(PlayAnim(this));
}

Routine CallResultView::PlayAnim(Ref<CallResultView> self) {
    SceneObject& effect = self->Get<SceneObject>("effect");
    SceneObject& ball = self->Get<SceneObject>("ball");
    // A skipped run leaves its tweens going. They are ended before the start values are set, or
    // they would go on changing them.
    tween::KillAll(effect);
    tween::KillAll(ball);
    effect.transform().SetLocalScale({0.4f, 0.4f, 1});
    ball.transform().SetLocalRotation({});
    tween::Scale(effect, 1.15f, burstAfter).SetEase(Ease::InOutSine);
    co_await Seconds(soundAfter);
    // The view may be gone after a wait, so self is tested each time before it is used.
    if (!self) co_return;
    SoundSystem::Instance().Play("ChouGuYongBing", SoundLayer::Game);
    tween::ShakeRotation(ball, {0, 0, 14}, burstAfter - soundAfter, 18);
    co_await Seconds(burstAfter - soundAfter);
    if (self) self->ShowCards();
}

void CallResultView::ShowCards() {
    // After a tap on skip the routine is still waiting and would come here a second time.
    coPlayAnim_.Stop();
    cardsShown_ = true;
    Get<SceneObject>("effect").SetActive(false);
    Image& flash = Get<Image>("flash");
    flash.Owner().SetActive(true);
    flash.SetAlpha(0.9f);
    tween::KillAll(flash);
    tween::Fade(flash, 0, 0.35f);
    for (size_t i = 0; i < callAwardItems_.size(); ++i) {
        callAwardItems_[i]->Appear();
        // The waits all start now: the first card turns after 0.2 seconds, the tenth after 0.2 + 9
        // * 0.5 = 4.7.
        callAwardItems_[i]->Open(firstCardAfter + nextCardAfter * static_cast<float>(i));
    }
    Get<SceneObject>("okCloseBtn").SetActive(true);
    ShowRecall(canRecall_);
}

void CallResultView::ShowRecall(bool possible) {
    canRecall_ = possible;
    // The panel may call this while the ball still glows. Then the answer is only kept in
    // canRecall_, and ShowCards brings the button out. Without that button okCloseBtn moves from x
    // = -197 to 0.
    Get<SceneObject>("btnRecall").SetActive(cardsShown_ && possible);
    RectTransform::Of(Get<SceneObject>("okCloseBtn"))
        ->SetAnchoredPosition({possible ? -besideEachOther : 0, buttonHeight});
}

void CallResultView::ShowCost(SpritePtr icon, const std::string& cost) {
    Get<Image>("btnRecall.icon").SetSprite(std::move(icon));
    Get<Label>("btnRecall.cost").SetText(cost);
}

void CallResultView::OpenAll() {
    // Goes to the whole list, also to cards that are turning or open already.
    for (CallAwardItem* card : callAwardItems_) card->Open(0);
}

void CallResultView::CheckCardAllOpen() {
    // An empty list counts as all open, so okCloseBtn then closes at once.
    isAllOpen_ = std::ranges::all_of(callAwardItems_, &CallAwardItem::IsOpen);
    Get<Label>("okCloseBtn.label").SetText(isAllOpen_ ? "确定" : "一键打开");
}
