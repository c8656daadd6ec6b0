// The bag: everything the player owns but equipment. He looks at things, uses them, and sells what he can spare.
#pragma once

#include <vector>

#include "client/core/UIView.h"
#include "client/player/Bag.h"

class BagPanel : public RQFramework::UIView {
public:
    void OnInit() override;
    void OnShow(const RQFramework::UINotification&) override;
    // Something came or went.
    void OnEvent(const RQFramework::UINotification&) override { ShowTab(curTab_); }

private:
    using Item = EModel::PlayerItemData;

    void ShowTab(RQFramework::BagItemType tab);
    void ShowItem(engine::KeyList& cell, const Item* item);
    void OnSelectItem(const Item& item);

    void ShowDetail(const Item& item);
    void HideDetails();
    void Use();
    EModel::EVoid Open(int64_t uid, int count, std::vector<EModel::NormalItem> picks);

    // Selling: taps mark things instead of telling about them.
    void SetDecomposing(bool on);
    void AskDecomposeNum(const Item& item);
    // Marks so many of it, or takes the mark away.
    void AddDecomposeItem(const Item& item, int count);
    void SelectAll(bool on);
    int DecomposeNum(const Item& item) const;
    void RefreshDecomposeNum();
    // Asks first.
    void OfferDecompose();
    EModel::EVoid Decompose(std::vector<EModel::NormalItem> items);

    RQFramework::BagItemType curTab_ = RQFramework::BagItemType::All;
    // By their unique ids, since the records move when something changes.
    std::vector<int64_t> bagItems_;
    int64_t curItem_ = 0;
    bool isInDecomposeState_ = false;
    std::vector<EModel::NormalItem> curDecomposeList_;
};
