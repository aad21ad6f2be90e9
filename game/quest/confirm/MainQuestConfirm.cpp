/*
 * Prepares the last page before a quest and shows its price, tickets and restrictions. CoInit
 * copies the cookie, loads the progress through CoEnter and looks up the quest and its battle;
 * only then can ShowQuest run, since it reads all of these. Dispose gives back the party and the
 * ticket window before the base class cleans up.
 */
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
#include "game/party/windows/DepartingParty.h"
#include "game/spending/RestrictionObject.h"
#include "game/spending/windows/SkipTicketWindow.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/page_inputs/SupportSummonSelectCookie.h"

namespace game {

REGISTER(MainQuestConfirm)

Task MainQuestConfirm::CoInit(PageParam param)
{
    // A copy, so later writes to the stored cookie don't change the quest this page is about.
    cookie = Main::EditCookie<Cookie>();
    const std::string& bg = SupportSummonSelectCookie::Get().bg;
    co_await CoEnter(param, bg.empty() ? MENU_BG : bg);
    questMaster = &Tables().GetQuestListDataTable().At(cookie.questId);
    // One quest has a separate battle record for each difficulty, and the AP cost comes from the
    // one chosen here.
    battleMaster =
        &Tables().GetQuestBattleDataTable().At(cookie.isHard ? questMaster->battle_hard_id : questMaster->battle_id);
    co_await departingParty->CoInit(mainManager);
    ShowQuest();
    GuideTo("QuestStart", [this] { Run(CoQuestStart()); });
    BasePageStagind::Init(param);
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
    departingParty->Release();
    mainManager->mainShare->Release<SkipTicketWindow>();
    QuestPage::Dispose();
}

int MainQuestConfirm::CostAp() const
{
    return MainQuestData::GetCostAp(battleMaster->ap, questParam->halfApCampaign);
}

// Adds up the server's tickets other than TICKET_ID, whose number ShowQuest takes from the stock.
// Each entry is limited to 0 up to MAX_STACK, so a count of -1 adds nothing.
int MainQuestConfirm::DueDataSkipTicketCount() const
{
    int count = 0;
    for (const auto& ticket : questParam->server->ticketList) {
        if (ticket->masterId != SkipTicketWindow::TICKET_ID)
            count += std::clamp(ticket->count, 0, Param::MAX_STACK);
    }
    return count;
}

MainQuestData::Quest MainQuestConfirm::Progress() const
{
    const MainQuestData::Quest* quest = questParam->GetQuest(cookie.typeId, cookie.questId, cookie.isHard);
    // GetQuest may return null; the caller then gets a fresh record that has only the quest's id
    // set.
    return quest ? *quest : MainQuestData::Quest{cookie.questId};
}

} // namespace game
