// The looks that a text can name. They are content: the entries of the template "ui/TextStyles", of which the first
// serves a text that names none. An unknown name is logged once and looks like that one.
//
// Its inks are what a vivid red or green of a text's tags turns into, as pure ones glare and are hard to read. In a
// dark text, which stands on paper, a tag as pale as paper is left out: the server may have written for a dark ground.
#pragma once

#include "engine/scene/Component.h"

#include <optional>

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

struct Ink {
    float hue = 0; // in degrees: 0 is red, 120 green
    Color light;   // within a light text
    Color dark;

    DESCRIBE(Ink, (), hue, light, dark)
};

class TextStyles : public Component {
public:
    // Good as long as the world.
    static const TextStyle& Find(const std::string& name);
    // What the colour of a tag looks like within a text of the colour `around`, of which only IsLight matters. Nothing
    // if it is left out, which a light text never does.
    static std::optional<Color> InkFor(Color tag, Color around);
    static bool IsLight(Color text);

    std::vector<TextStyle> styles;
    std::vector<Ink> inks;

    DESCRIBE(TextStyles, (Component), styles, inks)
};

} // namespace engine
