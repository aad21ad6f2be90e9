// From the skip button of MainQuestConfirm to the result page, by way of AP items if need be.
#include "game/core/state/Param.h"
#include "game/core/state/PlayerStatus.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/core/state/Share.h"
#include "game/core/state/Stock.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/master/Common.h"
#include "game/data/records/goods/ItemListData.h"
#include "game/data/records/quests/QuestListData.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/quest/QuestEndMessages.h"
#include "game/quest/confirm/MainQuestConfirm.h"
#include "game/spending/CostManager.h"
#include "game/spending/windows/SelectItemWindow.h"
#include "game/spending/windows/SkipTicketWindow.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/framework/SubResultJudge.h"
#include "game/ui/global/ErrorDialog.h"
#include "game/ui/global/Tell.h"

namespace game {
namespace {

const UserInfo& User()
{
    return Share::Get().param.userInfo;
}

// A hidden quest is skipped once, any other as often as it may still be played today.
void Limit(SkipTicketWindow::Offer& offer, const MainQuestData::Quest& quest, bool isHard)
{
    const QuestListData& master = quest.Master();
    if (const int tries = isHard ? master.try_day_count_hard : master.try_day_count; tries >= 1)
        offer.mustCount = tries - std::clamp(quest.tryDayCount, 0, tries);
    if (master.is_hidden >= 1) {
        offer.mustCount = 1;
        offer.saveCount = false;
    }
}

} // namespace

Task MainQuestConfirm::CoSkip()
{
    using Code = SkipTicketWindow::Result::Code;
    while (CheckSkip() && co_await CoCheckQuest(0)) {
        SkipTicketWindow::Offer offer{.baseCostAp = CostAp(), .hasDueDataTicketCount = DueDataSkipTicketCount()};
        Limit(offer, Progress(), cookie.isHard);
        Signal<SkipTicketWindow::Result> answer;
        (co_await mainManager->mainShare->CoCreate<SkipTicketWindow>())->Open(offer, answer);
        const auto [code, ticketCount] = co_await answer;
        if (code == Code::Shop)
            GoToShop();
        if (code == Code::Shop || code == Code::Close
            || co_await CoSkipRuns(ticketCount, code == Code::LessAp) != Recovery::ChooseAgain)
            break;
    }
}

bool MainQuestConfirm::CheckSkip() const
{
    const MainQuestData::Quest quest = Progress();
    if (cookie.questId == Common::LOSE_BATTLE_QUEST_ID) {
        Tell("このクエストはスキップできません");
        return false;
    }
    if (!quest.missionComplete)
        Tell("クエストをスキップするには\n<color=#F50304FF>全てのミッションをクリア</color>しよう！");
    else if (!quest.clearFlag)
        Tell("クエストをスキップするには\n<color=#F50304FF>クエストをクリア</color>しよう！");
    return quest.missionComplete && quest.clearFlag;
}

TaskOf<MainQuestConfirm::Recovery> MainQuestConfirm::CoSkipRuns(int ticketCount, bool lacksAp)
{
    for (;; lacksAp = true) {
        if (const Recovery recovery = lacksAp ? co_await CoItemSelect(ticketCount) : Recovery::Enough;
            recovery != Recovery::Enough)
            co_return recovery;
        SendQuestSkip request;
        Fill(request);
        request.skipTicketCount = ticketCount;
        const auto reply = co_await AskServer(request);
        switch (reply->result) {
        case SubResult::NO_STAMINA:
            Utils::SetAp(reply->nowAp, reply->maxAp, reply->unixTime);
            if (User().ap < int64_t{ticketCount} * CostAp())
                continue;
            co_await CoJudge(reply->result); // to a phone whose clock runs ahead no item seems to be needed
            break;
        case SubResult::SUCCESS: GoToResult(reply); break;
        case SubResult::NO_ITEM: ReturnToTitleAfterError(); break;
        default: co_await CoRefused(reply->result);
        }
        co_return Recovery::Left;
    }
}

TaskOf<MainQuestConfirm::Recovery> MainQuestConfirm::CoItemSelect(int ticketCount)
{
    using Code = SelectItemWindow::Result::Code;
    const auto missingAp = [&] { return int64_t{ticketCount} * CostAp() - User().ap; };
    const Ref<SelectItemWindow> window = co_await mainManager->mainShare->CoCreate<SelectItemWindow>();
    for (;;) {
        Signal<SelectItemWindow::Result> answer;
        window->Open(SelectItemWindow::ItemTypeID::APITEM, true, "WindowOpen", answer);
        const auto [code, itemId] = co_await answer;
        if (code == Code::Shop)
            GoToShop();
        if (code != Code::UseItem)
            co_return code == Code::Cancel ? Recovery::ChooseAgain : Recovery::Left;
        if (missingAp() <= 0)
            co_return Recovery::Enough;

        const int each = Tables().GetItemListDataTable().At(itemId).number;
        if (each < 1)
            continue;
        const int count =
            static_cast<int>(std::min<int64_t>((missingAp() + each - 1) / each, Utils::GetItemNum(itemId)));
        if (!co_await CoConfirmItems(itemId, count))
            continue;
        if (!co_await mainManager->costManager->CoUseApItem(itemId, count))
            co_return Recovery::ChooseAgain;
        co_return missingAp() <= 0 ? Recovery::Enough : Recovery::ChooseAgain;
    }
}

TaskOf<bool> MainQuestConfirm::CoConfirmItems(int itemId, int count)
{
    const ItemListData& item = Tables().GetItemListDataTable().At(itemId);
    const int64_t gain = int64_t{item.number} * count;
    SimpleStretchWindow::Param question = SimpleStretchWindow::ParamCancelOk(Common::COMMON_TITLE,
        fmt::format("{}を{}個使用して\nAPを<color=#00911f>{}</color>回復します\nよろしいですか？\n\n"
                    "回復後のAP：<color=#00911f>{}</color>/{}",
            item.name, count, gain, User().ap + gain, User().apMax),
        false);
    question.button1.sound = "WindowClose";
    co_return co_await CommonDialog().Open(std::move(question)) == ButtonResultID::BUTTON_2;
}

void MainQuestConfirm::GoToResult(std::shared_ptr<ReceiveQuestSkip> reply)
{
    NoteDeparture();
    Utils::SetAp(reply->nowAp, reply->maxAp, reply->unixTime);
    for (const auto& ticket : reply->ticketList)
        Share::Get().param.SetStockItem(ticket->masterId, ticket->count);

    SaveQuestBattle& battle = Share::Get().saveQB;
    battle.questId = cookie.questId;
    battle.questType = MainQuestData::GetQuestType(cookie.typeId);
    battle.isHard = cookie.isHard;
    battle.resultReq = true;
    Main::SetCookie(SkipResult{std::move(reply)});
    Pages().SetPage(SubPage::QuestResult, {}, FadeType::Screen, Main::HistoryType::None);
}

void MainQuestConfirm::GoToShop()
{
    Pages().SetPage(SubPage::ShopHome, {}, FadeType::Page);
}

} // namespace game
