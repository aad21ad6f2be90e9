/*
 * Shows the first pages of one help category as a scrolling list and reports the title that was
 * tapped. Open rebuilds nodeList, the nodes read their titles from it, and a tap or the close
 * button both end in CoClose, which hides the window before it calls back.
 */
#include "game/home/BeginnerTipsWindow.h"

#include "engine/ui/Text.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/app/HelpData.h"
#include "game/sound/SoundManager.h"
#include "game/ui/lists/InfiniteContent.h"

namespace game {
namespace {

constexpr int BEGINNER_CATEGORY = 13;

} // namespace

REGISTER(BeginnerTipsWindow)
REGISTER(BeginnerTipsWindowNode)

void BeginnerTipsWindow::Open(Callback<std::string> onResult)
{
    onResultObject = std::move(onResult);
    nodeList.clear();
    for (const HelpData& help : Tables().GetHelpDataTable()) {
        if (help.category_id == BEGINNER_CATEGORY && help.page == 1)
            nodeList.push_back(help.page_title);
    }
    UIWindowBase::Open();
    // The position kept by the last CoClose is restored here, once the new count is known.
    infinite->SetItemCount(static_cast<int>(nodeList.size()), scrollPos);
}

void BeginnerTipsWindow::OnClickNode(int index)
{
    PlaySound("OK2");
    Run(CoClose(nodeList.at(index)));
}

void BeginnerTipsWindow::OnClickClose()
{
    PlaySound(soundClose);
    Run(CoClose(""));
}

// The caller hears of it only when the window is hidden, so that it may open it again at once.
Task BeginnerTipsWindow::CoClose(std::string result)
{
    scrollPos = infinite->GetScrollPosition();
    Signal closed;
    Close(closed, false);
    co_await closed;
    onResultObject(result);
}

void BeginnerTipsWindowNode::UpdateItem(int count)
{
    InfiniteScrollItemBase::UpdateItem(count);
    // The text is left alone if no entry comes back for this node.
    if (const std::string* title = ShowEntryOf(orner->NodeList()))
        categoryText->text = *title;
}

} // namespace game
