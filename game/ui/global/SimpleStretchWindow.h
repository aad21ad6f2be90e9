// The game's one message box: a title, a message, perhaps a second one, and one or two buttons. It grows with its text.
//
//     Signal<ButtonResultID> answer;
//     CommonDialog().PresetOpenCancelOk("確認", "売却しますか？", {.onClosed = answer});
//     if (co_await answer == ButtonResultID::BUTTON_2) …
//
// There is no queue: a later opening takes the window over. An opening that is just shown is then dropped without a
// callback; one that is closing is finished first. A callback may open the next dialog at once. The window blocks
// touches while it opens and closes, and survives a change of scene: guard callbacks that belong to a screen.
#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/Text.h"
#include "game/Prelude.h"

namespace engine {
class LayoutItem;
} // namespace engine

namespace game {

class AnimatorWrapper;
class ButtonEx;
class ButtonLooks;

class SimpleStretchWindow : public Component {
public:
    // Of two buttons the first refuses and the second accepts. CLOSE is the top close button or the background.
    NESTED_ENUM(ButtonResultID, CLOSE, BUTTON_1, BUTTON_2)
    enum class ButtonLabelId {
        OK,
        CANCEL,
        CLOSE,
        SHOP,
        ADMIT,
        DENIAL,
        ADD_STOCK_UNIT,
        ADD_STOCK_EQUIP,
        UNIT_TRAINING,
        GO_TO_TITLE,
        EXTENSION,
        RETRY,
        INQUIRY,
        OFFICIAL,
        TWITTER,
        DIAMOND,
        YES,
        NO
    };
    enum class ButtonFrameId { BLUE, RED, GREEN, GRAY, BLUE_DECO, GRAY_DECO };

    using OnClose = Callback<ButtonResultID>;

    struct ButtonParam {
        bool enable = false;
        ButtonLabelId label = ButtonLabelId::OK;
        ButtonFrameId frame = ButtonFrameId::BLUE;
        std::string sound = "OK2";
        bool closeFlag = true; // without it the window stays, and every press is told
    };

    struct Param {
        std::string titleText, messageText, subMessageText;
        ButtonParam button1, button2;
        std::string openSound = "WindowOpen", closeSound = "WindowClose";
        bool dispBorder = false;
        bool useTopClose = true; // also lets the background close the window
        Align anchor = Align::Center;
        int fontsize = 30;
    };

    // What every preset takes.
    struct Options {
        bool useTopClose = true;
        OnClose onClose; // inside the press
        OnClose onClosed; // when the window has gone
        std::string openSound = "WindowOpen";
    };
    static Options Defaults() { return {}; }

    void Open(Param param, OnClose onClose = {}, OnClose onClosed = {});
    // For an answer that the game can't go on without: `ask` opens the dialog, once more whenever another has taken the
    // window over.
    TaskOf<ButtonResultID> CoInsist(Callback<OnClose> ask);
    // Like a press of the top close button, if a dialog is open.
    void ForcedClose();
    // These tell the open dialog's callbacks, and close nothing.
    void CloseInvoke(ButtonResultID id) const;
    void ClosedInvoke(ButtonResultID id) const;
    // From `Open` until the window has gone.
    bool IsNowOpen() const { return current != nullptr; }

    static Param ParamCancelOk(std::string title, std::string message, bool useTopClose = true);

    void PresetOpenOk(std::string title, std::string message, Options options = Defaults());
    void PresetOpenOk(Param param, std::string title, std::string message, Options options = Defaults());
    void PresetOpenClose(std::string title, std::string message, Options options = Defaults());
    void PresetOpenInquiry(std::string title, std::string message, Options options = Defaults());
    void PresetOpenCancelOk(std::string title, std::string message, Options options = Defaults());
    void PresetOpenDenialAdmit(std::string title, std::string message, Options options = Defaults());
    void PresetOpenStock(std::string title, std::string message, Options options = Defaults());
    void PresetOpenCloseTraining(std::string title, std::string message, Options options = Defaults());
    void PresetOpenCancelExtension(std::string title, std::string message, Options options = Defaults());
    void PresetOpenTitleRetry(std::string title, std::string message, Options options = Defaults());
    void PresetOpenCancelDiamond(std::string title, std::string message, Options options = Defaults());
    void PresetOpenNoYes(std::string title, std::string message, Options options = Defaults());
    void PresetOpenOkAddSub(
        std::string title, std::string message, std::string subMessage, Options options = Defaults());
    void PresetOpenCancelOkAddSub(
        std::string title, std::string message, std::string subMessage, Options options = Defaults());

private:
    // One use of the window, with its own callbacks and result, so that none can be told another's.
    struct Opening {
        enum class Phase { Opening, Shown, Closing };

        Param param;
        OnClose onClose, onClosed;
        ButtonResultID result = ButtonResultID::CLOSE;
        Phase phase = Phase::Opening;
    };

    void OpenPreset(Param param, Options options);
    void Fill(const Param& param);
    void Dress(ButtonEx& button, const ButtonParam& param) const;
    void OnButton(ButtonResultID pressed);
    void OnBackground();
    void OnUpdate() override;
    Task CoOpen();
    Task CoClose();

    std::shared_ptr<Opening> current;
    TaskHandle motion;

    Ref<Object> obj, objBorrder;
    Ref<AnimatorWrapper> anim;
    Ref<ButtonEx> button1, button2, closeButton;
    Ref<Text> titleText, messageText, subMessageText;
    Ref<LayoutItem> messageLayout;
    float minHeightSingle = 0, minHeightTMulti = 200; // of the message without and with a second one
    Ref<ButtonLooks> buttonLooks;

    DESCRIBE(SimpleStretchWindow, (Component), obj, objBorrder, anim, button1, button2, closeButton, titleText,
        messageText, subMessageText, messageLayout, minHeightSingle, minHeightTMulti, buttonLooks, OnButton,
        OnBackground)
};

using ButtonResultID = SimpleStretchWindow::ButtonResultID;

// The one in the global interface.
SimpleStretchWindow& CommonDialog();

} // namespace game
