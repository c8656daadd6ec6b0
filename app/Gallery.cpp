#include "app/Gallery.h"

#include <fmt/format.h>

#include "engine/anim/ParticleEffect.h"
#include "engine/anim/Puppet.h"
#include "engine/assets/RowList.h"
#include "engine/audio/AudioSource.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"

namespace app {
namespace {

using namespace engine;

constexpr const char* kPuppets[] = {"knight",   "mage",      "sorceress", "archer", "ninja",
                                    "valkyrie", "king1", "orc",       "wolf",   "dragon"};
constexpr const char* kIcons[] = {"gold",       "gem",    "energy",  "experience", "mineral", "food",
                                  "skillPoint", "ticket", "essence", "trophy",     "power"};

// Each clip in turn, with its name below.
Routine ShowClips(Ref<Puppet> puppet, Ref<Label> label) {
    while (puppet) {
        for (const char* clip : {"idle", "run", "attack", "skill", "hit", "dead"}) {
            if (!puppet) co_return;
            const bool loops = std::string_view(clip) == "idle" || std::string_view(clip) == "run";
            puppet->Play(clip, loops);
            label->SetText(clip);
            co_await RealSeconds(loops ? 1.5f : puppet->ClipLength(clip).value_or(0) + 0.4f);
        }
    }
}

// Each effect in turn.
Routine ShowEffects(Ref<ParticleEffect> effect, Ref<Label> label, std::vector<std::string> names, size_t next) {
    while (effect) {
        effect->SetEffect(names[next]);
        effect->Clear();
        effect->Play();
        label->SetText(names[next]);
        next = (next + 1) % names.size();
        co_await RealSeconds(1.6f);
    }
}

}  // namespace

void BuildGallery(Engine& engine) {
    Canvas& canvas = SceneObject::Create("UI").Add<Canvas>();
    SceneObject* const page = engine.assets.Instantiate("Gallery", &canvas.Owner());
    if (!page) return;
    const KeyList& keys = *page->Get<KeyList>();
    AudioSource& speaker = page->Add<AudioSource>();

    keys.Get<Button>("backBtn")->OnClick([&engine] { engine.Quit(); });
    keys.Get<Slider>("volume")->OnChange([volume = Ref(keys.Get<Label>("volumeText"))](float value) {
        volume->SetText(fmt::format("音量 {:.0f}", value * 100));
        Audio::Current().SetListenerVolume(value);
    });

    for (const char* icon : kIcons) {
        SceneObject* const made = engine.assets.Instantiate("Icon", keys.Get<SceneObject>("icons"));
        made->Get<Image>()->SetSprite(engine.assets.Sprite(fmt::format("Common[{}]", icon)));
    }

    const std::vector<std::string> sounds = engine.assets.SoundNames();
    keys.Get<RowList>("sounds")->Show(sounds.size(), [&](size_t i, KeyList& row) {
        row.Get<Label>("title")->SetText(sounds[i]);
        row.Owner().Get<Button>()->OnClick([&speaker, name = sounds[i]] { speaker.Play(name); });
    });

    SceneObject* const stage = keys.Get<SceneObject>("stage");
    for (const char* name : kPuppets) {
        KeyList& stand = *engine.assets.Instantiate("PuppetStand", stage)->Get<KeyList>();
        Puppet& puppet = *stand.Get<Puppet>("puppet");
        puppet.SetPuppet(name);
        puppet.StartRoutine(ShowClips(&puppet, stand.Get<Label>("clip")));
    }
    const std::vector<std::string> effects = engine.assets.EffectNames();
    for (size_t first : {size_t{0}, effects.size() / 2}) {
        KeyList& stand = *engine.assets.Instantiate("EffectStand", stage)->Get<KeyList>();
        ParticleEffect& effect = *stand.Get<ParticleEffect>("effect");
        effect.StartRoutine(ShowEffects(&effect, stand.Get<Label>("name"), effects, first));
    }
}

}  // namespace app
