// All equipment the player owns. He looks at a piece, has it enchanted, or takes apart what
// nobody wears, one by one or many at once.
#pragma once

#include <vector>

#include "client/core/UIView.h"
#include "client/player/Bag.h"
#include "screens/items/EnchantOrder.h"

class EquipPanel : public RQFramework::UIView {
public:
    void OnInit() override;
    // For what he comes for, or the piece he looked at last.
    void OnShow(const RQFramework::UINotification& opened) override;
    // Something came or went.
    void OnEvent(const RQFramework::UINotification&) override { Refresh(); }

private:
    using Piece = EModel::PlayerItemData;

    void OpenTab(const char* tab);
    void Reset();
    void Refresh();
    void ShowItem(engine::KeyList& cell, const Piece* piece);
    void OnSelectItem(const Piece& piece);
    void ShowPiece(const Piece& piece);

    void SetBatch(bool on);
    void ShowBatch() const;
    // Asks first.
    void OfferDecompose(std::vector<int64_t> pieces);
    EModel::EVoid Decompose(std::vector<int64_t> pieces);

    RQFramework::EquipType curEquipTab_ = RQFramework::EquipType::Default;
    // All by their unique ids, since the records move when something changes.
    std::vector<int64_t> equipItems_, marked_;
    int64_t selectEquip_ = 0;
    bool inBatch_ = false;
    EnchantWish enchantWish_;
};
