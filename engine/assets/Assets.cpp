/*
 * Finds assets by name and keeps atlases and sounds in one Store. An atlas description is read at
 * once on the calling thread, while its pages are decoded by worker threads when a texture asks
 * for them. The Load calls start that decoding and then look again each frame, through calls
 * posted to the World, until the pages are ready. Only the workers' task queue has a lock; the
 * caches have none and belong to the thread that runs the game.
 */
#include "engine/assets/Assets.h"

#include <algorithm>
#include <condition_variable>
#include <deque>
#include <filesystem>
#include <future>
#include <nlohmann/json.hpp>
#include <set>
#include <thread>

#include "engine/anim/ParticleEffect.h"
#include "engine/anim/Puppet.h"
#include "engine/assets/AssetFiles.h"
#include "engine/assets/EngineComponents.h"
#include "engine/assets/Layouts.h"
#include "engine/audio/AudioClip.h"
#include "engine/base/Log.h"
#include "engine/render/Bitmap.h"
#include "engine/scene/World.h"

namespace engine {
namespace {

using nlohmann::json;

Assets* current = nullptr;

// Threads that read and decode files beside the running game.
class Workers {
public:
    Workers() {
        // Leaves one core to the game: 8 cores give 7 threads, and more than 9 still give 8. A
        // count of 0, which means unknown, is raised to 2 and gives one thread.
        const unsigned count = std::clamp(std::thread::hardware_concurrency(), 2u, 9u) - 1;
        for (unsigned i = 0; i < count; ++i) threads_.emplace_back([this] { Work(); });
    }
    ~Workers() {
        {
            // Set under the lock, or a worker that has just tested the condition but doesn't sleep
            // yet would miss the wake-up and join would wait forever.
            std::lock_guard lock(mutex_);
            ending_ = true;
        }
        wake_.notify_all();
        for (std::thread& thread : threads_) thread.join();
    }

    template <class Make>
    auto Do(Make make) {
        // A std::function must be copyable and a packaged_task is not, hence the shared pointer.
        // The packaged_task also puts an exception from `make` into the future, so that it doesn't
        // end the worker thread.
        auto task = std::make_shared<std::packaged_task<decltype(make())()>>(std::move(make));
        std::shared_future result = task->get_future().share();
        {
            std::lock_guard lock(mutex_);
            tasks_.emplace_back([task] { (*task)(); });
        }
        wake_.notify_one();
        return result;
    }

private:
    void Work() {
        while (true) {
            std::function<void()> task;
            {
                std::unique_lock lock(mutex_);
                wake_.wait(lock, [this] { return ending_ || !tasks_.empty(); });
                // Comes before taking a task: on ending, a task under way is finished, but those
                // still queued are dropped unrun.
                if (ending_) return;
                task = std::move(tasks_.front());
                tasks_.pop_front();
            }
            // Runs without the lock, so that others can add and take tasks meanwhile.
            task();
        }
    }

    std::mutex mutex_;
    std::condition_variable wake_;
    std::deque<std::function<void()>> tasks_;
    bool ending_ = false;
    std::vector<std::thread> threads_;
};

std::vector<std::string> FileNames(std::string_view folder, std::string_view extension = "") {
    // Sorts the names and merges doubles: a sound that lies there as both .wav and .ogg is listed
    // once. A missing folder gives an empty list.
    std::set<std::string> names;
    std::error_code missing;
    for (const auto& entry : std::filesystem::directory_iterator(AssetFile(folder), missing)) {
        if (extension.empty() || entry.path().extension() == extension) names.insert(entry.path().stem());
    }
    return {names.begin(), names.end()};
}

std::vector<std::string> JsonKeys(std::string_view file) {
    std::vector<std::string> names;
    // Objects of nlohmann::json keep their keys sorted, so the names come out in order. A file
    // that can't be read or parsed throws to the caller.
    const json entries = json::parse(ReadFile(AssetFile(file)));
    for (const auto& [name, value] : entries.items()) names.push_back(name);
    return names;
}

}  // namespace

SpritePtr Atlas::Find(std::string_view sprite) const {
    const auto found = sprites.find(sprite);
    return found == sprites.end() ? nullptr : found->second;
}

// The order of members matters. `layouts` is built from `components`, which must come first. At
// the end `alive` goes first, then `workers` joins its threads, and only then are the caches
// destroyed.
struct Assets::Store {
    explicit Store(Pictures wanted) : pictures(wanted) {}

