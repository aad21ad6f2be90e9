// The list page to copy, with its row ExampleRow and its template "Prefab/Page/ExampleList". It lists made-up gifts
// from the player's friends; the game never opens it. See it with `tandem-gallery --live ExampleList`.
//
// The page owns the data and does what the player asks. The list only knows their number, and a row only its index.
#pragma once

#include "game/ui/framework/BasePageStagind.h"

namespace game {

class ButtonEx;
class InfiniteContent;

class ExampleListPage : public BasePageStagind {
public:
    struct Gift {
        int itemId = 0, amount = 0;
        int daysLeft = 0;
        std::string sender;
        int senderUnitId = 0;
    };

    struct Param : BasePageParam {
        int giftCount = 100;
    };

    void Init(PageParam param) override;
    Task CoCheckExit(PageParam param) override;

    void Receive(int index);

    std::vector<Gift> gifts;

private:
    struct Cookie {
        static constexpr auto KEY = "ExampleList"; // a real page takes its SubPage

        float scrollPosition = 0;
    };

    Task CoLoad(PageParam param);
    void ShowGifts(float scrollPosition);
    Task CoClickPotion();
    Task CoClickReceiveAll();

    Ref<InfiniteContent> list;
    Ref<ButtonEx> receiveAll;

    DESCRIBE(ExampleListPage, (BasePageStagind), list, receiveAll, CoClickPotion, CoClickReceiveAll)
};

} // namespace game
