// Numbers that whoever runs a test may set, as in `TANDEM_SEED=12 ./run --walk restless`.
#pragma once

#include <cstdlib>

namespace game {

inline int FromEnvironment(const char* name, int otherwise)
{
    const char* value = std::getenv(name);
    return value ? std::atoi(value) : otherwise;
}

} // namespace game
