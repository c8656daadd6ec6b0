// A server with an empty store, whose date stands still, for tests of handlers:
//
//     TEST_F(ServerTest, ArenaAttemptsCostDiamonds) {
//         Load({{"configuration", R"([{"ID":1126,"Ids1":"50"}])"}});
//         EditAccount([](PlayerBaseInfo& account) { account.Crystal = 60; });
//         EXPECT_EQ(Ask(C2G_BuyArenaCount()).ArenaCount, 1);
//         EXPECT_EQ(Account().Crystal, 10);
//     }
#pragma once

#include <gtest/gtest.h>

#include <map>
#include <string_view>
#include <utility>

#include "config/server/GameCofigComponent.h"
#include "engine/base/Log.h"
#include "engine/time/Clock.h"
#include "server/AllHandlers.h"
#include "server/items/Bag.h"
#include "server/session/SessionComponent.h"

namespace EModel {

class ServerTest : public testing::Test {
protected:
    explicit ServerTest(Handlers handlers = AllHandlers()) : session(store, std::move(handlers)) {
        engine::log::ShowOnConsole(false);
        engine::SetWallClock([] { return int64_t{1750000000000}; });
    }
    ~ServerTest() override {
        engine::SetWallClock(nullptr);
        engine::log::ShowOnConsole(true);
    }

    // These tables; all others are empty.
    void Load(const std::map<std::string_view, std::string_view>& texts) {
        tables.LoadAllConfig([&](std::string_view name) {
            const auto text = texts.find(name);
            return text == texts.end() ? std::string_view("[]") : text->second;
        });
    }

    // Sends the request and answers it on the next frame.
    template <class Request>
    typename Request::Response Ask(Request request) {
        const auto answer = session.Call(std::move(request));
        session.Update();
        return answer.GetResult();
    }

    // The player's records as the next request would find them.
    PlayerRecords Records() { return PlayerRecords(store, news); }
    PlayerBaseInfo Account() { return Records().Get<PlayerBaseInfo>(); }
    int32_t Owned(int32_t item) {
        auto player = Records();
        return CountOf(player, item);
    }

    // Changes them as a request would.
    void Edit(auto change) {
        auto player = Records();
        change(player);
        player.Save();
    }
    void EditAccount(auto change) {
        Edit([&](PlayerRecords& player) { change(player.Change<PlayerBaseInfo>()); });
    }

    engine::Preferences store{":memory:"};
    GameCofigComponent tables;
    SessionComponent session;
    PlayerNews news;  // what Records() and Edit() tell the client; requests tell the session's
};

}  // namespace EModel
