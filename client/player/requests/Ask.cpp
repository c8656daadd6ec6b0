#include "client/player/requests/Ask.h"

#include "client/player/NetworkPlayerManager.h"
#include "config/client/ConfigManager.h"

namespace EModel {

void TakeNews() {
    RQFramework::player().TakeNews();
}

std::string FailureText() {
    return RQFramework::ConfigManager::Instance().GetLanguageByKey("NetworkError");
}

}  // namespace EModel
