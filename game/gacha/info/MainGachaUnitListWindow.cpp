/*
 * Shows the units of one gacha with their rates and waits until the player closes the window.
 * CoShow joins the server's rates with the picture book, and LayOut sorts the result and breaks it
 * into lines. The scrolling rows then read those lines by index, which is why the lines are built
 * before the list is started. A click on a unit goes from its node up to the window, which opens
 * the details.
 */
#include "game/gacha/info/MainGachaUnitListWindow.h"

#include "engine/ui/Text.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/units/UnitListData.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/gacha/LotteryMessages.h"
#include "game/net/messages/info/BookMessages.h"
#include "game/ui/icons/CharaIcon.h"
#include "game/ui/icons/ShowBadge.h"
#include "game/ui/lists/MeasuredList.h"
#include "game/units/detail/UnitDetailWindow.h"

#include <fmt/format.h>

namespace game {

using RarityParam::Rarity;

REGISTER(MainGachaUnitListWindow)
REGISTER(MainGachaUnitNode)
REGISTER(MainGachaUnitNodeParent)

Task MainGachaUnitListWindow::CoShow(GachaData gacha, bool isCloverTicket, Ref<UnitDetailWindow> details)
{
    SendLotteryRate request;
    request.id = gacha.id;
    request.isCloverTicket = isCloverTicket;
    const auto rates = co_await AskServer(request);
    const auto book = co_await AskServer(SendBookList{});

    std::vector<LocalData> units;
    // Ids without a row are dropped here, because LayOut looks each unit up with At and needs the
    // row to be there.
    for (const auto& [id, rate] : rates->data.rateUnit) {
        if (Tables().GetUnitListDataTable().Contains(id))
            units.push_back(
                {id, rate, std::ranges::count(book->listUnitBook, id, &ReceiveBookList::UnitParam::mId) > 0});
    }
    LayOut(std::move(units), isCloverTicket);
    // With a clover ticket the row's own rates don't apply: 100, 0 and 0 match LayOut, which then
    // keeps only SSR units.
    ssrRateText->text = (isCloverTicket ? "100" : gacha.ssr) + "%";
    srRateText->text = (isCloverTicket ? "0" : gacha.sr) + "%";
    rRateText->text = (isCloverTicket ? "0" : gacha.r) + "%";

    detailWindow = details;
    // A new signal for each showing, as that of an earlier one has already fired and would end the
    // wait at once.
    closed = {};
    Open({}, false);
    infinite->itemMax = static_cast<int>(lines.size());
    co_await infinite->CoInit();
    infinite->ResetContent(static_cast<int>(lines.size()));
    infinite->ResetScrollPosition();
    co_await closed;
}

void MainGachaUnitListWindow::LayOut(std::vector<LocalData> units, bool onlySSR)
{
    const auto& table = Tables().GetUnitListDataTable();
    // The negated rarity puts the highest first. Units of one rarity must stand together, because
    // the loop below starts a new header whenever the rarity changes.
    std::ranges::sort(units, {}, [&](const LocalData& unit) {
        const UnitListData& row = table.At(unit.id);
        return std::tuple(-ToInt(row.rarity), row.job, row.element, row.id);
    });
    lines.clear();
    for (const LocalData& unit : units) {
        const Rarity rarity = table.At(unit.id).rarity;
        if (onlySSR ? rarity != Rarity::SSR : rarity < Rarity::N || rarity > Rarity::UR)
            continue;
        // Two lines are added for a new rarity: the first stays empty and serves as the header,
        // the second takes the units. Five SSR and one SR give a header, a line of 4, a line of 1,
        // a header and a line of 1.
        if (lines.empty() || lines.back().rarity != rarity)
            lines.insert(lines.end(), 2, {rarity});
        else if (lines.back().units.size() == COLUMNS)
            lines.push_back({rarity});
        lines.back().units.push_back(unit);
    }
}

void MainGachaUnitListWindow::OnClickClose()
{
    // Lets CoShow run to its end.
    closed();
    Close();
}

void MainGachaUnitListWindow::OnClick_UnitNode(int masterId)
{
    detailWindow->OpenNotHaveUnitDetailWindow(masterId);
}

void MainGachaUnitNode::SetUnit(const MainGachaUnitListWindow::LocalData& unit)
{
    // Kept for OnClick, since the node is filled again with other units as the list scrolls.
    masterId = unit.id;
    UnitIconParam icon;
    icon.SetSimple(unit.id, false);
    charaIcon->UpdateIcon(icon);
    charaIcon->ChangeShowUpUI(false);
    charaIcon->ChangeShowUnderRarity(true);
    SetActive(hasIcon, unit.hasFlag);
    // Three decimals, so a rate of 0.75 reads 0.750%.
    emissionRate->text = fmt::format("{:.3f}%", unit.rate);
}

void MainGachaUnitNode::OnClick()
{
    Host().FindAbove<MainGachaUnitListWindow>()->OnClick_UnitNode(masterId);
}

void MainGachaUnitNodeParent::UpdateItem(int count)
{
    InfiniteScrollItemBase::UpdateItem(count);
    const auto& lines = Host().FindAbove<MainGachaUnitListWindow>()->lines;
    if (count < 0 || count >= std::ssize(lines))
        return;
    // A line without units is a header; this one test decides the border, the height and the
    // nodes.
    const auto& [rarity, units] = lines[count];
    SetActive(rariryBoderObj, units.empty());
    ShowBadge(*rarityboderImage, badges.at(ToInt(rarity)));
    // Headers and unit lines differ in height, so the row takes that of the part it shows.
    Host().SetHeight((units.empty() ? *rariryBoderObj : nodes.front()->Host()).Height());
    // Nodes beyond the line's units are hidden, as they may still hold those of another line. It
    // takes COLUMNS nodes to show a full line.
    for (size_t column = 0; column < nodes.size(); ++column) {
        SetActive(nodes[column], column < units.size());
        if (column < units.size())
            nodes[column]->SetUnit(units[column]);
    }
}

} // namespace game
