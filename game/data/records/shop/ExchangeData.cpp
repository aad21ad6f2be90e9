/*
 * Fills the exchange's records from table rows, where a category decides which columns are read
 * after it. The order of the calls therefore matters: a category has to be in its field before it
 * is tested, or the test would see the default.
 */
#include "game/data/records/shop/ExchangeData.h"

#include "game/data/master/Columns.h"

namespace game {
namespace {

bool IsCurrency(KindParam::Category category)
{
    return category == KindParam::Category::Material || category == KindParam::Category::Item;
}

} // namespace

void ExchangeEventData::Declare(Columns& columns)
{
    columns.Strict("id", id);
    columns.Strict("end_time", timeEnd);
    columns.Strict("currency_type", currency_type);
    // With gold as the type, for instance, currency_id is not read and keeps its 0.
    if (IsCurrency(currency_type))
        columns.Strict("currency_id", currency_id);
    columns.Strict("sort_rank", sort_rank);
    columns.Strict("exchange_tab", tab_type);
    columns.Strict("banner_id", banner_id);
}

void ExchangeLineupData::Declare(Columns& columns)
{
    columns.Strict("id", id);
    columns.Named("product_type", product_type);
    if (product_type != KindParam::Category::Gold && product_type != KindParam::Category::Diamond)
        columns.Strict("product_mid", product_mid);
    columns.Strict("product_num", product_num);
    columns.List(listCurrency, MAX_CURRENCY, [&](int n, CurrencyParam& currency) {
        columns.Strict({"currency{}_category", n}, currency.category);
        // A slot whose category is no currency ends here with false, before its id and num are
        // read.
        if (!IsCurrency(currency.category))
            return false;
        columns.Strict({"currency{}_id", n}, currency.id);
        columns.Strict({"currency{}_num", n}, currency.num);
        return true;
    });
    columns.Strict("recommended", IsOne{recommended});
}

} // namespace game
