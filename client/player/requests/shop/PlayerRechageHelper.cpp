/*
 * Collects what belongs to purchases: monthly cards, funds, first purchase gifts and delivered
 * packs. Each answer brings a reward text for the award panel, followed by a notice to the screen
 * the goods belong to. For delivered packs that screen depends on the pack's type, which
 * TellScreens looks at.
 */
#include "client/player/requests/shop/PlayerRechageHelper.h"

#include "client/player/requests/Ask.h"
#include "config/client/ConfigManager.h"
#include "server/messages/Recharge.h"

namespace EModel::PlayerRechageHelper {
namespace {

void TellScreens(const config::Pay& pack) {
    // Values of Pay.Type; they must agree with the configured rows.
    enum Kind { Sweeps = 4, FirstLimitGift = 8, Pass = 10, PassGift = 11, LastLimitGift = 16 };
    if (pack.Type == Sweeps) {
        Notify(UINotifEnum::UPDATE_MAIN_DUNGEON);
    } else if (pack.Type == Pass) {
        Notify(UINotifEnum::BUY_ORDER);
    } else if (pack.Type == PassGift) {
        Notify(UINotifEnum::BUY_ORDER_GIFT);
    } else if (pack.Type == FirstLimitGift || (pack.Type > PassGift && pack.Type <= LastLimitGift)) {
        // Limit gifts are type 8 and types 12 to 16. Type 9, like other types not named here,
        // tells no screen of its own.
        Notify(UINotifEnum::REFRESH_LIMIT_GIFT_PANEL);
    }
}

}  // namespace

void Pay(const config::Pay&) {
    // The pack is ignored and no request is sent, whatever was tapped.
    Notify(UINotifEnum::OPEN_TIPS_PANEL, "这里不收真钱，看看就好");
}

ETask<bool> OnGetMonthCard(int payId) {
    return Ask(C2G_GetMonthCard{.PaydId = payId}, [](const G2C_GetMonthCard& answer) {
        Notify(UINotifEnum::OPEN_AWARD_PANEL, answer.AwardStr);
        Notify(UINotifEnum::UPDATE_SHOP_PANEL);
    });
}

ETask<bool> OnGetFundsReward(int type) {
    return Ask(C2G_GetFundsReward{.FundsType = type}, [](const G2C_GetFundsReward& answer) {
        Notify(UINotifEnum::OPEN_AWARD_PANEL, answer.AwardStr);
        Notify(UINotifEnum::UPDATE_SHOP_PANEL);
    });
}

ETask<bool> OnGetPayFirstReward(int type, std::vector<int32_t> days) {
    // Several days can be claimed in one request.
    return Ask(C2G_GetPayFirstReward{.PayFirstType = type, .PayFirstDay = std::move(days)},
               [](const G2C_GetPayFirstReward& answer) {
                   Notify(UINotifEnum::OPEN_AWARD_PANEL, answer.AwardStr);
                   Notify(UINotifEnum::UPDATE_PAY_FIRST_PANEL);
               });
}

ETask<bool> OnGetChangeListAsync() {
    return AskUnseen(C2G_GetPlayerRechageList(), [](const G2C_GetPlayerRechageList& answer) {
        // The two lists run side by side: the text at place i belongs to the pack at place i. Two
        // packs open the award panel twice, and an empty list announces nothing.
        for (size_t i = 0; i < answer.RechageId.size(); ++i) {
            TellScreens(RQFramework::ConfigManager::Instance().PayDict.At(answer.RechageId[i]));
            Notify(UINotifEnum::OPEN_AWARD_PANEL, answer.AwardStr.at(i));
            Notify(UINotifEnum::UPDATE_SHOP_PANEL);
            Notify(UINotifEnum::UPDATE_PAY_FIRST_PANEL);
            Notify(UINotifEnum::GET_AWARD_SUPPORT_GIFT_PANEL);
        }
    });
}

}  // namespace EModel::PlayerRechageHelper
