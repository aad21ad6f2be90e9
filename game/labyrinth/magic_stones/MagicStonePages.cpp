/*
 * Loads, sorts and shows the player's stones for the chosen tab, with the common work in the base
 * page and the clicks and extra drawing in its two subclasses. The grid hands back indices into
 * `shown`, which ShowList rebuilds on each change. Both pages keep their tab in the same cookie.
 */
#include "game/labyrinth/magic_stones/MagicStonePages.h"

#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/lists/IconGrid.h"
#include "game/ui/page_inputs/MagicStoneEnhanceParam.h"
#include "game/ui/sorting/ItemSorts.h"
#include "game/ui/sorting/PageSort.h"
#include "game/ui/widgets/ToggleGroups.h"

namespace game {

REGISTER(MagicStoneTabsPage)
REGISTER(MainLabyrinthMagicStoneList)
REGISTER(MainLabyrinthMagicStoneEnhanceSelect)

Task MagicStoneTabsPage::CoLoadStones(SortPageType place, bool cameBack)
{
    grid->Bind(*mainManager,
        {.draw = [this](IconGridCell& cell) { DrawCell(cell); },
            .onClick = [this](int index) { OnClickNode(index); },
            .onPress = [this](int index) { OnPressNode(index); }});
    co_await sort->CoInit(mainManager, {place});
    // A fresh visit starts from the default cookie. This has to come before the toggles are set
    // from it, and ShowList then reads the tab back from the toggles.
    if (!cameBack)
        Main::SetCookie(Cookie{});
    tabs->ChangeButtonFlag(Main::EditCookie<Cookie>().typePossession, false);
    ShowList();
}

void MagicStoneTabsPage::ShowList()
{
    const auto tab = Main::EditCookie<Cookie>().typePossession = static_cast<PossessionType>(tabs->GetTrueNum());
    const MagicStoneType type = tab == STIGMA ? MagicStoneType::Stigma : MagicStoneType::Rune;
    const StoneList owned = OwnedStones(type);
    shown = SortStones(owned, sort->Settings<MagicStoneSort>());
    grid->SetCount(shown.size());
    // Judged by the stones owned, before SortStones has had its say on what is shown.
    grid->SayEmpty(owned.empty(), NotHaveText(type));
}

void MagicStoneTabsPage::DrawCell(IconGridCell& cell)
{
    DrawStone(cell.Item(), shown.at(cell.itemIndex));
}

void MagicStoneTabsPage::OnPressNode(int index)
{
    OpenOwnedStone(*mainManager, shown.at(index).masterId);
}

Task MainLabyrinthMagicStoneList::CoLoad(PageParam param)
{
    co_await CoLoadStones(SortPageType::StigmaList_MagicStone, param->pageState == PageState::BACK_PAGE);
    // Read after CoLoadStones, which clears the cookie on a fresh visit. Swapping in 0 makes the
    // window open once only.
    if (const int stone = std::exchange(Main::EditCookie<Cookie>().leftFrom, 0))
        Open(stone);
}

// An enhancement may have moved the stone in the list meanwhile, so its place is no use on the return.
void MainLabyrinthMagicStoneList::Open(int stone)
{
    OpenOwnedStone(*mainManager, stone, [stone] { Main::EditCookie<Cookie>().leftFrom = stone; });
}

Task MainLabyrinthMagicStoneEnhanceSelect::CoLoad(PageParam param)
{
    return CoLoadStones(SortPageType::StigmaSelect_MagicStone, param->pageState == PageState::BACK_PAGE);
}

void MainLabyrinthMagicStoneEnhanceSelect::DrawCell(IconGridCell& cell)
{
    MagicStoneTabsPage::DrawCell(cell);
    cell.At("EnhanceImage").SetActive(MagicStoneEnhanceParam::Of(shown.at(cell.itemIndex)).IsPowup());
}

void MainLabyrinthMagicStoneEnhanceSelect::OnClickNode(int index)
{
    PlaySound("OK2");
    // The enhance page takes its stone from this cookie and raises without it, so it must be set
    // before the page changes.
    Main::SetCookie(MagicStoneEnhanceParam::Of(shown.at(index)));
    mainManager->main->SetPage(SubPage::StigmaEnhance);
}

} // namespace game
