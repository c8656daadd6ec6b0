// One of a few laws is enacted; after a law that says so, several in a row.
#pragma once

#include "screens/cards/panels/ChoicePanel.h"

class LawPanel : public ChoicePanel {
public:
    void ShowRun() override;
};
