/*
 * Checks and splits the text of addresses without asking any name server, and lists the IPv4
 * addresses of this machine's interfaces.
 */
#include "framework/net/NetworkHelper.h"

#include <arpa/inet.h>
#include <fmt/format.h>
#include <ifaddrs.h>

#include <memory>
#include <stdexcept>
#include <utility>

#include "engine/base/Text.h"

namespace EModel {

IPEndPoint NetworkHelper::ToIPEndPoint(const std::string& address) {
    // The last colon counts because IPv6 has its own: "::1:80" gives the host "::1" and the port
    // 80.
    const auto colon = address.rfind(':');
    if (colon == std::string::npos) throw std::invalid_argument("an address without port: " + address);
    const int64_t port = engine::ParseInt(std::string_view(address).substr(colon + 1));
    // A port out of range becomes -1, which the other overload refuses; cut to 16 bits, 70000
    // would pass as 4464.
    return ToIPEndPoint(address.substr(0, colon), std::in_range<uint16_t>(port) ? static_cast<int>(port) : -1);
}

IPEndPoint NetworkHelper::ToIPEndPoint(const std::string& host, int port) {
    // Big enough for both families. Only whether parsing succeeds matters, so a name such as
    // localhost is refused.
    in6_addr parsed;
    if ((inet_pton(AF_INET, host.c_str(), &parsed) != 1 && inet_pton(AF_INET6, host.c_str(), &parsed) != 1) ||
        !std::in_range<uint16_t>(port))
        throw std::invalid_argument(fmt::format("no address of a machine: {}:{}", host, port));
    return {host, static_cast<uint16_t>(port)};
}

std::vector<std::string> NetHelper::GetAddressIPs() {
    ifaddrs* first = nullptr;
    if (getifaddrs(&first) != 0) return {};
    const std::unique_ptr<ifaddrs, decltype(&freeifaddrs)> all(first, freeifaddrs);
    std::vector<std::string> addresses;
    for (const ifaddrs* one = first; one; one = one->ifa_next) {
        // An interface without an address has a null ifa_addr.
        if (!one->ifa_addr || one->ifa_addr->sa_family != AF_INET) continue;
        char text[INET_ADDRSTRLEN];
        const auto* address = reinterpret_cast<const sockaddr_in*>(one->ifa_addr);
        if (inet_ntop(AF_INET, &address->sin_addr, text, sizeof text)) addresses.emplace_back(text);
    }
    return addresses;
}

}  // namespace EModel
