/*
 * Works out which page follows a battle and stores what that page needs. The choice rests on the
 * quest's type, on the material list it was picked from, and for raids and the labyrinth on the
 * page noted in `mainToGame`. Unless the battle was given up, the end of a chapter is checked
 * first, and it also changes the history. The functions return a page id and do not open the page
 * themselves.
 */
#include "game/ui/framework/ReturnPages.h"

#include "game/core/state/Param.h"
#include "game/core/state/Save.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/events/RaidData.h"
#include "game/data/records/quests/QuestListData.h"
#include "game/quest/data/MainQuestData.h"
#include "game/ui/framework/Main.h"
#include "game/ui/page_inputs/MainEvent.h"
#include "game/ui/page_inputs/QuestListInput.h"

namespace game {
namespace {

using enum QuestTypeID;

struct Destination {
    // An empty `{}` therefore means home, which the `default` branches rely on.
    SubPage page = SubPage::MypageHome;
    QuestListInput::Contents list; // with the page QuestList
};

const QuestListData& Quest(int questId)
{
    return Tables().GetQuestListDataTable().At(questId);
}

Destination ToList(QuestListInput::Contents list)
{
    return {SubPage::QuestList, list};
}

Destination AfterRaid(int questId)
{
    Share& share = Share::Get();
    const int eventId = Tables().GetRaidBossDataTable().At(share.saveQB.raid.bossDataId).event_id;
    // Stored before the switch, so the event is set whichever page follows.
    MainEvent::Store(eventId);
    switch (share.param.mainToGame.raid.afterSubPage) {
    case SubPage::RaidList: return {SubPage::RaidList};
    case SubPage::QuestList: return ToList({.typeId = EventQuest, .questId = questId, .eventId = eventId});
    default: return {};
    }
}

Destination WhereItWasPicked(int questId, int questItemId)
{
    // A material outranks the quest's type: a MainNormal quest picked for item 42 goes back to the
    // list of item 42, not to that of its chapter.
    if (questItemId != 0)
        return ToList({.typeId = ItemQuest, .questId = questId, .itemId = questItemId});
    const QuestListData& quest = Quest(questId);
    const bool cameFromMap = Share::Get().param.mainToGame.labyrinth.afterSubPage == SubPage::LabyrinthMap;
    switch (quest.quest_type) {
    case QuestType::MainNormal: return ToList({.typeId = MainQuest, .questId = questId, .chapter = quest.chapter});
    case QuestType::Character: return ToList({.typeId = CharaQuest, .questId = questId, .charaId = quest.chara_id});
    case QuestType::Event: return ToList({.typeId = EventQuest, .questId = questId, .eventId = quest.event_id});
    case QuestType::Union: return {SubPage::UnionBattleHome};
    case QuestType::Raid: return AfterRaid(questId);
    case QuestType::Labyrinth: return {cameFromMap ? SubPage::LabyrinthMap : SubPage::MypageHome};
    default: return {};
    }
}

// The first win of such a quest opens the next chapter.
bool EndsChapter(int questId, int questItemId, bool isCleared, bool isHard)
{
    // The cheap tests come first: with a material, an earlier win or hard mode, neither the quest
    // table nor the chapter is consulted.
    return questItemId == 0 && !isCleared && !isHard && Quest(questId).quest_type == QuestType::MainNormal
        && MainQuestData::CheckLastChapter(questId);
}

SubPage Prepare(const Destination& destination)
{
    if (destination.page == SubPage::QuestList)
        QuestListInput::SetParam(destination.list);
    return destination.page;
}

} // namespace

SubPage RestartQuestByBattle(int questId)
{
    const QuestType type = Quest(questId).quest_type;
    const bool isShared = type == QuestType::Union || type == QuestType::Raid;
    // Union and raid battles ignore the saved material id, which would otherwise win over their
    // own pages.
    return Prepare(WhereItWasPicked(questId, isShared ? 0 : Share::Get().save.questItemId));
}

SubPage GetPageFromBattle(int questId, int questItemId, bool isCleared, bool isHard)
{
    if (!EndsChapter(questId, questItemId, isCleared, isHard))
        return Prepare(WhereItWasPicked(questId, questItemId));
    // [MypageHome, QuestChapter, QuestList] becomes [MypageHome], so the chapter page is not in
    // the history twice once it is added again.
    Main::EditCookie<PageHistory>().CutAt(SubPage::QuestChapter);
    return SubPage::QuestChapter;
}

SubPage GetPageFromResult(MainManager& mainManager, int questId, int questItemId, bool isCleared, bool isHard)
{
    // Must stay ahead of the steps below, as they may look the quest up and raise.
    if (!Tables().GetQuestListDataTable().Contains(questId))
        return SubPage::MypageHome;
    if (EndsChapter(questId, questItemId, isCleared, isHard)) {
        mainManager.main->ClearHistory(SubPage::QuestChapter);
        return SubPage::QuestChapter;
    }
    const Destination destination = WhereItWasPicked(questId, questItemId);
    if (destination.page != SubPage::QuestList)
        return destination.page;

    const bool isItemQuest = questItemId != 0;
    if (!isItemQuest && Quest(questId).quest_type == QuestType::Raid)
        mainManager.main->ClearHistory(SubPage::QuestList);
    // `Prepare` is not used here, because two more arguments go along. The last is true just for a
    // first win outside a material list.
    QuestListInput::SetParam(destination.list, false, !isItemQuest && !isCleared);
    return SubPage::QuestList;
}

} // namespace game
