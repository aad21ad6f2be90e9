// The player's standing on every quest and event. A `limitTime` is the seconds left, not a moment.
#pragma once

#include "game/net/messages/base/ItemCount.h"
#include "game/net/messages/base/Message.h"

namespace game {

struct ReceiveQuestMap : ReceiveServerClass {
    using Item = ItemCount;

    struct CharaQuest {
        int questId = 0;
        bool newFlag = false; // not played yet
        bool clearFlag = false;
        std::array<bool, 3> mission{};
    };

    struct MainQuest : CharaQuest {
        bool newFlagHard = false;
        bool clearFlagHard = false;
        std::array<bool, 3> missionHard{};
    };

    struct EventQuest : MainQuest {
        int tryDayCount = 0; // times played today
        int tryDayCountHard = 0;
        int64_t limitTime = 0;
    };

    struct EventBanner {
        int eventId = 0;
        int64_t limitTime = 0;
        bool readFlag = false; // its opening story
        int keyId = 0;
        int hiddenStatus = 0;
        bool openKey = false; // it was opened with its key item

        DESCRIBE(EventBanner, (), eventId, limitTime, readFlag, keyId, hiddenStatus)
    };

    SharedList<MainQuest> mainQuestList;
    SharedList<CharaQuest> charaQuestList;
    SharedList<EventQuest> eventQuestList;
    SharedList<EventBanner> eventBannerList;
    bool HalfApCampaign = false;
    bool OpenQuestCampaign = false;
    bool reviewFlag = false; // ask for feedback after a chapter's opening
    SharedList<Item> itemList;
    int chapterNum = 0;
    int chapterState = 0; // which chapter opening waits to be played; 0 for none
    SharedList<Item> ticketList;

    void Read(const PackValue& body);
};

struct SendQuestMap : Request<ConnectID::QUEST_MAP, ReceiveQuestMap> {};

} // namespace game
