/*
 * Turns taps on the home page into page changes. Where the target page needs input, the handler
 * first leaves it as a cookie or in shared state and then calls Open, which plays the tap sound
 * and sets the page. The chat room and the running event are taken from the reply that the page
 * holds. Notices and votes open a window of the page instead.
 */
#include "game/home/HomeLinks.h"

#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/help/notices/InfoElectionWindow.h"
#include "game/help/notices/InfoWindow.h"
#include "game/home/MainMypageHome.h"
#include "game/multiplayer/union/MainUnion.h"
#include "game/net/messages/home/HomeMessages.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/page_inputs/AchievementInput.h"
#include "game/ui/page_inputs/BattlePowerRankingPageParam.h"
#include "game/ui/page_inputs/CharaPresentInput.h"
#include "game/ui/page_inputs/GroupChatInput.h"
#include "game/ui/page_inputs/MainEvent.h"
#include "game/ui/page_inputs/QuestEventInput.h"

namespace game {

using Achievement::Common::Current;
using Achievement::Common::Tab;

REGISTER(HomeLinks)

void HomeLinks::Open(SubPage id, FadeType fadeType, PageParam param)
{
    PlaySound("OK2");
    page->mainManager->main->SetPage(id, std::move(param), fadeType);
}

void HomeLinks::OnClickUnionBattleInvitedButton()
{
    MainUnion& room = MainUnion::Get(*page->mainManager->main);
    // Clearing comes first, so that it cannot undo the guest state set below.
    room.Clear();
    room.myself.state = UnionBattle::MyselfInfo::State::INVITED_GUEST;
    Share::Get().param.party.ClearSupport();
    Open(SubPage::CoopRoomList);
}

void HomeLinks::OnClickRaidButton()
{
    QuestEventInput::SetParam(*page->mainManager, QuestEventInput::TypeID::EVENT);
    Open(SubPage::QuestEvent, FadeType::None);
}

void HomeLinks::OnClickChatButton()
{
    // A room id of 0 means there is no chat to open, so the player is led to the group home.
    if (page->recv->chatRoomId == 0) {
        Open(SubPage::GroupHome, FadeType::None);
        return;
    }
    Main::SetCookie(GroupChatInput::Cookie{.groupId = page->recv->chatRoomId});
    Open(SubPage::GroupChat);
}

void HomeLinks::OnClickInfoButton()
{
    // The badge is set from the window's count when the window reports back, not when it opens.
    page->infoWindow->Open(Guard(this, [this](bool) { page->SetInfoBadge(page->infoWindow->newNum); }));
}

void HomeLinks::OnClickMainAchievements()
{
    OnClickAchievementButton(Tab::MAIN, Current::CHALLENGE);
}

void HomeLinks::OnClickAchievementButton(Tab tab, Current current)
{
    Main::SetCookie(AchievementInput::Cookie{current, tab});
    Open(SubPage::Achievement);
}

void HomeLinks::OnClickEventButton()
{
    // Stored before the page is set, so that it is there when the event page starts.
    MainEvent::Store(page->recv->eventId);
    Open(SubPage::EventHome);
}

void HomeLinks::OnClickSubEventButton(int id)
{
    // The event's type decides the target. An event of any other type only gives the tap sound.
    switch (Tables().GetEventListDataTable().At(id).event_type) {
    case EventDataType::CHARA_PRESENT:
        Main::SetCookie(CharaPresentInput::Cookie{.eventId = id});
        Open(SubPage::CharaPresent);
        break;
    case EventDataType::SUB_BOX_GACHA:
        Main::SetCookie(MainEvent{.Id = id});
        Open(SubPage::EventGacha);
        break;
    case EventDataType::SUB_VOTE:
        // The vote does not go through Open, so the sound is played here.
        PlaySound("OK2");
        page->infoElectionWindow->Open({}, id);
        break;
    default: PlaySound("OK2");
    }
}

void HomeLinks::OnClickBattlePowerRanking()
{
    Open(SubPage::BattlePowerRanking, FadeType::Page, std::make_shared<BattlePowerRankingPageParam>());
}

} // namespace game
