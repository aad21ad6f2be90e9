// The items and materials that a battle asks for, each against what the player holds. It hides if there are none.
#pragma once

#include "engine/scene/Object.h"
#include "game/Prelude.h"
#include "game/data/kinds/ItemInfo.h"

namespace game {

class ItemIcon;
class MainManager;
struct IconParam;
struct LabyrinthTypeBattleData;

// With the count that is asked for. Null for what is neither an item nor a material.
std::shared_ptr<IconParam> TollIcon(const ItemInfo& toll);

class MainLabyrinthMapQuestItem : public Component {
public:
    void DrawItem(MainManager& manager, const LabyrinthTypeBattleData& battle);

private:
    bool DrawItemCategory(size_t index);
    void OnClickItem(int index);

    Ref<MainManager> mainManager;
    std::vector<ItemInfo> items;
    std::vector<Ref<ItemIcon>> itemIcons;

    std::vector<Ref<Object>> itemLayouts; // each with a "Root" and a "PossesssionText"
    Ref<Object> textObj; // says that they are used up
    Color enoughColor, shortColor;

    DESCRIBE(MainLabyrinthMapQuestItem, (Component), itemLayouts, textObj, enoughColor, shortColor, OnClickItem)
};

} // namespace game
