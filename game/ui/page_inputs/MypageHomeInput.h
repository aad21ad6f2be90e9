// How the home page sends its next request. It also remembers its background here.
#pragma once

#include "game/data/kinds/SubPage.h"
#include "game/net/api/Network.h"

namespace game {

class MainManager;

struct MypageHomeInput {
    struct Cookie {
        static constexpr auto KEY = SubPage::MypageHome;

        void ClearNetworkFlags();

        // For the next home request only.
        Network::Flags flags{true, true, false, false, true};
        bool isIndicator = true;

        std::string currentBgName;
    };

    static void SetParam(MainManager& mainManager, Network::Flags connectFlags, bool isIndicator);
    static Cookie& GetCookie(); // made if need be
};

} // namespace game
