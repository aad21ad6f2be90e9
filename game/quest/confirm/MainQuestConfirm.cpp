#include "game/quest/confirm/MainQuestConfirm.h"

#include "engine/ui/Text.h"
#include "engine/ui/TextureImage.h"
#include "game/assets/Pictures.h"
#include "game/core/state/Param.h"
#include "game/core/state/Stock.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/quests/QuestBattleData.h"
#include "game/data/records/quests/QuestListData.h"
#include "game/net/messages/quest/QuestMapMessages.h"
#include "game/party/support/SupportSummonSelectCookie.h"
#include "game/party/windows/PartyWindow.h"
#include "game/party/windows/SupportSummonWindow.h"
#include "game/spending/RestrictionObject.h"
#include "game/spending/windows/SkipTicketWindow.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/framework/PageJumps.h"
#include "game/units/detail/SummonDetailWindow.h"
#include "game/units/detail/UnitDetailWindow.h"

namespace game {

REGISTER(MainQuestConfirm)

void MainQuestConfirm::SetParam(MainQuestData::QuestTypeID typeId, int questId, int itemId, bool isHard)
{
    Main::SetCookie(Cookie{typeId, questId, itemId, isHard});
}

Task MainQuestConfirm::CoInit(PageParam param)
{
    cookie = Main::EditCookie<Cookie>();
    const std::string& bg = SupportSummonSelectCookie::Get().bg;
    co_await CoEnter(param, bg.empty() ? MENU_BG : bg);
    questMaster = &Tables().GetQuestListDataTable().At(cookie.questId);
    battleMaster =
        &Tables().GetQuestBattleDataTable().At(cookie.isHard ? questMaster->battle_hard_id : questMaster->battle_id);
    co_await CoInitEditWindow();
    ShowQuest();
    GuideTo("QuestStart", [this] { Run(CoQuestStart()); });
    BasePageStagind::Init(param);
}

Task MainQuestConfirm::CoInitEditWindow()
{
    partyWindow = co_await mainManager->mainShare->CoCreate<PartyWindow>();
    partyWindow->Host().SetParent(partyWindowRoot);
    co_await partyWindow->CoInit(mainManager);
    partyWindow->PartyUpdate(PartyWindow::PartyType::Normal);
    partyWindow->unitPressEvent.Set(Guard(this, [this](int64_t id, int) { Run(OnPressUnitButton(id)); }));
    partyWindow->summonPressEvent.Set(
        Guard(this, [this](int id, int arousal) { Run(OnPressSummonButton(id, arousal, true)); }));

    supportSummonWindow = co_await mainManager->mainShare->CoCreate<SupportSummonWindow>();
    supportSummonWindow->Host().SetParent(supportSummonRoot);
    co_await supportSummonWindow->CoInit(mainManager);
    supportSummonWindow->SetMyself();
    supportSummonWindow->summonPressEvent.Set(
        Guard(this, [this](int id, int arousal) { Run(OnPressSummonButton(id, arousal, false)); }));
}

void MainQuestConfirm::ShowQuest()
{
    questTitle->text = questMaster->title;
    SetActive(hardMark, cookie.isHard);
    costAPText->text = fmt::format("AP-{}", CostAp());
    skipTicketCountText->text = std::to_string(Utils::GetItemNum(SkipTicketWindow::TICKET_ID));
    dueDataSkipTicketCountText->text = std::to_string(DueDataSkipTicketCount());
    for (const auto& image : {skipTicketImage, dueDataSkipTicketImage})
        ShowPicture(*image, PictureAddress::GetItemBodyURL(SkipTicketWindow::TICKET_ID));
    restrictionObject->Set(cookie.questId, cookie.isHard);
}

void MainQuestConfirm::Dispose()
{
    if (partyWindow)
        partyWindow->Release();
    if (supportSummonWindow)
        supportSummonWindow->Release();
    mainManager->mainShare->Release<PartyWindow>();
    mainManager->mainShare->Release<SupportSummonWindow>();
    mainManager->mainShare->Release<SkipTicketWindow>();
    QuestPage::Dispose();
}

Task MainQuestConfirm::OnPressUnitButton(int64_t uniqueId)
{
    const Ref<UnitDetailWindow> window = co_await UnitDetailWindow::CoCreate(mainManager);
    window->OpenUnitDetailWindow(
        uniqueId, [letGo = HoldSwipes()](int64_t) { letGo(); },
        Guard(this,
            [this](int64_t id, UnitDetailTransition type) { Utils::TransPageByUnitDetail(*mainManager, id, type); }));
}

Task MainQuestConfirm::OnPressSummonButton(int masterId, int arousal, bool isOwn)
{
    const Ref<SummonDetailWindow> window = co_await mainManager->mainShare->CoCreate<SummonDetailWindow>();
    const auto train = [this](int id, SummonDetailTransition type) {
        Utils::TransPageBySummonDetail(*mainManager, id, type);
    };
    if (isOwn)
        window->OpenSummonDetailWindow(masterId, *mainManager, HoldSwipes(), Guard(this, train));
    else
        window->OpenNotHaveSummonDetailWindow(masterId, *mainManager, arousal, HoldSwipes());
}

// The party stays as it is until the answer is called.
Callback<> MainQuestConfirm::HoldSwipes()
{
    partyWindow->ChangeSwipeActionFlag(false);
    return [window = partyWindow] {
        if (window)
            window->ChangeSwipeActionFlag(true);
    };
}

int MainQuestConfirm::CostAp() const
{
    return MainQuestData::GetCostAp(battleMaster->ap, questParam->halfApCampaign);
}

int MainQuestConfirm::DueDataSkipTicketCount() const
{
    int count = 0;
    for (const auto& ticket : questParam->server->ticketList) {
        if (ticket->masterId != SkipTicketWindow::TICKET_ID)
            count += std::clamp(ticket->count, 0, Param::maxStack);
    }
    return count;
}

MainQuestData::Quest MainQuestConfirm::Progress() const
{
    const MainQuestData::Quest* quest = questParam->GetQuest(cookie.typeId, cookie.questId, cookie.isHard);
    return quest ? *quest : MainQuestData::Quest{cookie.questId};
}

} // namespace game
