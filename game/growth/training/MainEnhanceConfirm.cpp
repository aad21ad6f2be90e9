/*
 * Runs the training page around a TrainingPlan. MakePlan builds the plan from the cookie, the
 * buttons change its counts, and SetStatus then redraws whatever depends on them. The enhance
 * button copies the record, lets CoSend ask the server and write the reply into the record that
 * the plan holds, then clears the counts, redraws and plays the effect from the copy to the new
 * state. The plan stays null when MakePlan finds nobody, and the drawing and button methods rely
 * on it being there.
 */
#include "game/growth/training/MainEnhanceConfirm.h"

#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/assets/AtlasAccessor.h"
#include "game/assets/ImageInfo3dManager.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/tasks/AnimatorWrapper.h"
#include "game/core/utils/Texts.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/units/SummonListData.h"
#include "game/data/records/units/UnitListData.h"
#include "game/growth/training/EnhanceEffect.h"
#include "game/growth/training/MainEnhanceConfirmNode.h"
#include "game/growth/training/MainEnhanceSelect.h"
#include "game/growth/training/TrainingPlan.h"
#include "game/growth/training/UnitStatus.h"
#include "game/inventory/ItemDetailWindow.h"
#include "game/inventory/ItemEffectWindow.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/units/UnitGrowthMessages.h"
#include "game/sound/SoundManager.h"
#include "game/sound/Voices.h"
#include "game/tutorial/TutorialPopup.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/global/ErrorDialog.h"
#include "game/ui/global/TouchBlock.h"
#include "game/ui/icons/CharaIcon.h"
#include "game/ui/widgets/ButtonEx.h"
#include "game/ui/widgets/ToggleGroups.h"
#include "game/units/detail/DetailWindow3D.h"
#include "game/units/detail/UnitDetailWindow.h"

#include <fmt/format.h>

