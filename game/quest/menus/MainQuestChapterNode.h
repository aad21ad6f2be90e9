// One banner of MainQuestChapter. In hard mode a chapter that lacks it is locked.
#pragma once

#include "game/ui/lists/InfiniteScrollItemBase.h"

namespace engine {
class Text;
class TextureImage;
} // namespace engine

namespace game {

class ButtonEx;
class MainQuestChapter;
class QuestMarks;

class MainQuestChapterNode : public InfiniteScrollItemBase {
public:
    void UpdateItem(int count) override;

private:
    void OnClickNodeButton();

    Ref<MainQuestChapter> orner;
    Ref<ButtonEx> button;
    Ref<TextureImage> bannerImage;
    Ref<Text> numberText, missionText; // the number lies under the picture, in case that doesn't come
    Ref<QuestMarks> marks;
    Ref<Object> lockImage;

    DESCRIBE(MainQuestChapterNode, (InfiniteScrollItemBase), orner, button, bannerImage, numberText, missionText, marks,
        lockImage, OnClickNodeButton)
};

} // namespace game
