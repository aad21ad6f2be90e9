// The small banner of a side event. An event that the tables lack, or one of another kind, has no picture.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace engine {
class TextureImage;
}

namespace game {

class MainSubEventBanner : public Component {
public:
    void Set(int eventId, Callback<int> onClick);

private:
    void OnClickButton() { callOnClick(id); }

    Ref<TextureImage> rawimage;
    int id = 0;
    Callback<int> callOnClick;

    DESCRIBE(MainSubEventBanner, (Component), rawimage, OnClickButton)
};

} // namespace game
