// The home page's slide menu, with a button for each pack that runs day by day. Whether it is open is saved.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game {

class AnimatorWrapper;
struct ReceiveMainMypage;

class HomePacks : public Component {
public:
    // As the player left it, without motion.
    void RestoreSlideMenu();
    void UpdatePack(const ReceiveMainMypage& reply);

private:
    void OnClickSlideMenuButton();
    void OnClickPackButton();

    Ref<AnimatorWrapper> animSlideMenu;
    Ref<Object> diaPackButton, apPackButton, skipPackButton, techGemPackButton;

    DESCRIBE(HomePacks, (Component), animSlideMenu, diaPackButton, apPackButton, skipPackButton, techGemPackButton,
        OnClickSlideMenuButton, OnClickPackButton)
};

} // namespace game
