// Asks at the title before the first download or an update. Only the first tells its size and how long it takes.
#pragma once

#include "game/ui/framework/UIWindowBase.h"

namespace engine {
class Text;
}

namespace game {

class DataDownLoadWindow : public UIWindowBase {
public:
    // Tells, once the window has closed, whether the player chose the download. Every opening asks anew.
    TaskOf<bool> Open();

    void OnClickClose() override;

private:
    void OnClick_DownLoadButton();

    Ref<Text> descText, downloadSizeText, downloadSpeedText;
    Ref<Object> dataSizeObj;
    Callback<bool> onResult;

    DESCRIBE(DataDownLoadWindow, (UIWindowBase), descText, downloadSizeText, downloadSpeedText, dataSizeObj,
        OnClick_DownLoadButton)
};

} // namespace game
