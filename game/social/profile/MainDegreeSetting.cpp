/*
 * Joins the player's titles from the server with their table rows and shows one tab of them at a
 * time. CoLoad binds the list to shown, files the reply by type in dicDegree and opens the NORMAL
 * tab; from then on ShowTab only swaps the contents of shown and refreshes. Tapping a finished
 * title opens the window, whose OK sends the choice and then runs the page's OnClickBack.
 */
#include "game/social/profile/MainDegreeSetting.h"

#include "engine/base/Clock.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextureImage.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/player/DegreeData.h"
#include "game/model/BasePageParam.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/info/ProfileMessages.h"
#include "game/social/common/PlayerPictures.h"
#include "game/social/common/RecordList.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/lists/InfiniteContent.h"
#include "game/ui/widgets/ButtonEx.h"
#include "game/ui/widgets/ToggleGroups.h"

namespace game {

REGISTER(MainDegreeSettingNode)
REGISTER(MainDegreeSettingWindow)
REGISTER(MainDegreeSetting)

namespace {

std::vector<DegreeSettingParam> Listed(DegreeType type, const SharedList<ReceiveDegreeList::Param>& entries)
{
    std::vector<DegreeSettingParam> degrees;
    for (const auto& entry : entries) {
        if (const DegreeData* row = Tables().GetDegreeDataTable().Find(entry->degreeId)) {
            // An end time is kept only for an event title with a nonzero end_time. For the others
            // it stays nullopt, which hides the deadline in UpdateItem.
            degrees.push_back({row->id, entry->val, row->maxVal, entry->subVal, row->sort, row->desc,
                type == DegreeType::EVENT && row->end_time != 0 ? std::optional(row->end_time) : std::nullopt});
        }
    }
    // false sorts before true, so finished titles lead whatever their sort value: a finished one
    // with sort 9 gives (false, 9, id) and precedes an unfinished (true, 1, id). The id settles
    // ties.
    std::ranges::sort(degrees, {}, [](const DegreeSettingParam& degree) {
        return std::tuple(!degree.IsFinished(), degree.sort, degree.degreeId);
    });
    return degrees;
}

} // namespace

void MainDegreeSettingNode::UpdateItem(const DegreeSettingParam& degree)
{
    ShowDegree(*rawimageDegree, degree.degreeId, *textDegreeVal, degree.subVal);
    textDesc->text = degree.desc;
    textVal->text = fmt::format("{}/{}", degree.val, degree.valMax);
    // 30 of 40 fills 0.75 of the gauge. A finished title is pinned to 1, as val may exceed valMax,
    // and the max keeps the divisor from being zero.
    gauge->SetAmount(
        degree.IsFinished() ? 1 : static_cast<float>(degree.val) / static_cast<float>(std::max(degree.valMax, 1)));
    SetActive(objComp, degree.IsFinished());
    changeButton->SetInteravtable(degree.IsFinished());

    SetActive(textTime, degree.timeEvent && !degree.IsFinished());
    // The text is written even while it is hidden, so a title without an end formats time 0
    // instead of reading an empty optional.
    const DateTime end = Clock::ToLocal(degree.timeEvent.value_or(0));
    textTime->text = fmt::format("{}年{}月{}日 {:02}:{:02}まで", end.year, end.month, end.day, end.hour, end.minute);
}

void MainDegreeSettingWindow::Open(const DegreeSettingParam& degree, Callback<> onSet)
{
    degreeId = degree.degreeId;
    callback = std::move(onSet);
    UIWindowBase::Open();
    ShowDegree(*rawimageDegree, degreeId, *textDegree, degree.subVal);
}

Task MainDegreeSettingWindow::OnClick_OK()
{
    SendDegreeSet request;
    request.degreeId = degreeId;
    // The window stays open until the reply has arrived; only then is the callback handed to
    // Close.
    co_await AskServer(request);
    Close(callback, false);
}

Task MainDegreeSetting::CoLoad(PageParam param)
{
    co_await PopUpPage::CoLoad(param);
    list->Bind<MainDegreeSettingNode>(
        shown, std::mem_fn(&MainDegreeSettingNode::UpdateItem), [this](const DegreeSettingParam& degree) {
            if (degree.IsFinished())
                windowDegree->Open(degree, [this] { OnClickBack(); });
        });

    const auto reply = co_await AskServer(SendDegreeList{});
    for (const auto& [type, entries] : reply->dicDegree)
        dicDegree[type] = {Listed(type, entries)};
    tabs->ChangeButtonFlag(ToInt(DegreeType::NORMAL), false);
    ShowTab(DegreeType::NORMAL);
}

void MainDegreeSetting::OnClickBack()
{
    // Also reached from the window's callback after a title was put on. Without an earlier page to
    // return to, the base class handles the step back.
    if (!mainManager->main->IsSetPageBefore())
        return PopUpPage::OnClickBack();
    PlaySound("OK2");
    mainManager->main->SetPageBefore(FadeType::Screen);
}

void MainDegreeSetting::OnClickChangeScroll()
{
    // typeTab still names the tab being left, so its scroll position must be stored before ShowTab
    // overwrites typeTab.
    dicDegree[typeTab].scrollPosition = list->GetScrollPosition();
    // The toggle's number is cast straight to DegreeType, so the tab buttons must stand in the
    // order of the enum's values.
    ShowTab(static_cast<DegreeType>(tabs->GetTrueNum()));
}

void MainDegreeSetting::ShowTab(DegreeType type)
{
    typeTab = type;
    // A type that was absent from the reply gets an empty Tab from operator[], and so shows an
    // empty list.
    shown = dicDegree[type].degrees;
    list->content->PlayRise();
    list->Refresh(dicDegree[type].scrollPosition);
}

} // namespace game
