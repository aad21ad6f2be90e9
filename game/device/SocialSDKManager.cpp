/*
 * Builds addresses from the settings and an id and has the device service open them. Ids are
 * percent-encoded, so a character such as & in one can't start another parameter.
 */
#include "game/device/SocialSDKManager.h"

#include "engine/device/Device.h"
#include "engine/format/Url.h"
#include "engine/io/Settings.h"

namespace game::SocialSDK {

void LobiCommunityManager::OpenOfficialCommunity() const
{
    OpenOfficialCommunityForAndroid("solvane_tandem");
}

void LobiCommunityManager::OpenOfficialCommunityForAndroid(const std::string& gameId) const
{
    Device& device = Service<Device>();
    bool hasApp = false;
    // An error while looking for the app leaves hasApp false, so the web page is opened. Errors
    // from the opening calls below are not caught here.
    Try([&] { hasApp = device.HasApp(Settings::Text("social.communityPackage")); });
    if (hasApp)
        device.OpenInApp("lobi://game_community?gameId=" + PercentEncode(gameId));
    else
        device.OpenUrl(Settings::Text("social.communityUrl") + "/special/community-lp/" + PercentEncode(gameId));
}

void TwitterManager::OpenOfficialAccount() const
{
    std::string account = PercentEncode(Settings::Text("social.accountId"));
    Service<Device>().OpenUrl(Settings::Text("social.networkUrl") + "/intent/user?user_id=" + account);
}

void TwitterManager::OpenTweet(const std::string& tweetId) const
{
    Service<Device>().OpenUrl(Settings::Text("social.networkUrl") + "/intent/status/" + PercentEncode(tweetId));
}

} // namespace game::SocialSDK
