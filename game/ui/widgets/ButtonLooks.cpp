/*
 * Dresses a button by two numbers: one picks the frame, which brings sprite and text style, the
 * other the label's words.
 */
#include "game/ui/widgets/ButtonLooks.h"

#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

namespace game {

REGISTER(ButtonLooks)

namespace {

template <class T>
const T& Nearest(const std::vector<T>& list, int id)
{
    // Of three entries, -1 takes the first and 7 the last. The list must have at least one.
    return list.at(std::clamp(id, 0, static_cast<int>(list.size()) - 1));
}

} // namespace

void ButtonLooks::Dress(Component& button, int labelId, int frameId) const
{
    const Frame& frame = Nearest(frames, frameId);
    Text& label = button.At<Text>("Label");
    button.At<Image>().sprite = frame.sprite;
    label.SetStyle(frame.textStyle);
    label.text = Nearest(labels, labelId);
}

} // namespace game
