// The picture behind the pages. Requests run one after the other, and each tells its callback once whether the picture
// now shows: within the call if it did already. After a failure the old picture stays, and the name can be asked for
// again. Where a fade covers the pages, the picture changes at once.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace engine {
class Texture;
class TextureImage;
} // namespace engine

namespace game {

class AtlasAccessor;
class Main;

class MainBgManager : public Component {
public:
    void Init(AtlasAccessor& accessor);
    void Set(std::string bgName, Callback<bool> callback = {});
    void SetCrossFade(std::string bgName, Callback<bool> callback = {});

    bool IsMoving() const override { return lastChange.IsRunning(); }

    std::string currentBgName; // that shows or is on its way

private:
    void Request(std::string bgName, bool crossFade, Callback<bool> callback);
    Task CoChange(TaskHandle previous, std::string bgName, bool crossFade, Callback<bool> callback);
    TaskOf<std::shared_ptr<Texture>> CoLoad(std::string bgName);
    Task CoFadeTo(std::shared_ptr<Texture> picture);
    void ReleaseCurrent();

    Ref<TextureImage> frontImage, backImage; // the second holds the incoming picture, behind the first
    Ref<AtlasAccessor> atlasAccessor;
    Ref<Main> main;
    TaskHandle lastChange;

    DESCRIBE(MainBgManager, (Component), frontImage, backImage, main)
};

} // namespace game
