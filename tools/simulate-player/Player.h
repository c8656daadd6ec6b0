// Somebody who plays a good half hour a day, and plays well: he fights as far as his heroes carry him, takes every
// reward there is, and spends all he has on what he fights with. He plays through the same requests as the real client.
#pragma once

#include <functional>

#include "config/server/GameCofigComponent.h"
#include "engine/store/Preferences.h"
#include "server/session/SessionComponent.h"

namespace EModel {

class Player {
public:
    Player();

    // How he fights for a stage: the stars he wins, 0 when he loses. Without it he wins where he is strong enough.
    std::function<int(const config::Migong& stage)> battle;
    // Who doesn't raise his heroes finds out how far luck alone carries him.
    bool raisesHeroes = true;
    // He tries new stages as soon as he may, not only when he has the level that they were made for.
    bool hurries = true;
    // Half of what he can spare then goes into his king's cards.
    bool playsCards = false;

    // One sitting with so many battles by hand.
    void Play(int battles);

    struct Purse {
        int level = 0, stage = 0, heroes = 0;
        int64_t gold = 0, gems = 0;              // now
        int64_t goldEarned = 0, gemsEarned = 0;  // in all
        int idleVisits = 0;                      // when he could make nothing better
    };
    Purse Look();
    engine::Preferences& Save() { return store; }

private:
    template <class Request>
    typename Request::Response Ask(Request request);
    // True when something of his got better.
    template <class Request>
    bool Improve(Request request);
    PlayerRecords Records() { return PlayerRecords(store, news); }

    void LogIn();
    void Fight(int battles);
    bool FightAgain(int32_t last);
    int32_t LacksStars(int32_t last) const;
    int StarsOf(int32_t stage) const;
    void KeepStars(int32_t stage, int earned);
    bool Dares(const config::Migong& stage);
    int StarsFor(const config::Migong& stage);
    bool HasEnergy(int32_t energy);
    bool EndStage(int32_t stage, int32_t result);
    void WinCopies();
    void WinEvents();
    void Claim();
    void OpenPacks();
    void Summon();
    void RaiseHeroes();
    void DressHeroes();
    void RaiseTheRest();
    void RaiseCards();

    engine::Preferences store{":memory:"};
    PlayerNews news;
    GameCofigComponent tables;
    SessionComponent session;
    std::string stars;
    int32_t chapter = 1, step = 1, money = 0, crystals = 0;
    int64_t goldEarned = 0, gemsEarned = 0;
    bool improved = false, beaten = false;  // on this visit
    int battlesLeft = 0;
    int idleVisits = 0;
};

}  // namespace EModel
