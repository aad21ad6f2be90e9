// The base of every reply. A reply is a plain record that belongs to whoever asked for it; the tutorial also makes some
// by hand. `UnPack<Reply>` and `Deserialize` (Endpoints.h) fill one from a body: its described fields in order, or by
// its own `void Read(const PackValue& body)` where the body is laid out otherwise. A reply with neither reads nothing.
#pragma once

#include "game/Prelude.h"
#include "game/data/kinds/SubResult.h"
#include "game/model/SharedList.h"

namespace engine {
class PackValue;
}

namespace game {

// How a message's described fields make its body. A message states it as `static constexpr BodyShape SHAPE`.
enum class BodyShape {
    Positions, // one position a field; the default
    StopsAtRefusal, // the same, but the body may end after a first field that is not 0
    List, // the body itself is the message's one field, a list
};

class ReceiveServerClass {
public:
    virtual ~ReceiveServerClass() = default;
};

} // namespace game
