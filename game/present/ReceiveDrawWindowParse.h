// Turns what was granted into the rows of the reward window: like things added up, and what was used at once on top.
// Units and summons get no row. Apply the groups first, as the row of the AP shows the model's.
#pragma once

#include "game/model/present/ReceiveObject.h"

namespace game {

struct ReceiveDrawWindowParam {
    KindParam::Category category{};
    int objectId = 0; // for stamps their series; 0 for money
    std::string objectName;
    int64_t objectNum = 0;
    bool isFirst = false; // the heading
};

std::vector<ReceiveDrawWindowParam> ReceiveDrawWindowParse(const SharedList<Present::Object::ReceiveObject>& groups);

} // namespace game
