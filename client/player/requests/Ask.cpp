#include "client/player/requests/Ask.h"

#include "client/player/NetworkPlayerManager.h"
#include "config/client/ConfigManager.h"
#include "server/session/PlayerComponent.h"

namespace EModel {

void TakeNews() {
    RQFramework::player().TakeNews();
}

std::string FailureText() {
    return RQFramework::ConfigManager::Instance().GetLanguageByKey("NetworkError");
}

void Reconnect() {
    if (const auto* line = PlayerComponent::Instance()) line->Reconnect();
}

}  // namespace EModel
