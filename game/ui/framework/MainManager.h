// The hub of the Main scene, which every page and shared window receives. All that it names lasts as long as the scene,
// but for the tutorial's objects.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game {

class CostManager;
class HelpWindow;
class ImageInfo3dManager;
class ImageInfoManager;
class Main;
class MainFooter;
class MainPoolManager;
class MainShareManager;
class MypageHeader;
class SortWindowManager;
class TutorialSerif;
class UIFocus;

class MainManager : public Component {
public:
    Ref<Main> main;
    Ref<MainShareManager> mainShare;
    Ref<MypageHeader> header;
    Ref<MainFooter> footer;
    Ref<ImageInfoManager> imageInfoManager;
    Ref<ImageInfo3dManager> imageInfo3dManager;
    Ref<SortWindowManager> sortManager;
    Ref<MainPoolManager> poolManager;
    Ref<CostManager> costManager;
    Ref<Object> objIconEffect; // hidden by every change of page

    // Only while the tutorial leads through the pages.
    Ref<UIFocus> tutorialFocus;
    Ref<HelpWindow> tutorialHelp;
    Ref<TutorialSerif> tutorialSerif;

private:
    void OnStart() override;

    DESCRIBE(MainManager, (Component), main, mainShare, header, footer, imageInfoManager, imageInfo3dManager,
        sortManager, poolManager, costManager, objIconEffect)
};

} // namespace game
