#include "game/ui/global/SimpleStretchWindow.h"

#include "engine/input/Input.h"
#include "engine/layout/Layout.h"
#include "engine/scene/Object.h"
#include "engine/scene/Waits.h"
#include "game/core/state/Share.h"
#include "game/core/tasks/AnimatorWrapper.h"
#include "game/sound/SoundManager.h"
#include "game/ui/global/GlobalUI.h"
#include "game/ui/global/TouchBlock.h"
#include "game/ui/scenes/SceneManagerVeyra.h"
#include "game/ui/widgets/ButtonEx.h"
#include "game/ui/widgets/ButtonLooks.h"

namespace game {

REGISTER(SimpleStretchWindow)

namespace {

void PlayIfNamed(const std::string& sound)
{
    if (!sound.empty())
        PlaySound(sound);
}

} // namespace

void SimpleStretchWindow::Open(Param param, OnClose onClose, OnClose onClosed)
{
    motion.Stop();
    if (const auto previous = std::exchange(current, nullptr); previous && previous->phase == Opening::Phase::Closing)
        previous->onClosed(previous->result);
    motion.Stop(); // that callback may have opened one in between

    current = std::make_shared<Opening>(Opening{std::move(param), std::move(onClose), std::move(onClosed)});
    PlayIfNamed(current->param.openSound);
    Fill(current->param);
    motion = Run(CoOpen());
}

// A change of scene comes first: it may end whoever asks.
TaskOf<ButtonResultID> SimpleStretchWindow::CoInsist(Callback<OnClose> ask)
{
    Signal<ButtonResultID> answer;
    while (!answer.HasCome()) {
        ask(answer);
        co_await Until([&] {
            return answer.HasCome() || (!IsNowOpen() && !Share::Get().sceneManagerVeyra->IsMoving());
        });
    }
    co_return answer.Result();
}

void SimpleStretchWindow::ForcedClose()
{
    OnButton(ButtonResultID::CLOSE);
}

void SimpleStretchWindow::CloseInvoke(ButtonResultID id) const
{
    if (const std::shared_ptr<Opening> opening = current)
        opening->onClose(id);
}

void SimpleStretchWindow::ClosedInvoke(ButtonResultID id) const
{
    if (const std::shared_ptr<Opening> opening = current)
        opening->onClosed(id);
}

void SimpleStretchWindow::Fill(const Param& param)
{
    titleText->text = param.titleText;
    messageText->text = param.messageText;
    messageText->align = param.anchor;
    messageText->size = static_cast<float>(param.fontsize);
    subMessageText->text = param.subMessageText;
    messageLayout->minHeight = param.subMessageText.empty() ? minHeightSingle : minHeightTMulti;
    SetActive(subMessageText, !param.subMessageText.empty());
    SetActive(objBorrder, param.dispBorder);
    SetActive(closeButton, param.useTopClose);
    Dress(*button1, param.button1);
    Dress(*button2, param.button2);
}

void SimpleStretchWindow::Dress(ButtonEx& button, const ButtonParam& param) const
{
    SetActive(&button, param.enable);
    buttonLooks->Dress(button, ToInt(param.label), ToInt(param.frame));
}

void SimpleStretchWindow::OnButton(ButtonResultID pressed)
{
    const std::shared_ptr<Opening> opening = current;
    if (!opening || opening->phase == Opening::Phase::Closing)
        return;
    const Param& param = opening->param;
    const ButtonParam top{.sound = param.closeSound};
    const ButtonParam& button = *std::array{&top, &param.button1, &param.button2}.at(ToInt(pressed));

    opening->result = pressed;
    if (opening->phase == Opening::Phase::Shown)
        PlayIfNamed(button.sound);
    CloseInvoke(pressed);
    if (!button.closeFlag)
        return;
    if (current != opening) { // the callback has given the window to the next dialog
        opening->onClosed(pressed);
        return;
    }
    motion.Stop();
    motion = Run(CoClose());
}

void SimpleStretchWindow::OnBackground()
{
    if (current && current->param.useTopClose)
        ForcedClose();
}

// Enter answers where there is no choice.
void SimpleStretchWindow::OnUpdate()
{
    if (!current || AreTouchesBlocked())
        return;
    if (Input::WasPressed(Key::Enter) && current->param.button1.enable && !current->param.button2.enable)
        OnButton(ButtonResultID::BUTTON_1);
}

Task SimpleStretchWindow::CoOpen()
{
    const TouchHold hold;
    Show(obj);
    anim->Play("Window@Open");
    co_await Until([&] { return anim->IsEndAnim(); });
    current->phase = Opening::Phase::Shown;
    LetTouchesIn();
}

Task SimpleStretchWindow::CoClose()
{
    current->phase = Opening::Phase::Closing;
    const TouchHold hold;
    anim->Play("Window@Close");
    co_await Until([&] { return anim->IsEndAnim(); });

    const std::shared_ptr<Opening> closed = std::exchange(current, nullptr);
    Hide(obj);
    closed->onClosed(closed->result);
    if (!current)
        BlockTouches(false);
}

SimpleStretchWindow& CommonDialog()
{
    return *GlobalUI::Get().dialog;
}

} // namespace game
