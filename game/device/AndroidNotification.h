// The bridge to the system's notifications. No error leaves it: a failure is logged and has the answer named below.
#pragma once

#include "game/Prelude.h"

#include <map>

namespace game {

class AndroidNotification {
public:
    using Fields = std::map<std::string, std::string>;

    std::string GetToken() const; // ""
    int GetNotificationId() const; // 0
    bool GetEnableNotification() const; // true
    void CreateChannel(const std::string& name) const;
    // Takes "id", "title", "message" and "time". Does nothing while the player forbids notifications.
    void SendLocalNotification(const Fields& fields) const;
    void CancelLocalNotification(int id) const;
    void ClearNotificationAll() const;
};

} // namespace game
