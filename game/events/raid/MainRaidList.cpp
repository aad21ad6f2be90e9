/*
 * Fetches the bosses from the server into listNode, from which each scrolling row draws its own
 * entry. A tap passes from the row back to the page, which chooses by rank and state between
 * nothing, a notice, the result page and a join request. Both ways out leave state for the pages
 * that follow: CollectResult writes the raid into the battle record in Share, and CoJoinNet sets
 * two cookies.
 */
#include "game/events/raid/MainRaidList.h"

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextureImage.h"
#include "game/assets/Pictures.h"
#include "game/core/state/Param.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/core/state/Share.h"
#include "game/net/api/AskServer.h"
#include "game/sound/SoundManager.h"
#include "game/spending/CostManager.h"
#include "game/ui/frame/MypageHeader.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainBgManager.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/global/Tell.h"
#include "game/ui/lists/InfiniteContent.h"
#include "game/ui/page_inputs/SupportSummonSelectCookie.h"
#include "game/ui/widgets/ButtonEx.h"

namespace game {
namespace {

using enum RaidEnum::NodeState;

PictureAddress PictureOf(int eventId, std::string asset)
{
    return PictureAddress::In(fmt::format("image/event/{}", eventId), std::move(asset));
}

} // namespace

REGISTER(MainRaidList)
REGISTER(MainRaidListNode)

void MainRaidList::Init(PageParam param)
{
    InitStaging(CurrentEvent().BgName());
    mainManager->header->SetTitle(CurrentEvent().TitleName());
    Run(CoInit(std::move(param)));
}

Task MainRaidList::CoInit(PageParam param)
{
    // An event that has no row in the tables gets no banner; the list is asked for all the same.
    if (const MainEvent& event = CurrentEvent(); event.eventListData)
        ShowPicture(*rawimageBanner, PictureOf(event.Id, fmt::format("quest_banner_{}", event.Id)));
    co_await CoUpdateListNet();
    ActiveUpdateButton(true);
    BasePageStagind::Init(param);
}

// Builds the whole list anew in the server's order. listNode must be complete before SetItemCount,
// because the rows read it when they are drawn.
Task MainRaidList::CoUpdateListNet()
{
    SendRaidList request;
    request.raidEventId = CurrentEvent().Id;
    const auto reply = co_await AskServer(request);
    SetActive(infinite, CheckPhase(reply->phase));
    listNode.clear();
    for (const auto& listed : reply->list)
        listNode.push_back(RaidListing::Of(request.raidEventId, *listed));
    infinite->SetItemCount(static_cast<int>(listNode.size()));
}

// The cool time runs beside the request and does not wait for it, so a slow reply does not keep
// the button dark any longer.
void MainRaidList::OnClickUpdateButton()
{
    PlaySound("OK2");
    Run(CoUpdateListNet());
    Run(CoUpdateButtonCoolTime());
}

Task MainRaidList::CoUpdateButtonCoolTime()
{
    ActiveUpdateButton(false);
    co_await Seconds(static_cast<float>(Common::UPDATE_BUTTON_COOL_TIME()));
    ActiveUpdateButton(true);
}

void MainRaidList::ActiveUpdateButton(bool isActive)
{
    btnExUpdate->SetInteravtable(isActive);
    SetActive(objDarkUpdate, !isActive);
}

void MainRaidList::OnClickNode(const RaidListing& boss)
{
    // Too low a rank ends the tap before the state is looked at, so such a boss can be neither
    // joined nor collected.
    if (!boss.isCondition)
        return;
    if (boss.stateNode == GENERATING)
        Tell(RaidEnumExt::InfoDesc(GENERATING) + "\n※表示を最新のものにするには更新ボタンを押してください");
    else if (boss.stateNode == ACCEPTANCE)
        CollectResult(boss);
    else
        Run(CoJoinNet(boss));
}

// RaidResult reads the session and the boss from this record as soon as it opens, so all fields
// are written before SetPage. afterSubPage brings the player back to this list afterwards.
void MainRaidList::CollectResult(const RaidListing& boss)
{
    Share& share = Share::Get();
    share.saveQB.raid.sessionId = boss.uniqueId;
    share.saveQB.raid.bossDataId = boss.raidBossDataId;
    share.saveQB.questId = boss.questId;
    share.param.mainToGame.raid.afterSubPage = SubPage::RaidList;
    PlaySound("OK2");
    Pages().ClearHistory(SubPage::RaidList);
    Pages().SetPage(SubPage::RaidResult, {}, FadeType::Page, Main::HistoryType::None);
}

// Takes the boss by value: the caller's reference points into listNode, which a refresh may clear
// while the reply is awaited.
Task MainRaidList::CoJoinNet(RaidListing boss)
{
    SendRaidJoin request;
    request.raidBossUniqueId = boss.uniqueId;
    const EventNet::RaidState result = (co_await AskServer(request))->serverResult;
    if (result == EventNet::RaidState::SUCCESS) {
        // The summon is chosen first and the confirm page comes after it, so both cookies are set
        // before leaving, the second one carrying the boss along.
        SupportSummonSelectCookie::Set({.bg = Pages().bgManager->currentBgName,
            .id = SubPage::RaidConfirm,
            .enemyElement = boss.element,
            .isHistory = true});
        Main::SetCookie(RaidConfirmCookie{boss});
        Go(SubPage::SupportSummonSelect, FadeType::None);
    } else if (result == EventNet::RaidState::NO_AP) {
        co_await mainManager->costManager->CoExplainShortage(boss.useAp);
    } else {
        // A refusal often means that the list is out of date, so it is fetched again once the
        // message is done.
        co_await Tell(RefusalText(result));
        co_await CoUpdateListNet();
    }
}

void MainRaidListNode::UpdateItem(int count)
{
    InfiniteScrollItemBase::UpdateItem(count);
    const RaidListing* boss = ShowEntryOf(Page().listNode);
    if (!boss)
        return;
    // The last number tells a living boss from a beaten one: event 12 with isRare 1 and no HP left
    // gives relief_banner_12_1_2, and with HP left relief_banner_12_1_1.
    const std::string asset =
        fmt::format("relief_banner_{}_{}_{}", boss->eventId, boss->isRare, boss->bossHp != 0 ? 1 : 2);
    // The event id is 0 in a listing whose boss the tables lack. Rows are used again for other
    // entries, so the picture is cleared and not left from the last one.
    if (boss->eventId != 0)
        ShowPicture(*banner, PictureOf(boss->eventId, asset));
    else
        ClearPicture(*banner);

    textJoinNum->text = fmt::format("{}人", boss->joinNum);
    SetActive(imageInfo, boss->stateNode != NORMAL);
    imageInfo->color = RaidEnumExt::InfoColor(boss->stateNode);
    textInfo->text = RaidEnumExt::InfoDesc(boss->stateNode);
    SetActive(objCondition, !boss->isCondition);
    textCondition->text = fmt::format("ランクが足りません\n開放条件: RANK{}以上", boss->needRank);
    DrawBossData(*boss);
}

void MainRaidListNode::DrawBossData(const RaidListing& boss)
{
    SetActive(objHP, boss.bossHp != 0);
    SetActive(objHPZero, boss.bossHp == 0);
    bossLvText->text = fmt::format("Lv {}", boss.bossLv);
    bossDifficultyText->text = boss.difficulty;
    bossAPText->text = fmt::format("AP-{}", boss.useAp);
    bossNameText->text = boss.bossName;
    // The casts keep the fraction: 300 of 1200 HP gives 0.25, where whole numbers would give 0. A
    // maximum of 0 gives an empty bar and no division.
    hpBar->SetAmount(boss.maxBossHp > 0 ? static_cast<float>(boss.bossHp) / static_cast<float>(boss.maxBossHp) : 0);
}

void MainRaidListNode::OnClickNode()
{
    // The entry is looked up at the tap, so it comes from the list as it is now; at() throws if
    // the index is past its end.
    Page().OnClickNode(Page().listNode.at(itemIndex));
}

} // namespace game
