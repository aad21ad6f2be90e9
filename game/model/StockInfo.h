// What the player owns, one record each. Replies are parsed into these, and the game model holds them.
// A unit or summon is owned at most once, so its unique id equals its master id. Times are Unix seconds.
#pragma once

#include "game/Prelude.h"
#include "game/model/EvolTreeInfo.h"

namespace game {

struct StockUnitInfo {
    int64_t uniqueId = 0;
    int masterId = 0;
    int abilityId = 0;
    int64_t weaponUid = 0; // 0 for none
    int64_t accessoryUid = 0;
    int64_t exp = 0;
    int limit = 0;
    int technic = 0;
    bool flagFavorite = false;
    int64_t unixGetTime = 0;
    bool flagEdit = false; // a mark of the unit lists
    // Never empty. Copies of the record share it.
    std::shared_ptr<EvolTreeInfo> evoltree = std::make_shared<EvolTreeInfo>();

    void Clear();
    bool IsBeginningAbility() const; // the unit has an ability before any evolution
    void SetAbilityId(int id); // 0 changes nothing
    std::string ToString() const;
};

struct StockSummonInfo {
    int64_t uniqueId = 0;
    int masterId = 0;
    int arousal = 0;
    int64_t unixGetTime = 0;

    void Clear() { *this = {}; }
    std::string ToString() const;
};

struct StockWeaponInfo {
    int64_t uniqueId = 0;
    int masterId = 0;
    int tandemMId = 0; // derived by the game model
    int strVal = 0;
    bool flagFavorite = false;
    int64_t unixGetTime = 0;
    int abilityNo = 0; // the granted ability, 1 to 8; 0 for none

    std::string ToString() const;
};

struct StockAccessoryInfo {
    int64_t uniqueId = 0;
    int masterId = 0;
    bool flagFavorite = false;
    int64_t unixGetTime = 0;

    std::string ToString() const;
};

struct StockMaterialInfo {
    int masterId = 0;
    int stockNum = 0;
    int64_t unixAddTime = 0; // when the count last changed

    std::string ToString() const;
};

struct StockItemInfo {
    int masterId = 0;
    int stockNum = 0;

    std::string ToString() const;
};

} // namespace game
