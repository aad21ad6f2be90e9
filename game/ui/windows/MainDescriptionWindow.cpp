/*
 * Shows a title and a description, with one animation to open and another to close.
 */
#include "game/ui/windows/MainDescriptionWindow.h"

#include "engine/scene/Object.h"
#include "engine/ui/Text.h"
#include "game/core/tasks/AnimatorWrapper.h"
#include "game/sound/SoundManager.h"

namespace game {

REGISTER(MainDescriptionWindow)

void MainDescriptionWindow::SetDescriptionWindow(std::string title, std::string description)
{
    PlaySound("WindowOpen");
    textTitle->text = std::move(title);
    textDescription->text = std::move(description);
    // A window already shown takes the new texts without playing its opening again.
    if (obj->IsActive())
        return;
    Show(obj);
    animWrapper->Play("Window@Open", speedAnime);
}

void MainDescriptionWindow::OnClickCloseButton()
{
    PlaySound("WindowClose");
    Run(AnimeOutPage());
}

Task MainDescriptionWindow::AnimeOutPage()
{
    animWrapper->Play("Window@Close", speedAnime);
    // The object stays active until the animation ends; hidden at once, the closing would not be
    // seen.
    co_await Until([&] { return animWrapper->IsEndAnim(); });
    Hide(obj);
}

} // namespace game
