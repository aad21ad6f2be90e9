/*
 * Fills a tab's two lists from its shelf. Covers sit in rows of several, each node looking up its
 * entry by index, while the sections of a chosen cover are spawned anew each time. A tap on a
 * cover goes up to the page, which decides what to show next.
 */
#include "game/story/screens/StoryScrollView.h"

#include "engine/controls/ScrollView.h"
#include "engine/scene/Template.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextureImage.h"
#include "game/assets/Pictures.h"
#include "game/story/screens/MainStoryHome.h"
#include "game/story/screens/StorySectionNode.h"
#include "game/ui/lists/InfiniteContent.h"

namespace game {

REGISTER(StoryScrollView)
REGISTER(StoryCoverNode)

void StoryScrollView::SetShelf(StoryShelf newShelf)
{
    shelf = std::move(newShelf);
    // Only the tail is cut; a closed cover between open ones keeps its index and its node hides
    // itself.
    while (!shelf.covers.empty() && !shelf.covers.back().isRelease)
        shelf.covers.pop_back(); // closed ones at the end take no room
    const int columns = contentScroll->ItemBase().GetChildCount();
    // Rounds up to whole rows: 7 covers in 3 columns make (7 + 2) / 3 = 3 rows.
    contentScroll->SetItemCount((static_cast<int>(shelf.covers.size()) + columns - 1) / columns, 0);
}

void StoryScrollView::ShowSectionList(const std::string& coverId)
{
    DestroyChildren(*sectionScroll->content);
    sectionList.clear();
    sectionScroll->SetOffset({});
    // A cover without sections gets an empty list here, and so no rows.
    for (const StorySection& section : shelf.sections[coverId]) {
        sectionList.push_back(Spawn<StorySectionNode>("Prefab/Main/Story/SectionNode", sectionScroll->content));
        sectionList.back()->Set(section);
    }
}

void StoryScrollView::AllDropDownClose(bool flagAbsolute)
{
    for (StorySectionNode* section : sectionList)
        section->CloseDropDown(flagAbsolute);
}

void StoryCoverNode::UpdateItem(int count)
{
    InfiniteScrollItemBase::UpdateItem(count);
    const StoryCover* cover = ShowEntryOf(Host().FindAbove<StoryScrollView>()->Shelf().covers);
    if (!cover || !cover->isRelease)
        return Hide(Host());
    label->text = cover->text;
    if (cover->picture)
        ShowPicture(*picture, *cover->picture);
    else
        ClearPicture(*picture);
}

void StoryCoverNode::onClickSectionButton()
{
    const StoryCover& cover = Host().FindAbove<StoryScrollView>()->Shelf().covers.at(itemIndex);
    Host().FindAbove<MainStoryHome>()->OnClickCover(cover.id);
}

} // namespace game
