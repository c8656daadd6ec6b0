// Makes a line out of single datagrams, which may get lost, doubled or mixed up on their way: all of it arrives, once
// and in order.
#pragma once

#include <cstddef>
#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

struct IKCPCB;

namespace EModel {

class Kcp {
public:
    using Output = std::function<void(std::string_view datagram)>;

    // Both sides give their line the same number. Output must not end the line.
    Kcp(uint32_t conversation, Output output);

    // In bytes: 127 pieces of 446.
    static constexpr size_t kLargestPacket = 127 * 446;
    void Send(std::string_view packet);
    // None while the next one isn't whole.
    std::optional<std::string> Recv();

    // What the other side's output gave. Anything else has no effect.
    void Input(std::string_view datagram);

    // Times are in milliseconds from any moment on.
    void Update(uint32_t now);
    // When it wants the next update, if nothing is sent or arrives before.
    uint32_t Check(uint32_t now) const;

    // How many pieces the other side hasn't confirmed yet.
    int WaitSnd() const;

private:
    struct Release {
        void operator()(IKCPCB* kcp) const;
    };

    Output output;
    std::unique_ptr<IKCPCB, Release> kcp;
};

}  // namespace EModel
