// How one list is sorted and filtered. Each kind of list derives its own settings, with the values it can be sorted by
// (its contents), its filters, and `SortParam`, the row that `ListSort` takes. A row's `obj` is the page's, to find its
// entry by afterwards.
//
// `Param::dicSortData` keeps the settings of each place for the run; only content and order are saved.
#pragma once

#include "engine/base/Enum.h"
#include "game/Prelude.h"
#include "game/ui/sorting/SortFilter.h"
#include "game/ui/sorting/SortPageType.h"

#include <any>

namespace engine {
class Sprite;
}

namespace game {

class SortData {
public:
    NESTED_ENUM(Order, ASC, DES, MAX) // all but ASC descend
    NESTED_ENUM(SortType, UNIT, SUMMON, LEAVE_UNIT_EDIT, WEAPON, ACCESSORY, MATERIAL, USER, EQUIP_BUILD, EQUIP,
        MAGIC_STONE, GROUP, ELECTED_UNIT, CHARA_QUEST, MAX)

    virtual ~SortData() = default;

    // The number may come from a file: one that names no content becomes 0.
    virtual void SetContentNum(int num) {}
    virtual int GetContentNum() const { return -1; }

    virtual std::vector<SortFilter*> Filters() { return {}; }
    bool GetFilterUse();

    SortPageType pageType = SortPageType::MAX;
    Order order = Order::DES;
    bool flagChange = true; // false while a page is told that its window was closed without OK
    std::shared_ptr<Sprite> sprButtonIcon;

protected:
    template <class Content>
    static void SetKnown(Content& content, int num)
    {
        content = static_cast<Content>(num >= 0 && num < ToInt(Content::MAX) ? num : 0);
    }
};

// Content and order as two numbers.
struct SortSerial {
    explicit SortSerial(const SortData& data) : order(ToInt(data.order)), status(data.GetContentNum()) {}

    // New settings without a filter: `To<UnitSort>()`.
    template <std::derived_from<SortData> Settings>
    Settings To() const
    {
        Settings settings;
        settings.order = static_cast<SortData::Order>(order);
        settings.SetContentNum(status);
        return settings;
    }

    int order, status;
};

} // namespace game
