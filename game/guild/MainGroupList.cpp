/*
 * Loads the player's guilds into a list and leads on from a tapped row. Where a tap or the back
 * button goes depends on the page before this one, which CameFromChat reads from the history.
 */
#include "game/guild/MainGroupList.h"

#include "game/data/kinds/SubPage.h"
#include "game/guild/GroupBanner.h"
#include "game/guild/GroupPages.h"
#include "game/model/BasePageParam.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/social/GuildMessages.h"
#include "game/social/common/RecordList.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/gauges/CountObject.h"

namespace game {

REGISTER(MainGroupList)

Task MainGroupList::CoLoad(PageParam param)
{
    // The list is bound to the member while that is still empty. The reply is then assigned to the
    // same vector, and Refresh makes the rows show it; a local vector would be gone by the time
    // rows are drawn.
    BindGroups(
        *list, *mainManager, groupParamList, [this](const GroupInfoData& group) { OnClick_Node(group.groupId); });
    groupParamList = (co_await AskServer(SendGuildList{}))->infoDataList;
    countObject->Set(static_cast<int>(groupParamList.size()), MAX_GROUP);
    list->Refresh(0);
}

bool MainGroupList::CameFromChat() const
{
    // Asked at each tap rather than stored, so both handlers go by the history as it stands then.
    return mainManager->main->GetBeforeHistory() == SubPage::GroupChat;
}

void MainGroupList::OnClick_Node(int groupId)
{
    PlaySound("OK2");
    if (CameFromChat())
        OpenGroupChat(*mainManager, groupId, FadeType::Page);
    else
        OpenGroupInfo(*mainManager, groupId);
}

void MainGroupList::OnClickBack()
{
    PlaySound("WindowClose");
    // From a chat this steps back in the history; otherwise it goes to the guild home, whichever
    // page came before.
    if (CameFromChat())
        mainManager->main->SetPageBefore(FadeType::Page);
    else
        mainManager->main->SetPage(SubPage::GroupHome);
}

} // namespace game