    const Pictures pictures;
    ComponentCatalog components;
    Layouts layouts{components, [this](std::string_view address) { return FindSprite(address); }};
    std::map<std::string, AtlasPtr, std::less<>> atlases;
    // Some atlases have the same pictures.
    std::map<std::string, std::weak_ptr<const Texture>> pages;
    std::map<std::string, AudioClipPtr, std::less<>> sounds;
    std::set<std::string, std::less<>> reported;
    Workers workers;
    // Ends with the store: what is still under way then is dropped.
    std::shared_ptr<int> alive = std::make_shared<int>();

    void Report(std::string_view address, std::string_view problem) {
        // One set serves all kinds of assets, and Release doesn't clear it: an address is logged
        // once, whatever problem it has later.
        if (reported.emplace(address).second) log::Error("There is no asset \"{}\": {}", address, problem);
    }

    AtlasPtr FindAtlas(std::string_view name) {
        if (const auto found = atlases.find(name); found != atlases.end()) return found->second;
        const std::string key(name);
        AtlasPtr atlas;
        try {
            // Unreadable files, bad JSON and absent entries all throw, and end here as a null
            // atlas.
            atlas = ReadAtlas(key);
        } catch (const std::exception& error) {
            Report(name, error.what());
        }
        // A missing one is remembered too, until it is released.
        return atlases[key] = atlas;
    }
    // Atlases that name the same page share one texture as long as somebody holds it. The map only
    // watches, so after the last holder has let go the next call makes a new one.
    std::shared_ptr<const Texture> FindPage(const std::string& path) {
        std::weak_ptr<const Texture>& known = pages[path];
        if (const auto page = known.lock()) return page;
        // Only the size is read now, because ReadAtlas needs it for the uv; decoding is left to a
        // worker.
        const Bitmap size = LoadPngSize(path);
        const auto page = std::make_shared<const Texture>(size.width, size.height, [this, path] {
            return workers.Do([path] { return WithSmallerCopies(LoadPng(path)); });
        });
        known = page;
        return page;
    }
    // The names and places of its sprites; its pages are read when something of them is first drawn.
    AtlasPtr ReadAtlas(const std::string& name) {
        const json description = json::parse(ReadFile(AssetFile("atlases/" + name + ".json")));
        auto atlas = std::make_shared<Atlas>();
        atlas->name = name;
        if (pictures == Pictures::Load) {
            for (const json& page : description.at("pages")) {
                atlas->pages.push_back(FindPage(AssetFile("atlases/" + page.get<std::string>())));
            }
        }
        for (const auto& [spriteName, from] : description.at("sprites").items()) {
            auto sprite = std::make_shared<engine::Sprite>();
            sprite->name = spriteName;
            const float width = from.at("w"), height = from.at("h");
            sprite->size = {width, height};
            // The sprite's size may differ from its piece of the page; the uv below still uses `w`
            // and `h`.
            if (const auto size = from.find("size"); size != from.end()) sprite->size = {size->at(0), size->at(1)};
            if (const auto pivot = from.find("pivot"); pivot != from.end())
                sprite->pivot = {pivot->at(0), pivot->at(1)};
            if (const auto border = from.find("border"); border != from.end()) {
                sprite->border = {border->at(0), border->at(1), border->at(2), border->at(3)};
            }
            if (!atlas->pages.empty()) {
                // A page number out of range throws, which makes the whole atlas count as missing.
                sprite->texture = atlas->pages.at(from.at("page"));
                const auto w = static_cast<float>(sprite->texture->Width());
                const auto h = static_cast<float>(sprite->texture->Height());
                // Corner and extent as shares of the page: x 256, y 0, w 128, h 64 on a page of
                // 1024 by 512 give 0.25, 0, 0.125, 0.125.
                sprite->uv = {from.at("x").get<float>() / w, from.at("y").get<float>() / h, width / w, height / h};
            }
            atlas->sprites.emplace(spriteName, std::move(sprite));
        }
        return atlas;
    }
    // Begins to read its pages too.
    bool AtlasReady(std::string_view name) {
        const AtlasPtr atlas = FindAtlas(name);
        bool ready = true;
        // A missing atlas counts as ready, so that whoever waits for it gets null instead of
        // waiting forever.
        if (atlas) {
            // Doesn't stop at the first page that isn't ready: each one has to be asked for its
            // reading to begin.
            for (const auto& page : atlas->pages) ready &= page->Ready();
        }
        return ready;
    }

