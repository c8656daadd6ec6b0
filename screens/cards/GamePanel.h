// What lies over the board of a card run: hearts, coins and the year, the hand with a word of advice, how both armies
// stand in a fight, and the run's pace.
#pragma once

#include "client/core/SubView.h"
#include "engine/time/Tween.h"
#include "screens/cards/CardRun.h"
#include "screens/cards/hand/Hand.h"

class GamePanel : public RQFramework::SubView {
public:
    void Awake() override;
    void Update() override;

private:
    void ShowCounters();
    void ShowAdvice();
    void ShowFight();
    void ShowArmy(const char* bar, cards::Side side, int people, int all);
    struct Enemies {
        std::string king, title;
        // Of each kind, the most of them first.
        std::vector<std::string> soldiers;
    };
    static Enemies EnemiesOfYear();
    void ForetellEnemies();
    void AnnounceOutcome();
    void Announce(const std::string& picture, const std::string& title, const std::string& text, const char* sound,
                  float stays = 1.2f);
    void ShowAnnounced();
    void ShowTips();
    void ShowTip(const char* tip, bool shown);
    void ShowLaws();
    // A press on a tile shows who stands there, one on a law what it does; any other puts such a text away, and does
    // nothing else.
    void TakePress();
    // None where nothing is to be told.
    engine::SceneObject* TextAbout(engine::Vec2 finger);
    // In place of the text that is open.
    void Tell(engine::SceneObject* text);

    engine::Ref<Hand> hand_;
    engine::Ref<engine::SceneObject> told_;
    int hearts_ = -1, year_ = 0, foretold_ = 0;
    float shownCoins_ = 0;
    // So many seconds it is still to be seen.
    float announced_ = 0;
    size_t laws_ = 0;
    bool fights_ = false, heartLost_ = false, opened_ = false, covered_ = false;
    // When they stood in line.
    int ours_ = 0, theirs_ = 0;
    // Of the player's when he last looked.
    int standing_ = 0;
};
