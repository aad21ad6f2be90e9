// A page of up to five buttons that lead to other pages and rise one after the other. Its template starts from
// "Prefab/Page/ButtonMenu".
#pragma once

#include "game/ui/framework/BasePage.h"

namespace game {

class AnimatorWrapper;

class ButtonMenuPage : public BasePage {
public:
    void Init(PageParam param) override { Run(CoInit(std::move(param))); }
    void Exit(PageParam param) override;

protected:
    // Plays the buttons in. The page takes touches already.
    virtual Task CoAppear();
    void GoTo(SubPage id);

private:
    Task CoInit(PageParam param);
    Task CoExit(PageParam param);

    Ref<AnimatorWrapper> anim;

    DESCRIBE(ButtonMenuPage, (BasePage), anim, GoTo)
};

} // namespace game
