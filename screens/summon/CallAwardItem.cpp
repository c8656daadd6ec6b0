/*
 * Takes one drawn card from its back to its face. Show has to come first: it sets all pictures and
 * leaves the card face down and hidden until Appear. Open starts a routine that waits, lets the
 * card tremble, narrows it to nothing and calls Flip, which swaps the sides and reports through
 * opened_. The flags turning_ and isOpen_ keep a card from being turned twice, and Show clears
 * them so that the item can be used again.
 */
#include "screens/summon/CallAwardItem.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/core/Pictures.h"
#include "client/core/SoundSystem.h"
#include "client/core/ui/UIToolsHelper.h"
#include "config/client/CardTables.h"
#include "config/client/ConfigManager.h"
#include "engine/anim/ParticleEffect.h"
#include "engine/time/Clock.h"
#include "engine/time/Tween.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

using namespace RQFramework;
using namespace engine;

namespace {

constexpr int newOne = 1;
constexpr int glowsFrom = 3, cheeredFrom = 4;
// The time in which the card narrows. It is taken out of the turning time, which therefore has to
// be longer.
constexpr float halfTurn = 0.12f;

}  // namespace

// Looks among the creatures first and then among the cards; an id in neither counts as 1. The
// result is kept within 1 to 5 because it picks a colour and is part of the picture names: a 7
// becomes 5.
int CallAwardItem::QualityOf(const EModel::CallItem& drawn) {
    const auto& tables = ConfigManager::Instance();
    if (const auto* hero = tables.GetCreature(drawn.CardId)) return std::clamp(hero->Quality, 1, 5);
    const auto* card = CardTables::Instance().DicCards.Find(drawn.CardId);
    return card ? std::clamp(card->Qua, 1, 5) : 1;
}

Color CallAwardItem::ColourOf(int quality) {
    constexpr Color colours[] = {Color::Hex(0x55b94a), Color::Hex(0x3f8ff0), Color::Hex(0xa45ee8), Color::Hex(0xf7931e),
                                 Color::Hex(0xec4638)};
    // Quality 1 to 5 becomes index 0 to 4, so the value has to come from QualityOf or be kept in
    // that range.
    return colours[quality - 1];
}

void CallAwardItem::Show(const EModel::CallItem& drawn, std::function<void()> opened) {
    opened_ = std::move(opened);
    // The old routine and the tweens are stopped before anything is set, or they would go on
    // turning the newly filled card. They may stop halfway, which is why scale and rotation are
    // put back by hand.
    coPlayAnim_.Stop();
    isOpen_ = turning_ = false;
    quality_ = QualityOf(drawn);

    SceneObject& card = Get<SceneObject>("card");
    tween::KillAll(card);
    card.transform().SetLocalScale({1, 1, 1});
    card.transform().SetLocalRotation({});
    Get<SceneObject>("Root").SetActive(false);
    Get<SceneObject>("zhengMian").SetActive(false);
    Get<SceneObject>("fanMain").SetActive(true);
    Get<SceneObject>("guang").SetActive(quality_ >= glowsFrom);
    Get<Image>("guang").color = ColourOf(quality_);
    // The back already hints at what is inside: quality 3 glows and has the second back, quality 2
    // has the first and no glow.
    Get<Image>("kabei").SetSprite(GetSprite("CallHero", quality_ >= glowsFrom ? "kapaibeimian2" : "kapaibeimian1"));
    Get<Image>("di").SetSprite(GetSprite("CallHero", fmt::format("kapai{}", quality_)));
    Get<Image>("kuang").SetSprite(GetSprite("CallHero", fmt::format("kapai{}_1", quality_)));

    const auto& tables = ConfigManager::Instance();
    const config::CardShow& shown = tables.CardShowDict.At(drawn.CardId);
    // Null for a card that is no creature; it then gets no stars but the castle tag.
    const config::Creature* hero = tables.GetCreature(drawn.CardId);
    Get<Label>("heroName").SetText(shown.Name);
    Get<Image>("icon").SetSprite(GetSprite("KingCardFaceIcon", shown.Icon));

    isNew_ = drawn.ItemType == newOne;
    UIToolsHelper::SetChildActiveByNum(Get<SceneObject>("starsRoot"), hero ? hero->Star : 0);
    Get<SceneObject>("newTag").SetActive(isNew_);
    Get<SceneObject>("castleTag").SetActive(!hero);
    Get<SceneObject>("mask").SetActive(!isNew_);
    Get<SceneObject>("pieceTag").SetActive(!isNew_);
    // A new card has no pieces to show. Their tag was just hidden, so the old picture and number
    // in it don't matter.
    if (isNew_) return;
    Get<Image>("pieceIcon").SetSprite(GetItemSprite(drawn.ItemId));
    Get<Label>("pieceNum").SetText(fmt::format("x{}", drawn.ItemNum));
}

