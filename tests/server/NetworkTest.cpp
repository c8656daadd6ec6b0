// The same server, reached over each kind of line: what it answers, and what happens when a line is bad.
#include <gmock/gmock.h>

#include <boost/asio/buffer.hpp>
#include <boost/asio/io_context.hpp>
#include <boost/asio/ip/udp.hpp>
#include <chrono>
#include <deque>
#include <filesystem>
#include <random>
#include <regex>

#include "config/store/BuiltInTables.h"
#include "engine/base/Bytes.h"
#include "engine/time/Clock.h"
#include "framework/Cancellation.h"
#include "framework/Events.h"
#include "framework/net/KService.h"
#include "framework/net/NetworkComponent.h"
#include "framework/net/SessionCallbackComponent.h"
#include "framework/net/TService.h"
#include "framework/net/WService.h"
#include "server/messages/AllMessages.h"
#include "server/session/HeartBeatComponent.h"
#include "server/session/NetOuterComponent.h"
#include "server/session/OuterMessageDispatcher.h"
#include "server/session/ProtobufPacker.h"
#include "tests/HeardLog.h"
#include "tests/server/ServerTest.h"

using namespace EModel;
using testing::AllOf;
using testing::Contains;
using testing::Each;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;
using testing::SizeIs;

namespace {

using enum NetworkProtocol;
using Journal = std::vector<std::string>;

// Until moves this clock by hand, so timeouts of many seconds pass in a moment and don't depend on
// how fast the machine is.
double seconds = 0;

class NetworkTest : public ServerTest {
protected:
    // The clock is set before a test makes any network, so that lines measure their times from 100
    // on and don't jump from another clock.
    NetworkTest() {
        seconds = 100;
        engine::SetMonotonicClock([] { return seconds; });
        tables.LoadAllConfig(config::BuiltInTableText);
    }
    // Takes the hand-moved clock away again, so later tests in the process don't run with one that
    // stands still.
    ~NetworkTest() override { engine::SetMonotonicClock(nullptr); }

    std::unique_ptr<NetworkComponent> Listen(NetworkProtocol protocol) {
        // Port 0 lets the system choose a free one; clients learn it from Address().
        auto network = std::make_unique<NetworkComponent>(protocol, "127.0.0.1:0");
        network->MessagePacker = std::make_shared<ProtobufPacker>();
        // With the session of the fixture behind it, requests that arrive are answered by its
        // handlers. The client's dispatcher gets none.
        network->MessageDispatcher = std::make_shared<OuterMessageDispatcher>(&session);
        return network;
    }
    static std::unique_ptr<NetworkComponent> Client(NetworkProtocol protocol) {
        auto network = std::make_unique<NetworkComponent>(protocol);
        network->MessagePacker = std::make_shared<ProtobufPacker>();
        network->MessageDispatcher = std::make_shared<OuterMessageDispatcher>();
        return network;
    }

    // Lets all of them work until then; false when it takes too long.
    bool Until(std::initializer_list<Component*> atWork, auto&& done) {
        // Measured with the real clock, unlike the seconds that the lines see, so a test that
        // hangs ends after a minute.
        const auto start = std::chrono::steady_clock::now();
        while (!done()) {
            if (std::chrono::steady_clock::now() - start > std::chrono::seconds(60)) return false;
            seconds += 0.005;
            // What isn't in the list gets no Update and does nothing. Tests leave the server out
            // to make it look hung.
            for (auto* component : atWork) component->Update();
            session.Update();
        }
        return true;
    }

