#include "game/party/edit/PartyEditWindow.h"

#include "engine/input/Input.h"
#include "game/core/rules/SummonParameters.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/model/Summon.h"
#include "game/party/edit/PartyEditNode.h"
#include "game/party/edit/PartyNameEditWindow.h"
#include "game/party/edit/PartySaving.h"
#include "game/party/edit/SkillDescWindow.h"
#include "game/party/windows/PartyTotals.h"
#include "game/party/windows/PartyWindowStatus.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/gestures/DragAction.h"
#include "game/ui/icons/MainPoolManager.h"
#include "game/ui/widgets/PointPercentObject.h"

namespace game {

using PartyEdit::EditCookie;

REGISTER(PartyEditWindow)

void PartyEditWindow::Init(MainManager& manager)
{
    InitPager(manager, Party::MAX_DECK);
    dragAction->Init([this](Object* target) { CallbackDragAction(target); });
    ShowCurrentParty();
}

void PartyEditWindow::Exit()
{
    Share::Get().FileSave();
}

void PartyEditWindow::ShowCurrentParty()
{
    const Party& parties = Share::Get().param.party;
    PartyUpdate(parties.edit[CurrentIndex()]);
    savedIds = party.Ids();
    SetTitleName(parties.partyName[CurrentIndex()]);
    SetToggle(CurrentIndex());
}

void PartyEditWindow::PartyUpdate(const Party::Slots& ids)
{
    party = PartyEdit::LocalParty::Of(ids);
    DrawUpdate();
}

void PartyEditWindow::Remove(int slot)
{
    Party::Slots ids = party.Ids();
    ids.at(slot) = 0;
    PartyUpdate(ids);
}

void PartyEditWindow::DrawUpdate()
{
    MainPoolManager& pool = *mainManager->poolManager;
    PartyTotals totals;
    for (const PartyEdit::PartyLocalUnit& unit : party.listUnit) {
        nodes.at(unit.index)->Draw(pool, unit);
        totals.Add(unit.hp, unit.atk);
        if (const auto owned = Share::Get().param.GetStockUnitInfo(unit.uniqueId))
            totals.AddBonus(*owned);
    }
    nodes.at(Party::summonSlot)->Draw(pool, party.summon);
    status->Set(totals);
    pointObject->Set(totals.PointPercent());

    Summon summon;
    Utils::SetParamSummon(summon, party.summon.masterId);
    skillDescWindow->Draw(summon.treaty.name, summon.treaty.description, SkillDescWindow::Type::SUMMON_TREATY);
}

Task PartyEditWindow::CoCheckChangeParty()
{
    const Party::Slots ids = party.Ids();
    co_await PartyEdit::CoCheckChangeParty(savedIds, ids);
    savedIds = ids;
}

void PartyEditWindow::MoveCharaEditPage(int slot, EditCookie::PageType typePage)
{
    Main::SetCookie(EditCookie{.listBaseCharaUId = savedIds,
        .listChangeCharaUId = party.Ids(),
        .index = slot,
        .currentNo = CurrentIndex(),
        .typeChara = slot == Party::summonSlot ? EditCookie::CharaType::SUMMON : EditCookie::CharaType::UNIT,
        .typePage = typePage});
    mainManager->main->SetPage(SubPage::UnitEditChara);
}

void PartyEditWindow::OnClickSlot(int slot)
{
    if (IsInGesture())
        return;
    if (party.Ids().at(slot) != 0) {
        onClickSlot(slot);
    } else {
        PlaySound("OK2");
        MoveCharaEditPage(slot, EditCookie::PageType::ONE);
    }
}

void PartyEditWindow::SetFocus(int slot)
{
    for (int each = 0; each < std::ssize(nodes); ++each)
        nodes[each]->SetFocus(each == slot);
    nodes.at(slot)->Host().MoveToFront();
    SetBg(slot == Party::summonSlot ? *transSummon : *transUnit);
}

void PartyEditWindow::SetBg(Object& panel)
{
    Show(backdrop);
    backdrop->MoveToFront();
    panel.MoveToFront();
}

void PartyEditWindow::SetOpenOtherWindow(bool isOpen)
{
    isImpossible = isOpen;
    ChangeSwipeActionFlag(!isOpen);
    if (isOpen)
        return;
    Hide(backdrop);
    for (const Ref<PartyEditNode>& node : nodes)
        node->SetFocus(false);
}

void PartyEditWindow::OnClickPartyNameEdit()
{
    const int index = CurrentIndex();
    const auto onSent = [this, index](std::string name) {
        Share::Get().param.party.partyName[index] = name;
        SetTitleName(name);
    };
    partyNameEditWindow->Open(
        index, Share::Get().param.party.partyName[index], PartyWindow::PartyType::Normal, Guard(this, onSent));
}

void PartyEditWindow::OnPressUnit(int slot)
{
    // With several fingers down, the first would not be the one that holds the unit.
    if (isImpossible || IsInGesture() || party.Ids().at(slot) == 0 || Input::Touches().size() != 1)
        return;
    PlaySound("OK2");
    draggedSlot = slot;
    targetSlot.reset();
    SetOpenOtherWindow(true);
    SetBg(*transUnit);
    nodes[slot]->Lift();
}

void PartyEditWindow::CallbackDragAction(const Object* target)
{
    if (!draggedSlot)
        return;
    targetSlot.reset();
    for (int slot = 0; slot < Party::unitSlots; ++slot) {
        const bool isTarget = target == &nodes[slot]->Host();
        nodes[slot]->SetTargeted(isTarget);
        if (isTarget)
            targetSlot = slot;
    }
}

void PartyEditWindow::OnLateUpdate()
{
    if (!draggedSlot)
        return;
    const std::vector<Touch>& touches = Input::Touches();
    if (touches.empty() || touches.front().phase == TouchPhase::Cancelled)
        Drop(std::nullopt);
    else if (touches.front().phase == TouchPhase::Ended)
        Drop(targetSlot);
    else if (touches.front().phase == TouchPhase::Moved)
        nodes[*draggedSlot]->Follow(touches.front().position);
}

void PartyEditWindow::OnPause(bool paused)
{
    if (paused && draggedSlot)
        Drop(std::nullopt);
}

void PartyEditWindow::Drop(std::optional<int> target)
{
    CallbackDragAction(nullptr);
    const int from = *std::exchange(draggedSlot, std::nullopt), to = target.value_or(from);
    const Vec3 carried = nodes[from]->IconPosition(), displaced = nodes[to]->IconPosition();
    Party::Slots ids = party.Ids();
    std::swap(ids[from], ids[to]);
    PartyUpdate(ids);
    nodes[from]->SettleFrom(displaced);
    nodes[to]->SettleFrom(carried);
    SetOpenOtherWindow(false);
}

} // namespace game
