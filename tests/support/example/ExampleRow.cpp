/*
 * Shows one gift of the page's list and passes a tap on its button to the page. The row holds no
 * gift of its own: UpdateItem looks the entry up in the page's `gifts` each time, and
 * OnClickReceive hands over only the index. The page then removes the gift and refreshes the list.
 */
#include "tests/support/example/ExampleRow.h"

#include "engine/text/Markup.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/assets/Pictures.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/goods/ItemListData.h"
#include "tests/support/example/ExampleListPage.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/icons/ItemIcon.h"
#include "game/ui/icons/ItemIconParam.h"

namespace game {

REGISTER(ExampleRow)

namespace {

constexpr int URGENT_DAYS = 7;

} // namespace

void ExampleRow::Init(int count)
{
    InfiniteScrollItemBase::Init(count);
    // Must be set before the first UpdateItem, which reads the gifts through it.
    page = Host().FindAbove<ExampleListPage>();
    FinishInit();
}

void ExampleRow::UpdateItem(int count)
{
    InfiniteScrollItemBase::UpdateItem(count);
    // Null when there is no gift for this row; the texts and pictures are then left untouched.
    const ExampleListPage::Gift* gift = ShowEntryOf(page->gifts);
    if (!gift)
        return;

    const ItemListData& item = Tables().GetItemListDataTable().At(gift->itemId);
    itemName->text = item.name;
    // A name is chosen by a player, so Literal keeps signs in it from being read as markup.
    reason->text = fmt::format("<b>{}</b>さんから", Literal(gift->sender));
    ShowPicture(*portrait, PictureAddress::GetUnitIconURL(gift->senderUnitId), {.keepsBundle = true});
    number->text = fmt::format("No.{}", count + 1);
    limit->text = fmt::format("受け取り期限： あと{}日", gift->daysLeft);
    // The bound is inclusive: 7 days left is urgent, 8 is not.
    limit->color = gift->daysLeft <= URGENT_DAYS ? urgentColor : limitColor;

    OtherItemIconParam iconParam;
    iconParam.SetIcon(gift->itemId, gift->amount, false);
    page->mainManager->poolManager->Keep(icon, *iconPlace).UpdateIcon(iconParam);
}

void ExampleRow::OnClickReceive()
{
    page->Receive(itemIndex);
}

} // namespace game
