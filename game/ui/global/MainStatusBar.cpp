/*
 * While shown, the bar adds each frame's time to three counters, rereads the clock, the battery or
 * the connection when its counter is full, and moves the ticker. The notices are kept sorted, and
 * `SetInfoIndex` picks the one on the ticker, throwing out the expired ones it meets on the way.
 */
#include "game/ui/global/MainStatusBar.h"

#include "engine/device/Device.h"
#include "engine/format/Dates.h"
#include "engine/format/Format.h"
#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/device/BatteryChecker.h"
#include "game/ui/gauges/Gauge.h"

namespace game {

REGISTER(MainStatusBar)

namespace {

using Notice = ReceiveNoticeGet::StatusBarNotice;

constexpr float INFO_TEXT_START_POS = 500;
constexpr int LOW_BATTERY_PERCENT = 15;

// Adds the frame's time to `total`, and takes an interval off when one is full.
bool IsDue(float& total, float interval)
{
    total += Clock::Delta();
    if (total < interval)
        return false;
    // The rest is kept so that the beat does not drift: with an interval of 1, a total of 1.03
    // leaves 0.03. After a long frame the missed intervals come due one a frame.
    total -= interval;
    return true;
}

bool HasExpired(const Notice& notice)
{
    // A notice with a time of 0 never expires.
    return notice.time != 0 && notice.time < Clock::UnixTime();
}

} // namespace

void MainStatusBar::Show(bool flag)
{
    if (flag == IsShow())
        return;
    obj->SetActive(flag);
    if (!flag)
        return;
    // Nothing was read while the bar was hidden, so all of it is refreshed without waiting for the
    // counters.
    UpdateTime();
    UpdateBattery();
    UpdateCommunicationSituation();
    SetInfoIndex(0);
}

bool MainStatusBar::IsShow() const
{
    return obj->IsActive();
}

void MainStatusBar::SetNotice(const ReceiveNoticeGet& notice)
{
    noticeList.clear();
    for (const auto& entry : notice.statusNoticeList)
        noticeList.push_back(*entry);
    // The highest `order` comes first, and equal ones keep the order they arrived in.
    std::ranges::stable_sort(noticeList, std::greater(), &Notice::order);
    SetInfoIndex(0);
}

void MainStatusBar::OnUpdate()
{
    if (!IsShow())
        return;
    if (IsDue(timeTotalCurrentTime, timeUpdateCurrentTime))
        UpdateTime();
    if (IsDue(timeTotalBattery, timeUpdateBattery))
        UpdateBattery();
    if (IsDue(timeTotalCommunicationSituation, timeUpdateCommunicationSituation))
        UpdateCommunicationSituation();
    UpdateInfo();
}

void MainStatusBar::UpdateTime()
{
    textTime->text = FormatDate(Clock::Now(), "HH:mm");
}

void MainStatusBar::UpdateBattery()
{
    const BatteryChecker checkBattery;
    const bool isCharging = checkBattery.GetState() == Battery::State::CHARGE;
    const int level = checkBattery.GetLevel();
    SetActive(battery, level >= 0); // a machine without one reports -1
    SetActive(batteryState, isCharging);
    SetActive(batteryGuageObj, !isCharging);
    batteryGauge->UpdateValue(static_cast<float>(level));
    batteryText->text = Format("{0}%", level);
    // 15 percent still counts as low, 16 does not.
    batteryGuageObj->color = level <= LOW_BATTERY_PERCENT ? lowBatteryColor : Color::White();
}

void MainStatusBar::UpdateCommunicationSituation()
{
    const Reachability reachability = Service<Device>().Network();
    SetActive(networkImage, reachability != Reachability::None);
    SetActive(networkText, reachability == Reachability::None);
    networkImage->sprite = reachability == Reachability::Carrier ? carrierSprite : wifiSprite;
    networkImage->SetNativeSize();
}

void MainStatusBar::UpdateInfo()
{
    if (noticeList.empty())
        return;
    float& x = infoText->Host().anchoredPosition.x;
    x -= Speed;
    // A text 300 wide gives way once x is below -300. A lone notice starts over, as index 1 wraps
    // to 0.
    if (x < -infoText->PreferredWidth())
        SetInfoIndex(infoIndex + 1);
}

void MainStatusBar::SetInfoIndex(size_t index)
{
    for (;;) {
        // After an erase the same index names the following notice, or the first if the last one
        // went: index 2 of three becomes 0 when two are left. Each further pass has removed one,
        // so the loop ends.
        infoIndex = index < noticeList.size() ? index : 0;
        if (noticeList.empty() || !HasExpired(noticeList[infoIndex]))
            break;
        noticeList.erase(noticeList.begin() + infoIndex);
    }
    infoText->text = noticeList.empty() ? "" : noticeList[infoIndex].message;
    std::erase_if(infoText->text, [](char letter) { return letter == '\r' || letter == '\n'; });
    Object& label = infoText->Host();
    label.anchoredPosition.x = std::max(INFO_TEXT_START_POS, label.Parent()->Width()); // also a wide ticker hides it
}

} // namespace game
