// Growing a unit or a summon with items. A refusal still carries every position.
#pragma once

#include "game/net/messages/base/ItemCount.h"
#include "game/net/messages/base/Message.h"

namespace game {

struct ReceiveUnitLevelup : ReceiveServerClass {
    using Item = ItemCount;

    // Look at this before the rest: a refusal fills the other fields as well, so their presence
    // doesn't prove that the unit has grown.
    SubResult subResult{};
    int64_t exp = 0;
    int gold = 0;
    SharedList<Item> items; // what is left of each kind used

    DESCRIBE(ReceiveUnitLevelup, (), subResult, exp, gold, items)
};

struct SendUnitLevelup : Trade<ConnectID::UNIT_LEVELUP, ReceiveUnitLevelup> {
    using Item = ItemCount;

    int64_t unitUId = 0;
    // One request can use several kinds of item, each with its own count; the other growth
    // requests send a single count and name no item.
    std::vector<Item> items;

    DESCRIBE(SendUnitLevelup, (), unitUId, items)
};

// The whole content of the break and technic requests, which differ only in their ids and reply
// types. The item isn't named here; the reply tells which one it was in itemMId.
struct UnitItemUse {
    int64_t targetUId = 0;
    int count = 0; // of items; the item's own window sends 0

    DESCRIBE(UnitItemUse, (), targetUId, count)
};

// The DESCRIBE list is flat while Read takes nested groups, so a new field has to be entered in
// both, and in the right group.
struct ReceiveUnitBreak : ReceiveServerClass {
    SubResult subResult{};
    int64_t targetUId = 0;
    int afterLimit = 0;
    int riseLimit = 0;
    int itemMId = 0;
    int itemStack = 0; // what is left

    void Read(const PackValue& body);
    void Log() const;
    DESCRIBE(ReceiveUnitBreak, (), subResult, targetUId, afterLimit, riseLimit, itemMId, itemStack)
};

struct SendUnitBreak : Trade<ConnectID::UNIT_BREAK, ReceiveUnitBreak>, UnitItemUse {};

// Laid out like ReceiveUnitBreak, with the technic figures in place of the limit ones; itemStack
// again is what is left.
struct ReceiveUnitTechnic : ReceiveServerClass {
    SubResult subResult{};
    int64_t targetUId = 0;
    int afterTechnic = 0;
    int riseTechnic = 0;
    int itemMId = 0;
    int itemStack = 0;

    void Read(const PackValue& body);
    void Log() const;
    DESCRIBE(ReceiveUnitTechnic, (), subResult, targetUId, afterTechnic, riseTechnic, itemMId, itemStack)
};

struct SendUnitTechnic : Trade<ConnectID::UNIT_TECHNIC, ReceiveUnitTechnic>, UnitItemUse {};

struct ReceiveBeastEnhance : ReceiveServerClass {
    SubResult subResult{};
    // A summon is identified by its master id, so an int does here where units need a 64-bit
    // unique id.
    int targetMId = 0;
    int afterArousal = 0;
    int plusArousal = 0;
    int itemMId = 0;
    int itemStack = 0;

    void Read(const PackValue& body);
    void Log() const;
    DESCRIBE(ReceiveBeastEnhance, (), subResult, targetMId, afterArousal, plusArousal, itemMId, itemStack)
};

// Can't share UnitItemUse, whose target is a unit's unique id. The order is the same, though: the
// target, then the count.
struct SendBeastEnhance : Trade<ConnectID::BEAST_ENHANCE, ReceiveBeastEnhance> {
    int targetMId = 0;
    int count = 0;

    DESCRIBE(SendBeastEnhance, (), targetMId, count)
};

} // namespace game
