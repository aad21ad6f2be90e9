/*
 * Each notice is a master row whose `push_id` names it to the phone. Planning and cancelling both
 * go through Replace, which looks up the row, cancels the pending notice and sends a new one only
 * if it gets a delay. The public functions decide whether to call it and work out the delay.
 */
#include "game/core/utils/LocalNotifications.h"

#include "engine/base/Clock.h"
#include "game/core/state/Param.h"
#include "game/core/state/Save.h"
#include "game/core/state/Share.h"
#include "game/core/utils/SafeCast.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/master/Common.h"
#include "game/data/records/app/NotificationData.h"
#include "game/device/NotificationManager.h"
#include "game/framework/kro/Debug.h"

namespace game::Utils {
namespace {

constexpr const char* TITLE = "ソルヴェイン・タンデム";

// Cancels the notice of that row and, given a delay, plans it anew.
void Replace(int rowId, std::optional<int> delay = std::nullopt)
{
    // The lookup is inside as well, so a missing row is only logged.
    try {
        const NotificationData& row = Tables().GetNotificationDataTable().At(rowId);
        const NotificationManager& manager = *Share::Get().notificationManager;
        manager.CancelLocalNotification(row.push_id);
        if (delay)
            manager.SendLocalNotification(row.push_id, TITLE, row.message, *delay);
    } catch (const std::exception& exception) {
        Debug::LogException(exception);
    }
}

} // namespace

void NotificationAp()
{
    // With the setting off nothing is touched, not even a notice that is already planned.
    if (!Share::Get().save.config.isAPFullNotice)
        return;
    const UserInfo& user = Share::Get().param.userInfo;
    // Widened first, so that neither this difference nor the product below can overflow an int.
    int64_t missing = int64_t{user.apMax} - user.ap;
    if (missing <= 0)
        return CancelNotificationAp();
    int sinceLastPoint = BattleUtils::SafeCast(Clock::UnixTime() - user.apTime);
    // The time since `apTime` already counts towards the next point: with 3 points missing and 100
    // seconds gone, the delay is three times SECONDS_PER_AP less 100.
    Replace(Common::NOTIFICATION_AP_ID, BattleUtils::SafeCast(missing * UserInfo::SECONDS_PER_AP - sinceLastPoint));
}

void NotificationExpedition(int second)
{
    // A delay of 0 is still planned.
    if (second >= 0 && Share::Get().save.config.isExpeditionEnd)
        Replace(Common::NOTIFICATION_EXPEDITION_ID, second);
}

void CancelNotificationAp()
{
    Replace(Common::NOTIFICATION_AP_ID);
}

void CancelNotificationExpedition()
{
    Replace(Common::NOTIFICATION_EXPEDITION_ID);
}

void CancelNotificationEp()
{
    Replace(Common::NOTIFICATION_EP_ID);
}

} // namespace game::Utils
