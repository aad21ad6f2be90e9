/*
 * Shows a guild's info page around MainGroupInfoLayout, which loads and holds the guild. CoLoad
 * keeps the result of loading, and CoEntered uses it once the page can be left, to explain a
 * failure and send the player elsewhere. In between, Function picks the buttons that suit the
 * player's relation to the guild. A groupId of 0 in the layout means that no guild was loaded.
 */
#include "game/guild/info/MainGroupInfo.h"

#include "game/guild/GroupConstJudge.h"
#include "game/guild/GroupPages.h"
#include "game/guild/info/MainGroupInfoLayout.h"
#include "game/guild/notice/MainGroupNotice.h"
#include "game/model/BasePageParam.h"
#include "game/model/social/GroupInfoData.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/global/Tell.h"

namespace game {

REGISTER(MainGroupInfo)

Task MainGroupInfo::CoLoad(PageParam param)
{
    loadResult = co_await layout->CoInit(Main::EditCookie<Cookie>().groupId, mainManager);
    Function({});
}

Task MainGroupInfo::CoEntered()
{
    if (layout->Group().groupId != 0)
        co_return;
    // Without an id the page was opened wrongly and leads to the player's home page. With an id
    // the loading itself failed, so its reason is told and the group home follows.
    if (Main::EditCookie<Cookie>().groupId == 0) {
        co_await Tell("不正な遷移です\nマイページへ戻ります");
        mainManager->main->SetPage(SubPage::MypageHome, {}, FadeType::Page);
    } else {
        co_await CoJudgeGroup(loadResult);
        mainManager->main->SetPage(SubPage::GroupHome, {}, FadeType::Page);
    }
}

void MainGroupInfo::Function(std::any param)
{
    const GroupInfoData& group = layout->Group();
    // A member gets chat and notices, an outsider the application. Without a guild exists is false
    // and all three stay hidden.
    const bool exists = group.groupId != 0, isOutsider = group.myselfState == GroupMyselfState::Other;
    SetActive(chatButton, exists && !isOutsider);
    SetActive(noticeButton, exists && !isOutsider);
    SetActive(requestButton, exists && isOutsider);
}

void MainGroupInfo::OnClickBack()
{
    const SubPage before = mainManager->main->GetBeforeHistory();
    // The chat's own back button opens this page, so going back to the chat from here would lead
    // in a circle. After creating a guild, the form is skipped in the same way.
    if (before != SubPage::GroupCreate && before != SubPage::GroupChat)
        return LoadingPage::OnClickBack();
    PlaySound("WindowClose");
    mainManager->main->SetPage(SubPage::GroupList, {}, FadeType::Page);
}

void MainGroupInfo::OnClickChatButton()
{
    PlaySound("OK2");
    OpenGroupChat(*mainManager, layout->Group().groupId, FadeType::None);
}

void MainGroupInfo::OnClickNoticeButton()
{
    PlaySound("OK2");
    const GroupInfoData& group = layout->Group();
    // Set before the page changes, so that the notice page finds its guild and the player's
    // permission.
    Main::SetCookie(MainGroupNotice::Cookie{group.groupId, group.groupName, group.HasPermission()});
    mainManager->main->SetPage(SubPage::GroupNotice, {}, FadeType::Page);
}

void MainGroupInfo::OnClickRequestButton()
{
    PlaySound("OK2");
    // Run by the layout, since the task works on the layout's data.
    layout->Run(layout->RequestGroup());
}

} // namespace game
