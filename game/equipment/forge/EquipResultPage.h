// The base of the pages that stage what the forge has made. A tap skips the effect; once the result has stood for half
// a second, a tap leaves. Its template starts from "Prefab/Page/EquipResult".
#pragma once

#include "game/assets/PictureAddress.h"
#include "game/core/tasks/AnimatorWrapper.h"
#include "game/equipment/forge/EquipResultEffect.h"
#include "game/ui/framework/BasePage.h"

namespace game {

class EquipResultPage : public BasePage {
public:
    void Init(PageParam param) final { Run(CoInit(std::move(param))); }
    void Exit(PageParam param) final { Run(CoExit(std::move(param))); }

protected:
    struct Staging {
        PictureAddress body;
        std::string soundKey;
    };

    // Fills in the result.
    virtual Staging Prepare() { return {}; }
    virtual void Leave() { BasePage::OnClickBack(); }

private:
    enum class EffectState { Starting, Playing, Ending, Finished };

    Task CoInit(PageParam param);
    Task CoExit(PageParam param);
    Task CoEffect(std::string soundKey);
    void OnClickBack() final;

    EffectState effectState = EffectState::Starting;
    Ref<AnimatorWrapper> anim;
    Ref<EquipResultEffect> effect;
    Ref<Object> resultUI;

    DESCRIBE(EquipResultPage, (BasePage), anim, effect, resultUI)
};

} // namespace game
