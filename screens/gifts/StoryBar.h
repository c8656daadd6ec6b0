// What the main story wants from the player next, as a bar that opens the whole of it. The template StoryBar; it is
// away when the story is over.
#pragma once

#include "engine/assets/KeyList.h"

void ShowStoryBar(engine::KeyList& bar);
