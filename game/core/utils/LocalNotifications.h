// Keeps the phone's planned notices in step with the game. At most one of each kind is pending: the latest call wins.
// Planning heeds the player's settings, cancelling doesn't. A failure is logged and never reaches the caller.
#pragma once

namespace game::Utils {

void NotificationAp(); // for the moment AP is full; only cancels when it is already
void NotificationExpedition(int second); // a negative delay changes nothing

void CancelNotificationAp();
void CancelNotificationExpedition();
void CancelNotificationEp();

} // namespace game::Utils
