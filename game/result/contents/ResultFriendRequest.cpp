/*
 * Decides from the relevance whether the player can be asked, and sends the request when the
 * button is pressed. OfferTo either leaves the content out or hands a banner to SetParam, which
 * keeps it for the later click. CoFriendApply stands apart from the class and needs only an id and
 * a name.
 */
#include "game/result/contents/ResultFriendRequest.h"

#include "engine/format/Format.h"
#include "engine/text/Markup.h"
#include "game/data/master/Common.h"
#include "game/model/result/ResultNet.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/social/FriendMessages.h"
#include "game/social/UserBanner.h"
#include "game/sound/SoundManager.h"
#include "game/ui/global/SimpleStretchWindow.h"

namespace game {

REGISTER(ResultFriendRequest)

TaskOf<bool> CoFriendApply(int64_t userId, std::string name)
{
    // The name is taken by value because it is needed again after the server's answer, when the
    // caller's string may be gone.
    SendFriendApply request;
    request.userId = userId;
    const auto reply = co_await AskServer(request, Network::CheckNoneFlags);
    const bool isSent = reply->response == FriendNetParam::Response::SUCCESS;
    const std::string pattern =
        isSent ? "{0}に\nフレンド申請を送りました" : FriendNetParamExt::DialogDesc(reply->response);
    CommonDialog().PresetOpenOk(Common::COMMON_TITLE, Format(pattern, Literal(name)));
    co_return isSent;
}

void ResultFriendRequest::OfferTo(const ResultSupportNet& lender)
{
    constexpr int NO_POWER = -1;
    if (lender.relevance != Relevance::OTHERS && lender.relevance != Relevance::APPLYING)
        return SetNotParam();
    SetParam({lender.userId, lender.lendId, lender.lendArousal, lender.name, lender.rank, lender.degreeId,
        lender.degreeVal, NO_POWER, lender.lastLogin, lender.partnerId, lender.relevance});
}

void ResultFriendRequest::SetParam(const UserBannerParam& param)
{
    NoteParam();
    userParam = param;
    userBanner->UpdateBanner(param, Manager());
    // Someone already asked gets the dark button without the completed mark, which is for a
    // request sent from here.
    ShowButton(param.relevance == Relevance::OTHERS, false);
}

Task ResultFriendRequest::CoClickRequest()
{
    PlaySound("OK2");
    // After a refusal the button stays as it was.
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
