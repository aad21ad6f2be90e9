/*
 * Lets the player choose one owned weapon or accessory for a unit and reports the choice through
 * onChosen. CoInitScroll wires the grid and prepares the sorting, then SetEquipment builds `list`
 * and ShowList derives `listScroll`, the places in `list` in display order. The grid's callbacks
 * speak in cell numbers, which EntryAt turns back into entries. A tap on a piece sets `picked` and
 * redraws the grid; the change button then reports that pick, after a question if the piece has a
 * wearer.
 */
#include "game/equipment/MainEquipScroll.h"

#include "engine/format/Format.h"
#include "engine/scene/Waits.h"
#include "game/core/rules/UnitParameters.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/goods/AccessoryListData.h"
#include "game/data/records/goods/WeaponListData.h"
#include "game/data/records/units/UnitListData.h"
#include "game/equipment/EquipCondition.h"
#include "game/equipment/MainEquipStatus.h"
#include "game/model/CharaIconParam.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/icons/ItemIcon.h"
#include "game/ui/lists/IconGrid.h"
#include "game/ui/sorting/PageSort.h"
#include "game/ui/widgets/ButtonEx.h"
#include "game/ui/windows/IconWindow.h"

namespace game {

REGISTER(MainEquipScroll)

namespace {

constexpr auto REPLACE_EQUIP = "{0}は\n{1}が装備しています。\n装備を外して付け替えますか？";

// Stores the verdict on the entry and its icon, where MeetsConditions reads it later. The four
// icon flags are true when a condition fails, while flagMyJob has the opposite sense, hence the
// negation.
void MarkConditions(EquipEntry& entry, const StockUnitInfo& unit)
{
    const UnitListData& design = Tables().GetUnitListDataTable().At(unit.masterId);
    EquipIconParam& icon = entry.Icon();
    const EquipCondition::Verdict verdict = entry.Type() == EquipType::WEAPON
        ? EquipCondition::Check(Tables().GetWeaponListDataTable().At(icon.masterId), design, unit.technic)
        : EquipCondition::Check(Tables().GetAccessoryListDataTable().At(icon.masterId), design, unit.technic);
    entry.flagMyJob = !verdict.isOtherJobsWeapon;
    icon.flagCondiElement = verdict.flagCondiElement;
    icon.flagCondiChara = verdict.flagCondiChara;
    icon.flagCondiTechnic = verdict.flagCondiTechnic;
    icon.flagConditionJob = verdict.flagConditionJob;
}

// Reads flags that MarkConditions has set, so it means something only for entries that have been
// through SetEquipment. A fresh entry's flagMyJob is true by default.
bool MeetsConditions(EquipEntry& entry)
{
    const EquipIconParam& icon = entry.Icon();
    return entry.flagMyJob && !icon.flagCondiElement && !icon.flagCondiChara && !icon.flagCondiTechnic
        && !icon.flagConditionJob;
}

const std::string& NameOfPiece(EquipEntry& entry)
{
    const int masterId = entry.Icon().masterId;
    return entry.Type() == EquipType::WEAPON ? Tables().GetWeaponListDataTable().At(masterId).name
                                             : Tables().GetAccessoryListDataTable().At(masterId).name;
}

} // namespace

Task MainEquipScroll::CoInitScroll(Ref<MainManager> manager, Choice choice)
{
    mainManager = manager;
    this->choice = choice;
    grid->Bind(*manager,
        {.draw = [this](IconGridCell& cell) { DrawCell(cell); },
            .onClick = [this](int index) { OnClickNode(index); },
            .onPress = [this](int index) { OnPressNode(index); }});
    // Must finish before ShowList, which reads the sort settings.
    co_await sort->CoInit(manager, {choice.sortPlace});
    windowIcon = co_await manager->mainShare->CoCreate<IconWindow>();
    windowIcon->Init(*manager);
    SetEquipment();
    // Weapons, and both types in the labyrinth, open with the equippable pieces in front.
    // CallBackSort asks for this only in the labyrinth, so an everyday weapon list goes over to
    // the plain sort order once that runs.
    ShowList(choice.type == EquipType::WEAPON || IsCorps());
    grid->Replace(CellCount(), 0);
}

void MainEquipScroll::ReleaseWindows()
{
    // There is no manager to release from until CoInitScroll has run.
    if (mainManager)
        mainManager->mainShare->Release<IconWindow>();
}

void MainEquipScroll::SetEquipment()
{
    Utils::SetParamChara(chara, choice.unit);
    // A pick is compared by address and the list below is made of new entries, so a pick from an
    // earlier list could not match any of them.
    picked = nullptr;
    nowEquipUId = 0;
    list = ListOwnedEquipment(choice.type, choice.outfit);
    for (const auto& entry : list) {
        MarkConditions(*entry, choice.unit);
        if (entry->unitUId == choice.unit.uniqueId)
            nowEquipUId = entry->uniqueId;
    }
    statusEquipOld->Init(*mainManager, choice.type, choice.outfit);
    statusEquipOld->PresetStockEquip(nowEquipUId, chara);
    statusEquipNew->Init(*mainManager, choice.type, choice.outfit);
    // Nothing is picked yet; onClickEquipButton enables the button.
    buttonChange->SetInteravtable(false);
}

// Rebuilds the order on show without touching `list` or the pick. The partition is stable, so both
// groups keep the sort order: if sorting gives places 4, 1, 3 and only 1 and 3 meet the
// conditions, the result is 1, 3, 4.
void MainEquipScroll::ShowList(bool equippableFirst)
{
    listScroll = SortEquipment(list, sort->Settings());
    if (equippableFirst)
        std::ranges::stable_partition(listScroll, [this](int place) { return MeetsConditions(*list[place]); });
    // CellCount depends on the new listScroll, so the count is taken after sorting.
    grid->SetCount(CellCount());
    // In the labyrinth an empty selection on show is enough for the empty notice; otherwise the
    // player must own no piece of this type at all.
    grid->SayEmpty(IsCorps() ? listScroll.empty() : list.empty(), NotHaveText(choice.type));
}

// What the corps' filter leaves empty stays so.
bool MainEquipScroll::LeadsWithRemoval() const
{
    // The result is also used as a number: true adds one cell in CellCount and shifts the pieces
    // by one in EntryAt. Both must use the same answer, or cells and pieces drift apart.
    return nowEquipUId != 0 && !(IsCorps() && listScroll.empty());
}

std::shared_ptr<EquipEntry> MainEquipScroll::EntryAt(int cellIndex) const
{
    // With a removal cell in front, cell 0 gives -1 and so null. For listScroll 4, 1, 3, cell 2
    // gives index 1 and thus list[1]. Without that cell, cell 2 gives index 2 and list[3]. An
    // index past the end makes at() throw.
    const int index = cellIndex - LeadsWithRemoval();
    return index < 0 ? nullptr : list[listScroll.at(index)];
}

// Shared by DrawCell, which darkens what fails here, and onClickEquipButton, which ignores it, so
// looks and behaviour agree. The piece already picked fails too and is drawn both selected and
// dark.
bool MainEquipScroll::CanPick(EquipEntry& entry) const
{
    return MeetsConditions(entry) && &entry != picked.get() && entry.uniqueId != nowEquipUId
        && !IsFixed(entry.uniqueId, choice.type, choice.outfit);
}

void MainEquipScroll::DrawCell(IconGridCell& cell)
{
    const std::shared_ptr<EquipEntry> entry = EntryAt(cell.itemIndex);
    cell.At("Remove").SetActive(!entry);
    if (!entry)
        return;
    // These flags live on the entry and are worked out at each drawing, so a changed pick becomes
    // visible only once the grid redraws.
    entry->Icon().flagSelect = entry == picked;
    entry->Icon().flagDark = !CanPick(*entry);
    entry->Draw(cell.Item(), &sort->Settings());
    if (IsCorps())
        cell.Item().SetFrontInfo(CorpsBadge(*entry), false);
}

// The first match wins, so the order of the tests matters: the piece the unit wears now shows
// EQUIP even when it is also fixed. EQUIP_ITEM is left for pieces with a wearer that match none of
// the earlier tests.
ItemIcon::FrontInfo MainEquipScroll::CorpsBadge(const EquipEntry& entry) const
{
    using enum ItemIcon::FrontInfo;
    if (entry.uniqueId == nowEquipUId)
        return EQUIP;
    if (IsFixed(entry.uniqueId, choice.type, choice.outfit))
        return CAN_NOT_CHANGE;
    if (&entry == picked.get())
        return SELECT;
    return entry.unitUId != 0 ? EQUIP_ITEM : NONE;
}

// The removal cell reports 0 at once, without going through the pick, the change button or a
// question.
void MainEquipScroll::OnClickNode(int cellIndex)
{
    if (const std::shared_ptr<EquipEntry> entry = EntryAt(cellIndex))
        onClickEquipButton(entry->uniqueId);
    else
        choice.onChosen(0);
}

void MainEquipScroll::OnPressNode(int cellIndex)
{
    if (const std::shared_ptr<EquipEntry> entry = EntryAt(cellIndex))
        OpenOwnedDetail(*mainManager, entry, Guard(this, [this] { grid->Redraw(); }), choice.outfit);
}

void MainEquipScroll::onClickEquipButton(int64_t equipUId)
{
    // Searches the whole `list`, not just what is on show, so a piece that the sort settings hide
    // can still be picked by id. An unknown id is ignored.
    const auto found = std::ranges::find(list, equipUId, &EquipEntry::uniqueId);
    if (found == list.end() || !CanPick(**found))
        return;
    PlaySound("TargetSelect");
    picked = *found;
    statusEquipNew->PresetStockEquip(equipUId, chara);
    buttonChange->SetInteravtable(true);
    grid->Redraw();
}

Task MainEquipScroll::CoClickChangeButton()
{
    // A copy, because the question below suspends this task. It keeps the entry alive and makes
    // sure that the piece reported is the one asked about, even if `picked` changes meanwhile.
    const std::shared_ptr<EquipEntry> entry = picked;
    if (entry && (entry->unitUId == 0 || co_await CoAskToReplace(entry)))
        choice.onChosen(entry->uniqueId);
}

TaskOf<bool> MainEquipScroll::CoAskToReplace(std::shared_ptr<EquipEntry> entry)
{
    const auto wearer = Share::Get().param.GetStockUnitInfo(entry->unitUId);
    if (!wearer)
        co_return true;
    const auto icon = std::make_shared<UnitIconParam>();
    StockUnitInfo dressed = InOutfit(wearer->uniqueId, choice.outfit);
    icon->Set(dressed, false, true);
    const std::string& name = Tables().GetUnitListDataTable().At(wearer->masterId).unit_name;
    // Lives in the coroutine's frame, so it remains valid while the task waits for the window's
    // answer.
    Signal<bool> agreed;
    windowIcon->OpenSelect(
        {.title = "確認", .message = Format(REPLACE_EQUIP, NameOfPiece(*entry), name), .icon = icon, .border = true},
        agreed);
    co_return co_await agreed;
}

} // namespace game
