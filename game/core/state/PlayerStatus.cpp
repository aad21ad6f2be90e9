/*
 * Works on the global UserInfo, storing AP as a count plus the moment up to which regained points
 * are already included.
 */
#include "game/core/state/PlayerStatus.h"

#include "engine/base/Clock.h"
#include "game/core/rules/Levels.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/utils/LocalNotifications.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/player/UserExpData.h"

namespace game::Utils {

void SetAp(int nowAp, int maxAp, int64_t unixTime)
{
    UserInfo& user = Share::Get().param.userInfo;
    user.ap = nowAp;
    user.apMax = maxAp;
    user.apTime = std::max<int64_t>(unixTime, 0);
    UpdateAP();
    NotificationAp();
}

void UpdateAP()
{
    UserInfo& user = Share::Get().param.userInfo;
    // Only whole intervals count. After three and a half, three points are added and apTime moves
    // three intervals on, leaving the half to count next time. AP at or above the maximum is left
    // as it is.
    int64_t regained = (Clock::UnixTime() - user.apTime) / UserInfo::SECONDS_PER_AP;
    if (user.ap >= user.apMax || regained < 1)
        return;
    user.ap = static_cast<int>(std::max<int64_t>(std::min<int64_t>(user.ap + regained, user.apMax), 0));
    user.apTime += regained * UserInfo::SECONDS_PER_AP;
}

void SetUserExp(int64_t userExp)
{
    UserInfo& user = Share::Get().param.userInfo;
    user.exp = userExp;
    user.SetRank(GetPlayerLevel(userExp));
    // Looked up by the new rank, so SetRank has to come first.
    user.friendMax = Tables().GetUserExpDataTable().At(user.Rank()).friend_max;
}

} // namespace game::Utils
