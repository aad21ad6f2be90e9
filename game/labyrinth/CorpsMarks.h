// What lies over the icon of an elected unit: its hit points as a bar, its sorties, and a word if it has fallen.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace engine {
class Image;
class Sprite;
class Text;
} // namespace engine

namespace game {

namespace Labyrinth {
struct LabyrinthUnitInfo;
}

class CorpsMarks : public Component {
public:
    static constexpr float RAD_GAUGE = 0.2f; // below it the bar is red

    void Draw(const Labyrinth::LabyrinthUnitInfo* unit); // null hides them

    Ref<Object> frontFrame;

private:
    Ref<Image> gaugeBar;
    Ref<Text> sortieCountText;
    std::shared_ptr<Sprite> gaugeSpriteGreen, gaugeSpriteRed;
    std::string sortieFormat;
    bool isRedAtTheMark = false;

    DESCRIBE(CorpsMarks, (Component), frontFrame, gaugeBar, sortieCountText, gaugeSpriteGreen, gaugeSpriteRed,
        sortieFormat, isRedAtTheMark)
};

} // namespace game
