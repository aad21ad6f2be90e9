// The middle of the selection: the banner of the gacha in front with the tabs of its group, or the list of tickets.
#pragma once

#include "engine/scene/Object.h"
#include "game/gacha/page/GachaRecords.h"
#include "game/ui/lists/InfiniteScrollItemBase.h"

namespace engine {
class Image;
class Text;
class TextureImage;
} // namespace engine

namespace game {

class ButtonEx;
class InfiniteContent;
class MainGachaBadge;

struct PictureAddress;

// In "image/gacha_banner", "gacha_tab" or "gacha_banner_tab".
PictureAddress GachaPicture(std::string_view folder, int bannerId);

class MainGachaBanner : public Component {
public:
    // Of a tab group it shows the member of that index.
    void ShowGacha(const GachaHeldParam& entry, int member);
    void ShowTickets(std::vector<GachaTicketParam> tickets);

    Callback<int> onChooseMember, onUseTicket;
    std::vector<GachaTicketParam> ticketList;

private:
    void ShowMembers(const std::vector<GachaHeldParam>& members, int chosen);

    Ref<Object> bannerObj, ticketObj, tabButtonParent, heldTimeObj;
    Ref<TextureImage> imageBanner;
    Ref<Text> heldTimeText;
    Ref<MainGachaBadge> badge;
    Ref<ButtonEx> rootTabButton;
    Ref<InfiniteContent> content;
    Color unchosenColor;

    DESCRIBE(MainGachaBanner, (Component), bannerObj, ticketObj, tabButtonParent, heldTimeObj, imageBanner,
        heldTimeText, badge, rootTabButton, content, unchosenColor)
};

class MainGachaTicketNode : public InfiniteScrollItemBase {
public:
    void UpdateItem(int count) override;

private:
    MainGachaBanner& Banner() const;
    void OnClick_UseTicketButton();

    Ref<ButtonEx> useButton;
    Ref<Image> iconImage;
    Ref<Text> titleText, contentText, stockText;

    DESCRIBE(MainGachaTicketNode, (InfiniteScrollItemBase), useButton, iconImage, titleText, contentText, stockText,
        OnClick_UseTicketButton)
};

} // namespace game
