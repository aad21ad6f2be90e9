/*
 * Leads a reply from the server through the model to the last closed window, in the single
 * coroutine CoShowReply. A refusal ends with a message. A success is booked with AddObject, then
 * units and summons are staged one after another, newcomers entering the model as their turn
 * comes, and the remaining rewards share one window at the end. Begin keeps the running receipt in
 * `receiving`, which bars a second one and lets Exit stop it at any wait.
 */
#include "game/present/RewardPage.h"

#include "game/core/rules/Rewards.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/state/Stock.h"
#include "game/core/tasks/CoUtils.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/units/SummonListData.h"
#include "game/data/records/units/UnitListData.h"
#include "game/growth/duplicate/SummonAutoGrowWindow.h"
#include "game/growth/duplicate/UnitAutoGrowWindow.h"
#include "game/model/GrowParam.h"
#include "game/net/messages/info/PresentMessages.h"
#include "game/present/PresentLocal.h"
#include "game/present/ReceiveDrawWindow.h"
#include "game/result/windows/RareDropStaging.h"
#include "game/ui/frame/MainFooter.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/global/Tell.h"
#include "game/ui/global/TouchBlock.h"

namespace game {
namespace {

using KindParam::Category;
using Present::Enum::ReceiveResult;
using Present::Object::ReceiveObject;
using namespace Present::Object::PresentLocal;

SimpleStretchWindow::Answer TellOfNewcomer(std::string message)
{
    return CommonDialog().PresetOpenOk("プレゼントを受け取りました", std::move(message));
}

const char* WordsFor(ReceiveResult refusal)
{
    switch (refusal) {
    case ReceiveResult::TIMEOVER: return "受け取り期限が過ぎているため\n受け取れませんでした";
    case ReceiveResult::RECEIVED: return "すでに受け取っています";
    case ReceiveResult::EQUIP_OVER: return "所持数が上限に達しています";
    default: return "受け取りに失敗しました";
    }
}

// Later steps look ids up with At, which raises on a missing row, so entries unknown to the master
// data have to go first. The reply's own lists are changed, and booking, staging and the reward
// window therefore all work from the same entries.
void LeaveOutUnknown(const SharedList<ReceiveObject>& groups)
{
    for (const auto& group : groups) {
        std::erase_if(group->baseObjectList,
            [&](const auto& entry) { return !Utils::IsKnown(group->objectType, entry->MasterId()); });
    }
}

std::string DropText(RarityParam::Rarity rarity, const std::string& name)
{
    return fmt::format("{} {} 1体", NameOf(rarity), name);
}

// A value before a duplicate's growth. When a reply was lost and the line came back with a new login, that login has
// booked the growth already, and the repeated reply must not add it again.
int Before(int owned, int total, int added)
{
    // Say a value stood at 3 and grew by 2, so total is 5 and added 2. If the model still has 3,
    // that is the answer; if it has 5, the growth is booked and 5 - 2 gives 3 again. The second
    // condition keeps the result from going below zero.
    return owned == total && total >= added ? total - added : owned;
}

} // namespace

void RewardPage::Exit(PageParam param)
{
    // The receipt stops before the window is released, since it may be waiting for that very
    // window to close.
    receiving.Stop();
    mainManager->mainShare->Release<ReceiveDrawWindow>();
    BasePageStagind::Exit(std::move(param));
}

void RewardPage::Begin(Task receipt)
{
    // While one receipt runs, another is not taken up, so a double tap doesn't send or show
    // anything twice through `receiving`.
    if (!receiving.IsRunning())
        receiving = Run(std::move(receipt));
}

bool RewardPage::ExecuteBulkCategory(Category category)
{
    return category == Category::Unit || category == Category::Summon;
}

TaskOf<bool> RewardPage::CoCheckGold(int64_t gold)
{
    if (gold <= 0)
        co_return true;
    // The signal turns the answer to the question into something this coroutine can wait for.
    Signal<bool> goesOn;
    Utils::CheckGold(gold, goesOn);
    co_return co_await goesOn;
}

// The reward window comes last: its buttons leave the page, and by then the model has everything.
Task RewardPage::CoShowReply(std::shared_ptr<GrantReply> reply, bool isTutorial)
{
    if (reply->result != ReceiveResult::SUCCESS) {
        co_await Tell(WordsFor(reply->result));
        co_return;
    }
    LeaveOutUnknown(reply->objectList);
    // All groups are booked before the first wait, so if the player leaves during the staging
    // these things are already in the model. The AP row of the reward window also reads the model
    // and needs this done.
    for (const auto& group : reply->objectList)
        AddObject(*group);
    mainManager->footer->SetGachaBadge();

    bool hasChara = false;
    for (const auto& group : reply->objectList) {
        hasChara |= ExecuteBulkCategory(group->objectType);
        for (const auto& unit : EntriesOf<ReceiveObject::Unit>(*group))
            co_await CoStageUnit(unit);
        for (const auto& summon : EntriesOf<ReceiveObject::Summon>(*group))
            co_await CoStageSummon(summon);
    }

    std::vector<ReceiveDrawWindowParam> rows = ReceiveDrawWindowParse(reply->objectList);
    // With characters alone the staging has shown everything, and a window with only a heading
    // would add nothing. An empty reply without characters still gets that window, so that the
    // player sees an answer.
    if (hasChara && rows.empty())
        co_return;
    // Declared outside the block because the hold on touches has to end before the wait; otherwise
    // the player couldn't press the button that closes the window.
    Signal closed;
    {
        const TouchHold hold;
        const Ref<ReceiveDrawWindow> window = co_await mainManager->mainShare->CoCreate<ReceiveDrawWindow>();
        window->Init(*mainManager);
        window->Open(std::move(rows), reply->receiveCount, closed, isTutorial);
    }
    co_await closed;
}

Task RewardPage::CoStageUnit(ReceiveObject::Unit unit)
{
    Param& model = Share::Get().param;
    // Growth needs both the flag and a unit found in the model. If the model lacks it, the unit is
    // treated as a newcomer and its totals are stored as they come.
    if (const auto owned = unit.autoGrowFlag ? model.GetStockUnitInfo(unit.UniqueId()) : nullptr) {
        UnitGrowParam growth;
        growth.Set(unit.masterId, Before(owned->limit, unit.totalLimit, unit.addLimit), unit.addLimit,
            Before(owned->technic, unit.totalTechnic, unit.addTechnic), unit.addTechnic, unit.addUnitMedal,
            unit.technicItemNum);
        co_await UnitAutoGrowWindow::CoShow(mainManager, growth, true);
        co_return;
    }
    const UnitListData& row = Tables().GetUnitListDataTable().At(unit.masterId);
    std::string message = DropText(row.rarity, row.unit_name);
    if (Utils::IsNotGetSameChara(unit.masterId))
        message += Utils::GetDropCharaMessage(unit.masterId);
    co_await CoRevealIfRare(Category::Unit, unit.masterId, row.rarity);
    co_await TellOfNewcomer(message);
    // Runs apart from the receipt: nobody waits for the download, and leaving the page doesn't
    // stop it with `receiving`.
    Share::Get().utils->Run(CoUtils::CoDownLoadUnitAssetBundles({unit.masterId}));
    // Stores the totals, not the additions, as a newcomer has nothing to add to.
    model.AddStockUnit({.uniqueId = unit.UniqueId(),
        .masterId = unit.masterId,
        .limit = unit.totalLimit,
        .technic = unit.totalTechnic,
        .unixGetTime = unit.updateUnixTime});
}

Task RewardPage::CoStageSummon(ReceiveObject::Summon summon)
{
    Param& model = Share::Get().param;
    // Summons are found by master id, where units go by unique id: a second copy of a summon has
    // no entry of its own.
    if (const auto owned = summon.autoGrowFlag ? model.GetStockSummonInfo(summon.masterId) : nullptr) {
        co_await SummonAutoGrowWindow::CoShow(
            mainManager,
            {summon.masterId, Before(owned->arousal, summon.totalArousal, summon.addArousal), summon.addArousal,
                summon.addSummonMedal},
            true);
        co_return;
    }
    const SummonListData& row = Tables().GetSummonListDataTable().At(summon.masterId);
    const std::string message = DropText(row.rarity, row.summon_name);
    co_await CoRevealIfRare(Category::Summon, summon.masterId, row.rarity);
    co_await TellOfNewcomer(message);
    model.AddStockSummon(summon.masterId, summon.totalArousal, summon.updateUnixTime);
}

Task RewardPage::CoRevealIfRare(Category category, int id, RarityParam::Rarity rarity)
{
    // The comparison relies on the order of the enum: SSR and whatever ranks above it are
    // revealed, lower ones go straight to the message.
    if (rarity >= RarityParam::Rarity::SSR)
        co_await RareDropStaging::CoReveal(mainManager, category, id);
}

} // namespace game
