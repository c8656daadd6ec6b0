// Who teaches a newcomer in his first battle: a face that comes down from the upper edge, says what to do and why, and
// makes room for the next one.
#pragma once

#include "client/core/SubView.h"
#include "config/rows/Texts.h"
#include "engine/time/Routine.h"

class GuideAnimView : public RQFramework::SubView {
public:
    // The step begins, or is over.
    void PointAt(const config::Guide& step);
    void StepDone(const config::Guide& step);
    // The king himself drops in with these words of the table Language.
    void SendKing(int words);

    // He steps to the other side when he covers what is shown there, or the ring of buttons around it.
    void MakeRoomFor(engine::Vec2 shown);

private:
    void Speak(const std::string& face, int words);
    static engine::Routine Visit(engine::Ref<GuideAnimView> view, int words);

    engine::RoutineHandle visit_;  // the king's
    int step_ = 0;
    bool atRight_ = false;
    std::string face_;
};
