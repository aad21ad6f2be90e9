/*
 * Shows the player's units or summons in a grid and sends the chosen one to the server as the
 * guild's icon. ShowTab and CallBackSort rebuild icons and then tell the grid the new size; the
 * grid's callbacks look items up by index, so the two must stay in step. The cookie brings the
 * guild's id and also remembers a detail window that led to another page, so that CoLoad can open
 * it again on the way back.
 */
#include "game/guild/settings/MainGroupIconList.h"

#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/guild/GroupPages.h"
#include "game/model/BasePageParam.h"
#include "game/model/CharaIconParam.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/social/GuildMessages.h"
#include "game/social/common/Requests.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/framework/PageJumps.h"
#include "game/ui/icons/CharaIcon.h"
#include "game/ui/lists/IconGrid.h"
#include "game/ui/sorting/CharaSorts.h"
#include "game/ui/sorting/ListSort.h"
#include "game/ui/sorting/PageSort.h"
#include "game/ui/sorting/SortPageType.h"
#include "game/ui/widgets/ToggleGroups.h"
#include "game/units/detail/SummonDetailWindow.h"
#include "game/units/detail/UnitDetailWindow.h"

namespace game {

REGISTER(MainGroupIconList)

namespace {

using Icons = std::vector<std::shared_ptr<IconParam>>;

// any_cast needs the exact type that was stored. Rows built from a shared_ptr<UnitIconParam> must
// be read back as that, not as the base IconParam, or std::bad_any_cast is thrown.
template <class Icon, class Rows>
Icons IconsOf(const Rows& rows)
{
    Icons icons;
    for (const auto& row : rows)
        icons.push_back(std::any_cast<std::shared_ptr<Icon>>(row.obj));
    return icons;
}

Icons OwnedUnits(const UnitSort& sort)
{
    ListSort::Rows<UnitSort> rows;
    for (const auto& owned : Share::Get().param.stockUnitInfoList) {
        const auto icon = std::make_shared<UnitIconParam>();
        icon->Set(*owned, false, true);
        rows.push_back(UnitSort::SortParam::Of(icon));
    }
    return IconsOf<UnitIconParam>(ListSort::SortUnit(rows, sort));
}

Icons OwnedSummons(const SummonSort& sort)
{
    ListSort::Rows<SummonSort> rows;
    for (const auto& owned : Share::Get().param.stockSummonInfoList) {
        const auto icon = std::make_shared<SummonIconParam>();
        icon->Set(*owned, false);
        rows.push_back(SummonSort::SortParam::Of(icon));
    }
    return IconsOf<SummonIconParam>(ListSort::SortSummon(rows, sort));
}

} // namespace

Task MainGroupIconList::CoLoad(PageParam param)
{
    // A tap or press passes on the master id, not the index, so a later rebuild of icons cannot
    // change what was picked.
    grid->Bind(*mainManager,
        {.draw = [this](IconGridCell& cell) { DrawCell(cell); },
            .onClick = [this](int index) { Run(SelectItem(icons.at(index)->masterId)); },
            .onPress = [this](int index) { OpenDetailWindow(icons.at(index)->masterId); }});
    // The sort and both detail windows must be ready before ShowTab and OpenDetailWindow below,
    // which use them.
    co_await sort->CoInit(mainManager, {SortPageType::GroupIcon_Unit, SortPageType::GroupIcon_Summon});
    unitDetailWindow = co_await UnitDetailWindow::CoCreate(mainManager);
    summonDetailWindow = co_await mainManager->mainShare->CoCreate<SummonDetailWindow>();

    Cookie& cookie = Main::EditCookie<Cookie>();
    // A remembered detail window takes precedence over the current icon. If the icon is a unit but
    // a summon's details were open, the summon tab opens, which OpenDetailWindow needs because it
    // chooses its window by the tab.
    const bool isSummon =
        (cookie.isOpenDetailWindow ? cookie.detailIconType : cookie.currentIconType) == Category::Summon;
    scrollPositions.clear();
    tabs->ChangeButtonFlag(isSummon ? 1 : 0, false);
    ShowTab(isSummon ? Category::Summon : Category::Unit);
    // The exchange clears the flag while reading it, and runs only on a return by BACK_PAGE, so
    // the details reopen once per departure.
    if (param->pageState == PageState::BACK_PAGE && std::exchange(cookie.isOpenDetailWindow, false))
        OpenDetailWindow(cookie.detailIconId);
}

void MainGroupIconList::ShowTab(Category category)
{
    // Set first, because IsUnitTab steers the sort, the list and the empty text below.
    currentTabCategory = category;
    sort->Select(IsUnitTab() ? SortPageType::GroupIcon_Unit : SortPageType::GroupIcon_Summon);
    UpdateSort();
    // For a tab not yet visited, the map's operator[] inserts 0 as the position.
    grid->Replace(icons.size(), scrollPositions[category]);
}

void MainGroupIconList::UpdateSort()
{
    icons = IsUnitTab() ? OwnedUnits(sort->Settings<UnitSort>()) : OwnedSummons(sort->Settings<SummonSort>());
    grid->SayEmpty(icons.empty(), IsUnitTab() ? "該当するユニットがいません" : "該当する神獣がいません");
}

void MainGroupIconList::CallBackSort()
{
    UpdateSort();
    // A changed filter can change the number of icons, so the grid has to learn the new count.
    grid->SetCount(icons.size());
}

void MainGroupIconList::OnClickTab()
{
    // The old tab's position is saved under its own category, before ShowTab overwrites
    // currentTabCategory.
    scrollPositions[currentTabCategory] = grid->GetScrollPosition();
    ShowTab(tabs->GetTrueNum() == 0 ? Category::Unit : Category::Summon);
}

void MainGroupIconList::DrawCell(IconGridCell& cell)
{
    CharaIcon& icon = cell.Chara();
    icon.ChangeShowPointMark(false);
    icon.UpdateAnyIcon(*icons[cell.itemIndex]);
    if (IsUnitTab())
        icon.ChangeUPUIUnit(sort->Settings<UnitSort>().status);
}

Task MainGroupIconList::SelectItem(int masterId)
{
    PlaySound("OK2");
    auto request = ForGroup<SendGuildSetIcon>(Main::EditCookie<Cookie>().groupId);
    // The category goes along with the id, since both tabs hand this method a plain int. It is
    // read before the await, so a later tab change does not affect it.
    request.iconCategory = currentTabCategory;
    request.iconId = masterId;
    const auto reply = co_await AskServer(request);
    if (co_await CoJudgeOrLeave(mainManager, request.groupId, reply->responseResult))
        mainManager->main->SetPageBefore(FadeType::Page);
}

// An owned unit's unique id is its master id.
void MainGroupIconList::OpenDetailWindow(int masterId)
{
    if (IsUnitTab()) {
        unitDetailWindow->OpenUnitDetailWindow(
            masterId, {}, Guard(this, [this, masterId](int64_t id, UnitDetailTransition type) {
                // The cookie is written before the page changes, for CoLoad to find on the return.
                // The id given to the callback goes to the next page, while the captured master id
                // is what reopens this window.
                SetDetailCookie(masterId);
                Utils::TransPageByUnitDetail(*mainManager, id, type);
            }));
    } else {
        summonDetailWindow->OpenSummonDetailWindow(
            masterId, *mainManager, {}, Guard(this, [this](int id, SummonDetailTransition type) {
                SetDetailCookie(id);
                Utils::TransPageBySummonDetail(*mainManager, id, type);
            }));
    }
}

void MainGroupIconList::SetDetailCookie(int masterId)
{
    // A reference to the stored cookie: these writes need no SetCookie after them.
    Cookie& cookie = Main::EditCookie<Cookie>();
    cookie.detailIconId = masterId;
    cookie.detailIconType = currentTabCategory;
    cookie.isOpenDetailWindow = true;
}

} // namespace game
