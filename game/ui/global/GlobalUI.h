// The interface layer that lies over every scene and outlives them all: "Prefab/GlobalUI/GlobalUI", made once by
// `Share`. From back to front: status bar, fade, tips, download panel, busy sign, common dialog, tap effect, touch
// block.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game {

class Bar;
class DownloadProcess;
class Fade;
class Indicator;
class MainStatusBar;
class ProgressBar;
class SimpleStretchWindow;
class Tap;
class TipsView;
class TouchBlock;

class GlobalUI : public Component {
public:
    static GlobalUI& Get();

    void Show();
    void Hide();
    void HideStatusBar() {} // leaves it as it is: the scenes show and hide `statusBar` themselves

    Ref<Object> obj;
    Ref<Fade> fade;
    Ref<Indicator> indicator;
    Ref<SimpleStretchWindow> dialog;
    Ref<TouchBlock> touchBlock;
    Ref<TipsView> tipsView;
    Ref<MainStatusBar> statusBar;
    Ref<Tap> tap;
    Ref<DownloadProcess> downloadProcess;
    Ref<Bar> bar;
    Ref<ProgressBar> progressBar;

    DESCRIBE(GlobalUI, (Component), obj, fade, indicator, dialog, touchBlock, tipsView, statusBar, tap, downloadProcess,
        bar, progressBar)
};

} // namespace game
