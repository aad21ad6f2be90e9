// The way to a quest, and what is spent on it.
#include "game/quest/confirm/MainQuestConfirm.h"
#include "game/quest/list/MainQuestDetailWindow.h"
#include "game/quest/list/MainQuestInductionOpinion.h"
#include "game/quest/list/MainQuestList.h"
#include "game/quest/menus/ChapterOpening.h"
#include "game/quest/menus/MainQuestEvent.h"
#include "game/spending/windows/ApItemConfirmWindow.h"
#include "game/spending/windows/SelectItemWindow.h"
#include "game/spending/windows/SkipTicketWindow.h"
#include "game/spending/windows/UseDiamondWindow.h"
#include "game/spending/windows/UseItemWindow.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainShareManager.h"
#include "server/Server.h"
#include "server/player/Player.h"
#include "tests/support/MainScene.h"
#include "tests/support/SampleGame.h"
#include "tools/gallery/Showcase.h"

namespace gallery {
namespace {

using namespace game;
using enum MainQuestData::QuestTypeID;

// In the second chapter, with the first one's hard mode open.
PageParam Travel()
{
    // Clearing first leaves exactly the quests 1 to 7, whatever the sample player had before. The
    // three inner flags vary with the number: quest 4 gets true, true, true, quest 5 true, false,
    // true, and quest 7 true, false, false.
    Service<server::Server>().EditPlayer([](server::Player& player) {
        player.progress.quests.clear();
        for (int questId = 1; questId <= 7; ++questId)
            player.progress.quests[questId] = {true, {true, questId % 2 == 0, questId < 7}, 1};
        // Chapter 2 counts as announced already; the sample of the chapter opening sets this back
        // to 1.
        player.progress.announcedChapter = 2;
    });
    return {};
}

// The lambda refers to `contents` on this function's stack, so it may only be called while
// ShowPage is running. It leaves the list's parameters and the player's progress for the page that
// opens.
void ShowList(MainQuestList::Contents contents)
{
    ShowPage(SubPage::QuestList, [&] {
        MainQuestList::SetParam(contents);
        return Travel();
    });
}

// As with the list, what to confirm is set through a static function before the page opens, not
// passed as its PageParam.
void ShowConfirm()
{
    ShowPage(SubPage::QuestConfirm, [] {
        MainQuestConfirm::SetParam(EventQuest, 30903, 0, false);
        return Travel();
    });
}

// Ends as soon as the window is opened, without waiting any seconds. Whatever motion follows has
// only the frames that Exhibit runs at the end.
template <class Window>
Task CoOpen(void (*open)(Window&))
{
    open(*co_await MainScene::Hub().mainShare->CoCreate<Window>());
}

// The window is created by the share manager on a blank page, so no template is copied. As `open`
// cannot capture, the lambdas below ask MainScene for the hub where they need it.
template <class Window>
void ShowShared(void (*open)(Window&))
{
    ShowPage(BLANK_PAGE);
    StepThrough(CoOpen(open));
}

const Showcase home("Prefab/Page/QuestHome", [] { ShowPage(SubPage::QuestHome, Travel); });
const Showcase chapters("Prefab/Page/QuestChapter", [] { ShowPage(SubPage::QuestChapter, Travel); });
// Travel must come first: it sets the announced chapter to 2, and the edit after it puts that back
// to 1, so the second chapter is still to be announced when the page opens. The opposite order
// would leave 2.
const Showcase opening(ChapterOpening::PATH, [] {
    ShowPage(SubPage::QuestChapter, [] {
        Travel();
        Service<server::Server>().EditPlayer([](server::Player& player) { player.progress.announcedChapter = 1; });
        return PageParam();
    });
    // Gives the opening four seconds to play before Exhibit's own frames.
    StepThrough([]() -> Task { co_await Seconds(4); }());
});
const Showcase categories("Prefab/Page/QuestEvent", [] { ShowPage(SubPage::QuestEvent, Travel); });
// The next three samples open the same list page and differ in the type and in the field that goes
// with it: a chapter, an event or an item. The latter two are registered under paths other than
// the page's, so each kind of list gets a picture.
const Showcase chapterList("Prefab/Page/QuestList", [] { ShowList({.typeId = MainQuest, .chapter = 1}); });
const Showcase eventList("Prefab/Main/Quest/QuestPanel", [] { ShowList({.typeId = EventQuest, .eventId = 9}); });
const Showcase materialList("Prefab/Main/Quest/QuestRow", [] { ShowList({.typeId = ItemQuest, .itemId = 310}); });
const Showcase confirm("Prefab/Page/QuestConfirm", ShowConfirm);

const Showcase detail(MainQuestDetailWindow::SHARED.path, [] {
    ShowShared<MainQuestDetailWindow>([](auto& window) { window.Open(5, 5, {true, false, true}, MainScene::Hub()); });
});
const Showcase opinion(MainQuestInductionOpinion::SHARED.path,
    [] { ShowShared<MainQuestInductionOpinion>([](auto& window) { window.Open(MainScene::Hub(), {}); }); });
const Showcase skipTickets(SkipTicketWindow::SHARED.path,
    [] { ShowShared<SkipTicketWindow>([](auto& window) { window.Open({.baseCostAp = 7}, {}); }); });
const Showcase selectItem(SelectItemWindow::SHARED.path, [] {
    ShowShared<SelectItemWindow>([](auto& window) { window.Open(SelectItemWindow::ItemTypeID::APITEM, true, "", {}); });
});
const Showcase useDiamonds(UseDiamondWindow::SHARED.path,
    [] { ShowShared<UseDiamondWindow>([](auto& window) { window.PresetEvoltreeAcquire(4000, {}); }); });
const Showcase useKey(UseItemWindow::SHARED.path, [] {
    ShowShared<UseItemWindow>([](auto& window) {
        window.Open({"鍵の使用", "曜日の鍵を1個使用して\n「曜日の灯籠」\nを30分間開放します"},
            {MainQuestEvent::WEEK_KEY_ID, "1個"}, true, {});
    });
});
// Unlike the windows above, this one is not created by the share manager: Exhibit copies the
// template and passes the copy as `root`. PrepareSampleGame runs before that copy is made, so the
// window's components find a game when they start.
const Showcase apItem(
    "Prefab/Main/Common/Window/ApItemConfirmWindow", [](Object& root) { root.At<ApItemConfirmWindow>().Open(12, {}); },
    PrepareSampleGame);

} // namespace
} // namespace gallery
