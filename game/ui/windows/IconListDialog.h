// A message over a list of plain icons, with OK and close.
#pragma once

#include "game/ui/windows/IconWindowBase.h"

namespace game {

class IconListDialog : public IconWindowBase {
public:
    static constexpr const char* PATH = "Prefab/Main/Common/Window/IconListDialog";

    // Before the first opening. Longer lists than `useNum` are cut.
    void Init(const MainManager& manager, int useNum) { MakeSlots(manager, useNum); }
    void Open(const std::string& title, std::string message, const IconParamList& iconList, Callback<bool> callback);

private:
    Ref<Text> textMessage;
    DESCRIBE(IconListDialog, (IconWindowBase), textMessage)
};

} // namespace game
