// Where a battle leads back to: the map of stages, or the copies when it was one.
#pragma once

void ShowStages();
