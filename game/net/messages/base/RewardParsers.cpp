/*
 * Turns the reward blocks of a battle's closing reply into records. `ParseBooty` walks the lists
 * of its block in a fixed order and hands their elements to the parser of their kind, which makes
 * a new record and reads the element into it by position. Drops of all kinds share one list, so
 * `dropType`, set before reading, is what tells them apart.
 */
#include "game/net/messages/base/RewardParsers.h"

namespace game {
namespace {

using KindParam::Category;

// Starts a drop with what its element does not say: the category and, for units and summons, that
// it is new.
std::shared_ptr<DropNet> NewDrop(Category category, bool isNew = false)
{
    return std::make_shared<DropNet>(DropNet{.dropType = category, .isNew = isNew});
}

// An element has three to five positions; a missing `spType` or `treasureColor` keeps its default.
// No position says whether the unit is new, so it is marked so here, while duplicates come as
// growth.
std::shared_ptr<DropNet> ParseDropUnitNet(const PackValue& element)
{
    auto drop = NewDrop(Category::Unit, true);
    Wire::Read(element,
        {drop->uniqueId, drop->masterId, drop->getTime, Wire::Optional(drop->spType),
            Wire::Optional(drop->treasureColor)});
    return drop;
}

// As for units, but the element has no unique id, only the master id.
std::shared_ptr<DropNet> ParseDropSummonNet(const PackValue& element)
{
    auto drop = NewDrop(Category::Summon, true);
    Wire::Read(
        element, {drop->masterId, drop->getTime, Wire::Optional(drop->spType), Wire::Optional(drop->treasureColor)});
    return drop;
}

// Weapons and accessories share this layout, and all six positions must be there.
template <Category category>
std::shared_ptr<DropNet> ParseDropEquipmentNet(const PackValue& element)
{
    auto drop = NewDrop(category);
    Wire::Read(
        element, {drop->uniqueId, drop->masterId, drop->getTime, drop->spType, drop->treasureColor, drop->isNew});
    return drop;
}

std::shared_ptr<DropNet> ParseDropMaterialNet(const PackValue& element)
{
    auto drop = NewDrop(Category::Material);
    Wire::Read(element, {drop->masterId, drop->addVal, drop->getTime, drop->spType, drop->treasureColor, drop->isNew});
    return drop;
}

// Unlike a material's element, this one has no time, so `getTime` keeps its default.
std::shared_ptr<DropNet> ParseDropItemNet(const PackValue& element)
{
    auto drop = NewDrop(Category::Item);
    Wire::Read(element, {drop->masterId, drop->addVal, drop->spType, drop->treasureColor, drop->isNew});
    return drop;
}

// There is no master id: the amount comes first, and [500] alone is a full element.
template <Category category>
std::shared_ptr<DropNet> ParseDropMoneyNet(const PackValue& element)
{
    auto drop = NewDrop(category);
    Wire::Read(element, {drop->addVal, Wire::Optional(drop->spType), Wire::Optional(drop->treasureColor)});
    return drop;
}

std::shared_ptr<DropNet> ParseDropMagicStoneNet(const PackValue& element)
{
    auto drop = NewDrop(Category::MagicStone);
    Wire::Read(element,
        {drop->masterId, drop->strVal, drop->getTime, Wire::Optional(drop->spType),
            Wire::Optional(drop->treasureColor)});
    return drop;
}

// Only the last two positions may be missing, so an element has eight to ten.
std::shared_ptr<UnitGrowNet> ParseUnitGrowNet(const PackValue& element)
{
    auto grow = std::make_shared<UnitGrowNet>();
    Wire::Read(element,
        {grow->uniqueId, grow->masterId, Wire::As<int16_t>(grow->newLimit), grow->addLimit,
            Wire::As<int16_t>(grow->newTechnic), grow->addTechnic, grow->addMedal, grow->getTime,
            Wire::Optional(grow->spType), Wire::Optional(grow->treasureColor)});
    return grow;
}

std::shared_ptr<SummongGrowNet> ParseSummonGrowNet(const PackValue& element)
{
    auto grow = std::make_shared<SummongGrowNet>();
    Wire::Read(element,
        {grow->masterId, grow->newArousal, grow->addArousal, grow->addMedal, grow->getTime,
            Wire::Optional(grow->spType), Wire::Optional(grow->treasureColor)});
    return grow;
}

} // namespace

BootyNet ParseBooty(const PackValue& block)
{
    BootyNet booty;
    // The order is the body's. Weapon and accessory elements look alike, as do gold and diamond
    // ones, so swapping such a pair would raise nothing and only give the drops the wrong
    // category.
    Wire::Read(block,
        {
            Wire::Each(booty.listDrop, ParseDropUnitNet),
            Wire::Each(booty.listGrowUnit, ParseUnitGrowNet),
            Wire::Each(booty.listDrop, ParseDropSummonNet),
            Wire::Each(booty.listGrowSummon, ParseSummonGrowNet),
            Wire::Each(booty.listDrop, ParseDropEquipmentNet<Category::Weapon>),
            Wire::Each(booty.listDrop, ParseDropEquipmentNet<Category::Accessory>),
            Wire::Each(booty.listDrop, ParseDropMaterialNet),
            Wire::Each(booty.listDrop, ParseDropItemNet),
            Wire::Each(booty.listDrop, ParseDropMoneyNet<Category::Gold>),
            Wire::Each(booty.listDrop, ParseDropMoneyNet<Category::Diamond>),
            Wire::Each(booty.listDrop, ParseDropMagicStoneNet),
        });
    return booty;
}

std::shared_ptr<PartyExpNet> ParsePartyExp(const PackValue& element)
{
    auto unit = std::make_shared<PartyExpNet>();
    Wire::Read(element,
        {unit->uniqueId, unit->masterId, Wire::As<int32_t>(unit->nowExp), Wire::As<int32_t>(unit->riseExp),
            unit->posId});
    return unit;
}

} // namespace game
