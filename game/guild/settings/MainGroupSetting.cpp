/*
 * Fills the play style panel from the cookie and sends edits or a disbanding for the guild whose
 * id came with it. Both replies pass through CoJudgeOrLeave, and the page changes made here follow
 * only when that returns true.
 */
#include "game/guild/settings/MainGroupSetting.h"

#include "game/guild/GroupPages.h"
#include "game/model/BasePageParam.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/social/GuildMessages.h"
#include "game/social/common/Confirm.h"
#include "game/social/common/Requests.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/global/Tell.h"

namespace game {

REGISTER(MainGroupSetting)

Task MainGroupSetting::CoLoad(PageParam param)
{
    const Cookie& cookie = Main::EditCookie<Cookie>();
    groupId = cookie.groupId;
    playStyle->SetPlayStyleParam(cookie.settings);
    // Nothing is awaited, but co_return makes this a coroutine and so lets it give back a Task.
    co_return;
}

Task MainGroupSetting::CallbackPlayStyle()
{
    PlaySound("OK2");
    const PlayStyleParam entry = playStyle->GetPlayStyleParam();
    auto request = ForGroup<SendGuildEdit>(groupId);
    request.groupName = entry.groupName;
    // Here mood goes into process and experience into person, following the order of Ids().
    std::tie(request.activeTime, request.process, request.person) = std::tuple_cat(entry.Ids());
    // The sense is inverted: automatic acceptance, true, is sent as approval 0.
    request.approval = entry.autoApplication ? 0 : 1;

    const auto reply = co_await AskServer(request);
    if (co_await CoJudgeOrLeave(mainManager, groupId, reply->responseResult))
        mainManager->main->SetPageBefore(FadeType::Page);
}

Task MainGroupSetting::DisbandGroup()
{
    if (!co_await CoConfirm("グループを解散しますか？"))
        co_return;
    const auto reply = co_await AskServer(ForGroup<SendGuildDisband>(groupId));
    if (!co_await CoJudgeOrLeave(mainManager, groupId, reply->responseResult))
        co_return;
    // Awaited, so the page changes only after the message is done.
    co_await Tell("解散しました");
    mainManager->main->SetPage(SubPage::GroupHome, {}, FadeType::Page);
}

} // namespace game
