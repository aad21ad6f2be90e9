#include "game/help/notices/InfoListArea.h"

#include "engine/ui/Text.h"
#include "game/help/notices/InfoScrollBannerArea.h"
#include "game/help/notices/InfoWindow.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/info/InfomationMessages.h"
#include "game/sound/SoundManager.h"
#include "game/ui/lists/InfiniteContent.h"
#include "game/ui/widgets/ToggleGroups.h"

namespace game {

REGISTER(InfoListArea)

namespace {

InfomationData::CATEGORY CategoryOfButton(int number)
{
    return static_cast<InfomationData::CATEGORY>(ToInt(InfomationData::CATEGORY::NEW) + number);
}

} // namespace

Task InfoListArea::CoInitialize()
{
    isInit = false;
    notices = {};
    bannerArea->Clear();
    categories->ChangeButtonFlag(0, false);
    ShowView(false);
    ShowMarks();

    const auto reply = co_await AskServer(SendInfomationList{});
    for (const auto& data : reply->infomationDataList)
        notices.Add(*data);
    isInit = true;
    ShowView(false);
    ShowMarks();
    co_await bannerArea->InitializeBannerArea();
}

void InfoListArea::ShowView(bool isPast)
{
    SetActive(topArea, !isPast);
    SetActive(pastNode, !isPast);
    SetActive(pagingNode, isPast);
    if (isPast)
        ShowPage(1);
    else
        OnOpenCategory();
}

void InfoListArea::ShowList(InfoCatalog::Indices indices)
{
    currentList = std::move(indices);
    list->SetItemCount(static_cast<int>(currentList.size()), 0);
    list->PlayRise();
    SetActive(emptyNotice, isInit && currentList.empty());
}

void InfoListArea::ShowPage(int page)
{
    currentPage = page;
    ShowList(notices.PageList(page));
    prevButton->SetInteractable(page > 1);
    nextButton->SetInteractable(page < notices.PageCount());
    pageText->text = fmt::format("{} / {}", page, std::max(notices.PageCount(), 1));
}

void InfoListArea::ShowMarks()
{
    for (int number = 0; const Ref<ButtonEx>& button : categories->buttonEXGroup)
        button->At("New").SetActive(notices.HasMark(CategoryOfButton(number++)));
    list->UpdateItem();
}

void InfoListArea::OnOpenCategory()
{
    ShowList(notices.CategoryList(CategoryOfButton(categories->GetTrueNum())));
}

void InfoListArea::OnOpenPast()
{
    PlaySound("OK2");
    ShowView(true);
}

void InfoListArea::OnTurnPage(int step)
{
    PlaySound("OK2");
    ShowPage(currentPage + step);
}

void InfoListArea::OnReturn()
{
    PlaySound("WindowClose");
    ShowView(false);
}

void InfoListArea::OnOpenDescription(int index)
{
    PlaySound("OK2");
    InfoCatalog::Notice& notice = notices.At(index);
    notice.isMarked = false;
    ShowMarks();
    owner->OpenDescription(notice.id);
}

void InfoListArea::OnclickReadAll()
{
    PlaySound("OK2");
    Api().Connect(SendInfomationReadAll{}, [self = Ref<InfoListArea>(this)] {
        Api().Indicator(false);
        if (!self)
            return;
        self->notices.SetAllRead();
        self->ShowMarks();
    });
}

} // namespace game
