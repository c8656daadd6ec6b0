// Which server a new player is advised to choose, where there are several.
#pragma once

#include <string>

namespace RQFramework {

// Asks this address and remembers the answer in the setting "tuijianserverid", for whoever has chosen none.
void DownLoadFile(const std::string& url);

}  // namespace RQFramework
