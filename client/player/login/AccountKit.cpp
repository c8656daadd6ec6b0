/*
 * Maps a platform's codes to permissions and provides the kit for a device without a platform,
 * which keeps a made-up name in the preferences as the account.
 */
#include "client/player/login/AccountKit.h"

#include "client/player/login/RandomName.h"
#include "engine/store/Preferences.h"

namespace RQFramework {
namespace {

constexpr const char* accountKey = "account";

class DeviceAccount : public AccountKit {
public:
    EModel::ETask<std::string> SignIn() override {
        std::string account = engine::Preferences::Current().GetText(accountKey);
        if (account.empty()) {
            // Saved at once, so later calls return the same name until SignOut deletes it.
            account = RandomName();
            engine::Preferences::Current().SetText(accountKey, account);
        }
        co_return account;
    }

    // Answers before it returns, so a caller must have its own state ready before it asks.
    void AskPermission(const std::string&, Answered answered) override { answered(PlayPermission::Allowed, ""); }
    void SignOut() override { engine::Preferences::Current().Delete(accountKey); }
};

}  // namespace

PlayPermission PermissionOf(int code) {
    switch (code) {
        case 500:
            return PlayPermission::Allowed;
        case 1000:
        case 1001:
        case 9002:
            return PlayPermission::NotVerified;
        case 1030:
            return PlayPermission::OutsideHours;
        case 1050:
            return PlayPermission::TimeUsedUp;
        case 1100:
            return PlayPermission::TooYoung;
        case 1200:
            return PlayPermission::NoService;
        default:
            // A code that isn't listed above counts as a refusal, so an unknown one lets nobody
            // in.
            return PlayPermission::Refused;
    }
}

std::unique_ptr<AccountKit> DeviceAccountKit() {
    return std::make_unique<DeviceAccount>();
}

}  // namespace RQFramework
