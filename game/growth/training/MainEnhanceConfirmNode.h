// A row of the training page: an item, how many are owned and chosen, and buttons that repeat while they are held.
#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/Graphic.h"
#include "game/Prelude.h"

namespace engine {
class Text;
}

namespace game {

class ButtonEx;
class ItemIcon;
class MainEnhanceConfirm;
class TrainingPlan;

class MainEnhanceConfirmNode : public Component {
public:
    // Hides itself beyond the plan's last item.
    void UpdateItem(MainEnhanceConfirm& page, const TrainingPlan& plan, size_t index);

private:
    void OnClickStep(bool isPlus);
    Task CoPressStep(bool isPlus);
    void OnPressIconButton();

    Ref<MainEnhanceConfirm> orner;
    size_t itemIndex = 0;

    Ref<ItemIcon> icon;
    Ref<ButtonEx> plusButton, minusButton;
    Ref<Text> nameText, stockCountText, countText;
    Ref<Graphic> paper, countImage;
    Color offColor;

    DESCRIBE(MainEnhanceConfirmNode, (Component), icon, plusButton, minusButton, nameText, stockCountText, countText,
        paper, countImage, offColor, OnClickStep, CoPressStep, OnPressIconButton)
};

} // namespace game
