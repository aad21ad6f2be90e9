// The sort settings of the lists of equipment, recipes, materials and magic stones.
#pragma once

#include "game/data/kinds/RarityParam.h"
#include "game/data/kinds/UnitParam.h"
#include "game/ui/sorting/SortData.h"

namespace game {

// The settings of a weapon list. `SortWeapon` gives one value for each content before `MAX`, in
// the order of the enum, so a new content needs its value at the same place there.
struct WeaponSort : SortData {
    // `CLASS` sorts by the row's `job`, and `ATACK` by its `attack`.
    NESTED_ENUM(Content, GET_ORDER, RARITY, STRENGTH_VALUE, POWER, HP, ATACK, SPEED, CLASS, MAX)

    struct SortParam {
        std::any obj;
        // Copies of one piece share it. Under `RARITY` and `CLASS` it is compared before the
        // strength and so keeps them side by side; under the other contents it comes after.
        int mId = 0;
        // The sort doesn't read it, so two copies with equal keys are told apart only by their
        // place in the list.
        int64_t uniqueId = 0;
        RarityParam::Rarity rarity{};
        int attack = 0, strengthValue = 0, hp = 0, speed = 0;
        int64_t timeGet = 0;
        // A row with `MAX` is left out by `SortWeapon`, whatever the filters say.
        UnitParam::Job job{}; // that can wield it
        int power = 0;
    };

    void SetContentNum(int num) override { SetKnown(content, num); }
    int GetContentNum() const override { return ToInt(content); }
    std::vector<SortFilter*> Filters() override { return {&rarity, &job}; }

    Content content = Content::GET_ORDER;
    SortFilter rarity{SortFilter::RARITIES};
    SortFilter job{SortFilter::JOBS};
};

// Its rows have no strength value, so ties go by rarity, the highest first, then by the smaller
// `mId`, then by the place in the list.
struct AccessorySort : SortData {
    NESTED_ENUM(Content, GET_ORDER, RARITY, POWER, HP, ATACK, SPEED, MAX)

    struct SortParam {
        std::any obj;
        int mId = 0;
        int64_t uniqueId = 0;
        int hp = 0, attack = 0, speed = 0;
        RarityParam::Rarity rarity{};
        int64_t timeGet = 0;
        int power = 0;
    };

    void SetContentNum(int num) override { SetKnown(content, num); }
    int GetContentNum() const override { return ToInt(content); }
    std::vector<SortFilter*> Filters() override { return {&rarity}; }

    Content content = Content::GET_ORDER;
    SortFilter rarity{SortFilter::RARITIES};
};

// Weapons and accessories in one list, for selling.
struct EquipSort : SortData {
    // The contents of `WeaponSort` without `CLASS`, in the same order. The rows carry no job, so
    // rarity is the only filter.
    NESTED_ENUM(Content, GET_ORDER, RARITY, STRENGTH_VALUE, POWER, HP, ATACK, SPEED, MAX)

    struct SortParam {
        std::any obj;
        int mId = 0;
        int64_t uniqueId = 0;
        RarityParam::Rarity rarity{};
        int attack = 0, strengthValue = 0, hp = 0, speed = 0;
        int64_t timeGet = 0;
        int power = 0;
    };

    void SetContentNum(int num) override { SetKnown(content, num); }
    int GetContentNum() const override { return ToInt(content); }
    std::vector<SortFilter*> Filters() override { return {&rarity}; }

    Content content = Content::GET_ORDER;
    SortFilter rarity{SortFilter::RARITIES};
};

// Recipes, by what they make.
struct EquipBuildSort : SortData {
    // There is no order of getting here, so `RARITY` comes first and is the default.
    // `SortEquipBuild` lists its values to match.
    NESTED_ENUM(Content, RARITY, POWER, HP, ATTACK, SPEED, MAX)

    struct SortParam {
        std::any obj;
        // The one tie-break in `SortEquipBuild`: the smaller id leads, in either direction.
        int64_t id = 0;
        RarityParam::Rarity rarity{};
        int attack = 0, hp = 0, speed = 0, power = 0;
    };

    void SetContentNum(int num) override { SetKnown(content, num); }
    int GetContentNum() const override { return ToInt(content); }
    std::vector<SortFilter*> Filters() override { return {&rarity}; }

    Content content = Content::RARITY;
    SortFilter rarity{SortFilter::RARITIES};
};

// The settings of a material list. Ties go straight to the smaller `mId`, so rarity orders the
// rows only when it is the chosen content.
struct MaterialSort : SortData {
    // `GET_ORDER` goes by `unixTime` and `TYPE_ORDER` by `typeId`; `SortMaterial` lists the values
    // in this order.
    NESTED_ENUM(Content, GET_ORDER, RARITY, TYPE_ORDER, STOCK, MAX)

    struct SortParam {
        std::any obj;
        int mId = 0, typeId = 0;
        int64_t unixTime = 0;
        RarityParam::Rarity rarity{};
        int stock = 0;
    };

    void SetContentNum(int num) override { SetKnown(content, num); }
    int GetContentNum() const override { return ToInt(content); }
    std::vector<SortFilter*> Filters() override { return {&rarity}; }

    Content content = Content::GET_ORDER;
    SortFilter rarity{SortFilter::RARITIES};
};

// The settings of a magic stone list. Rarity can't be chosen as the content, yet it filters the
// rows and breaks ties, the highest first.
struct MagicStoneSort : SortData {
    NESTED_ENUM(Content, GET_ORDER, STRENGTH_VALUE, MAX)

    struct SortParam {
        std::any obj;
        int mId = 0;
        int64_t unixTime = 0;
        RarityParam::Rarity rarity{};
        int strengthValue = 0;
    };

    void SetContentNum(int num) override { SetKnown(content, num); }
    int GetContentNum() const override { return ToInt(content); }
    std::vector<SortFilter*> Filters() override { return {&rarity}; }

    Content content = Content::GET_ORDER;
    SortFilter rarity{SortFilter::RARITIES};
};

} // namespace game
