// What a weapon's or an accessory's condition limits, how that is worded, and whether a unit meets it.
#pragma once

#include <string>

namespace game {

struct AccessoryListData;
struct EquipConditionData;
struct UnitListData;
struct WeaponListData;

namespace EquipCondition {

// None is set in every value.
enum Bit { None = 1, Element = 2, Chara = 4, Technic = 8, Job = 16 };

// A weapon or a condition that has no row limits nothing.
Bit GetCondition(const EquipConditionData& condition);
Bit GetCondition(const WeaponListData& weapon);
Bit GetCondition(const AccessoryListData& accessory);
Bit GetCondition(int weaponMasterId);

// Whether it limits anything.
bool HasFlag(Bit bits);

// Names one limit only: the job, else the element, the unit, the technic. Empty without any.
std::string Get(const EquipConditionData& condition);
std::string GetJob(const EquipConditionData& condition);
std::string GetElement(const EquipConditionData& condition);
std::string GetUnitName(const EquipConditionData& condition);
std::string GetNeedTechnic(const EquipConditionData& condition);

// What stands between a unit and a piece of equipment.
struct Verdict {
    bool isOtherJobsWeapon = false; // then the condition is not looked at
    bool flagCondiElement = false;
    bool flagCondiChara = false;
    bool flagCondiTechnic = false;
    bool flagConditionJob = false;

    bool operator==(const Verdict&) const = default;
    bool CanEquip() const { return *this == Verdict(); }
};

Verdict Check(const WeaponListData& weapon, const UnitListData& unit, int technic);
Verdict Check(const AccessoryListData& accessory, const UnitListData& unit, int technic);

} // namespace EquipCondition

} // namespace game
