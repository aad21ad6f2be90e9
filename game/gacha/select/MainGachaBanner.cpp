/*
 * Fills the middle of the page in one of two ways, and each hides the other. For a gacha it draws
 * the banner, badge, end time and a row of member tabs that is reused from one group to the next.
 * For tickets it stores the list and gives the scroll content its length, and each row then finds
 * its ticket through the banner above it. Presses leave through `onChooseMember` and
 * `onUseTicket`.
 */
#include "game/gacha/select/MainGachaBanner.h"

#include "engine/base/Clock.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextureImage.h"
#include "game/assets/Pictures.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/goods/ItemListData.h"
#include "game/gacha/select/MainGachaButton.h"
#include "game/ui/lists/InfiniteContent.h"
#include "game/ui/widgets/ButtonEx.h"

#include <fmt/format.h>

namespace game {

namespace {

// A sure SSR outranks a sure SR, and a draw with neither gets the words for a collaboration
// ticket.
std::string PromiseOf(const GachaData::Type& draw)
{
    if (draw.ssr >= 1)
        return draw.item == CLOVER_TICKET_ID ? "選択したガチャのSSRユニット1体確定" : "SSRユニット1体確定";
    return draw.sr >= 1 ? "SR以上のユニット1体確定" : "選択したコラボガチャを引くことができます";
}

} // namespace

REGISTER(MainGachaBanner)
REGISTER(MainGachaTicketNode)

PictureAddress GachaPicture(std::string_view folder, int bannerId)
{
    // Four digits with leading zeros, so banner 7 in "gacha_tab" is "image/gacha_tab/0007".
    const std::string asset = fmt::format("{:04}", bannerId);
    return PictureAddress::In(fmt::format("image/{}/{}", folder, asset), asset);
}

void MainGachaBanner::ShowGacha(const GachaHeldParam& entry, int member)
{
    // A group lends its chosen member's picture, badge and counts, but the end time below comes
    // from the group's own entry. An index outside the group throws.
    const GachaHeldParam& gacha = entry.listGachaData.empty() ? entry : entry.listGachaData.at(member);
    Show(bannerObj);
    Hide(ticketObj);
    ShowPicture(*imageBanner, GachaPicture("gacha_banner", gacha.data.banner_id), {.keepsBundle = true});
    ShowMembers(entry.listGachaData, member);

    const GachaStatus& status = gacha.status;
    badge->Set(gacha.Kind(), gacha.data.step,
        status.remainingNumType1 != NOT_COUNTED ? status.remainingNumType1 : status.remainingNumType2);
    const DateTime end = Clock::ToLocal(entry.status.endTime);
    heldTimeText->text = fmt::format("{}月{:02}日{:02}:{:02} まで", end.month, end.day, end.hour, end.minute);
    SetActive(heldTimeObj, entry.ShowsItsEnd());
}

void MainGachaBanner::ShowMembers(const std::vector<GachaHeldParam>& members, int chosen)
{
    tabButtonParent->SetActive(!members.empty());
    // Buttons are only ever added: with 2 at hand and 4 members, Member2 and Member3 are made.
    // Each keeps the index it was made with, so the children must stay in order.
    for (int index = tabButtonParent->ChildCount(); index < std::ssize(members); ++index) {
        ButtonEx& button = Copy(*rootTabButton, tabButtonParent);
        button.Host().name = fmt::format("Member{}", index);
        button.onClick.Add([this, index] { onChooseMember(index); });
    }
    for (int index = 0; index < tabButtonParent->ChildCount(); ++index) {
        Object& button = tabButtonParent->ChildAt(index);
        // Buttons beyond this group's size are hidden, not destroyed, and serve again for a larger
        // one.
        button.SetActive(index < std::ssize(members));
        if (!button.IsActive())
            continue;
        auto& picture = button.At<TextureImage>("Picture");
        ShowPicture(picture, GachaPicture("gacha_banner_tab", members[index].data.banner_id));
        picture.color = index == chosen ? Color() : unchosenColor;
        button.At("Cover").SetActive(index == chosen);
    }
}

void MainGachaBanner::ShowTickets(std::vector<GachaTicketParam> tickets)
{
    Hide(bannerObj);
    Show(ticketObj);
    // The rows read this list by index, so it is replaced before the content learns the new count.
    ticketList = std::move(tickets);
    content->SetItemCount(static_cast<int>(ticketList.size()), 0);
}

MainGachaBanner& MainGachaTicketNode::Banner() const
{
    return *Host().FindAbove<MainGachaBanner>();
}

void MainGachaTicketNode::UpdateItem(int count)
{
    InfiniteScrollItemBase::UpdateItem(count);
    const GachaTicketParam* ticket = ShowEntryOf(Banner().ticketList);
    if (!ticket)
        return;
    titleText->text = Tables().GetItemListDataTable().At(ticket->masterId).name;
    contentText->text = PromiseOf(ticket->gacha.value().data.type1);
    stockText->text = std::to_string(ticket->stockNum);
    ShowPicture(*iconImage, PictureAddress::GetItemIconURL(ticket->masterId));
    useButton->SetInteravtable(ticket->stockNum > 0);
}

void MainGachaTicketNode::OnClick_UseTicketButton()
{
    Banner().onUseTicket(Banner().ticketList.at(itemIndex).masterId);
}

} // namespace game
