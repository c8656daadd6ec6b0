/*
 * Draws the summoning screen from the player's data and asks for ten draws at a time. A toggle or
 * an event leads to RefreshShow, which settles the pool in curCallType_ before it redraws
 * everything from it; only the closing of the result needs no redraw. A tap goes through Summon,
 * which works out the price anew, to Request, which notes the pool in summoned_ and sends the
 * call. The cards don't come back there: they arrive as an event, which OnEvent hands to the
 * result view, and that view leads back to Summon through `again`.
 */
#include "screens/summon/CallPanel.h"

#include <fmt/format.h>

#include "client/core/Later.h"
#include "client/core/Pictures.h"
#include "client/player/Bag.h"
#include "client/player/Dialogs.h"
#include "client/player/LimitGifts.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/Places.h"
#include "client/player/Reminders.h"
#include "config/client/ConfigManager.h"
#include "config/rules/ItemKinds.h"
#include "config/rules/RareDraws.h"
#include "engine/anim/Puppet.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/Toggle.h"

using namespace RQFramework;
using namespace engine;
using config::CallType;

namespace {

constexpr int draws = 10;
// Used for the icons, the counts and the way to more tickets. The price doesn't rest on them:
// PriceNow takes its ticket from the configuration row.
constexpr int noviceTicket = 21, seniorTicket = 22;

struct Pool {
    CallType type;
    const char *toggle, *bubble;
};
// The names are keys in the layout. For each toggle there must also be a key with ".redDot" behind
// its name.
constexpr Pool pools[] = {
    {CallType::Normal, "togNormal", "qipao1"},
    {CallType::Senior, "togSenior", "qipao2"},
    {CallType::Limit, "togLimit", "qipao3"},
};

void Tell(const char* text) {
    Notify(UINotifEnum::OPEN_TIPS_PANEL, text);
}

}  // namespace

void CallPanel::OnInit() {
    for (const Pool& pool : pools) {
        Get<Toggle>(pool.toggle).OnChange([this, type = pool.type](bool on) {
            // A toggle also reports that it goes off; only the one that goes on may choose the
            // pool.
            if (!on) return;
            curCallType_ = type;
            RefreshShow();
        });
    }
    Get<Label>("btnTen.label").SetText(fmt::format("召唤{}次", draws));
    Get<Image>("normalCost.icon").SetSprite(GetItemSprite(noviceTicket));
    Get<Image>("seniorCost.icon").SetSprite(GetItemSprite(seniorTicket));
    OnTap("normalCost.plus", [] { Places::OpenSourceOf(noviceTicket); });
    OnTap("seniorCost.plus", [] { Places::OpenSourceOf(seniorTicket); });
    OnTap("btnTen", [this] { Summon(); });
    OnTap("closeBtn", [this] {
        Hide();
        // Runs after the panel is hidden, so it captures nothing of it.
        Later(1, [] { LimitGifts::Check(LimitGifts::Kind::CallHero); });
    });
    // Goes the same way as btnTen, so the price and what he owns are checked again for each
    // further ten.
    Result().again = [this] { Summon(); };
}

void CallPanel::OnShow(const UINotification&) {
    Result().Close();
    curCallType_ = CallType::Senior;
    RefreshShow();
}

void CallPanel::OnEvent(const UINotification& heard) {
    if (heard.name == UINotifEnum::CLOSE_CALL_RESULT_PANEL) return Result().Close();
    // Comes before the result is shown, because it gives that view the cost and whether its button
    // for ten more may appear.
    RefreshShow();
    // The shop may lie over this screen; what was drawn there it shows itself.
    if (heard.name == UINotifEnum::OPEN_CALL_RESULT_PANEL && Asking())
        Result().Show(heard.Get<UINotifEnum::OPEN_CALL_RESULT_PANEL>());
}

void CallPanel::RefreshShow() {
    const bool normalOpen = Places::NormalPoolOpen();
    Get<SceneObject>("togNormal").SetActive(normalOpen);
    // Whoever looks at the last cards of the closed pool can't have more of them.
    Result().ShowRecall(normalOpen || summoned_ != CallType::Normal);
    // Has to come before the lines below, which all read curCallType_. summoned_ stays as it is,
    // since it belongs to cards already drawn.
    if (curCallType_ == CallType::Normal && !normalOpen) curCallType_ = CallType::Senior;

    for (const Pool& pool : pools) {
        // Silently, because OnChange would call RefreshShow again from within itself.
        Get<Toggle>(pool.toggle).SetSilently(pool.type == curCallType_);
        Get<SceneObject>(pool.bubble).SetActive(pool.type == curCallType_);
        Get<SceneObject>(std::string(pool.toggle) + ".redDot").SetActive(Reminders::Summons(pool.type));
    }
    const config::Summon& look = ConfigManager::Instance().SummonDict.At(static_cast<int>(curCallType_));
    Get<Puppet>("hero1").SetPuppet(look.Image1);
    Get<Puppet>("hero2").SetPuppet(look.Image2);
    Get<Label>("normalCost.value").SetText(std::to_string(CountOf(noviceTicket)));
    Get<Label>("seniorCost.value").SetText(std::to_string(CountOf(seniorTicket)));
    ShowChances();
    ShowPrice();
}

