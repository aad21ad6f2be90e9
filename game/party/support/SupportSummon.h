// The card of a borrowed summon, with its skill.
#pragma once

#include "game/party/windows/PartySlot.h"

namespace engine {
class Text;
}

namespace game {

class SupportSummon : public PartySlot {
public:
    void Set(MainPoolManager& pool, int masterId, int arousal, bool isFriend);

private:
    Ref<Text> skillText, descriptionText;
    Ref<Object> friendMark;

    DESCRIBE(SupportSummon, (PartySlot), skillText, descriptionText, friendMark)
};

} // namespace game
