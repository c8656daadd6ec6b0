/*
 * Loads records from texts that are stored more than once and saves the changed ones together.
 * Load takes the text that RecordTexts finds agreed, tries the Fallbacks when it cannot be read,
 * and writes the stored texts anew when they differ from the chosen one. Change marks a slot, Save
 * writes the marked slots in one transaction, and Tell then puts them into the news for the
 * client.
 */
#include "server/state/PlayerRecords.h"

#include <algorithm>
#include <type_traits>
#include <vector>

#include "engine/base/Log.h"
#include "framework/IdGenerater.h"
#include "server/state/RecordTexts.h"

namespace EModel {

using Damage = engine::Preferences::Damage;
namespace {

// An empty text passes quietly, a damaged one is logged. Both answer nullopt, so the caller can go
// on to the next text.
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

// A damaged name is passed over by the reader, with all that it stands for. Written again, such a text is another.
template <class Record>
bool ReadsWithoutRest(const std::string& text) {
    const auto record = Parse<Record>(Record::Key, text);
    // The comparison is exact, so another layout of the same data fails too. That costs a text its
    // place in the order, not its chance.
    return record && ToJson(*record) == text;
}

// When no two agree: the texts that may serve, the likeliest first.
template <class Record>
std::vector<std::string> Fallbacks(const RecordTexts& texts, const RecordTexts& older) {
    std::vector<std::string> order{texts.first, texts.second};
    std::ranges::stable_partition(order, ReadsWithoutRest<Record>);
    // A checksum speaks against both texts. Without one they are newer than the copy, and most likely one is sound.
    const std::string copy = older.Agreed();
    const bool copyFirst = !texts.checksum.empty() || copy == texts.first || copy == texts.second;
    // Without a checksum, and with a copy unlike both, the order is first, second, copy; otherwise
    // the copy leads. Empty texts may stand in the list, as Parse turns them down.
    order.insert(copyFirst ? order.begin() : order.end(), copy);
    order.insert(order.end(), {older.first, older.second});
    return order;
}

// What it means that the chosen text takes the place of these.
Damage DamageOf(const RecordTexts& texts, const std::string& chosen) {
    if (chosen.empty()) return Damage::Lost;
    const bool nothingElse = texts.first.empty() || texts.second.empty();
    const bool newest = chosen == texts.first || chosen == texts.second;
    // When first A and second B agree on nothing, choosing either is Older, since the other may
    // have been the newer. With second empty, A is None; with first empty, B is Mended.
    if (chosen != texts.Agreed() && !(nothingElse && newest)) return Damage::Older;
    return chosen == texts.first ? Damage::None : Damage::Mended;
}

// A record without an overload of its own falls to the generic one at the end, since a plain
// function is preferred to a template. A new record that the client keeps needs one here, or its
// changes go untold.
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

// The notices stand in the order of Damage, whose value is the index, so a new kind needs its text
// at the same place.
void TellDamage(const engine::Preferences& store, PlayerNews& news) {
    static const std::string notices[] = {
        "",
        "存档曾损坏，已修复，没有丢失进度。",
        "存档曾损坏，已尽量恢复，最近的部分进度可能丢失。",
        "部分存档已损坏且无法恢复，相关进度重新开始。损坏的内容已另行保存。",
    };
    // A worse one takes the place of what was still to be told.
    std::erase_if(news.notices, [](const std::string& notice) { return std::ranges::count(notices, notice) != 0; });
    if (const Damage damage = store.FoundDamage(); damage != Damage::None)
        news.notices.push_back(notices[static_cast<size_t>(damage)]);
}

// A record is parsed once for each PlayerRecords and its slot does not move, so references from
// Get and Change hold as long as the object does.
template <class Record>
PlayerRecords::Slot<Record>& PlayerRecords::Load() {
    auto& slot = std::get<Slot<Record>>(slots);
    if (slot.record) return slot;

    const std::string key = Record::Key;
    const auto texts = RecordTexts::Read(store, key);
    std::string chosen;
    // A failed try leaves the slot empty and chosen untouched, so when no text can be read both
    // are empty.
    const auto choose = [&](const std::string& text) {
        slot.record = Parse<Record>(key, text);
        if (slot.record) chosen = text;
        return slot.record.has_value();
    };
    if (!choose(texts.Agreed())) {
        for (const std::string& text : Fallbacks<Record>(texts, RecordTexts::ReadOlder(store, key))) {
            if (choose(text)) break;
        }
    }
    // Whatever becomes of the request, all three agree again: the next damage may hit another one.
    if (const auto sound = RecordTexts::Of(chosen); sound != texts) {
        const Damage damage = DamageOf(texts, chosen);
        engine::Preferences::Transaction transaction(store);
        // Has to come before Write puts the chosen text in place of the old ones.
        texts.SetAside(store, key, chosen);
        sound.Write(store, key);
        store.NoteDamage(damage);
        transaction.Commit();
        if (damage != Damage::None) {
            engine::log::Error("{} was damaged", key);
            TellDamage(store, news);
        }
    }
    slot.saved = slot.record.has_value();
    // A new record gets its Id but is not marked as changed, so asking for it does not save it.
    if (!slot.saved) slot.record.emplace().Id = IdGenerater::GenerateInstanceId();

    if constexpr (std::is_same_v<Record, PlayerItemInfo>) {
        // Keeps a new stack from getting the Id of one already in the bag.
        for (const ItemEntity& item : slot.record->Items) IdGenerater::StartAfter(item.Id);
    }
    return slot;
}

void PlayerRecords::LoadAll() {
    std::apply([this]<class... Records>(Slot<Records>&...) { (Load<Records>(), ...); }, slots);
}

void PlayerRecords::Save() {
    // Stacks that are used up leave the bag here.
    if (auto& bag = std::get<Slot<PlayerItemInfo>>(slots); bag.changed)
        std::erase_if(bag.record->Items, [](const ItemEntity& item) { return item.ItemNum <= 0; });

    // Opened with the first changed slot, so a request that changed nothing opens none.
    std::optional<engine::Preferences::Transaction> transaction;
    const auto save = [&](auto& slot) {
        if (!slot.changed) return;
        if (!transaction) transaction.emplace(store);
        RecordTexts::Of(ToJson(*slot.record)).Write(store, slot.record->Key);
    };
    std::apply([&](auto&... slot) { (save(slot), ...); }, slots);
    if (transaction) transaction->Commit();

    // Comes after Commit, so if that throws, the client hears nothing of changes that were not
    // kept.
    const auto tell = [&](const auto& slot) {
        if (slot.changed) Tell(news, *slot.record);
    };
    std::apply([&](const auto&... slot) { (tell(slot), ...); }, slots);
}

// Load is defined here but called from templates in the header, so each type in slots needs its
// line, or code elsewhere that asks for it does not link.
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
template PlayerRecords::Slot<PlayerClockInfo>& PlayerRecords::Load();
template PlayerRecords::Slot<ExchangeCode>& PlayerRecords::Load();

}  // namespace EModel
