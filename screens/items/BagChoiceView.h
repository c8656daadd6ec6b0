// Some packs let the player choose what he finds in them: as many picks as packs he opens.
#pragma once

#include <functional>
#include <string_view>
#include <vector>

#include "client/core/SubView.h"
#include "server/messages/PlayerData.h"

class BagChoiceView : public RQFramework::SubView {
public:
    using Picks = std::vector<EModel::NormalItem>;

    void Awake() override;
    // The goods are a reward text. Calls chosen when he has picked them all.
    void Show(std::string_view goods, int packs, std::function<void(Picks)> chosen);

private:
    void Pick(size_t index, int change);
    void Refresh();
    int Picked() const;

    Picks picks_;
    int packs_ = 0;
    std::function<void(Picks)> chosen_;
};
