/*
 * Turns the owned summons into icon parameters, has ListSort filter and order them as rows, and
 * copies the result out.
 */
#include "game/party/edit/SummonChoices.h"

#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/ui/sorting/ListSort.h"

namespace game {

std::vector<SummonIconParam> SummonChoices(const SummonSort& settings)
{
    ListSort::Rows<SummonSort> rows;
    for (const auto& owned : Share::Get().param.stockSummonInfoList) {
        const auto icon = std::make_shared<SummonIconParam>();
        icon->Set(*owned, false);
        rows.push_back(SummonSort::SortParam::Of(icon));
    }
    std::vector<SummonIconParam> sorted;
    for (const SummonSort::SortParam& row : ListSort::SortSummon(rows, settings))
        sorted.push_back(*std::any_cast<std::shared_ptr<SummonIconParam>>(row.obj));
    return sorted;
}

std::string WhyNoSummons()
{
    // An empty stock and a filter that is too narrow call for different messages.
    return Share::Get().param.StockSummonListCount() == 0 ? NO_SUMMONS : NO_CANDIDATES;
}

} // namespace game
