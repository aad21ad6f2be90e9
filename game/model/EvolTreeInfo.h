// One unit's evolution tree: the map being worked on, which of its icons are acquired, and the bonuses that follow.
//
// Only `lv` and `acquires` are state; every icon of the maps below `lv` counts as acquired. Set derives all the rest
// from the master tables, where a missing row is a data error and raises.
#pragma once

#include "game/Prelude.h"

namespace game {

struct ItemInfo;

// What some icons of a tree give together.
struct EvolTreeBonus {
    int attack = 0;
    int hp = 0;
    int speed = 0;
    int abilityIdCopy = 0; // takes the place of the unit's own ability; 0 for none
    int levelAbility = 0;
    int levelSkill = 0;
    int levelTandem = 0;

    // Stats add up, the later ability wins, and so does the higher level.
    void Add(const EvolTreeBonus& bonus);
};

struct EvolTreeInfo : EvolTreeBonus {
    static constexpr int MAX_MAPS = 10;
    static constexpr int ICONS_PER_MAP = 12;
    using Acquires = std::array<bool, ICONS_PER_MAP>;

    int lv = 1;
    int lvMax = 1; // how many maps the unit has
    Acquires acquires{};
    std::vector<int> firstTreeIndexs{0}; // for each map up to lv, the slot of the icon that opens the next

    void Clear() { *this = {}; }
    void AcquireAll() { acquires.fill(true); }
    void AcquireReset() { acquires.fill(false); }
    int CurrentLevel() const; // the maps completed
    bool IsAllMapAcquire() const;

    void Set(int unitId) { Set(unitId, lv, acquires); }
    // The bonuses as if the tree stood there; its own state stays.
    void Set(int unitId, int evoltreeLv, const Acquires& flags);
    void ResetStatus();
    void ResetSkill(int unitId);

    // What the maps up to a level give, that map alone, one icon, and one stat.
    static EvolTreeBonus GetAll(int unitId, int evoltreeLv, const Acquires& flags);
    static EvolTreeBonus Get(int unitId, int evoltreeLv, const Acquires& flags);
    static EvolTreeBonus Get(int iconId);
    static EvolTreeBonus GetStatus(int statusId);

    // The cost of a whole map: materials and items, each once, the category met first coming first.
    static std::vector<ItemInfo> GetItems(int unitId, int lv);

    std::string ToString() const;

private:
    bool IsMapComplete() const;
};

} // namespace game
