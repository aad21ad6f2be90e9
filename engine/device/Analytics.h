// Counts installs and revenue for whoever pays for the game's advertising. A service with a recording side, see
// Device.h.
#pragma once

#include <optional>
#include <string>
#include <utility>
#include <vector>

namespace engine {

class Analytics {
public:
    struct Configuration {
        std::string appToken;
        bool production = true;
        bool quiet = false;
        bool sendInBackground = false;
        bool bufferEvents = false;
        bool launchDeferredLinks = true;
    };
    struct Revenue {
        double amount = 0;
        std::string currency, transactionId;
    };
    struct Record {
        std::string token;
        std::vector<std::pair<std::string, std::string>> parameters;
        std::optional<Revenue> revenue;
    };

    virtual ~Analytics() = default;

    virtual void Start(const Configuration& configuration) { starts.push_back(configuration); }
    virtual void Track(const Record& record) { records.push_back(record); }

    std::vector<Configuration> starts;
    std::vector<Record> records;
};

} // namespace engine
