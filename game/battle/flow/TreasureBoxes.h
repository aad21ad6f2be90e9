// The boxes that one monster carries. They are made hidden when its wave is placed, fall out when it dies, wait for the
// last monster, and fly to the header's counters.
#pragma once

#include "engine/scene/Component.h"
#include "game/battle/flow/DropFile.h"
#include "game/net/messages/coop/CoopUpdateMessages.h"

namespace game {

class BattleCharaObj;

class TreasureBoxes : public Component {
public:
    static constexpr int CAPACITY = 22; // further boxes are not shown

    // Where so many boxes land, as x and z in the host's space.
    static std::vector<Vec2> Layout(int count);
    // Which of the header's three counters takes it.
    static int CounterOf(BoxKind kind) { return std::min(static_cast<int>(kind), 2); }
    static int& Counted(int counter); // in the battle's record

    void Clear();
    void Add(BoxKind kind, int motion);
    void TresureBoxUnion(const ReceiveCoopUpdate::DropCount& dropCount); // a co-op boss's, in places drawn by chance

    // `isAllDie`: this death was the wave's last. With `skip` they fall all at once.
    Task CoDrops(bool isAllDie, bool skip);
    int FallingCount() const; // from the fall until they are counted

private:
    struct Box {
        Ref<Object> object;
        BoxKind kind{};
        int motion = 0;
        bool isFalling = false;
    };

    void CreateBox(int slot, BoxKind kind, int motion);
    Task CoDrop(int slot, Vec2 place, bool isAllDie, float lingering);
    Task CoIdle(int slot);
    Task CoCollect(int slot);

    Ref<BattleCharaObj> actor;
    std::array<Box, CAPACITY> boxes;

    DESCRIBE(TreasureBoxes, (Component), actor)
};

} // namespace game
