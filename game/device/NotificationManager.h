// The game's reminders and its push token. Lives on the object of `Share`; nothing here raises.
#pragma once

#include "engine/scene/Component.h"
#include "game/device/AndroidNotification.h"

namespace game {

// The other phones' side, which has nothing to do on this one.
class IOSNotification : public Component {};

class NotificationManager : public Component {
public:
    using OnResult = Callback<std::string>;

    // Answers within the call, with "" when there is no token.
    void GetToken(const OnResult& onResult) const { onResult(android.GetToken()); }
    // The notification that opened the game, or 0.
    int GetNotificationId() const { return android.GetNotificationId(); }
    bool CheckEnableNotification() const { return android.GetEnableNotification(); }
    void CreateChannel(const std::string& name) const { android.CreateChannel(name); }

    // `time` counts seconds from now.
    void SendLocalNotification(int id, const std::string& title, const std::string& message, int time) const
    {
        SendLocalNotification(
            {{"id", std::to_string(id)}, {"title", title}, {"message", message}, {"time", std::to_string(time)}});
    }
    void SendLocalNotification(const AndroidNotification::Fields& fields) const
    {
        android.SendLocalNotification(fields);
    }
    void CancelLocalNotification(int id) const { android.CancelLocalNotification(id); }
    void ClearNotificationAll() const { android.ClearNotificationAll(); }

    IOSNotification* Ios() const { return Find<IOSNotification>(); }

private:
    AndroidNotification android;
};

} // namespace game
