// The looks that a text can name. They are content: the entries of the template "ui/TextStyles", of which the first
// serves a text that names none. An unknown name is logged once and looks like that one.
#pragma once

#include "engine/scene/Component.h"

namespace engine {

struct TextStyle {
    std::string name;
    float size = 24;
    bool bold = false;
    Color color;
    float outline = 0;
    Color outlineColor = Color::Black();

    DESCRIBE(TextStyle, (), name, size, bold, color, outline, outlineColor)
};

class TextStyles : public Component {
public:
    // Good as long as the world.
    static const TextStyle& Find(const std::string& name);

    std::vector<TextStyle> styles;

    DESCRIBE(TextStyles, (Component), styles)
};

} // namespace engine
