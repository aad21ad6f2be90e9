// The shop page's list: fetches what is on sale, files it under the tabs, and shows the chosen tab two entries a line.
// An entry that the tables lack is left out.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"
#include "game/model/ShopGoldContentInfo.h"
#include "game/shop/SaleType.h"

namespace game {

class InfiniteContent;
class MainShopHome;
struct ReceiveShopList;

class MainShopContensScroll : public Component {
public:
    using ShopGoldContentInfo = game::ShopGoldContentInfo;

    // A pack. What it holds is in its row of LimitedShopData.
    struct ShopContentInfo {
        int id = 0;
        std::string name;
        SaleType saleType{};
        int sortNum = 0;
        int64_t endTime = 0; // of a daily pack, the days that it still runs
        bool isCompensation = false; // for paid diamonds only
        int price = 0; // diamonds or yen
        int stockNum = 0; // how often it can still be bought

        bool isSoldOut() const { return stockNum < 1; }
    };

    // Asks the server, keeps the list's position, and then follows the page's cookie.
    Task CoInit();
    void Reload() { Run(CoInit()); }
    // From its start. Touches wait until the entries in view are drawn.
    void ShowTab(SaleCategory tab);

    SaleCategory ShownTab() const { return shownTab; }
    const std::vector<ShopContentInfo>& PacksOf(SaleCategory tab) const;

    std::vector<ShopContentInfo> listLimited, listDaily, listRegular;
    std::vector<ShopGoldContentInfo> listGold;

private:
    void File(const ReceiveShopList& reply);
    void SetContents(int id, int num, int64_t endTime, bool isFromDailyList);
    int LineCount() const;
    void FollowCookie();
    Task CheckUpdateFinish();

    Ref<MainShopHome> shopHome;
    Ref<InfiniteContent> contentScroll;
    Ref<Object> batchObj; // says that diamonds are on sale
    SaleCategory shownTab = SaleCategory::Limited;

    DESCRIBE(MainShopContensScroll, (Component), shopHome, contentScroll, batchObj)
};

} // namespace game
