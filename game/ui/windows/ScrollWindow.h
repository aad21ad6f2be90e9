// A window round a recycling list (template "ui/ScrollWindow"). The list stands still while the window opens or is
// repainted, and begins at its start on every opening but the first.
#pragma once

#include "game/ui/framework/BaseWindow.h"

namespace engine {
class Image;
class ScrollView;
} // namespace engine

namespace game {

class InfiniteContent;

class ScrollWindow : public BaseWindow {
public:
    void Open(float delay = 0) override;
    // Counts as an opening.
    void Repaint();

    OptionalRef<Image> titleImage;
    Ref<InfiniteContent> infiniteContent;

protected:
    void OnOpened() override;
    void OnUpdate() override;

private:
    void PinContents();
    void ResetListUnlessFirst();
    void SetInertia(float rate);

    OptionalRef<Object> contents;
    OptionalRef<ScrollView> scrollRect;
    float decelerationRate = 0.135f;
    bool flagFirstOpen = true;

    DESCRIBE(ScrollWindow, (BaseWindow), titleImage, infiniteContent, contents, scrollRect, decelerationRate)
};

} // namespace game
