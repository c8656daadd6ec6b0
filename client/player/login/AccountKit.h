// Who plays on this device, and whether he may play now. A platform with accounts and rules of its own gets a kit of
// its own; the game comes with one for a device without such a platform.
#pragma once

#include <functional>
#include <memory>
#include <string>

#include "framework/ETask.h"

namespace RQFramework {

enum class PlayPermission {
    Allowed,
    NotVerified,   // he did not say who he is
    OutsideHours,  // minors play at certain hours only
    TimeUsedUp,
    TooYoung,
    NoService,
    Refused,  // for the reason that comes with it, if any
};

// Platforms tell the outcome of their check by such a code.
PlayPermission PermissionOf(int code);

class AccountKit {
public:
    virtual ~AccountKit() = default;

    // Whether the platform wants to know which game this is. Then Initialize is called once, before all else, with the
    // settings "AccountClientId" and "AccountClientToken".
    virtual bool WantsClient() const { return false; }
    virtual void Initialize(const std::string& /*clientId*/, const std::string& /*clientToken*/) {}

    // The account he used last, or one that he confirms now; "" when he doesn't want to.
    virtual EModel::ETask<std::string> SignIn() = 0;
    // Answers once, and again whenever the permission changes during play.
    using Answered = std::function<void(PlayPermission permission, const std::string& reason)>;
    virtual void AskPermission(const std::string& account, Answered answered) = 0;
    virtual void SignOut() = 0;
};

// An account that exists on this device only, made without asking. It may always play.
std::unique_ptr<AccountKit> DeviceAccountKit();

}  // namespace RQFramework
