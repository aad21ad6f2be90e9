/*
 * Shows how far some work has come, as a message, a text and a slider. The longer overloads set
 * their own part and pass the rest down, so all of them end in the one that writes the text and
 * the slider.
 */
#include "game/ui/global/ProgressBar.h"

#include "engine/format/Format.h"
#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/tasks/AnimatorWrapper.h"

namespace game {

REGISTER(ProgressBar)

std::string ProgressBar::GetProgStr(float val)
{
    // Clamped first, so 1.2 reads 100% and -0.5 reads 0%.
    return Format("{0}%", engine::ToInt(Clamp01(val) * 100));
}

void ProgressBar::Show(bool flag)
{
    // `Set` comes through here with each new value, and the animations must not start again every
    // time.
    if (flag == IsShow())
        return;
    obj->SetActive(flag);
    if (flag) {
        ringAnim->Play("Ring@Loop");
        messageAnim->Play("Alpha@2");
    }
}

bool ProgressBar::IsShow() const
{
    return obj->IsActive();
}

void ProgressBar::Set(bool show, std::string message, float val)
{
    Set(show, std::move(message), GetProgStr(val), val);
}

void ProgressBar::Set(bool show, std::string message, std::string progText, float val)
{
    Show(show);
    _Set(std::move(message), std::move(progText), val);
}

void ProgressBar::_Set(std::string message, std::string progText, float val)
{
    messageText->text = std::move(message);
    _Set(std::move(progText), val);
}

void ProgressBar::_Set(std::string progText, float val)
{
    progressText->text = std::move(progText);
    slider->SetAmount(val);
}

void ProgressBar::SetScaleSize(float x, float y)
{
    Host().scale = {x, y, 1};
}

void ProgressBar::SetPosition(float x, float y)
{
    Host().SetLocalPosition({x, y, 1});
}

} // namespace game
