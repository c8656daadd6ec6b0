// Why a request was refused. Most refusals differ only in the text that the player reads.
#pragma once

#include <cstdint>

#include "framework/net/NetworkError.h"

namespace EModel::ErrorCode {

constexpr int32_t ERR_NotFoundActor = 100002;
constexpr int32_t ERR_ActorNoMailBoxComponent = 100003;
constexpr int32_t ERR_ActorRemove = 100004;
constexpr int32_t ERR_ConnectGateKeyError = 100006;
constexpr int32_t ERR_RpcFail = 102001;
constexpr int32_t ERR_ReloadFail = 102003;
constexpr int32_t ERR_ActorNotOnline = 102005;
constexpr int32_t ERR_Exception = 200000;  // the server itself failed; nothing was changed
constexpr int32_t ERR_AccountOrPasswordError = 200102;
constexpr int32_t ERR_ActorLocationNotFound = 200103;
constexpr int32_t ERR_AccountAlreadyRegister = 210004;
constexpr int32_t ERR_NickAlreadyRegister = 210005;  // the client lets him try again
constexpr int32_t ERR_NotNickUser = 210006;          // there is no player yet: the client makes one
constexpr int32_t ERR_UserAlreadyLogin = 210007;
constexpr int32_t ERR_DBException = 210008;  // the rules forbid it
constexpr int32_t ERR_GoldNotEnough = 210010;
constexpr int32_t ERR_HaveNotPVPData = 210011;

}  // namespace EModel::ErrorCode