    // Defined further down, since it needs Play and Ended.
    void ExpectSameAnswers(std::shared_ptr<Session> line, std::initializer_list<Component*> atWork);
};

// Tests of this class run once for each of the three protocols.
class EveryLine : public NetworkTest, public testing::WithParamInterface<NetworkProtocol> {};

std::string NameOf(const auto& info) {
    // The protocol's numeric value is the index, so the order here must follow the enum.
    return std::array{"KCP", "TCP", "WebSocket"}[static_cast<size_t>(info.param)];
}
INSTANTIATE_TEST_SUITE_P(Network, EveryLine, testing::Values(KCP, TCP, WebSocket),
                         NameOf<testing::TestParamInfo<NetworkProtocol>>);

// How an answer reads, without what differs each time: numbers of requests and new items. Lines don't tell whether a
// text or list was never filled or is empty.
template <class Response>
std::string Text(Response answer) {
    // The line counts its requests and the direct server has its own count, so these numbers say
    // nothing about the answer.
    answer.RpcId = 0;
    // Just numbers of 15 digits or more are taken for ids; smaller ones, such as amounts, are
    // still compared exactly.
    static const std::regex ids(R"(NumberLong\("\d{15,}"\))"), empty(R"(\[\]|"")");
    return engine::TypeName<Response>() +
           std::regex_replace(std::regex_replace(ToJson(answer), ids, "an id"), empty, "null");
}

// A new player comes in and buys until he can't.
EVoid Play(auto call, Journal& journal) {
    // A login without a player is refused, and the refusal is compared like any other answer.
    journal.push_back(Text(co_await call(C2G_LoginGateGame{.Token = "阿木", .Version = "1"})));
    journal.push_back(Text(co_await call(C2G_CreateRole{.PlayerBase = PlayerBaseDataServer{.NickName = "阿木"}})));
    journal.push_back(Text(co_await call(C2G_LoginGateGame())));
    const auto shop = co_await call(C2G_GetShopItemList());
    journal.push_back(Text(shop));
    for (const auto& entry : shop.PlayerShopList) {
        // Buying each entry twice also brings out the refusals when a limit or the money is
        // reached.
        for (int i = 0; i < 2; ++i) journal.push_back(Text(co_await call(C2G_ShopBuyItem{.ShopId = entry.ShopId})));
    }
    journal.push_back(Text(co_await call(C2G_GetItemList())));
    journal.push_back(Text(co_await call(C2G_GetBossData())));
    // Marks that the play got through. If a call throws, the mark is missing and whoever waits for
    // it notices.
    journal.push_back("end");
}

bool Ended(const Journal& journal) {
    return !journal.empty() && journal.back() == "end";
}

// What a new player is answered over the line, and by a server in the same program.
void NetworkTest::ExpectSameAnswers(std::shared_ptr<Session> line, std::initializer_list<Component*> atWork) {
    // Both journals must outlive the plays, which hold references to them while they wait for
    // answers.
    Journal direct, remote;
    // A store of its own in memory, so this player doesn't turn up in the server behind the line
    // and both begin with nobody.
    engine::Preferences other(":memory:");
    SessionComponent server(other, AllHandlers());
    // Both plays start from the same seed and run one after the other, as they draw from one
    // generator. Side by side, each would take numbers from the other.
    engine::Random::Seed(5);
    Play([&](auto request) { return server.Call(std::move(request)); }, direct);
    for (int i = 0; i < 1000 && !Ended(direct); ++i) server.Update();
    ASSERT_TRUE(Ended(direct));
    // Two journals that are equal but nearly empty would prove little. Seven entries come besides
    // the purchases, so more than 20 needs at least seven things in the shop.
    EXPECT_GT(direct.size(), 20u);

    // Waits until the line stands before seeding, so nothing that connecting may draw can shift
    // the numbers of the play.
    const auto stands = line->Call(C2G_HeartBeat());
    ASSERT_TRUE(Until(atWork, [&] { return stands.IsCompleted(); }));
    engine::Random::Seed(5);
    // The lambda holds the line by value and the coroutine holds the lambda, so the line lives as
    // long as the play.
    Play([line](auto request) { return line->Call(std::move(request)); }, remote);
    ASSERT_TRUE(Until(atWork, [&] { return Ended(remote); }));
    EXPECT_EQ(remote, direct);
}

// What became of a call: "" when it was answered.
EVoid Note(ETask<G2C_HeartBeat> call, Journal& journal) {
    // Puts a thrown failure and a failure reported inside the answer into the same form, so tests
    // can compare both as text.
    try {
        const auto answer = co_await call;
        journal.push_back(answer.Message);
    } catch (const std::exception& error) {
        journal.push_back(error.what());
    }
}

// Stands between both sides of a line over UDP, and loses, doubles and mixes up what passes.
class BadNetwork : public Component {
public:
    explicit BadNetwork(uint16_t server) : server(boost::asio::ip::address_v4::loopback(), server) {
        // Without this, receiving would wait for a packet; so it reports an error once nothing is
        // left, and Pass goes on to sending.
        for (auto* side : {&front, &back}) side->non_blocking(true);
    }

