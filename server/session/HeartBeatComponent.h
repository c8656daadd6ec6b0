// Added to a session, it asks now and then whether the other side is still there, and ends the session when nothing
// comes back.
#pragma once

#include "framework/net/Session.h"

namespace EModel {

class HeartBeatComponent : public Component {
public:
    explicit HeartBeatComponent(double seconds = 10) : SendInterval(seconds) {}

    void Update() override;

private:
    static EVoid Beat(std::shared_ptr<Session> session);

    const double SendInterval;
    double lastBeat = 0;  // 0: none yet
};

}  // namespace EModel
