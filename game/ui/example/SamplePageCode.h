// The bare frame of a page, to copy: the four steps that it may override. The game never opens it.
#pragma once

#include "game/ui/framework/BasePage.h"

namespace game {

class SamplePageCode : public BasePage {
public:
    void Init(PageParam param) override;
    Task CoCheckExit(PageParam param) override;
    void Exit(PageParam param) override;
    void Dispose() override;

    DESCRIBE(SamplePageCode, (BasePage))
};

} // namespace game
