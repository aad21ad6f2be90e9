/*
 * Runs two developer overlays that share the frame counter, the switch colour and the way rows are
 * made. A row is a copy of a template placed under a list object, with its action added to the
 * copy's button. Both count frames in OnUpdate, and both tint their frame rate text to show
 * whether the list is unfolded.
 */
#include "game/framework/kro/DebugMenu.h"

#include "engine/base/Clock.h"
#include "engine/format/Dates.h"
#include "engine/layout/Layout.h"
#include "engine/scene/Object.h"
#include "engine/scene/Scenes.h"
#include "game/framework/kro/ObjectUtils.h"

namespace game::Kro {

REGISTER(DebugMenu)
REGISTER(DebugMenuuGUI)

Color SwitchColor(bool isOn)
{
    return isOn ? Color::Rgb(0x00FF00) : Color::White();
}

Object& CloneRow(const Object& original, Object& parent, std::string caption)
{
    Object& row = Copy(original, &parent);
    row.FindBelow<Text>()->text = std::move(caption);
    Show(row);
    return row;
}

void Fps::Update()
{
    ++count;
    time += Clock::Delta();
    // The tolerance lets a sum that rounding leaves just short of 1 count as a full second: 60
    // frames of 1/60 s give 60. Until the next second is full, Get() keeps returning the last
    // figure.
    if (time >= 1 - Clock::TOLERANCE) {
        fps = std::exchange(count, 0);
        time = 0;
    }
}

Object& DebugMenu::AddRow(const Object& original, std::string label)
{
    return CloneRow(original, *rows, std::move(label));
}

void DebugMenu::AddButton(std::string label, Ref<Object> delegateObj, std::string methodName, bool close)
{
    // Decided when the row is made, so the row keeps its kind whatever becomes of the object
    // later.
    const bool isScene = !delegateObj;
    AddRow(isScene ? *sceneRow : *actionRow, std::move(label)).At<Button>().onClick.Add([=, this] {
        if (isScene)
            Scenes::Load(methodName);
        else
            Utils::SendMessage(delegateObj, methodName);
        // `close` is inverted: true folds the menu, false leaves it open.
        Menu(!close);
    });
}

void DebugMenu::AddButton(std::string label)
{
    AddRow(*headingRow, std::move(label));
}

void DebugMenu::AddSceneChangeButton(std::string sceneName)
{
    AddButton("[" + sceneName + "]", nullptr, sceneName);
}

void DebugMenu::AddLog(std::string_view text)
{
    // The part below a second is passed separately: 4567 % 1000 gives 567.
    const int milliseconds = static_cast<int>(Clock::UnixMilliseconds() % 1000);
    log->text += fmt::format("{} : {}\n\n", FormatDate(Clock::Now(), "yy/MM/dd HH:mm:ss.ff", milliseconds), text);
    // The pane has to take in the longer text first, or the position would be set against the old
    // height.
    LayOutNow(logPane->Host());
    logPane->SetVerticalPosition(0);
}

void DebugMenu::ClearButton()
{
    DestroyChildren(*rows);
}

void DebugMenu::Menu(bool flag)
{
    menu->SetActive(flag);
    caption->color = SwitchColor(flag);
}

void DebugMenu::OnMenuButton()
{
    Menu(!menu->IsActive());
}

void DebugMenu::OnUpdate()
{
    // In the order of Anchor, as x and y with y pointing up: RightBottom is entry 3, {1, 0}.
    constexpr std::array<Vec2, 5> CORNERS{{{0, 1}, {0, 0}, {1, 1}, {1, 0}, {0.5f, 1}}};
    if (fps)
        counter.Update();
    caption->text = fps ? fmt::format("FPS:{}", counter.Get()) : "";
    obj->SetActive(show);
    Object& button = *caption->Host().Parent();
    // Anchors and pivot share one point, which puts the button's own corner on the matching corner
    // of its parent.
    button.anchorMin = button.anchorMax = button.pivot = CORNERS.at(ToInt(anchor));
}

void DebugMenuuGUI::OnCreate()
{
    // This row hides the whole overlay, the frame rate included, not just the panel.
    AddButton("表示OFF", [this] { Hide(Host()); });
}

void DebugMenuuGUI::OnUpdate()
{
    counter.Update();
    fpsText->text = fmt::format("FPS:{},", counter.Get() * 2);
}

void DebugMenuuGUI::AddButton(std::string titleName, Callback<> callback)
{
    CloneRow(resourceButton->Host(), *buttonsObj, std::move(titleName)).At<Button>().onClick.Add([=, this] {
        callback();
        ShowPanel(false);
    });
}

void DebugMenuuGUI::AddSceneButton(std::string sceneName, Callback<> callback)
{
    // The callback runs before the load, so it can prepare what the scene will need; the panel
    // folds last.
    AddButton(sceneName, [=] {
        callback();
        Scenes::Load(sceneName);
    });
}

void DebugMenuuGUI::OnButton()
{
    ShowPanel(!buttonsObj->IsActive());
}

void DebugMenuuGUI::ShowPanel(bool flag)
{
    buttonsObj->SetActive(flag);
    fpsText->color = SwitchColor(flag);
}

} // namespace game::Kro
