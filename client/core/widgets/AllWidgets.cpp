/*
 * Enters the widget classes in a component catalog, each under a name equal to its class name, by
 * which layouts can ask for them. A new widget needs its header included here and a line in
 * AddWidgets.
 */
#include "client/core/widgets/AllWidgets.h"

#include "client/core/widgets/AdaptiveReuseGrid.h"
#include "client/core/widgets/CountPicker.h"
#include "client/core/widgets/GuideMask.h"
#include "client/core/widgets/LightControl.h"
#include "client/core/widgets/LoopingAnimations.h"
#include "client/core/widgets/MusicManager.h"
#include "client/core/widgets/NormalItem.h"
#include "client/core/widgets/SceneMusic.h"
#include "client/core/widgets/ScrollRoundView.h"
#include "client/core/widgets/ScrollViewEx.h"
#include "client/core/widgets/TypeWriter.h"

void AddWidgets(engine::ComponentCatalog& catalog) {
    catalog.AddPart<NormalItem>("NormalItem");
    catalog.AddPart<AdaptiveReuseGrid>("AdaptiveReuseGrid");
    catalog.AddPart<CountPicker>("CountPicker");
    catalog.AddPart<ScrollRoundView>("ScrollRoundView");
    catalog.AddPart<ScrollViewEx>("ScrollViewEx");
    catalog.AddPart<SceneMusic>("SceneMusic");
    catalog.AddPart<MusicManager>("MusicManager");
    catalog.AddPart<TypeWriter>("TypeWriter");
    // These three come from LoopingAnimations.h. Layouts spell the string, not the class, so
    // whoever renames a class must keep the string or change the layouts too.
    catalog.AddPart<UI_AnimateScale>("UI_AnimateScale");
    catalog.AddPart<UI_Animatexuanzhuan>("UI_Animatexuanzhuan");
    catalog.AddPart<UI_Flashing>("UI_Flashing");
    catalog.AddPart<GuideMask>("GuideMask");
    catalog.AddPart<LightControl>("LightControl");
}
