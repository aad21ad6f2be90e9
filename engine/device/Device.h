// The machine the game runs on, and the ways out of the game: the browser, other apps, quitting.
//
// Like every service of this folder it is reached by Service<Device>(), and the class itself is the side that tests
// get: it answers from its fields, writes down what it is asked and touches nothing outside the process. The real
// program puts the classes of desktop/ in their place. Any operation of a platform's side may raise.
#pragma once

#include <set>
#include <string>
#include <vector>

namespace engine {

enum class Platform { Android, Desktop };
enum class Reachability { None, Carrier, LocalNetwork };
enum class Orientation { Portrait, Landscape };

class Device {
public:
    static constexpr int NEVER_SLEEP = -1;
    static constexpr int SYSTEM_SLEEP = -2;

    virtual ~Device() = default;

    // Stays the same from one run to the next.
    virtual std::string Id() { return id; }
    virtual Reachability Network() { return reachability; }

    // Seconds without a touch until the screen goes dark, or one of the two constants above.
    virtual void SetSleepTimeout(int seconds) { sleepTimeout = seconds; }
    int SleepTimeout() const { return sleepTimeout; }

    // A web, "mailto:" or store address, handed to whatever program the system has for it.
    virtual void OpenUrl(const std::string& url) { openedUrls.push_back(url); }
    virtual bool HasApp(const std::string& package) { return apps.contains(package); }
    // An address of another app's own scheme.
    virtual void OpenInApp(const std::string& address) { openedInApps.push_back(address); }

    // The main loop ends after the present frame.
    void Quit() { wantsToQuit = true; }

    std::string name = "Test Phone";
    std::string model = "Test Phone 1";
    std::string system = "Android OS 7.1.1 / API-25";
    int systemLevel = 25;
    Platform platform = Platform::Android;
    std::string package = "jp.co.korvel.solvanetandem";
    std::string gameVersion = "1.0.0";
    int gameVersionCode = 1;
    Orientation orientation = Orientation::Portrait;
    bool wantsToQuit = false;

    std::string id = "0123456789abcdef0123456789abcdef";
    Reachability reachability = Reachability::LocalNetwork;
    std::set<std::string> apps;
    std::vector<std::string> openedUrls, openedInApps;

private:
    int sleepTimeout = SYSTEM_SLEEP;
};

} // namespace engine
