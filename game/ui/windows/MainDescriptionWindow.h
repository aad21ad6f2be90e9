// A window with a title and a description: "Prefab/Main/Common/MainDescriptionWindow".
#pragma once

#include "game/ui/framework/BaseWindow.h"

namespace engine {
class Text;
}

namespace game {

class AnimatorWrapper;

class MainDescriptionWindow : public BaseWindow {
public:
    // Opens it; one that is shown only takes the new texts.
    void SetDescriptionWindow(std::string title, std::string description);
    void OnClickCloseButton();

protected:
    virtual Task AnimeOutPage();

private:
    Ref<Text> textTitle, textDescription;
    Ref<AnimatorWrapper> animWrapper;
    float speedAnime = 1;

    DESCRIBE(
        MainDescriptionWindow, (BaseWindow), textTitle, textDescription, animWrapper, speedAnime, OnClickCloseButton)
};

} // namespace game
