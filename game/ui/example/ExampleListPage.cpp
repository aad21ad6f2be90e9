#include "game/ui/example/ExampleListPage.h"

#include "game/data/master/CSVAccessor.h"
#include "game/data/records/goods/ItemListData.h"
#include "game/sound/SoundManager.h"
#include "game/ui/frame/MypageHeader.h"
#include "game/ui/framework/Main.h"
#include "game/ui/global/SimpleStretchWindow.h"
#include "game/ui/lists/InfiniteContent.h"
#include "game/ui/widgets/ButtonEx.h"

namespace game {

REGISTER(ExampleListPage)

namespace {

constexpr const char* REASONS[] = {
    "ログインボーナス 7日目", "ランク24到達のお祝い", "雲喰いの巨獣 討伐報酬", "石の輪へ 達成報酬", "灯守感謝祭"};

// A real page reads the model here, or awaits `Api().Connect(…)` in a task that `Init` runs.
std::vector<ExampleListPage::Gift> MakeUpGifts(int count)
{
    std::vector<int> items;
    for (const ItemListData& item : Tables().GetItemListDataTable())
        items.push_back(item.id);

    std::vector<ExampleListPage::Gift> gifts;
    for (int i = 0; i < count; ++i) {
        gifts.push_back({.itemId = items.at(i * 8 % items.size()),
            .amount = 1 + i * 4 % 30,
            .daysLeft = 29 - i * 8 % 29,
            .reason = REASONS[i % std::size(REASONS)]});
    }
    return gifts;
}

} // namespace

// On every entry, also from the cache: by then the pool has taken the rows' icons back, so all rows are bound anew.
void ExampleListPage::Init(PageParam param)
{
    InitStaging();
    mainManager->main->ShowFrame(true, true); // for a real page, its row of PageTable.cpp does these two
    mainManager->header->SetTitle("贈りもの");

    giftCount = param->Or<Param>().giftCount;
    gifts = MakeUpGifts(giftCount);
    const bool cameBack = param->pageState == PageState::BACK_PAGE;
    ShowGifts(cameBack ? Main::EditCookie<Cookie>().scrollPosition : 0);

    BasePageStagind::Init(param);
}

Task ExampleListPage::CoCheckExit(PageParam param)
{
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
    gifts.erase(gifts.begin() + index);
    ShowGifts(list->GetScrollPosition());
}

void ExampleListPage::OnClickRefill()
{
    PlaySound("OK2");
    gifts = MakeUpGifts(giftCount);
    ShowGifts(0);
    list->PlayRise();
}

// A handler that waits is a task.
Task ExampleListPage::CoClickReceiveAll()
{
    Signal<ButtonResultID> answer;
    CommonDialog().PresetOpenCancelOk(
        "確認", fmt::format("{}件の贈りものを\nすべて受け取りますか？", gifts.size()), {.onClosed = answer});
    if (co_await answer != ButtonResultID::BUTTON_2)
        co_return;
    gifts.clear();
    ShowGifts(0);
}

} // namespace game
