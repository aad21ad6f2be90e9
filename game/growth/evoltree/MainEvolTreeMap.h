// The map of the tree's page: twelve icons joined by lines, one map of the unit's tree at a time. The maps below the
// unit's tree level are complete, the one at it is being worked on, and those above are not open yet.
//
// This file draws and selects. MapAcquisition.cpp pays for icons, lights them and moves on to the next map.
#pragma once

#include "engine/scene/Component.h"
#include "game/growth/evoltree/EvolTreeIcon.h"
#include "game/model/EvolTreeInfo.h"
#include "game/ui/gestures/SwipeEx.h"

namespace engine {
class Toggle;
}

namespace game {
class AnimatorWrapper;
class ButtonEx;
class MainManager;
class MultiPageInfoIcon;
} // namespace game

namespace game::EvolTree {

namespace Util::EvolTreeNetwork {
struct Receive;
}

class EvolTreeAcquireResultWindow;
class EvolTreeAcquireWindow;
class EvolTreeAllEffect;
class EvolTreeAtlasAccessor;
class EvolTreeUseTechnicItemWindow;
class MainEvolTree;

class MainEvolTreeMap : public Component {
public:
    static constexpr auto SE_ONCLICK = "se_eff044", SE_ACQUIRE = "se_eff045";
    static constexpr int WITH_ITEMS = 0, WITH_DIAMONDS = 1; // diamond codes

    // False without the icons' pictures.
    TaskOf<bool> CoLoad();
    void Init();
    void Release();

    StockUnitInfo& Unit() const;
    MainManager& Hub() const;
    bool ShowsCurrentMap() const;

    void OnClickIcon(int index);
    void OnClickBulkButton();
    // Drops the selection, and draws the map as the route switch wants it.
    void UpdateSwitch();

    // Twelve nodes mean the whole map.
    void OnAcquire(Nodes nodes, int diamondCode, bool isSound);
    Task CoOpenDiamondWindow(Nodes nodes, EvolTreeAcquireInfo info);
    Task CoUseItem(EvolTreeNode node, EvolTreeAcquireInfo info);
    // Leads through the first icon and the rest of the first map, and then home.
    Task CoTutorial();

    // For developers.
    void OnDebugIconCheckStart(bool isAll);
    Task CoOnDebugBulk();

    Ref<EvolTreeAtlasAccessor> accessor;

private:
    using Receive = Util::EvolTreeNetwork::Receive;

    EvolTreeInfo& Tree() const;
    Nodes AllNodes() const;
    void SetMap(int treeLevel, bool isEffect);
    void InitIcon(bool isAllAcquireEffect);
    EvolTreeInfo::Acquires GetAcquire(int treeLevel) const;
    void UpdateIcon();
    void UpdateIconByEffect();
    void DrawText();
    void DrawButtons(bool isEffect);
    bool CanAcquireMany() const;
    bool IsComplete() const;

    void OnNextMap() { TurnBy(1); }
    void OnPrevMap() { TurnBy(-1); }
    void CallbackSwipeAction(SwipeEx::Direction dir);
    void TurnBy(int step);
    Task CoFadeMap(int evolTreeLv);

    void OnClickSwitchButton();
    void OpenSingle(int index);
    void OpenShortestRoute(int index);
    void Select(const Nodes& nodes);

    Task CoAcquire(Nodes nodes, int diamondCode);
    TaskOf<Receive> CoPay(EvolTreeInfo::Acquires acquires, bool isBulk, int diamondCode);
    void CheckUseItem(const Receive& recv);
    Task CoLightIcons(Nodes nodes);
    Task CoTellGains(Nodes nodes, EvolTreeInfo before);
    Task CoAcquireAll(Receive recv);
    void LevelUp(const Receive& recv);
    void ShowIcons(bool flag);
    void ShowNames(bool flag);
    void OnSkip();

    int curViewEvolTreeLv = 1;
    Ref<EvolTreeIcon> firstIcon;
    bool isAcquireAnimation = false; // from the request until the map is at rest again
    bool isSkipped = false;

    Ref<MainEvolTree> tree;
    std::vector<Ref<EvolTreeIcon>> iconArray;
    Ref<EvolTreeFirstIcon> copyFirstIcon;
    Ref<EvolTreeAcquireWindow> acquireWindow;
    Ref<EvolTreeAcquireResultWindow> resultWindow;
    Ref<EvolTreeUseTechnicItemWindow> technicWindow;
    Ref<EvolTreeAllEffect> allEffect;
    Ref<MultiPageInfoIcon> toggle;
    Ref<Toggle> switchButton;
    Ref<ButtonEx> buttonPrev, buttonNext, buttonBulk;
    Ref<Text> number, textTitleNumber;
    Ref<AnimatorWrapper> changeFade;
    Ref<Object> touchBlock, rainbowEffect, newEvolTreeTextImage;
    Color offColor;

    DESCRIBE(MainEvolTreeMap, (Component), accessor, tree, iconArray, copyFirstIcon, acquireWindow, resultWindow,
        technicWindow, allEffect, toggle, switchButton, buttonPrev, buttonNext, buttonBulk, number, textTitleNumber,
        changeFade, touchBlock, rainbowEffect, newEvolTreeTextImage, offColor, OnNextMap, OnPrevMap,
        CallbackSwipeAction, OnClickBulkButton, OnClickSwitchButton, OnSkip)
};

} // namespace game::EvolTree
