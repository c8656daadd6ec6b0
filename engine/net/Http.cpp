/*
 * Runs web requests with curl on a thread of their own and hands the answers to the main thread.
 * Send puts a call into the worker's added list; the worker opens it, keeps it in running while
 * bytes arrive, and moves it to finished when it ends, fails or is cancelled. Step, called as
 * frame work of the world, empties that list and calls the callers' functions. The worker's mutex
 * guards the two lists that both threads use, while each call's own mutex keeps Cancel and the
 * sink apart. The state of a call is shared, so it lives on when the caller drops his HttpCall.
 */
#include "engine/net/Http.h"

#include <curl/curl.h>
#include <fmt/format.h>

#include <atomic>
#include <mutex>
#include <thread>

#include "engine/base/Log.h"
#include "engine/scene/World.h"

namespace engine {

struct HttpCall::State {
    HttpRequest request;
    Http::Answered answered;

    // The rest belongs to the worker until the answer is handed over, except for what the mutex guards.
    HttpAnswer answer;
    // Counts the bytes that go to the sink too, so that largestAnswer holds for both ways.
    int64_t received = 0;
    CURL* curl = nullptr;
    curl_slist* headers = nullptr;
    char curlError[CURL_ERROR_SIZE] = "";

    std::recursive_mutex mutex;  // a sink may cancel its own request
    // Atomic because Step reads it without the lock.
    std::atomic<bool> cancelled = false;
    bool done = false;  // main thread only

    ~State() { Close(); }
    // May run twice, from Finish and from the destructor, since the pointers are null afterwards.
    // The handle goes first, because it uses the list of headers.
    void Close() {
        if (curl) curl_easy_cleanup(std::exchange(curl, nullptr));
        curl_slist_free_all(std::exchange(headers, nullptr));
    }

