#include "framework/net/AService.h"

#include <utility>

namespace EModel {
namespace {

// Who sends without pause shall not keep the frame from ending.
constexpr int mostEventsAnUpdate = 4096;

}  // namespace

void AChannel::Dispose() {
    if (std::exchange(disposed, true)) return;
    errorCallback = nullptr;
    Close();
    service.channels.erase(Id);
}

void AChannel::OnError(int32_t error) {
    if (disposed) return;
    // Who is told may give up the last hold on it.
    const auto self = service.GetChannel(Id);
    Error = error;
    if (const auto callback = std::exchange(errorCallback, nullptr)) callback(error);
    Dispose();
}

std::shared_ptr<AChannel> AService::GetChannel(int64_t id) const {
    const auto found = channels.find(id);
    return found == channels.end() ? nullptr : found->second;
}

void AService::Remove(int64_t id) {
    if (const auto channel = GetChannel(id)) channel->Dispose();
}

void AService::Update() {
    io.restart();
    for (int i = 0; i < mostEventsAnUpdate && io.poll_one() > 0; ++i) continue;
}

void AService::End() {
    while (!channels.empty()) Remove(channels.begin()->first);
}

}  // namespace EModel
