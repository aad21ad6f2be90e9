// The sort settings of the lists of units and summons.
#pragma once

#include "game/data/kinds/ElementParam.h"
#include "game/data/kinds/RarityParam.h"
#include "game/data/kinds/UnitParam.h"
#include "game/ui/sorting/SortData.h"
#include "game/ui/sorting/UnitSortStatus.h"

namespace game {

struct SummonIconParam;
struct UnitIconParam;

// The settings of a unit list: the chosen status, the direction from `SortData` and three filters.
// `SortUnit` picks a row's value by the number of the status, so its list of values has to follow
// the order of `UnitSortStatus`.
struct UnitSort : SortData {
    using Status = UnitSortStatus;

    struct SortParam {
        static SortParam Of(std::shared_ptr<UnitIconParam> icon); // which becomes `obj`

        // The sort carries this along without looking at it, so the page can tell what a sorted
        // row stands for.
        std::any obj;
        int lv = 0;
        RarityParam::Rarity rarity{};
        int hp = 0, attack = 0, speed = 0, technic = 0;
        UnitParam::Job job{};
        ElementParam::Element element{};
        int64_t timeGet = 0;
        // The last tie-break in `SortUnit`, the smaller first.
        int mid = 0;
        int power = 0, evol = 0, limit = 0;
    };

    // The choice goes in and out as a plain number, so code that holds only a `SortData` can work
    // with it.
    void SetContentNum(int num) override { SetKnown(status, num); }
    int GetContentNum() const override { return ToInt(status); }
    // The pointers lead into this object, so they are good only while it lives, and a copy of the
    // settings has filters of its own.
    std::vector<SortFilter*> Filters() override { return {&rarity, &job, &element}; }

    Status status = Status::GET_ORDER;
    SortFilter rarity{SortFilter::RARITIES};
    SortFilter job{SortFilter::JOBS};
    SortFilter element{SortFilter::ELEMENTS};
};

struct SummonSort : SortData {
    // The order matters: `SortSummon` lists time, rarity, arousal and element to match, so the
    // third name goes with the third value. `MAX` has no value there.
    NESTED_ENUM(Status, GET_ORDER, RARITY, AROUSAl, ELEMENT, MAX)

    struct SortParam {
        static SortParam Of(std::shared_ptr<SummonIconParam> icon); // which becomes `obj`

        std::any obj;
        // `SortSummon` doesn't look at it; ties end with `mid` and then the place in the list.
        int64_t uniqueId = 0;
        int arousal = 0;
        RarityParam::Rarity rarity{};
        ElementParam::Element element{};
        int64_t timeGet = 0;
        int mid = 0;
    };

    void SetContentNum(int num) override { SetKnown(status, num); }
    int GetContentNum() const override { return ToInt(status); }
    std::vector<SortFilter*> Filters() override { return {&rarity, &element}; }

    Status status = Status::GET_ORDER;
    SortFilter rarity{SortFilter::RARITIES};
    SortFilter element{SortFilter::ELEMENTS};
};

// What a party is filled by when the player leaves that to the game. Its pages do their own ordering.
struct LeaveUnitEditSort : SortData {
    // No function of `ListSort` takes this kind, so this order isn't bound to a list of values
    // there.
    NESTED_ENUM(Content, TOTAL_POWER, LV, HP, ATTACK, SPEED, MAX)

    void SetContentNum(int num) override { SetKnown(content, num); }
    int GetContentNum() const override { return ToInt(content); }
    std::vector<SortFilter*> Filters() override { return {&element}; }

    Content content = Content::TOTAL_POWER;
    SortFilter element{SortFilter::ELEMENTS};
};

struct CharaQuestSort : SortData {
    NESTED_ENUM(Content, GET_ORDER, NOT_ACHIEVED, MAX)

    struct SortParam {
        std::any obj;
        int64_t unixTime = 0;
        // The chosen key under `NOT_ACHIEVED`; rows that share it are ordered by `unixTime`, the
        // latest first.
        int notAchievedPriority = 0;
        // Compared before the chosen content, so it splits the list in two whatever the player
        // picks.
        bool open = false;
        UnitParam::Job job{};
    };

    void SetContentNum(int num) override { SetKnown(content, num); }
    int GetContentNum() const override { return ToInt(content); }
    std::vector<SortFilter*> Filters() override { return {&job}; }

    Content content = Content::GET_ORDER;
    SortFilter job{SortFilter::JOBS};
};

} // namespace game
