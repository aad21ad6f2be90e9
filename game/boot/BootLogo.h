// The white screen between splash and title, which shows the caution about purchases and then the maker's logo.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace engine {
class Image;
}

namespace game {

// Uncovers each of its two cards, holds it, and covers it again.
class StartupSequenceAsync : public Component {
public:
    Task CoPlay();

private:
    Task CoShow(Ref<Object> card);

    Ref<Object> textObj, logoObj;
    Ref<Image> imageFront;

    DESCRIBE(StartupSequenceAsync, (Component), textObj, logoObj, imageFront)
};

class BootLogo : public Component {
private:
    void OnStart() override { Run(CoStart()); }
    Task CoStart();

    Ref<StartupSequenceAsync> sequence;

    DESCRIBE(BootLogo, (Component), sequence)
};

} // namespace game
