/*
 * Opens a guild's info or chat page by storing its cookie and then switching page, and judges
 * replies that may send the player to the info page.
 */
#include "game/guild/GroupPages.h"

#include "game/data/kinds/SubPage.h"
#include "game/guild/GroupConstJudge.h"
#include "game/guild/chat/MainGroupChat.h"
#include "game/guild/info/MainGroupInfo.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainManager.h"

namespace game {

void OpenGroupInfo(MainManager& manager, int groupId)
{
    Main::SetCookie(MainGroupInfo::Cookie{groupId});
    manager.main->SetPage(SubPage::GroupInfo, {}, FadeType::Page);
}

void OpenGroupChat(MainManager& manager, int groupId, FadeType fade)
{
    Main::SetCookie(MainGroupChat::Cookie{groupId});
    manager.main->SetPage(SubPage::GroupChat, {}, fade);
}

TaskOf<bool> CoJudgeOrLeave(Ref<MainManager> manager, int groupId, GroupConst result)
{
    const bool isSuccess = co_await CoJudgeGroup(result);
    // Tests the code itself, since isSuccess is false for other refusals too, which leave the
    // player on the page. The move comes after the dialog has closed.
    if (result == GroupConst::NOT_ALLOWED)
        OpenGroupInfo(*manager, groupId);
    co_return isSuccess;
}

} // namespace game
