// A crowded battle: 3,000 moving sprites and 300 texts that change every frame, once as scene objects under a camera,
// once straight through SDL's own renderer. Then 300 fighters of the game with all that they wear, taken from their
// atlas pages and from the page that cameras gather them on. Then what 10,000 idle objects cost a frame.
// On a busy machine compare medians: --benchmark_repetitions=9 --benchmark_enable_random_interleaving=true
#include <SDL.h>
#include <benchmark/benchmark.h>
#include <fmt/format.h>

#include <algorithm>
#include <functional>
#include <map>

#include "engine/anim/ParticleEffect.h"
#include "engine/anim/Puppet.h"
#include "engine/assets/Assets.h"
#include "engine/render/Camera.h"
#include "engine/render/DepthGroup.h"
#include "engine/render/Screen.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/render/Window.h"
#include "engine/scene/World.h"
#include "engine/text/Font.h"
#include "engine/text/TextRenderer.h"

using namespace engine;

namespace {

constexpr int kSprites = 3000;
constexpr int kTexts = 300;
constexpr int kSpriteSize = 48;
constexpr int kAtlasSize = 512;
constexpr float kFontSize = 28;

// A page of round pieces in many colours, premultiplied.
std::vector<uint8_t> AtlasPixels() {
    std::vector<uint8_t> pixels;
    for (int y = 0; y < kAtlasSize; ++y) {
        for (int x = 0; x < kAtlasSize; ++x) {
            const int dx = x % 64 - 32, dy = y % 64 - 32;
            // A radius of 30 in a half width of 32 leaves a clear rim, so that filtering at the
            // edge of a cell mixes in nothing of its neighbour.
            const bool inside = dx * dx + dy * dy < 30 * 30;
            // Outside the disc the colours go to 0 along with alpha, as premultiplied blending
            // would still add any colour left there.
            for (const int part : {x / 2, y / 2, 128, 255}) pixels.push_back(static_cast<uint8_t>(inside ? part : 0));
        }
    }
    return pixels;
}

// Where thing number i is in this frame; pixels and units are the same.
Vec2 PlaceOf(int i, int frame) {
    // Each frame moves a thing 3 along x and 2 along y until it wraps round. For i = 20 and frame
    // = 10 that is 1970 % 1870 = 100 and 1240 % 1030 = 210.
    return {static_cast<float>((i * 97 + frame * 3) % 1870), static_cast<float>((i * 61 + frame * 2) % 1030)};
}
Rect AtlasArea(int i) {
    // Eight cells to a row and eight rows, then from the start again: i = 75 gives column 3 and
    // row 9 % 8 = 1, so the corner is (192, 64).
    return {static_cast<float>(i % 8 * 64), static_cast<float>(i / 8 % 8 * 64), 64, 64};
}
std::string TextOf(int i, int frame) {
    // The remainder keeps the number between 1000 and 9999, so a text has five characters in any
    // frame and the work stays even. For i = 2 and frame = 5 it is -1079.
    return fmt::format("-{}", 1000 + (i * 37 + frame) % 9000);
}

// Draws the crowd as scene objects. Places, atlas and texts come from the same helpers as in
// SdlRenderer, so a change to the load here has to be made there too, or the two times no longer
// compare.
void OurRenderer(benchmark::State& state) {
    setenv("SDL_VIDEODRIVER", "offscreen", 1);
    Window window("bench", 1920, 1080);
    window.SetFrameCap(0);
    Painter painter;
    World world;
    SceneObject& view = SceneObject::Create("camera");
    view.transform().SetLocalPosition({960, 540, -10});
    Camera& camera = view.Add<Camera>();
    // Half of the 1080 pixels of height; with the view at (960, 540) the world from (0, 0) to
    // (1920, 1080) fills the window, one unit to a pixel.
    camera.size = 540;
    camera.background = {0.2f, 0.3f, 0.4f, 1};

    const auto atlas = std::make_shared<Texture>(kAtlasSize, kAtlasSize, AtlasPixels().data());
    std::vector<SpriteRenderer*> sprites;
    for (int i = 0; i < kSprites; ++i) {
        auto sprite = std::make_shared<Sprite>();
        const Rect area = AtlasArea(i);
        sprite->texture = atlas;
        sprite->uv = {area.x / kAtlasSize, area.y / kAtlasSize, area.width / kAtlasSize, area.height / kAtlasSize};
        sprite->size = {kSpriteSize, kSpriteSize};
        sprites.push_back(&SceneObject::Create("sprite").Add<SpriteRenderer>());
        sprites.back()->sprite = sprite;
        sprites.back()->pixelsPerUnit = 1;
    }
    std::vector<TextRenderer*> texts;
    for (int i = 0; i < kTexts; ++i) {
        texts.push_back(&SceneObject::Create("text").Add<TextRenderer>());
        texts.back()->sortingOrder = 1;
        texts.back()->fontSize = kFontSize;
        texts.back()->pixelsPerUnit = 1;
    }

    int frame = 0;
    for (auto _ : state) {
        ++frame;
        for (int i = 0; i < kSprites; ++i) {
            const Vec2 at = PlaceOf(i, frame);
            sprites[static_cast<size_t>(i)]->transform().SetLocalPosition({at.x, at.y, 0});
        }
        for (int i = 0; i < kTexts; ++i) {
            const Vec2 at = PlaceOf(i * 7, frame);
            texts[static_cast<size_t>(i)]->transform().SetLocalPosition({at.x, at.y, 0});
            texts[static_cast<size_t>(i)]->text = TextOf(i, frame);
        }
        world.Step(1.0 / 60);
        window.Begin(painter, {});
        camera.Paint(painter);
        painter.End();
        window.Show();
        world.EndFrame();
    }
}

// Each with disc, body and weapon, an HP bar and, one in ten, a fire. The first number is how many are on the map, the
// second how much larger the map is than what the camera shows.
void Battle(benchmark::State& state, bool gathered) {
    setenv("SDL_VIDEODRIVER", "offscreen", 1);
    Texture::neverMissing = true;
    Window window("bench", 1920, 1080);
    window.SetFrameCap(0);
    Painter painter;
    Assets assets;
    World world;
    SceneObject& view = SceneObject::Create("camera");
    view.transform().SetLocalPosition({960, 540, -10});
    Camera& camera = view.Add<Camera>();
    camera.size = 540;

    const auto fighters = static_cast<int>(state.range(0));
    const auto mapSize = static_cast<float>(state.range(1));
    const std::vector<std::string> kinds = assets.PuppetNames();
    std::vector<SceneObject*> moving;
    for (int i = 0; i < fighters; ++i) {
        SceneObject& fighter = SceneObject::Create("fighter");
        moving.push_back(&fighter);
        fighter.transform().SetLocalScale({0.5f, 0.5f, 1});
        fighter.Add<DepthGroup>();
        auto& puppet = SceneObject::Create("puppet", &fighter).Add<Puppet>();
        // Spreads 40 picks evenly over all names: with 100 of them i = 10 takes number 10 * 100 /
        // 40 = 25, and fighter 40 starts over. There has to be at least one name.
        puppet.SetPuppet(kinds[static_cast<size_t>(i % 40) * kinds.size() / 40]);
        puppet.pixelsPerUnit = 1;
        for (const float fill : {1.0f, 0.6f}) {
            SceneObject& bar = SceneObject::Create("bar", &fighter);
            bar.transform().SetLocalPosition({0, 130, 0});
            bar.transform().SetLocalScale({0.4f, 0.1f, 1});
            auto& sprite = bar.Add<SpriteRenderer>();
            sprite.sprite = assets.Sprite("Common[gold]");
            sprite.pixelsPerUnit = 1;
            sprite.fill = fill;
            sprite.fillFrom = FillFrom::Left;
        }
        if (i % 10 == 0) {
            auto& effect = SceneObject::Create("effect", &fighter).Add<ParticleEffect>();
            effect.SetEffect("fire");
            effect.pixelsPerUnit = 1;
        }
    }

    // A copy for sorting. The order of moving has to stay, since a fighter's index decides his
    // place.
    std::vector<SceneObject*> roots = moving;
    int frame = 0;
    size_t calls = 0;
    const auto draw = [&] {
        ++frame;
        for (int i = 0; i < fighters; ++i) {
            // A mapSize of 3 spreads them three times as wide and as high while the camera stays,
            // so only about a ninth of them are in view.
            const Vec2 at = PlaceOf(i * 7, frame) * mapSize;
            moving[static_cast<size_t>(i)]->transform().SetLocalPosition({at.x, at.y, 0});
        }
        world.Step(1.0 / 60);
        window.Begin(painter, {});
        if (gathered) {
            camera.Paint(painter);
        } else {
            // No camera puts them in order on this path: those with the larger y go first, so that
            // the others cover them.
            std::ranges::sort(roots, std::greater{}, [](const auto& root) { return root->transform().Position().y; });
            for (const SceneObject* root : roots) {
                for (int i = 0; i < root->ChildCount(); ++i) {
                    const Placement& place = root->Child(i).transform().World();
                    // Get is used unchecked, so every child of a fighter needs something that
                    // draws. Nobody is left out here either, not even a fighter beyond the edge of
                    // the window.
                    root->Child(i).Get<Drawable>()->Draw(painter, {place.x.XY(), place.y.XY(), place.origin.XY()}, 1);
                }
            }
        }
        calls = painter.Calls();
        painter.End();
        window.Show();
        world.EndFrame();
    };
    // By then all pictures are read and the fires burn.
    while (frame < 60) draw();
    for (auto _ : state) draw();
    state.counters["calls"] = static_cast<double>(calls);
}

// The digits of one font size on an SDL texture.
struct SdlDigits {
    struct Digit {
        SDL_Rect area;
        int left, top;
        float advance;
    };
    SDL_Texture* texture;
    std::map<char, Digit> digits;

