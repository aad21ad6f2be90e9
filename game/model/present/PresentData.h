// The presents in the box and those already received, and the codes of receiving. Times are Unix seconds.
#pragma once

#include "game/Prelude.h"

namespace game {
struct IconParam;
struct MainPresentParam;
} // namespace game

namespace game::Present {

namespace Enum {

ENUM(PresentFrom, NONE, ADMIN, EXCHANGE, LOGIN_BONUS, LIMITED_SHOP, POINT_LOTTERY, QUEST_MISSION, QUEST_SCENARIO,
    CAMPAIGN_BONUS, POINT_REWARD, ACHIEVEMENT, PRESENT, LOTTERY, COMPENSATION, EXCHANGE_STARLIGHT)
ENUM(ReceiveCode, NONE, RECEIVE_ONE, RECEIVE_TAB)
ENUM(ReceiveResult, SUCCESS, FAILED, TIMEOVER, RECEIVED, EQUIP_OVER)

namespace PresentObject {

// Numbered like `KindParam::Category`.
ENUM(Type, NONE, UNIT, SUMMON, WEAPON, ACCESSORY, MATERIAL, ITEM, GOLD, DIAMOND, STAMP, AUTO_ITEM, MAGIC_STONE)

// An unknown kind is called like NONE.
std::string GetName(Type type);

} // namespace PresentObject
} // namespace Enum

struct BaseData {
    int objectTypeId = 0; // a master id; for stamps, that of a series
    int objectNum = 0;
    Enum::PresentObject::Type objectType{};
    std::string title; // may be empty
    std::string message;
    int64_t sendUnixTime = 0;
    Enum::PresentFrom fromType{};

    // Both raise when they need a master row that is missing.
    std::string GetTitle() const; // the title, or else the object's own name
    std::shared_ptr<IconParam> GetIconParam() const; // null for an item that is used on receipt
};

struct ListData : BaseData {
    int presentId = 0;
    int64_t deadLineUnixTime = 0; // 0 for none

    MainPresentParam Parse() const;

    DESCRIBE(ListData, (), presentId, objectTypeId, objectType, objectNum, title, message, sendUnixTime,
        deadLineUnixTime, fromType)
};

struct HistoryData : BaseData {
    int64_t receiveUnixTime = 0;

    MainPresentParam Parse() const;

    DESCRIBE(
        HistoryData, (), objectTypeId, objectType, objectNum, title, message, sendUnixTime, receiveUnixTime, fromType)
};

} // namespace game::Present