namespace game {

namespace {

using Kind = TrainingPlan::Kind;

// The player's data as held on the client; replies are booked into it.
Param& Model()
{
    return Share::Get().param;
}

// For the trainings that take one item a step: `raised` becomes the reply's `after`.
template <class Reply>
bool Book(const std::shared_ptr<Reply>& reply, int Reply::* after, int& raised)
{
    // A refusal leaves both `raised` and the item stock as they were.
    if (reply->subResult != SubResult::SUCCESS)
        return false;
    raised = (*reply).*after;
    Model().SetStockItem(reply->itemMId, reply->itemStack);
    return true;
}

// Fills only the UnitItemUse part of the request, so `Send` must derive from it.
template <class Send>
auto AskToUse(const UnitItemUse& use)
{
    Send request;
    static_cast<UnitItemUse&>(request) = use;
    return AskServer(request);
}

// The native size comes from the sprite, so the sprite has to be set first.
void SetMark(Image& image, std::shared_ptr<Sprite> sprite)
{
    image.sprite = std::move(sprite);
    image.SetNativeSize();
}

} // namespace

REGISTER(MainEnhanceConfirm)

Task MainEnhanceConfirm::CoLoad(PageParam param)
{
    Share::Get().soundMgr->StopVoice();
    // Without a plan there is nothing to draw, so loading ends before any of the windows is
    // created.
    if (!MakePlan()) {
        ReturnToTitleAfterError();
        co_return;
    }
    unitDetailWindow = co_await UnitDetailWindow::CoCreate(mainManager);
    itemDetail = co_await mainManager->mainShare->CoCreate<ItemDetailWindow>();
    itemEffectWindow = co_await mainManager->mainShare->CoCreate<ItemEffectWindow>();
    arrangement->Play(plan->unit ? "Unit" : "Summon");
    unitOnly->SetActive(plan->unit != nullptr);
    plan->unit ? ShowUnit() : ShowSummon();
    SetStatus();
}

Task MainEnhanceConfirm::CoEntered()
{
    // After a failed load the page has no plan, and the tutorial must not open over the error.
    if (plan)
        TutorialPopup::Open(TutorialPopupID::UNIT_LEVELUP, *mainManager);
    co_return;
}

void MainEnhanceConfirm::Exit(PageParam param)
{
    model->Stop();
    // The voice started after a training may still be speaking when the player leaves.
    Share::Get().soundMgr->StopVoice();
    LoadingPage::Exit(std::move(param));
}

// Always starts from a new plan, so counts chosen before are lost. False when the stock has no
// such unit or summon.
bool MainEnhanceConfirm::MakePlan()
{
    const Cookie& cookie = Main::EditCookie<Cookie>();
    plan = nullptr;
    if (cookie.typeId == TypeID::Summon) {
        if (const auto summon = Model().GetStockSummonInfo(cookie.masterId))
            plan = std::make_shared<TrainingPlan>(summon);
    } else if (const auto unit = Model().GetStockUnitInfo(cookie.uniqueId)) {
        // The tab's index, ToggleID and Kind must share their numbering: OnClickTabButton casts
        // the index to a ToggleID, this casts that to a Kind, and ShowUnit hands the Kind back to
        // the tab as an index.
        plan = std::make_shared<TrainingPlan>(unit, static_cast<Kind>(cookie.toggleId));
    }
    return plan != nullptr;
}

// Runs on loading and again after a unit's training, so that the icon is drawn from the raised
// record.
void MainEnhanceConfirm::ShowUnit()
{
    AtlasAccessor& atlas = *mainManager->main->atlasAccessor;
    const UnitListData& row = Tables().GetUnitListDataTable().At(plan->unit->masterId);
    SetMark(*elementImage, atlas.GetAtlasElement(row.element, row.job));
    SetMark(*rarityImage, atlas.GetAtlasRare(row.rarity));
    nameText->text = row.unit_name;
    UnitIconParam icon;
    icon.Set(*plan->unit, false, true);
    charaIcon->UpdateIcon(icon);
    tab->ChangeButtonFlag(static_cast<int>(plan->kind), false);
    model->LoadModel({plan->unit->masterId, row.chara_id, false, true}, *mainManager->imageInfo3dManager, {});
}

void MainEnhanceConfirm::ShowSummon()
{
    AtlasAccessor& atlas = *mainManager->main->atlasAccessor;
    const SummonListData& row = Tables().GetSummonListDataTable().At(plan->summon->masterId);
    SetMark(*elementImage, atlas.GetAtlasElement(row.element, false));
    SetMark(*rarityImage, row.is_rare ? atlas.GetAtlasRareRace(row.rarity) : atlas.GetAtlasRare(row.rarity));
    nameText->text = row.summon_name;
    model->LoadModel({plan->summon->masterId, row.model_id, true, true}, *mainManager->imageInfo3dManager, {});
}

// Call it after any change to the plan's counts, the stock or the gold; nothing here redraws
// itself.
void MainEnhanceConfirm::SetStatus()
{
    if (plan->unit)
        statusUI->SetCompare(UnitNode::Of(*plan->unit), UnitNode::Of(plan->AfterUnit()), plan->kind);
    else
        statusUI->SetCompareSummon(plan->summon->arousal, plan->AfterArousal());
    // A plan for Lv has four items, one for Limit or Technic three and a summon's one, so the rows
    // in use vary with the plan.
    for (size_t index = 0; index < rows.size(); ++index)
        rows[index]->UpdateItem(*this, *plan, index);
    // The reset and max buttons give way to the warning, so its text must be set before they are
    // switched.
    warningText->text = plan->Warning();
    resetButton->Host().SetActive(warningText->text.empty());
    maxPlusButton->Host().SetActive(warningText->text.empty());
    resetButton->SetInteractable(plan->Count() > 0);
    maxPlusButton->SetInteractable(plan->CanChooseMax());
    // A choice that costs too much can still be made and is shown with its price in red, but it
    // cannot be sent.
    enhanceButton->SetInteractable(plan->Count() > 0 && plan->CanAfford());
    SetGold();
}

void MainEnhanceConfirm::SetGold()
{
    gold->SetActive(plan->kind == Kind::Lv);
    const std::string need = Utils::ToStringComma(plan->GetNeedGold());
    needGoldText->text = plan->CanAfford() ? need : fmt::format("<color=#F50304FF>{}</color>", need);
    stockGoldText->text = Utils::ToStringComma(Model().userInfo.Gold());
}

void MainEnhanceConfirm::OnClickStep(size_t index, bool isPlus)
{
    // A refused step is silent. A held button comes through here once a frame, so refusals are
    // ordinary.
    if (isPlus ? plan->Add(index) : plan->Remove(index))
        PlaySound("Swipe");
    SetStatus();
}

void MainEnhanceConfirm::OnPressItemIcon(size_t index)
{
    const TrainingPlan::ItemNode& item = plan->Items().at(index);
    // An item that is not owned gets a window of its own, without the way to the effect window.
    if (item.Owned() < 1)
        itemDetail->OpenNotHaveItemWindow(item.id, *mainManager);
    else
        itemDetail->OpenItemWindow(item.id, *mainManager, itemEffectWindow, {});
}

// Only the toggle in the cookie changes, so MakePlan finds the same unit again and gives it the
// items of the new tab, with no counts chosen.
void MainEnhanceConfirm::OnClickTabButton(int index)
{
    Main::EditCookie<Cookie>().toggleId = static_cast<ToggleID>(index);
    MakePlan();
    SetStatus();
}

void MainEnhanceConfirm::OnClickResetButton()
{
    PlaySound("OK2");
    plan->ClearCount();
    SetStatus();
}

void MainEnhanceConfirm::OnClickMaxPlusButton()
{
    PlaySound("OK2");
    plan->ChooseMax();
    SetStatus();
}

// Reads plan->unit, so it must not be reached on a summon's page.
void MainEnhanceConfirm::OnPressCharaIconButton()
{
    unitDetailWindow->OpenUnitDetailWindow(
        plan->unit->uniqueId, {}, Guard(this, [this](int64_t id, UnitDetailTransition type) {
            // A move to training is dropped, since the player is already on that page.
            if (type != UnitDetailTransition::TRAINING)
                Utils::TransPageByUnitDetail(*mainManager, id, type);
        }));
}

Task MainEnhanceConfirm::CoClickEnhanceButton()
{
    PlaySound("OK2");
    // Copies, not pointers: CoSend writes into the very record that the plan points to, and the
    // effect needs the values from before it. The side that is not being trained gets an empty
    // record that goes unused.
    const StockUnitInfo unitBefore = plan->unit ? *plan->unit : StockUnitInfo();
    const StockSummonInfo summonBefore = plan->summon ? *plan->summon : StockSummonInfo();
    if (!co_await CoSend()) {
        ReturnToTitleAfterError();
        co_return;
    }
    // Under the flourish, which fades away from it.
    plan->ClearCount();
    // ShowSummon draws from the master tables, which a training does not change, so only a unit is
    // drawn again.
    if (plan->unit)
        ShowUnit();
    // The counts must be cleared by now. Left in place, they would be added a second time by
    // AfterUnit, on top of the raised record.
    SetStatus();
    if (plan->unit) {
        co_await enhanceEffect->CoPlayUnitEffect(mainManager, plan->kind, unitBefore, *plan->unit);
        // Lv and Technic share one voice; only Limit has its own.
        Utils::PlayUnitVoice(
            unitBefore.masterId, plan->kind == Kind::Limit ? UnitVoiceType::LIMIT_BREAK : UnitVoiceType::TRAINING);
    } else {
        co_await enhanceEffect->CoPlaySummonEffect(mainManager, summonBefore, *plan->summon);
    }
    model->Cheer(plan->summon != nullptr);
}

// Sends the request that fits the plan and books the reply. Each branch writes to the record
// behind the plan, so the page and the effect see the new value at once.
TaskOf<bool> MainEnhanceConfirm::CoSend()
{
    // Lives in the coroutine's frame, so it holds until the reply has been booked, across each
    // wait.
    const TouchHold hold;
    // The requests for one item carry no item id. The sum is enough, as at most one row of a Limit
    // or Technic plan can be chosen from, the one matching the unit's rarity.
    const int count = plan->Count();
    if (plan->summon) {
        SendBeastEnhance request;
        request.targetMId = plan->summon->masterId;
        request.count = count;
        co_return Book(co_await AskServer(request), &ReceiveBeastEnhance::afterArousal, plan->summon->arousal);
    }
    const UnitItemUse use{plan->unit->uniqueId, count};
    if (plan->kind == Kind::Limit)
        co_return Book(co_await AskToUse<SendUnitBreak>(use), &ReceiveUnitBreak::afterLimit, plan->unit->limit);
    if (plan->kind == Kind::Technic)
        co_return Book(co_await AskToUse<SendUnitTechnic>(use), &ReceiveUnitTechnic::afterTechnic, plan->unit->technic);
    // Lv is what remains, and the only kind that may spend several items at once.
    co_return co_await CoUnitLevelUp();
}

// Sends each chosen item with its count, then takes over the exp, gold and stock that the reply
// states.
TaskOf<bool> MainEnhanceConfirm::CoUnitLevelUp()
{
    SendUnitLevelup request;
    request.unitUId = plan->unit->uniqueId;
    for (const TrainingPlan::ItemNode& item : plan->Items()) {
        if (item.count > 0)
            request.items.push_back({item.id, item.count});
    }
    const auto reply = co_await AskServer(request);
    // Checked before anything is written, so a refusal leaves exp, gold and items alone.
    if (reply->subResult != SubResult::SUCCESS)
        co_return false;
    // The reply gives the new totals, which replace the old ones and are not added to them.
    plan->unit->exp = reply->exp;
    Model().userInfo.SetGold(reply->gold);
    for (const auto& item : reply->items)
        Model().SetStockItem(item->masterId, item->count);
    // CoExpStaging plays these same two keys, so they are loaded here, before the gauge starts.
    // The strings must match its constants.
    for (const char* key : {"Gauge", "LvUp"})
        co_await Share::Get().soundMgr->CoLoadOrDoWithout(key);
    co_return true;
}

} // namespace game
