// Lets the master change a guild's name and play style, or disband it. Who may is the server's to say.
#pragma once

#include "game/data/kinds/SubPage.h"
#include "game/guild/settings/MainGroupPlaystyleWindow.h"
#include "game/ui/framework/LoadingPage.h"

namespace game {

class MainGroupSetting : public LoadingPage {
public:
    struct Cookie {
        static constexpr auto KEY = SubPage::GroupSetting;

        int groupId = 0;
        PlayStyleParam settings;
    };

private:
    Task CoLoad(PageParam param) override;
    Task CallbackPlayStyle();
    Task DisbandGroup();

    int groupId = 0;

    Ref<MainGroupPlaystyleWindow> playStyle;

    DESCRIBE(MainGroupSetting, (LoadingPage), playStyle, CallbackPlayStyle, DisbandGroup)
};

} // namespace game
