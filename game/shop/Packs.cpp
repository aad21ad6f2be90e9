/*
 * Finds what a pack's row does not hold ready: the fixed texts of the daily packs, the banner's
 * address and the store's product. Texts are looked up by name in a table in the code, products by
 * the pack's id in the master table. Neither lookup fails for an unknown key.
 */
#include "game/shop/Packs.h"

#include "game/data/master/CSVAccessor.h"
#include "game/data/records/shop/LimitedShopData.h"
#include "game/data/records/shop/PurchaseProductData.h"

namespace game {
namespace {

// The amounts are written out in several texts of a row and must agree: 10 + 5×30 gives the 160 of
// the second pack, 20 + 10×30 the 320 of the third. The first field must match the pack's name
// exactly.
constexpr DailyPackTexts DAILY_PACKS[] = {
    {"デイリーダイヤパック", "有償 30個", "＋ 無償 600個 <size=14>( 20×30日 )</size>",
        "最初に有償ダイヤ30個獲得、\n30日間毎日ログインするたび\n無償ダイヤ20個がついてくるお得なパック",
        "(有償 x30  無償 x600)", "合計ダイヤ ×630",
        "<size=24>デイリーダイヤパックを購入しました\n有償ダイヤ30個が付与されます\n\n"
        "プレゼントボックスより1日目の無償ダイヤを\nお受け取り下さい\n"
        "以降は翌日04:00に1日1回無償ダイヤ20個が\nプレゼントボックスに29日間配布されます</size>"},
    {"デイリーAP回復薬パック", "×160", "( 10 + 5×30日 )",
        "最初にAP回復薬10個獲得、\n30日間毎日ログインするたび\nAP回復薬5個がついてくるお得なパック",
        "(初回 x10  毎日 x5)", "合計AP回復薬 ×160",
        "<size=24>デイリーAP回復薬パックを購入しました\nAP回復薬10個が付与されます\n\n"
        "プレゼントボックスよりお受け取り下さい\n"
        "以降は翌日04:00に1日1回AP回復薬5個が\nプレゼントボックスに30日間配布されます</size>"},
    {"デイリースキップチケットパック", "×320", "( 20 + 10×30日 )",
        "最初にスキップチケット20枚獲得、\n30日間毎日ログインするたび\nスキップチケット10枚がついてくるお得なパック",
        "(初回 x20  毎日 x10)", "<size=22>合計スキップチケット ×320</size>",
        "<size=22>デイリースキップチケットパックを購入しました\nスキップチケット20枚が付与されます\n\n"
        "プレゼントボックスよりお受け取り下さい\n"
        "以降は翌日04:00に1日1回スキップチケット10枚が\nプレゼントボックスに30日間配布されます</size>"},
    {"デイリー技量宝珠【SSR】パック", "×200", "( 50 + 5×30日 )",
        "最初に技量宝珠【SSR】50個獲得、\n30日間毎日ログインするたび\n技量宝珠【SSR】5個がついてくるお得なパック",
        "(初回 x50  毎日 x5)", "<size=22>合計 技量宝珠【SSR】 ×200</size>",
        "<size=22>デイリー技量宝珠【SSR】パックを購入しました\n技量宝珠【SSR】50個が付与されます\n\n"
        "プレゼントボックスよりお受け取り下さい\n"
        "以降は翌日04:00に1日1回技量宝珠【SSR】5個が\nプレゼントボックスに30日間配布されます</size>"},
};

} // namespace

DailyPackTexts DailyPackTextsOf(std::string_view name)
{
    // The result is a copy of views into string literals, so it stays valid for good.
    const DailyPackTexts* found = std::ranges::find(DAILY_PACKS, name, &DailyPackTexts::name);
    return found == std::end(DAILY_PACKS) ? DailyPackTexts{} : *found;
}

PictureAddress BannerOf(const LimitedShopData& pack)
{
    // Pads with zeros to four characters, so 12 becomes "0012"; longer names stay whole. The name
    // serves as the end of the path and as the picture's name.
    const std::string name = fmt::format("{:0>4}", pack.asset_name);
    return PictureAddress::In("image/shop_campaign/" + name, name);
}

const PurchaseProductData* StoreProductOf(int packId)
{
    const PurchaseProductData* found = nullptr;
    // Runs to the end without a break, which is what makes the last match win. The pointer leads
    // into the table, so the caller must not free it.
    for (const PurchaseProductData& product : Tables().GetPurchaseProductDataTable()) {
        if (product.shop_id == packId)
            found = &product;
    }
    return found;
}

} // namespace game
