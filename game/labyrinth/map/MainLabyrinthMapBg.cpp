/*
 * Keeps the normal and the hidden picture of a map as two layers, of which one is shown and
 * scrolled at a time. CoInit must load the pictures before they can be fitted to the window.
 * SetViewMap switches the layers at once, ChangeViewMap behind a fade, and `isHiddenMap` tells the
 * other methods which layer counts.
 */
#include "game/labyrinth/map/MainLabyrinthMapBg.h"

#include "engine/controls/ScrollView.h"
#include "engine/graphics/Texture.h"
#include "engine/scene/Waits.h"
#include "engine/ui/TextureImage.h"
#include "game/assets/Pictures.h"
#include "game/core/tasks/AnimatorWrapper.h"
#include "game/ui/global/TouchBlock.h"

namespace game {

REGISTER(MainLabyrinthMapBg)

Task MainLabyrinthMapBg::CoInit(int mapId)
{
    const std::string bundle = fmt::format("image/labyrinth/{:04}", mapId);
    const PictureOptions options{.isHeavyCheck = true};
    for (const bool isHidden : {false, true}) {
        const Picture picture =
            co_await CoLoadPicture(PictureAddress::In(bundle, isHidden ? "hidden_map" : "normal_map"), options);
        Layer(isHidden).At<TextureImage>().texture = picture.texture;
        Layer(isHidden).anchoredPosition = {};
    }
    FitToWindow();
}

// In a wide one the terraces go on to both sides.
void MainLabyrinthMapBg::FitToWindow()
{
    for (TextureImage* image : {normalScreen.Get(), hiddenScreen.Get()}) {
        // Without a texture there is no size to work from.
        if (!image->texture)
            continue;
        const Vec2 size = image->texture->Size();
        // In a view 2400 wide, a picture of 2000 gets a share of 1.2: the region starts at -0.1
        // and is 1.2 wide, and the layer becomes 2400 wide. In a narrower view the share stays 1
        // and the picture keeps its size.
        const float share = std::max(scroll->Host().Width() / size.x, 1.0f);
        image->region = {(1 - share) / 2, 0, share, 1};
        image->Host().size = {size.x * share, size.y};
    }
}

void MainLabyrinthMapBg::Release()
{
    normalScreen->texture = hiddenScreen->texture = nullptr;
}

Object& MainLabyrinthMapBg::Layer(bool isHidden) const
{
    return (isHidden ? hiddenScreen : normalScreen)->Host();
}

void MainLabyrinthMapBg::SetViewMap(bool isHidden)
{
    isHiddenMap = isHidden;
    Show(Layer(isHidden));
    Hide(Layer(!isHidden));
    // Stopped before the content changes, so a scroll under way isn't carried over to the other
    // layer.
    scroll->StopMovement();
    scroll->content = &Layer(isHidden);
}

void MainLabyrinthMapBg::SetMapPosition(Vec2 position)
{
    scroll->SetOffset(position);
}

Vec2 MainLabyrinthMapBg::nowAnchoredPosition() const
{
    return Layer(isHiddenMap).anchoredPosition;
}

void MainLabyrinthMapBg::SetBlur(bool isEnabled, bool isForce)
{
    // The swap stores the new state and yields the old one, so the animation plays only on a
    // change or when forced.
    if (std::exchange(isBlur, isEnabled) != isEnabled || isForce)
        bgFadeAnim->Play(isEnabled ? "bg@In_mini" : "bg@Out_mini");
}

void MainLabyrinthMapBg::ChangeViewMap()
{
    // A call during a change is dropped; otherwise two fades would run into each other and the map
    // would flip back.
    if (!change.IsRunning())
        change = Run(CoChangeViewMap());
}

Task MainLabyrinthMapBg::CoChangeViewMap()
{
    const TouchHold hold;
    co_await CoFade("bg@In");
    // Switched between the two fades. The incoming layer keeps its own position, as nothing here
    // moves it.
    SetViewMap(!isHiddenMap);
    co_await CoFade("bg@Out");
}

Task MainLabyrinthMapBg::CoFade(std::string state)
{
    bgFadeAnim->Play(state);
    co_await Until([this] { return bgFadeAnim->IsEndAnim(); });
}

} // namespace game
