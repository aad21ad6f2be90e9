// What the home page and the frame around every page show, and the small reports of the home page's pop-ups.
#pragma once

#include "game/net/messages/base/Message.h"
#include "game/net/messages/quest/ExploreMessages.h"

namespace game {

// What both replies tell about the player and the footer's badges.
struct FrameInfoReply : ReceiveServerClass {
    int64_t apTime = 0;
    int maxAp = 0;
    int nowAp = 0;
    int64_t userExp = 0;
    int gold = 0;
    int payDiamond = 0;
    int freeDiamond = 0;

    int friendCount = 0; // the menu's badge
    bool isShopSale = false;
    bool guerrillaUnionFlag = false; // the home page takes its other background and music
    bool isNewGacha = false;
    std::vector<int> campaignList;
};

struct ReceiveMainGetFrameInfo : FrameInfoReply {
    void Read(const PackValue& body);
};

struct SendMainGetFrameInfo : Request<ConnectID::MAIN_GET_FRAME_INFO, ReceiveMainGetFrameInfo> {};

struct ReceiveMainMypage : FrameInfoReply {
    struct LoginBonusParam {
        int id = 0;
        int day = 0;
        int priority = 0; // for the home page to fill in

        DESCRIBE(LoginBonusParam, (), id, day)
    };

    struct CampaignParam {
        int id = 0;
    };

    struct BannerParam {
        int id = 0;
    };

    struct InfoParam {
        int id = 0;
    };

    struct EventParam {
        bool isNew = false;
        int point = 0;
    };

    SharedList<LoginBonusParam> bonusParamList; // granted by this login
    SharedList<CampaignParam> campaignBonusList;
    int eventId = 0; // the open event; 0 for none
    SharedList<BannerParam> infoBanner;
    ReceiveExploreList::ExploringParam explore; // without its cost

    int infoCount = 0;
    int presentCount = 0;
    int achievementCount = 0;
    int tutorialMisson = -1; // the mission to show; negative for none
    bool openInfoFlag = false;
    bool startDushPopupFlag = false;
    int questStatus = 0; // 1 highlights the button
    int unionStatus = 0;
    int reviewStatus = 0; // 1 and 2 ask for a review
    std::vector<int> listSubEventId;
    bool openLabyFlag = false;
    bool holdingLabyFlag = false;

    // The packs that run day by day: which, for how many more days, and whether it has just run out.
    int buyDiaPackId = 0, buyDiaPackDay = 0;
    bool buyDiaPackExpired = false;
    int buyApPackId = 0, buyApPackDay = 0;
    bool buyApPackExpired = false;
    int buySkipPackId = 0, buySkipPackDay = 0;
    bool buySkipPackExpired = false;
    int buyTechGemPackId = 0, buyTechGemPackDay = 0;
    bool buyTechGemPackExpired = false;

    SharedList<InfoParam> infoList; // notices to open on arrival
    int chatRoomId = 0;
    std::optional<EventParam> eventParam = EventParam(); // empty: no event pop-up

    void Read(const PackValue& body);
};

struct SendMainMypage : Request<ConnectID::MAIN_MYPAGE, ReceiveMainMypage> {};

struct ReceiveHideEventPopup : ReceiveServerClass {};

struct SendHideEventPopup : Request<ConnectID::HIDE_EVENT_POPUP, ReceiveHideEventPopup> {};

struct ReceiveReviewHistory : ReceiveServerClass {};

struct SendReviewHistory : Request<ConnectID::REVIEW_HISTORY, ReceiveReviewHistory> {
    bool canSecondTime = false; // the player may be asked again

    DESCRIBE(SendReviewHistory, (), canSecondTime)
};

} // namespace game
