// One slot of MainEquipMaterials: the icon of what is needed, and how many the player has.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"
#include "game/data/kinds/ItemInfo.h"

namespace engine {
class Text;
}

namespace game {

class ItemIcon;

class MaterialSlot : public Component {
public:
    void ShowNothing();
    // `pick` is the piece chosen for it, or 0. With `wholeLineRed` a lack colours more than the number.
    void ShowNeed(const ItemInfo& need, int stock, int64_t pick, bool wholeLineRed);

private:
    void ShowIcon(const ItemInfo& need, bool have, int64_t pick);

    Ref<Object> root, selectImage, selectFrame;
    Ref<ItemIcon> icon;
    Ref<Text> stockText;

    DESCRIBE(MaterialSlot, (Component), root, selectImage, selectFrame, icon, stockText)
};

constexpr bool IsEquipment(KindParam::Category category)
{
    return category == KindParam::Category::Weapon || category == KindParam::Category::Accessory;
}

// In the colour of what the player lacks.
std::string InRed(std::string_view text);

} // namespace game
