// An entry of the shop's list. It shows a pack, something for gold or a pack of diamonds, as the tab has it.
#pragma once

#include "game/shop/MainShopContensScroll.h"
#include "game/ui/lists/InfiniteScrollItemBase.h"

namespace engine {
class Image;
class Sprite;
class Text;
class TextureImage;
} // namespace engine

namespace game {

class DiamondFace;
class RewardIcon;
struct LimitedShopData;

// Keeps no product of its own: the lists belong to scrollContent and shopHome, and the node finds
// its entry there whenever it is drawn or tapped.
class MainShopContentScrollNode : public InfiniteScrollItemBase {
public:
    void UpdateItem(int count) override;
    // True at once for gold and diamonds, which have no banner to wait for.
    bool IsDrawn() const { return !awaitsBanner; }

private:
    using Pack = MainShopContensScroll::ShopContentInfo;
    using GoldProduct = MainShopContensScroll::ShopGoldContentInfo;

    void SetNodeParam(const Pack& pack);
    void SetNodeParam(const GoldProduct& product);
    void ShowContents(const LimitedShopData& row);
    void ShowContent(Image& image, KindParam::Category category, int id);
    void ShowDailyBrief(const LimitedShopData& row);
    // Leave endTime empty for what has no end in Unix time, as daily packs do.
    void ShowStock(const std::string& name, int stockNum, std::optional<int64_t> endTime);
    void ShowPrice(std::string price, std::shared_ptr<Sprite> icon, bool isCompensation);

    // Opens the purchase that fits the shown tab.
    void OnClickContent();
    void OnClick_BuyGold(const GoldProduct& product);
    Task CoPressDetailWindow();

    Ref<MainShopHome> shopHome;
    Ref<MainShopContensScroll> scrollContent;
    // Stands in for the whole of itemUIObj on the diamond tab.
    Ref<DiamondFace> diaUIObj;
    // Shown in pairs of which one is off: goldObj or packObj by the tab, contentsObj or dailyObj
    // by the pack's sale type.
    Ref<Object> itemUIObj, packObj, goldObj, contentsObj, dailyObj;
    Ref<Object> timeTextsObj, noLimitTextObj, andMoreTextObj, compensationImage, soldOutImage;
    Ref<Text> contentTitleText, remainingTimeText, priceText, stockText, haveNumText, descText, breakDownText, dayLast;
    Ref<TextureImage> bannerImage;
    Ref<Image> iconImage;
    Ref<RewardIcon> goldIcon, dailyIcon;
    std::vector<Ref<Object>> rootIcons; // for what a pack holds, each with an "Image" and a "NumText"
    std::shared_ptr<Sprite> diamondSprite, goldSprite;
    // Raised when a pack asks for its banner, and cleared by the banner's arrival or the next
    // UpdateItem.
    bool awaitsBanner = false;

    DESCRIBE(MainShopContentScrollNode, (InfiniteScrollItemBase), shopHome, scrollContent, diaUIObj, itemUIObj, packObj,
        goldObj, contentsObj, dailyObj, timeTextsObj, noLimitTextObj, andMoreTextObj, compensationImage, soldOutImage,
        contentTitleText, remainingTimeText, priceText, stockText, haveNumText, descText, breakDownText, dayLast,
        bannerImage, iconImage, goldIcon, dailyIcon, rootIcons, diamondSprite, goldSprite, OnClickContent,
        CoPressDetailWindow)
};

} // namespace game
