// An event's banner with the time that it has left: "Prefab/Main/Quest/EventBanner".
#pragma once

#include "engine/scene/Object.h"
#include "game/quest/data/MainQuestData.h"

namespace engine {
class Text;
class TextureImage;
} // namespace engine

namespace game {

class EventBannerView : public Component {
public:
    void Set(const MainQuestData::Event& event, bool showsTime);

private:
    Ref<TextureImage> bannerImage;
    Ref<Object> limitRoot, weekKeyImage;
    Ref<Text> nameText, limitText; // the name lies under the picture, in case that doesn't come

    DESCRIBE(EventBannerView, (Component), bannerImage, limitRoot, weekKeyImage, nameText, limitText)
};

} // namespace game
