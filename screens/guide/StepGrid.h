// The newcomers' guide in pictures: a chapter for each corner of the hall, a page at a time. Each tap turns the page
// and tells the screen that the page was about.
#pragma once

#include "client/core/SubView.h"

class StepGrid : public RQFramework::SubView {
public:
    // The chapters are the objects step1_grid, step2_grid and so on of the layout, with a child for each page.
    void Show(int chapter);
    void Awake() override;

private:
    void ShowPage();
    void Turn(bool skipped);
    // The player has read it: it is remembered with the steps of his story.
    void Complete() const;

    int chapter_ = 0, page_ = 0;
};
