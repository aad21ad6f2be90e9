// The message boxes.
#include "game/ui/framework/Dialog.h"
#include "game/ui/global/SimpleStretchWindow.h"
#include "tools/gallery/Showcase.h"

namespace gallery {
namespace {

using namespace game;

// The common dialog is not part of a passed object, so this showcase makes a new screen for it
// first. The small dialog below is found on its root.
const Showcase common("Prefab/GlobalUI/SimpleStretchWindow", [] {
    NewScreen();
    CommonDialog().PresetOpenCancelOkAddSub("確認",
        "3回目のリセットを行います\nBOX内のラインナップを\nリセットしますか？",
        "4回目以降のリセットは\nBOX内全てを入手する必要があります");
});

const Showcase small("Prefab/Dialog", [](Object& root) { root.At<Dialog>().Open1("IDをコピーしました"); });

} // namespace
} // namespace gallery