    explicit SdlDigits(SDL_Renderer* renderer) {
        texture = SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, 512, 64);
        // SDL leaves the contents of a new texture undefined; without this the gaps between the
        // digits could hold anything.
        const std::vector<uint8_t> clear(512 * 64 * 4);
        SDL_UpdateTexture(texture, nullptr, clear.data(), 512 * 4);
        int x = 0;
        for (const char character : std::string("-0123456789")) {
            const FontGlyph glyph = FindGlyph(TextFont::Plain, static_cast<char32_t>(character));
            const GlyphBitmap bitmap = RasterizeGlyph(TextFont::Plain, glyph.index, kFontSize, false);
            std::vector<uint8_t> pixels;
            // Coverage goes into all four channels, which is white in premultiplied form: a half
            // covered pixel is 128, 128, 128, 128.
            for (const uint8_t cover : bitmap.coverage) pixels.insert(pixels.end(), 4, cover);
            const SDL_Rect area{x, 0, bitmap.width, bitmap.height};
            SDL_UpdateTexture(texture, &area, pixels.data(), bitmap.width * 4);
            digits[character] = {area, bitmap.left, bitmap.top, glyph.advance * kFontSize};
            x += bitmap.width + 1;
        }
    }
};

void SdlRenderer(benchmark::State& state, const char* driver) {
    setenv("SDL_VIDEODRIVER", "offscreen", 1);
    SDL_InitSubSystem(SDL_INIT_VIDEO);
    // Read when the renderer is created, so it has to be set first.
    SDL_SetHint(SDL_HINT_RENDER_DRIVER, driver);
    SDL_Window* window = SDL_CreateWindow("bench", 0, 0, 1920, 1080, 0);
    SDL_Renderer* renderer = SDL_CreateRenderer(window, -1, 0);
    if (!renderer) {
        state.SkipWithError(SDL_GetError());
        return;
    }
    // Adds the source as it is to what 1 - alpha leaves of the target. SDL's usual blending would
    // multiply by alpha once more, and a white edge of 128 would come out near 64 on black.
    const SDL_BlendMode premultiplied =
        SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD,
                                   SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD);
    // A texture takes its filter from this hint when it is created, hence before the atlas and the
    // digits.
    SDL_SetHint(SDL_HINT_RENDER_SCALE_QUALITY, "linear");
    SDL_Texture* atlas =
        SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, kAtlasSize, kAtlasSize);
    SDL_UpdateTexture(atlas, nullptr, AtlasPixels().data(), kAtlasSize * 4);
    SdlDigits font(renderer);
    for (SDL_Texture* texture : {atlas, font.texture}) {
        // The software renderer knows no premultiplied colours.
        if (SDL_SetTextureBlendMode(texture, premultiplied) != 0) SDL_SetTextureBlendMode(texture, SDL_BLENDMODE_BLEND);
    }

    int frame = 0;
    for (auto _ : state) {
        ++frame;
        SDL_SetRenderDrawColor(renderer, 51, 77, 102, 255);
        SDL_RenderClear(renderer);
        for (int i = 0; i < kSprites; ++i) {
            const Vec2 at = PlaceOf(i, frame);
            const Rect from = AtlasArea(i);
            const SDL_Rect source{static_cast<int>(from.x), static_cast<int>(from.y), 64, 64};
            // SDL counts y from the top and wants a corner, not the middle: (100, 210) becomes
            // (76, 1080 - 210 - 24 = 846).
            const SDL_FRect target{at.x - kSpriteSize / 2, 1080 - at.y - kSpriteSize / 2, kSpriteSize, kSpriteSize};
            SDL_RenderCopyF(renderer, atlas, &source, &target);
        }
        for (int i = 0; i < kTexts; ++i) {
            Vec2 at = PlaceOf(i * 7, frame);
            for (const char character : TextOf(i, frame)) {
                const SdlDigits::Digit& digit = font.digits[character];
                // Only the drawn place is rounded. The pen keeps its fraction, so that rounding
                // errors don't add up along the text.
                const SDL_FRect target{std::round(at.x) + static_cast<float>(digit.left),
                                       1080 - std::round(at.y) - static_cast<float>(digit.top),
                                       static_cast<float>(digit.area.w), static_cast<float>(digit.area.h)};
                SDL_RenderCopyF(renderer, font.texture, &digit.area, &target);
                at.x += digit.advance;
            }
        }
        SDL_RenderPresent(renderer);
    }
    // Frees the atlas and the texture of the digits as well, which is why neither is destroyed by
    // itself.
    SDL_DestroyRenderer(renderer);
    SDL_DestroyWindow(window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

// Turns its object a little further with every update, so that its placement differs from the
// frame before and has to be worked out anew.
struct Busy : Component {
    float turned = 0;
    void Update() override {
        turned += 1;
        transform().SetLocalEuler({0, 0, turned});
    }
};

void BusyObjectsAmongIdle(benchmark::State& state) {
    World world;
    const auto objects = static_cast<int>(state.range(0));
    for (int i = 0; i < objects; ++i) {
        SceneObject& object = SceneObject::Create("object");
        object.Add<SpriteRenderer>();
        // One in objects / 100 gets work to do: 100 are busy with 100 objects as with 10,000, so
        // the difference between both runs is what the 9,900 idle ones cost. Fewer than 100
        // objects would divide by zero.
        if (i % (objects / 100) == 0) object.Add<Busy>();
    }
    for (auto _ : state) {
        world.Step(1.0 / 60);
        world.EndFrame();
    }
}

// An army of thousands falls in one blow.
void ArmyFalls(benchmark::State& state) {
    World world;
    for (auto _ : state) {
        state.PauseTiming();
        SceneObject& army = SceneObject::Create("army");
        for (int i = 0; i < state.range(0); ++i) {
            SceneObject& unit = SceneObject::Create("unit", &army);
            unit.Add<SpriteRenderer>();
            unit.Add<Busy>();
        }
        world.Step(1.0 / 60);
        state.ResumeTiming();
        army.DestroyChildren();
        // Timed as well, so that whatever the engine puts off to the end of the frame counts.
        world.EndFrame();
    }
}

// The CPU time of all threads counts, or a renderer that draws on threads of its own would look
// cheaper than it is.
BENCHMARK(OurRenderer)->MeasureProcessCPUTime()->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(Battle, from_atlas_pages, false)
    ->Args({300, 1})
    ->Args({300, 3})
    ->MeasureProcessCPUTime()
    ->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(Battle, gathered, true)
    ->Args({300, 1})
    ->Args({300, 3})
    ->MeasureProcessCPUTime()
    ->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(SdlRenderer, opengles2, "opengles2")->MeasureProcessCPUTime()->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(SdlRenderer, software, "software")->MeasureProcessCPUTime()->Unit(benchmark::kMillisecond);
BENCHMARK(BusyObjectsAmongIdle)->Arg(100)->Arg(10000)->Unit(benchmark::kMicrosecond);
BENCHMARK(ArmyFalls)->Arg(1000)->Arg(10000)->Unit(benchmark::kMillisecond);

}  // namespace
