// Where reports of faults go. A service with a recording side, see Device.h. Send may be called on any thread.
#pragma once

#include <mutex>
#include <string>
#include <vector>

namespace engine {

class CrashReports {
public:
    struct Report {
        std::string title, reason, stack;
    };

    virtual ~CrashReports() = default;

    virtual void Send(const Report& report)
    {
        std::lock_guard lock(mutex);
        reports.push_back(report);
    }

    std::vector<Report> reports;

protected:
    std::mutex mutex;
};

} // namespace engine
