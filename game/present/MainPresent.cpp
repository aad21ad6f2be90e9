/*
 * Runs the present box as one scroll list over two sets of rows, `waiting` and `history`, of which
 * ListItem hands out the one for the current tab. A receipt checks the gold, drops the history,
 * sends the request, shows the reply and then reloads through CoReset. In the tutorial the list
 * and the receipt come from TutorialDummyServer instead. MainPresentNode draws a single row and
 * passes its taps back to the page.
 */
#include "game/present/MainPresent.h"

#include "engine/format/Format.h"
#include "engine/ui/Text.h"
#include "game/core/rules/Rewards.h"
#include "game/core/utils/Tutorial.h"
#include "game/framework/kro/Date.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/info/PresentMessages.h"
#include "game/present/RewardIcon.h"
#include "game/sound/SoundManager.h"
#include "game/tutorial/TutorialDummyServer.h"
#include "game/tutorial/TutorialSerif.h"
#include "game/ui/frame/MypageHeader.h"
#include "game/ui/frame/UIFocus.h"
#include "game/ui/framework/Main.h"
#include "game/ui/global/TouchBlock.h"
#include "game/ui/icons/CharaIcon.h"
#include "game/ui/lists/InfiniteContent.h"
#include "game/ui/sorting/UnitSortStatus.h"
#include "game/ui/widgets/ButtonEx.h"

