/*
 * Lets the player choose which gacha a ticket is spent on. `OpenGachaSelectWindow` gathers the
 * gachas that take the ticket, and the scroll rows read them by index from the window above them.
 * A choice is reported through `chosen`, with the wish and the whole entry.
 */
#include "game/gacha/select/MainGachaSelectWindow.h"

#include "engine/base/Clock.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextureImage.h"
#include "game/assets/Pictures.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/goods/ItemListData.h"
#include "game/ui/lists/InfiniteContent.h"

#include <fmt/format.h>

namespace game {

constexpr int RAREGACHA_BANNER = 9999;

REGISTER(MainGachaSelectWindow)
REGISTER(MainGachaSelectScrollNode)

bool MainGachaSelectWindow::OpenGachaSelectWindow(const GachaOffers& offers, int ticketId)
{
    const auto takesClover = [](const GachaHeldParam& gacha) { return gacha.data.clover_flag == 1; };
    const bool isClover = ticketId == CLOVER_TICKET_ID;
    gachaParam.clear();
    for (const GachaHeldParam& entry : offers.gachaList) {
        // For the clover ticket a flagged entry is taken whole, and of an unflagged group only its
        // flagged members. For other tickets the entry alone decides, and its members are not
        // looked at.
        if (isClover ? takesClover(entry) : entry.data.collabo_ticket_gacha_id >= 1)
            gachaParam.push_back(entry);
        else if (isClover)
            std::ranges::copy_if(entry.listGachaData, std::back_inserter(gachaParam), takesClover);
    }
    // With nothing to choose from, the window stays shut and the caller is told so.
    if (gachaParam.empty())
        return false;
    descText->text = fmt::format(
        "{}を使用します\nお好きなガチャを選択してください", Tables().GetItemListDataTable().At(ticketId).name);
    Open({}, false);
    content->SetItemCount(static_cast<int>(gachaParam.size()), 0);
    return true;
}

MainGachaSelectWindow& MainGachaSelectScrollNode::Window() const
{
    return *Host().FindAbove<MainGachaSelectWindow>();
}

void MainGachaSelectScrollNode::UpdateItem(int count)
{
    InfiniteScrollItemBase::UpdateItem(count);
    const GachaHeldParam* gacha = ShowEntryOf(Window().gachaParam);
    if (!gacha)
        return;
    const int bannerId = gacha->data.info_banner_id;
    // A gacha without an info banner of its own, marked by 0, borrows a common one.
    ShowPicture(*banner, PictureAddress::GetInfoBannerURL(bannerId != 0 ? bannerId : RAREGACHA_BANNER));
    const DateTime end = Clock::ToLocal(gacha->status.endTime);
    endTimeText->text = fmt::format("{}月{:02}日 {:02}:{:02} まで", end.month, end.day, end.hour, end.minute);
    // Goes by the order of the `TabID` values: `Regular` and those before it show no end.
    SetActive(endTimeText, gacha->Kind() > TabID::Regular);
}

void MainGachaSelectScrollNode::Choose(MainGachaSelectWindow::Wish wish)
{
    Window().chosen({wish, Window().gachaParam.at(itemIndex)});
}

} // namespace game
