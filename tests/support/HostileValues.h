// Replies as no honest server sends them.
#pragma once

#include "server/base/Value.h"

#include <cstdint>

namespace server {

// Puts an extreme number, a text full of signs, a wrong kind or a wrong length in the place of one value somewhere in
// the body, or takes it away. The same seed does the same.
void MakeHostile(Value& body, uint32_t seed);

} // namespace server
