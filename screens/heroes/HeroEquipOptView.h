// All about a piece of equipment, beside the one that he wears in its place: he puts it on, takes it off or locks it.
#pragma once

#include "screens/heroes/HeroPart.h"

// The piece that the hero wears there; none when he wears nothing.
const EModel::PlayerItemData* WornPiece(const EModel::PlayerHeroData& hero, int kind);
// Whether it is made for people of his job.
bool CanWear(const EModel::PlayerHeroData& hero, const config::Item& piece);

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
