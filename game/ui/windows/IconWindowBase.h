// The base of the windows that show icons from the Main scene's pool and ask for OK. They answer when they have closed.
//
// They keep no list of their icons: what stands in a slot is theirs, and what a change of page has taken from there is
// borrowed anew at the next opening.
#pragma once

#include "game/model/IconParam.h"
#include "game/ui/framework/UIWindowBase.h"

namespace engine {
class Text;
}

namespace game {

class MainManager;
class MainPoolManager;

class IconWindowBase : public UIWindowBase {
public:
    void OnClick_OK();
    void OnClickClose() override;

protected:
    struct Details {
        bool level = false; // of a unit
        bool number = false; // the count of goods, the strength of a weapon
        bool rarity = false; // of equipment
    };

    // In the place of those made before.
    void MakeSlots(const MainManager& manager, int count);
    // One entry to a slot, as far as the slots go. A null entry leaves its slot as it was.
    void Ask(const std::string& title, const IconParamList& iconList, Details details, Callback<bool> callback);
    void OnDestroy() override;

private:
    void FillSlot(Object& slot, const IconParam& param, Details details);

    Ref<Text> textTitle;
    Ref<Object> iconRoot, slotBase;
    Ref<MainPoolManager> pool;
    Callback<bool> callback;

    DESCRIBE(IconWindowBase, (UIWindowBase), textTitle, iconRoot, slotBase, OnClick_OK)
};

} // namespace game
