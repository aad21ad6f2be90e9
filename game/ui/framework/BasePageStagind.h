// A page that slides in and out. Its `Init` begins with `InitStaging`, loads what the page shows, and ends with this
// class's `Init`, or with `CoInitEnd`.
#pragma once

#include "game/core/tasks/AnimatorWrapper.h"
#include "game/ui/framework/BasePage.h"

namespace game {

class BasePageStagind : public BasePage {
public:
    void Init(PageParam param) override; // lets touches in while the page is still sliding
    void Exit(PageParam param) override;

protected:
    // Lays the page out, out of sight, and asks for a background unless `bg` is empty.
    void InitStaging(const std::string& bg = "std_bg_01", bool bgFade = true);
    Task CoInAnim();
    Task CoInitEnd(PageParam param); // lets touches in only when the page stands

    Ref<AnimatorWrapper> anim;
    bool isInAnim = false; // the page has slid in
    std::string animHide = "Layer@Hide", animIn = "Layer@InRight", animOut = "Layer@OutRight";

private:
    Task CoExit(PageParam param);

    TaskHandle slideIn;

    DESCRIBE(BasePageStagind, (BasePage), anim, animHide, animIn, animOut)
};

} // namespace game
