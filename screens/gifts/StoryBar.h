// What the main story wants from the player next, as a bar that opens the whole of it. When the story is over it leads
// to the hard stages and to achievements, and is away when there are none left. The template StoryBar.
#pragma once

#include "engine/assets/KeyList.h"

void ShowStoryBar(engine::KeyList& bar);
