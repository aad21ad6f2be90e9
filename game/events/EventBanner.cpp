/*
 * Runs a carousel of banners, from the server's list of ids to the page or notice that a tap
 * opens. Init turns the ids into entries from the master table, Rebuild resets the scroll list,
 * and CoInit loads the pictures and then releases the items for display. OnUpdate turns the pages
 * on a timer. Until isInit is set, neither the timer nor the banner nodes act on the list.
 */
#include "game/events/EventBanner.h"

#include "engine/base/Clock.h"
#include "engine/format/Format.h"
#include "engine/scene/Object.h"
#include "game/assets/Pictures.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/events/EventBannerData.h"
#include "game/help/notices/InfoWindow.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/gauges/MultiIconCounter.h"
#include "game/ui/lists/InfiniteContent.h"
#include "game/ui/lists/SnapScrollRectEx.h"
#include "game/ui/page_inputs/GachaHomeInput.h"
#include "game/ui/page_inputs/MainEvent.h"
#include "game/ui/page_inputs/QuestEventInput.h"
#include "game/ui/page_inputs/QuestListInput.h"
#include "game/ui/page_inputs/ShopHomeInput.h"

namespace game {
namespace {

constexpr auto FORMAT_BUNDLE_EVENT_BANNER = "image/event_banner/{0}";

} // namespace

REGISTER(EventBanner)

void EventBanner::Init(const SharedList<ReceiveMainMypage::BannerParam>& banners, Callback<bool> callback,
    MainManager& manager, Ref<InfoWindow> notices)
{
    mainManager = manager;
    infoWindow = notices;
    listBanner.clear();
    for (const auto& banner : banners) {
        // The server's entry gives just the id used here; target, page and notice come from the
        // master row, whose link becomes transPage.
        const EventBannerData& row = Tables().GetEventBannerDataTable().At(banner->id);
        listBanner.push_back({row.id, row.sub_id, row.link, row.notice_id});
    }
    Rebuild(std::move(callback));
}

void EventBanner::Rebuild(Callback<bool> callback)
{
    const int count = static_cast<int>(listBanner.size());
    // Cleared before the list is resized, so that a node updating meanwhile does not look for a
    // picture that is not loaded yet.
    isInit = false;
    obj->SetActive(count > 0);
    content->SetItemCount(count);
    scrollSnap->PageNumChange(count, true);
    scrollSnap->SetPage(1, 0);
    multiiconPage->Init(count);
    multiiconPage->SetNumber(0);
    // Two loads at once would clear and fill the same map, so the former one ends first.
    loading.Stop();
    loading = Run(CoInit(std::move(callback)));
}

Task EventBanner::CoInit(Callback<bool> callback)
{
    textureBanners.clear();
    for (const Param& banner : listBanner) {
        // The id is padded to four digits: 12 gives 0012, looked up under image/event_banner/0012.
        const std::string name = Format("{0:D4}", banner.id);
        const Picture picture =
            co_await CoLoadPicture(PictureAddress::In(Format(FORMAT_BUNDLE_EVENT_BANNER, name), name));
        textureBanners[banner.id] = picture.texture;
    }
    ResetTime();
    // Must come before UpdateItem, because the nodes check IsInit and would otherwise stay without
    // pictures.
    isInit = true;
    content->UpdateItem();
    callback(true);
}

void EventBanner::OnUpdate()
{
    if (!isInit || listBanner.size() < 2)
        return;
    timeAutoScroll -= Clock::Delta();
    // A drag refills the timer on every frame, so a full interval passes after the release before
    // the carousel turns again.
    if (scrollSnap->IsDragged()) {
        ResetTime();
    } else if (timeAutoScroll <= 0) {
        scrollSnap->moveRight();
        ResetTime();
    }
}

void EventBanner::OnChangePage(int page)
{
    multiiconPage->SetNumber(page);
    ResetTime();
}

void EventBanner::PlaySEArrowButton()
{
    PlaySound("Swipe");
}

void EventBanner::invokeTapBanner(Param banner)
{
    if (banner.transPage == SubPage::Empty) {
        OpenNotice(banner.notice_id);
        return;
    }
    PlaySound("OK2");
    // The weekday quests have an id, but no page of their own.
    const SubPage page = banner.transPage == SubPage::QuestEvent2 ? SubPage::QuestEvent : banner.transPage;
    // PrepareTarget gets the banner with its original transPage, as it must still tell QuestEvent2
    // from QuestEvent. Being an argument, it runs before SetPage, so the input is stored by the
    // time the page is asked for.
    mainManager->main->SetPage(page, nullptr, PrepareTarget(banner));
}

void EventBanner::OpenNotice(int noticeId)
{
    // On false every banner that leads to this notice is dropped, and the carousel is rebuilt with
    // the rest, pictures included. If none remain, Rebuild hides obj.
    const auto dropIfEnded = [this, noticeId](bool wasShown) {
        if (wasShown)
            return;
        std::erase_if(listBanner, [noticeId](const Param& banner) { return banner.notice_id == noticeId; });
        Rebuild({});
    };
    infoWindow->Open(Guard(this, dropIfEnded), noticeId);
}

// Leaves what the page needs to know, and tells the fade that leads there.
FadeType EventBanner::PrepareTarget(const Param& banner)
{
    using enum SubPage;
    const SubPage page = banner.transPage;
    // A sub_id of -1 names no particular target, so just the quest page needs input: which of its
    // two kinds to show.
    if (banner.sub_id == -1) {
        if (page == QuestEvent)
            QuestEventInput::SetParam(*mainManager, QuestEventInput::TypeID::EVENT);
        else if (page == QuestEvent2)
            QuestEventInput::SetParam(*mainManager, QuestEventInput::TypeID::WEEK_EVENT);
        return page == UnionBattleHome ? FadeType::Page : FadeType::None;
    }
    if (page == GachaHome)
        Main::SetCookie(GachaHomeInput::Cookie{.id = banner.sub_id});
    else if (page == ShopHome)
        Main::SetCookie(ShopHomeInput::Cookie{.id = banner.sub_id});
    else if (page == QuestList)
        QuestListInput::SetParamEventQuest(*mainManager, 0, banner.sub_id, true, true);
    else if (page == EventHome)
        MainEvent::Store(banner.sub_id);
    return page == QuestList ? FadeType::Page : FadeType::None;
}

} // namespace game