    // Clients connect here instead of to the server.
    std::string Address() const { return "127.0.0.1:" + std::to_string(front.local_endpoint().port()); }

    void Update() override {
        // The way up comes first, because it tells where the client is. The server can't have
        // answered before something went up, so the way down has a receiver by the time it needs
        // one.
        Pass(front, back, client, server);
        EndPoint ignored;
        Pass(back, front, ignored, client);
    }

    // Counted over both directions, so the test can tell that the network really was bad.
    int lost = 0, doubled = 0, late = 0;

private:
    using EndPoint = boost::asio::ip::udp::endpoint;
    using Socket = boost::asio::ip::udp::socket;

    void Pass(Socket& from, Socket& to, EndPoint& sender, const EndPoint& receiver) {
        boost::system::error_code error;
        char buffer[2048];
        while (true) {
            const size_t size = from.receive_from(boost::asio::buffer(buffer), sender, 0, error);
            if (error) break;
            // Of 100 values, 0 to 19 lose the packet, 20 to 39 delay it and 91 to 99 double it.
            // The counters in the conditions are raised before they are tested and so never make
            // them false.
            const int luck = static_cast<int>(dice() % 100);
            if (luck < 20 && ++lost) continue;
            auto& queue = &from == &front ? up : down;
            // Sending takes from the back, so a packet put at the front waits until the others
            // have gone. For the same reason those put at the back leave in reverse order.
            if (luck < 40 && ++late)
                queue.emplace_front(buffer, size);
            else
                queue.emplace_back(buffer, size);
            if (luck > 90 && ++doubled) queue.emplace_back(buffer, size);
        }
        // Half of what waits is sent, rounded up: of 5 packets 3 go and 2 stay, and a single one
        // goes at once, so nothing remains forever.
        auto& queue = &from == &front ? up : down;
        // Some wait for the next update.
        for (size_t count = (queue.size() + 1) / 2; count > 0; --count) {
            // An error is let pass, since to both sides it is one more lost packet.
            to.send_to(boost::asio::buffer(queue.back()), receiver, 0, error);
            queue.pop_back();
        }
    }

    // Stands before the sockets, which are made from it and must be gone before it ends.
    boost::asio::io_context io;
    EndPoint client;
    const EndPoint server;
    Socket front{io, EndPoint(boost::asio::ip::address_v4::loopback(), 0)};
    Socket back{io, EndPoint(boost::asio::ip::address_v4::loopback(), 0)};
    std::deque<std::string> up, down;
    // The fixed seed gives the same run of luck each time.
    std::mt19937 dice{7};
};

}  // namespace

// Compares the whole play over the line with the one inside the program, once per protocol.
TEST_P(EveryLine, AnswersAsTheServerInTheSameProgram) {
    const auto server = Listen(GetParam());
    const auto client = Client(GetParam());
    ExpectSameAnswers(client->Create(server->Address()), {client.get(), server.get()});
}

// Sends calls in one go before any network is updated. 500 must pass on all lines, 1000 on all but
// KCP, and 5000 end the line everywhere.
TEST_P(EveryLine, CarriesAsManyCallsAtOnceAsItTakes) {
    const auto server = Listen(GetParam());
    const auto client = Client(GetParam());
    const auto line = client->Create(server->Address());
    const auto ask = [&](int count) {
        Journal journal;
        for (int i = 0; i < count; ++i) Note(line->Call(C2G_HeartBeat()), journal);
        // Waits for all calls, since they write into a journal that lives just as long as this
        // function.
        EXPECT_TRUE(Until({client.get(), server.get()}, [&] { return std::ssize(journal) == count; }));
        return journal;
    };
    EXPECT_THAT(ask(500), Each(""));
    const auto thousand = ask(1000);
    if (GetParam() == KCP) {
        // The line ends in the middle of the loop. The 514 calls already under way fail with the
        // line's error, the other 486 are made on a session that is gone; together they are the
        // thousand.
        EXPECT_THAT(thousand, AllOf(Contains("Rpc Error: C2G_HeartBeat 102011").Times(514),
                                    Contains("session已经被Dispose了").Times(486)));
        EXPECT_EQ(line->Error, ErrorCode::ERR_KcpWaitSendSizeTooLarge);
    } else {
        EXPECT_THAT(thousand, Each(""));
    }
    EXPECT_THAT(ask(5000), Contains(Not(""))) << "without end";
    EXPECT_TRUE(line->IsDisposed());
}

