// The two layers of a floor in their scroll view, and the veil over them. Each layer keeps its own position.
#pragma once

#include "engine/scene/Object.h"
#include "game/Prelude.h"

namespace engine {
class ScrollView;
class TextureImage;
} // namespace engine

namespace game {

class AnimatorWrapper;

class MainLabyrinthMapBg : public Component {
public:
    Task CoInit(int mapId);
    void Release();

    void SetViewMap(bool isHidden);
    void SetMapPosition(Vec2 position); // of the layer on show
    Vec2 nowAnchoredPosition() const;
    Object& Layer(bool isHidden) const;

    void SetBlur(bool isEnabled, bool isForce = false);
    // To the other layer, behind the veil. Ignored while that is under way.
    void ChangeViewMap();

    bool isHiddenMap = false;

private:
    void OnUpdate() override { FitToWindow(); }
    void FitToWindow();
    Task CoChangeViewMap();
    Task CoFade(std::string state);

    bool isBlur = false;
    TaskHandle change;

    Ref<ScrollView> scroll;
    Ref<TextureImage> normalScreen, hiddenScreen;
    Ref<AnimatorWrapper> bgFadeAnim;

    DESCRIBE(MainLabyrinthMapBg, (Component), scroll, normalScreen, hiddenScreen, bgFadeAnim)
};

} // namespace game
