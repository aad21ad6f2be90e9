// The page of one notice. Its links may lead to a page of the game, which closes the window, or out of the game.
#pragma once

#include "game/help/notices/InfoWebArea.h"
#include "game/model/BasePageParam.h"

namespace game {

class InfoWindow;

class InfoDescriptionArea : public InfoWebArea {
public:
    // What a link's "dest_id" may be. Anything else is only logged.
    enum class JUMP_PAGE_ID { GACHA, SHOP, QUEST, EVENT_TOP, LOBI, TWITTER, COOP, EVENT_QUEST };

    // An `eventId` of 0 is the event now open.
    void JumpPage(int id, int eventId);

private:
    Task CoOpenDescription(int id) override;
    void OnReceivedMessage(const WebView::MessageArgs& arguments) override;

    void ChangePage(SubPage page, FadeType fadeType = FadeType::None);
    Task CoOpenCommunity();
    Task CoOpenAccount();

    Ref<InfoWindow> owner;
    bool lockJump = false;

    DESCRIBE(InfoDescriptionArea, (InfoWebArea), owner)
};

} // namespace game
