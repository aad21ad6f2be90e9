// A row of the notices' list.
#pragma once

#include "game/ui/lists/InfiniteScrollItemBase.h"

namespace engine {
class Image;
class Text;
} // namespace engine

namespace game {

class InfoListArea;

class InfoNode : public InfiniteScrollItemBase {
public:
    void UpdateItem(int count) override;

private:
    struct CategoryLook {
        std::string label;
        Color color;
        DESCRIBE(CategoryLook, (), label, color)
    };

    void OnOpenDescription();

    Ref<InfoListArea> listArea;
    Ref<Image> categoryIcon;
    Ref<Text> categoryText, title, releaseTime;
    Ref<Object> newIcon;
    std::vector<CategoryLook> looks; // by category; an unknown one looks like OTHER

    DESCRIBE(InfoNode, (InfiniteScrollItemBase), listArea, categoryIcon, categoryText, title, releaseTime, newIcon,
        looks, OnOpenDescription)
};

// The mark of an unread notice. All of them move in step, whenever each was shown.
class InfoNewMark : public Component {
    void OnEnable() override;

    DESCRIBE(InfoNewMark, (Component))
};

} // namespace game
