// A warehouse for equipment, with fifty places. Nothing can be stored yet, so no way leads here; only which qualities
// shall be taken apart by themselves is kept.
#pragma once

#include <vector>

#include "client/core/UIView.h"
#include "server/messages/PlayerData.h"

class BaokuPanel : public RQFramework::UIView {
public:
    // A warehouse to look after, or one from which another screen wants a piece.
    enum class Mode { Warehouse, Picker };

    void OnInit() override;
    void OnShow(const RQFramework::UINotification&) override;

    void OpenBeibao(Mode mode);
    // The piece that was picked.
    const EModel::PlayerItemData& NowSelectEquip() const { return nowSelectEquip_; }

private:
    void SwitchLock();
    void MarkAll(bool on);
    void StopDecomposing();
    void ShowEquipSet();
    void SaveEquipSet();

    std::vector<EModel::PlayerItemData> stored_;
    EModel::PlayerItemData selected_, nowSelectEquip_;
    std::vector<int> qualities_;
};
