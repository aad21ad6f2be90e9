// The six buttons at the bottom of the Main scene, and their badges. A badge keeps what the last call gave it.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"
#include "game/data/kinds/SubPage.h"

namespace engine {
class Text;
class TextureImage;
} // namespace engine

namespace game {

class AnimatorWrapper;
class MainManager;
struct ReceiveNoticeGet;

class MainFooter : public Component {
public:
    void In();
    void Out();
    // Makes the buttons do nothing.
    void SetTouchBlock(bool flag) { touchBlock = flag; }

    // The number of friend requests, which this also writes to the game model.
    void SetCountMenuBadge(int count);
    void SetEnableShopBadge(bool flag);
    void SetEnableNewGachaBadge(bool flag);
    // Shows how many gacha tickets the player has.
    void SetGachaBadge();
    // Marks the gacha and the shop with the captions of their campaigns. An unknown id shows nothing.
    void SetEnableCampaign(const std::vector<int>& campaignIds);
    void SetMypageBadge(bool flag);
    void OnNotice(const ReceiveNoticeGet& notice);

private:
    void OnStart() override;
    void ShowCampaign(Object& marker, TextureImage& caption, const std::string& assetName);

    void OnClickPageButton(SubPage page);
    void OnClickGachaButton();
    void OnClickShopButton();
    void OnClickMenuButton();
    Task CoOpenMenu();

    OptionalRef<MainManager> mainManager;
    Ref<Object> obj, mypageBadge, gachaBadge, menuBadge, campGachaObj, campShopObj;
    Ref<AnimatorWrapper> shopBadge, newGachaBadge;
    Ref<Text> gachaTicketNum;
    Ref<TextureImage> campGachaTextImage, campShopTextImage;
    bool touchBlock = false;

    DESCRIBE(MainFooter, (Component), mainManager, obj, mypageBadge, gachaBadge, menuBadge, campGachaObj, campShopObj,
        shopBadge, newGachaBadge, gachaTicketNum, campGachaTextImage, campShopTextImage, OnClickPageButton,
        OnClickGachaButton, OnClickShopButton, OnClickMenuButton)
};

} // namespace game
