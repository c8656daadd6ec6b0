#include "client/player/login/AccountKit.h"

#include <fmt/format.h>

#include <random>

#include "engine/store/Preferences.h"

namespace RQFramework {
namespace {

constexpr const char* accountKey = "account";

class DeviceAccount : public AccountKit {
public:
    EModel::ETask<std::string> SignIn() override {
        std::string account = engine::Preferences::Current().GetText(accountKey);
        if (account.empty()) {
            std::random_device random;
            account = fmt::format("{:08x}{:08x}", random(), random());
            engine::Preferences::Current().SetText(accountKey, account);
        }
        co_return account;
    }

    void AskPermission(const std::string&, Answered answered) override { answered(PlayPermission::Allowed, ""); }
    void SignOut() override { engine::Preferences::Current().Delete(accountKey); }
};

}  // namespace

std::unique_ptr<AccountKit> DeviceAccountKit() {
    return std::make_unique<DeviceAccount>();
}

}  // namespace RQFramework
