// The two small windows of a bulk sale.
#pragma once

#include "game/ui/framework/SharedObject.h"
#include "game/ui/windows/IconWindowBase.h"

namespace engine {
class Image;
class Sprite;
} // namespace engine

namespace game {

// Shows what an action will take away, with a warning. It answers when it has closed.
class LostWarningWindowB : public IconWindowBase {
public:
    static constexpr SharedObject SHARED = SharedAs("LostWarningWindowB");
    static constexpr int DISP_ICON_MAX = 20; // longer lists are cut

    // Before the first opening.
    void Init(const MainManager& manager) { MakeSlots(manager, DISP_ICON_MAX); }
    // `sprOKButton` stays on the button until another is given.
    void Open(const IconParamList& iconList, std::string strWarning, Callback<bool> callback,
        std::shared_ptr<Sprite> sprOKButton = {});

private:
    Ref<Text> warningText;
    Ref<Image> okButtonIcon;

    DESCRIBE(LostWarningWindowB, (IconWindowBase), warningText, okButtonIcon)
};

// Asks which rarity to pick. It answers inside the press.
class AutoChooseWindow : public UIWindowBase {
public:
    static constexpr SharedObject SHARED = SharedAs("AutoChooseWindow");

    struct Data {
        bool isOk = false, isNormal = false, isRare = false;
    };

    void Open(const std::string& openSound, Callback<Data> callback);
    void OnClickClose() override { Answer({}); }

private:
    void OnClick_N() { Answer({.isOk = true, .isNormal = true}); }
    void OnClick_R() { Answer({.isOk = true, .isRare = true}); }
    void Answer(Data data);

    Callback<Data> callback;

    DESCRIBE(AutoChooseWindow, (UIWindowBase), OnClick_N, OnClick_R)
};

} // namespace game
