// A list page that does what all of them do, to test and measure that: it asks the server, is refused, and shows late
// pictures and players' names. It lists made-up gifts from the player's friends, and takes the place of another page:
//
//     ReplacePage(BLANK_PAGE, ExampleListPage::TEMPLATE);
#pragma once

#include "game/ui/framework/BasePageStagind.h"

namespace game {

class ButtonEx;
class InfiniteContent;

class ExampleListPage : public BasePageStagind {
public:
    static const std::string_view TEMPLATE;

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
        static constexpr auto KEY = "ExampleList";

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
