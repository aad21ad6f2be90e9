// Keeps the training pictures that were asked for. Nothing uses it yet.
#pragma once

#include "engine/scene/Component.h"
#include "game/assets/Pictures.h"

namespace game {

class TempAtlasAccessor : public Component {
public:
    // Answers inside the call for a picture that it has, and with null for one that cannot be had.
    void GetSprite(int masterId, Callback<std::shared_ptr<Sprite>> callback);
    void ReleaseBundleAll() { sprites.clear(); }

private:
    std::map<int, std::shared_ptr<Sprite>> sprites;

    DESCRIBE(TempAtlasAccessor, (Component))
};

} // namespace game
