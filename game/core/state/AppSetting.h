// Keeps the screen awake during battles and downloads, and gives it back the time-out that it had at start-up.
#pragma once

#include "engine/device/Device.h"
#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game {

class AppSetting : public Component {
public:
    void SleepDisable() const { Service<Device>().SetSleepTimeout(Device::NEVER_SLEEP); }
    void SleepEnable() const { Service<Device>().SetSleepTimeout(sleepTimeoutKeep); }

private:
    int sleepTimeoutKeep = Service<Device>().SleepTimeout();
};

} // namespace game
