/*
 * Shows made-up gifts in a scrolling list and lets the player receive one or all of them, or use a
 * potion through the server. Init starts CoLoad, which fetches the friends, makes the gifts from
 * them and only then runs the base's Init. Whatever changes `gifts` calls ShowGifts afterwards,
 * which brings the list and the button up to date. The scroll position outlives the page in a
 * cookie, written on leaving and read on coming back.
 */
#include "tests/support/example/ExampleListPage.h"

#include "game/core/state/Param.h"
#include "game/core/state/PlayerStatus.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/goods/ItemListData.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/shop/StaminaMessages.h"
#include "game/net/messages/social/FriendMessages.h"
#include "game/sound/SoundManager.h"
#include "game/ui/frame/MypageHeader.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/SubResultJudge.h"
#include "game/ui/global/SimpleStretchWindow.h"
#include "game/ui/lists/InfiniteContent.h"
#include "game/ui/widgets/ButtonEx.h"

namespace game {

REGISTER(ExampleListPage)

namespace {

constexpr int POTION = 11;

// Each value follows from the index alone, so the same friends and item table give the same gifts.
// Without friends there are none, whatever the count.
std::vector<ExampleListPage::Gift> MakeUpGifts(int count, const SharedList<UserNetParam>& friends)
{
    std::vector<int> items;
    for (const ItemListData& item : Tables().GetItemListDataTable())
        items.push_back(item.id);

    std::vector<ExampleListPage::Gift> gifts;
    for (int i = 0; i < count && !friends.empty(); ++i) {
        const UserNetParam& sender = *friends[i % friends.size()];
        // Steps through the table eight items at a time and wraps at its end: with 20 items, gift
        // 3 takes the item at 24 % 20 = 4. The max keeps the remainder from dividing by zero on an
        // empty table, where `at` then throws.
        gifts.push_back({.itemId = items.at(i * 8 % std::max<size_t>(items.size(), 1)),
            .amount = 1 + i * 4 % 30,
            .daysLeft = 29 - i * 8 % 29,
            .sender = sender.name,
            .senderUnitId = sender.partnerMId});
    }
    return gifts;
}

} // namespace

// The row's template stands inside the list's content, and its button calls a handler of
// ExampleRow, while the two buttons below call handlers of the page. The names given to onClick,
// and attributes such as `list` and `limitColor`, match what the two classes list in DESCRIBE, so
// a rename has to be made in both places.
const std::string_view ExampleListPage::TEMPLATE = R"(
<ExampleListPage name="Gifts" from="ui/Page" list="Content">
    <Object name="Obj/Body">
        <Image name="Panel" from="ui/PanelDark" inset="0">
            <ScrollRectEx name="List" from="ui/List">
                <InfiniteContent name="Viewport/Content">
                    <ExampleRow name="Row" left="0" right="0" h="130" limitColor="#6B5879" urgentColor="#D9433F">
                        <Image sprite="ui/frame-row"/>
                        <Object name="IconPlace" left="10" top="9" w="106" h="106" scale="0.93"/>
                        <Text name="ItemName" style="heading" left="128" right="164" top="12" h="36" align="Left"/>
                        <Image name="Portrait" left="126" top="46" w="38" h="38"/>
                        <Text name="Reason" style="soft" left="170" right="164" top="52" h="28" align="Left"/>
                        <Text name="Limit" style="label" size="18" left="128" top="101" align="Left"/>
                        <Text name="Number" style="soft" size="18" right="83" top="23"/>
                        <ButtonEx name="Receive" from="ui/ButtonGreen" right="10" top="42" w="146" h="72"
                                  onClick="OnClickReceive">
                            <Text name="Label" text="受け取る" size="24"/>
                        </ButtonEx>
                    </ExampleRow>
                </InfiniteContent>
                <Text name="Empty/Speech/Label" text="贈りものはぜんぶ受け取ったよ"/>
            </ScrollRectEx>
        </Image>
    </Object>
    <Object name="Obj/ThumbRow">
        <ButtonEx name="Potion" from="ui/ButtonGray" left="0" w="188" h="72" onClick="CoClickPotion">
            <Text name="Label" text="AP回復" size="23"/>
        </ButtonEx>
        <ButtonEx name="ReceiveAll" from="ui/Button" right="0" w="328" h="72" onClick="CoClickReceiveAll">
            <Text name="Label" text="すべて受け取る"/>
        </ButtonEx>
    </Object>
</ExampleListPage>)";

