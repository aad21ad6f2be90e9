#include "game/result/contents/ResultFriendRequest.h"

#include "engine/format/Format.h"
#include "engine/text/Markup.h"
#include "game/data/master/Common.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/social/FriendMessages.h"
#include "game/social/UserBanner.h"
#include "game/sound/SoundManager.h"
#include "game/ui/global/SimpleStretchWindow.h"

namespace game {

REGISTER(ResultFriendRequest)

TaskOf<bool> CoFriendApply(int64_t userId, std::string name)
{
    SendFriendApply request;
    request.userId = userId;
    const auto reply = co_await AskServer(request, Network::CheckNoneFlags);
    const bool isSent = reply->response == FriendNetParam::Response::SUCCESS;
    const std::string pattern =
        isSent ? "{0}に\nフレンド申請を送りました" : FriendNetParamExt::DialogDesc(reply->response);
    CommonDialog().PresetOpenOk(Common::COMMON_TITLE, Format(pattern, Literal(name)));
    co_return isSent;
}

void ResultFriendRequest::SetParam(const UserBannerParam& param)
{
    NoteParam();
    userParam = param;
    userBanner->UpdateBanner(param, Manager());
    ShowButton(param.relevance == Relevance::OTHERS, false);
}

Task ResultFriendRequest::CoClickRequest()
{
    PlaySound("OK2");
    if (co_await CoFriendApply(userParam.userId, userParam.name))
        ShowButton(false, true);
}

void ResultFriendRequest::ShowButton(bool mayApply, bool hasApplied)
{
    SetActive(buttonApply, mayApply);
    SetActive(objDarkButton, !mayApply);
    SetActive(imageRequestComp, hasApplied);
}

} // namespace game
