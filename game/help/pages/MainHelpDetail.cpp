/*
 * Builds a folding list of help topics and opens the chosen one in a shared window. CoFill gets
 * the window, then adds a block for each category that is to be drawn; a heading finds its block
 * by the index in blocks. Dispose empties the scroll content and blocks together, so that the
 * indices start at 0 again.
 */
#include "game/help/pages/MainHelpDetail.h"

#include "engine/controls/ScrollView.h"
#include "engine/layout/Layout.h"
#include "engine/ui/Text.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/app/HelpData.h"
#include "game/help/HelpWindow.h"
#include "game/net/messages/base/SendServerClass.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/framework/MainShareManager.h"

namespace game {

REGISTER(MainHelpDetail)

Task MainHelpDetail::CoFill()
{
    helpWindow = co_await mainManager->mainShare->CoCreate<HelpWindow>();
    helpWindow->Init();

    std::vector<HelpCategoryData> categories;
    std::ranges::copy_if(
        Tables().GetHelpCategoryDataTable(), std::back_inserter(categories), &HelpCategoryData::is_draw);
    // The id settles equal orders: (2, 7) comes before (2, 9), and both before (3, 1).
    std::ranges::sort(categories, {}, [](const HelpCategoryData& row) { return std::pair(row.order, row.id); });
    for (const HelpCategoryData& category : categories)
        AddBlock(category);
    scrollRect->SetOffset({});
}

void MainHelpDetail::AddBlock(const HelpCategoryData& category)
{
    Object& block = Copy(*nodeBase, scrollRect->content);
    Show(block);
    block.At<Text>("Heading/Label").text = category.title;
    // The size is read before the block is added, so it is the block's own index.
    block.At<ButtonEx>("Heading").onClick.Add([this, index = blocks.size()] { UpdateArea(index); });
    blocks.push_back(block);

    for (const HelpData& page : Tables().GetHelpDataTable()) {
        const bool isForUs = page.platform == 0 || page.platform == SendServerClass::GetPlatform();
        // Only first pages get a button, so a topic of three pages is listed once.
        if (isForUs && page.category_id == category.id && page.page == 1) {
            AddRow(*buttonNodeBase, block.At("Topics"), page.page_title,
                [this, categoryId = category.id, id = page.id] { helpWindow->Open(categoryId, id, true, true, true); });
        }
    }
}

void MainHelpDetail::UpdateArea(size_t tapped)
{
    PlaySound("OK2");
    // Read before the loop folds anything; a tap on the open heading gives false, and every block
    // ends up folded.
    const bool opens = !blocks[tapped]->At("Topics").IsActive();
    for (size_t index = 0; index < blocks.size(); ++index) {
        const bool isOpen = opens && index == tapped;
        blocks[index]->At("Topics").SetActive(isOpen);
        blocks[index]->At("Heading/Arrow").SetAngle(isOpen ? -90 : 0);
    }
    // All above it are folded now, so its heading may have moved out at the top.
    const float pitch = nodeBase->At("Heading").Height() + scrollRect->content->At<Column>().spacing;
    scrollRect->StopMovement();
    // With a pitch of 100, heading 3 lies at 300: an offset of 350 is pulled back to 300, one of
    // 250 stays.
    if (opens && tapped * pitch < scrollRect->Offset().y)
        scrollRect->SetOffset({0, tapped * pitch});
}

void MainHelpDetail::Dispose()
{
    mainManager->mainShare->Release<HelpWindow>(true);
    DestroyChildren(*scrollRect->content);
    blocks.clear();
    HelpPage::Dispose();
}

} // namespace game
