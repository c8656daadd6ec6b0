// A way to talk to other machines: it connects to some and hears those that connect to it. Everything happens in its
// Update, on the thread that calls it.
#pragma once

#include <boost/asio/io_context.hpp>
#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>

#include "framework/Entity.h"
#include "framework/net/NetworkError.h"
#include "framework/net/NetworkHelper.h"

namespace EModel {

enum class ChannelType { Connect, Accept };

// A line to one other machine.
class AChannel {
public:
    AChannel(class AService& service, ChannelType type, int64_t id = IdGenerater::GenerateInstanceId())
        : Id(id), Type(type), service(service) {}
    virtual ~AChannel() = default;
    AChannel(const AChannel&) = delete;
    AChannel& operator=(const AChannel&) = delete;

    const int64_t Id;
    const ChannelType Type;
    int32_t Error = 0;  // why it ended
    std::string RemoteAddress;

    std::function<void(int32_t error)> errorCallback;
    std::function<void(std::string_view packet)> readCallback;

    // Begins to read. The callbacks must be there.
    virtual void Start() {}
    // Packets arrive whole and in order, also those that were sent before the line stood.
    virtual void Send(std::string_view packet) = 0;
    // Ends the line; nothing is called back any more.
    void Dispose();
    bool IsDisposed() const { return disposed; }

protected:
    // Tells why, then ends the line.
    void OnError(int32_t error);
    virtual void Close() = 0;

    AService& service;

private:
    bool disposed = false;
};

class AService : public Component {
public:
    std::function<void(std::shared_ptr<AChannel>)> acceptCallback;

    virtual std::shared_ptr<AChannel> ConnectChannel(const IPEndPoint& address) = 0;

    // Null when there is none.
    std::shared_ptr<AChannel> GetChannel(int64_t id) const;
    void Remove(int64_t id);

    void Update() override;

    // Where it listens.
    virtual IPEndPoint Address() const = 0;

protected:
    friend AChannel;

    // Every service calls it in its destructor: lines may still use what it has.
    void End();

    boost::asio::io_context io;
    std::map<int64_t, std::shared_ptr<AChannel>> channels;
};

}  // namespace EModel
