// The thin bar at the top of the screen: the server's notices on a ticker, the connection, the battery and the clock.
// It begins hidden, and while hidden it stands still.
#pragma once

#include "engine/scene/Component.h"
#include "game/net/messages/account/NoticeMessages.h"

namespace engine {
class Image;
class Sprite;
class Text;
} // namespace engine

namespace game {

class Gauge;

class MainStatusBar : public Component {
public:
    void Show(bool flag);
    bool IsShow() const;

    // In the place of the earlier ones. A notice is dropped when the ticker finds it expired.
    void SetNotice(const ReceiveNoticeGet& notice);
    void ClearNotice() { noticeList.clear(); }

private:
    void OnUpdate() override;
    void UpdateTime();
    void UpdateBattery();
    void UpdateCommunicationSituation();
    void UpdateInfo();
    void SetInfoIndex(size_t index);

    Ref<Object> obj, battery, batteryState;
    Ref<Text> textTime, batteryText, networkText, infoText;
    Ref<Gauge> batteryGauge;
    Ref<Image> batteryGuageObj, networkImage;
    std::shared_ptr<Sprite> wifiSprite, carrierSprite;
    Color lowBatteryColor;
    float timeUpdateCurrentTime = 1, timeUpdateBattery = 10, timeUpdateCommunicationSituation = 3; // seconds
    float Speed = 1; // of the ticker, in units a frame

    float timeTotalCurrentTime = 0, timeTotalBattery = 0, timeTotalCommunicationSituation = 0;
    std::vector<ReceiveNoticeGet::StatusBarNotice> noticeList;
    size_t infoIndex = 0;

    DESCRIBE(MainStatusBar, (Component), obj, battery, batteryState, textTime, batteryText, networkText, infoText,
        batteryGauge, batteryGuageObj, networkImage, wifiSprite, carrierSprite, lowBatteryColor, timeUpdateCurrentTime,
        timeUpdateBattery, timeUpdateCommunicationSituation, Speed)
};

} // namespace game
