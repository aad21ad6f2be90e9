// The two windows that tell of a campaign's gifts, which the server has given already. Both take a row of
// CampaignBonusData, and call back when they have closed.
#pragma once

#include "game/data/kinds/ItemInfo.h"
#include "game/ui/framework/SharedObject.h"
#include "game/ui/framework/UIWindowBase.h"

namespace engine {
class Grid;
class Text;
class TextureImage;
} // namespace engine

namespace game {

class MainManager;

// In words, below the campaign's picture if it has one.
class CampaignWindow : public UIWindowBase {
public:
    static constexpr SharedObject SHARED = SharedAs("CampaignWindow");

    static std::string SetDescription(const std::vector<ItemInfo>& gifts);

    void Open(int campaignId, Callback<bool> callback);
    void OnClickClose() override;

private:
    Task CoOpen(std::string image);

    Ref<Text> textTitle, textDesc;
    Ref<TextureImage> rawimageBonus;
    Callback<bool> callbackClose;

    DESCRIBE(CampaignWindow, (UIWindowBase), textTitle, textDesc, rawimageBonus)
};

// In icons, after a countdown.
class CampaignRewardWindow : public UIWindowBase {
public:
    static constexpr SharedObject SHARED = SharedAs("CampaignRewardWindow");

    void Init(MainManager& manager);
    void Open(int id, Callback<> onEndCallback);
    void OnClickClose() override { Close(onEndEvent); }

private:
    Ref<Text> titleText, bodyText;
    Ref<Grid> gifts; // each cell with an "IconRoot" and a "Number"
    int mostColumns = 5;

    Ref<MainManager> mainManager;
    Callback<> onEndEvent;

    DESCRIBE(CampaignRewardWindow, (UIWindowBase), titleText, bodyText, gifts, mostColumns)
};

} // namespace game
