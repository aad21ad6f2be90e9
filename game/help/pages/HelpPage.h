// A page of the help section below its menu, to which the back button leads however the player came.
#pragma once

#include "game/ui/framework/BasePageStagind.h"

namespace game {

class ButtonEx;

class HelpPage : public BasePageStagind {
public:
    void Init(PageParam param) override;

protected:
    // On every entry, while the page is out of sight.
    virtual Task CoFill() = 0;
    void OnClickBack() override;

    // A shown copy of `original` whose "Label" reads so.
    static ButtonEx& AddRow(const ButtonEx& original, Object& parent, const std::string& label, Callback<> onClick);

private:
    Task CoInit(PageParam param);

    DESCRIBE(HelpPage, (BasePageStagind))
};

} // namespace game
