// A weapon as designed, the curves along which weapons grow, and the job that each kind of weapon belongs to.
#pragma once

#include "game/data/kinds/ElementParam.h"
#include "game/data/kinds/KindParam.h"
#include "game/data/kinds/RarityParam.h"
#include "game/data/kinds/SkillParam.h"
#include "game/data/kinds/UnitParam.h"
#include "game/data/kinds/WeaponParam.h"
#include "game/data/master/Record.h"

namespace game {

struct WeaponListData : Record<WeaponListData> {
    struct Material {
        KindParam::Category category{};
        int masterId = 0;
        int cnt = 0;
    };
    struct Ability {
        SkillParam::StatusType abilityType{};
        int value = 0; // does not grow with the strength
    };
    using Materials = std::array<Material, 8>;

    int id = 0;
    int picture_book_id = 0;
    int event_id = 0; // the event in which it earns event_point_percent more points
    int event_point_percent = 0;
    RarityParam::Rarity rarity{};
    ElementParam::Element element = ElementParam::Element::NONE;
    std::string name;
    WeaponParam::WeaponCategory weapon_category{};
    WeaponParam::GrowType grow_type{};
    int max_strval = 0;
    int attack = 0; // at a growth factor of 1
    int tandem_id = 0; // a Tandem family; 0: none
    SkillParam::StatusType ability1{};
    int ability1_base = 0; // grows like the attack
    int condition_id = 1;
    int sell_price = 0;
    std::string atlas_name;
    std::array<Materials, 10> powerupMaterialList; // [s]: from strength s to s + 1
    Materials abiMaterialList; // for one ability grant
    std::array<Ability, 8> abilityList; // an owned weapon's ability number n selects [n - 1]

    void Declare(Columns& columns);
};

// The growth factors of one strength, in thousandths.
struct WeaponStrengthData : Record<WeaponStrengthData> {
    int str_val = 0;
    int grow1_fast = 0;
    int grow2_bansei = 0;
    int grow3_normal = 0;
    int grow4_special = 0;

    // 1000 for a type that has no curve.
    int GetGrow(WeaponParam::GrowType type) const;
    void Declare(Columns& columns);
};

struct WeaponJob : Record<WeaponJob> {
    WeaponParam::WeaponCategory weapon_category{};
    UnitParam::Job job{};

    void Declare(Columns& columns);
};

} // namespace game
