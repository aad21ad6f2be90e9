// The revision of this build, which every request and the master-data download tell the server.
#pragma once

#include <cstdint>

namespace game::AppRevision {

constexpr int64_t APP_REVISION = 1518102000;

}
