// The grid of five icons to a line, on paper: "ui/IconGrid". Its owner keeps the entries; the grid only knows their
// number, and borrows its icons from the pool.
//
//     grid->Bind(*mainManager, {.draw = [this](IconGridCell& cell) { cell.Item().UpdateIcon(goods[cell.itemIndex]); },
//         .onClick = [this](int index) { … }});
//     grid->SetCount(goods.size(), 0);
#pragma once

#include "game/ui/lists/InfiniteScrollItemBase.h"

namespace engine {
class Text;
}

namespace game {

class CharaIcon;
class IconGrid;
class InfiniteContent;
class ItemIcon;
class MainManager;
class MainPoolManager;

class IconGridCell : public InfiniteScrollItemBase {
public:
    void Init(int count) override;
    void UpdateItem(int count) override;

    // The cell shows the kind of icon that it was last asked for while being drawn, or none.
    ItemIcon& Item();
    CharaIcon& Chara();

private:
    template <class Icon>
    Icon& IconBelow(Object& root, Ref<Icon>& icon);
    void OnClickNode();
    void OnPressNode();

    Ref<IconGrid> grid;
    Ref<ItemIcon> iconItem;
    Ref<CharaIcon> iconChara;
    const Object* rootInUse = nullptr;
    Ref<Object> itemRoot, charaRoot;

    DESCRIBE(IconGridCell, (InfiniteScrollItemBase), itemRoot, charaRoot, OnClickNode, OnPressNode)
};

class IconGrid : public Component {
public:
    static constexpr int COLUMN_COUNT = 5;

    struct Owner {
        Callback<IconGridCell&> draw; // only for entries that exist
        Callback<int> onClick, onPress;
    };

    void Bind(MainManager& manager, Owner owner);
    // Draws all cells anew. Without a position the grid stays where it is.
    void SetCount(size_t count, std::optional<float> position = {});
    // The same for entries that have nothing to do with those before, as under another tab.
    void Replace(size_t count, float position);
    void Redraw();
    float GetScrollPosition() const;
    // A kind word in the place of the icons.
    void SayEmpty(bool isEmpty, const std::string& words);

private:
    friend class IconGridCell;

    Owner owner;
    Ref<MainPoolManager> pool;
    int count = 0;

    Ref<InfiniteContent> content;
    Ref<Object> emptyNotice;
    Ref<Text> textEmpty;

    DESCRIBE(IconGrid, (Component), content, emptyNotice, textEmpty)
};

} // namespace game
