// The totals of a party: its power with the rank that it earns, its hit points and its attack.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace engine {
class Image;
class Text;
} // namespace engine

namespace game {

class AtlasAccessor;
class PartyTotals;

class PartyWindowStatus : public Component {
public:
    void Set(int power, int hp, int atk, bool isDrawPower = true);
    void Set(const PartyTotals& totals);

private:
    Ref<Text> power, hp, atk;
    Ref<Image> partyRankIcon;
    Ref<AtlasAccessor> accessor;

    DESCRIBE(PartyWindowStatus, (Component), power, hp, atk, partyRankIcon, accessor)
};

} // namespace game
