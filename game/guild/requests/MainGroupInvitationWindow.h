// Invites the player of a profile into one of the guilds that the viewer manages. Those in the profile's `listGroup`
// are dimmed, and the window adds to that list.
#pragma once

#include "game/model/social/GroupInfoData.h"
#include "game/net/messages/info/ProfileMessages.h"
#include "game/ui/framework/UIWindowBase.h"

namespace game {

class CountObject;
class GroupBanner;
class MainManager;
class RecordList;

class MainGroupInvitationWindow : public UIWindowBase {
public:
    void Open(MainManager& manager, int64_t invitedUserId, std::shared_ptr<ReceiveProfileGet> theirProfile);

private:
    Task CoOpenInit();
    Task NetList();
    void DrawNode(GroupBanner& banner, const GroupInfoData& group) const;
    Task NetInvitation(GroupInfoData group);

    Ref<MainManager> mainManager;
    int64_t userId = 0;
    std::shared_ptr<ReceiveProfileGet> profile;
    std::vector<GroupInfoData> groupParamList;

    Ref<RecordList> list;
    Ref<CountObject> countObject;

    DESCRIBE(MainGroupInvitationWindow, (UIWindowBase), list, countObject)
};

} // namespace game
