// Advertises the running event with the next reward worth showing, and leads to its page. With nothing left to reach
// it doesn't show.
#pragma once

#include "game/ui/framework/SharedObject.h"
#include "game/ui/framework/UIWindowBase.h"

namespace engine {
class Text;
class TextureImage;
class Toggle;
} // namespace engine

namespace game {

class MainManager;
class RewardIcon;

class MypageEventPopup : public UIWindowBase {
public:
    static constexpr SharedObject SHARED = SharedAs("MypageEventPopup");

    // The callback gets true when it has gone, or at once.
    void Open(MainManager& manager, int eventId, bool isNew, int point, Callback<bool> callback);
    void OnClickClose() override { Run(CloseWindow(false)); }

private:
    Task CoOpen(bool isNew, int point);
    Task CloseWindow(bool isGoEventPage);

    Ref<TextureImage> mainImage;
    Ref<Text> mainText, nextRewardPointText;
    Ref<RewardIcon> iconRoot;
    Ref<Object> newObj;
    Ref<Toggle> checkBox;

    Ref<MainManager> mainManager;
    int eventId = 0;
    Callback<bool> callbackClose;

    DESCRIBE(MypageEventPopup, (UIWindowBase), mainImage, mainText, nextRewardPointText, iconRoot, newObj, checkBox,
        CloseWindow)
};

} // namespace game
