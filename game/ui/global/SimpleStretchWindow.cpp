/*
 * Runs one window for many questions. Each `Open` makes an `Opening`, which `Begin` puts in
 * `current`, fills in and animates; a press records the result, tells `onClose` and starts the
 * closing, after which `Finish` tells `onClosed`. An `Answer` shares the `Opening` and watches its
 * phase, so it stays right when another dialog takes the window. Those pushed aside wait in
 * `displaced`, and `AskAgain` brings them back one at a time from `OnUpdate`.
 */
#include "game/ui/global/SimpleStretchWindow.h"

#include "engine/controls/ScrollView.h"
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

constexpr float EDGE = 40; // at least, between the window and the end of the screen

void PlayIfNamed(const std::string& sound)
{
    if (!sound.empty())
        PlaySound(sound);
}

bool IsSceneChanging()
{
    return Share::Get().sceneManagerVeyra->IsMoving();
}

} // namespace

auto SimpleStretchWindow::Open(Param param, OnClose onClose, OnClose onClosed) -> Answer
{
    const auto opening = std::make_shared<Opening>(Opening{std::move(param), std::move(onClose), std::move(onClosed)});
    Begin(opening);
    return {*this, opening};
}

void SimpleStretchWindow::Begin(std::shared_ptr<Opening> opening)
{
    // `current` is emptied before `Finish` runs, so a dialog opened by that callback finds the
    // window free. The next pass then displaces it in favour of this opening.
    while (const auto previous = std::exchange(current, nullptr)) { // a callback may open one in between
        motion.Stop();
        // Stopping the motion also stopped `CoClose`, which would have finished this one, so it is
        // done here.
        if (previous->phase == Opening::Phase::Closing)
            Finish(*previous);
        else
            displaced.push_back(previous);
    }

    current = std::move(opening);
    current->phase = Opening::Phase::Opening;
    PlayIfNamed(current->param.openSound);
    Fill(current->param);
    motion = Run(CoOpen());
}

// A change of scene comes first: it may end whoever asks.
void SimpleStretchWindow::AskAgain()
{
    const bool isSceneChanging = IsSceneChanging();
    std::erase_if(displaced, [&](const std::shared_ptr<Opening>& opening) {
        // The list holds one share, so a count above one means that an `Answer` is still kept
        // somewhere.
        const bool hasCallback = opening->onClose || opening->onClosed, hasTask = opening.use_count() > 1;
        return !hasTask && (!hasCallback || isSceneChanging);
    });
    // The window must be free on two updates running. On the first, a task that got the last
    // answer can still go on and open its next dialog ahead of the displaced ones.
    const bool wasFree = std::exchange(isFree, !current);
    if (!wasFree || current || isSceneChanging || displaced.empty())
        return;
    // Copied before the erase, as the list may hold the last share.
    const std::shared_ptr<Opening> oldest = displaced.front();
    displaced.erase(displaced.begin());
    Begin(oldest);
}

void SimpleStretchWindow::Finish(Opening& opening)
{
    // The phase changes first, so an `Answer` asked from inside the callback already says that it
    // has come.
    opening.phase = Opening::Phase::Gone;
    opening.onClosed(opening.result);
}

SimpleStretchWindow::Answer::Answer(SimpleStretchWindow& window, std::shared_ptr<Opening> opening)
    : window(window), opening(std::move(opening))
{
}

SimpleStretchWindow::Answer SimpleStretchWindow::Answer::AtPress() const
{
    // A copy, so the original still waits until the window has gone.
    Answer answer = *this;
    answer.isAtPress = true;
    return answer;
}

bool SimpleStretchWindow::Answer::IsOnShow() const
{
    return window->current == opening;
}

bool SimpleStretchWindow::Answer::HasCome() const
{
    using enum Opening::Phase;
    // A button without `closeFlag` never leads to Closing, so its press does not end the wait even
    // with `AtPress`.
    return opening->phase == Gone || (isAtPress && opening->phase == Closing);
}

void SimpleStretchWindow::ForcedClose()
{
    OnButton(ButtonResultID::CLOSE);
}

void SimpleStretchWindow::CloseDisplaced()
{
    // The list is taken out whole because the callbacks may open dialogs and so change
    // `displaced`. Those that must be answered are put back in their order.
    for (const std::shared_ptr<Opening>& opening : std::exchange(displaced, {})) {
        if (!opening->param.useTopClose) {
            displaced.push_back(opening);
            continue;
        }
        opening->result = ButtonResultID::CLOSE;
        opening->onClose(opening->result);
        Finish(*opening);
    }
}

