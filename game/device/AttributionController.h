// Starts the analytics service and tells it of a new account. One for the whole run: Service<AttributionController>().
// Its tokens and switches are the settings under "analytics".
#pragma once

#include "game/Prelude.h"

namespace game {

class AttributionController {
public:
    // Only the first call does something.
    void TryCreateObject();
    void SendAttributionServer(const std::string& public_user_id, int edition);

private:
    bool isCreated = false;
};

} // namespace game
