/*
 * Fills a catalog with the engine's own components under the names that layouts use. Each call
 * records the component's type and a setter for each entry of its Fields whose kind a text can
 * express; entries of other kinds are passed over. The Assets constructor runs this before it adds
 * templates and layouts.
 */
#include "engine/assets/EngineComponents.h"

#include "engine/anim/ParticleEffect.h"
#include "engine/anim/Puppet.h"
#include "engine/anim/UiAnimator.h"
#include "engine/assets/RowList.h"
#include "engine/audio/AudioSource.h"
#include "engine/render/Camera.h"
#include "engine/render/DepthGroup.h"
#include "engine/render/LineRenderer.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/text/TextRenderer.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Dropdown.h"
#include "engine/ui/Image.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/PointerListeners.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"
#include "engine/ui/TouchArea.h"
#include "engine/ui/WorldFollower.h"

namespace engine {

// The names are part of the layout format: changing one here means changing the layouts that use
// it. The order of the calls doesn't matter, as the catalog is a map and the names differ. A name
// that is added again later replaces the entry made here.
void AddEngineComponents(ComponentCatalog& catalog) {
    catalog.AddWidget<Canvas>("Canvas");
    catalog.AddWidget<Image>("Image");
    catalog.AddWidget<Label>("Label");
    catalog.AddWidget<Puppet>("Puppet");
    // Layouts write "Effect", not the name of the class.
    catalog.AddWidget<ParticleEffect>("Effect");
    catalog.AddWidget<Camera>("Camera");
    catalog.AddWidget<SpriteRenderer>("SpriteRenderer");
    catalog.AddWidget<TextRenderer>("TextRenderer");
    catalog.AddWidget<LineRenderer>("LineRenderer");

    catalog.AddPart<RectTransform>("RectTransform");
    catalog.AddPart<KeyList>("KeyList");
    catalog.AddPart<RowList>("RowList");
    catalog.AddPart<CanvasGroup>("CanvasGroup");
    catalog.AddPart<Mask>("Mask");
    catalog.AddPart<Button>("Button");
    catalog.AddPart<Toggle>("Toggle");
    catalog.AddPart<ToggleGroup>("ToggleGroup");
    catalog.AddPart<Slider>("Slider");
    catalog.AddPart<Scrollbar>("Scrollbar");
    catalog.AddPart<ScrollView>("ScrollView");
    catalog.AddPart<InputField>("InputField");
    catalog.AddPart<Dropdown>("Dropdown");
    catalog.AddPart<LayoutElement>("LayoutElement");
    catalog.AddPart<HorizontalLayout>("HorizontalLayout");
    catalog.AddPart<VerticalLayout>("VerticalLayout");
    catalog.AddPart<GridLayout>("GridLayout");
    catalog.AddPart<ContentFitter>("ContentFitter");
    catalog.AddPart<WorldFollower>("WorldFollower");
    catalog.AddPart<TouchArea>("TouchArea");
    catalog.AddPart<PressListener>("PressListener");
    catalog.AddPart<ClickListener>("ClickListener");
    catalog.AddPart<DragListener>("DragListener");
    catalog.AddPart<HoverListener>("HoverListener");
    catalog.AddPart<DepthGroup>("DepthGroup");
    // Its Fields lists `intro`, so a layout can set that as text.
    catalog.AddPart<UiAnimator>("UiAnimator");
    catalog.AddPart<AudioSource>("AudioSource");
}

}  // namespace engine
