// One character of MainQuestChara.
#pragma once

#include "game/ui/lists/InfiniteScrollItemBase.h"

namespace engine {
class Image;
class Text;
} // namespace engine

namespace game {

class ButtonEx;
class MainQuestChara;

// Holds no quest data of its own: what it shows is read again from the page on each UpdateItem.
class MainQuestCharaNode : public InfiniteScrollItemBase {
public:
    void UpdateItem(int count) override;

private:
    void OnClickNodeButton();

    // Must be set before the first UpdateItem, which reads the list through it.
    Ref<MainQuestChara> orner;
    Ref<ButtonEx> nodeButton;
    Ref<Image> charaImage, frameImageFront, frameImageBack;
    Ref<Text> nameText;
    Ref<Object> badgeObject, completeObject;
    // Tints picture and frames while node->open is false.
    Color closeColor;

    DESCRIBE(MainQuestCharaNode, (InfiniteScrollItemBase), orner, nodeButton, charaImage, frameImageFront,
        frameImageBack, nameText, badgeObject, completeObject, closeColor, OnClickNodeButton)
};

} // namespace game
