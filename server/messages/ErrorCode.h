// Why a request was refused. Most refusals differ only in the text that the player reads.
#pragma once

#include <cstdint>

namespace EModel::ErrorCode {

constexpr int32_t ERR_Success = 0;
constexpr int32_t ERR_Exception = 200000;  // the server itself failed; nothing was changed
constexpr int32_t ERR_AccountOrPasswordError = 200102;
constexpr int32_t ERR_NickAlreadyRegister = 210005;  // the client lets him try again
constexpr int32_t ERR_NotNickUser = 210006;  // there is no player yet: the client makes one
constexpr int32_t ERR_DBException = 210008;  // the rules forbid it
constexpr int32_t ERR_GoldNotEnough = 210010;

}  // namespace EModel::ErrorCode
