// A unit elected for the labyrinth's season, with equipment of its own and hit points that carry over between battles.
//
// Until its first sortie a unit always has the full hit points of its present stats; from then on it keeps the stored
// ones. A unit that the player no longer owns raises.
#pragma once

#include "game/model/UnitInfoBase.h"

namespace game {
struct StockUnitInfo;
}

namespace game::Labyrinth {

struct LabyrinthUnitInfo : UnitInfoBase {
    int charaId = 0;
    int64_t weaponUId = 0; // 0 for none
    int64_t accessoryUId = 0;
    int electionIndex = 0;
    int64_t hp = 0;
    int64_t maxHp = 0;
    int sortieCount = 0; // sorties left
    int maxSortieCount = 0;
    int64_t unixGetTime = 0;
    bool isEquipWeapon = false; // may still be changed: what was carried into a battle stays
    bool isEquipAccessory = false;

    bool IsSurvival() const { return hp > 0; }
    bool IsPossibleSortie() const { return sortieCount > 0; }
    bool IsBattle() const { return IsPossibleSortie(); }
    bool IsDoneSortie() const { return sortieCount != maxSortieCount; }

    void Clear() { *this = {}; }
    // Newly elected, with its everyday equipment or none.
    void Set(const StockUnitInfo& stock, int electionIndex, bool isResetEquip);
    // Takes what the server stores of a unit, which may be this one, and derives the rest from the owned unit.
    void Set(const LabyrinthUnitInfo& unitInfo);
    // The same with other equipment. After a sortie only maxHp follows the change.
    void Set(const LabyrinthUnitInfo& unitInfo, int64_t weaponUId, int64_t accessoryUId);

private:
    void Derive(const StockUnitInfo& stock);
    void DeriveEquipment();
};

} // namespace game::Labyrinth
