/*
 * Turns a size in megabytes into a text with the minutes needed on a fast and on a slow line.
 */
#include "game/account/DownloadEstimate.h"

#include <cmath>
#include <fmt/format.h>

namespace game {
namespace {

constexpr float SPEED_3G_MBps = 0.375f;
constexpr float SPEED_4G_AND_WiFi_MBps = 3.125f;
constexpr float ONE_MINUTE = 60;
constexpr char DOWNLOADSPEED_TEXT[] = "Wi-Fi、4G回線で約{0}分、\n3G回線で約{1}分以上かかります。";

float Minutes(int megabytes, float speed)
{
    // 100 MB take 32 seconds at 3.125 MB/s, which gives 1 minute, and about 267 seconds at 0.375,
    // which gives 5.
    return std::ceil(static_cast<float>(megabytes) / speed / ONE_MINUTE);
}

} // namespace

std::string DownloadEstimateText(int megabytes)
{
    return fmt::format(
        DOWNLOADSPEED_TEXT, Minutes(megabytes, SPEED_4G_AND_WiFi_MBps), Minutes(megabytes, SPEED_3G_MBps));
}

} // namespace game
