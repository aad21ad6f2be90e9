// Keeps the training pictures that were asked for. Nothing uses it yet.
#pragma once

#include "engine/scene/Component.h"
#include "game/assets/Pictures.h"

namespace engine {
class Bundle;
}

namespace game {

class TempAtlasAccessor : public Component {
public:
    // Answers inside the call for a picture that it has, and with null for one that cannot be had.
    void GetSprite(int masterId, Callback<std::shared_ptr<Sprite>> callback);
    // Keeps all their pictures and gives the bundles back. A null one is logged.
    void OnLoadedBundle(const std::map<std::string, std::shared_ptr<Bundle>>& bundles);
    void ReleaseBundleAll() { sprites.clear(); }

private:
    std::map<std::string, std::shared_ptr<Sprite>> sprites; // by name

    DESCRIBE(TempAtlasAccessor, (Component))
};

} // namespace game
