// Lists of rows that only remember how they were bound.
#pragma once

#include "game/ui/lists/RecyclingList.h"
#include "game/ui/lists/ScrollRectEx.h"
#include "tests/support/Game.h"

namespace game {

class CountingRow : public InfiniteScrollItemBase {
public:
    void Init(int count) override;
    void UpdateItem(int count) override;

    std::vector<float> heights; // if given, those of the lines, over and over
    int inits = 0, updates = 0;

    DESCRIBE(CountingRow, (InfiniteScrollItemBase), heights)
};

class ListFixture : public BareGame {
public:
    // A view 400 by 400 with rows 100 high. The texts are further attributes of the list, the row and the view.
    template <class List>
    List& Make(std::string_view list, std::string_view row = "", std::string_view view = "")
    {
        return MakeView(TypeOf<List>().name, list, row, view).template At<List>("Content");
    }

    static ScrollRectEx& ViewOf(const RecyclingList& list) { return *list.Host().FindAbove<ScrollRectEx>(); }
    // What the nodes are bound to, in order, with "-" for a hidden one.
    static std::string Indices(const RecyclingList& list);
    // How far below the content's top the node begins.
    static float TopOf(const RecyclingList& list, int place);
    static int TakeUpdates(const RecyclingList& list);

private:
    Object& MakeView(std::string_view kind, std::string_view list, std::string_view row, std::string_view view);
};

} // namespace game
