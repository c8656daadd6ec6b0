#include "client/player/requests/Ask.h"

namespace EModel {

std::string FailureText() {
    return RQFramework::ConfigManager::Instance().GetLanguageByKey("NetworkError");
}

}  // namespace EModel
