// The list of almost every screen: rows of one size. Start from the template "ui/List", put one row into its content,
// and call `SetItemCount` whenever the data change:
//
//     <ScrollRectEx name="List" from="ui/List">
//         <InfiniteContent name="Viewport/Content"><ShopRow name="Row" from="ui/Row" page="Shop"> …
//         </ShopRow></InfiniteContent>
//     </ScrollRectEx>
//
// A page whose rows need something first turns `autoInit` off, and awaits `CoInit` and then `IsNodeInit`.
// Lines before and beyond the data are bound too. A view too long for `instantiateItemCount` nodes gets more.
#pragma once

#include "game/ui/lists/RecyclingList.h"

namespace game {

class InfiniteContent : public RecyclingList {
public:
    Task CoInit();
    // Makes the nodes, if `waitInstance` one a frame, and gives each its `Init`; with `update` also its `UpdateItem`.
    // A later call keeps the nodes.
    Task CoInit(int count, float pos, bool update, bool waitInstance);
    // The same, within the call.
    void Init(int count, float pos = 0, bool update = true);
    bool IsInited() const { return isInited; }
    bool IsNodeInit() const;

    // These bind every node again. With `autoInit` they don't wait for the list to initialise itself, but do so at
    // once.
    void SetItemCount(int itemCount);
    void SetItemCount(int itemCount, float pos);
    void AddItemCount(int itemCount) { SetItemCount(itemMax + itemCount); }
    void SetScrollPosition(float pos);
    void ResetScrollPosition() { SetScrollPosition(0); }

    void UpdateItem();
    void InitAll();
    // Moves and binds the nodes that the present position calls for. The list does so itself in every frame.
    void ExchangeUpdate();

    // The nodes start from line 0 at their next binding. Their distance follows from that line, so both are one.
    void ResetCurrentItemNo() { currentItemNo = 0; }
    void ResetDistance() { ResetCurrentItemNo(); }

    int DrawItemCount() const { return instantiateItemCount - maskLine; }

    float itemSize = 0; // of a line; measured when the nodes are made
    int maskLine = 2; // lines kept before the view
    bool autoInit = true;

private:
    void OnUpdate() override;
    void Recycle() override;

    Task CoMakeNodes();
    Task CoAutoInit();
    void Prepare();
    bool LacksNodes() const;
    void MoveTo(float pos);
    int FirstLineWanted() const;
    void PlaceNodes();
    void InitNode(int place);
    void BindNode(int place);

    TaskHandle autoInitTask;
    bool isInited = false;

    DESCRIBE(InfiniteContent, (RecyclingList), maskLine, autoInit)
};

} // namespace game
