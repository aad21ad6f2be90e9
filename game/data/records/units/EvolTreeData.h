// The evolution trees: a unit has up to ten maps, a map twelve icons, and an icon costs items and grants something.
#pragma once

#include "game/data/kinds/EvolTreeIconKinds.h"
#include "game/data/kinds/ItemInfo.h"
#include "game/data/kinds/SkillParam.h"
#include "game/data/master/Record.h"

namespace game {

struct EvolTreeUnitData : Record<EvolTreeUnitData> {
    static constexpr int MAP_COUNT = 10;

    int unit_id = 0;
    std::array<int, MAP_COUNT> map_ids{}; // by tree level; 0 where the tree has ended

    const std::array<int, MAP_COUNT>& GetMapIdArray() const { return map_ids; }
    // The level is clamped to 1..10.
    int GetMapId(int evolTreeLevel) const;
    void Declare(Columns& columns);
};

struct EvolTreeMapData : Record<EvolTreeMapData> {
    static constexpr int ICON_COUNT = 12;

    int map_id = 0;
    std::array<int, ICON_COUNT> icon_ids{};

    const std::array<int, ICON_COUNT>& GetIconIdArray() const { return icon_ids; }
    // The index is clamped to 0..11.
    int GetIconId(int index) const;
    void Declare(Columns& columns);
};

struct EvolTreeIconData : Record<EvolTreeIconData> {
    int icon_id = 0;
    EvolTree::Util::IconType icon_type{};
    int master_data_id = 0; // by type: a stat value, an ability, a skill or a Tandem skill
    int next_level = 0; // the level it grants, or the map it opens
    int need_level = 0;
    int need_technic = 0;
    std::array<ItemInfo, 4> items;

    // The costs, with the category None wherever a slot names no item.
    std::array<ItemInfo, 4> GetItemInfoArray() const;
    void Declare(Columns& columns);
};

struct EvolTreeStatusData : Record<EvolTreeStatusData> {
    int status_id = 0;
    EvolTree::Util::IconStatus iconStatus{};
    std::string name;
    int value = 0;
    std::string description;

    void Declare(Columns& columns);
};

// Names the sprite of a kind of icon. Only ability icons differ by ability_type; the others have NONE.
struct EvolTreeIconNameData : Record<EvolTreeIconNameData> {
    int id = 0;
    SkillParam::StatusType ability_type{};
    EvolTree::Util::IconStatus evol_type{};
    std::string identifier;
    int number = 0;

    std::string GetIconName() const;
    void Declare(Columns& columns);
};

} // namespace game
