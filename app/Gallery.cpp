/*
 * Builds the gallery from its layout and wires its four tabs. BuildGallery starts the client with
 * DemoPanel as its only module, fills the widgets page at once and hands each other tab a function
 * that runs when the tab is first switched on. The fill functions find their places in the layout
 * through one shared KeyList and make rows, buttons and stands from templates. Puppets and effects
 * on the widgets page are driven by endless routines, which hold Refs and end once what they show
 * is gone.
 */
#include "app/Gallery.h"

#include <fmt/format.h>

#include "app/GalleryItems.h"
#include "client/core/Main.h"
#include "engine/anim/ParticleEffect.h"
#include "engine/anim/Puppet.h"
#include "engine/assets/RowList.h"
#include "engine/audio/AudioSource.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"
#include "screens/demo/DemoPanel.h"

namespace app {
namespace {

using namespace engine;

constexpr const char* kPuppets[] = {"knight", "archer",      "priestess", "countess",     "beeKnight",
                                    "king1",  "snowThrower", "wolf",      "hiccupDragon", "redPacket"};
constexpr const char* kIcons[] = {"gold",       "gem",    "energy",  "experience", "mineral", "food",
                                  "skillPoint", "ticket", "essence", "trophy",     "power"};
// The order in which ShowClips plays them and in which FillPieces lines up its buttons.
constexpr const char* kClips[] = {"idle", "run", "attack", "skill", "hit", "dead"};

// The other clips play once. ShowClips also takes its waiting time from this answer.
bool Loops(std::string_view clip) {
    return clip == "idle" || clip == "run";
}

// Each clip in turn, with its name below.
Routine ShowClips(Ref<Puppet> puppet, Ref<Label> label) {
    while (true) {
        for (const char* clip : kClips) {
            // Asked before every clip, because the stand may have been destroyed during the wait.
            if (!puppet || !label) co_return;
            puppet->Play(clip, Loops(clip));
            label->SetText(clip);
            // A looping clip has no end to wait for and gets 1.5 seconds. Others get their own
            // length and a pause: 0.8 seconds become 1.2. A clip without a known length counts as
            // 0, which leaves 0.4 seconds.
            co_await RealSeconds(Loops(clip) ? 1.5f : puppet->ClipLength(clip).value_or(0) + 0.4f);
        }
    }
}

// Each effect in turn.
Routine ShowEffects(Ref<ParticleEffect> effect, Ref<Label> label, std::vector<std::string> names, size_t next) {
    // The names are the routine's own copy, since it runs on long after its caller has returned.
    // There must be at least one, and next must be a valid index into them.
    while (effect && label) {
        effect->Clear();
        effect->SetEffect(names[next]);
        effect->Play();
        label->SetText(names[next]);
        // Starts over after the last: with 5 names, 4 is followed by 0.
        next = (next + 1) % names.size();
        co_await RealSeconds(1.2f);
    }
}

void FillWidgets(Engine& engine, const KeyList& keys, AudioSource& speaker) {
    // The slider's value is shown as a percentage, so 0.35 reads 35, while the listener gets the
    // value as it is.
    keys.Get<Slider>("volume")->OnChange([volume = Ref(keys.Get<Label>("volumeText"))](float value) {
        volume->SetText(fmt::format("音量 {:.0f}", value * 100));
        Audio::Current().SetListenerVolume(value);
    });
    for (const char* icon : kIcons) {
        SceneObject* const made = engine.assets.Instantiate("Icon", keys.Get<SceneObject>("icons"));
        made->Get<Image>()->SetSprite(engine.assets.Sprite(fmt::format("Common[{}]", icon)));
    }
    const std::vector<std::string> sounds = engine.assets.SoundNames();
    // The row function uses the local list by reference, but each button keeps its own copy of the
    // name, because clicks come after this function has returned.
    keys.Get<RowList>("sounds")->Show(sounds.size(), [&](size_t i, KeyList& row) {
        row.Get<Label>("title")->SetText(sounds[i]);
        row.Owner().Get<Button>()->OnClick([&speaker, name = sounds[i]] { speaker.Play(name); });
    });

    SceneObject* const page = keys.Get<SceneObject>("widgets");
    // Each click makes a new dialog. Its three buttons all do the same: they destroy the dialog
    // they belong to, which the captured Ref remembers.
    keys.Get<Button>("dialogBtn")->OnClick([&engine, page] {
        const Ref<SceneObject> dialog = engine.assets.Instantiate("CommonPanel", page);
        const KeyList& parts = *dialog->Get<KeyList>();
        parts.Get<Label>("ContentText")->SetText("真的要离开这片<color=#d93d2c>大陆</color>吗?");
        parts.Get<Label>("TittleText.label")->SetText("提示");
        parts.Get<Label>("QUXIAOBtn.label")->SetText("取消");
        for (const char* key : {"QUEDINGBtn", "QUXIAOBtn", "closeBtn"}) {
            parts.Get<Button>(key)->OnClick([dialog] { dialog->Destroy(); });
        }
    });
    // Works because BuildGallery has given DemoPanel to Main::Begin before the widgets are filled.
    keys.Get<Button>("screenBtn")->OnClick([] { RQFramework::UIModuleController::Instance().Open("DemoPanel"); });
    keys.Get<Button>("toastBtn")->OnClick([&engine, page] {
        SceneObject* const toast = engine.assets.Instantiate("Toast", page);
        toast->Get<KeyList>()->Get<Label>("text")->SetText("金币不足");
        toast->DestroyAfter(1.5f);
    });

    SceneObject* const stage = keys.Get<SceneObject>("stage");
    for (const char* name : kPuppets) {
        const KeyList& stand = *engine.assets.Instantiate("PuppetStand", stage)->Get<KeyList>();
        Puppet& puppet = *stand.Get<Puppet>("puppet");
        puppet.SetPuppet(name);
        puppet.StartRoutine(ShowClips(&puppet, stand.Get<Label>("name")));
    }
    const std::vector<std::string> effects = engine.assets.EffectNames();
    // Two stands run through the same list half of it apart, so that they show different effects:
    // with 9 effects they begin at 0 and 4.
    for (const size_t first : {size_t{0}, effects.size() / 2}) {
        const KeyList& stand = *engine.assets.Instantiate("EffectStand", stage)->Get<KeyList>();
        ParticleEffect& effect = *stand.Get<ParticleEffect>("effect");
        effect.StartRoutine(ShowEffects(&effect, stand.Get<Label>("name"), effects, first));
    }
}

void FillPictures(Engine& engine, const KeyList& keys) {
    // Copied into every atlas button below, so it may hold nothing local: the list is a Ref and
    // the engine outlives the page.
    const auto show = [&engine, list = Ref(keys.Get<RowList>("sprites"))](const std::string& name) {
        const AtlasPtr atlas = engine.assets.FindAtlas(name);
        if (!atlas) return;
        // Walks the sprites in step with the rows and ignores the row's index. This needs Show to
        // call the function once for each row, in order, before it returns.
        auto sprite = atlas->sprites.begin();
        list->Show(atlas->sprites.size(), [&](size_t, KeyList& cell) {
            cell.Get<Image>("picture")->SetSprite(sprite->second);
            cell.Get<Label>("name")->SetText(sprite->first);
            ++sprite;
        });
        // The atlas shown before may have been scrolled far down.
        list->Owner().Get<ScrollView>()->ScrollToTop();
    };
    const std::vector<std::string> atlases = engine.assets.AtlasNames();
    keys.Get<RowList>("atlases")->Show(atlases.size(), [&](size_t i, KeyList& row) {
        row.Get<Label>("title")->SetText(atlases[i]);
        row.Get<Image>("icon")->SetSprite(engine.assets.Sprite("Common[cards]"));
        row.Owner().Get<Button>()->OnClick([show, name = atlases[i]] { show(name); });
    });
    // Something to look at before the first click.
    show("Common");
}

void FillPieces(Engine& engine, const KeyList& keys) {
    const std::vector<std::string> names = engine.assets.PuppetNames();
    const Ref<RowList> list = keys.Get<RowList>("allPieces");
    list->Show(names.size(), [&](size_t i, KeyList& stand) {
        stand.Get<Puppet>("puppet")->SetPuppet(names[i]);
        stand.Get<Label>("name")->SetText(names[i]);
    });
    // A std::string of its own for each turn, which the click function then copies.
    for (const std::string clip : kClips) {
        const KeyList& button =
            *engine.assets.Instantiate("ButtonBlue", keys.Get<SceneObject>("clips"))->Get<KeyList>();
        button.Get<Label>("label")->SetText(clip);
        // Goes through the rows at the time of the click, and makes all puppets play the clip
        // together.
        button.Owner().Get<Button>()->OnClick([list, clip] {
            for (size_t i = 0; i < list->Count(); ++i) list->Row(i)->Get<Puppet>("puppet")->Play(clip, Loops(clip));
        });
    }
}

}  // namespace

void BuildGallery(Engine& engine) {
    using namespace RQFramework;
    Main::Begin(engine, {{"DemoPanel", UICanvasType::Top, Make<DemoPanel>, {}, {}, {UINotifEnum::UPDATE_MAIN_RES}}},
                {});
    const Canvas& canvas = SceneObject::Create("UI").Add<Canvas>();
    SceneObject* const gallery = engine.assets.Instantiate("Gallery", &canvas.Owner());
    // Without the layout there is nothing to wire, and the scene stays empty.
    if (!gallery) return;
    // This KeyList belongs to the gallery object, not to this function. That is why the tab
    // functions below may keep a reference to it.
    const KeyList& keys = *gallery->Get<KeyList>();
    keys.Get<Button>("backBtn")->OnClick([&engine] { engine.Quit(); });
    engine.back.Set([&engine] { engine.Quit(); });

    FillWidgets(engine, keys, gallery->Add<AudioSource>());
    // The others are filled when they are first seen.
    const auto tab = [&](const char* name, const char* pageKey, std::function<void()> fill) {
        const Ref<SceneObject> page = keys.Get<SceneObject>(pageKey);
        // The page is made active before it is filled. The exchange takes the function out before
        // calling it, so it runs at most once, however often the tab is switched. A null function,
        // as for the widgets tab, means the page is filled already.
        keys.Get<Toggle>(name)->OnChange([page, fill = std::move(fill)](bool on) mutable {
            page->SetActive(on);
            if (on && fill) std::exchange(fill, nullptr)();
        });
    };
    tab("widgetsTab", "widgets", nullptr);
    tab("itemsTab", "items", [&keys] { FillGalleryItems(*keys.Get<SceneObject>("items")); });
    tab("picturesTab", "pictures", [&engine, &keys] { FillPictures(engine, keys); });
    tab("piecesTab", "pieces", [&engine, &keys] { FillPieces(engine, keys); });
}

}  // namespace app
