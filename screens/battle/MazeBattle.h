// The scene of a maze battle: FieldView shows the map, BattleMainUI the player's orders.
#pragma once

#include <memory>
#include <vector>

#include "battle/maze/field/MiGongManager.h"
#include "screens/battle/common/BattleScene.h"

class BattleMainUI;
class FieldView;

class MazeBattle : public BattleScene {
public:
    // For the stage in BattleChoice.
    static void Build();
    // Only while the scene is there.
    static MazeBattle& Instance() { return static_cast<MazeBattle&>(BattleScene::Instance()); }
    ~MazeBattle() override;

    maze::MiGongManager& Battle() const { return *battle_; }
    // What happened since the last frame.
    const std::vector<battle::Happening>& Happenings() const { return happenings_; }

    FieldView& Field() const;
    BattleMainUI& Orders() const;

    std::string AboutStars() const override;
    void Update() override;

private:
    void Begin();
    void Tick() override { battle_->Tick(); }
    void End() override;
    int Stars() const override { return battle_->stars; }
    void ShowFail() const override;

    std::unique_ptr<maze::MiGongManager> battle_;
    std::vector<battle::Happening> happenings_;
};