    void Open();
    static size_t Receive(char* bytes, size_t, size_t count, void* state);
    size_t Receive(std::string_view bytes);
    void Finish(CURLcode result);
};

void HttpCall::State::Open() {
    // A line break would let one header add further lines to the request. The exception ends in
    // BeginAdded, which makes it the error of the answer.
    for (const auto& [name, value] : request.headers) {
        if ((name + value).find_first_of("\r\n") != std::string::npos)
            throw std::invalid_argument("a header has a line break");
        // A semicolon is how curl is told that a header is empty.
        headers = curl_slist_append(headers, (value.empty() ? name + ";" : name + ": " + value).c_str());
    }
    curl = curl_easy_init();
    curl_easy_setopt(curl, CURLOPT_URL, request.url.c_str());
    curl_easy_setopt(curl, CURLOPT_PROTOCOLS_STR, "http,https");
    // Redirects are bound to the same protocols, so none can lead to a local file, for example.
    curl_easy_setopt(curl, CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(curl, CURLOPT_FOLLOWLOCATION, 1L);
    curl_easy_setopt(curl, CURLOPT_MAXREDIRS, 5L);
    curl_easy_setopt(curl, CURLOPT_SSL_VERIFYPEER, 1L);
    curl_easy_setopt(curl, CURLOPT_SSL_VERIFYHOST, 2L);
    // Without this curl may use signals for its timeouts, which does not go well with several
    // threads.
    curl_easy_setopt(curl, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(curl, CURLOPT_ERRORBUFFER, curlError);
    curl_easy_setopt(curl, CURLOPT_CONNECTTIMEOUT_MS, static_cast<long>(request.connectSeconds * 1000));
    if (request.seconds > 0) {
        curl_easy_setopt(curl, CURLOPT_TIMEOUT_MS, static_cast<long>(request.seconds * 1000));
    } else {
        curl_easy_setopt(curl, CURLOPT_LOW_SPEED_LIMIT, 1L);
        curl_easy_setopt(curl, CURLOPT_LOW_SPEED_TIME, 30L);
    }
    if (request.body) {
        // Servers need not confirm first that they want the body.
        headers = curl_slist_append(headers, "Expect:");
        curl_easy_setopt(curl, CURLOPT_POST, 1L);
        // The size is told, so zero bytes in the body do not end it. Curl keeps just the pointer
        // to the data; the request must therefore stay unchanged in this state until the handle is
        // closed.
        curl_easy_setopt(curl, CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(request.body->size()));
        curl_easy_setopt(curl, CURLOPT_POSTFIELDS, request.body->data());
    }
    if (request.firstByte || request.lastByte) {
        // From 100 on without a last byte gives "100-"; only a last byte of 499 gives "0-499".
        const std::string last = request.lastByte ? std::to_string(*request.lastByte) : "";
        const std::string range = fmt::format("{}-{}", request.firstByte.value_or(0), last);
        curl_easy_setopt(curl, CURLOPT_RANGE, range.c_str());
    }
    // Comes after the body, because "Expect:" may have been the first entry and so have changed
    // the head of the list.
    curl_easy_setopt(curl, CURLOPT_HTTPHEADER, headers);
    // The cast picks the static one of the two Receive functions, which curl's variadic call could
    // not do.
    curl_easy_setopt(curl, CURLOPT_WRITEFUNCTION, static_cast<curl_write_callback>(&State::Receive));
    curl_easy_setopt(curl, CURLOPT_WRITEDATA, this);
    curl_easy_setopt(curl, CURLOPT_PRIVATE, this);
}

// Curl's callback for arriving bytes. The unnamed size is always 1, so count alone is the length.
size_t HttpCall::State::Receive(char* bytes, size_t, size_t count, void* state) {
    return static_cast<State*>(state)->Receive({bytes, count});
}

// Runs on the worker's thread, inside curl_multi_perform. Returning fewer bytes than came makes
// curl break off the transfer, and Finish then keeps the error that was set here.
size_t HttpCall::State::Receive(std::string_view bytes) {
    received += static_cast<int64_t>(bytes.size());
    if (received > request.largestAnswer) {
        answer.error = fmt::format("the answer is larger than {} bytes", request.largestAnswer);
        return 0;
    }
    long status = 0;
    curl_easy_getinfo(curl, CURLINFO_RESPONSE_CODE, &status);
    // The text of an error page goes into the body even when there is a sink, so the sink never
    // takes it for the file it wanted.
    if (!request.sink || status >= 300) {
        answer.body += bytes;
        return bytes.size();
    }
    // Held while the sink runs: a Cancel from another thread waits for it, and once Cancel has
    // returned the sink is not called again.
    const std::lock_guard lock(mutex);
    if (cancelled) return 0;
    // An exception must not pass through curl's C code, so it becomes the error of the answer.
    try {
        if (request.sink(static_cast<int>(status), bytes)) return bytes.size();
        answer.error = "the receiver ended it";
    } catch (const std::exception& error) {
        answer.error = error.what();
    }
    return 0;
}

void HttpCall::State::Finish(CURLcode result) {
    long status = 0;
    curl_easy_getinfo(curl, CURLINFO_RESPONSE_CODE, &status);
    answer.status = static_cast<int>(status);
    if (result != CURLE_OK) {
        // The reason that Receive gave comes first, as curl itself would only speak of a failed
        // write. Then comes curl's detailed text, and its general one if there is none.
        if (answer.error.empty()) answer.error = *curlError ? curlError : curl_easy_strerror(result);
    } else if (status >= 400) {
        answer.error = fmt::format("the server answered with status {}", status);
    }
    // Only now, since the status is read from the handle. The worker must have taken the handle
    // out of multi before.
    Close();
}

// A call that was never sent counts as done, so nobody waits for it.
bool HttpCall::Done() const {
    return !state_ || state_->done;
}

// Calls still under way give the "cancelled" answer as well, and a cancelled call keeps giving it,
// since its done is never set.
HttpAnswer HttpCall::Result() const {
    return state_ && state_->done ? state_->answer : HttpAnswer{0, {}, "cancelled"};
}

// Only leaves a mark: EndCancelled takes the transfer down in a later round of the worker, and
// Step drops its answer. Once the answer has been handed over this does nothing.
void HttpCall::Cancel() const {
    if (!state_ || state_->done) return;
    const std::lock_guard lock(state_->mutex);
    state_->cancelled = true;
}

// The thread on which all transfers run.
struct Http::Worker {
    using Call = std::shared_ptr<HttpCall::State>;

    CURLM* multi = curl_multi_init();
    std::mutex mutex;
    std::vector<Call> added, finished;  // guarded by the mutex
    std::atomic<bool> stopping = false;
    std::vector<Call> running;
    // Stands last because members are made in this order, and Run uses the others as soon as the
    // thread starts.
    std::thread thread{[this] { Run(); }};

    ~Worker() {
        // The mark must be set before the wakeup, or the worker could go back to waiting. The
        // thread is joined before multi goes, as Run uses it to the end.
        stopping = true;
        curl_multi_wakeup(multi);
        thread.join();
        curl_multi_cleanup(multi);
    }

    void Add(Call call) {
        {
            const std::lock_guard lock(mutex);
            added.push_back(std::move(call));
        }
        // After the lock is released, so that the worker does not wake up just to wait for it. A
        // wakeup between two polls is not lost: the next poll returns at once.
        curl_multi_wakeup(multi);
    }

    // Each round starts new calls, moves all transfers on, and collects those that ended or were
    // cancelled. Nothing in it waits except the poll at its end.
    void Run() {
        while (!stopping) {
            BeginAdded();
            int stillRunning = 0;
            curl_multi_perform(multi, &stillRunning);
            int left = 0;
            while (CURLMsg* message = curl_multi_info_read(multi, &left)) {
                // The message is no longer valid once End removes the handle, so End gets its
                // handle and result as values.
                if (message->msg == CURLMSG_DONE) End(message->easy_handle, message->data.result);
            }
            EndCancelled();
            // Woken up by whatever arrives, and by Add.
            curl_multi_poll(multi, nullptr, 0, running.empty() ? 1000 : 100, nullptr);
        }
        // Handles must leave multi before it is cleaned up. Their calls get no answer, and the
        // handles are closed with the states.
        for (const Call& call : running) curl_multi_remove_handle(multi, call->curl);
    }

    void BeginAdded() {
        std::vector<Call> begun;
        {
            const std::lock_guard lock(mutex);
            // Takes the whole list at once, so that opening the calls does not hold up Add on the
            // main thread.
            begun.swap(added);
        }
        for (const Call& call : begun) {
            try {
                call->Open();
                curl_multi_add_handle(multi, call->curl);
                running.push_back(call);
            } catch (const std::exception& error) {
                // A call that can't even begin is delivered like the others, so its caller still
                // hears of it.
                call->answer.error = error.what();
                Deliver(call);
            }
        }
    }

    void End(CURL* curl, CURLcode result) {
        const auto place =
            std::find_if(running.begin(), running.end(), [&](const Call& one) { return one->curl == curl; });
        // A copy, since erase drops the pointer that the list holds.
        const Call call = *place;
        running.erase(place);
        curl_multi_remove_handle(multi, curl);
        call->Finish(result);
        Deliver(call);
    }

    // Cancelled calls go through finished too, so that Step can let go of the caller's functions
    // on the main thread. The call's mutex is taken before the worker's here; the other way round
    // could lock both threads.
    void EndCancelled() {
        std::erase_if(running, [&](const Call& call) {
            const std::lock_guard lock(call->mutex);
            if (!call->cancelled) return false;
            curl_multi_remove_handle(multi, call->curl);
            Deliver(call);
            return true;
        });
    }

    void Deliver(const Call& call) {
        const std::lock_guard lock(mutex);
        finished.push_back(call);
    }
};

Http::Http() : worker_(std::make_unique<Worker>()) {}
Http::~Http() = default;

HttpCall Http::Send(HttpRequest request, Answered answered) {
    // Runs once, before the first worker exists. If it failed, every later Send throws the same
    // error.
    static const CURLcode started = curl_global_init(CURL_GLOBAL_DEFAULT);
    if (started != CURLE_OK) throw std::runtime_error(curl_easy_strerror(started));
    // Weak, so that only the function given to the world keeps Http alive. When the world lets go
    // of it the worker stops, and the next Send makes a new one.
    static std::weak_ptr<Http> current;
    auto http = current.lock();
    if (!http) {
        current = http = std::shared_ptr<Http>(new Http);
        World::Current().AddFrameWork([http] { http->Step(); });
    }
    HttpCall call;
    call.state_ = std::make_shared<HttpCall::State>();
    call.state_->request = std::move(request);
    call.state_->answered = std::move(answered);
    // The state must be complete by now, as the worker may open it at once.
    http->worker_->Add(call.state_);
    return call;
}

void Http::Step() {
    std::vector<Worker::Call> finished;
    {
        const std::lock_guard lock(worker_->mutex);
        // The functions below run without the lock, so they may call Send, which takes the same
        // mutex in Add.
        finished.swap(worker_->finished);
    }
    for (const auto& call : finished) {
        // What the caller's functions hold must be let go on this thread.
        const Answered answered = std::exchange(call->answered, nullptr);
        call->request.sink = nullptr;
        // Asked again here, because Cancel may come after the transfer ended, even from another
        // answer in this loop.
        if (call->cancelled) continue;
        // Set before the function is called, so that Result already works inside it.
        call->done = true;
        try {
            if (answered) answered(call->answer);
        } catch (...) {
            log::CaughtException("answer of " + call->request.url);
        }
    }
}

}  // namespace engine
