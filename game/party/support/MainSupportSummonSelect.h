// The page SupportSummonSelect: the player borrows another player's summon for the coming battle. Whoever opens it
// sets the SupportSummonSelectCookie first. The offers are fetched on every entry but a return.
//
// A player who has joined a room and goes anywhere but there leaves that room.
#pragma once

#include "game/party/support/SupportCandidates.h"
#include "game/ui/framework/BasePageStagind.h"

namespace game {

class ButtonEXToggleGroupSingle;
class InfiniteContent;
class SummonDetailWindow;

class MainSupportSummonSelect : public BasePageStagind {
public:
    void Init(PageParam param) override;
    Task CoCheckExit(PageParam param) override;
    void Exit(PageParam param) override;

    void GotoNextPage(const SupportParam& chosen);
    void OpenDetailWindow(const SummonIconParam& summon);

    std::vector<SupportParam> shown;

private:
    Task CoInit(PageParam param);
    Task CoGetSupportList(bool cameBack);
    Task CoTutorial();
    void MakeRoomForFooter(bool hasFooter);
    void UpdateItem();
    void OnClickFilterButton();
    void FilterIcon(FriendShip filter);

    void OpenDialogUnion(bool isTimeOut);
    Task CoUnionNet(int64_t sessionId);

    Ref<ButtonEXToggleGroupSingle> toggle; // a button for each element, and the last for all
    Ref<InfiniteContent> list;
    Ref<Object> change, groupRoot, friendMark, groupMark; // on the filter button
    float footerHeight = 0; // what the page gains without the footer

    Ref<SummonDetailWindow> windowSummonDetail;

    DESCRIBE(MainSupportSummonSelect, (BasePageStagind), toggle, list, change, groupRoot, friendMark, groupMark,
        footerHeight, UpdateItem, OnClickFilterButton)
};

} // namespace game
