// Asks for newer content before the player enters the game. Off until the setting "AssetBundleServerUrl" says where.
// What the first screen shows is read by then and changes with the next start.
#pragma once

namespace RQFramework::AddressableUpdater {

// Before anything is read: what was fetched earlier stands before what the game came with.
void UseNewerContent();

// With the first screens. The login opens again when it is done, or has failed.
void Start();

}  // namespace RQFramework::AddressableUpdater
