// Offers the start-dash set, and leads to it in the shop. Either way out tells the server whether to offer it again.
#pragma once

#include "game/ui/framework/SharedObject.h"
#include "game/ui/framework/UIWindowBase.h"

namespace engine {
class TextureImage;
class Toggle;
} // namespace engine

namespace game {

class MainManager;

class StartDashPopupWindow : public UIWindowBase {
public:
    static constexpr SharedObject SHARED = SharedAs("StartDashPopupWindow");

    // The callback gets true when it has closed, also on the way to the shop.
    void Open(MainManager& manager, Callback<bool> callback);
    void OnClickClose() override { Run(CloseWindow(false)); }

private:
    Task CoOpen();
    Task CloseWindow(bool isGoShop);

    Ref<TextureImage> mainImage;
    Ref<Toggle> checkBox;
    Ref<MainManager> mainManager;
    Callback<bool> callbackClose;

    DESCRIBE(StartDashPopupWindow, (UIWindowBase), mainImage, checkBox, CloseWindow)
};

} // namespace game
