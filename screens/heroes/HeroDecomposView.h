// Changes fragments of heroes who have all their stars into something useful: one tap picks a stack.
#pragma once

#include <cstdint>
#include <set>

#include "framework/ETask.h"
#include "screens/heroes/HeroPart.h"

class HeroDecomposView : public HeroPart {
public:
    void Awake() override;
    void OnEnable() override { picked_.clear(); }
    void Refresh() override;
    // Takes this stack, or leaves it after all.
    void Pick(int64_t stack);

private:
    void Salvage();

    std::set<int64_t> picked_;
};
