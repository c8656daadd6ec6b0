#include "server/state/PlayerRecords.h"

#include <algorithm>
#include <type_traits>
#include <vector>

#include "engine/base/Log.h"
#include "framework/IdGenerater.h"

namespace EModel {
namespace {

// Every record is stored twice, so that one damaged text costs the player nothing.
std::string CopyOf(const std::string& key) {
    return key + ".copy";
}

template <class Record>
std::optional<Record> Parse(const std::string& key, const std::string& text) {
    if (text.empty()) return std::nullopt;
    try {
        return FromJson<Record>(text);
    } catch (const DamagedText& damage) {
        engine::log::Error("{} is damaged: {}", key, damage.what());
        return std::nullopt;
    }
}

void Tell(PlayerNews& news, const PlayerBaseInfo& account) {
    news.baseData = ToMessage(account);
}
void Tell(PlayerNews& news, const PlayerHeroInfo& heroes) {
    news.heroes = heroes.HeroList;
}
void Tell(PlayerNews& news, const PlayerItemInfo& bag) {
    news.items = ToMessage(bag);
}
void Tell(PlayerNews& news, const PlayerMailInfo& mails) {
    news.mails = mails.MailList;
}
void Tell(PlayerNews& news, const PlayerOneEventInfo& events) {
    news.oneEvents = events.OneList;
}
void Tell(PlayerNews& news, const PlayerShopInfo& shop) {
    news.shop = shop.ShopList;
}
void Tell(PlayerNews& news, const PlayerSoldierTechInfo& techs) {
    news.soldierTechs = techs.PlayerSoldierTechList;
}
void Tell(PlayerNews& news, const PlayerTechInfo& techs) {
    news.techs = techs.TechList;
}
void Tell(PlayerNews& news, const PlayerFormationInfo& lineUps) {
    news.formations = lineUps.FormationList;
}
// The others are the server's own.
void Tell(PlayerNews&, const auto&) {}

}  // namespace

template <class Record>
PlayerRecords::Slot<Record>& PlayerRecords::Load() {
    auto& slot = std::get<Slot<Record>>(slots);
    if (slot.record) return slot;

    const std::string key = Record::Key;
    const std::string text = store.GetText(key);
    slot.record = Parse<Record>(key, text);
    if (!slot.record) {
        std::string copy = store.GetText(CopyOf(key));
        slot.record = Parse<Record>(CopyOf(key), copy);
        if (!slot.record) {
            copy = store.GetOlderText(key);
            slot.record = Parse<Record>(key + " in the copy of all", copy);
        }
        if (!text.empty() || !copy.empty()) SetAside(key, text.empty() ? copy : text, slot.record ? copy : "");
    }
    slot.saved = slot.record.has_value();
    if (!slot.saved) slot.record.emplace().Id = IdGenerater::GenerateInstanceId();

    if constexpr (std::is_same_v<Record, PlayerItemInfo>) {
        for (const ItemEntity& item : slot.record->Items) IdGenerater::StartAfter(item.Id);
    }
    return slot;
}

// Whatever becomes of the request: the damaged text is kept for whoever may repair it, the copy takes its place.
void PlayerRecords::SetAside(const std::string& key, const std::string& damaged, const std::string& copy) {
    engine::Preferences::Transaction transaction(store);
    store.SetText(key + ".damaged", damaged);
    if (copy.empty()) {
        store.Delete(key);
        store.Delete(CopyOf(key));
        news.notices.push_back("部分存档已损坏且无法恢复，相关进度重新开始。损坏的内容已另行保存。");
    } else {
        store.SetText(key, copy);
        news.notices.push_back("部分存档已损坏，已用备份恢复。");
    }
    transaction.Commit();
}

void PlayerRecords::Save() {
    // Stacks that are used up leave the bag here.
    if (auto& bag = std::get<Slot<PlayerItemInfo>>(slots); bag.changed)
        std::erase_if(bag.record->Items, [](const ItemEntity& item) { return item.ItemNum <= 0; });

    std::optional<engine::Preferences::Transaction> transaction;
    const auto save = [&](auto& slot) {
        if (!slot.changed) return;
        if (!transaction) transaction.emplace(store);
        const std::string key = slot.record->Key;
        const std::string text = ToJson(*slot.record);
        store.SetText(key, text);
        store.SetText(CopyOf(key), text);
    };
    std::apply([&](auto&... slot) { (save(slot), ...); }, slots);
    if (transaction) transaction->Commit();

    const auto tell = [&](const auto& slot) {
        if (slot.changed) Tell(news, *slot.record);
    };
    std::apply([&](const auto&... slot) { (tell(slot), ...); }, slots);
}

template PlayerRecords::Slot<PlayerBaseInfo>& PlayerRecords::Load();
template PlayerRecords::Slot<PlayerHeroInfo>& PlayerRecords::Load();
template PlayerRecords::Slot<PlayerHeroPreInfo>& PlayerRecords::Load();
template PlayerRecords::Slot<PlayerItemInfo>& PlayerRecords::Load();
template PlayerRecords::Slot<PlayerMailInfo>& PlayerRecords::Load();
template PlayerRecords::Slot<PlayerOneEventInfo>& PlayerRecords::Load();
template PlayerRecords::Slot<PlayerPVPInfo>& PlayerRecords::Load();
template PlayerRecords::Slot<PlayerShopInfo>& PlayerRecords::Load();
template PlayerRecords::Slot<PlayerSoldierTechInfo>& PlayerRecords::Load();
template PlayerRecords::Slot<PlayerTechInfo>& PlayerRecords::Load();
template PlayerRecords::Slot<PlayerFormationInfo>& PlayerRecords::Load();
template PlayerRecords::Slot<PlayerAwardInfo>& PlayerRecords::Load();
template PlayerRecords::Slot<ExchangeCode>& PlayerRecords::Load();

}  // namespace EModel