// Sends raw packets past the message layer. Each must end the channel it came over without an
// answer, while an ordinary client on the same server notices nothing.
TEST_P(EveryLine, EndsWithWhoeverSendsWhatIsNoMessage) {
    const auto server = Listen(GetParam());
    const auto client = Client(GetParam());
    std::unique_ptr<AService> service;
    // What the sender sees when the server ends his channel; each protocol has its own code, and
    // this one is TCP's.
    int32_t gone = ErrorCode::ERR_PeerDisconnect;
    if (GetParam() == TCP) service = std::make_unique<TService>(4);
    if (GetParam() == KCP) service = std::make_unique<KService>(), gone = ErrorCode::ERR_KcpRemoteDisconnect;
    if (GetParam() == WebSocket) service = std::make_unique<WService>(), gone = ErrorCode::ERR_WebsocketPeerReset;
    const auto line = client->Create(server->Address());
    for (const char* packet : {"FFFF", "6400", "6001", "88", "88000A", "88000AFFFFFFFF0F", "6600080108"}) {
        int32_t error = 0;
        // A new channel for each packet, because the server ends the one before.
        const auto channel = service->ConnectChannel(server->Address());
        channel->readCallback = [](std::string_view) { FAIL() << "an answer"; };
        channel->errorCallback = [&](int32_t code) { error = code; };
        channel->Start();
        const HeardLog log;
        channel->Send(engine::HexToBytes(packet));
        EXPECT_TRUE(Until({client.get(), server.get(), service.get()}, [&] { return error != 0; })) << packet;
        EXPECT_EQ(error, gone);
        // The server's log names the address of whoever sent it.
        EXPECT_THAT(log.messages, Contains(HasSubstr(", ip: 127.0.0.1:")));
    }
    Journal journal;
    // This line was opened before the bad packets and must still be answered.
    Note(line->Call(C2G_HeartBeat()), journal);
    EXPECT_TRUE(Until({client.get(), server.get()}, [&] { return !journal.empty(); }));
    EXPECT_THAT(journal, ElementsAre("")) << "others go on";
}

// Two calls succeed first, so it is a standing line that ends and not a failed attempt to connect.
TEST_P(EveryLine, FailsItsCallsWhenItEnds) {
    auto server = Listen(GetParam());
    const auto client = Client(GetParam());
    const auto line = client->Create(server->Address());
    bool told = false;
    line->AddComponent<SessionCallbackComponent>().DisposeCallback = [&] { told = true; };
    Journal journal;
    for (int i = 0; i < 2; ++i) Note(line->Call(C2G_HeartBeat()), journal);
    ASSERT_TRUE(Until({client.get(), server.get()}, [&] { return journal.size() == 2; }));

    // Both ways of calling are waiting when the server goes: Call throws its failure,
    // CallWithoutException hands it over as the message of an answer.
    Note(line->Call(C2G_HeartBeat()), journal);
    Note(line->CallWithoutException(C2G_HeartBeat()), journal);
    // The server goes before it has had another Update, so it can't have answered these two.
    server.reset();
    ASSERT_TRUE(Until({client.get()}, [&] { return journal.size() == 4; }));
    const int32_t error = GetParam() == KCP   ? ErrorCode::ERR_KcpRemoteDisconnect
                          : GetParam() == TCP ? ErrorCode::ERR_PeerDisconnect
                                              : ErrorCode::ERR_WebsocketPeerReset;
    EXPECT_THAT(journal, ElementsAre("", "", fmt::format("Rpc Error: C2G_HeartBeat {}", error),
                                     fmt::format("session close, errorcode: {} ", error)));
    EXPECT_TRUE(told);
    EXPECT_EQ(client->Count(), 0u);
    // On a line that has ended a call fails at once, so the journal is read without waiting.
    Note(line->Call(C2G_HeartBeat()), journal);
    EXPECT_EQ(journal.back(), "session已经被Dispose了");
}

