/*
 * Buffers a byte stream in chunks and cuts it into packets. Bytes enter by Write, or by Last and
 * then Fill, and leave by Read, or by First and then Skip. PacketParser reads from a buffer it
 * doesn't own and remembers between calls whether a length or a body comes next; Framed writes the
 * form that it reads.
 */
#include "framework/net/Packet.h"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>

#include "engine/base/Bytes.h"

namespace EModel {
namespace {

// Keeps at most 16 * 8192 bytes, 128 KiB, for reuse by one buffer; further emptied chunks are
// freed.
constexpr size_t mostSpareChunks = 16;

}  // namespace

void CircularBuffer::Write(std::string_view bytes) {
    while (!bytes.empty()) {
        const auto room = Last();
        const size_t count = std::min(room.size(), bytes.size());
        std::ranges::copy(bytes.substr(0, count), room.begin());
        Fill(count);
        bytes.remove_prefix(count);
    }
}

std::string CircularBuffer::Read(size_t count) {
    std::string bytes;
    bytes.reserve(count);
    while (bytes.size() < count) {
        const auto part = First().first(std::min(First().size(), count - bytes.size()));
        bytes.append(part.begin(), part.end());
        Skip(part.size());
    }
    return bytes;
}

std::span<const char> CircularBuffer::First() const {
    // Only the last chunk ends at lastIndex; one with others behind it is full. With a single
    // chunk, firstIndex 100 and lastIndex 300, this gives 200 bytes.
    return {&chunks.front()[firstIndex], (chunks.size() == 1 ? lastIndex : ChunkSize) - firstIndex};
}

// Moves on by one chunk at most, so count must not exceed the size of First().
void CircularBuffer::Skip(size_t count) {
    firstIndex += count;
    if (firstIndex < ChunkSize) return;
    firstIndex = 0;
    if (spare.size() < mostSpareChunks) spare.push_back(std::move(chunks.front()));
    chunks.pop_front();
    // One chunk has to remain, since Length, First and Last count on it.
    if (chunks.empty()) AddLast();
}

std::span<char> CircularBuffer::Last() {
    if (lastIndex == ChunkSize) AddLast();
    return {&chunks.back()[lastIndex], ChunkSize - lastIndex};
}

void CircularBuffer::Fill(size_t count) {
    lastIndex += count;
}

void CircularBuffer::AddLast() {
    if (spare.empty()) spare.push_back(std::make_unique<char[]>(ChunkSize));
    chunks.push_back(std::move(spare.back()));
    spare.pop_back();
    // lastIndex belongs to the last chunk alone, so a new one may be added only when the former is
    // full or gone.
    lastIndex = 0;
}

PacketParser::PacketParser(int packetSizeLength, CircularBuffer& buffer)
    : packetSizeLength(packetSizeLength), buffer(buffer) {
    if (packetSizeLength != Packet::PacketSizeLength2 && packetSizeLength != Packet::PacketSizeLength4)
        throw std::invalid_argument("packet size must be 2 or 4!");
}

std::optional<std::string> PacketParser::Next() {
    if (state == ParserState::PacketSize) {
        if (buffer.Length() < static_cast<size_t>(packetSizeLength)) return std::nullopt;
        // The length leaves the buffer here, so packetSize and state must keep it until the body
        // is whole, perhaps many calls later.
        packetSize = ReadSize();
        state = ParserState::PacketBody;
    }
    if (buffer.Length() < packetSize) return std::nullopt;
    state = ParserState::PacketSize;
    return buffer.Read(packetSize);
}

size_t PacketParser::ReadSize() {
    if (packetSizeLength == Packet::PacketSizeLength2) {
        const size_t size = engine::ReadFrom<uint16_t>(buffer.Read(2), 0);
        if (size < Packet::MinPacketSize)
            throw std::runtime_error(fmt::format("recv packet size error:, 可能是外网探测端口: {}", size));
        return size;
    }
    // Read as signed, so that a length of 2^31 or more turns negative and fails the lower bound.
    // The upper one is 65535 * 16 = 1048560.
    const auto size = engine::ReadFrom<int32_t>(buffer.Read(4), 0);
    if (size < static_cast<int32_t>(Packet::MinPacketSize) || static_cast<size_t>(size) > Packet::MaxSize(4))
        throw std::runtime_error(fmt::format("recv packet size error, 可能是外网探测端口: {}", size));
    return static_cast<size_t>(size);
}

std::string PacketParser::Framed(int packetSizeLength, std::string_view packet) {
    if (packet.size() > Packet::MaxSize(packetSizeLength))
        throw std::length_error(fmt::format("send packet too large: {}", packet.size()));
    // The length doesn't count itself: a packet of 300 bytes with a 2-byte length says 300 and
    // takes 302.
    std::string framed(static_cast<size_t>(packetSizeLength), '\0');
    if (packetSizeLength == Packet::PacketSizeLength2)
        engine::WriteTo(framed, 0, static_cast<uint16_t>(packet.size()));
    else
        engine::WriteTo(framed, 0, static_cast<uint32_t>(packet.size()));
    return framed.append(packet);
}

}  // namespace EModel
