#include "game/help/notices/InfoDescriptionArea.h"

#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/utils/Parsing.h"
#include "game/device/SocialSDKManager.h"
#include "game/help/notices/InfoWindow.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/info/InfomationMessages.h"
#include "game/present/AchievementNotify.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/page_inputs/MainEvent.h"
#include "game/ui/page_inputs/QuestEventInput.h"

namespace game {

REGISTER(InfoDescriptionArea)

namespace {

constexpr int NO_DESTINATION = -1;

} // namespace

Task InfoDescriptionArea::CoOpenDescription(int id)
{
    lockJump = false;
    SendInfomationDetail request;
    request.id = id;
    const auto reply = co_await AskServer(request);
    if (Present(reply->subResult, reply->description, [this] { owner->OnDescriptionEnded(); }))
        owner->OnDescriptionRead(id, reply->isNew);
}

void InfoDescriptionArea::OnReceivedMessage(const WebView::MessageArgs& arguments)
{
    if (arguments.contains("dest_id")) {
        JumpPage(Utils::ToInt(arguments.at("dest_id"), NO_DESTINATION),
            Utils::ToInt(Utils::ParseString(arguments, "event_id", ""), 0));
    }
    InfoWebArea::OnReceivedMessage(arguments);
}

void InfoDescriptionArea::JumpPage(int id, int eventId)
{
    if (std::exchange(lockJump, true))
        return;
    switch (static_cast<JUMP_PAGE_ID>(id)) {
    case JUMP_PAGE_ID::GACHA: ChangePage(SubPage::GachaHome); break;
    case JUMP_PAGE_ID::SHOP: ChangePage(SubPage::ShopHome); break;
    case JUMP_PAGE_ID::QUEST: ChangePage(SubPage::QuestHome); break;
    case JUMP_PAGE_ID::COOP: ChangePage(SubPage::UnionBattleHome, FadeType::Page); break;
    case JUMP_PAGE_ID::LOBI: Run(CoOpenCommunity()); break;
    case JUMP_PAGE_ID::TWITTER: Run(CoOpenAccount()); break;
    case JUMP_PAGE_ID::EVENT_TOP:
        MainEvent::Store(eventId != 0 ? eventId : Share::Get().param.openEventId);
        ChangePage(SubPage::EventHome);
        break;
    case JUMP_PAGE_ID::EVENT_QUEST:
        QuestEventInput::SetParam(*owner->MainMgr, QuestEventInput::TypeID::EVENT);
        ChangePage(SubPage::QuestEvent);
        break;
    default:
        Log::Write({Log::Level::Warning, fmt::format("遷移先が指定されていないIDです。 : {}", id), "お知らせ"});
        lockJump = false;
    }
}

void InfoDescriptionArea::ChangePage(SubPage page, FadeType fadeType)
{
    PlaySound("OK2");
    owner->MainMgr->main->SetPage(page, {}, fadeType);
    owner->CloseForJump();
}

Task InfoDescriptionArea::CoOpenCommunity()
{
    co_await Share::Get().achievementNotify->CoLobiJoin();
    lockJump = false;
    Share::Get().social->lobiCommunity.OpenOfficialCommunity();
}

Task InfoDescriptionArea::CoOpenAccount()
{
    co_await Share::Get().achievementNotify->CoTwitterFollow();
    lockJump = false;
    Share::Get().social->twitter.OpenOfficialAccount();
}

} // namespace game