namespace game {
namespace {

using ReceiveBaseParamExt::ToCategory;

constexpr int STEP_AFTER_PRESENT = 130;

struct TabTexts {
    const char *title, *info, *empty;
};
constexpr TabTexts HOME_TEXTS = {"プレゼントボックス", "最大100件まで表示され、保存期限30日を過ぎたものは削除されます",
    "受け取っていないプレゼントはありません"};
constexpr TabTexts HISTORY_TEXTS = {"受け取り履歴",
    "過去最大100件まで表示され、保存期間30日を過ぎると自動的に削除されます", "受け取り済みのプレゼントはありません"};

// Turns the server's entries into rows, sorted from the latest to the earliest by the member that
// `time` points to. Rows with equal times keep the order in which they came.
std::vector<MainPresentParam> NewestFirst(const auto& entries, size_t most, int64_t MainPresentParam::* time)
{
    std::vector<MainPresentParam> rows;
    for (const auto& entry : entries) {
        const auto kind = static_cast<KindParam::Category>(entry->objectType);
        // Entries that the client doesn't know are skipped and don't count towards `most`. The cap
        // is applied in the order of the reply, before the sort.
        if (rows.size() < most && Utils::IsKnown(kind, entry->objectTypeId))
            rows.push_back(entry->Parse());
    }
    std::ranges::stable_sort(rows, std::greater(), time);
    return rows;
}

// Adds up gold only: 500 gold, a unit and 200 gold give 700.
int64_t GoldIn(std::span<const MainPresentParam> presents)
{
    int64_t gold = 0;
    for (const MainPresentParam& present : presents)
        gold += present.category == ReceiveBaseParam::Category::GOLD ? present.num : 0;
    return gold;
}

} // namespace

REGISTER(MainPresent)
REGISTER(MainPresentNode)

void MainPresent::Init(PageParam param)
{
    InitStaging("std_bg_01", false);
    Run(CoInit(std::move(param)));
}

Task MainPresent::CoInit(PageParam param)
{
    co_await CoReset();
    if (Utils::IsTutorialMypagePart()) {
        mainManager->tutorialFocus->SetMaskEnabled(true);
        mainManager->tutorialFocus->Enable("Present2", Guard(this, [this] { Begin(CoReceiveInTutorial()); }));
    }
    // The base is started from here and not from Init, so that it runs after the first list is in
    // place.
    RewardPage::Init(param);
}

Task MainPresent::CoReset()
{
    // Lives until the task ends, so it also covers the wait for the reply.
    const TouchHold hold;
    mainManager->header->SetTitle(HOME_TEXTS.title);
    const auto reply = Utils::IsTutorialMypagePart()
        ? TutorialDummyServer::GetReceive<ReceivePresentList>(TutorialDummyServer::ID::Myp_PresentList)
        : co_await AskServer(SendPresentList{});
    waiting = NewestFirst(reply->list, MAX_STOCK, &MainPresentParam::receptionUnixTime);
    // A reload always lands on the waiting tab. This matters after a receipt, when `history` has
    // been reset and ListItem would otherwise read an empty optional.
    isHome = true;
    ShowTab();
}

void MainPresent::ShowTab()
{
    const TabTexts& texts = isHome ? HOME_TEXTS : HISTORY_TEXTS;
    mainManager->header->SetTitle(texts.title);
    textInfo->text = texts.info;
    textNoneItem->text = texts.empty;
    SetActive(objHomeButtons, isHome);
    // The button needs at least one waiting present for whose category ExecuteBulkCategory returns
    // false. An empty box has none, so it disables the button too.
    buttonBulk->SetInteravtable(std::ranges::any_of(
        waiting, [](const MainPresentParam& present) { return !ExecuteBulkCategory(ToCategory(present.category)); }));
    contentScroll->SetItemCount(static_cast<int>(ListItem().size()), 0);
    contentScroll->PlayRise();
}

Task MainPresent::CoChange()
{
    // The history has to be there before `isHome` flips, because ListItem reads it without a
    // check. Once loaded it is kept, and turning back and forth sends nothing.
    if (!history) {
        const auto reply = co_await AskServer(SendPresentHistory{});
        // The cap is the reply's own size, so the history is not cut.
        history = NewestFirst(reply->list, reply->list.size(), &MainPresentParam::receivedUnixTime);
    }
    isHome = !isHome;
    // `isHome` is already the new tab here: opening the history plays "OK2", leaving it plays
    // "WindowClose".
    PlaySound(isHome ? "WindowClose" : "OK2");
    ShowTab();
}

void MainPresent::OnClickBack()
{
    // From the history, back only turns to the waiting tab, and CoChange plays the sound for it.
    if (!isHome)
        return OnClickChangeButton();
    PlaySound("WindowClose");
    mainManager->main->SetPageBefore(FadeType::Page);
}

// The present is taken by value, because the caller passes a reference into `waiting`, which is
// replaced while this task is still running.
Task MainPresent::CoReceiveOne(MainPresentParam present)
{
    if (Utils::IsTutorialMypagePart()) {
        co_await CoReceiveInTutorial();
        co_return;
    }
    PlaySound("OK2");
    // The single present is checked as a span of one. A refusal ends the task before anything is
    // sent or reset.
    if (!co_await CoCheckGold(GoldIn({&present, 1})))
        co_return;
    // The receipt makes the loaded history out of date, so the next turn to that tab fetches it
    // again.
    history.reset();
    SendPresentReceive request;
    request.receiveCode = Present::Enum::ReceiveCode::RECEIVE_ONE;
    request.presentId = present.presentId;
    co_await CoShowReply(co_await AskServer(request));
    co_await CoReset();
}

Task MainPresent::CoReceiveAll()
{
    PlaySound("OK2");
    // The check covers the gold of the whole waiting list, added together.
    if (!co_await CoCheckGold(GoldIn(waiting)))
        co_return;
    history.reset();
    co_await CoShowReply(co_await AskServer(SendPresentReceiveAll{}));
    co_await CoReset();
}

Task MainPresent::CoReceiveInTutorial()
{
    PlaySound("OK2");
    co_await CoShowReply(
        TutorialDummyServer::GetReceive<ReceivePresentReceive>(TutorialDummyServer::ID::Myp_PresentReceive), true);
    // No new list is fetched here, so the first row is taken out by hand. `waiting` must hold at
    // least one row, since erasing from an empty vector is undefined.
    waiting.erase(waiting.begin());
    ShowTab();

    co_await mainManager->tutorialSerif->Say(TutorialSerif::Part::Present_2);
    co_await mainManager->tutorialFocus->AwaitTap("UnitHome");
    PlaySound("OK2");
    // The page changes only once this report has finished.
    co_await Api().CoSendTutorialID(STEP_AFTER_PRESENT, true);
    mainManager->main->SetPage(SubPage::UnitHome);
}

void MainPresentNode::UpdateItem(int count)
{
    InfiniteScrollItemBase::UpdateItem(count);
    // Null means that there is no entry to show in this row, so the rest is left as it was.
    const MainPresentParam* present = ShowEntryOf(page->ListItem());
    if (!present)
        return;
    // Taken from the row's own data, so buttons and dates follow the present itself and not the
    // page's tab.
    const bool waits = present->current == MainPresentParam::Current::HOME;
    SetActive(objHomeUIs, waits);
    SetActive(objHistoryUIs, !waits);
    textName->text = present->name;
    textDescription->text = present->description;
    textNum->text = Format(ReceiveBaseParam::NUM_FORMAT, present->num);
    SetActive(textNum, present->category != ReceiveBaseParam::Category::STAMP); // it would cover the stamp's words
    const std::string sent = Kro::Date::GetDateTime(present->receptionUnixTime);
    // Keeps what stands before the first space, which drops the time of day. Without a space
    // `find` gives npos and the whole text stays.
    textReception->text = sent.substr(0, sent.find(' '));
    // A waiting present shows how long it can still be received, and one without a limit never has
    // its deadline read. A received one shows when it was taken.
    if (waits)
        textDateTime->text = "受け取り期限： "
            + (present->flagInfinity ? "無期限" : ReceiveBaseParam::TimeLeftText(present->deadLineUnixTime));
    else
        textDateTime->text =
            Format(ReceiveBaseParam::RECEIVED_FORMAT, Kro::Date::GetDateTime(present->receivedUnixTime));

    nodeIcon->UpdateIcon(
        *page->mainManager->poolManager, ToCategory(present->category), present->itemId, present->iconParam.get());
    const bool comesWithTechnic = present->category == ReceiveBaseParam::Category::UNIT
        && present->fromType == Present::Enum::PresentFrom::EXCHANGE_STARLIGHT;
    // Set in both cases, because rows are reused while scrolling: a row that was scaled for a
    // marked unit has to return to 1 for the next present.
    iconButton->scale = Vec3(comesWithTechnic ? markedScale : 1);
    if (comesWithTechnic) {
        // Follows UpdateIcon, which sets the icon up for this present; the skill value is then
        // switched on above it.
        nodeIcon->Chara()->ChangeShowUpUI(true);
        nodeIcon->Chara()->ChangeUPUIUnit(UnitSortStatus::SKILL);
    }
}

void MainPresentNode::OnPress_Icon()
{
    // Only a waiting present opens its details; a press on a row of the history does nothing.
    if (Shown().current == MainPresentParam::Current::HOME)
        page->Run(page->CoOpenDetailWindow(ToCategory(Shown().category), Shown().itemId));
}

} // namespace game
