// The player's records as one request sees them: each is loaded when first asked for, and all that were changed are
// saved together when the request has succeeded. When it fails, nothing has changed.
#pragma once

#include <optional>
#include <string>
#include <tuple>

#include "engine/store/Preferences.h"
#include "server/state/PlayerNews.h"
#include "server/state/Records.h"

namespace EModel {

// The player hears what damage has cost him, if there was any.
void TellDamage(const engine::Preferences& store, PlayerNews& news);

class PlayerRecords {
public:
    PlayerRecords(engine::Preferences& store, PlayerNews& news) : store(store), news(news) {}

    // False until the record was saved once. Without a PlayerBaseInfo there is no player yet.
    template <class Record>
    bool Has() {
        return Load<Record>().saved;
    }

    // A record that was never saved is a new one with its defaults.
    template <class Record>
    const Record& Get() {
        return *Load<Record>().record;
    }

    // The same record, to be changed and saved with the answer.
    template <class Record>
    Record& Change() {
        auto& slot = Load<Record>();
        slot.changed = true;
        return *slot.record;
    }

    // Also those that are seldom needed, so that what is damaged is mended before the store is copied.
    void LoadAll();

    bool HasChanges() const {
        return std::apply([](const auto&... slot) { return (slot.changed || ...); }, slots);
    }

    // Keeps all changes and tells the client of them, or throws and does neither.
    void Save();

private:
    template <class Record>
    struct Slot {
        std::optional<Record> record;
        bool saved = false;
        bool changed = false;
    };

    template <class Record>
    Slot<Record>& Load();

    engine::Preferences& store;
    PlayerNews& news;
    std::tuple<Slot<PlayerBaseInfo>, Slot<PlayerHeroInfo>, Slot<PlayerHeroPreInfo>, Slot<PlayerItemInfo>,
               Slot<PlayerMailInfo>, Slot<PlayerOneEventInfo>, Slot<PlayerPVPInfo>, Slot<PlayerShopInfo>,
               Slot<PlayerSoldierTechInfo>, Slot<PlayerTechInfo>, Slot<PlayerFormationInfo>, Slot<PlayerAwardInfo>,
               Slot<PlayerClockInfo>, Slot<ExchangeCode>>
        slots;
};

}  // namespace EModel
