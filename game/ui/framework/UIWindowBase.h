// The base of a page's pop-up windows. It opens and closes with motion and sound, and holds touches meanwhile;
// at the end of either motion it switches the touch block off.
// A window's template starts from "ui/PopUp" and puts what it holds into the frame:
//
//     <ItemWindow name="ItemWindow" from="ui/PopUp">
//         <Object name="Obj" h="600"><Image name="Frame"><Text name="Title" text="アイテム"/> … </Image></Object>
//     </ItemWindow>
//
// Opening or closing while the other is under way takes its place, and the earlier callback is then never called.
#pragma once

#include "engine/scene/Object.h"
#include "game/core/tasks/AnimatorWrapper.h"
#include "game/ui/widgets/ButtonEx.h"

namespace game {

class UIWindowBase : public Component {
public:
    NESTED_ENUM(State, OPEN, SHOW, CLOSE, HIDE) // opening, open, closing, hidden

    // `open` comes when the window stands, `close` just before it is hidden.
    void Open(Callback<> open = {}, bool sound = true);
    void Close(Callback<> close = {}, bool sound = true);
    State GetState() const { return state; }

    // The close button, and while that is shown also the background and the back key. By default it just closes.
    virtual void OnClickClose();

protected:
    void Init();
    void OnClickBack();
    void OnStart() override;

    Ref<Object> obj;
    Ref<AnimatorWrapper> anim;
    OptionalRef<Object> objBack;
    OptionalRef<ButtonEx> buttonTopClose;
    std::string OPEN_ANIM = "Window@Open", CLOSE_ANIM = "Window@Close";
    std::string soundOpen = "WindowOpen", soundClose = "WindowClose";

private:
    Task CoOpen(Callback<> open);
    Task CoClose(Callback<> close);

    State state = State::HIDE;
    TaskHandle motion;
    bool isInitWindow = false;

    DESCRIBE(UIWindowBase, (Component), obj, anim, objBack, buttonTopClose, OPEN_ANIM, CLOSE_ANIM, soundOpen,
        soundClose, OnClickClose)
};

} // namespace game
