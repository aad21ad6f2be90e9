// The common dialog, the system window and the developers' overlays.
#include "game/ui/framework/Dialog.h"
#include "game/ui/global/Indicator.h"
#include "game/ui/global/SimpleStretchWindow.h"
#include "game/ui/windows/SystemWindowBase.h"
#include "tools/gallery/Showcase.h"

namespace gallery {
namespace {

using namespace game;

// A question and a long answer, in turns.
void AskAndTell(SimpleStretchWindow& window)
{
    // The two dialogs follow each other through their onClosed callbacks: closing the question
    // runs tell, and closing the answer calls AskAndTell again. Both callbacks hold just a
    // reference to the window, so they may run after this function has returned, as long as the
    // window exists.
    const auto tell = [&window] {
        window.PresetOpenOk("星灯り",
            "はての灯台から分けてもらう小さな火です。\n風では消えませんが、\nため息には弱いので気をつけましょう。\n\n"
            "ひと晩に三つまで持ち歩けます。",
            {.onClosed = [&window] { AskAndTell(window); }});
    };
    window.PresetOpenCancelOkAddSub("確認", "星灯りをひとつ使いますか？", "残り 3個", {.onClosed = tell});
}

const Showcase dialog(
    "Prefab/GlobalUI/SimpleStretchWindow", [](Object& root) { AskAndTell(root.At<SimpleStretchWindow>()); });
const Showcase small("Prefab/Dialog", [](Object& root) { root.At<Dialog>().Open1("IDをコピーしました"); });
const Showcase indicator("Prefab/GlobalUI/Indicator", [](Object& root) { root.At<Indicator>().Show(true); });

// The window is opened as a yes/no window before its text is changed. Its start animation is a
// task that runs on the window itself.
const Showcase systemWindow("Prefabs/SystemWindow", [](Object& root) {
    SystemWindowBase& window = root.At<SystemWindowBase>();
    window.OpenWindow(SystemWindowBase::WindowType::YesNo);
    window.ChangeText_Info("通信が途切れました。\nもう一度試しますか？", false, 28, "", Align::Center);
    window.Run(window.SetStartAnim(window.startAnim, window.startAnimTimel));
});

// These two overlays need no setting up, so their functions are empty and the templates appear as
// they are created.
const Showcase profiler("Prefab/Developer/ProfilerEx", [](Object&) {});
const Showcase memory("Prefab/Developer/UIViewUsedMemory", [](Object&) {});

} // namespace
} // namespace gallery
