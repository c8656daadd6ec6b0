// The scene of a card run: holds together its rules and what shows them. BoardView shows the ground and the fight,
// GamePanel the player's hand and counters, and a panel of its own each phase in which he is asked for a choice
// (panels/RunPanel.h).
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "battle/cards/GameManager.h"
#include "screens/battle/common/BattleScene.h"

class RunPanel;
struct RunPanelKind;

class CardRun : public BattleScene {
public:
    // For the stage, king and decks in BattleChoice.
    static void Build();
    // Only while the scene is there.
    static CardRun& Instance() { return static_cast<CardRun&>(BattleScene::Instance()); }
    ~CardRun() override;

    // How the run stands. It is changed by orders alone.
    const cards::GameManager& Run() const { return *run_; }
    // Carries out what the player decided. False when it was refused; he is told why when that is meant for him.
    //
    //     CardRun::Instance().Order([i](cards::Orders& orders) { return orders.ChooseLaw(i); });
    bool Order(const std::function<cards::Answer(cards::Orders&)>& order);
    // The fight on the field; none before everybody could read what the buildings gave this year.
    const cards::Fight* Fight() const { return buildingsTell_ ? nullptr : run_->fight.get(); }
    // What happened since the last frame, for those who show it.
    const std::vector<cards::Happening>& Happenings() const { return happenings_; }

    static constexpr int fastest = 3;
    // The battle runs to its end as fast as it can be watched.
    void Hurry(bool hurries);
    bool Hurries() const { return hurries_; }
    // The next panel waits so long, because something is still to be seen; a tap ends it.
    void WaitFor(float seconds) { showsFor_ = seconds; }
    bool Waits() const { return showsFor_ > 0; }
    // A panel lies over the board.
    bool PanelShown() const;
    // The player looks at the board before he chooses.
    bool LooksPastPanel() const;

    // For practice: it costs and brings nothing, and leads back to where it was chosen.
    static bool Practises();
    void Leave(std::function<void()> then) override;
    // A run that isn't over yet counts as lost.
    void Restart() override;
    std::string PriceOfLeaving() const override;
    std::string PriceOfRestart() const override;
    std::string VictoryEffect() const override { return "Win"; }
    bool HasNextStage() const override;
    void GoToNextStage() override;

    void Update() override;

private:
    void Begin();
    void Tick() override;
    void End() override;
    void ShowFail() const override;
    int Stars() const override { return run_->Stars(); }
    const char* SavedSpeed() const override { return "CardRunSpeed"; }
    float Pace() const override;
    bool Fights() const;
    bool Over() const { return run_->Outcome() != cards::Result::Running; }
    void Tell();
    void ShowPanel();

    std::unique_ptr<cards::GameManager> run_;
    std::vector<cards::Happening> happenings_;
    engine::Ref<RunPanel> panel_;
    const RunPanelKind* panelKind_ = nullptr;
    float showsFor_ = 0;
    bool hurries_ = false, buildingsTell_ = false;
    // Since the panel looked last.
    bool changed_ = true;
};
