// One banner of the carousel. That of the open event also tells how long the event still runs, or that it has ended.
#pragma once

#include "game/events/EventBanner.h"
#include "game/ui/lists/InfiniteScrollItemBase.h"

namespace engine {
class Text;
class TextureImage;
} // namespace engine

namespace game {

class BannerNode : public InfiniteScrollItemBase {
public:
    void UpdateItem(int count) override;

private:
    void onClickBannerNode();
    void ShowPeriod();
    Task CoUpdateLimit();

    Ref<EventBanner> banner;
    Ref<TextureImage> imageBanner;
    Ref<Text> eventLimitText, eventStateText; // each is shown with its parent, a plate
    std::optional<EventBanner::Param> paramBanner;
    TaskHandle countdown;

    DESCRIBE(
        BannerNode, (InfiniteScrollItemBase), banner, imageBanner, eventLimitText, eventStateText, onClickBannerNode)
};

} // namespace game
