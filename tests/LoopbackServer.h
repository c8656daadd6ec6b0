// A small web server of the tests' own, reached from this machine only. It answers one request a connection.
#pragma once

#include <arpa/inet.h>
#include <sys/socket.h>
#include <unistd.h>

#include <cstdlib>
#include <functional>
#include <string>
#include <thread>
#include <utility>

// Listens on a free local port and hands each request to the test's function, sending back the
// text it answers. The constructor has the socket listening before it starts the thread, so a
// client may connect as soon as url is known. Serve then takes one connection after the other on
// that thread, so a stalled one holds up those behind it. The destructor ends the loop by shutting
// the socket down and waits for the thread, which a client still holding a stalled line would
// delay.
class LoopbackServer {
public:
    struct Answer {
        std::string text;
        // Keeps the line open after the text until the other side gives up.
        bool stalls = false;
    };

    // Asked on the server's own thread.
    explicit LoopbackServer(std::function<Answer(const std::string& request)> answer) : answer_(std::move(answer)) {
        // Keeps clients that heed this variable from sending local requests through a proxy.
        setenv("no_proxy", "127.0.0.1", 1);
        socket_ = socket(AF_INET, SOCK_STREAM, 0);
        sockaddr_in address{};
        address.sin_family = AF_INET;
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        socklen_t size = sizeof address;
        if (bind(socket_, reinterpret_cast<sockaddr*>(&address), size) != 0 || listen(socket_, 16) != 0) abort();
        // The port was left at 0, so the system picks a free one and this call learns which. Tests
        // that run side by side don't collide that way.
        getsockname(socket_, reinterpret_cast<sockaddr*>(&address), &size);
        url = "http://127.0.0.1:" + std::to_string(ntohs(address.sin_port));
        thread_ = std::thread([this] { Serve(); });
    }
    ~LoopbackServer() {
        // The shutdown wakes the thread out of accept. The socket is closed only after the join,
        // so that its number can't be given to something else while Serve still uses it.
        shutdown(socket_, SHUT_RDWR);
        thread_.join();
        close(socket_);
    }

    std::string url;

private:
    void Serve() {
        for (int client; (client = accept(socket_, nullptr, nullptr)) >= 0; close(client)) {
            std::string request;
            char buffer[4096];
            while (!Complete(request)) {
                const ssize_t count = recv(client, buffer, sizeof buffer, 0);
                // A client that hangs up early ends the reading, and the function is then asked
                // with whatever had come.
                if (count <= 0) break;
                request.append(buffer, static_cast<size_t>(count));
            }
            const Answer answer = answer_(request);
            for (size_t sent = 0; sent < answer.text.size();) {
                // Without MSG_NOSIGNAL a client that has gone would end the whole test program
                // with SIGPIPE. A send may also take only part of the text, hence the loop.
                const ssize_t count = send(client, answer.text.data() + sent, answer.text.size() - sent, MSG_NOSIGNAL);
                if (count <= 0) break;
                sent += static_cast<size_t>(count);
            }
            while (answer.stalls && recv(client, buffer, sizeof buffer, 0) > 0) continue;
        }
    }
    static bool Complete(const std::string& request) {
        const size_t end = request.find("\r\n\r\n");
        if (end == std::string::npos) return false;
        const size_t length = request.find("Content-Length: ");
        // The header's name with its colon and space has 16 characters. If the blank line is found
        // at 50 and the length is 5, the request is complete at 50 + 4 + 5 = 59 bytes. Without
        // that header it ends at the blank line.
        return length == std::string::npos || request.size() >= end + 4 + std::stoul(request.substr(length + 16));
    }

    std::function<Answer(const std::string&)> answer_;
    int socket_;
    std::thread thread_;
};
