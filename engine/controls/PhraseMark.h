// Underlines a phrase in its object's text while an input method composes it, the part being converted with a thicker
// line.
#pragma once

#include "engine/input/Input.h"
#include "engine/ui/Graphic.h"

namespace engine {

class PhraseMark : public Graphic {
public:
    void Draw(Painter& painter) override;

    TextRange phrase, converted; // of the text

    DESCRIBE(PhraseMark, (Graphic))
};

} // namespace engine
