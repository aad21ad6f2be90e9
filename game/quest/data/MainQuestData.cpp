#include "game/quest/data/MainQuestData.h"

#include "game/core/state/Param.h"
#include "game/core/state/Save.h"
#include "game/core/state/Share.h"
#include "game/core/utils/Durations.h"
#include "game/core/utils/Tutorial.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/events/EventListData.h"
#include "game/data/records/quests/QuestListData.h"
#include "game/data/records/quests/ScenarioData.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/quest/QuestMapMessages.h"
#include "game/net/messages/quest/ScenarioMessages.h"
#include "game/tutorial/TutorialDummyServer.h"
#include "game/ui/framework/Main.h"
#include "game/ui/global/Tell.h"

namespace game {
namespace {

using enum QuestTypeID;

struct Cookie {
    static constexpr auto KEY = "MainQuestData";

    std::shared_ptr<MainQuestData> data = std::make_shared<MainQuestData>();
};

// Null outside the tutorial.
std::shared_ptr<ReceiveQuestMap> TutorialMap()
{
    using namespace TutorialDummyServer;
    const bool hasRead = Share::Get().param.tutorialId >= MainQuestData::TUTORIAL_STORY_READ;
    if (Utils::IsTutorialQuestPart())
        return GetReceive<ReceiveQuestMap>(hasRead ? ID::Qst_QuestMap2 : ID::Qst_QuestMap);
    return Utils::IsTutorialEvolPart() ? GetReceive<ReceiveQuestMap>(ID::Evo_QuestMap) : nullptr;
}

void SetStock(const SharedList<ItemCount>& items)
{
    for (const auto& item : items)
        Share::Get().param.SetStockItem(item->masterId, item->count);
}

} // namespace

bool HasBattle(const QuestListData& quest)
{
    return quest.GetTransition() != QuestListData::TransitionID::ScenarioOnly;
}

int ServerQuestType(QuestType type, bool isHard)
{
    switch (type) {
    case QuestType::MainNormal: return isHard ? 1 : 0;
    case QuestType::Character: return 2;
    case QuestType::Event: return isHard ? 4 : 3;
    default: return 0;
    }
}

const QuestListData& MainQuestData::Quest::Master() const
{
    return Tables().GetQuestListDataTable().At(questId);
}

std::string MainQuestData::Event::TimeLeft() const
{
    const std::string text = "あと" + Utils::GetTimeString(limitTime);
    return IsKeyRunningOut() ? fmt::format("<color=#FF1D1DFF>{}</color>", text) : text;
}

bool MainQuestData::Event::IsOpenedByKey() const
{
    return master->event_type == EventDataType::WEEK && isOpenKey;
}

bool MainQuestData::Event::IsKeyRunningOut() const
{
    return IsOpenedByKey() && limitTime < 5 * Utils::MINUTE_SEC;
}

std::shared_ptr<MainQuestData> MainQuestData::GetData()
{
    return Main::EditCookie<Cookie>().data;
}

Task MainQuestData::CoServer(PageParam param, bool connect)
{
    if (!connect) {
        SetOkServer(*param);
        if (okServer)
            co_return;
    }
    okServer = false;
    std::shared_ptr<ReceiveQuestMap> reply = TutorialMap();
    if (!reply) {
        const bool hasNews = getDiamond > 0; // to be told before a new day is
        reply = co_await AskServer(SendQuestMap{}, hasNews ? Network::TradeFlags : Network::DefaultFlags);
        SetStock(reply->ticketList);
    }
    Apply(reply);
    SetStock(reply->itemList);
    okServer = true;
}

void MainQuestData::SetOkServer(const BasePageParam& param)
{
    using enum SubPage;
    const SubPage before = param.beforePageId;
    const bool isQuestPage = before >= QuestHome && before <= SupportSummonSelect && before != QuestEvent2;
    const bool hasEditedParty = before == UnitEdit && param.pageState == PageState::BACK_PAGE;
    okServer = okServer && (isQuestPage || hasEditedParty);
}

const MainQuestData::Quest* MainQuestData::Find(const std::vector<Quest>& quests, int questId)
{
    const auto found = std::ranges::find(quests, questId, &Quest::questId);
    return found == quests.end() ? nullptr : &*found;
}

const MainQuestData::Quest* MainQuestData::GetQuest(QuestTypeID typeId, int questId, bool isHard) const
{
    switch (typeId) {
    case MainQuest: return Find(isHard ? mainQuestHardList : mainQuestNormalList, questId);
    case CharaQuest: return Find(charaQuestList, questId);
    case EventQuest: return Find(isHard ? eventQuestHardList : eventQuestNormalList, questId);
    case ItemQuest:
        for (const QuestTypeID list : {MainQuest, CharaQuest, EventQuest}) {
            if (const Quest* quest = GetQuest(list, questId, isHard))
                return quest;
        }
        return Find(eventQuestNormalList, questId);
    }
    return nullptr;
}

const MainQuestData::Event* MainQuestData::FindEvent(int eventId) const
{
    const auto found = std::ranges::find(eventList, eventId, [](const Event& each) { return each.master->event_id; });
    return found == eventList.end() ? nullptr : &*found;
}

const MainQuestData::Capter* MainQuestData::FindHardCapter(int no) const
{
    const auto found = std::ranges::find(capterHardList, no, &Capter::no);
    return found == capterHardList.end() ? nullptr : &*found;
}

MainQuestData::Badge MainQuestData::GetBadgeCapter(std::span<const Quest> quests)
{
    const auto isDone = [](const Quest& each) {
        return HasBattle(each.Master()) ? each.missionComplete : each.clearFlag;
    };
    if (std::ranges::any_of(quests, &Quest::newFlag))
        return quests.size() == 1 ? Badge::Open : Badge::New;
    if (std::ranges::all_of(quests, isDone))
        return Badge::Complete;
    return std::ranges::all_of(quests, &Quest::clearFlag) ? Badge::Clear : Badge::None;
}

bool MainQuestData::GetMissionComplete(std::span<const bool> missions)
{
    return std::ranges::all_of(missions, std::identity());
}

int MainQuestData::GetCostAp(int costAp, bool campaign)
{
    return std::max(campaign ? costAp / 2 : costAp, 1);
}

MainQuestData::QuestTypeID MainQuestData::GetQuestTypeID(QuestType type)
{
    if (Share::Get().save.questItemId != 0)
        return ItemQuest;
    return type == QuestType::Character ? CharaQuest : type == QuestType::Event ? EventQuest : MainQuest;
}

QuestType MainQuestData::GetQuestType(QuestTypeID typeId)
{
    return typeId == CharaQuest ? QuestType::Character
        : typeId == EventQuest  ? QuestType::Event
                                : QuestType::MainNormal;
}

bool MainQuestData::CheckLastChapter(int questId)
{
    const auto& quests = Tables().GetQuestListDataTable();
    const int chapter = quests.At(questId).chapter;
    for (const QuestListData& quest : quests) {
        if (quest.quest_type == QuestType::MainNormal && quest.chapter == chapter && quest.quest_id > questId)
            return false;
    }
    return true;
}

bool MainQuestData::IsHideMap(SubPage nextPageId)
{
    using enum SubPage;
    return !std::ranges::count(std::array{QuestHome, QuestList, QuestConfirm, SupportSummonSelect}, nextPageId);
}

bool MainQuestData::IsReadEventScenario(const Event* ev)
{
    return ev && ev->master && !ev->isRead && Tables().GetScenarioDataTable().Contains(ev->master->scenario_key);
}

Task MainQuestData::CoEventScenarioRead(int eventId)
{
    SendQuestScenarioRead request;
    request.eventId = eventId;
    co_await AskServer(request);
}

Task MainQuestData::CoAnnounceDiamonds()
{
    if (const int count = std::exchange(getDiamond, 0); count > 0)
        co_await Tell(fmt::format("ダイヤを{}個獲得しました", count));
}

} // namespace game
