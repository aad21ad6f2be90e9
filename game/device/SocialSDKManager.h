// The ways to the game's community and to its account on the social network. Hosts and ids are the settings under
// "social". The platform's errors reach the caller.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game {

namespace SocialSDK {

class LobiCommunityManager {
public:
    void OpenOfficialCommunity() const;
    // In the community's app, or on its web page when the app is not there.
    void OpenOfficialCommunityForAndroid(const std::string& gameId) const;
};

class TwitterManager {
public:
    void OpenOfficialAccount() const;
    void OpenTweet(const std::string& tweetId) const;
};

} // namespace SocialSDK

class SocialSDKManager : public Component {
public:
    SocialSDK::LobiCommunityManager lobiCommunity;
    SocialSDK::TwitterManager twitter;
};

} // namespace game