TEST_P(EveryLine, RefusesWhatComesAfterItsNetworkEnded) {
    const auto server = Listen(GetParam());
    auto client = Client(GetParam());
    const auto line = client->Create(server->Address());
    // Ends its lines too, although the test still holds this one.
    client.reset();
    // Send has no answer that could carry the failure and so throws directly, whereas Call reports
    // it through what it returns.
    EXPECT_THROW(line->Send(C2G_HeartBeat()), std::logic_error);
    Journal journal;
    Note(line->Call(C2G_HeartBeat()), journal);
    EXPECT_THAT(journal, ElementsAre("session已经被Dispose了"));
}

TEST_P(EveryLine, NoticesThatNobodyIsThere) {
    const auto client = Client(GetParam());
    Journal journal;
    {
        const auto server = Listen(GetParam());
        const auto address = server->Address();
        const auto line = client->Create(address);
        // Sends heartbeats of its own, whose missing answers are what gives a silent partner away.
        line->AddComponent<HeartBeatComponent>();
        Note(line->Call(C2G_HeartBeat()), journal);
        ASSERT_TRUE(Until({client.get(), server.get()}, [&] { return journal.size() == 1; }));
        // The other program hangs; its machine still takes what comes.
        Note(line->Call(C2G_HeartBeat()), journal);
        const double start = seconds;
        // The server still exists but is no longer updated. Until that is noticed, less than 21
        // seconds of the test's clock may pass.
        ASSERT_TRUE(Until({client.get()}, [&] { return journal.size() == 2; }));
        EXPECT_LT(seconds - start, 21);
        EXPECT_EQ(line->Error, GetParam() == KCP ? ErrorCode::ERR_KcpChannelTimeout : ErrorCode::ERR_PeerDisconnect);
        journal.clear();
    }
    // Nobody is expected to listen on this port. The call made before the attempt has failed must
    // get the error of the attempt.
    const auto nowhere = client->Create("127.0.0.1:9");
    Note(nowhere->Call(C2G_HeartBeat()), journal);
    ASSERT_TRUE(Until({client.get()}, [&] { return !journal.empty(); }));
    const int32_t error = GetParam() == KCP   ? ErrorCode::ERR_KcpCantConnect
                          : GetParam() == TCP ? ErrorCode::ERR_SocketError
                                              : ErrorCode::ERR_WebsocketConnectError;
    EXPECT_THAT(journal, ElementsAre(fmt::format("Rpc Error: C2G_HeartBeat {}", error)));
}

// The server listens on an IPv6 address, while the client is made without any and must reach it
// all the same.
TEST_F(NetworkTest, UdpReachesBothKindsOfAddresses) {
    if (!std::filesystem::exists("/proc/net/if_inet6")) GTEST_SKIP() << "this machine knows only one kind";
    KService server(NetworkHelper::ToIPEndPoint("::1:0"));
    KService client;
    bool arrived = false;
    std::shared_ptr<AChannel> accepted;
    server.acceptCallback = [&](std::shared_ptr<AChannel> channel) {
        // Holds the channel beyond the callback, as the test has no other hold on it.
        accepted = channel;
        channel->readCallback = [&](std::string_view packet) { arrived = packet == "hello"; };
        channel->Start();
    };
    client.ConnectChannel(server.Address())->Send("hello");
    // At most 1000 rounds, which are 5 seconds of the test's clock.
    for (int i = 0; i < 1000 && !arrived; ++i) {
        seconds += 0.005;
        client.Update();
        server.Update();
    }
    EXPECT_TRUE(arrived);
}

