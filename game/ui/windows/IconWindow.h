// One icon with a message or two: to be acknowledged (check), or to be accepted or refused (select).
#pragma once

#include "game/ui/framework/SharedObject.h"
#include "game/ui/windows/IconWindowBase.h"

namespace game {

class IconWindow : public IconWindowBase {
public:
    static constexpr SharedObject SHARED = SharedAs("IconWindow");

    struct Param {
        std::string title, message, messageSub;
        std::shared_ptr<IconParam> icon; // without one, the last stays
        bool border = false; // a line below the message
        bool close = true; // the close button; it also lets the background close the window
        bool isUpUIObj = false; // the count of goods, the strength of a weapon
    };

    // Before the first opening. Hides the window, should another page have left it open.
    void Init(const MainManager& manager);
    void OpenCheck(const Param& param, Callback<bool> call);
    void OpenSelect(const Param& param, Callback<bool> call);

private:
    void Open(const Param& param, Callback<bool> call);

    Ref<Text> textMessage, textMessageSub;
    Ref<ButtonEx> buttonExCancel;
    Ref<Object> objBorder;

    DESCRIBE(IconWindow, (IconWindowBase), textMessage, textMessageSub, buttonExCancel, objBorder)
};

} // namespace game
