// A page that slides in over the usual background when it has loaded what it shows.
#pragma once

#include "game/ui/framework/BasePageStagind.h"

namespace game {

class LoadingPage : public BasePageStagind {
public:
    void Init(PageParam param) final
    {
        InitStaging();
        Run(CoInit(std::move(param)));
    }

protected:
    // On every entry, while the page is laid out but unseen.
    virtual Task CoLoad(PageParam param) { co_return; }
    // Once it takes touches and may ask for another page.
    virtual Task CoEntered() { co_return; }
    void OnClickBack() override;

private:
    Task CoInit(PageParam param);

    std::string backSound = "WindowClose";
    bool backFades = false;

    DESCRIBE(LoadingPage, (BasePageStagind), backSound, backFades)
};

} // namespace game
