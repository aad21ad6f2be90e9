// Shows scheduled notifications on the desktop, or else in the log, for as long as the game runs. Nothing is pushed.
#pragma once

#include "engine/device/Notifications.h"

#include <thread>

namespace engine {

class DesktopNotifications : public Notifications {
public:
    std::string PushToken() override { return {}; }
    void Schedule(int number, const Entry& entry) override;
    void Cancel(int number) override { timers.erase(number); }

private:
    // Each sleeps until its time, or until it is destroyed.
    std::map<int, std::jthread> timers;
};

} // namespace engine
