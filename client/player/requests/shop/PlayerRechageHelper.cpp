#include "client/player/requests/shop/PlayerRechageHelper.h"

#include <fmt/format.h>

#include "client/player/requests/Ask.h"
#include "client/player/requests/heroes/PlayerHeroHelper.h"
#include "client/player/requests/tasks/TaskCounting.h"
#include "config/client/ConfigManager.h"
#include "server/messages/Recharge.h"

namespace EModel::PlayerRechageHelper {
namespace {

// What a purchase of this kind changes beside the account.
void Deliver(const config::Pay& pack, const G2C_GetPlayerRechageList& answer, const PlayerBaseData& account) {
    enum Kind { Sweeps = 4, ShopGoods = 6, LimitGift = 8, Pass = 10, PassGift = 11, Privilege = 21 };
    auto& own = player().PlayerBaseData;
    switch (pack.Type) {
        case Sweeps:
            Notify(UINotifEnum::UPDATE_MAIN_DUNGEON);
            break;
        case ShopGoods:
            player().UpdatePlayerShopData(answer.Item.value());
            break;
        case LimitGift:
        case 12:
        case 13:
        case 14:
        case 15:
        case 16:
            own.LimitGift = account.LimitGift;
            Notify(UINotifEnum::REFRESH_LIMIT_GIFT_PANEL);
            break;
        case Pass:
            own.OrderDetails = account.OrderDetails;
            own.OrderDetailsMonth = account.OrderDetailsMonth;
            Notify(UINotifEnum::BUY_ORDER);
            break;
        case PassGift:
            own.OrderGiftDetails = account.OrderGiftDetails;
            Notify(UINotifEnum::BUY_ORDER_GIFT);
            CountForPass(Deed::PassGiftBought, 1);
            break;
        case Privilege:
            own.ZodiRuvuData.value().PowerState = account.ZodiRuvuData.value().PowerState;
            break;
    }
}

void TakePurchases(const PlayerBaseData& account) {
    auto& own = player().PlayerBaseData;
    own.Money = account.Money;
    own.Crystal = account.Crystal;
    own.TotalRenMinBi = account.TotalRenMinBi;
    own.PayFunds1 = account.PayFunds1;
    own.PayFunds2 = account.PayFunds2;
    own.PayFunds3 = account.PayFunds3;
    own.PayFirst1 = account.PayFirst1;
    own.PayFirst2 = account.PayFirst2;
    own.PayFirst3 = account.PayFirst3;
    own.PayMonthCard1 = account.PayMonthCard1;
    own.PayMonthCard2 = account.PayMonthCard2;
    own.PayCrystal = account.PayCrystal;
    own.PaySupportGift = account.PaySupportGift;
}

}  // namespace

void Pay(const config::Pay& pack) {
    Notify(UINotifEnum::OPEN_TIPS_PANEL, fmt::format("{}暂未开放购买", pack.Name));
}

ETask<bool> OnGetMonthCard(int payId) {
    return Ask(C2G_GetMonthCard{.PaydId = payId}, [](const G2C_GetMonthCard& answer) {
        player().PlayerBaseData.PayMonthCard1 = answer.PayMonthCard1;
        player().PlayerBaseData.PayMonthCard2 = answer.PayMonthCard2;
        Notify(UINotifEnum::OPEN_AWARD_PANEL, answer.AwardStr);
        Notify(UINotifEnum::UPDATE_SHOP_PANEL);
    });
}

ETask<bool> OnGetFundsReward(int type) {
    return Ask(C2G_GetFundsReward{.FundsType = type}, [](const G2C_GetFundsReward& answer) {
        player().PlayerBaseData.PayFunds1 = answer.PayFunds1;
        player().PlayerBaseData.PayFunds2 = answer.PayFunds2;
        player().PlayerBaseData.PayFunds3 = answer.PayFunds3;
        Notify(UINotifEnum::OPEN_AWARD_PANEL, answer.AwardStr);
        Notify(UINotifEnum::UPDATE_SHOP_PANEL);
    });
}

ETask<bool> OnGetPayFirstReward(int type, std::vector<int32_t> days) {
    return Ask(C2G_GetPayFirstReward{.PayFirstType = type, .PayFirstDay = std::move(days)},
               [](const G2C_GetPayFirstReward& answer) {
                   player().PlayerBaseData.PayFirst1 = answer.PayFirst1;
                   player().PlayerBaseData.PayFirst2 = answer.PayFirst2;
                   player().PlayerBaseData.PayFirst3 = answer.PayFirst3;
                   Notify(UINotifEnum::OPEN_AWARD_PANEL, answer.AwardStr);
                   Notify(UINotifEnum::UPDATE_PAY_FIRST_PANEL);
                   Notify(UINotifEnum::UPDATE_MAIN_RES);
                   PlayerHeroHelper::OnGetHeroListAsync().Coroutine();
               });
}

ETask<bool> OnGetChangeListAsync() {
    return AskUnseen(C2G_GetPlayerRechageList(), [](const G2C_GetPlayerRechageList& answer) {
        for (size_t i = 0; i < answer.RechageId.size(); ++i) {
            const PlayerBaseData& account = answer.PlayerBase.value();
            Deliver(RQFramework::ConfigManager::Instance().PayDict.At(answer.RechageId[i]), answer, account);
            TakePurchases(account);
            Notify(UINotifEnum::OPEN_AWARD_PANEL, answer.AwardStr.at(i));
            Notify(UINotifEnum::UPDATE_SHOP_PANEL);
            Notify(UINotifEnum::UPDATE_PAY_FIRST_PANEL);
            Notify(UINotifEnum::GET_AWARD_SUPPORT_GIFT_PANEL);
        }
    });
}

}  // namespace EModel::PlayerRechageHelper
