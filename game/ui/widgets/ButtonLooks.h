// The frames and labels from which a message box chooses for its buttons. Its template "ui/ButtonLooks" has the frames
// blue, red, green, gray, ornate blue and ornate gray; the box adds its own `labels`.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace engine {
class Sprite;
}

namespace game {

class ButtonLooks : public Component {
public:
    // For a button made from "ui/Button". A number outside its list takes the nearest entry.
    void Dress(Component& button, int labelId, int frameId) const;

private:
    struct Frame {
        std::shared_ptr<Sprite> sprite;
        std::string textStyle;
        DESCRIBE(Frame, (), sprite, textStyle)
    };

    std::vector<std::string> labels;
    std::vector<Frame> frames;

    DESCRIBE(ButtonLooks, (Component), labels, frames)
};

} // namespace game
