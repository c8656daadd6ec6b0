// Why a connection ended, or why there is none.
#pragma once

#include <fmt/format.h>

#include <cstdint>
#include <exception>
#include <stdexcept>
#include <string>

namespace EModel {

namespace ErrorCode {

constexpr int32_t ERR_Success = 0;
constexpr int32_t ERR_MyErrorCode = 100000;  // those of the game's own begin here
constexpr int32_t ERR_PacketParserError = 100005;
constexpr int32_t ERR_KcpCantConnect = 102005;
constexpr int32_t ERR_KcpChannelTimeout = 102006;
constexpr int32_t ERR_KcpRemoteDisconnect = 102007;
constexpr int32_t ERR_PeerDisconnect = 102008;
constexpr int32_t ERR_SocketCantSend = 102009;
constexpr int32_t ERR_SocketError = 102010;
constexpr int32_t ERR_KcpWaitSendSizeTooLarge = 102011;
constexpr int32_t ERR_WebsocketPeerReset = 103001;
constexpr int32_t ERR_WebsocketMessageTooBig = 103002;
constexpr int32_t ERR_WebsocketError = 103003;
constexpr int32_t ERR_WebsocketConnectError = 103004;
constexpr int32_t ERR_WebsocketSendError = 103005;
constexpr int32_t ERR_WebsocketRecvError = 103006;

// Whether an answer with this error fails the call as an exception. Higher ones are refusals by the rules, which the
// caller reads.
constexpr bool IsRpcNeedThrowException(int32_t error) {
    return error != 0 && error < 200001;
}

}  // namespace ErrorCode

struct RpcException : std::runtime_error {
    RpcException(int32_t error, const std::string& message, std::exception_ptr cause = nullptr)
        : std::runtime_error(fmt::format("Error: {} Message: {}", error, message)), Error(error), Cause(cause) {}

    int32_t Error;
    std::exception_ptr Cause;
};

}  // namespace EModel
