// The animals that can follow the king. They join him as the campaign goes on; each has a skill that grows with how
// fond it is of him.
#pragma once

#include <functional>

#include "client/core/SubView.h"
#include "config/rows/Heroes.h"

class CompanionChoiceView : public RQFramework::SubView {
public:
    std::function<void(int companion)> chosen;

    void Awake() override;
    void Show();

private:
    void ShowCompanions();
    void Select(const config::Entourage& companion);

    int selectHeadIcon_ = 1;
};
