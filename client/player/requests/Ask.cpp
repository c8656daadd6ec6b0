#include "client/player/requests/Ask.h"

#include "config/client/ConfigManager.h"

namespace EModel {

std::string FailureText() {
    return RQFramework::ConfigManager::Instance().GetLanguageByKey("NetworkError");
}

}  // namespace EModel
