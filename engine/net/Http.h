// Talks to web servers while the game goes on. The answer arrives at the beginning of a later frame.
//
//     Http::Send({.url = address, .body = json}, [](const HttpAnswer& answer) { ... });
//     const HttpAnswer answer = co_await Http::Send({.url = address});
#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace engine {

struct HttpRequest {
    std::string url;
    std::vector<std::pair<std::string, std::string>> headers;
    // With a body, even an empty one, it is a POST.
    std::optional<std::string> body;
    // Asks for the bytes from here on, and up to and with the last one if that is set. A server may ignore it: then the
    // status is 200, not 206.
    std::optional<int64_t> firstByte, lastByte;

    float connectSeconds = 10;
    // From the beginning to the last byte; 0 for as long as something arrives, if only every half minute.
    float seconds = 30;
    // More than that is an error.
    int64_t largestAnswer = 16 << 20;
    // Gets the bytes of a good answer as they come, beside the main thread; the answer's body then stays empty.
    // Returning false ends it.
    std::function<bool(int status, std::string_view bytes)> sink;
};

struct HttpAnswer {
    int status = 0;  // 0 when there was no answer
    std::string body;
    std::string error;  // also for a status from 400 on

    bool Ok() const { return error.empty(); }
};

// A request under way; a routine can co_await it.
class HttpCall {
public:
    bool Done() const;
    HttpAnswer Result() const;
    // No callback and no bytes come any more.
    void Cancel() const;

private:
    friend class Http;
    struct State;
    std::shared_ptr<State> state_;
};

class Http {
public:
    using Answered = std::function<void(const HttpAnswer&)>;

    // Requests end with the world they were sent in.
    static HttpCall Send(HttpRequest request, Answered answered = {});

    ~Http();

private:
    struct Worker;
    Http();
    void Step();
    std::unique_ptr<Worker> worker_;
};

}  // namespace engine
