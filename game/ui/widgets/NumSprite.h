// A rate: digits in cells of one width, an empty cell, and a sign. Every value builds the row anew under `showSprite`.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace engine {
class Sprite;
}

namespace game {

class NumSprite : public Component {
public:
    int Value() const { return showValue; }
    void SetValue(int value); // below 0 it shows 0

private:
    void AddCell(std::string name, std::shared_ptr<Sprite> sprite, int cell);

    Ref<Object> showSprite;
    std::vector<std::shared_ptr<Sprite>> digits;
    std::shared_ptr<Sprite> anything; // the sign
    float width = 0, heigth = 0; // of a cell

    int showValue = 0;
    std::vector<Ref<Object>> numSpriteGird;

    DESCRIBE(NumSprite, (Component), showSprite, digits, anything, width, heigth)
};

} // namespace game
