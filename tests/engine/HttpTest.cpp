/*
 * Sends HTTP requests to a server in the same process and checks what comes back. The start of the
 * request text decides the reply, so a test picks its case by the path it asks for. Sending
 * returns at once with a call object, and the fixture steps a World between short sleeps until
 * that call is done, which lets the tests read as if requests were synchronous.
 */
#include <gmock/gmock.h>

#include <atomic>
#include <thread>

#include "engine/net/Http.h"
#include "engine/scene/World.h"
#include "tests/LoopbackServer.h"

using namespace engine;
using testing::HasSubstr;

namespace {

// Tries the prefixes in order. Whatever matches none is answered with its own text, so a test can
// see the request line, headers and body as they arrived.
LoopbackServer::Answer Answer(const std::string& request) {
    const auto answer = [](const std::string& status, const std::string& body) {
        return LoopbackServer::Answer{"HTTP/1.1 " + status + "\r\nConnection: close\r\nContent-Length: " +
                                      std::to_string(body.size()) + "\r\n\r\n" + body};
    };
    if (request.starts_with("GET /silent")) return {.text = "", .stalls = true};
    if (request.starts_with("GET /missing")) return answer("404 Not Found", "nothing here");
    if (request.starts_with("GET /large")) return answer("200 OK", std::string(300000, 'x'));
    // Without exactly this range header the request falls through to the echo with status 200, so
    // a 206 proves that firstByte and lastByte were sent.
    if (request.starts_with("GET /file") && request.find("Range: bytes=4-6") != std::string::npos) {
        return answer("206 Partial Content", "456");
    }
    return answer("200 OK", request);
}

class HttpTest : public testing::Test {
protected:
    HttpAnswer Fetch(HttpRequest request) {
        const HttpCall call = Http::Send(std::move(request));
        // Gives up after 2000 rounds of at least 5 ms, so no sooner than ten seconds; the result
        // is then read even if the call isn't done.
        for (int i = 0; i < 2000 && !call.Done(); ++i) {
            world.Step(0.01);
            std::this_thread::sleep_for(std::chrono::milliseconds(5));
        }
        return call.Result();
    }
    // Declared before the world, so it is destroyed after it and still stands while the world
    // ends.
    LoopbackServer server{Answer};
    World world;
};

}  // namespace

TEST_F(HttpTest, PostsBodyAndHeaders) {
    const HttpAnswer answer =
        Fetch({.url = server.url + "/push", .headers = {{"Authorization", "token"}}, .body = "{\"名\":1}"});
    EXPECT_EQ(answer.status, 200) << answer.error;
    EXPECT_THAT(answer.body, testing::StartsWith("POST /push HTTP/1.1"));
    EXPECT_THAT(answer.body, HasSubstr("Authorization: token\r\n"));
    EXPECT_THAT(answer.body, testing::EndsWith("\r\n\r\n{\"名\":1}"));
}

TEST_F(HttpTest, FetchesPartOfAFileIntoASink) {
    std::string file;
    int status = 0;
    const auto sink = [&](int now, std::string_view bytes) {
        status = now;
        file += bytes;
        return true;
    };
    const HttpAnswer answer = Fetch({.url = server.url + "/file", .firstByte = 4, .lastByte = 6, .sink = sink});
    EXPECT_TRUE(answer.Ok()) << answer.error;
    EXPECT_EQ(status, 206);
    EXPECT_EQ(file, "456");
}

TEST_F(HttpTest, TellsWhatWentWrong) {
    const HttpAnswer missing = Fetch({.url = server.url + "/missing"});
    EXPECT_EQ(missing.status, 404);
    EXPECT_EQ(missing.body, "nothing here");

    // A 404 has a status and body as well as an error text. "rotocol" leaves out the first letter
    // so that either case matches, and the header value with a line break must be refused because
    // it would add a header of its own.
    const struct {
        HttpRequest request;
        const char* error;
    } cases[]{
        {{.url = server.url + "/missing"}, "404"},
        {{.url = server.url + "/large", .largestAnswer = 1000}, "larger than 1000"},
        {{.url = server.url + "/large", .sink = [](int, std::string_view) { return false; }}, "receiver"},
        {{.url = server.url + "/silent", .seconds = 0.2f}, "timed out"},
        {{.url = "http://127.0.0.1:1/"}, "connect"},
        {{.url = "file:///etc/hostname"}, "rotocol"},
        {{.url = server.url, .headers = {{"A", "b\r\nC: d"}}}, "line break"},
    };
    for (const auto& [request, error] : cases) EXPECT_THAT(Fetch(request).error, HasSubstr(error)) << request.url;
}

TEST_F(HttpTest, CancelledRequestsStaySilent) {
    bool called = false;
    const HttpCall call = Http::Send({.url = server.url + "/echo"}, [&](const HttpAnswer&) { called = true; });
    call.Cancel();
    // Stepping the world for a second request gives the cancelled one its chance to call back.
    EXPECT_TRUE(Fetch({.url = server.url + "/other"}).Ok());
    EXPECT_FALSE(called);
}

TEST(Http, EndsWithItsWorldWhileServersAreSilent) {
    LoopbackServer server{Answer};
    const auto begun = std::chrono::steady_clock::now();
    {
        World world;
        Http::Send({.url = server.url + "/silent", .seconds = 20});
        // Lets the request get under way. The world then ends long before the 20 seconds are over,
        // and its destructor must not wait for them.
        std::this_thread::sleep_for(std::chrono::milliseconds(50));
    }
    EXPECT_LT(std::chrono::steady_clock::now() - begun, std::chrono::seconds(2));
}
