#include "game/ui/global/SimpleStretchWindow.h"

namespace game {
namespace {

using Label = SimpleStretchWindow::ButtonLabelId;
using ButtonParam = SimpleStretchWindow::ButtonParam;

ButtonParam Blue(Label label)
{
    return {.enable = true, .label = label};
}

ButtonParam Red(Label label)
{
    return {.enable = true, .label = label, .frame = SimpleStretchWindow::ButtonFrameId::RED};
}

} // namespace

void SimpleStretchWindow::OpenPreset(Param param, Options options)
{
    param.useTopClose = options.useTopClose;
    param.openSound = options.openSound;
    Open(std::move(param), options.onClose, options.onClosed);
}

SimpleStretchWindow::Param SimpleStretchWindow::ParamCancelOk(std::string title, std::string message, bool useTopClose)
{
    return {.titleText = title,
        .messageText = message,
        .button1 = Red(Label::CANCEL),
        .button2 = Blue(Label::OK),
        .useTopClose = useTopClose};
}

void SimpleStretchWindow::PresetOpenOk(Param param, std::string title, std::string message, Options options)
{
    param.titleText = title;
    param.messageText = message;
    param.button1.enable = true;
    param.button1.label = Label::OK;
    param.button1.frame = ButtonFrameId::BLUE;
    OpenPreset(std::move(param), options);
}

void SimpleStretchWindow::PresetOpenOk(std::string title, std::string message, Options options)
{
    OpenPreset({title, message, {}, Blue(Label::OK)}, options);
}

void SimpleStretchWindow::PresetOpenClose(std::string title, std::string message, Options options)
{
    OpenPreset({title, message, {}, Blue(Label::CLOSE)}, options);
}

void SimpleStretchWindow::PresetOpenInquiry(std::string title, std::string message, Options options)
{
    OpenPreset(
        {.titleText = title, .messageText = message, .button1 = Blue(Label::INQUIRY), .anchor = Align::Left}, options);
}

void SimpleStretchWindow::PresetOpenCancelOk(std::string title, std::string message, Options options)
{
    OpenPreset({title, message, {}, Red(Label::CANCEL), Blue(Label::OK)}, options);
}

void SimpleStretchWindow::PresetOpenDenialAdmit(std::string title, std::string message, Options options)
{
    OpenPreset({title, message, {}, Red(Label::DENIAL), Blue(Label::ADMIT)}, options);
}

void SimpleStretchWindow::PresetOpenStock(std::string title, std::string message, Options options)
{
    OpenPreset({title, message, {}, Red(Label::CANCEL), Blue(Label::ADD_STOCK_EQUIP)}, options);
}

void SimpleStretchWindow::PresetOpenCloseTraining(std::string title, std::string message, Options options)
{
    OpenPreset({title, message, {}, Blue(Label::CLOSE), Blue(Label::UNIT_TRAINING)}, options);
}

void SimpleStretchWindow::PresetOpenCancelExtension(std::string title, std::string message, Options options)
{
    OpenPreset({title, message, {}, Red(Label::CANCEL), Blue(Label::EXTENSION)}, options);
}

void SimpleStretchWindow::PresetOpenTitleRetry(std::string title, std::string message, Options options)
{
    OpenPreset({title, message, {}, Red(Label::GO_TO_TITLE), Blue(Label::RETRY)}, options);
}

void SimpleStretchWindow::PresetOpenCancelDiamond(std::string title, std::string message, Options options)
{
    OpenPreset({title, message, {}, Red(Label::CANCEL), Blue(Label::DIAMOND)}, options);
}

void SimpleStretchWindow::PresetOpenNoYes(std::string title, std::string message, Options options)
{
    OpenPreset({title, message, {}, Blue(Label::NO), Blue(Label::YES)}, options);
}

void SimpleStretchWindow::PresetOpenOkAddSub(
    std::string title, std::string message, std::string subMessage, Options options)
{
    OpenPreset({title, message, subMessage, Blue(Label::OK)}, options);
}

void SimpleStretchWindow::PresetOpenCancelOkAddSub(
    std::string title, std::string message, std::string subMessage, Options options)
{
    Param param = ParamCancelOk(title, message);
    param.subMessageText = subMessage;
    param.dispBorder = true;
    OpenPreset(std::move(param), options);
}

} // namespace game
