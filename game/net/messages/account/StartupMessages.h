// What the title asks and tells around the login: updates, maintenance, the terms and the bundles' version.
#pragma once

#include "game/net/messages/base/Message.h"

namespace game {

struct ReceiveVersionGet : ReceiveServerClass {
    int64_t rivision = 0; // the newest revision of the application
    std::string message;

    DESCRIBE(ReceiveVersionGet, (), rivision, message)
};

struct SendVersionGet : Request<ConnectID::VERSION_GET, ReceiveVersionGet> {};

// Also the body of any reply whose result says maintenance.
struct ReceiveMaintenanceGet : ReceiveServerClass {
    int64_t startTime = 0;
    int64_t endTime = 0;
    std::string message; // empty: there is no maintenance
    std::string officialURL;
    std::string twitterURL;

    DESCRIBE(ReceiveMaintenanceGet, (), startTime, endTime, message, officialURL, twitterURL)
};

struct SendMaintenanceGet : Request<ConnectID::MAINTENANCE_GET, ReceiveMaintenanceGet> {};

struct ReceiveAgreementAgree : ReceiveServerClass {
    SubResult subResult{};

    DESCRIBE(ReceiveAgreementAgree, (), subResult)
};

struct SendAgreementAgree : Request<ConnectID::AGREEMENT_AGREE, ReceiveAgreementAgree> {};

struct ReceiveBundleSetVersion : ReceiveServerClass {};

struct SendBundleSet : Request<ConnectID::BUNDLE_SET_VERSION, ReceiveBundleSetVersion> {
    int64_t bundleVer = 0;

    DESCRIBE(SendBundleSet, (), bundleVer)
};

} // namespace game
