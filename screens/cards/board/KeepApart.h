// The rules let many fighters stand on one spot. On the screen they push each other aside, so that everybody can be
// seen and a crowd is as wide as it is large.
#pragma once

#include <vector>

#include "engine/scene/Ref.h"

class UnitView;

void KeepApart(const std::vector<engine::Ref<UnitView>>& units, float seconds);
