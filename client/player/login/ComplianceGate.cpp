/*
 * Runs one check at a time and goes on listening for changes afterwards. Begin opens the wait and
 * starts Check, which signs in through the kit and asks for permission; Answered judges what comes
 * back, and End hands the text to whoever waits. A kit that stays silent is given up by a timer
 * that calls End as well. waiting_ is set while a Begin is unanswered, playing_ once a player was
 * let in.
 */
#include "client/player/login/ComplianceGate.h"

#include "client/core/Later.h"
#include "client/core/Main.h"
#include "engine/store/Preferences.h"

namespace RQFramework {
namespace {

// Signing in takes a player's time, and a child may have to fetch somebody first.
constexpr float longestSignIn = 600, longestCheck = 60;

std::string TextOf(PlayPermission permission, const std::string& reason) {
    switch (permission) {
        case PlayPermission::Allowed:
            return "";
        case PlayPermission::NotVerified:
            return "实名验证未完成，请重新登录并完成认证。";
        case PlayPermission::OutsideHours:
            return "当前不在未成年人允许游戏的时间段内。";
        case PlayPermission::TimeUsedUp:
            return "今日可游戏时长已用完。";
        case PlayPermission::TooYoung:
            return "当前账号不符合本游戏的适龄限制。";
        case PlayPermission::NoService:
            return "实名服务不可用，请检查 Client ID、签名配置及网络后重试。";
        case PlayPermission::Refused:
            break;
    }
    return reason.empty() ? "实名验证未通过，请重试。" : reason;
}

// A service that fails meanwhile is no reason to throw a player out of his battle.
bool EndsPlay(PlayPermission permission) {
    return permission == PlayPermission::OutsideHours || permission == PlayPermission::TimeUsedUp ||
           permission == PlayPermission::TooYoung;
}

bool IsBlank(const std::string& text) {
    return text.find_first_not_of(" \t\r\n") == std::string::npos;
}

}  // namespace

ComplianceGate& ComplianceGate::Instance() {
    return Main::Instance().Owner().GetOrAdd<ComplianceGate>();
}

EModel::ETask<std::string> ComplianceGate::Begin() {
    // Gone at once, and with it the wait of whoever asked.
    if (waiting_) return EModel::ETaskCompletionSource<std::string>().Task();
    waiting_.emplace();
    // Taken before Check, which may run through to End and empty waiting_ before it returns.
    const auto answer = waiting_->Task();
    WaitAtMost(longestSignIn);
    Check(this);
    return answer;
}

bool ComplianceGate::Initialize() {
    if (initialized_ || !kit_->WantsClient()) return true;
    const auto& settings = engine::Preferences::Current();
    const std::string id = settings.GetText("AccountClientId"), token = settings.GetText("AccountClientToken");
    if (IsBlank(id) || IsBlank(token)) return false;
    kit_->Initialize(id, token);
    return initialized_ = true;
}

void ComplianceGate::WaitAtMost(float seconds) {
    patience_.Stop();
    patience_ = Later(seconds, [gate = engine::Ref(this)] {
        if (gate) gate->End("实名验证没有回应，请稍后重试。");
    });
}

EModel::EVoid ComplianceGate::Check(engine::Ref<ComplianceGate> gate) {
    try {
        if (!gate->Initialize())
            co_return gate->End("AccountKit Client ID 或 Client Token 未配置，暂无法完成实名验证。");
        const std::string account = co_await gate->kit_->SignIn();
        // The gate may be gone after the wait for the player, so the reference is tested again
        // before it is used.
        if (!gate) co_return;
        if (account.empty()) co_return gate->End("已取消 AccountKit 登录或实名认证。");
        if (IsBlank(account)) co_return gate->End("未取得 AccountKit 登录标识，无法完成实名验证。");
        // Comes before the question, because a kit may answer inside AskPermission, and End then
        // stops this timer. Started afterwards, it would run on.
        gate->WaitAtMost(longestCheck);
        gate->kit_->AskPermission(account, [gate](PlayPermission permission, const std::string& reason) {
            if (gate) gate->Answered(permission, reason);
        });
    } catch (const std::exception& error) {
        engine::log::Error("[Compliance] 启动失败：{}", error.what());
        if (gate) gate->End("AccountKit 登录或实名认证失败，请检查网络后重试。");
    }
}

void ComplianceGate::Answered(PlayPermission permission, const std::string& reason) {
    const std::string text = TextOf(permission, reason);
    // An answer throws the player out only during play and with no Begin waiting. TimeUsedUp then
    // signs him out, clears playing_ and quits; the same answer a second time finds playing_ false
    // and doesn't quit again.
    const bool mustLeave = playing_ && !waiting_ && EndsPlay(permission);
    if (permission == PlayPermission::NotVerified || mustLeave) kit_->SignOut();
    // Other answers during play, such as NoService, leave playing_ as it was, so a later
    // TimeUsedUp still counts.
    if (waiting_ || mustLeave) playing_ = permission == PlayPermission::Allowed;
    if (mustLeave) {
        engine::log::Warning("[Compliance] {}", text);
        Main::Instance().Quit();
    }
    End(text);
}

void ComplianceGate::End(const std::string& reason) {
    patience_.Stop();
    if (!waiting_) return;
    // Moved out first, since SetResult may resume the waiter at once, and a new Begin needs
    // waiting_ to be empty.
    auto answer = std::move(*waiting_);
    waiting_.reset();
    answer.SetResult(reason);
}

}  // namespace RQFramework
