// A tile of the board with the castle, tower or building on it, how many stand there, and the marks that tell what a
// card would do here.
#pragma once

#include <string>

#include "battle/cards/board/Board.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/text/TextRenderer.h"

class TileView : public engine::Component {
public:
    static TileView& Create(const cards::Tile& tile, engine::SceneObject& parent);

    const cards::Tile& Tile() const { return *tile_; }

    // Named as in the art: free, raised, consumed, wasted, refused, helped, harmed. Empty for none.
    void Mark(const std::string& mark, const std::string& words = {}, bool warns = false);
    // The card is held over it, and would be played here.
    void Select(bool selected);
    // What a card would put here.
    void Foreshadow(engine::SpritePtr picture);
    // It waits to be opened, or to be built on: it pulses until it is told otherwise.
    void Call(bool calls, const std::string& mark = "foretold");
    // What stands here rose or acted.
    void Jump();

    void Update() override;

private:
    void ShowGround();
    void GrowOver(const std::string& waste);
    void ShowHouse();
    void Kick();
    void ShowLevel();
    // How many stand here; of a pagoda in a fight, how many imps it can still call.
    void ShowCount();

    const cards::Tile* tile_ = nullptr;
    engine::Ref<engine::SpriteRenderer> ground_, mark_, select_, sign_, house_, shadow_, called_, badge_, level_;
    engine::Ref<engine::TextRenderer> count_, words_, levels_;
    const config::Card* shown_ = nullptr;
    std::string shownGround_;
    bool open_ = false;
    int counted_ = -1;
    int shownLevel_ = 1;
    float cooldown_ = 0;
};
