// The player's progress through the quests, as the server last told it. The quest pages share one, which lives among
// the page cookies:
//
//     questParam = MainQuestData::GetData();
//     co_await questParam->CoServer(param, false);
//
// Every refresh makes all records anew, so keep copies of them, not pointers. A quest that the tables lack raises.
#pragma once

#include "engine/scene/Task.h"
#include "game/data/kinds/QuestType.h"
#include "game/model/BasePageParam.h"

namespace game {

struct EventListData;
struct QuestListData;
struct ReceiveQuestMap;

class MainQuestData {
public:
    static constexpr int TUTORIAL_STORY_READ = 170; // the tutorial's position once its first quest has been read

    using QuestTypeID = game::QuestTypeID;
    enum class Badge {
        None,
        Open, // its one quest is new
        New,
        Clear, // of the open quests, every one
        Complete, // with all their missions
    };

    // One that is open.
    struct Quest {
        const QuestListData& Master() const;

        int questId = 0;
        bool newFlag = false, clearFlag = false;
        std::array<bool, 3> mission{};
        bool missionComplete = false;
        int tryDayCount = 0; // these two only in events
        int64_t limitTime = 0; // seconds left
    };

    struct Event {
        std::string TimeLeft() const; // "あと29分"; red when a key is about to run out
        bool IsOpenedByKey() const;
        bool IsKeyRunningOut() const;

        const EventListData* master = nullptr;
        int64_t limitTime = 0; // seconds left
        bool isRead = false; // its opening story
        bool isOpenKey = false;
        int keyId = 0;
        int hiddenStatus = 0;
        std::vector<Quest> questParamList; // the normal ones, then the hard ones
        int eventQuestMaxNum = 0; // how long that list can get
        bool hiddenFlag = false; // it has a hidden quest
    };

    struct Capter {
        int no = 0;
        Badge badge = Badge::None;
        int clearMission = 0, maxMission = 0;
    };

    static std::shared_ptr<MainQuestData> GetData();

    // Fetches the quest map if `connect` says so, or if it may have changed on the way to the page that got `param`.
    Task CoServer(PageParam param, bool connect);
    void SetOkServer(const BasePageParam& param);
    // Makes all lists anew.
    void Apply(std::shared_ptr<ReceiveQuestMap> reply);

    // These answer null for what is not open.
    const Quest* GetQuest(QuestTypeID typeId, int questId, bool isHard) const;
    const Event* FindEvent(int eventId) const;
    const Capter* FindHardCapter(int no) const;
    static const Quest* Find(const std::vector<Quest>& quests, int questId);

    static Badge GetBadgeCapter(std::span<const Quest> quests);
    static bool GetMissionComplete(std::span<const bool> missions);
    static int GetCostAp(int costAp, bool campaign);
    static QuestTypeID GetQuestTypeID(QuestType type); // of the quest that was started last
    static QuestType GetQuestType(QuestTypeID typeId);
    // Whether a quest of the main story is the last of its chapter.
    static bool CheckLastChapter(int questId);
    static bool IsHideMap(SubPage nextPageId);
    // Whether its opening story is still to be shown.
    static bool IsReadEventScenario(const Event* ev);
    static Task CoEventScenarioRead(int eventId);

    // Tells of `getDiamond`, if there are any, and forgets them. Ends when the dialog has gone.
    Task CoAnnounceDiamonds();

    std::vector<Quest> mainQuestNormalList, mainQuestHardList; // by id
    std::vector<Quest> charaQuestList, eventQuestNormalList, eventQuestHardList;
    std::vector<Event> eventList;
    std::vector<Capter> capterNormalList, capterHardList; // by number
    bool halfApCampaign = false, openQuestCampaign = false;
    int chapterNum = 0; // reached
    int chapterState = 0; // which opening waits to be played; 0 for none
    std::shared_ptr<ReceiveQuestMap> server; // null before the first refresh
    bool okServer = false; // good to be used again
    int getDiamond = 0; // for a story that was read, and not yet announced

private:
    void ReadMainStory();
    void OpenHardMode(int chapter);
    void ReadEventQuests();
    void ReadEvents();
    void CountQuestsOf(Event& event) const;
};

// False for a quest that is only a story.
bool HasBattle(const QuestListData& quest);
// The server's number for a kind of quest, as QuestMessages.h lists them.
int ServerQuestType(QuestType type, bool isHard);

} // namespace game
