// What a player owns: counting it, paying with it, and receiving more.
#pragma once

#include "server/rules/Call.h"

namespace server {

constexpr int MaxArousal = 99;
constexpr int MaxStack = 9'999'999;
constexpr int MaxMoney = 999'999'999;
constexpr int MaxDiamonds = 999'999; // beyond which none can be bought

// A request's count of things. Refuses what is below 1 or more than anyone can own.
int Amount(const Value& count);

// Of a material, an item, gold or diamonds.
int Count(const Player& player, Kind kind, int id = 0);

// Takes all of it, free diamonds before paid ones, or nothing when something is short. Equipment is not counted here.
[[nodiscard]] bool Pay(Player& player, const std::vector<Goods>& price);
[[nodiscard]] bool PayDiamonds(Player& player, int count, bool paidOnly = false);

// Takes the piece off whoever holds it. Returns that unit, or 0.
int TakeOff(Player& player, int64_t uniqueId);
bool HasRoomForEquipment(const Player& player, int pieces = 1);

// What came of giving something. A second copy of a unit or summon makes the first grow and brings medals.
struct Receipt {
    Goods goods;
    bool isNew = false;
    int64_t uniqueId = 0; // equipment
    int addedLimit = 0; // or arousal
    int addedTechnic = 0;
    int medals = 0;
};

// One receipt, or one for each piece of equipment.
std::vector<Receipt> Give(Call& call, const Goods& goods);

void SendPresent(Call& call, const Goods& goods, std::string reason, Present::Source source);

} // namespace server
