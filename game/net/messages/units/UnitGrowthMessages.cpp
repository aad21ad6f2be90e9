/*
 * Registers the growth requests and reads the replies to limit break, technic and summon
 * enhancement, whose bodies are nested while their structs are flat. The level-up reply needs no
 * code here, as its described fields are enough.
 */
#include "game/net/messages/units/UnitGrowthMessages.h"

#include "game/net/messages/base/Dump.h"
#include "game/net/messages/base/Endpoints.h"

namespace game {
namespace {

const EndpointRows rows{
    Endpoint::Of<SendUnitLevelup>("/unit/levelup"),
    Endpoint::Of<SendUnitBreak>("/unit/break"),
    Endpoint::Of<SendUnitTechnic>("/unit/technic"),
    Endpoint::Of<SendBeastEnhance>("/beast/enhance"),
};

} // namespace

void ReceiveUnitBreak::Read(const PackValue& body)
{
    // Three parts on the wire: the result, a group about the unit, and a pair about the item. The
    // inner braces have to follow that nesting.
    Wire::Read(body, {subResult, {targetUId, afterLimit, riseLimit}, {itemMId, itemStack}});
}

void ReceiveUnitBreak::Log() const
{
    LogBanner("ユニット限界突破通信");
    LogFields(*this);
}

void ReceiveUnitTechnic::Read(const PackValue& body)
{
    Wire::Read(body, {subResult, {targetUId, afterTechnic, riseTechnic}, {itemMId, itemStack}});
}

void ReceiveUnitTechnic::Log() const
{
    LogBanner("ユニット技量強化通信");
    LogFields(*this);
}

void ReceiveBeastEnhance::Read(const PackValue& body)
{
    // Nested like the unit replies, but the target is a master id.
    Wire::Read(body, {subResult, {targetMId, afterArousal, plusArousal}, {itemMId, itemStack}});
}

void ReceiveBeastEnhance::Log() const
{
    LogBanner("ユニット強化(覚醒値上昇)通信");
    LogFields(*this);
}

} // namespace game
