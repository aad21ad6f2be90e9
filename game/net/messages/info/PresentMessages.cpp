/*
 * Registers the present box's requests and decodes what a receipt granted, for presents and
 * achievements alike. GrantReply::Read hands each group to Perse, which reads the kind first and
 * lets ReadEntries choose the parser for the payload. Each parser returns its record as a pointer
 * to the common base, so one list can hold any kind.
 */
#include "game/net/messages/info/PresentMessages.h"

#include "game/net/messages/base/Endpoints.h"

namespace game {
namespace {

// Receiving one present and receiving all use the same path; the second sends no fields of its
// own.
const EndpointRows rows{
    Endpoint::Repeatable<SendPresentList>("/present/list"),
    Endpoint::Repeatable<SendPresentHistory>("/present/history"),
    Endpoint::Of<SendPresentReceive>("/present/receive"),
    Endpoint::Of<SendPresentReceiveAll>("/present/receive"),
};

using KindParam::Category;
using Present::Object::ReceiveObject;
using Entry = std::shared_ptr<ReceiveObject::Base>;

// Reads the unit by position. The server says whether it is the player's first copy, while the
// record keeps the opposite: isFirst true gives autoGrowFlag false.
Entry GetUnit(const PackValue& element)
{
    auto unit = std::make_shared<ReceiveObject::Unit>();
    bool isFirst = false;
    Wire::Read(element,
        {unit->masterId, isFirst, unit->totalLimit, unit->addLimit, unit->totalTechnic, unit->addTechnic,
            unit->addUnitMedal, unit->technicItemNum, unit->updateUnixTime});
    unit->autoGrowFlag = !isFirst;
    return unit;
}

// Follows the same rule as GetUnit, with arousal in place of limit and technic.
Entry GetSummon(const PackValue& element)
{
    auto summon = std::make_shared<ReceiveObject::Summon>();
    bool isFirst = false;
    Wire::Read(element,
        {summon->masterId, isFirst, summon->totalArousal, summon->addArousal, summon->addSummonMedal,
            summon->updateUnixTime});
    summon->autoGrowFlag = !isFirst;
    return summon;
}

Entry GetItem(const PackValue& element)
{
    auto item = std::make_shared<ReceiveObject::Item>();
    // The time may be absent, and the item is still read then.
    Wire::Read(element, {item->masterId, item->num, Wire::Optional(item->updateUnixTime)});
    return item;
}

// For records that describe their own fields; the typed pointer is filled first and then converted
// to the base.
template <class Record>
Entry Get(const PackValue& element)
{
    std::shared_ptr<Record> entry;
    Wire::ReadValue(element, entry);
    return entry;
}

// The payload of a unit or summon is its one entry; any other is a list of entries.
void ReadEntries(const PackValue& payload, Category kind, std::vector<Entry>& entries)
{
    // Stamps are read as items, and gold and diamonds share the Money record, so objectType is
    // what tells them apart afterwards.
    switch (kind) {
    case Category::Unit: return entries.push_back(GetUnit(payload));
    case Category::Summon: return entries.push_back(GetSummon(payload));
    case Category::Weapon:
    case Category::Accessory: return Wire::ReadEach(payload, entries, Get<ReceiveObject::Equipment>);
    case Category::Material:
    case Category::Item:
    case Category::Stamp: return Wire::ReadEach(payload, entries, GetItem);
    case Category::Gold:
    case Category::Diamond: return Wire::ReadEach(payload, entries, Get<ReceiveObject::Money>);
    case Category::AutoItem: return Wire::ReadEach(payload, entries, Get<ReceiveObject::AutoUseItem>);
    case Category::MagicStone: return Wire::ReadEach(payload, entries, Get<ReceiveObject::MagicStone>);
    // A kind not listed adds no entries, so its group stays in the reply with its objectType and
    // an empty list.
    default: return;
    }
}

std::shared_ptr<ReceiveObject> Perse(const PackValue& element)
{
    auto group = std::make_shared<ReceiveObject>();
    // The kind must be read before the payload, whose shape depends on it.
    Wire::ReadValue(element[0], group->objectType);
    ReadEntries(element[1], group->objectType, group->baseObjectList);
    return group;
}

} // namespace

void GrantReply::Read(const PackValue& body)
{
    Wire::Read(body, {result, receiveCount, Wire::Each(objectList, Perse)});
}

} // namespace game
