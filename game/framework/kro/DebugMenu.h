// Two overlays for developers, "Prefab/Debug/DebugMenu" and "Prefab/Debug/DebugMenuuGUI": the frame rate on a button
// that unfolds a list of actions. They load scenes directly, without the game's change of scene.
#pragma once

#include "engine/controls/Button.h"
#include "engine/controls/ScrollView.h"
#include "engine/ui/Text.h"
#include "game/Prelude.h"

namespace game::Kro {

// Frames in a second of game time.
class Fps {
public:
    void Update();
    void Clear() { *this = {}; }
    int Get() const { return fps; }

private:
    int fps = 0, count = 0;
    double time = 0;
};

class DebugMenu : public Component {
public:
    NESTED_ENUM(Anchor, LeftTop, LeftBottom, RightTop, RightBottom, CenterTop)

    // Calls that operation of the object's components. Without an object it loads the scene of that name.
    void AddButton(std::string label, Ref<Object> delegateObj, std::string methodName, bool close = true);
    void AddButton(std::string label); // a heading
    void AddSceneChangeButton(std::string sceneName);
    void AddLog(std::string_view text);
    void ClearButton();
    void ClearLog() { log->text.clear(); }
    void Menu(bool flag);

    bool show = true, fps = true;
    Anchor anchor = Anchor::LeftTop;

private:
    void OnUpdate() override;
    void OnMenuButton();
    Object& AddRow(const Object& original, std::string label);

    Fps counter;
    Ref<Object> obj, menu, rows, actionRow, sceneRow, headingRow;
    Ref<Text> caption, log;
    Ref<ScrollView> logPane;

    DESCRIBE(DebugMenu, (Component), show, fps, anchor, obj, menu, rows, actionRow, sceneRow, headingRow, caption, log,
        logPane, OnMenuButton)
};

class DebugMenuuGUI : public Component {
public:
    // Each folds the panel after its callback.
    void AddButton(std::string titleName, Callback<> callback);
    void AddSceneButton(std::string sceneName, Callback<> callback = {});
    void OnButton();

private:
    void OnCreate() override;
    void OnUpdate() override;
    void ShowPanel(bool flag);

    Fps counter;
    Ref<Text> fpsText;
    Ref<Object> buttonsObj;
    Ref<Button> resourceButton;

    DESCRIBE(DebugMenuuGUI, (Component), fpsText, buttonsObj, resourceButton, OnButton)
};

// The colour of a developer's switch: green while it is on.
Color SwitchColor(bool isOn);
// A shown copy of a hidden row with a text.
Object& CloneRow(const Object& original, Object& parent, std::string caption);

} // namespace game::Kro