void SimpleStretchWindow::CloseInvoke(ButtonResultID id) const
{
    // The local share keeps the opening alive if its callback makes another one current.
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
    SetActive(crest, param.titleText.empty());
    messageText->text = param.messageText;
    messageText->align = param.anchor;
    messageText->prose = param.anchor == Align::Left;
    messageText->size = static_cast<float>(param.fontsize);
    subMessageText->text = param.subMessageText;
    messageLayout->minHeight = param.subMessageText.empty() ? minHeightSingle : minHeightTMulti;
    SetActive(subMessageText, !param.subMessageText.empty());
    SetActive(objBorrder, param.dispBorder);
    SetActive(closeButton, param.useTopClose);
    Dress(*button1, param.button1);
    Dress(*button2, param.button2);
    FitMessage();
}

void SimpleStretchWindow::FitMessage()
{
    // The first layout gives the content its height, and the second shows how tall the frame
    // becomes with all of it in view.
    LayOutNow(*obj);
    messageRoom->height = messageView->content->Height();
    LayOutNow(*obj);
    // Only what sticks out is taken off: a frame of 1000 in a screen of 900 needs 1080 with both
    // edges, so the message loses 180 and scrolls. A frame of 700 loses nothing.
    messageRoom->height -= std::max(frame->Height() + 2 * EDGE - obj->Height(), 0.0f);
    messageView->StopMovement();
    messageView->SetOffset({});
}

void SimpleStretchWindow::Dress(ButtonEx& button, const ButtonParam& param) const
{
    SetActive(&button, param.enable);
    buttonLooks->Dress(button, ToInt(param.label), ToInt(param.frame));
}

void SimpleStretchWindow::OnButton(ButtonResultID pressed)
{
    const std::shared_ptr<Opening> opening = current;
    // A second press while closing is ignored, so one opening is not answered twice. A press while
    // still opening counts, but makes no sound.
    if (!opening || opening->phase == Opening::Phase::Closing)
        return;
    const Param& param = opening->param;
    const ButtonParam top{.sound = param.closeSound};
    // The order follows `ButtonResultID`: CLOSE, BUTTON_1, BUTTON_2. `top` keeps the default
    // `closeFlag`, so CLOSE always closes.
    const ButtonParam& button = *std::array{&top, &param.button1, &param.button2}.at(ToInt(pressed));

    opening->result = pressed;
    if (opening->phase == Opening::Phase::Shown)
        PlayIfNamed(button.sound);
    if (button.closeFlag)
        opening->phase = Opening::Phase::Closing; // whoever takes the window over now finishes it
    CloseInvoke(pressed);
    // If the callback opened another dialog, `Begin` has already finished this one, and closing
    // now would hit the new one.
    if (current != opening || !button.closeFlag)
        return;
    motion.Stop();
    motion = Run(CoClose());
}

void SimpleStretchWindow::OnBackground()
{
    if (current && current->param.useTopClose)
        ForcedClose();
}

// Enter answers where there is no choice. A field that is written in has taken its own.
void SimpleStretchWindow::OnUpdate()
{
    AskAgain();
    // The window blocks touches while it moves, and this keeps Enter out for that time too.
    if (!current || AreTouchesBlocked())
        return;
    if (Input::WasPressed(Key::Enter) && current->param.button1.enable && !current->param.button2.enable)
        OnButton(ButtonResultID::BUTTON_1);
}

Task SimpleStretchWindow::CoOpen()
{
    // Holds were paused while a dialog stood, and must work again for the one taken below to have
    // effect.
    GlobalUI::Get().touchBlock->PauseHolds(false);
    const TouchHold hold;
    Show(obj);
    anim->Play("Window@Open");
    co_await Until([&] { return anim->IsEndAnim(); });
    current->phase = Opening::Phase::Shown;
    // From here the dialog can be touched even if something else, such as the busy sign, holds
    // touches.
    GlobalUI::Get().touchBlock->PauseHolds(true);
    BlockTouches(false);
}

Task SimpleStretchWindow::CoClose()
{
    GlobalUI::Get().touchBlock->PauseHolds(false);
    const TouchHold hold;
    anim->Play("Window@Close");
    co_await Until([&] { return anim->IsEndAnim(); });

    // Emptied before `Finish`, so that `onClosed` can open the next dialog at once.
    const std::shared_ptr<Opening> closed = std::exchange(current, nullptr);
    Hide(obj);
    Finish(*closed);
    // Left alone if `onClosed` opened another dialog, which lifts the block itself once it is
    // shown.
    if (!current)
        BlockTouches(false);
}

SimpleStretchWindow& CommonDialog()
{
    return *GlobalUI::Get().dialog;
}

} // namespace game
