/*
 * Swaps the comic panel in an image and fades it in or out. A key picks the sprite and, if wanted,
 * the animator state of the same name; an empty key fades the image out.
 */
#include "game/story/player/window/MangaController.h"

#include "engine/animation/Animator.h"
#include "engine/ui/Image.h"

namespace game::adv {

REGISTER(MangaController)

void MangaController::ChangeSprite(const std::string& key, int opt)
{
    current = key;
    if (!key.empty())
        return ShowPanel(key, opt == 1);
    // The image is disabled only at the fade's end, or it would vanish at once.
    FadeTo(Color::White().WithAlpha(0), [this] { image->SetEnabled(false); });
    if (animator)
        animator->SetEnabled(false);
}

bool MangaController::IsEnable() const
{
    return image->IsEnabled();
}

void MangaController::ShowPanel(const std::string& key, bool animates)
{
    const auto panel = std::ranges::find(sprite_src, "ui_icon_scenario_" + key, &Sprite::name);
    if (panel == sprite_src.end())
        return Log::Error("There is no comic panel {}", key);
    image->sprite = *panel;
    image->SetEnabled(true);
    FadeTo(Color::White());
    if (animates && animator) {
        animator->SetEnabled(true);
        animator->Play(key, 0);
    }
}

void MangaController::FadeTo(Color color, Callback<> onEnd)
{
    // An earlier hide still under way must not disable the panel just shown.
    fading.Stop();
    fading = Tweens::ColorTo(image->Host(), color, {.seconds = 0.01f, .onEnd = std::move(onEnd)});
}

} // namespace game::adv
