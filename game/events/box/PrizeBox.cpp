/*
 * Keeps the client's own count of an event's prize box between server replies. Fill replaces the
 * stock with the server's list, Take lowers it by a draw and groups that draw by prize, and the
 * totals and button counts are worked out afresh from what is left. Entries point to table rows
 * instead of copying them.
 */
#include "game/events/box/PrizeBox.h"

#include "game/data/master/CSVAccessor.h"
#include "game/data/records/events/PointEventData.h"

namespace game {
namespace {

const PointGachaLineupData* FindPrize(int lineupId)
{
    return Tables().GetPointGachaLineupDataTable().Find(lineupId);
}

} // namespace

void PrizeBox::Fill(const SharedList<EventGachaNet>& list)
{
    listGacha.clear();
    for (const auto& prize : list) {
        // A prize without a row is dropped here, so the totals may read dataLineup without a null
        // check.
        if (const PointGachaLineupData* row = FindPrize(prize->id))
            listGacha.push_back({row, std::max(prize->stock, 0)});
    }
}

// By id, as a data update may have replaced the rows meanwhile.
void PrizeBox::Take(const std::vector<int>& lineupIds)
{
    listGetNode.clear();
    for (const int id : lineupIds) {
        const auto isThis = [id](const auto& entry) { return entry.dataLineup->id == id; };
        // Ids 7, 7, 9 leave two entries: 7 with a stack of 2, and 9 with a stack of 1.
        if (const auto drawn = std::ranges::find_if(listGetNode, isThis); drawn != listGetNode.end())
            ++drawn->stack;
        else if (const PointGachaLineupData* row = FindPrize(id))
            listGetNode.push_back({row});
        // A drawn prize that Fill did not list still appears in the draw, but lowers no stock.
        if (const auto prize = std::ranges::find_if(listGacha, isThis); prize != listGacha.end())
            prize->stockNow = std::max(prize->stockNow - 1, 0);
    }
}

int PrizeBox::TotalStock() const
{
    // Each prize counts for at most its row's stock, so the total cannot pass TotalStockMax.
    int total = 0;
    for (const Prize& prize : listGacha)
        total += std::min(prize.stockNow, prize.dataLineup->stock);
    return total;
}

int PrizeBox::TotalStockMax() const
{
    int total = 0;
    for (const Prize& prize : listGacha)
        total += prize.dataLineup->stock;
    return total;
}

PrizeBox::Counts PrizeBox::CountsFor(int pointStock, int price) const
{
    // Returns before the division below, which a price of 0 would break.
    if (price == 0)
        return {numLowMax, numMultiMax};
    // With 2500 points, a price of 100 and 60 prizes left this is 25, so the buttons draw 10 and
    // 25. With 700 points it is 7, and they draw 1 and 7. The floor of 1 holds even when points or
    // stock are short, so a count of 1 does not show that a draw is possible.
    const int most = std::max(1, std::min({pointStock / price, numMultiMax, TotalStock()}));
    return {most > numLowMax ? numLowMax : 1, most};
}

std::string StockText(int stock, int stockMax)
{
    return stock < 1 ? fmt::format("残り <color=red>{}</color>/{}", stock, stockMax)
                     : fmt::format("残り {}/{}", stock, stockMax);
}

} // namespace game
