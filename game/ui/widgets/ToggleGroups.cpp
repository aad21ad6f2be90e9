/*
 * A group holds its state as one index or as a list of flags, and the base turns that into active
 * children, colours and the button's own image by asking `IsOn`. `Start` does its work once, on
 * the component's start or on an earlier call that needs it: it hooks the buttons and lets `SetUp`
 * fill the state. A tap goes through `OnClickButton` to `ChangeButtonFlag`, as a choice made from
 * code does.
 */
#include "game/ui/widgets/ToggleGroups.h"

#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/sound/SoundManager.h"
#include "game/ui/widgets/ButtonEx.h"

namespace game {

REGISTER(ButtonEXToggleGroupSingle)
REGISTER(ButtonEXToggleGroupMulti)

namespace {

using ToggleType = ButtonEXToggleGroup::ToggleType;

// With CHILD_TOP_OFF_OBJ, a button that is on and has three children hides the first and shows the
// other two; turned off, it shows just the first. Returning `shownNow` leaves a child as it is.
bool ShouldShow(ToggleType type, bool isOn, bool isFirst, bool shownNow)
{
    switch (type) {
    case ToggleType::CHILD_OFF_OBJ: return !isOn;
    case ToggleType::CHILD_TOP_OFF_OBJ: return isFirst ? !isOn : isOn;
    case ToggleType::CHILD_TOP_ONLY_OFF_OBJ: return isFirst ? !isOn : shownNow;
    case ToggleType::CHILD_ON_OBJ: return isOn;
    case ToggleType::CHILD_TOP_ONLY_ON_OBJ: return isFirst ? isOn : shownNow;
    default: return shownNow;
    }
}

} // namespace

void ButtonEXToggleGroup::Start()
{
    // The flag goes up before `SetUp`, whose helpers call `Start` again and would otherwise
    // recurse without end.
    if (std::exchange(flagStart, true))
        return;
    // Each listener keeps its button's index, so the order of the group must not change after
    // this.
    for (int num = 0; num < Count(); ++num)
        buttonEXGroup[num]->onClick.Add(Guard(this, [this, num] { OnClickButton(num); }));
    SetUp();
}

void ButtonEXToggleGroup::ChangeColor(int num)
{
    Start();
    const Color color = IsOn(num) ? Color::White() : colorOffButton;
    // Only direct children are visited, and one that has both an image and a text gets its image
    // coloured.
    for (const Object* child : buttonEXGroup.at(num)->Host().Children()) {
        if (Image* image = child->Find<Image>())
            image->color = color;
        else if (Text* text = child->Find<Text>())
            text->color = color;
    }
}

void ButtonEXToggleGroup::SwitchChildren(int num)
{
    const std::vector<Object*> children = buttonEXGroup.at(num)->Host().Children();
    for (Object* child : children)
        child->SetActive(ShouldShow(typeToggle, IsOn(num), child == children.front(), child->IsActive()));
}

void ButtonEXToggleGroup::SwitchOwnImage(int num)
{
    if (Image* image = flagOFFParentInvisible ? buttonEXGroup.at(num)->Find<Image>() : nullptr)
        image->color = IsOn(num) ? Color::White() : Color::Clear();
}

void ButtonEXToggleGroup::PlayButtonSound() const
{
    if (!buttonSE.empty())
        PlaySound(buttonSE);
}

void ButtonEXToggleGroupSingle::SetUp()
{
    // -1 means that the template chose no button.
    numTrueButton = numTrueButton == -1 ? 0 : numTrueButton;
    ResetAllButtons();
}

void ButtonEXToggleGroupSingle::ChangeButtonFlag(int num, bool toInvoke)
{
    Start();
    // With button 2 on, a tap on 2 ends here unless `flagONButtonInvoke` is set.
    if (flagBarrageProtect || (num == numTrueButton && !flagONButtonInvoke))
        return;
    numTrueButton = num;
    ResetAllButtons();
    if (!toInvoke)
        return;
    // The new index is already stored and drawn, so a listener reads the new choice from
    // `GetTrueNum`, while its own `ChangeButtonFlag` returns at once.
    flagBarrageProtect = true;
    eventChangeButtons();
    flagBarrageProtect = false;
    PlayButtonSound();
}

int ButtonEXToggleGroupSingle::GetTrueNum()
{
    Start();
    return numTrueButton;
}

void ButtonEXToggleGroupSingle::ResetAllButtons()
{
    Start();
    for (int num = 0; num < Count(); ++num) {
        SwitchOwnImage(num);
        SwitchChildren(num);
        if (ColoursChildren())
            ChangeColor(num);
    }
}

void ButtonEXToggleGroupSingle::ChangeChildObj(int num)
{
    Start();
    SwitchChildren(num);
}

void ButtonEXToggleGroupMulti::SetUp()
{
    flagsButton.assign(Count(), true);
    // Just the colours are applied. Going through `SetFlag` would also fire the event for types
    // that switch children.
    for (int num = 0; ColoursChildren() && num < Count(); ++num)
        ChangeColor(num);
}

void ButtonEXToggleGroupMulti::ChangeButtonFlag(int num, bool isInit)
{
    Start();
    // Read before the guard goes up, so that a number out of range raises without leaving the
    // group locked.
    const bool wasOn = IsOn(num);
    if (std::exchange(flagBarrageProtect, true))
        return;
    SetFlag(num, !wasOn);
    flagBarrageProtect = false;
    if (isInit)
        PlayButtonSound();
}

void ButtonEXToggleGroupMulti::ChangeButtonFlag(const std::vector<bool>& nums)
{
    Start();
    // Checked before the first flag is set, so a list that is too short changes nothing. The
    // surplus of a longer one is ignored.
    if (std::ssize(nums) < Count())
        Raise("{} has {} buttons, not {}", Host().Path(), Count(), nums.size());
    for (int num = 0; num < Count(); ++num)
        SetFlag(num, nums[num]);
}

void ButtonEXToggleGroupMulti::ResetButtonFlag(bool flag)
{
    ChangeButtonFlag(std::vector<bool>(Count(), flag));
}

std::vector<bool> ButtonEXToggleGroupMulti::GetGroupFlag()
{
    Start();
    return flagsButton;
}

bool ButtonEXToggleGroupMulti::GetAllSameFlag(bool flag)
{
    Start();
    // An empty group answers true for either flag.
    return std::ranges::count(flagsButton, flag) == Count();
}

void ButtonEXToggleGroupMulti::ChangeChildObj(int num)
{
    Start();
    SwitchChildren(num);
    SwitchOwnImage(num);
    eventChangeButtons();
}

void ButtonEXToggleGroupMulti::SetFlag(int num, bool flag)
{
    // Stored first, because both steps below read it back through `IsOn`. The event fires inside
    // `ChangeChildObj`, before any recolouring of this button.
    flagsButton.at(num) = flag;
    if (SwitchesChildren())
        ChangeChildObj(num);
    if (ColoursChildren())
        ChangeColor(num);
}

} // namespace game
