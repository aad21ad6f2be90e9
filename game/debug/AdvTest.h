// "Scene/TestAdv", for checking stories without playing the game. Its scenario mode is AdvViewer; its view mode pages
// through the backgrounds of the first download, and stands up to three characters before them.
#pragma once

#include "engine/controls/Dropdown.h"
#include "engine/controls/InputField.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextureImage.h"
#include "game/Prelude.h"

namespace game {

class AdvViewer;
struct AdvCharacterData;

// The controls of one standing picture: who it is, and the three values that the character table would hold.
class AdvTestSlot : public Component {
public:
    void Init();

    Ref<Object> rootObj; // holds the picture

private:
    const AdvCharacterData* Chosen() const; // or null
    Task CoLoadCharacter();
    void Apply();
    void ResetHorizontalButton();
    void ResetVerticalButton();
    void ResetHeightButton();
    void MoveHierarchy(int step); // 1 is to the front

    Ref<Dropdown> dropdown;
    Ref<InputField> inputFieldHeight, inputFieldHorizontal, inputFieldVertical;

    DESCRIBE(AdvTestSlot, (Component), rootObj, dropdown, inputFieldHeight, inputFieldHorizontal, inputFieldVertical,
        CoLoadCharacter, Apply, ResetHorizontalButton, ResetVerticalButton, ResetHeightButton, MoveHierarchy)
};

class AdvTest : public Component {
public:
    static std::string GetURL(); // of the chosen server's list of the first download

private:
    void OnStart() override { Run(CoStart()); }
    Task CoStart();
    Task CoLoadBackgroundNames(); // there are none if the list cannot be had
    void OnClickSwitchButton();
    void TurnBackground(int step);
    void OnClickAdvButton();
    void OnClickUIButton();
    void ShowSlots(int count);

    std::vector<std::string> bgNames;
    int bgIndex = 0;
    Ref<AdvViewer> advViewer;
    Ref<Object> loadAnim, viewMode, advUIObj, advControls, panels;
    Ref<TextureImage> bgImage;
    Ref<Text> bgNameText, switchButtonText, advButtonText, uiButtonText;
    std::vector<Ref<AdvTestSlot>> slots;
    float twoShotX = 0, threeShotX = 0; // of the two at the sides

    DESCRIBE(AdvTest, (Component), advViewer, loadAnim, viewMode, advUIObj, advControls, panels, bgImage, bgNameText,
        switchButtonText, advButtonText, uiButtonText, slots, twoShotX, threeShotX, OnClickSwitchButton, TurnBackground,
        OnClickAdvButton, OnClickUIButton, ShowSlots)
};

} // namespace game