    // An object that shows this piece of art, as puppets.json and effects.json list it.
    template <class Art>
    SceneObject* MakeArt(std::string_view name, SceneObject* parent, void (Art::*set)(std::string)) {
        // Stays asleep until its art is set, so that it doesn't wake without any.
        SceneObject& object = SceneObject::CreateAsleep(std::string(name), parent);
        (object.Add<Art>().*set)(std::string(name));
        object.SetActive(true);
        return &object;
    }

    // "ItemIcon[Icon_1]" has 16 characters with the bracket at 8, so the sprite is the 6
    // characters from 9. Without brackets the whole address is the atlas and the sprite is empty.
    // Both views point into `address` and must not outlive it.
    static std::pair<std::string_view, std::string_view> SplitSprite(std::string_view address) {
        const size_t open = address.find('[');
        if (open == address.npos || !address.ends_with(']')) return {address, ""};
        return {address.substr(0, open), address.substr(open + 1, address.size() - open - 2)};
    }
    // Silent about a missing sprite, which is left to the caller; a missing atlas is reported by
    // FindAtlas.
    SpritePtr FindSprite(std::string_view address) {
        const auto [atlasName, spriteName] = SplitSprite(address);
        if (spriteName.empty()) return nullptr;
        const AtlasPtr atlas = FindAtlas(atlasName);
        return atlas ? atlas->Find(spriteName) : nullptr;
    }

    // Asks once a frame, beginning with the next one.
    void WhenReady(const std::string& atlas, std::function<void()> finish) {
        // The World may run this after the store is gone, so `alive` is tested before `this` is
        // touched. The atlas is looked up by name each time: one that was released meanwhile is
        // read again.
        World::Current().Post([this, stillHere = std::weak_ptr(alive), atlas, finish = std::move(finish)] {
            if (stillHere.expired()) return;
            AtlasReady(atlas) ? finish() : WhenReady(atlas, finish);
        });
    }

