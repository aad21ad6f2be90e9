/*
 * Finds the one interface layer through `Share`, and turns its whole object on or off.
 */
#include "game/ui/global/GlobalUI.h"

#include "engine/scene/Object.h"
#include "game/assets/download/DownloadProcess.h"
#include "game/core/state/Share.h"
#include "game/core/tasks/Fade.h"
#include "game/help/TipsView.h"
#include "game/ui/global/Bar.h"
#include "game/ui/global/Indicator.h"
#include "game/ui/global/MainStatusBar.h"
#include "game/ui/global/ProgressBar.h"
#include "game/ui/global/SimpleStretchWindow.h"
#include "game/ui/global/Tap.h"
#include "game/ui/global/TouchBlock.h"

namespace game {

REGISTER(GlobalUI)

GlobalUI& GlobalUI::Get()
{
    // `Share` must hold the layer before the first call, since what comes back is a reference.
    return *Share::Get().globalUI;
}

void GlobalUI::Show()
{
    obj->SetActive(true);
}

void GlobalUI::Hide()
{
    obj->SetActive(false);
}

} // namespace game
