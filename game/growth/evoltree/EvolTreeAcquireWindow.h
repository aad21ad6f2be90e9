// Tells what one icon, a route or the rest of a map gives and needs, and hands the player's choice to the map. The map
// stays within reach behind it: a tap on another icon redraws the window, and a tap on no button closes it, as does the
// back key.
#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/Graphic.h"
#include "game/growth/evoltree/EvolTreeNode.h"

namespace engine {
class Image;
class ScrollView;
class Sprite;
class Text;
} // namespace engine

namespace game {
class AnimatorWrapper;
class ButtonEx;
class ItemIcon;
class MainManager;
} // namespace game

namespace game::EvolTree {

class MainEvolTreeMap;

// One cost. Where the player is short of it, that and its price in diamonds blink in turns.
class EvolTreeAcquireWindowItem : public Component {
public:
    void UpdateItem(MainManager& manager, const EvolTreeItemInfo& info);

private:
    void OpenItemDetailWindow();

    Ref<MainManager> mainManager;
    EvolTreeItemInfo cost;

    Ref<ItemIcon> iconItem;
    Ref<Object> front;
    Ref<Text> textDiamond, textNeedItemNum, textHasItemNum;
    Color shortNeedColor, shortHasColor;

    DESCRIBE(EvolTreeAcquireWindowItem, (Component), iconItem, front, textDiamond, textNeedItemNum, textHasItemNum,
        shortNeedColor, shortHasColor, OpenItemDetailWindow)
};

class EvolTreeAcquireWindow : public Component {
public:
    // While it is open these only redraw it.
    void Open(const EvolTreeNode& node);
    void Open(const Nodes& selection, bool isBulk);
    void Close(bool isNotSound);
    bool IsOpen() const { return isOpen; }
    // Hides it at once.
    void Relese();

private:
    void DrawTitle(const EvolTreeNode& node);
    std::string Description(const EvolTreeNode& node) const;
    std::string NeedLevel() const;
    std::string NeedTechnic() const;
    void DrawButtons(const EvolTreeNode& node);
    void DrawItems();
    void Present(const std::string& description);
    Task CoOpen();
    Task CoClose();

    void OnUpdate() override;
    bool IsTappedBeside() const;
    void OnDismiss();
    void OnClickAcquire();
    void OnClickDiamond();
    void OnClickItem();
    void OnClickTechnicHelpButton();

    Nodes nodes;
    EvolTreeAcquireInfo info;
    bool isOpen = false;
    TaskHandle motion;
    std::vector<Ref<EvolTreeAcquireWindowItem>> items;

    Ref<MainEvolTreeMap> map;
    Ref<AnimatorWrapper> anim;
    Ref<Text> textIconName, textCategory, textDescription, labelAcquire;
    Ref<Object> category, buttonTechnicHelp, buttonDiamond;
    Ref<ButtonEx> buttonItem, buttonAcquire;
    Ref<ScrollView> objItems;
    Ref<EvolTreeAcquireWindowItem> baseItem;
    std::vector<std::string> categories; // by IconType
    std::vector<float> heights; // of the costs' area, by its rows

    DESCRIBE(EvolTreeAcquireWindow, (Component), map, anim, textIconName, textCategory, textDescription, labelAcquire,
        category, buttonTechnicHelp, buttonDiamond, buttonItem, buttonAcquire, objItems, baseItem, categories, heights,
        OnDismiss, OnClickAcquire, OnClickDiamond, OnClickItem, OnClickTechnicHelpButton)
};

} // namespace game::EvolTree
