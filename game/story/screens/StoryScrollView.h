// A tab of the story page: a list of covers and, for the chosen one, its sections. All four tabs are of this class; the
// templates give their covers another look.
#pragma once

#include "game/core/tasks/AnimatorWrapper.h"
#include "game/story/screens/StoryShelf.h"
#include "game/ui/lists/InfiniteScrollItemBase.h"

namespace engine {
class ScrollView;
class Text;
class TextureImage;
} // namespace engine

namespace game {

class InfiniteContent;
class StorySectionNode;

class StoryScrollView : public Component {
public:
    void SetShelf(StoryShelf newShelf);
    const StoryShelf& Shelf() const { return shelf; }

    // All closed.
    void ShowSectionList(const std::string& coverId);
    // With `flagAbsolute` at once.
    void AllDropDownClose(bool flagAbsolute);

    Ref<AnimatorWrapper> coverPanel, sectionPanel;
    std::vector<Ref<StorySectionNode>> sectionList;

private:
    Ref<InfiniteContent> contentScroll;
    Ref<ScrollView> sectionScroll;
    StoryShelf shelf;

    DESCRIBE(StoryScrollView, (Component), coverPanel, sectionPanel, contentScroll, sectionScroll)
};

// Shows one cover, unless that is locked.
class StoryCoverNode : public InfiniteScrollItemBase {
public:
    void UpdateItem(int count) override;

private:
    void onClickSectionButton();

    Ref<Text> label;
    Ref<TextureImage> picture;

    DESCRIBE(StoryCoverNode, (InfiniteScrollItemBase), label, picture, onClickSectionButton)
};

} // namespace game
