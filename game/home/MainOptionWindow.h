// What the option page remembers, under the name of its id. The page itself is among those still to come.
#pragma once

namespace game {

class MainOptionWindow {
public:
    enum class OptionStatus { Home };

    struct Cookie {
        OptionStatus optionStatus = OptionStatus::Home;
    };
};

} // namespace game
