/*
 * Turns the usual questions into a `Param` and opens them, nearly all through `OpenPreset`, which
 * lays the caller's `Options` over it and calls `Open`. In the presets with two buttons, BUTTON_1
 * is the one that declines and BUTTON_2 the one that goes ahead, so callers compare with BUTTON_2.
 * Those with a single button can also be answered with Enter.
 */
#include "game/ui/global/SimpleStretchWindow.h"

namespace game {
namespace {

using Label = SimpleStretchWindow::ButtonLabelId;
using ButtonParam = SimpleStretchWindow::ButtonParam;

// Everything not named keeps its default, so the button sounds "OK2" and closes the window.
ButtonParam Blue(Label label)
{
    return {.enable = true, .label = label};
}

// Marks the refusing button in most pairs; it differs from `Blue` in the frame alone.
ButtonParam Red(Label label)
{
    return {.enable = true, .label = label, .frame = SimpleStretchWindow::ButtonFrameId::RED};
}

} // namespace

auto SimpleStretchWindow::OpenPreset(Param param, Options options) -> Answer
{
    // The options win over what `param` came with, so a caller who passes a `Param` must set the
    // top close button and the opening sound in `options`.
    param.useTopClose = options.useTopClose;
    param.openSound = options.openSound;
    return Open(std::move(param), options.onClose, options.onClosed);
}

// Only builds the `Param`, for callers who want to change more before they open it.
SimpleStretchWindow::Param SimpleStretchWindow::ParamCancelOk(std::string title, std::string message, bool useTopClose)
{
    return {.titleText = title,
        .messageText = message,
        .button1 = Red(Label::CANCEL),
        .button2 = Blue(Label::OK),
        .useTopClose = useTopClose};
}

// Keeps the rest of the caller's `param`, such as the font size, the anchor, the second message,
// and the first button's sound and `closeFlag`. A second button enabled there stays too.
auto SimpleStretchWindow::PresetOpenOk(Param param, std::string title, std::string message, Options options) -> Answer
{
    param.titleText = title;
    param.messageText = message;
    param.button1.enable = true;
    param.button1.label = Label::OK;
    param.button1.frame = ButtonFrameId::BLUE;
    return OpenPreset(std::move(param), options);
}

auto SimpleStretchWindow::PresetOpenOk(std::string title, std::string message, Options options) -> Answer
{
    // The values go by position: title, message, second message, first button. The second button
    // keeps `enable` false and is not shown.
    return OpenPreset({title, message, {}, Blue(Label::OK)}, options);
}

auto SimpleStretchWindow::PresetOpenClose(std::string title, std::string message, Options options) -> Answer
{
    return OpenPreset({title, message, {}, Blue(Label::CLOSE)}, options);
}

auto SimpleStretchWindow::PresetOpenInquiry(std::string title, std::string message, Options options) -> Answer
{
    // Left alignment also makes `Fill` set the message as prose.
    return OpenPreset(
        {.titleText = title, .messageText = message, .button1 = Blue(Label::INQUIRY), .anchor = Align::Left}, options);
}

auto SimpleStretchWindow::PresetOpenCancelOk(std::string title, std::string message, Options options) -> Answer
{
    return OpenPreset({title, message, {}, Red(Label::CANCEL), Blue(Label::OK)}, options);
}

auto SimpleStretchWindow::PresetOpenDenialAdmit(std::string title, std::string message, Options options) -> Answer
{
    return OpenPreset({title, message, {}, Red(Label::DENIAL), Blue(Label::ADMIT)}, options);
}

auto SimpleStretchWindow::PresetOpenStock(std::string title, std::string message, Options options) -> Answer
{
    return OpenPreset({title, message, {}, Red(Label::CANCEL), Blue(Label::ADD_STOCK_EQUIP)}, options);
}

auto SimpleStretchWindow::PresetOpenCloseTraining(std::string title, std::string message, Options options) -> Answer
{
    // Both are blue, since closing here is no refusal. BUTTON_2 is the one that leads to the
    // training.
    return OpenPreset({title, message, {}, Blue(Label::CLOSE), Blue(Label::UNIT_TRAINING)}, options);
}

auto SimpleStretchWindow::PresetOpenCancelExtension(std::string title, std::string message, Options options) -> Answer
{
    return OpenPreset({title, message, {}, Red(Label::CANCEL), Blue(Label::EXTENSION)}, options);
}

auto SimpleStretchWindow::PresetOpenTitleRetry(std::string title, std::string message, Options options) -> Answer
{
    // With the top close button on, the answer can also be CLOSE, which is neither the title nor a
    // retry. Callers who need one of the two turn `useTopClose` off.
    return OpenPreset({title, message, {}, Red(Label::GO_TO_TITLE), Blue(Label::RETRY)}, options);
}

auto SimpleStretchWindow::PresetOpenCancelDiamond(std::string title, std::string message, Options options) -> Answer
{
    return OpenPreset({title, message, {}, Red(Label::CANCEL), Blue(Label::DIAMOND)}, options);
}

auto SimpleStretchWindow::PresetOpenNoYes(std::string title, std::string message, Options options) -> Answer
{
    return OpenPreset({title, message, {}, Blue(Label::NO), Blue(Label::YES)}, options);
}

auto SimpleStretchWindow::PresetOpenOkAddSub(
    std::string title, std::string message, std::string subMessage, Options options) -> Answer
{
    // A second message that is not empty makes `Fill` use `minHeightTMulti` for the first, 200
    // unless the prefab says otherwise.
    return OpenPreset({title, message, subMessage, Blue(Label::OK)}, options);
}

auto SimpleStretchWindow::PresetOpenCancelOkAddSub(
    std::string title, std::string message, std::string subMessage, Options options) -> Answer
{
    // The top close button is on by default here, but `OpenPreset` sets it from `options`
    // afterwards.
    Param param = ParamCancelOk(title, message);
    param.subMessageText = subMessage;
    // The one preset that turns the border on; `PresetOpenOkAddSub` shows its second message
    // without it.
    param.dispBorder = true;
    return OpenPreset(std::move(param), options);
}

} // namespace game
