// The strip of banners above the notices' list. It turns by itself while no finger holds it, and without a banner it
// leaves its room to the list.
#pragma once

#include "game/ui/lists/InfiniteScrollItemBase.h"

namespace engine {
class Text;
class Texture;
class TextureImage;
} // namespace engine

namespace game {

class InfiniteContent;
class InfoListArea;
class MultiPageInfoIcon;
class SnapScrollRectEx;

class InfoScrollBannerArea : public Component {
public:
    struct Banner {
        int index; // of its notice
        std::shared_ptr<Texture> picture;
    };

    void Clear();
    // Fetches the pictures of the list's banners, and then shows those that could be had.
    Task InitializeBannerArea();

    std::vector<Banner> banners;

private:
    void OnUpdate() override;
    void OnChangePage(int page);

    Ref<InfoListArea> listArea;
    Ref<Object> strip, arrows;
    Ref<SnapScrollRectEx> snapScroll;
    Ref<InfiniteContent> content;
    Ref<MultiPageInfoIcon> markerArea;
    float timeAutoScrollInterval = 5;
    float timeAutoScroll = 0;

    DESCRIBE(InfoScrollBannerArea, (Component), listArea, strip, arrows, snapScroll, content, markerArea,
        timeAutoScrollInterval, OnChangePage)
};

class InfoBanner : public InfiniteScrollItemBase {
public:
    void UpdateItem(int count) override;

private:
    void OnOpenDescription();

    Ref<InfoListArea> listArea;
    Ref<InfoScrollBannerArea> bannerArea;
    Ref<TextureImage> infoImage;
    Ref<Text> textPeriod;

    DESCRIBE(InfoBanner, (InfiniteScrollItemBase), listArea, bannerArea, infoImage, textPeriod, OnOpenDescription)
};

} // namespace game
