// The two chests of cards in the shop: how full their common level is, and what drawing from each costs.
#pragma once

#include <functional>

#include "client/core/KeyedView.h"
#include "engine/assets/KeyList.h"

// What so many cards from a chest cost him just now: tickets, and diamonds for those that are missing.
struct DrawPrice {
    int ticket = 0, ticketsOwned = 0, diamonds = 0;

    DrawPrice(int chest, int count);
    bool Affordable() const;
    // On a SummonButton.
    void ShowOn(const engine::KeyList& keys, const std::string& button) const;
};

struct FreeDraws {
    int used = 0, most = 0;

    explicit FreeDraws(int chest);
    bool Left() const { return used < most; }
};

class ShopCallView : public RQFramework::KeyedView {
public:
    // Draws so many cards from chest 1 or 2, or says why not.
    std::function<void(int chest, int count)> draw;
    // One for watching a video.
    std::function<void(int chest)> drawFree;

    std::function<void()> explain;

    void Awake() override;
    void Show();
};
