/*
 * Checks the framing of packets, with a length of 2 or 4 bytes put before the content, and the
 * parsing of addresses with a port. Framed builds the bytes, a CircularBuffer carries them, and
 * PacketParser::Next takes them out again, giving nothing while a packet is incomplete. Limits on
 * size are checked by the exact message of the exception.
 */
#include <gmock/gmock.h>

#include "engine/base/Bytes.h"
#include "framework/net/NetworkHelper.h"
#include "framework/net/Packet.h"

using namespace EModel;

namespace {

// What it fails with, or nothing.
std::string FailureOf(auto&& call) {
    try {
        call();
    } catch (const std::exception& error) {
        return error.what();
    }
    return "";
}

}  // namespace

TEST(Packets, ComeOutOfAStreamAsTheyWentIn) {
    for (const int sizeLength : {2, 4}) {
        // Stream and parser serve all rounds and sizes, so anything left over from one packet
        // would spoil the next.
        CircularBuffer stream;
        PacketParser parser(sizeLength, stream);
        for (int round = 0; round < 3; ++round) {
            for (const size_t size : {2u, 5u, 8190u, 8192u, 30000u, 65535u}) {
                const std::string packet(size, static_cast<char>('a' + size % 26));
                const auto framed = PacketParser::Framed(sizeLength, packet);
                // Less than the length itself. With a 2-byte length and a 2-byte packet, the 4
                // bytes arrive as 1, then 2, then the last one together with a whole second copy.
                stream.Write(framed.substr(0, 1));
                EXPECT_EQ(parser.Next(), std::nullopt);
                stream.Write(framed.substr(1, framed.size() - 2));
                EXPECT_EQ(parser.Next(), std::nullopt);
                stream.Write(framed.substr(framed.size() - 1) + framed);
                EXPECT_EQ(parser.Next(), packet);
                EXPECT_EQ(parser.Next(), packet);
                EXPECT_EQ(parser.Next(), std::nullopt);
                EXPECT_EQ(stream.Length(), 0u);
            }
        }
    }
}

TEST(Packets, HaveLimits) {
    CircularBuffer stream;
    EXPECT_EQ(FailureOf([&] { PacketParser(3, stream); }), "packet size must be 2 or 4!");
    const struct {
        int sizeLength;
        size_t most;
    } senders[] = {{2, 65535}, {4, 1048560}};
    for (const auto& [sizeLength, most] : senders) {
        // The length isn't counted in the limit: 65535 bytes of content make 65537 framed.
        EXPECT_EQ(PacketParser::Framed(sizeLength, std::string(most, 'x')).size(),
                  most + static_cast<size_t>(sizeLength));
        EXPECT_EQ(FailureOf([&] { PacketParser::Framed(sizeLength, std::string(most + 1, 'x')); }),
                  "send packet too large: " + std::to_string(most + 1));
    }
    // Lengths are little-endian: 0100 is 1, and F1FF0F00 is 0xFFFF1 or 1048561, one more than may
    // be sent. FFFFFFFF reads as -1, since the 4-byte length is signed.
    const struct {
        const char *size, *failure;
    } received[] = {{"0100", "recv packet size error:, 可能是外网探测端口: 1"},
                    {"00000000", "recv packet size error, 可能是外网探测端口: 0"},
                    {"F1FF0F00", "recv packet size error, 可能是外网探测端口: 1048561"},
                    {"FFFFFFFF", "recv packet size error, 可能是外网探测端口: -1"}};
    for (const auto& [size, failure] : received) {
        CircularBuffer broken;
        const auto bytes = engine::HexToBytes(size);
        broken.Write(bytes);
        // Four hex digits make 2 bytes and eight make 4, so each sample also sets the length form
        // to parse.
        PacketParser parser(static_cast<int>(bytes.size()), broken);
        EXPECT_EQ(FailureOf([&] { parser.Next(); }), failure);
    }
}

TEST(Addresses, AreAnAddressAndAPort) {
    EXPECT_EQ(NetworkHelper::ToIPEndPoint("127.0.0.1:10002").ToString(), "127.0.0.1:10002");
    // The last colon parts the port from the address, which may hold colons itself.
    EXPECT_EQ(NetworkHelper::ToIPEndPoint("::1:80").Address, "::1");
    // Refused are a missing or empty port, one above 65535, a short address and a host name.
    for (const char* text : {"", "127.0.0.1", "127.0.0.1:", "127.0.0.1:65536", "127.0.0:1", "nowhere:1"})
        EXPECT_THROW(NetworkHelper::ToIPEndPoint(text), std::invalid_argument) << text;
    EXPECT_THAT(NetHelper::GetAddressIPs(), testing::Contains("127.0.0.1"));
}