// The same play must give the same answers although a fifth of the packets is lost and others come
// late or twice.
TEST_F(NetworkTest, ABadNetworkOnlyTakesLonger) {
    const auto server = Listen(KCP);
    const auto client = Client(KCP);
    BadNetwork between(server->Address().Port);
    ExpectSameAnswers(client->Create(between.Address()), {client.get(), &between, server.get()});
    EXPECT_GT(std::min({between.lost, between.doubled, between.late}), 10);
    // Repeated attempts to connect, caused by loss or doubling, must lead to a single line.
    EXPECT_EQ(server->Count(), 1u) << "however often he knocked";
}

// Both sides are updated for 60 seconds without a message, well beyond the time after which a hung
// partner is given up.
TEST_F(NetworkTest, AnIdleLineStays) {
    const auto server = Listen(KCP);
    const auto client = Client(KCP);
    const auto line = client->Create(server->Address());
    const double start = seconds;
    Until({client.get(), server.get()}, [&] { return seconds > start + 60; });
    EXPECT_EQ(server->Count(), 1u);
    EXPECT_FALSE(line->IsDisposed());
}

TEST_F(NetworkTest, AnswersFindTheirCallersInAnyOrderAndOnce) {
    // Answers in pairs, the second question first, and each twice.
    struct Backwards : IMessageDispatcher {
        std::vector<C2G_ShopBuyItem> asked;
        void Dispatch(Session& session, const MessageInfo& message) override {
            // Nothing is answered before the second question is there; then both are answered in
            // two rounds, which makes four answers for two calls.
            asked.push_back(std::any_cast<C2G_ShopBuyItem>(message.Message));
            for (int i = 0; i < 2 && asked.size() == 2; ++i) {
                for (const auto& one : {asked[1], asked[0]}) {
                    G2C_ShopBuyItem answer{.TotalAdCount = one.ShopId};
                    // The number by which the client finds the call that waits; without it the
                    // order would decide.
                    answer.RpcId = one.RpcId;
                    session.Reply(answer);
                }
            }
        }
    };
    const HeardLog log;
    const auto server = Listen(TCP);
    // Put in before a client connects, so no question reaches the usual handlers.
    server->MessageDispatcher = std::make_shared<Backwards>();
    const auto client = Client(TCP);
    const auto line = client->Create(server->Address());
    const auto first = line->Call(C2G_ShopBuyItem{.ShopId = 1}), second = line->Call(C2G_ShopBuyItem{.ShopId = 2});
    // The two surplus answers are logged. Waiting for both entries makes sure that all four
    // answers have arrived.
    ASSERT_TRUE(Until({client.get(), server.get()}, [&] { return log.messages.size() == 2; }));
    EXPECT_EQ(first.GetResult().TotalAdCount, 1);
    EXPECT_EQ(second.GetResult().TotalAdCount, 2);
    EXPECT_EQ(second.GetResult().RpcId, first.GetResult().RpcId + 1);
    EXPECT_THAT(log.messages, Each(HasSubstr("not found rpc, response message: G2C_ShopBuyItem")));
    EXPECT_FALSE(line->IsDisposed());
}

// Calling off works without an Update, and a token that is already canceled cancels a new call at
// once. The other call on the same line goes on and gets its answer.
TEST_F(NetworkTest, ACallMayBeCalledOff) {
    const auto server = Listen(TCP);
    const auto client = Client(TCP);
    const auto line = client->Create(server->Address());
    ECancellationTokenSource patience;
    const auto call = line->Call(C2G_HeartBeat(), patience.Token());
    const auto other = line->Call(C2G_HeartBeat());
    patience.Cancel();
    EXPECT_EQ(call.Status(), AwaiterStatus::Canceled);
    EXPECT_EQ(line->Call(C2G_HeartBeat(), patience.Token()).Status(), AwaiterStatus::Canceled);
    EXPECT_TRUE(Until({client.get(), server.get()}, [&] { return other.IsCompleted(); }));
    EXPECT_EQ(other.Status(), AwaiterStatus::Succeeded);
}

