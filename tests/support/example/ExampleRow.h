// A row of the ExampleListPage: a gift, who it is from, and the button that receives it.
#pragma once

#include "game/ui/lists/InfiniteScrollItemBase.h"

namespace engine {
class Image;
class Text;
} // namespace engine

namespace game {

class ExampleListPage;
class ItemIcon;

class ExampleRow : public InfiniteScrollItemBase {
public:
    void Init(int count) override;
    void UpdateItem(int count) override;

private:
    void OnClickReceive();

    Ref<Object> iconPlace;
    Ref<Image> portrait;
    Ref<Text> itemName, reason, limit, number;
    Color limitColor, urgentColor;

    Ref<ExampleListPage> page;
    Ref<ItemIcon> icon; // borrowed until the next change of page

    DESCRIBE(ExampleRow, (InfiniteScrollItemBase), iconPlace, portrait, itemName, reason, limit, number, limitColor,
        urgentColor, OnClickReceive)
};

} // namespace game
