#include "screens/heroes/HeroSuccessView.h"

#include "client/core/Later.h"
#include "client/core/SoundSystem.h"

using namespace RQFramework;
using namespace engine;

void HeroSuccessView::Awake() {
    OnTap("closeBtn", [this] { Close(); });
}

void HeroSuccessView::OnEnable() {
    SoundSystem::Instance().Play("levelup", SoundLayer::UI);
    // A second quick tap on the button below shall not close it unseen.
    auto& close = Get<Button>("closeBtn");
    close.SetEnabled(false);
    Later(0.5f, [close = Ref(close)] {
        if (close) close->SetEnabled(true);
    });
}
