// The samples of the look.
#include "engine/animation/Animator.h"
#include "engine/controls/InputField.h"
#include "tools/gallery/Showcase.h"

namespace gallery {
namespace {

const Showcase dialog("Sample/Dialog", [](Object& root) { root.At<Animator>("Window").Play("Window@Open"); });
const Showcase controls("Sample/Controls", [](Object& root) { root.FindBelow<InputField>()->SetText("ルミナ"); });

} // namespace
} // namespace gallery