TEST_F(NetworkTest, TheServerMayTellByItself) {
    struct SendAway : IMessageDispatcher {
        void Dispatch(Session& session, const MessageInfo&) override {
            // Send instead of Reply: the message belongs to no request, so the client has to find
            // a handler by its type.
            session.Send(G2C_PlayerOffline{.MPlayerOfflineType = 2});
        }
    };
    const auto server = Listen(WebSocket);
    server->MessageDispatcher = std::make_shared<SendAway>();

    int32_t reason = 0;
    const auto handlers = std::make_shared<OuterMessageDispatcher>();
    // The message type is taken from the function's second parameter, which is why the lambda is
    // wrapped in a std::function.
    handlers->RegisterHandler(MessageProxy(std::function([&](Session& session, const G2C_PlayerOffline& message) {
        reason = message.MPlayerOfflineType;
        // Ends the line from within its own handler, while a message of it is being handled.
        session.Dispose();
    })));
    // A string has no message number, so nothing could ever lead to this handler, and it is
    // refused.
    EXPECT_THROW(handlers->RegisterHandler(MessageProxy(std::function([](Session&, const std::string&) {}))),
                 std::invalid_argument);
    NetOuterComponent client;
    client.MessageDispatcher = handlers;
    const HeardLog log;
    client.Create(server->Address())->Send(C2G_HeartBeat());
    // The server learns of the end later than the client, so its count is waited for as well.
    ASSERT_TRUE(Until({&client, server.get()}, [&] { return reason != 0 && server->Count() == 0; }));
    EXPECT_EQ(reason, 2);
    EXPECT_THAT(log.messages, ElementsAre("网络断开")) << "on the side that didn't end it";
}

TEST_F(NetworkTest, WhatIsTooLargeIsRefused) {
    // 2^21 = 2097152 characters. The expected texts stop at 2097, as packing adds a few bytes to
    // the size.
    const C2G_GetExchange large{.ExchangeCode = std::string(1 << 21, 'x')};
    const struct {
        NetworkProtocol protocol;
        const char* failure;
    } cases[] = {{KCP, "send packet too large: 2097"},
                 {TCP, "send packet too large: 2097"},
                 {WebSocket, "Rpc Error: C2G_GetExchange 103001"}};
    for (const auto& [protocol, failure] : cases) {
        const HeardLog log;
        const auto server = Listen(protocol);
        const auto client = Client(protocol);
        const auto line = client->Create(server->Address());
        // A first answer shows that the line stands, so the failure that follows comes from the
        // size alone.
        const auto ready = line->Call(C2G_HeartBeat());
        ASSERT_TRUE(Until({client.get(), server.get()}, [&] { return ready.IsCompleted(); }));
        const auto call = line->Call(large);
        ASSERT_TRUE(Until({client.get(), server.get()}, [&] { return call.IsCompleted(); }));
        try {
            call.GetResult();
            // Reached if the call went through after all.
            ADD_FAILURE();
        } catch (const std::exception& error) {
            EXPECT_THAT(error.what(), HasSubstr(failure));
        }
        if (protocol == WebSocket) EXPECT_THAT(log.messages, Contains(HasSubstr("message too big: ")));
    }
}

TEST_F(NetworkTest, AnAnswerThatIsTooLargeFailsTheCall) {
    Edit([](PlayerRecords& player) {
        // 100 mails of 1000 characters make at least 100000 bytes, which is more than KCP takes in
        // one packet.
        player.Change<PlayerMailInfo>().MailList.resize(100, {.Content = std::string(1000, 'x')});
    });
    const HeardLog log;
    const auto server = Listen(KCP);
    const auto client = Client(KCP);
    // The request is small and arrives; it is the server that can't send its answer. The caller
    // must get an error in its place instead of waiting for an answer that never comes.
    const auto call = client->Create(server->Address())->CallWithoutException(C2G_GetMailList());
    ASSERT_TRUE(Until({client.get(), server.get()}, [&] { return call.IsCompleted(); }));
    EXPECT_EQ(call.GetResult().Error, ErrorCode::ERR_Exception);
    EXPECT_THAT(call.GetResult().Message, HasSubstr("send packet too large: "));
}