// Changes only the tag. isNew_ stays as Show set it, so the confetti in Flip isn't affected.
void CallAwardItem::MarkNew() {
    Get<SceneObject>("newTag").SetActive(true);
}

void CallAwardItem::Appear() {
    Get<SceneObject>("Root").SetActive(true);
    SceneObject& card = Get<SceneObject>("card");
    card.transform().SetLocalScale({0.3f, 0.3f, 1});
    tween::Scale(card, 1, 0.2f).SetEase(Ease::OutBack);
}

void CallAwardItem::Open(float wait, float turning) {
    // During the wait neither flag is set yet, so a second call replaces the first routine and its
    // remaining wait. Once the card trembles, further calls do nothing.
    if (turning_ || isOpen_) return;
    coPlayAnim_.Stop();
    coPlayAnim_ = StartRoutine(PlayAnim(this, wait, turning));
}

// Holds a Ref and asks it after each pause, since the item may be gone by then.
Routine CallAwardItem::PlayAnim(Ref<CallAwardItem> self, float wait, float turning) {
    if (wait > 0) co_await Seconds(wait);
    if (!self) co_return;
    self->Tremble(turning);
    // With turning at 0.6 the card trembles for 0.48 and narrows for 0.12, so the flip comes at
    // 0.6.
    co_await Seconds(turning - halfTurn);
    if (!self) co_return;
    SceneObject& card = self->Get<SceneObject>("card");
    // The shaking was started for the whole turning time and is still under way; it is ended and
    // the card set straight before it narrows.
    tween::KillAll(card);
    card.transform().SetLocalRotation({});
    tween::Scale(card, {0, 1.08f, 1}, halfTurn).SetEase(Ease::InQuad);
    co_await Seconds(halfTurn);
    if (self) self->Flip();
}

bool CallAwardItem::Seen() const {
    constexpr double moment = 0.5;
    // An open card counts as seen only after half a second: opened at 10.0, it does so once 10.5
    // has passed.
    return isOpen_ && SecondsSinceStart() - openedAt_ > moment;
}

void CallAwardItem::Tremble(float seconds) {
    turning_ = true;
    SceneObject& card = Get<SceneObject>("card");
    // Brings the growing from Appear to its end, so that it doesn't pull at the scale together
    // with the next tween.
    tween::CompleteAll(card);
    tween::Scale(card, 1.08f, 0.3f);
    // The better the card, the stronger it shakes: 3 for quality 1, 7 for quality 5.
    tween::ShakeRotation(card, {0, 0, 2.0f + static_cast<float>(quality_)}, seconds);
    ParticleEffect::Spawn("ring", &Owner(), transform().Position()).color = ColourOf(quality_);
}

void CallAwardItem::Flip() {
    SceneObject& card = Get<SceneObject>("card");
    tween::KillAll(card);
    // PlayAnim has narrowed the card to no width by now, so the change of sides isn't seen.
    Get<SceneObject>("zhengMian").SetActive(true);
    Get<SceneObject>("fanMain").SetActive(false);
    tween::Scale(card, 1, 0.2f).SetEase(Ease::OutBack);
    const Vec3 here = transform().Position();
    if (quality_ >= glowsFrom) ParticleEffect::Spawn("levelup", &Owner(), here);
    // A new card of quality 4 gets both effects and the reward sound. A new 3, or a 4 that isn't
    // new, gets only the first effect and the plain flip sound.
    const bool cheered = isNew_ && quality_ >= cheeredFrom;
    if (cheered) ParticleEffect::Spawn("confetti", &Owner(), here);
    // The next card may turn while it still sounds.
    if (cheered)
        SoundSystem::Instance().Play("Reward_09", SoundLayer::UI);
    else
        SoundSystem::Instance().Play("cardFlip", SoundLayer::Game);
    turning_ = false;
    isOpen_ = true;
    openedAt_ = SecondsSinceStart();
    // Called last, when the card already counts as open, so the callback finds the flags settled.
    // Show must have been given a function, since calling an empty one throws.
    opened_();
}
