// A part of the hero screen, about the hero chosen there: a page beside his figure, or a window over it.
#pragma once

#include "client/core/SubView.h"
#include "client/core/UIView.h"
#include "client/player/NetworkPlayerManager.h"
#include "config/client/ConfigManager.h"
#include "engine/ui/Toggle.h"

class HeroPart : public RQFramework::SubView {
public:
    void OpenFor(int heroId) {
        heroId_ = heroId;
        Open();
        Refresh();
    }
    // A page opens and closes with its tab, for whichever hero the screen shows by then.
    void OpenWhileOn(engine::Toggle& tab, const int& shownHero) {
        tab.OnChange([this, &shownHero](bool on) { on ? OpenFor(shownHero) : Close(); });
    }
    // Shows all anew: the screen calls it whenever the player's heroes or items have changed.
    virtual void Refresh() = 0;

protected:
    // Another part, over the whole screen.
    template <class Window, class... More>
    void OpenWindow(std::string_view layout, More... more) {
        auto& screen = Owner().GetInParents<RQFramework::UIView>()->Owner();
        RQFramework::SubViewOf<Window>(screen, layout).OpenFor(heroId_, more...);
    }

    // One of his, or one that is shown off.
    const EModel::PlayerHeroData& Hero() const { return RQFramework::player().GetPlayerHeroDataByID2(heroId_); }
    bool Owned() const { return RQFramework::player().PlayerHeroDic.Find(heroId_) != nullptr; }
    const config::Creature& HeroRow() const { return *RQFramework::ConfigManager::Instance().GetCreature(heroId_); }

    int heroId_ = 0;
};
