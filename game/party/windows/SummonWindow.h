// The panel of one summon: its icon, its name and its treaty, and how its lender stands to the player.
#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace engine {
class Text;
}

namespace game {

class MainManager;
class PartySlot;
struct Summon;

using SummonEvent = Event<int /*masterId*/, int /*arousal*/>;

class SummonWindow : public Component {
public:
    void Init(MainManager& manager);

    // The player's own; one that isn't owned shows as none.
    void SetOwned(int64_t summonId);
    // One that the tables lack shows as none.
    void Set(int masterId, int arousal, bool isFriend = false, bool isGroupMember = false);

    SummonEvent clickEvent, pressEvent; // only while a summon is shown

private:
    void Set(const Summon& summon, bool isFriend, bool isGroupMember);
    void OnClickSummon() { Tell(clickEvent); }
    void OnPressSummon() { Tell(pressEvent); }
    void Tell(const SummonEvent& event) const;

    Ref<PartySlot> slot;
    Ref<Text> summonName, treatyDescription;
    Ref<Object> groupMark, firendMark, treatyMark, alpha;
    float treatyIndent = 45; // makes room for `treatyMark`

    Ref<MainManager> mainManager;
    int arousal = 0;

    DESCRIBE(SummonWindow, (Component), slot, summonName, treatyDescription, groupMark, firendMark, treatyMark, alpha,
        treatyIndent, OnClickSummon, OnPressSummon)
};

} // namespace game