void CallPanel::ShowChances() const {
    const auto& cards = player().PlayerBaseData.ZodiRuvuData;
    const auto* pool =
        cards ? ConfigManager::Instance().GetGachaPoolData(static_cast<int>(curCallType_), cards->BoxLevel) : nullptr;
    // Covers both pointers: without cards there is no pool either, so cards may be read below.
    if (!pool) return;
    // The normal pool has a counter of its own; the other two share the second one.
    const int drawn = curCallType_ == CallType::Normal ? cards->BoxCallCount1 : cards->BoxCallCount2;
    Get<Label>("sure").SetText(fmt::format("{}次内必得英雄\n其余多是守城牌", config::DrawsUntilRare(*pool, drawn)));
}

CallPanel::Price CallPanel::PriceNow() const {
    const config::configuration& row =
        *ConfigManager::Instance().GetConfiguration(config::SummonPriceRow(curCallType_));
    const int ticket = config::SummonTicket(row);
    const auto price = config::PriceOfSummons(curCallType_, row, draws, CountOf(ticket));
    // What the tickets don't cover is missing: if 7 of the 10 are paid with tickets, 3 are
    // missing.
    return {ticket, draws - price.tickets, price.diamonds};
}

void CallPanel::ShowPrice() {
    const Price price = PriceNow();
    const int owned = player().PlayerBaseData.Crystal;
    const bool limited = curCallType_ == CallType::Limit;
    // In the limited pool only diamonds count, in the others only tickets. With 7 tickets the
    // senior cost is red even if he has the diamonds to make up the rest; the text in "lack" tells
    // him of that way.
    const bool enough = limited ? owned >= price.diamonds : price.missing == 0;
    const auto icon = GetItemSprite(limited ? EModel::Currency::Diamonds : price.ticket);
    const std::string cost =
        fmt::format("<color={}>x{}</color>", enough ? "#424651" : "#FF0000", limited ? price.diamonds : draws);
    Get<Image>("btnTen.icon").SetSprite(icon);
    Get<Label>("btnTen.cost").SetText(cost);
    Result().ShowCost(icon, cost);

    // Stays empty when he has enough, which clears what stood there before. With 1500 diamonds for
    // a price of 2000 it says that 500 are missing.
    std::string lack;
    if (!enough && limited) {
        lack = fmt::format("还缺{}钻石", price.diamonds - owned);
    } else if (!enough) {
        lack = fmt::format("还缺{}张券", price.missing);
        if (curCallType_ == CallType::Senior) lack += fmt::format("\n可用{}钻石补齐", price.diamonds);
    }
    Get<Label>("lack").SetText(lack);
}

void CallPanel::Summon() {
    const Price price = PriceNow();
    // The price is copied now, but the diamonds are counted when this runs. After the question
    // that is the moment he agrees, and he may own less by then.
    const auto payDiamonds = [this, needed = price.diamonds] {
        if (player().PlayerBaseData.Crystal < needed)
            Tell("钻石不足");
        else
            Request();
    };
    if (curCallType_ == CallType::Limit) {
        payDiamonds();
    } else if (price.missing == 0) {
        Request();
    } else if (curCallType_ == CallType::Normal) {
        // The normal pool offers no diamonds in place of tickets.
        Tell("道具不足");
    } else {
        // Left for the senior pool when tickets are missing. Nothing is sent unless he says yes.
        Notify(UINotifEnum::OPEN_COMMON_PANEL,
               NoticeAction{
                   .centent = fmt::format("道具不足,是否花费{}钻石补齐{}张抽奖券?", price.diamonds, price.missing),
                   .yes = payDiamonds});
    }
}

void CallPanel::Request() {
    // A second tap while the first call is under way is dropped. It must be so before summoned_
    // changes, or the cards to come would be counted to another pool.
    if (Asking()) return;
    summoned_ = curCallType_;
    // The call reads summoned_, not curCallType_, so he may change the toggle meanwhile.
    AskOnce([this] { return EModel::CallHeroHelper::CallHero(static_cast<int>(summoned_), draws, 0); });
}
