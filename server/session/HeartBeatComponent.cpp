/*
 * Sends a C2G_HeartBeat once per SendInterval, and disconnects the session instead when nothing
 * was heard since the beat before.
 */
#include "server/session/HeartBeatComponent.h"

#include "engine/time/Clock.h"
#include "server/messages/Login.h"

namespace EModel {

void HeartBeatComponent::Update() {
    const double now = engine::SecondsSinceStart();
    if (lastBeat != 0 && now - lastBeat < SendInterval) return;
    auto& session = *GetParent<Session>();
    // Compared before lastBeat moves on: with beats at 20 and 30, a LastHeard of 18 ends the
    // session at 30.
    if (session.LastHeard < lastBeat) return session.Disconnect(ErrorCode::ERR_PeerDisconnect);
    lastBeat = now;
    Beat(session.shared_from_this());
}

EVoid HeartBeatComponent::Beat(std::shared_ptr<Session> session) {
    try {
        co_await session->CallWithoutException(C2G_HeartBeat());
    } catch (const std::exception&) {
        // Whoever uses the session hears of its end himself.
    }
}

}  // namespace EModel
