// Sets of buttons that make a choice. "ui/TabButton" and "ui/OptionButton" are made for them:
//
//     <ButtonEXToggleGroupSingle name="Tabs" buttonEXGroup="Tabs/*" typeToggle="CHILD_TOP_OFF_OBJ"
//         eventChangeButtons="OnTab">
//
// A group may be set and read before it is shown. Its buttons are fixed from then on, and a number that names none
// raises where it would be looked up. A listener of the change cannot make another choice in the same group.
#pragma once

#include "engine/base/Event.h"
#include "engine/base/Math.h"
#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game {

class ButtonEx;

class ButtonEXToggleGroup : public Component {
public:
    // Which of a button's children show its state:
    NESTED_ENUM(ToggleType,
        CHILD_OFF_OBJ, // all while off
        CHILD_TOP_OFF_OBJ, // the first while off, the others while on
        CHILD_TOP_ONLY_OFF_OBJ, // the first while off; the others are left alone
        CHANGE_OFF_COLOR, // none: they are coloured instead
        CHILD_ON_OBJ, // all while on
        CHILD_TOP_ONLY_ON_OBJ) // the first while on; the others are left alone

    void ChangeColor(int num);

    ToggleType typeToggle = ToggleType::CHANGE_OFF_COLOR;
    bool flagOFFColorChange = false; // colours the children with any type
    bool flagOFFParentInvisible = true; // the button's own image shows only while on
    Color colorOffButton = {0.5f, 0.5f, 0.5f, 1};
    std::string buttonSE = "Swipe";
    std::vector<Ref<ButtonEx>> buttonEXGroup;
    Event<> eventChangeButtons;

protected:
    virtual bool IsOn(int num) const = 0;
    virtual void OnClickButton(int num) = 0;
    virtual void SetUp() = 0;

    void OnStart() override { Start(); }
    void Start();

    int Count() const { return static_cast<int>(buttonEXGroup.size()); }
    bool SwitchesChildren() const { return typeToggle != ToggleType::CHANGE_OFF_COLOR; }
    bool ColoursChildren() const { return !SwitchesChildren() || flagOFFColorChange; }
    void SwitchChildren(int num);
    void SwitchOwnImage(int num);
    void PlayButtonSound() const;

    bool flagBarrageProtect = false;

private:
    bool flagStart = false;

    DESCRIBE(ButtonEXToggleGroup, (Component), typeToggle, flagOFFColorChange, flagOFFParentInvisible, colorOffButton,
        buttonSE, buttonEXGroup, eventChangeButtons)
};

// Exactly one button is on: the first, unless the template says otherwise.
class ButtonEXToggleGroupSingle final : public ButtonEXToggleGroup {
public:
    // `toInvoke` adds the event and the sound, as a tap does.
    void ChangeButtonFlag(int num, bool toInvoke);
    int GetTrueNum();
    void ResetAllButtons();
    void ChangeChildObj(int num);

    bool flagONButtonInvoke = false; // the chosen button can be chosen again

private:
    bool IsOn(int num) const override { return num == numTrueButton; }
    void OnClickButton(int num) override { ChangeButtonFlag(num, true); }
    void SetUp() override;

    int numTrueButton = -1;

    DESCRIBE(ButtonEXToggleGroupSingle, (ButtonEXToggleGroup), flagONButtonInvoke, numTrueButton)
};

// Each button is on or off by itself. All begin on, and their templates must look so. The event comes once for every
// button that is set, but never with the type CHANGE_OFF_COLOR.
class ButtonEXToggleGroupMulti final : public ButtonEXToggleGroup {
public:
    // Turns the button over; `isInit` adds the sound, as a tap does.
    void ChangeButtonFlag(int num, bool isInit);
    // Raises unless there is a flag for every button.
    void ChangeButtonFlag(const std::vector<bool>& nums);
    void ResetButtonFlag(bool flag);
    std::vector<bool> GetGroupFlag();
    bool GetAllSameFlag(bool flag);
    void ChangeChildObj(int num);

private:
    bool IsOn(int num) const override { return flagsButton.at(num); }
    void OnClickButton(int num) override { ChangeButtonFlag(num, true); }
    void SetUp() override;
    void SetFlag(int num, bool flag);

    std::vector<bool> flagsButton;

    DESCRIBE(ButtonEXToggleGroupMulti, (ButtonEXToggleGroup), ResetButtonFlag)
};

} // namespace game
