// A row of a recycling list. The list tells it an index and nothing else; the row looks its data up in its page.
//
//     void ShopRow::UpdateItem(int count)
//     {
//         InfiniteScrollItemBase::UpdateItem(count);
//         if (const Goods* goods = ShowEntryOf(page->goods))
//             name->text = goods->name;
//     }
//
// An index may lie before or beyond the data: the row then hides. It is bound again and again, so it sets all it shows.
#pragma once

#include "engine/scene/Object.h"
#include "game/Prelude.h"

namespace game {

class InfiniteScrollItemBase : public Component {
public:
    // The first binding. A row that is waited for (`IsNodeInit`) calls `FinishInit`, here or when its loads are done.
    virtual void Init(int count) { itemIndex = count; }
    virtual bool IsInit() const { return isInit; }
    virtual void UpdateItem(int count) { itemIndex = count; }
    // How many entries one row shows side by side.
    virtual int GetChildCount() const { return 1; }

    void FinishInit() { isInit = true; }

    int itemIndex = 0;

protected:
    // The entry at `itemIndex`, or null. The row is shown exactly if there is one.
    template <class List>
    auto* ShowEntryOf(List& entries)
    {
        const bool exists = itemIndex >= 0 && itemIndex < std::ssize(entries);
        Host().SetActive(exists);
        return exists ? &entries[itemIndex] : nullptr;
    }

private:
    bool isInit = false;

    DESCRIBE(InfiniteScrollItemBase, (Component))
};

// A line of a grid: its cells show consecutive entries. `<ScrollNodeParent name="Line" childList="./*">`
class ScrollNodeParent : public InfiniteScrollItemBase {
public:
    void Init(int count) override;
    bool IsInit() const override;
    void UpdateItem(int count) override;
    int GetChildCount() const override { return static_cast<int>(childList.size()); }

    std::vector<Ref<InfiniteScrollItemBase>> childList;

    DESCRIBE(ScrollNodeParent, (InfiniteScrollItemBase), childList)
};

} // namespace game
