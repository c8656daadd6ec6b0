// The company of mercenaries: who leads it, his deputies, and the two troops that go to battle with them.
#pragma once

#include "client/core/UIView.h"
#include "config/rules/Company.h"

class FormationPanel : public RQFramework::UIView {
public:
    void OnInit() override;
    // Opened with the company's number.
    void OnShow(const RQFramework::UINotification& opened) override;
    void OnEvent(const RQFramework::UINotification& heard) override;

private:
    void ShowFormationInfo();
    void ShowDeputy(size_t place);
    void ShowTroop(size_t slot, engine::KeyList& cell);
    std::string WhyNoMore(size_t slot) const;
    void ChooseLeader();
    void ChooseDeputy(size_t place);
    void ChooseTroop(size_t slot, bool first = false);
    EModel::EVoid Save();

    int localIndex_ = 1;
    config::Company company_;
};
