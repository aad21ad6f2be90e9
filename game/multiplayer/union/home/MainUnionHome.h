// The page UnionBattleHome: the groups of bosses, and the ways to other players' rooms. Each visit starts a new room
// session.
#pragma once

#include "game/model/union/UnionRoom.h"
#include "game/ui/framework/BasePage.h"

namespace engine {
class Group;
class Material;
} // namespace engine

namespace game {

class CoopSearchRoomWindow;
class ScheduleWindow;

class MainUnionHome : public BasePage {
public:
    void Init(PageParam param) override;
    void Dispose() override;

private:
    using Role = UnionBattle::MyselfInfo::State;

    Task CoInit(PageParam param);
    Task CoCallServer();
    Task CoLoadBundleTopImage();
    Task CoFade();
    Task CoNextPage(SubPage page, Role role);

    void OnInviteButton();
    void OnFindSummonButton();
    void OnGroupButton(UnionBattle::Group group);
    void OnScheduleButton();
    void OnSearchButton();

    Ref<engine::Group> opacity;
    Ref<Object> inviteBadge;
    std::vector<Ref<Object>> groupButtons; // in the order of the groups
    std::shared_ptr<engine::Material> grayscale; // for those without a boss

    Ref<ScheduleWindow> scheduleWindow;
    Ref<CoopSearchRoomWindow> coopSearchRoomWindow;

    DESCRIBE(MainUnionHome, (BasePage), opacity, inviteBadge, groupButtons, grayscale, OnInviteButton,
        OnFindSummonButton, OnGroupButton, OnScheduleButton, OnSearchButton)
};

} // namespace game
