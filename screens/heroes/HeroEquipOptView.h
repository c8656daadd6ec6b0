// All about a piece of equipment, beside the one that he wears in its place: he puts it on, takes it off or locks it.
#pragma once

#include "screens/heroes/HeroPart.h"

class HeroEquipOptView : public HeroPart {
public:
    void Awake() override;
    void OpenFor(int heroId, int64_t equipId);
    void Refresh() override;

private:
    using Piece = EModel::PlayerItemData;

    void ShowSheet(const char* name, const Piece* piece);
    void Wear(int64_t equipId, int kind);
    void SwitchLock(int64_t equipId);

    int64_t equipId_ = 0;
};
