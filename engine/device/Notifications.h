// Messages that the system shows on the game's behalf. A service with a recording side, see Device.h.
#pragma once

#include <map>
#include <string>
#include <vector>

namespace engine {

class Notifications {
public:
    struct Entry {
        std::string title, text;
        int secondsFromNow = 0;
    };

    virtual ~Notifications() = default;

    // What a server needs to push a message to this device.
    virtual std::string PushToken() { return token; }
    // The number of the notification that opened the game; 0 for none.
    virtual int OpenedBy() { return openedBy; }
    virtual bool IsAllowed() { return allowed; }
    virtual void CreateChannel(const std::string& name) { channels.push_back(name); }

    // Replaces what was scheduled under the same number.
    virtual void Schedule(int number, const Entry& entry) { scheduled[number] = entry; }
    virtual void Cancel(int number) { scheduled.erase(number); }
    // Takes away those that are showing; scheduled ones stay.
    virtual void ClearShown() { ++timesCleared; }

    std::string token = "test-push-token";
    int openedBy = 0;
    bool allowed = true;
    std::vector<std::string> channels;
    std::map<int, Entry> scheduled;
    int timesCleared = 0;
};

} // namespace engine
