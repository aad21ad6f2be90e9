// MessagePack as far as the game's bodies use it: no maps, no extension types.
//
// Unpack raises BadValue on anything else, on bytes left over and on nesting deeper than any message has.
#pragma once

#include "server/base/Value.h"

namespace server {

std::string Pack(const Value& value);
Value Unpack(std::string_view bytes);

} // namespace server
