// Nobody enters the game before he has said who he is and may play at this hour. A minor whose time is up during play
// has to leave.
#pragma once

#include <memory>
#include <optional>
#include <string>

#include "client/player/login/AccountKit.h"
#include "engine/scene/Component.h"

namespace RQFramework {

class ComplianceGate : public engine::Component {
public:
    static ComplianceGate& Instance();

    // "" when he may play, else the reason to tell him. A kit that keeps silent counts as a reason after a while.
    // Asked again meanwhile, it goes on with the first; the later wait is called off.
    EModel::ETask<std::string> Begin();

    void UseKit(std::unique_ptr<AccountKit> kit) {
        kit_ = std::move(kit);
        initialized_ = false;
    }

private:
    static EModel::EVoid Check(engine::Ref<ComplianceGate> gate);
    // False when the platform wants settings that are missing.
    bool Initialize();
    void WaitAtMost(float seconds);
    void Answered(PlayPermission permission, const std::string& reason);
    void End(const std::string& reason);

    std::unique_ptr<AccountKit> kit_ = DeviceAccountKit();
    std::optional<EModel::ETaskCompletionSource<std::string>> waiting_;
    engine::RoutineHandle patience_;
    bool initialized_ = false, playing_ = false;
};

}  // namespace RQFramework
