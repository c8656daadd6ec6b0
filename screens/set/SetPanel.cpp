/*
 * Ties the sliders and toggles to the sound system, the frame rate and the stored preferences, and
 * sends in gift codes. OnInit connects the controls, and OnShow copies the current values into
 * them. A change takes effect in its handler, while the volumes are saved separately, on release
 * of a slider and on hiding.
 */
#include "screens/set/SetPanel.h"

#include "client/core/Main.h"
#include "client/player/requests/awards/ExchangeHelper.h"
#include "engine/store/Preferences.h"
#include "engine/ui/InputField.h"
#include "engine/ui/PointerListeners.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"

using namespace RQFramework;
using namespace engine;

void SetPanel::OnInit() {
    Get<Slider>("Music_Slider_Slider").OnChange([](float share) {
        // The sound system counts in whole percent, and the cast drops the fraction: 0.756 becomes
        // 75.
        SoundSystem::Instance().SetMusicVolume(static_cast<int>(share * 100));
    });
    Get<Slider>("EffectMusic_Slider_Slider").OnChange([](float share) {
        SoundSystem::Instance().SetEffectVolume(static_cast<int>(share * 100));
    });
    // A drag changes the volume many times over, so saving waits until the slider is let go.
    for (const char* slider : {"Music_Slider_Slider", "EffectMusic_Slider_Slider"}) {
        Get<Slider>(slider).Owner().GetOrAdd<PressListener>().up.Set(
            [](PointerEvent&) { SoundSystem::Instance().SaveVolumes(); });
    }
    Get<Toggle>("zhenlvOn").OnChange([](bool on) { Main::Instance().SetHighFrameRate(on); });
    Get<Toggle>("yinyingOn").OnChange([](bool on) { Preferences::Current().SetInt("shadow_on", on); });
    OnTap("exchangeBtn", [this] { Redeem(); });
    OnTap("tuichuBtn", [this] { Hide(); });
}

void SetPanel::OnShow(const UINotification&) {
    const auto& sound = SoundSystem::Instance();
    Get<Slider>("Music_Slider_Slider").SetSilently(static_cast<float>(sound.MusicVolume()) / 100);
    Get<Slider>("EffectMusic_Slider_Slider").SetSilently(static_cast<float>(sound.EffectVolume()) / 100);
    Get<Toggle>("zhenlvOn").SetSilently(Main::Instance().HighFrameRate());
    // Shadows count as on until the player has switched them off once.
    Get<Toggle>("yinyingOn").SetSilently(Preferences::Current().GetInt("shadow_on", 1) != 0);
}

void SetPanel::OnHide() {
    SoundSystem::Instance().SaveVolumes();
}

EModel::EVoid SetPanel::Redeem() {
    auto& field = Get<InputField>("exchange_InputField");
    if (field.Text().empty()) {
        Notify(UINotifEnum::OPEN_TIPS_PANEL, "请输入正确的兑换码");
        co_return;
    }
    // A refused code stays in the field, so that he can correct it; only success clears it.
    if (!co_await WhileShown(EModel::ExchangeHelper::OnGetExchangeAwardAsync(field.Text()))) co_return;
    field.SetText("");
    Notify(UINotifEnum::OPEN_TIPS_PANEL, "兑换成功");
}
