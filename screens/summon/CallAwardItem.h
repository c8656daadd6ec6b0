// A card of a summons. It trembles in the colour of what it holds, then turns over: a new hero or card, or what he gets
// for one that he has already. The template CallAwardItem.
#pragma once

#include <functional>

#include "client/core/KeyedView.h"
#include "engine/base/Math.h"
#include "engine/time/Routine.h"
#include "server/messages/PlayerData.h"

class CallAwardItem : public RQFramework::KeyedView {
public:
    // Face down and unseen. `opened` is called when it has turned.
    void Show(const EModel::CallItem& drawn, std::function<void()> opened);
    void Appear();
    // Turns it after so many seconds, which takes as long again as given; a card that is turning already goes on.
    void Open(float wait, float turning = 0.6f);
    // Although he has it already.
    void MarkNew();
    bool IsOpen() const { return isOpen_; }
    // It has lain open for a moment: who taps now doesn't want to hurry it on any more.
    bool Seen() const;

    // 1 to 5.
    static int QualityOf(const EModel::CallItem& drawn);
    static engine::Color ColourOf(int quality);

private:
    static engine::Routine PlayAnim(engine::Ref<CallAwardItem> self, float wait, float turning);
    void Tremble(float seconds);
    void Flip();

    std::function<void()> opened_;
    engine::RoutineHandle coPlayAnim_;
    int quality_ = 1;
    double openedAt_ = 0;
    bool isNew_ = false, isOpen_ = false, turning_ = false;
};
