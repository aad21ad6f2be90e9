// The game's one message box: a title, a message, perhaps a second one, and one or two buttons. It grows with its text,
// which scrolls where the screen ends.
//
//     if (co_await CommonDialog().PresetOpenCancelOk("確認", "売却しますか？") == ButtonResultID::BUTTON_2) …
//
// A later opening takes the window over. One that is closing is finished first; one that is just shown is displaced and
// comes again when the later one has gone, so that no answer is ever lost. A task's question comes again as long as the
// task waits, one with a callback until the scene changes, and what nobody waits for is dropped. None comes again on
// another page, unless it has no top close button and so has to be answered.
//
// A callback may open the next dialog at once. The window blocks touches while it opens and closes, pauses every
// `TouchHold` while it stands, and survives a change of scene: guard callbacks that belong to a screen.
#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Task.h"
#include "engine/ui/Text.h"
#include "game/Prelude.h"

namespace engine {
class LayoutItem;
class ScrollView;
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
        Align anchor = Align::Center; // Left is for long texts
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

    class Answer;

    Answer Open(Param param, OnClose onClose = {}, OnClose onClosed = {});
    // Like a press of the top close button, if a dialog is open.
    void ForcedClose();
    // The same for those displaced that have such a button. A change of page does this.
    void CloseDisplaced();
    // These tell the open dialog's callbacks, and close nothing.
    void CloseInvoke(ButtonResultID id) const;
    void ClosedInvoke(ButtonResultID id) const;
    // From `Open` until the window has gone.
    bool IsNowOpen() const { return current != nullptr; }

    static Param ParamCancelOk(std::string title, std::string message, bool useTopClose = true);

    Answer PresetOpenOk(std::string title, std::string message, Options options = Defaults());
    Answer PresetOpenOk(Param param, std::string title, std::string message, Options options = Defaults());
    Answer PresetOpenClose(std::string title, std::string message, Options options = Defaults());
    Answer PresetOpenInquiry(std::string title, std::string message, Options options = Defaults());
    Answer PresetOpenCancelOk(std::string title, std::string message, Options options = Defaults());
    Answer PresetOpenDenialAdmit(std::string title, std::string message, Options options = Defaults());
    Answer PresetOpenStock(std::string title, std::string message, Options options = Defaults());
    Answer PresetOpenCloseTraining(std::string title, std::string message, Options options = Defaults());
    Answer PresetOpenCancelExtension(std::string title, std::string message, Options options = Defaults());
    Answer PresetOpenTitleRetry(std::string title, std::string message, Options options = Defaults());
    Answer PresetOpenCancelDiamond(std::string title, std::string message, Options options = Defaults());
    Answer PresetOpenNoYes(std::string title, std::string message, Options options = Defaults());
    Answer PresetOpenOkAddSub(
        std::string title, std::string message, std::string subMessage, Options options = Defaults());
    Answer PresetOpenCancelOkAddSub(
        std::string title, std::string message, std::string subMessage, Options options = Defaults());

private:
    // One use of the window, with its own callbacks and result, so that none can be told another's.
    struct Opening {
        enum class Phase { Opening, Shown, Closing, Gone };

        Param param;
        OnClose onClose, onClosed;
        ButtonResultID result = ButtonResultID::CLOSE;
        Phase phase = Phase::Opening;
    };

    Answer OpenPreset(Param param, Options options);
    void Begin(std::shared_ptr<Opening> opening);
    void AskAgain();
    static void Finish(Opening& opening);
    void Fill(const Param& param);
    void FitMessage();
    void Dress(ButtonEx& button, const ButtonParam& param) const;
    void OnButton(ButtonResultID pressed);
    void OnBackground();
    void OnUpdate() override;
    Task CoOpen();
    Task CoClose();

    std::shared_ptr<Opening> current;
    std::vector<std::shared_ptr<Opening>> displaced; // oldest first
    bool isFree = false; // since the last frame, so that whoever waited for the last answer has gone on
    TaskHandle motion;

    Ref<Object> obj, objBorrder, frame, crest;
    Ref<AnimatorWrapper> anim;
    Ref<ButtonEx> button1, button2, closeButton;
    Ref<Text> titleText, messageText, subMessageText;
    Ref<LayoutItem> messageLayout, messageRoom;
    Ref<ScrollView> messageView;
    float minHeightSingle = 0, minHeightTMulti = 200; // of the message without and with a second one
    Ref<ButtonLooks> buttonLooks;

    DESCRIBE(SimpleStretchWindow, (Component), obj, objBorrder, frame, crest, anim, button1, button2, closeButton,
        titleText, messageText, subMessageText, messageLayout, messageRoom, messageView, minHeightSingle,
        minHeightTMulti, buttonLooks, OnButton, OnBackground)
};

// The answer to one opening, for a task to await. It comes when the window has gone.
class SimpleStretchWindow::Answer final : public Wait {
public:
    Answer AtPress() const; // comes inside the press instead
    bool IsOnShow() const; // no other dialog has taken the window over

    bool HasCome() const;
    bool IsOver(const Tick&) override { return HasCome(); }
    ButtonResultID Result() const { return opening->result; }

private:
    friend class SimpleStretchWindow;
    Answer(SimpleStretchWindow& window, std::shared_ptr<Opening> opening);

    Ref<SimpleStretchWindow> window;
    std::shared_ptr<Opening> opening;
    bool isAtPress = false;
};

using ButtonResultID = SimpleStretchWindow::ButtonResultID;

// The one in the global interface.
SimpleStretchWindow& CommonDialog();

} // namespace game
