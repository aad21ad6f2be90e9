// The home page's banners of the running event and of the side events. Side events beyond the banners are not shown.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace engine {
class TextureImage;
}

namespace game {

class HomeLinks;
class MainSubEventBanner;
struct ReceiveMainMypage;

class HomeEvents : public Component {
public:
    void Set(const ReceiveMainMypage& reply);

private:
    void SetRunningEvent(int id);

    Ref<HomeLinks> links;
    Ref<Object> eventBannerButton;
    Ref<TextureImage> eventBannerImage;
    std::vector<Ref<MainSubEventBanner>> subEventBanner;

    DESCRIBE(HomeEvents, (Component), links, eventBannerButton, eventBannerImage, subEventBanner)
};

} // namespace game
