// The scene that the game starts with: a splash, the notices of "BootLogo" on top of it, and then the title.
// It runs before the global state exists, and so loads its scenes straight through the engine.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace engine {
class Image;
}

namespace game {

class Boot : public Component {
public:
    // What the first scenes tell each other: Service<Boot::Progress>().
    struct Progress {
        bool isBoot = true; // no title has been shown yet
        bool isLogoEnd = false;
    };

private:
    void OnCreate() override;
    void OnStart() override { Run(CoStart()); }
    Task CoStart();

    Ref<Object> splashImage;
    Ref<Image> fadeImage;

    DESCRIBE(Boot, (Component), splashImage, fadeImage)
};

} // namespace game
