// The player whose summon helped in the battle, with a button that asks them to be a friend.
#pragma once

#include "game/model/social/UserParams.h"
#include "game/result/BaseResultContent.h"

namespace game {

class UserBanner;
struct ResultSupportNet;

// Sends a friend request and tells the player how it went. True if the server took it.
TaskOf<bool> CoFriendApply(int64_t userId, std::string name);

class ResultFriendRequest : public BaseResultContent {
public:
    void SetParam(const UserBannerParam& param);
    // Leaves the content out unless the lender is a stranger, or has only been asked.
    void OfferTo(const ResultSupportNet& lender);

private:
    Task CoClickRequest();
    void ShowButton(bool mayApply, bool hasApplied);

    Ref<UserBanner> userBanner;
    Ref<Object> buttonApply, objDarkButton, imageRequestComp;
    UserBannerParam userParam;

    DESCRIBE(ResultFriendRequest, (BaseResultContent), userBanner, buttonApply, objDarkButton, imageRequestComp,
        CoClickRequest)
};

} // namespace game
