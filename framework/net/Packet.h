// How messages are laid out on a line: a packet is the number of the message's class, then the message. Where a line is
// one long stream of bytes, each packet has its length before it.
#pragma once

#include <cstddef>
#include <cstdint>
#include <deque>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace EModel {

namespace Packet {
constexpr int PacketSizeLength2 = 2;
constexpr int PacketSizeLength4 = 4;
constexpr size_t MinPacketSize = 2;
constexpr size_t OpcodeIndex = 0;
constexpr size_t MessageIndex = 2;

// The largest packet whose length fits before it.
constexpr size_t MaxSize(int packetSizeLength) {
    return packetSizeLength == PacketSizeLength2 ? 65535 : 65535 * 16;
}
}  // namespace Packet

// Bytes that wait to be sent or read, first in, first out.
class CircularBuffer {
public:
    static constexpr size_t ChunkSize = 8192;

    CircularBuffer() { AddLast(); }

    size_t Length() const { return (chunks.size() - 1) * ChunkSize + lastIndex - firstIndex; }

    void Write(std::string_view bytes);
    // There must be as many.
    std::string Read(size_t count);

    // For sockets, without copying: what stands first, and that so much of it is done with.
    std::span<const char> First() const;
    void Skip(size_t count);
    // Room at the end, and that so much of it is filled.
    std::span<char> Last();
    void Fill(size_t count);

private:
    using Chunk = std::unique_ptr<char[]>;
    void AddLast();

    std::deque<Chunk> chunks;
    std::vector<Chunk> spare;
    size_t firstIndex = 0;
    size_t lastIndex = 0;
};

enum class ParserState { PacketSize, PacketBody };

// Finds the packets in a stream.
class PacketParser {
public:
    // The length before each packet takes 2 or 4 bytes.
    PacketParser(int packetSizeLength, CircularBuffer& buffer);

    // None until all of it has arrived. Throws std::runtime_error for a length that no packet has.
    std::optional<std::string> Next();

    // The packet with its length before it. Throws std::length_error when it is too large.
    static std::string Framed(int packetSizeLength, std::string_view packet);

private:
    size_t ReadSize();

    const int packetSizeLength;
    CircularBuffer& buffer;
    ParserState state = ParserState::PacketSize;
    size_t packetSize = 0;
};

}  // namespace EModel