    // Hands over what `take` finds once the atlas has all its pages.
    template <class T>
    Loading<T> Load(const std::string& atlas, std::function<T()> take, Callback<T> arrived) {
        // Starts the reading in this frame. The answer is ignored, since even an atlas that is
        // ready is handed over on a later frame.
        AtlasReady(atlas);
        Loading<T> loading;
        // Shares the state, so the callback still comes when the caller has dropped its Loading.
        WhenReady(atlas, [state = loading.state_, take = std::move(take), arrived = std::move(arrived)] {
            state->result = take();
            // After the result and before the callback, so that whoever sees `done` finds the
            // result in place.
            state->done = true;
            if (arrived) arrived(state->result);
        });
        return loading;
    }
};

Assets::Assets(Pictures pictures) : store_(new Store(pictures)) {
    AddEngineComponents(store_->components);
    store_->layouts.AddTemplates(AssetFile("templates"));
    store_->layouts.AddLayouts(AssetFile("layouts"));
    // AssetFile prefers the newer place only for regular files, so for a folder it gives the
    // shipped one; the newer layouts have to be added by themselves.
    if (!NewerAssets().empty()) store_->layouts.AddLayouts(NewerAssets() + "layouts");
    // Comes last, so that a constructor that throws leaves the former one current.
    current = this;
}

Assets::~Assets() {
    // An older one that ends must not take away a newer one.
    if (current == this) current = nullptr;
}

Assets& Assets::Current() {
    if (!current) throw std::logic_error("There are no assets yet");
    return *current;
}

ComponentCatalog& Assets::Components() {
    return store_->components;
}

Layouts& Assets::AllLayouts() {
    return store_->layouts;
}

SpritePtr Assets::Sprite(std::string_view address) {
    SpritePtr sprite = store_->FindSprite(address);
    // When the atlas is missing too, the log has two entries: one for the atlas, one for the full
    // address.
    if (!sprite) store_->Report(address, "no atlas has such a sprite");
    return sprite;
}

AtlasPtr Assets::FindAtlas(std::string_view name) {
    return store_->FindAtlas(name);
}

AudioClipPtr Assets::Sound(std::string_view name) {
    auto& sounds = store_->sounds;
    if (const auto found = sounds.find(name); found != sounds.end()) return found->second;
    // With both files present .wav wins. A missing sound, unlike a missing atlas, isn't
    // remembered, so the files are looked for again at each call.
    for (const char* ending : {".wav", ".ogg"}) {
        const std::string path = AssetFile(fmt::format("sounds/{}{}", name, ending));
        if (std::filesystem::exists(path)) return sounds[std::string(name)] = std::make_shared<AudioClip>(path);
    }
    store_->Report(name, "no sound has this name");
    return nullptr;
}

SceneObject* Assets::Instantiate(std::string_view address, SceneObject* parent) {
    try {
        // A name used more than once goes to the layout first, then to the puppet, then to the
        // effect. Whatever fails on the way is reported and gives null.
        if (SceneObject* object = store_->layouts.Build(address, parent)) return object;
        if (FindPuppetModel(address)) return store_->MakeArt(address, parent, &Puppet::SetPuppet);
        if (FindEffectRecipe(address)) return store_->MakeArt(address, parent, &ParticleEffect::SetEffect);
        store_->Report(address, "no layout, puppet or effect has this name");
    } catch (const std::exception& error) {
        store_->Report(address, error.what());
    }
    return nullptr;
}

Loading<SpritePtr> Assets::LoadSprite(std::string address, Callback<SpritePtr> arrived) {
    const std::string atlas(Store::SplitSprite(address).first);
    // The sprite is looked up only when the pages are there, so a wrong name is reported then and
    // arrives as null.
    return store_->Load<SpritePtr>(
        atlas, [this, address] { return Sprite(address); }, std::move(arrived));
}

Loading<AtlasPtr> Assets::LoadAtlas(std::string name, Callback<AtlasPtr> arrived) {
    return store_->Load<AtlasPtr>(
        name, [this, name] { return FindAtlas(name); }, std::move(arrived));
}

void Assets::Release(std::string_view address) {
    // Compares whole names: "ItemIcon" forgets the atlas, "ItemIcon[Icon_1]" nothing. Forgetting a
    // missing atlas lets it be tried again.
    std::erase_if(store_->atlases, [&](const auto& atlas) { return atlas.first == address; });
    std::erase_if(store_->sounds, [&](const auto& sound) { return sound.first == address; });
}

void Assets::ReleaseUnused() {
    // A count of 1 is the cache's own pointer.
    std::erase_if(store_->sounds, [](const auto& sound) { return sound.second.use_count() == 1; });
    std::erase_if(store_->atlases, [](const auto& entry) {
        const AtlasPtr& atlas = entry.second;
        // Sprites are shared apart from their atlas, so one sprite in use keeps the atlas cached,
        // and later lookups give the same objects. Missing atlases, kept as null, are dropped.
        return !atlas || (atlas.use_count() == 1 && std::ranges::all_of(atlas->sprites, [](const auto& sprite) {
                              return sprite.second.use_count() == 1;
                          }));
    });
}

std::vector<std::string> Assets::AtlasNames() const {
    return FileNames("atlases", ".json");
}

std::vector<std::string> Assets::SoundNames() const {
    return FileNames("sounds");
}

std::vector<std::string> Assets::PuppetNames() const {
    return JsonKeys("puppets.json");
}

std::vector<std::string> Assets::EffectNames() const {
    return JsonKeys("effects.json");
}

}  // namespace engine
