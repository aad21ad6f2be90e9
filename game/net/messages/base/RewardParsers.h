// The parsers of the blocks that all closing replies of battles share. Each raises if it cannot read its block.
#pragma once

#include "game/model/result/BootyNet.h"
#include "game/model/result/ResultNet.h"
#include "game/net/messages/base/Wire.h"

namespace game {

// Eleven lists: one for each kind of drop, and the growth that duplicate units and summons gave.
BootyNet ParseBooty(const PackValue& block);

std::shared_ptr<PartyExpNet> ParsePartyExp(const PackValue& element);

} // namespace game
