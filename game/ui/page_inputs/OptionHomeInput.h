// The view that the options page shows, and comes back to. A new cookie turns it to its three buttons.
#pragma once

#include "game/data/kinds/SubPage.h"

namespace game {

struct OptionHomeInput {
    enum class OptionStatus {
        Home,
        System,
        Download,
        DataTakeOrCollabo,
        DataTakeOver,
        DataTakeOver_Insert,
        DataTakeOver_Issue,
        DataCollabo,
        DataCollabo_Insert,
        DataCollabo_Issue,
    };

    struct Cookie {
        static constexpr auto KEY = SubPage::OptionHome;

        OptionStatus optionStatus = OptionStatus::Home;
    };
};

} // namespace game
