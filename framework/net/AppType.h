// Which part a program plays among those that a game with servers is made of.
#pragma once

#include <cstdint>

namespace EModel {

enum class AppType : uint32_t {
    None = 0,
    Manager = 1,
    Realm = 1 << 1,
    Gate = 1 << 2,
    Http = 1 << 3,
    DB = 1 << 4,
    Location = 1 << 5,
    Map = 1 << 6,
    BenchmarkWebsocketServer = 1 << 26,
    BenchmarkWebsocketClient = 1 << 27,
    Robot = 1 << 28,
    Benchmark = 1 << 29,
    ClientH = 1 << 30,
    ClientM = 1u << 31,
    AllServer = Manager | Realm | Gate | Http | DB | Location | Map | BenchmarkWebsocketServer,
};

namespace AppTypeHelper {

// Whether they have a part in common.
constexpr bool Is(AppType a, AppType b) {
    return (static_cast<uint32_t>(a) & static_cast<uint32_t>(b)) != 0;
}

}  // namespace AppTypeHelper

}  // namespace EModel
