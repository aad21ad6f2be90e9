// What came with a draw: its icons on a panel, and before those the windows that announce a clover, diamonds and gifts.
#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Object.h"
#include "engine/scene/Waits.h"
#include "game/gacha/page/GachaRecords.h"

namespace engine {
class Image;
class Text;
} // namespace engine

namespace game {

class AnimatorWrapper;
class ButtonEx;
class ItemGetWindow;
class MainManager;

// The flourishes of a clover and of diamonds, for a template that has them.
class MainGachaClover : public Component {
public:
    void PlayGetClover();

private:
    Ref<AnimatorWrapper> itemAnimator;

    DESCRIBE(MainGachaClover, (Component), itemAnimator)
};

class MainGachaGetDiamond : public Component {
public:
    void PlayGetCloverDia();

private:
    Ref<AnimatorWrapper> diaAnimator;

    DESCRIBE(MainGachaGetDiamond, (Component), diaAnimator)
};

class DiamondGetWindow : public Component {
public:
    // Whoever opens it blocks touches; it lets them in when it stands, and ends with the OK.
    Task CoOpen(int count);

private:
    void OnClick_OK() { confirmed(); }

    Signal<> confirmed;

    Ref<Object> obj, okButton;
    Ref<AnimatorWrapper> animWrapperDiamond;
    Ref<Text> text;
    std::vector<Ref<Object>> diamonds; // one more for each size of prize

    DESCRIBE(DiamondGetWindow, (Component), obj, okButton, animWrapperDiamond, text, diamonds, OnClick_OK)
};

class MainGachaResultBonus : public Component {
public:
    // Makes the icons, out of sight. Several clovers become one entry.
    void Set(MainManager& manager, std::vector<GetItemParam> items);
    // A clover is no news beside an SSR.
    Task CoOpen(std::string gachaName, bool getSSR);

private:
    void FoldClovers();
    std::string Gifts() const;
    Task CoOpenDetail(GetItemParam item);

    Ref<MainManager> mainManager;
    std::vector<GetItemParam> bonusList;
    bool sameFlag = false; // clovers were folded

    Ref<Object> bgObj, bonusRoot;
    Ref<ButtonEx> bonusItem;
    Ref<ItemGetWindow> itemGetWindow;
    Ref<DiamondGetWindow> diamondGetWindow;

    DESCRIBE(MainGachaResultBonus, (Component), bgObj, bonusRoot, bonusItem, itemGetWindow, diamondGetWindow)
};

} // namespace game