// On every entry, also from the cache: by then the pool has taken the rows' icons back, so all rows are bound anew.
void ExampleListPage::Init(PageParam param)
{
    InitStaging();
    mainManager->main->ShowFrame(true, true);
    mainManager->header->SetTitle("贈りもの");

    // Init returns while the loading still waits for the server, so nothing after this call could
    // count on the gifts being there.
    Run(CoLoad(param));
}

// Touches stay blocked until the base's `Init`. Should this raise before, the player gets the error box.
Task ExampleListPage::CoLoad(PageParam param)
{
    const auto reply = co_await AskServer(SendFriendList{});
    // Made anew on every entry, so gifts received earlier are back when the page is opened again.
    gifts = MakeUpGifts(param->Or<Param>().giftCount, reply->listUser);
    // Only a return to the page restores the old position; an entry going forward starts at the
    // top, even if the cookie holds another value.
    const bool cameBack = param->pageState == PageState::BACK_PAGE;
    ShowGifts(cameBack ? Main::EditCookie<Cookie>().scrollPosition : 0);

    BasePageStagind::Init(param);
}

Task ExampleListPage::CoCheckExit(PageParam param)
{
    // Read before the base's exit is awaited, while the list still has its position.
    Main::EditCookie<Cookie>().scrollPosition = list->GetScrollPosition();
    co_await BasePageStagind::CoCheckExit(param);
}

// The one place that brings the screen up to date. The list says by itself when it is empty.
void ExampleListPage::ShowGifts(float scrollPosition)
{
    list->SetItemCount(static_cast<int>(gifts.size()), scrollPosition);
    receiveAll->SetInteravtable(!gifts.empty());
}

void ExampleListPage::Receive(int index)
{
    PlaySound("OK2");
    // The index must be that of a gift in the list. Those behind it move up by one: after gift 0
    // of three is received, the former gift 1 is gift 0. The rows' indices are therefore out of
    // date until ShowGifts has run.
    gifts.erase(gifts.begin() + index);
    // Keeps the current position, so the list does not jump to the top after each gift.
    ShowGifts(list->GetScrollPosition());
}

// A handler that waits is a task. The model changes only after the server has agreed.
Task ExampleListPage::CoClickPotion()
{
    PlaySound("OK2");
    SendStaminaItem request;
    request.itemMasterId = POTION;
    const auto reply = co_await AskServer(request);
    // A refusal ends the task here, with the AP and the stock of potions left as they were.
    if (!co_await CoJudge(reply->subResult))
        co_return;
    // The new values are taken from the reply and not worked out here, so the client ends up with
    // the server's numbers.
    Utils::SetAp(reply->nowAp, reply->maxAp, reply->unixTime);
    Share::Get().param.SetStockItem(POTION, reply->itemCount);
    CommonDialog().PresetOpenOk("確認", "APが回復しました");
}

Task ExampleListPage::CoClickReceiveAll()
{
    const std::string question = fmt::format("{}件の贈りものを\nすべて受け取りますか？", gifts.size());
    // Any answer other than BUTTON_2 leaves the gifts alone.
    if (co_await CommonDialog().PresetOpenCancelOk("確認", question) != ButtonResultID::BUTTON_2)
        co_return;
    // No request is sent, for these gifts exist only in the page.
    gifts.clear();
    ShowGifts(0);
}

} // namespace game
