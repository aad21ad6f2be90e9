// A deck of battle units, with the objects that show them. Nothing uses it yet.
#pragma once

#include "game/model/UserUnit.h"

namespace game {

struct DeckInfo {
    explicit DeckInfo(int length) : listUserUnits(length) {}

    void Clear()
    {
        current = 0;
        for (UserUnit& unit : listUserUnits)
            unit.Clear();
    }

    int current = 0, NO = 0, charaUnitNo = 0;
    std::string formationMaster;
    std::vector<Ref<Object>> listUnitDeck;
    std::vector<UserUnit> listUserUnits;
};

} // namespace game
