// The page RaidList: the bosses of the raid event. A tap joins one, or collects the result of one that was beaten.
// The list is fetched on entry, on request and after a refusal, never by a timer.
#pragma once

#include "game/events/EventPage.h"
#include "game/events/raid/RaidListing.h"
#include "game/ui/lists/InfiniteScrollItemBase.h"

namespace engine {
class Image;
class Text;
class TextureImage;
} // namespace engine

namespace game {

class ButtonEx;
class InfiniteContent;

class MainRaidList : public EventPage {
public:
    void Init(PageParam param) override;
    void OnClickNode(const RaidListing& boss);

    std::vector<RaidListing> listNode;

private:
    Task CoInit(PageParam param);
    Task CoUpdateListNet();
    void OnClickUpdateButton();
    Task CoUpdateButtonCoolTime();
    void ActiveUpdateButton(bool isActive);

    Task CoJoinNet(RaidListing boss);
    void CollectResult(const RaidListing& boss);

    Ref<InfiniteContent> infinite;
    Ref<TextureImage> rawimageBanner;
    Ref<ButtonEx> btnExUpdate;
    Ref<Object> objDarkUpdate;

    DESCRIBE(MainRaidList, (EventPage), infinite, rawimageBanner, btnExUpdate, objDarkUpdate, OnClickUpdateButton)
};

class MainRaidListNode : public InfiniteScrollItemBase {
    void UpdateItem(int count) override;
    void DrawBossData(const RaidListing& boss);
    void OnClickNode();
    MainRaidList& Page() const { return *Host().FindAbove<MainRaidList>(); }

    Ref<TextureImage> banner;
    Ref<Text> bossLvText, bossDifficultyText, bossAPText, bossNameText, textInfo, textJoinNum, textCondition;
    Ref<Image> hpBar, imageInfo;
    Ref<Object> objHP, objHPZero, objCondition;

    DESCRIBE(MainRaidListNode, (InfiniteScrollItemBase), banner, bossLvText, bossDifficultyText, bossAPText,
        bossNameText, textInfo, textJoinNum, textCondition, hpBar, imageInfo, objHP, objHPZero, objCondition,
        OnClickNode)
};

} // namespace game
