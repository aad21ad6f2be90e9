/*
 * Turns icons into the flat rows that the sorts work on. The numbers are copied, so a row doesn't
 * follow later changes of its icon.
 */
#include "game/ui/sorting/CharaSorts.h"

#include "game/model/CharaIconParam.h"

namespace game {

UnitSort::SortParam UnitSort::SortParam::Of(std::shared_ptr<UnitIconParam> icon)
{
    // `obj` holds a `std::shared_ptr<UnitIconParam>`, and a `std::any_cast` must name exactly that
    // type to get the icon back.
    return {.obj = icon,
        .lv = icon->lv,
        .rarity = icon->rarity,
        .hp = icon->hp,
        .attack = icon->atk,
        .speed = icon->speed,
        .technic = icon->technic,
        .job = icon->job,
        .element = icon->element,
        .timeGet = icon->getUnixTime,
        .mid = icon->masterId,
        .power = icon->power,
        .evol = icon->evol,
        .limit = icon->limit};
}

SummonSort::SortParam SummonSort::SortParam::Of(std::shared_ptr<SummonIconParam> icon)
{
    return {.obj = icon,
        .arousal = icon->arousal,
        .rarity = icon->rarity,
        .element = icon->element,
        .timeGet = icon->getUnixTime,
        .mid = icon->masterId};
}

} // namespace game
