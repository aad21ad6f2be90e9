/*
 * Keeps the arrows, the counter and the listeners in step with the card in view.
 */
#include "game/quest/QuestPager.h"

#include "engine/ui/Text.h"
#include "game/ui/lists/InfiniteContent.h"
#include "game/ui/lists/SnapScrollRectEx.h"

namespace game {

REGISTER(QuestPager)

void QuestPager::SetPages(int count, int page)
{
    this->count = count;
    list->SetItemCount(count, 0);
    scroll->PageNumChange(count, false);
    // The scroll counts pages from 1. Of 3 cards, page 5 is clamped to 2 and passed as 3; without
    // cards it gets 1.
    scroll->SetPage(std::clamp(page, 0, std::max(count - 1, 0)) + 1, 0);
}

int QuestPager::NowPage() const
{
    return scroll->NowPage();
}

void QuestPager::OnTurn(int page)
{
    SetActive(previous, page > 0);
    SetActive(next, page + 1 < count);
    counter->text = count > 1 ? fmt::format("{} / {}", page + 1, count) : "";
    if (page >= 0 && page < count)
        onChangePage(page);
}

} // namespace game
