// Where the home page's buttons lead. It sits beside the page, whose template names these handlers.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"
#include "game/data/kinds/AchievementTab.h"
#include "game/model/BasePageParam.h"

namespace game {

class MainMypageHome;

// Buttons that need nothing but a page id are answered inline; the handlers that must leave input
// for the target page first, or that open a window, are defined in the source file.
class HomeLinks : public Component {
public:
    void OnClickAchievementButton(Achievement::Common::Tab tab, Achievement::Common::Current current);
    // Public because HomeEvents calls it from the side event banners, with the id of the banner's
    // event.
    void OnClickSubEventButton(int id);

private:
    void OnClickQuestButton() { Open(SubPage::QuestHome); }
    void OnClickUnionBattleButton() { Open(SubPage::UnionBattleHome); }
    void OnClickUnionBattleInvitedButton();
    void OnClickRaidButton();
    void OnClickExpeditionButton() { Open(SubPage::ExpeditionHome); }
    void OnClickChatButton();
    void OnClickInfoButton();
    void OnClickPresentButton() { Open(SubPage::Present); }
    void OnClickMainAchievements();
    void OnClickEventButton();
    void OnClickLabyrinthButton() { Open(SubPage::LabyrinthHome); }
    void OnClickExchangeButton() { Open(SubPage::ExchangePage, FadeType::None); }
    void OnClickPartnerSelectButton() { Open(SubPage::PartnerSelect); }
    void OnClickBattlePowerRanking();

    // With the sound of the tap.
    void Open(SubPage id, FadeType fadeType = FadeType::Page, PageParam param = {});

    // The handlers reach the manager, the reply and the windows through it at the time of the tap,
    // so nothing here holds a copy that could go stale.
    Ref<MainMypageHome> page;

    // The template finds handlers by these names, so a new or renamed one must be entered here as
    // well.
    DESCRIBE(HomeLinks, (Component), page, OnClickQuestButton, OnClickUnionBattleButton,
        OnClickUnionBattleInvitedButton, OnClickRaidButton, OnClickExpeditionButton, OnClickChatButton,
        OnClickInfoButton, OnClickPresentButton, OnClickMainAchievements, OnClickEventButton, OnClickLabyrinthButton,
        OnClickExchangeButton, OnClickPartnerSelectButton, OnClickBattlePowerRanking)
};

} // namespace game
