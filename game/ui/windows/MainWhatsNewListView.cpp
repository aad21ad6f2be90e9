/*
 * Builds one placeholder entry per type whenever the view is enabled and lets the panels show them
 * by index. A tap goes from the panel to the view, which closes the scroll window.
 */
#include "game/ui/windows/MainWhatsNewListView.h"

#include "engine/format/Format.h"
#include "engine/ui/Text.h"
#include "game/ui/lists/InfiniteContent.h"
#include "game/ui/windows/ScrollWindow.h"

namespace game {

REGISTER(MainWhatsNewListView)
REGISTER(MainWhatsNewListPanel)

void MainWhatsNewListView::OnEnable()
{
    // The entries must exist before the count is set, since the panels read them from the list.
    InitMainWhatsNewData();
    infiniteContent->SetItemCount(static_cast<int>(listWhatsNew.size()));
}

void MainWhatsNewListView::InitMainWhatsNewData()
{
    listWhatsNew.clear();
    // Max only marks the end, which makes seven entries.
    for (int number = 0; number < ToInt(WhatsNewParam::WhatsNewType::Max); ++number) {
        const auto type = static_cast<WhatsNewParam::WhatsNewType>(number);
        listWhatsNew.push_back({Format("ここには{0}の説明が入ります", type), type});
    }
}

void MainWhatsNewListView::InvocationWhatsNew(WhatsNewParam::WhatsNewType)
{
    scrollWindow->OnCloseButton();
}

void MainWhatsNewListPanel::UpdateItem(int count)
{
    InfiniteScrollItemBase::UpdateItem(count);
    if (const WhatsNewParam* entry = ShowEntryOf(listViewMainWhatsNew->listWhatsNew)) {
        // A copy, so that a tap doesn't depend on the list, which is rebuilt at each enabling.
        whatsNewParam = *entry;
        textWhatsNew->text = entry->description;
    }
}

void MainWhatsNewListPanel::onClickButtonWhatsNew()
{
    listViewMainWhatsNew->InvocationWhatsNew(whatsNewParam.type);
}

} // namespace game
