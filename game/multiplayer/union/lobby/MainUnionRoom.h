// The page UnionBattleRoom: the lobby, in which up to four members wait until the host starts.
//
// It has no socket. It asks for the room's status after the wait that each reply names, and reads the whole room when
// that says it has changed. Stopping the poll leaves a request that is under way to be answered and handled.
// MainUnionRoomPoll.cpp has the requests and the start, MainUnionRoom.cpp the page and its buttons.
#pragma once

#include "game/model/union/UnionUser.h"
#include "game/net/api/Network.h"
#include "game/ui/framework/BasePage.h"

namespace engine {
class Text;
}

namespace game {

class InviteWindow2;
class MainUnionBossBanner;
class MainUnionRoomButton;
class MainUnionRoomNode;
class MainUnionRoomNotice;
class MainUnionRoomPartyWindow;
class MainUnionSetRoomWindow;
class StampWindow;
struct InviteReply;
struct MainUnion;
struct UnionReceiveRoomInfo;

class MainUnionRoom : public BasePage {
public:
    static constexpr int ROOM_USER_COUNT = 4;

    void Init(PageParam param) override;
    void Exit(PageParam param) override;
    void Dispose() override;

    bool IsHost() const;
    // False, and nothing is sent, if that member has meanwhile left the slot.
    bool Kick(const UnionBattle::RoomParam& member);

private:
    using BattleStartInfo = UnionBattle::Room::BattleStartInfo;
    using OnInvited = Callback<std::vector<int64_t>, int>;

    static constexpr int MOST_REQUESTS = 4;

    MainUnion& Session() const;
    Task CoInit(PageParam param);
    Task CoCreateWindows();
    Task CoExit(PageParam param);
    void DrawRoom();
    void DrawRoomId();
    void SetUser(const UnionReceiveRoomInfo& room);
    void UpdateNode();
    int EntryUserNum() const;
    void QuitTo(SubPage page);
    SubPage PageBefore() const { return IsHost() ? SubPage::CoopBossList : SubPage::UnionBattleHome; }

    void OnClickBack() override;
    void OnClickSlot(int index);
    void OnClickStampButton();
    void OnClickCopyButton();
    void OnClickInviteButton();
    void OnClickDetailButton();
    Task CoClickQuestStartButton();
    Task CoAskToLeave();
    void Callback_Stamp(int id);

    template <class Send>
    TaskOf<Network::ReplyTo<Send>> CoAsk(Send request);
    void StartPoll(float waitTime);
    Task CoPoll(float waitTime);
    Task CoRoomStatus();
    Task CoRoomGet();
    void AfterPoll();
    void CheckRoomStatus();
    Task CoEndWith(std::string message, SubPage page);
    Task CoLeaveRoom();
    Task CoKick(int64_t userId);
    Task CoUpdateSettings();
    Task CoInvite(std::vector<int64_t> ids, bool isGuild, OnInvited invited);
    Task CoConnectClose();
    Task CoQuestStart();

    Ref<Text> textTitle, textRoomId;
    Ref<MainUnionBossBanner> banner;
    std::vector<Ref<MainUnionRoomNode>> nodes;
    Ref<MainUnionRoomButton> button;
    Ref<MainUnionRoomNotice> notice;
    Ref<MainUnionRoomPartyWindow> windowParty;
    Ref<MainUnionSetRoomWindow> windowSetRoom;
    Ref<Object> stampRoot;

    Ref<StampWindow> windowStamp;
    Ref<InviteWindow2> windowInvite2;
    std::array<UnionBattle::RoomParam, ROOM_USER_COUNT> listUser;

    // Of one visit.
    struct Line {
        int64_t sessionId = 0;
        TaskHandle pollTask;
        int requestsOut = 0;
        int stampId = 0; // goes with every poll until the next read
        UnionBattle::InRoomStatus status{};
        float updateTime = 0;
        int updateCount = 0;
        bool isUpdate = true; // the next poll reads the whole room
        bool isInitConnect = false; // the first reply has come
        BattleStartInfo battleStartInfo = BattleStartInfo::None;
        bool isEnding = false; // a dialog tells the player why, and leads out
    } line;

    DESCRIBE(MainUnionRoom, (BasePage), textTitle, textRoomId, banner, nodes, button, notice, windowParty,
        windowSetRoom, stampRoot, OnClickSlot, OnClickStampButton, OnClickCopyButton, OnClickInviteButton,
        OnClickDetailButton, CoClickQuestStartButton)
};

} // namespace game
