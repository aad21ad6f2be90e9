// The lobby's buttons that depend on the player's role. Two things can bar the start, each by itself.
#pragma once

#include "engine/scene/Object.h"
#include "game/ui/widgets/ButtonEx.h"

namespace game {

class MainUnionRoomButton : public Component {
public:
    void Init(bool isHost);
    void SetAlpha(bool isSomeoneChoosing);
    void SetQuestStartButtonEnabled(bool isEnabled) { buttonQuestStart->SetEnabled(isEnabled); }

private:
    Ref<ButtonEx> buttonQuestStart;
    Ref<Object> hostAlpha;
    std::vector<Ref<Object>> forHost, forGuest;

    DESCRIBE(MainUnionRoomButton, (Component), buttonQuestStart, hostAlpha, forHost, forGuest)
};

} // namespace game
