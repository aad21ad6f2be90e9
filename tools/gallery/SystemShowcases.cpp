// The system window and the developers' overlay.
#include "game/ui/windows/SystemWindowBase.h"
#include "tools/gallery/Showcase.h"

namespace gallery {
namespace {

using game::SystemWindowBase;

const Showcase systemWindow("Prefabs/SystemWindow", [](Object& root) {
    SystemWindowBase& window = root.At<SystemWindowBase>();
    window.OpenWindow(SystemWindowBase::WindowType::YesNo);
    window.ChangeText_Info("通信が途切れました。\nもう一度試しますか？", false, 28, "", Align::Center);
    window.Run(window.SetStartAnim(window.startAnim, window.startAnimTimel));
});

const Showcase profiler("Prefab/Developer/ProfilerEx", [](Object&) {});

} // namespace
} // namespace gallery
