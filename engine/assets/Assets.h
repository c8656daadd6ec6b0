// Everything the game shows or plays, by its name: one address, one asset.
//
//     "ItemIcon[Icon_1]"  a sprite of an atlas        "ItemIcon"   a whole atlas
//     "MailPanel"         a layout of art/layouts     "yisell"     a sound
//     "spark"             an effect                   "knight"     a puppet
//
// What is missing is nothing: the name is logged once and the game goes on. Most calls return at once; a picture that
// is still being read shows nothing until it is there. Who wants to wait for pictures is answered on a later frame,
// through a callback or
//
//     const SpritePtr icon = co_await Assets::Current().LoadSprite("ItemIcon[Icon_1]");
#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/render/Sprite.h"
#include "engine/scene/SceneObject.h"

namespace engine {

class AudioClip;
class ComponentCatalog;
class Layouts;
using AudioClipPtr = std::shared_ptr<const AudioClip>;

struct Atlas {
    std::string name;
    std::map<std::string, SpritePtr, std::less<>> sprites;
    std::vector<std::shared_ptr<const Texture>> pages;
    // None when the atlas has no such sprite.
    SpritePtr Find(std::string_view sprite) const;
};
using AtlasPtr = std::shared_ptr<const Atlas>;

// An asset under way; a routine can co_await it.
template <class T>
class Loading {
public:
    bool Done() const { return state_->done; }
    // Nothing until it is done, and when it failed.
    T Result() const { return state_->result; }

private:
    friend class Assets;
    struct State {
        T result{};
        bool done = false;
    };
    std::shared_ptr<State> state_ = std::make_shared<State>();
};

class Assets {
public:
    template <class T>
    using Callback = std::function<void(T)>;

    // Without pictures sprites have their names and sizes but no texture: for checks and tests without a window.
    enum class Pictures { Load, Leave };
    explicit Assets(Pictures pictures = Pictures::Load);
    ~Assets();
    Assets(const Assets&) = delete;

    // The latest one made; there is one while the game runs.
    static Assets& Current();

    // What layouts can name. The engine's own components are there already.
    ComponentCatalog& Components();
    Layouts& AllLayouts();

    SpritePtr Sprite(std::string_view address);
    AtlasPtr FindAtlas(std::string_view name);
    AudioClipPtr Sound(std::string_view name);
    // A new object from a layout, a puppet or an effect; none when there is no such thing. It keeps its own place
    // relative to the parent; without one it stands in the current scene.
    SceneObject* Instantiate(std::string_view address, SceneObject* parent = nullptr);

    Loading<SpritePtr> LoadSprite(std::string address, Callback<SpritePtr> arrived = {});
    Loading<AtlasPtr> LoadAtlas(std::string name, Callback<AtlasPtr> arrived = {});

    // Forgets one address, or all that nobody uses any more. Whoever still holds an asset keeps it.
    void Release(std::string_view address);
    void ReleaseUnused();

    // All names there are, sorted.
    std::vector<std::string> AtlasNames() const;
    std::vector<std::string> PuppetNames() const;
    std::vector<std::string> EffectNames() const;
    std::vector<std::string> SoundNames() const;

private:
    struct Store;
    std::unique_ptr<Store> store_;
};

}  // namespace engine
