// The page of one guild: its buttons around a MainGroupInfoLayout. A guild that cannot be shown leads away.
#pragma once

#include "game/data/kinds/SubPage.h"
#include "game/net/messages/social/GroupConst.h"
#include "game/ui/framework/LoadingPage.h"

namespace game {

class MainGroupInfoLayout;

class MainGroupInfo : public LoadingPage {
public:
    struct Cookie {
        static constexpr auto KEY = SubPage::GroupInfo;

        int groupId = 0;
    };

    // The layout shows a new record.
    void Function(std::any param) override;

private:
    Task CoLoad(PageParam param) override;
    Task CoEntered() override;
    void OnClickBack() override;
    void OnClickChatButton();
    void OnClickNoticeButton();
    void OnClickRequestButton();

    GroupConst loadResult{};

    Ref<MainGroupInfoLayout> layout;
    Ref<Object> chatButton, noticeButton, requestButton;

    DESCRIBE(MainGroupInfo, (LoadingPage), layout, chatButton, noticeButton, requestButton, OnClickChatButton,
        OnClickNoticeButton, OnClickRequestButton)
};

} // namespace game
