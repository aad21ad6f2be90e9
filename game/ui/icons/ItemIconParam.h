// What an ItemIcon shows; for weapons and accessories see EquipIconParam.h.
// A master row that is needed and missing is a data error and raises.
#pragma once

#include "game/data/kinds/KindParam.h"
#include "game/data/kinds/RarityParam.h"
#include "game/model/IconParam.h"

namespace game {

struct ItemIconParam : IconParam {};

struct OtherItemIconParam : ItemIconParam {
    void SetIcon(int masterId, int stackNum, bool flagDark);

    int stackNum = 0;
};

struct OtherItemDescIconParam : OtherItemIconParam {
    void SetDescIcon(int masterId, int stackNum, bool flagDark);

    std::string name;
};

struct MoneyItemIconParam : ItemIconParam {
    void SetIcon(int masterId, int stackNum, bool flagDark, KindParam::Category category);

    KindParam::Category category{}; // only Gold and Diamond have a picture
    int stackNum = 0;
};

struct MaterialIconParam : ItemIconParam {
    void SetIcon(int masterId, int stackNum, bool flagDark);

    RarityParam::Rarity rarity = RarityParam::Rarity::N;
    int stackNum = 0;
};

struct MaterialDescIconParam : MaterialIconParam {
    void SetDescIcon(int masterId, int stackNum, bool flagDark);

    std::string name;
};

struct MagicStoneIconParam : ItemIconParam {
    void SetIcon(int masterId, int strengthValue);

    RarityParam::Rarity rarity = RarityParam::Rarity::N;
    bool flagEquipIn = false, flagSelect = false;
    int attack = 0, hp = 0, speed = 0, power = 0;
    int strengthValue = 0; // its level
};

} // namespace game
