// Lists the abilities that a grant may give a weapon. Which it will be is the server's choice.
#pragma once

#include "game/ui/framework/SharedObject.h"
#include "game/ui/framework/UIWindowBase.h"

namespace game {

class GrantWindow : public UIWindowBase {
public:
    static constexpr SharedObject SHARED = SharedAs("GrantWindow");

    // `onComplete` comes when it has closed; for a weapon that the tables lack, at once.
    void Open(int weaponId, Callback<> onComplete = {});
    void OnClickClose() override;

private:
    Callback<> onComplete;
    std::vector<Ref<Object>> nodeObject; // each with a text below it

    DESCRIBE(GrantWindow, (UIWindowBase), nodeObject)
};

} // namespace game
