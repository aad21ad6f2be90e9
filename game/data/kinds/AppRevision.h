// The revision of this build, which every request and the master-data download tell the server.
// A release raises it here and in server/api/Protocol.h, and in engine/device/Device.h the version that players see.
#pragma once

#include <cstdint>

namespace game::AppRevision {

constexpr int64_t APP_REVISION = 1518102000;

}
