/*
 * Lists the owned stigmas and puts the chosen one into the target slot of the party being edited.
 * That party isn't copied here: Edit and TargetSlot reach straight into MainLabyrinthEdit's
 * cookie, so a choice is there for the edit page on return. Clicks and long presses come as grid
 * indices and are looked up in nodeScrollList, whose first entry may be the one for removal.
 */
#include "game/labyrinth/corps/MainStigmaEquip.h"

#include "game/labyrinth/Season.h"
#include "game/labyrinth/corps/MainLabyrinthEdit.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/lists/IconGrid.h"
#include "game/ui/sorting/ItemSorts.h"
#include "game/ui/sorting/PageSort.h"

namespace game {
namespace {

MainLabyrinthEdit::Cookie& Edit()
{
    return Main::EditCookie<MainLabyrinthEdit::Cookie>();
}

int& TargetSlot()
{
    return Edit().changedNowParty.stigmata.at(Edit().targetIndex);
}

// Empty slots hold 0 as well, so 0 is ruled out first. With stigmas 7, 0, 0 the answer is true for
// 7 and false for 0, which keeps the removal entry free to click.
bool IsEquipped(int masterId)
{
    return masterId != 0 && std::ranges::count(Edit().changedNowParty.stigmata, masterId) != 0;
}

} // namespace

REGISTER(MainStigmaEquip)

Task MainStigmaEquip::CoLoad(PageParam param)
{
    grid->Bind(*mainManager,
        {.draw = [this](IconGridCell& cell) { DrawCell(cell); },
            .onClick = [this](int index) { OnClickNode(index); },
            .onPress = [this](int index) { OnPressNode(index); }});
    co_await sort->CoInit(mainManager, {SortPageType::StigmaEquip_MagicStone});
    SortScroll();

    const int detailId = std::exchange(Main::EditCookie<Cookie>().detailId, 0);
    if (param->pageState == PageState::BACK_PAGE
        && std::ranges::count(nodeScrollList, detailId, &Labyrinth::LabyrinthMagicStoneInfo::masterId) != 0)
        OpenNodeDetail(detailId);
}

void MainStigmaEquip::SortScroll()
{
    const StoneList owned = OwnedStones(MagicStoneType::Stigma);
    nodeScrollList = SortStones(owned, sort->Settings<MagicStoneSort>());
    // A default stone goes in front only if the slot has something to remove. It shifts the others
    // by one: with three stigmas owned, the grid then has four cells.
    if (TargetSlot() != 0)
        nodeScrollList.emplace(nodeScrollList.begin());
    grid->SetCount(nodeScrollList.size(), 0);
    // This asks for the owned stones, not the list, because the removal entry alone would make the
    // list look filled.
    grid->SayEmpty(owned.empty(), NotHaveText(MagicStoneType::Stigma));
}

void MainStigmaEquip::DrawCell(IconGridCell& cell) const
{
    const auto& stone = nodeScrollList.at(cell.itemIndex);
    cell.At("Remove").SetActive(stone.masterId == 0);
    cell.At("EquipMark").SetActive(IsEquipped(stone.masterId));
    if (stone.masterId != 0)
        DrawStone(cell.Item(), stone, IsEquipped(stone.masterId));
}

void MainStigmaEquip::OnClickNode(int index)
{
    // A stigma worn in any slot of this party can't be chosen again, so a click never puts the
    // same one in twice.
    if (const int masterId = nodeScrollList.at(index).masterId; !IsEquipped(masterId))
        Run(CoConnectExit(masterId));
}

void MainStigmaEquip::OnPressNode(int index)
{
    const int masterId = nodeScrollList.at(index).masterId;
    // The removal entry has no details to show, so a long press on it acts as a click.
    masterId != 0 ? OpenNodeDetail(masterId) : OnClickNode(index);
}

void MainStigmaEquip::OpenNodeDetail(int masterId)
{
    OpenOwnedStone(*mainManager, masterId, [masterId] { Main::SetCookie(Cookie{masterId}); });
}

Task MainStigmaEquip::CoConnectExit(int masterId)
{
    // The slot is written before the call, since the whole party is sent from the cookie. The flag
    // follows the call, so that it tells of a party already stored.
    TargetSlot() = masterId;
    PlaySound("Equip");
    co_await Labyrinth::CallSetPartyAPI(Edit().changedNowParty);
    Edit().isSelectStigma = true;
    mainManager->main->SetPageBefore();
}

} // namespace game
