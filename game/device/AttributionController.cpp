/*
 * Reads the analytics settings, starts the service at most once and sends it the event for an
 * account. Sending does not look at whether the start took place.
 */
#include "game/device/AttributionController.h"

#include "engine/device/Analytics.h"
#include "engine/io/Settings.h"

namespace game {

namespace {

// Only the exact text "true" switches a setting on; a missing one, "True" or "1" counts as off.
bool IsOn(const std::string& name)
{
    return Settings::Find("analytics." + name) == "true";
}

} // namespace

void AttributionController::TryCreateObject()
{
    // The flag is set before the setting is tested, so a call made while "startManually" is off
    // uses up the one chance too.
    if (std::exchange(isCreated, true) || !IsOn("startManually"))
        return;
    Service<Analytics>().Start({
        .appToken = Settings::Find("analytics.appToken").value_or(""),
        .production = true,
        .quiet = IsOn("suppressLog"),
        .sendInBackground = IsOn("sendInBackground"),
        .bufferEvents = IsOn("bufferEvents"),
        .launchDeferredLinks = IsOn("launchDeferredLinks"),
    });
}

void AttributionController::SendAttributionServer(const std::string& public_user_id, int edition)
{
    Service<Analytics>().Track({
        .token = Settings::Find("analytics.installToken").value_or(""),
        .parameters = {{"public_user_id", public_user_id}, {"edition", std::to_string(edition)}},
    });
}

} // namespace game
