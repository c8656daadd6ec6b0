// Gives a hero his next star for fragments of himself: how much faster he then grows, and what it costs.
#pragma once

#include <string>

#include "framework/ETask.h"
#include "screens/heroes/HeroPart.h"

// What he has and needs of the fragments for the next star: "12/20", red or green.
std::string StarPriceText(int heroId);

class HeroBreakView : public HeroPart {
public:
    void Awake() override;
    void Refresh() override;

private:
    void ShowGrowth(const char* list, int star);
    // His stats now, and what the star adds to each.
    void ShowProp();
    // What the star brings beside them: a better talent, and something for all of his kind.
    void ShowGifts(int star);
    void RaiseStar();
};
