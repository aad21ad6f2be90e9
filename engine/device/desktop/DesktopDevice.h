// A desktop machine in the role of the phone. Its platform stays Android, whose bundles and messages the game uses.
#pragma once

#include "engine/device/Device.h"

namespace engine {

class DesktopDevice : public Device {
public:
    DesktopDevice();

    // Made up at the first start and kept in the saved folder; it tells nothing about the machine.
    std::string Id() override;
    void SetSleepTimeout(int seconds) override;
    // Addresses come from servers and pages, so only web and mail ones are opened: never a local file.
    void OpenUrl(const std::string& url) override;
};

} // namespace engine
