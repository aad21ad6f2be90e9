/*
 * Lets the player pick a party for a raid boss and asks the server to start the battle. The boss
 * comes from the page's cookie, and the party from the shared player state that the party window
 * works with. CoClickBattleButton sends both and sorts the reply into three outcomes: into the
 * battle, an explanation of missing AP, or back to the raid list. AP is spent by the server; the
 * page only takes over its numbers.
 */
#include "game/events/raid/MainRaidConfirm.h"

#include "engine/ui/Text.h"
#include "game/core/state/Param.h"
#include "game/core/state/PlayerStatus.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/quests/QuestListData.h"
#include "game/events/raid/RaidListing.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/coop/RaidBattleMessages.h"
#include "game/party/windows/DepartingParty.h"
#include "game/party/windows/PartyWindow.h"
#include "game/sound/SoundManager.h"
#include "game/spending/CostManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/global/Tell.h"

namespace game {

REGISTER(MainRaidConfirm)

void MainRaidConfirm::Init(PageParam param)
{
    InitStaging(CurrentEvent().BgName());
    Run(CoInit(std::move(param)));
}

Task MainRaidConfirm::CoInit(PageParam param)
{
    // The party window is used on the next line, so its setup has to finish first.
    co_await party->CoInit(mainManager);
    party->partyWindow->ChangePointObjectFlag(false);
    const RaidListing& boss = Main::EditCookie<RaidConfirmCookie>().param;
    bossText->text = fmt::format("{}　Lv {}　{}", boss.bossName, boss.bossLv, boss.difficulty);
    costAPText->text = fmt::format("AP-{}", boss.useAp);
    // The base page starts only now, when the party and the boss's texts are in place.
    BasePageStagind::Init(param);
}

void MainRaidConfirm::Dispose()
{
    // The party is released before the page that holds it is torn down.
    party->Release();
    EventPage::Dispose();
}

Task MainRaidConfirm::CoClickBattleButton()
{
    PlaySound("OK2");
    // A copy, because the cookie is shared state that may change while the request is under way,
    // and the boss is needed again afterwards.
    const RaidListing boss = Main::EditCookie<RaidConfirmCookie>().param;
    const Party& own = Share::Get().param.party;
    SendRaidBattleStart request;
    request.raidBossUniqueId = boss.uniqueId;
    // Current is an index from 0, while the server counts parties from 1: index 0 is sent as 1.
    request.partyNo = own.Current() + 1;
    request.supportSummonUserId = own.support.userId;
    request.supportSummonMasterId = own.support.masterId;
    request.supportSummonArousal = own.support.arousal;

    // The branches below deal with serverResult themselves, including the refusals.
    const auto reply = co_await AskServer(request, Network::CheckNoneFlags);
    if (reply->serverResult == EventNet::RaidState::SUCCESS) {
        Utils::SetAp(reply->apCurrent, reply->apMax, reply->apUnixTime);
        GotoRaidBattle(boss);
    } else if (reply->serverResult == EventNet::RaidState::NO_AP) {
        // A shortage also brings fresh AP numbers, which are stored before the explanation opens.
        // The player stays on this page and can try again.
        Utils::SetAp(reply->apCurrent, reply->apMax, reply->apUnixTime);
        co_await mainManager->costManager->CoExplainShortage(reply->apUse);
    } else {
        // For the other refusals trying again here is no use, so once the message is closed the
        // page returns to the list and adds no history entry of its own.
        co_await Tell(RefusalText(reply->serverResult));
        PlaySound("WindowClose");
        Pages().ClearHistory(SubPage::RaidList);
        Pages().SetPage(SubPage::RaidList, {}, FadeType::None, Main::HistoryType::None);
    }
}

void MainRaidConfirm::GotoRaidBattle(const RaidListing& boss)
{
    const Party& own = Share::Get().param.party;
    // Built from the party as it stands after the reply, so it matches the request only if the
    // party has not changed since. The party number again counts from 1.
    const QuestStartData start{.partyIds = own.edit[own.Current()],
        .supportSummonMasterId = own.support.masterId,
        .supportSummonArousal = own.support.arousal,
        .questId = boss.questId,
        .battleId = Tables().GetQuestListDataTable().At(boss.questId).battle_id,
        .partyNo = own.Current() + 1,
        .questType = QuestType::Raid};
    PlaySound("QuestStart");
    // Cuts the history back to the raid list, which is also given below as the page to return to
    // after the battle.
    Pages().ClearHistory(SubPage::RaidList);
    Pages().ChangeSceneRaidBattle(start, boss.uniqueId, boss.bossLv, boss.raidBossDataId, SubPage::RaidList);
}

} // namespace game
