// A recycling list that its template sets up entirely: it gives the scroll view its `direction`, makes its nodes when
// it starts, and hides those beyond `indexMax` unless it loops. Rows never get `Init`.
#pragma once

#include "game/ui/lists/RecyclingList.h"

namespace game {

class InfiniteScroll final : public RecyclingList {
public:
    int LineCount() const override { return indexMax; }
    float ItemSize() { return ExtentOf(ItemBase()); }

    // Back to the start, with every node bound again and the content as long as `indexMax` now calls for.
    void Repos();
    // Only the length, and the dropping of listeners.
    void OnPostSetupItems();

    int indexMax = 30; // the number of lines; `itemMax` is only kept for whoever asks
    int maskLine = 2; // lines kept before the view
    Event<int, Object&> onUpdateItem; // a node has gone to that line; `Repos` drops the listeners that code added

private:
    void OnStart() override;
    void Recycle() override;

    void PlaceAndBind(int place);
    void Announce(int place);

    DESCRIBE(InfiniteScroll, (RecyclingList), indexMax, maskLine, onUpdateItem, Repos)
};

} // namespace game
