#include "client/player/login/AccountKit.h"

#include <fmt/format.h>

#include <random>

#include "client/core/UIModuleSystem.h"
#include "client/player/Dialogs.h"
#include "engine/store/Preferences.h"

namespace RQFramework {
namespace {

constexpr const char* accountKey = "account";

class DeviceAccount : public AccountKit {
public:
    EModel::ETask<std::string> SignIn() override {
        const std::string known = engine::Preferences::Current().GetText(accountKey);
        auto confirmed = std::make_shared<EModel::ETaskCompletionSource<std::string>>();
        if (!known.empty()) {
            confirmed->SetResult(known);
            return confirmed->Task();
        }
        const auto cancel = [confirmed] { confirmed->TrySetResult(""); };
        Notify(UINotifEnum::OPEN_COMMON_PANEL, NoticeAction{
                                                   .centent = "在这台设备上创建你的账号？未成年人请先征得监护人同意。",
                                                   .yes =
                                                       [confirmed] {
                                                           std::random_device random;
                                                           const auto account =
                                                               fmt::format("{:08x}{:08x}", random(), random());
                                                           engine::Preferences::Current().SetText(accountKey, account);
                                                           confirmed->TrySetResult(account);
                                                       },
                                                   .no = cancel,
                                                   .Close = cancel,
                                               });
        return confirmed->Task();
    }

    void AskPermission(const std::string&, Answered answered) override { answered(PlayPermission::Allowed, ""); }
    void SignOut() override { engine::Preferences::Current().Delete(accountKey); }
};

}  // namespace

std::unique_ptr<AccountKit> DeviceAccountKit() {
    return std::make_unique<DeviceAccount>();
}

}  // namespace RQFramework
