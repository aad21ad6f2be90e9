// What a CharaIcon shows. A unit or summon that the tables lack is of rarity N and of no element.
#pragma once

#include "game/data/kinds/ElementParam.h"
#include "game/data/kinds/RarityParam.h"
#include "game/data/kinds/UnitParam.h"
#include "game/model/IconParam.h"

namespace game {

struct StockSummonInfo;
struct StockUnitInfo;

struct CharaIconParam : IconParam {
    RarityParam::Rarity rarity = RarityParam::Rarity::N;
    ElementParam::Element element = ElementParam::Element::NONE;
    int eventID = 0; // in which it earns more points
};

struct UnitIconParam : CharaIconParam {
    // `isEquip`: the figures include what the unit wears.
    void Set(StockUnitInfo& stockUnit, bool flagDark, bool isEquip);
    void Set(int masterId, int lv, int hp, int atk, int speed, int technic, int limit, int evol, bool flagDark,
        int64_t getUnixTime);
    // A unit that is not owned.
    void SetSimple(int masterId, bool flagDark);

    int64_t getUnixTime = 0;
    int lv = 0, power = 0, hp = 0, atk = 0, speed = 0, technic = 0;
    int evol = 0; // the maps of its tree that are complete
    int limit = 0;
    UnitParam::Job job{};
    bool flagFavaorite = false;
};

struct SummonIconParam : CharaIconParam {
    void Set(const StockSummonInfo& stockSummon, bool flagDark);
    void Set(int masterId, int arousal, bool flagDark, int64_t getUnixTime);

    int64_t getUnixTime = 0;
    int arousal = 0;
    bool isRare = false;
};

} // namespace game
