// The home page's slide menu, with a button for each pack that runs day by day. Whether it is open is saved.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game {

class AnimatorWrapper;
class MainManager;
struct ReceiveMainMypage;

class HomePacks : public Component {
public:
    // As the player left it, without motion.
    void RestoreSlideMenu();
    // The buttons do nothing until the offers of this visit have begun. A purchase is written into the reply: the
    // pack's days, and the present that comes at once.
    void Set(MainManager& manager, std::shared_ptr<ReceiveMainMypage> reply, Callback<> onBought);
    // Offers each pack that has just run out.
    Task CoDairyWindow();

private:
    void UpdatePack();
    Task CoOffer(int pack);
    void OnClickSlideMenuButton();
    void OnClickPackButton(int pack);

    Ref<AnimatorWrapper> animSlideMenu;
    std::vector<Ref<Object>> packButtons; // diamonds, AP, skip tickets, gems of technic

    Ref<MainManager> mainManager;
    std::shared_ptr<ReceiveMainMypage> recv;
    Callback<> onBought;
    bool isSelling = false;

    DESCRIBE(HomePacks, (Component), animSlideMenu, packButtons, OnClickSlideMenuButton, OnClickPackButton)
};

} // namespace game
