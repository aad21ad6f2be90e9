// The guilds that the player belongs to. Reached from a chat, it leads to the chosen guild's chat instead of its page.
#pragma once

#include "game/model/social/GroupInfoData.h"
#include "game/ui/framework/LoadingPage.h"

namespace game {

class CountObject;
class RecordList;

class MainGroupList : public LoadingPage {
public:
    static constexpr int MAX_GROUP = 20;

private:
    Task CoLoad(PageParam param) override;
    bool CameFromChat() const;
    void OnClick_Node(int groupId);
    void OnClickBack() override;

    std::vector<GroupInfoData> groupParamList;

    Ref<RecordList> list;
    Ref<CountObject> countObject;

    DESCRIBE(MainGroupList, (LoadingPage), list, countObject)
};

} // namespace game
