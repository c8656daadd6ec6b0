// Addresses of machines on a network, such as 127.0.0.1:10002.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace EModel {

struct IPEndPoint {
    std::string Address;
    uint16_t Port = 0;

    std::string ToString() const { return Address + ":" + std::to_string(Port); }
};

namespace NetworkHelper {

// What stands after the last ":" is the port. Throws std::invalid_argument for anything but an address and a port.
IPEndPoint ToIPEndPoint(const std::string& address);
IPEndPoint ToIPEndPoint(const std::string& host, int port);

}  // namespace NetworkHelper

namespace NetHelper {

// The IPv4 addresses of this machine.
std::vector<std::string> GetAddressIPs();

}  // namespace NetHelper

}  // namespace EModel
