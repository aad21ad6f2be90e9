// The choice of a gacha: an endless row of tabs, of which the last is the ticket page, the banner of the one in front,
// and its draw buttons. Tabs, arrows and swipes turn the row.
#pragma once

#include "game/gacha/page/GachaRecords.h"
#include "game/gacha/page/PagePhase.h"
#include "game/ui/gestures/SwipeEx.h"

namespace engine {
class Animator;
class Text;
class TextureImage;
} // namespace engine

namespace game {

class MainGachaBanner;
class MainGachaButton;
class MultiPageInfoIcon;

class MainGachaTabNode : public Component {
public:
    // Without a gacha it is the ticket page's.
    void Set(const GachaHeldParam* gacha, std::shared_ptr<Texture> tabPicture, bool hasTicket);

private:
    Ref<TextureImage> picture;
    Ref<Object> exclamation;
    Ref<Text> heldTimeText;

    DESCRIBE(MainGachaTabNode, (Component), picture, exclamation, heldTimeText)
};

class MainGachaPhaseSelect : public PagePhase {
public:
    Task CoInit() override;
    void UpdatePage() override;
    void ShowDiamonds() override;

    int TabIndex() const { return tabIndex; }
    void OnClick_TabButton(int index) { ChangeGacha(index - tabIndex); }
    // For developers: logs which units have a placement for the reveal.
    void OnClick_Debug();

private:
    int TabCount() const;
    const GachaHeldParam* GetGachaData(int index) const; // null for the ticket page
    const GachaHeldParam& Chosen() const; // the gacha in front, or the chosen member of its group
    int TabOfCookie() const;
    Task CoLoadBanner();
    Task CoShowLateTabs();

    void ShowTabs();
    void ShowButtons();
    LotteryType MultipleType() const;

    // By so many tabs, to the right or below 0 to the left.
    void ChangeGacha(int steps);
    Task CoChangeGacha(int steps);
    void CallbackSwipeAction(SwipeEx::Direction direction) { ChangeGacha(SwipeEx::PageStep(direction)); }
    void OnClick_BannerTabButton(int index);

    void OnClick_SingleGacha();
    void OnClick_MultiGacha();
    void OnClick_OneDayGacha();
    void OnClick_Rate();
    void OnClick_Detail();
    void OnClick_BuyDiamond();

    int tabIndex = 0, bannerTabButtonIndex = 0;
    std::map<std::string, std::shared_ptr<Texture>> tabPictures; // by asset

    std::vector<Ref<MainGachaTabNode>> tabs; // the one in front is in the middle
    Ref<Object> tabRow, gachaControls;
    Ref<MultiPageInfoIcon> dots;
    Ref<MainGachaBanner> gachaBanner;
    Ref<Animator> bannerAnim;
    Ref<MainGachaButton> singleButton, multiButton, oneDayButton;
    Ref<Text> diamondText, freeDiaText;
    float tabPitch = 0, turnSeconds = 0;

    DESCRIBE(MainGachaPhaseSelect, (PagePhase), tabs, tabRow, gachaControls, dots, gachaBanner, bannerAnim,
        singleButton, multiButton, oneDayButton, diamondText, freeDiaText, tabPitch, turnSeconds, ChangeGacha,
        CallbackSwipeAction, OnClick_SingleGacha, OnClick_MultiGacha, OnClick_OneDayGacha, OnClick_Rate, OnClick_Detail,
        OnClick_BuyDiamond)
};

// A tab that keeps its place, and brings its entry to the front.
class MainGachaTabButton : public Component {
public:
    void Init(int index, MainGachaPhaseSelect& phase);
    void SetExclamation(bool flag) { SetActive(exclamation, flag); }
    void OnClick();

private:
    Ref<MainGachaPhaseSelect> orner;
    int tabIndex = -1;

    Ref<Object> exclamation;

    DESCRIBE(MainGachaTabButton, (Component), exclamation, OnClick)
};

} // namespace game
